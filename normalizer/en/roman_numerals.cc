#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_roman_numerals(Speechtext text) const {
  return text;
}

}  // namespace vxtts
