#include "normalizer/common/currency.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

constexpr CurrencyWords currency_words{"[Hh]undra|[Tt]usen|[Mm]iljoner|[Mm]iljarder|[Bb]iljoner|[Tt]riljoner",
                                       "och", "Amerikanska dollar", "pund"};
constexpr DecimalWords decimal_words{" punkt ", " komma ", "noll-"};

Speechtext read_kronor(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("TIMES", "[Hh]undra|[Tt]usen|[Mm]iljoner|[Mm]iljarder|[Bb]iljoner|[Tt]riljoner"),
      define("AMOUNT", R"(([0-9\.]*[0-9]))"),
      define("NUMBER_ALONE", R"((?<![{L}0-9,\.-]))"),
      define("END", R"((?!([ -]({TIMES})|[\.,]\d|[{L}0-9]+)))"),

      // "12:50 kronor", "249,00 kronor"
      group1(R"((?<![{L},/\.\:\-])[0-9]+(:00) (?:{TIMES})? ?(?:kronor|SEK))", ""),
      group1(R"((?<![{L},/\.\:\-])[0-9]+(:)[0-9][0-9] (?:{TIMES})? ?(?:kronor|SEK))", ","),
      group1(R"({NUMBER_ALONE}[0-9\.]*[0-9](,00) *(?:SEK|kronor){END})", ""),

      // "12,50-15,75 kronor", "12,50 SEK", "SEK 12,50"
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d)( - |-| till ){AMOUNT},([1-9]\d) *(SEK|kronor){END})",
            R"(\1 kronor och \2 öre till \4 kronor och \5 öre)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d) *(SEK|kronor){END})", R"(\1 kronor och \2 öre)"),
      whole(R"((SEK|kronor) *{AMOUNT},([1-9]\d){END})", R"(\2 kronor och \3 öre)"),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_sv::normalize_currency(Speechtext text) const {
  text = read_kronor(*this, read_special_amounts(*this, std::move(text), currency_words));
  text = read_currency_amounts(*this, std::move(text), currency_words);
  return read_decimals(*this, read_currency_signs(*this, std::move(text), currency_words), decimal_words);
}

}  // namespace vxtts
