#include "normalizer/common/currency.h"

#include "normalizer/common/number_words.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

constexpr CurrencyWords currency_words{"[Hh]undra|[Tt]usen|[Mm]iljoner|[Mm]iljarder|[Bb]iljoner|[Tt]riljoner",
                                       "och"};

// Currencies with names of their own for their small coins.
Speechtext read_named_currencies(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("TIMES", "[Hh]undra|[Tt]usen|[Mm]iljoner|[Mm]iljarder|[Bb]iljoner|[Tt]riljoner"),
      define("AMOUNT", R"(([0-9\.]*[0-9]))"),
      define("NUMBER_ALONE", R"((?<![{L}0-9,\.-]))"),
      define("END", R"((?!([ -]({TIMES})|[\.,]\d|[{L}0-9]+)))"),

      // "kr -5", "kr minus 5", "5€50"
      whole("(?<![{L}0-9])({K:currDict}) -([0-9])", R"({W:minus} \1 \2)"),
      whole("(?<![{L}0-9])({K:currDict}) ({W:minus})( ?[0-9])", R"(\2 \1\3)"),
      whole(R"((\d+)(£|€|\$|¢|¥)(\d+))", R"(\1,\3\2)"),

      // "12:50 kronor"
      group1(R"((?<![{L},/\.\:\-])[0-9]+(:00) (?:{TIMES})? ?(?:kronor|SEK))", ""),
      group1(R"((?<![{L},/\.\:\-])[0-9]+(:)[0-9][0-9] (?:{TIMES})? ?(?:kronor|SEK))", ","),

      whole(R"(\b(R\$|BRL)0\.(\d{2,3}))", R"(\2 centavos)"),
      whole(R"(\b(R\$|BRL) ?(\d{1,12})(\.|\,)(\d{2,3})\b)", R"(\2 reais och \4 centavos)"),
      whole(R"(\b(R\$|BRL) ?(\d{1,12}([\.\,]\d{1,12})?) ({TIMES}))", R"(\2 \4 reais )"),
      whole(R"(\b(R\$|BRL) ?(\d{1,12}([\.\,]\d{1,12})?){END})", R"(\2 reais )"),

      // "kr 5,00", "kr 0050"
      whole(R"((?<![{L}0-9])({K:currDict}) *{AMOUNT},0+(?![\.,=\:-]\d|[{L}0-9]))", R"(\1 \2)"),
      group1(R"((?<![{L}0-9])(?:{K:currDict})( *0+)\d[0-9\.,]+)", " "),

      // "$99,95 USD"
      whole(R"((?<![{L}0-9])\$ *{AMOUNT},0+ *USD{END})", R"(\1 Amerikanska dollar)"),
      whole(R"((?<![{L}0-9])\$ *([0-9\.]*[0-9](,\d+)?) *USD{END})", R"(\1 Amerikanska dollar)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},(\d+) Amerikanska dollar)", R"(\1 Amerikanska dollar och \2 cent)"),

      // "£5,05", "£12,50", "£5,5"
      define("POUND", "(?:£|GBP)"),
      whole("(?<![{L}0-9]){POUND} *{AMOUNT},0([1-9]){END}", R"(\1 pund och \2 pence)"),
      whole("{NUMBER_ALONE}{AMOUNT},0([1-9]) *{POUND}{END}", R"(\1 pund och \2 pence)"),
      whole(R"({POUND} *{AMOUNT},([1-9]\d){END})", R"(\1 pund och \2 pence)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d) *{POUND}{END})", R"(\1 pund och \2 pence)"),
      whole("(?<![{L}0-9]){POUND} *{AMOUNT},([1-9]){END}", R"(\1 pund och \20 pence)"),
      whole("{NUMBER_ALONE}{AMOUNT},([1-9]) *{POUND}{END}", R"(\1 pund och \20 pence)"),

      // "12,50-15,75 kronor", "12,50 SEK", "SEK 12,50"
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d)( - |-| till ){AMOUNT},([1-9]\d) *(SEK|kronor){END})",
            R"(\1 kronor och \2 öre till \4 kronor och \5 öre)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d) *(SEK|kronor){END})", R"(\1 kronor och \2 öre)"),
      whole(R"((SEK|kronor) *{AMOUNT},([1-9]\d){END})", R"(\2 kronor och \3 öre)"),
  };
  return language.run<rules>(std::move(text));
}

// Signs that are left, and decimals.
Speechtext read_signs_and_decimals(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      group1(R"([{L}0-9](£|€|\$|¢|¥)[{L}0-9])", R"( \1 )"),
      group1(R"((£|€|\$|¢|¥)[{L}0-9])", R"(\1 )"),
      group1(R"([{L}0-9](£|€|\$|¢|¥))", R"( \1)"),
      whole("(?<![{L}0-9])USD(?![{L}0-9])", "Amerikanska dollar"),
      whole("(?<![{L}0-9])£(?![{L}0-9])", "pund"),
      whole("(?<![{L}0-9])€(?![{L}0-9])", "euro"),
      whole(R"((?<![{L}0-9])\$(?![{L}0-9]))", "dollar"),
      whole("(?<![{L}0-9])¢(?![{L}0-9])", "cent"),
      whole("(?<![{L}0-9])¥(?![{L}0-9])", "yen"),

      // "3,25", "3,05", "3,256", "3,5"
      define("ALONE", R"((?<![\.\:,\d-]))"),
      define("END", R"((?!([{L}0-9]|[\.\:,]\d)))"),
      group1(R"({ALONE}\d{1,15}(\.)[1-9]\d{END})", " punkt "),
      group1(R"({ALONE}\d{1,15}(,)[1-9]\d{END})", " komma "),
      group1(R"({ALONE}\d{1,15}(\.0)[1-9]{END})", " punkt noll-"),
      group1(R"({ALONE}\d{1,15}(,0)[1-9]{END})", " komma noll-"),
      visit(R"({ALONE}((\d{1,15}),(\d{3,11})){END})",
            [](Hit& hit) { hit.put(1, hit.speech(2) + " komma " + separate_digits(hit.text(3))); }),
      group1(R"({ALONE}\d{1,15}(,)\d{END})", " komma "),
      group1(R"({ALONE}\d{1,15}(\.)\d{END})", " punkt "),

      // ",5", "90's", "abc123"
      group1(R"((?<![{L}0-9])( *,)\d)", " komma "),
      group1(R"((?<![{L}0-9])( *\.)\d)", " punkt "),
      group1(R"(\d(')[{L}])", " "),
      group1(R"([{L}]+()\d+)", " "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_sv::normalize_currency(Speechtext text) const {
  text = read_named_currencies(*this, std::move(text));
  text = read_currency_amounts(*this, std::move(text), currency_words);
  return read_signs_and_decimals(*this, std::move(text));
}

}  // namespace vxtts
