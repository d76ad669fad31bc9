#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::say_1_2_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_3_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_4_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_5_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_6_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_7_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_8_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_9_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_10_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_11_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_12_digits(match digits) const {
  return digits;
}

Speechtext normalizer_en::say_digits(match digits) const {
  return digits;
}

}  // namespace vxtts
