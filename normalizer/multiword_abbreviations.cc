#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::expand_multiword_abbreviations(Speechtext text) const {
  return text;
}

Speechtext normalizer_general::expand_titles_before_names(Speechtext text) const {
  return text;
}

}  // namespace vxtts
