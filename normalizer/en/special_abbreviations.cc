#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_special_abbreviations(Speechtext text) const {
  return text;
}

}  // namespace vxtts
