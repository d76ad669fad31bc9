#include "normalizer/common/number_words.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {

const NumberScales* normalizer_sv::number_scales() const {
  static constexpr NumberScales scales{
      {3, " tusen", " tusen "}, {6, " miljoner", " miljoner "}, {9, " miljarder", " miljarder "}};
  return &scales;
}

Speechtext normalizer_sv::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits);
}

Speechtext normalizer_sv::say_3_digits(match digits) const {
  // "ett hundra", but "etthundrafem".
  constexpr NumberScale hundreds{2, " hundra", "hundra"};
  return say_by_scale(*this, digits, hundreds);
}

}  // namespace vxtts
