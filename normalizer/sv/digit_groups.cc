/*
 * Closes the gaps in grouped digits, with the Swedish words that may stand around them.
 */
#include "normalizer/common/digit_groups.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {

Speechtext normalizer_sv::remove_digit_group_separators(Speechtext text) const {
  constexpr GroupWords words{
      R"(\. )", " till ",
      R"(\b(?i)(stycken|miljon|miljoner|biljon|biljoner|triljon|triljoner|miljard|miljarder|kubik|kvadrat)\b)"};
  // The scale of a map, "1:50 000"
  static constexpr Rule rules[] = {
      group1(R"((?<![{L}0-9,:\.\/-])1:[1-9]\d*( )000(?![{L}0-9]))", "").repeat(),
  };
  // Map scales are joined beforehand, one gap per pass: "1:1 000 000" becomes "1:1000 000" and
  // then "1:1000000".
  return join_digit_groups(*this, run<rules>(std::move(text)), words);
}

}  // namespace vxtts
