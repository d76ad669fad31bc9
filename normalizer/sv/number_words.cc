/*
 * Supplies the Swedish number scales and the written form of ordinals.
 */
#include "normalizer/common/number_words.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {

const NumberScales* normalizer_sv::number_scales() const {
  // Static, because a pointer to it is returned. The two forms of each scale differ in the space
  // that separates following digits.
  static constexpr NumberScales scales{
      {3, " tusen", " tusen "}, {6, " miljoner", " miljoner "}, {9, " miljarder", " miljarder "}};
  return &scales;
}

Speechtext normalizer_sv::say_3_digits(match digits) const {
  // "ett hundra", but "etthundrafem".
  constexpr NumberScale hundreds{2, " hundra", "hundra"};
  return say_by_scale(*this, digits, hundreds);
}

Speechtext normalizer_sv::mark_ordinal(Speechtext number) const {
  // "1" and "2" take ":a", also in "21", but "11" and "12" take ":e". Once ":a" is added, the text
  // no longer ends in a digit, so the second rule cannot match it too.
  static constexpr Rule rules[] = {whole("(?<!1)([12])$", R"(\1:a)"), whole("([0-9])$", R"(\1:e)")};
  return normalize_ordinals(run<rules>(std::move(number)));
}

}  // namespace vxtts
