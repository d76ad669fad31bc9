/*
 * Gives the shared number reader the English scale words, with the power of ten that each stands
 * for.
 */
#include "normalizer/common/number_words.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {

const NumberScales* normalizer_en::number_scales() const {
  // Static, because the caller gets a pointer to it that must outlive this call.
  static constexpr NumberScales scales{
      {3, " thousand", " thousand "}, {6, " million", " million "}, {9, " billion", " billion "}};
  return &scales;
}

Speechtext normalizer_en::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits);
}

Speechtext normalizer_en::say_3_digits(match digits) const {
  // The second form ends in a space, ready for the rest of the number.
  constexpr NumberScale hundreds{2, " hundred", " hundred and "};
  return say_by_scale(*this, digits, hundreds);
}

Speechtext normalizer_en::say_4_digits(match digits) const {
  // "seven thousand and five", but "twelve thousand five".
  constexpr NumberScale scale{3, " thousand", " thousand ", " thousand and "};
  return say_by_scale(*this, digits, scale);
}

}  // namespace vxtts
