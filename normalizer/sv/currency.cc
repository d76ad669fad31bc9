/*
 * Splits amounts with two decimals into kronor and öre, whether the currency stands before or
 * behind.
 */
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
Speechtext normalizer_sv::read_kroner(Speechtext text) const {
  // The range comes first, or the single rule would take the second amount of "12,50 till 15,75
  // kronor" alone. Öre must start with 1 to 9, so "12,00" is left, and a scale word behind the
  // amount, as in "SEK 12,50 miljoner", blocks the match.
  static constexpr Rule rules[] = {
      define("TIMES", "[Hh]undra|[Tt]usen|[Mm]iljoner|[Mm]iljarder|[Bb]iljoner|[Tt]riljoner"),
      define("AMOUNT", R"(([0-9\.]*[0-9]))"),
      define("NUMBER_ALONE", R"((?<![{L}0-9,\.-]))"),
      define("END", R"((?!([ -]({TIMES})|[\.,]\d|[{L}0-9]+)))"),

      // "12,50-15,75 kronor", "12,50 SEK", "SEK 12,50"
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d)( - |-| till ){AMOUNT},([1-9]\d) *(SEK|kronor){END})",
            R"(\1 kronor och \2 öre till \4 kronor och \5 öre)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d) *(SEK|kronor){END})", R"(\1 kronor och \2 öre)"),
      whole(R"((SEK|kronor) *{AMOUNT},([1-9]\d){END})", R"(\2 kronor och \3 öre)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
