#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en_us::say_fraction(Speechtext text) const {
  return normalizer_en::say_fraction(std::move(text));
}

}  // namespace vxtts
