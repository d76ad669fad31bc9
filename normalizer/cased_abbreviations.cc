#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::expand_case_insensitive_abbreviations(Speechtext text) const {
  return text;
}

Speechtext normalizer_general::expand_case_sensitive_abbreviations(Speechtext text) const {
  return text;
}

}  // namespace vxtts
