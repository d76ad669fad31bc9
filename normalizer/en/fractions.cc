#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::say_fraction(Speechtext text) const {
  return text;
}

Speechtext normalizer_en::normalize_fractions(Speechtext text) const {
  return text;
}

}  // namespace vxtts
