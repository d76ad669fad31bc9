#include "normalizer/common/number_words.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

constexpr NumberScale thousands{3, " thousand", " thousand "};
constexpr NumberScale millions{6, " million", " million "};
constexpr NumberScale billions{9, " billion", " billion "};

}  // namespace

Speechtext normalizer_en::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits);
}

Speechtext normalizer_en::say_3_digits(match digits) const {
  constexpr NumberScale hundreds{2, " hundred", " hundred and "};
  return say_by_scale(*this, digits, hundreds);
}

Speechtext normalizer_en::say_4_digits(match digits) const {
  // "seven thousand and five", but "twelve thousand five".
  constexpr NumberScale scale{3, " thousand", " thousand ", " thousand and "};
  return say_by_scale(*this, digits, scale);
}

Speechtext normalizer_en::say_5_digits(match digits) const {
  return say_by_scale(*this, digits, thousands);
}

Speechtext normalizer_en::say_6_digits(match digits) const {
  return say_by_scale(*this, digits, thousands);
}

Speechtext normalizer_en::say_7_digits(match digits) const {
  return say_by_scale(*this, digits, millions);
}

Speechtext normalizer_en::say_8_digits(match digits) const {
  return say_by_scale(*this, digits, millions);
}

Speechtext normalizer_en::say_9_digits(match digits) const {
  return say_by_scale(*this, digits, millions);
}

Speechtext normalizer_en::say_10_digits(match digits) const {
  return say_by_scale(*this, digits, billions);
}

Speechtext normalizer_en::say_11_digits(match digits) const {
  return say_by_scale(*this, digits, billions);
}

Speechtext normalizer_en::say_12_digits(match digits) const {
  return say_by_scale(*this, digits, billions);
}

}  // namespace vxtts
