#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::expand_dot_abbreviations(Speechtext text) const {
  return text;
}

}  // namespace vxtts
