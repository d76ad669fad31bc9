#include "normalizer/common/currency.h"

#include "normalizer/common/number_words.h"
#include "normalizer/de/normalizer_de.h"

namespace vxtts {
namespace {

constexpr char big_numbers[] =
    "Hundert|Tausend|Millionen|Milliarden|Billionen|Billiarden|Trillionen|Million|Milliarde|Billion|"
    "Billiarde|Trillion";
constexpr CurrencyWords currency_words{big_numbers, "und", "Euro", "Dollar", "Cent"};

// Currencies with names of their own for their small coins.
Speechtext read_named_currencies(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("TIMES", big_numbers),
      define("ALONE", "(?<![{L}0-9])"),
      define("NUMBER_ALONE", R"((?<![{L}0-9,\.-]))"),
      define("AMOUNT", R"(([0-9\.]*[0-9]))"),
      define("END", R"((?!([ -]({TIMES})|[\.,]\d|[{L}0-9])))"),

      // "EUR -5", "EUR minus 5", "5€50"
      whole("{ALONE}({K:currDict}) -([0-9])", R"({W:minus} \1 \2)"),
      whole("{ALONE}({K:currDict}) ({W:minus})( ?[0-9])", R"(\2 \1\3)"),
      whole(R"((\d+)(£|€|\$|¢|¥)(\d+))", R"(\1,\3\2)"),

      // "5 Fr.", "Fr. 25,-", "Fr. 2,5 Millionen"
      whole(R"((\d )Fr\.?{END})", R"(\1Franken)"),
      whole(R"({ALONE}Fr\.?0\.(\d{2,3}),-)", R"(\1 Rappen)"),
      whole(R"({ALONE}Fr\.? ?(\d{1,12}([\.\,]\d{1,12})?) ({TIMES}))", R"(\1 \3 Franken )"),
      whole(R"({ALONE}Fr\.? ?(\d{1,12}([\.\,]\d{1,12})?),-{END})", R"(\1 Franken )"),

      whole(R"({ALONE}(R\$|BRL)0\.(\d{2,3}))", R"(\2 centavos)"),
      whole(R"({ALONE}(R\$|BRL) ?(\d{1,12})(\.|\,)(\d{2,3})\b)", R"(\2 reais und \4 centavos)"),
      whole(R"({ALONE}(R\$|BRL) ?(\d{1,12}([\.\,]\d{1,12})?) ({TIMES}))", R"(\2 \4 reais )"),
      whole(R"({ALONE}(R\$|BRL) ?(\d{1,12}([\.\,]\d{1,12})?){END})", R"(\2 reais )"),

      // "EUR 5,00", "EUR 0050"
      whole(R"({ALONE}({K:currDict}) *{AMOUNT},0+(?![\.,=\:-]\d|[{L}0-9]))", R"(\1 \2)"),
      group1(R"({ALONE}(?:{K:currDict})( *0+)\d[0-9\.,]+)", " "),

      // "$99,95 USD"
      whole(R"({ALONE}\$ ?{AMOUNT},0+ ?(USD|US\$|Amerikanische Dollar){END})", R"(\1 Amerikanische Dollar)"),
      whole(R"({ALONE}\$ ?([0-9\.]*[0-9](,\d+)?) ?(?:USD|US\$){END})", R"(\1 Amerikanische Dollar)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},0+ Amerikanische Dollar)", R"(\1 Amerikanische Dollar)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},(\d+) Amerikanische Dollar)", R"(\1 Amerikanische Dollar und \2 Cent)"),

      // "£5,00", "£5,05", "£12,50", "£5,5"
      define("POUND", "(?:£|GBP)"),
      whole("{ALONE}{POUND} ?{AMOUNT},0+{END}", R"(\1 Pfund)"),
      whole("{NUMBER_ALONE}{AMOUNT},0+ ?{POUND}{END}", R"(\1 Pfund)"),
      whole("{ALONE}{POUND} ?{AMOUNT},0([1-9]){END}", R"(\1 Pfund und \2 Pence)"),
      whole("{NUMBER_ALONE}{AMOUNT},0([1-9]) ?{POUND}{END}", R"(\1 Pfund und \2 Pence)"),
      whole(R"({POUND} ?{AMOUNT},([1-9]\d){END})", R"(\1 Pfund und \2 Pence)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d) ?{POUND}{END})", R"(\1 Pfund und \2 Pence)"),
      whole("{ALONE}{POUND} *{AMOUNT},([1-9]){END}", R"(\1 Pfund und \20 Pence)"),
      whole("{NUMBER_ALONE}{AMOUNT},([1-9]) *{POUND}{END}", R"(\1 Pfund und \20 Pence)"),

      // "€5,00", "€5,05", "€12,50"
      whole("{ALONE}€ ?{AMOUNT},0+{END}", R"(\1 Euro)"),
      whole("{NUMBER_ALONE}{AMOUNT},0+ ?€{END}", R"(\1 Euro)"),
      whole("{ALONE}€ ?{AMOUNT},0([1-9]){END}", R"(\1 Euro und \2 Cent)"),
      whole("{NUMBER_ALONE}{AMOUNT},0([1-9]) ?€{END}", R"(\1 Euro und \2 Cent)"),
      whole(R"(€ ?{AMOUNT},([1-9]\d){END})", R"(\1 Euro und \2 Cent)"),
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d) ?€{END})", R"(\1 Euro und \2 Cent)"),
  };
  return language.run<rules>(std::move(text));
}

// Signs that are left, and decimals.
Speechtext read_signs_and_decimals(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      group1(R"([{L}0-9](£|€|\$|¢|¥)[{L}0-9])", R"( \1 )"),
      group1(R"((£|€|\$|¢|¥)[{L}0-9])", R"(\1 )"),
      group1(R"([{L}0-9](£|€|\$|¢|¥))", R"( \1)"),
      whole("(?<![{L}0-9])USD(?![{L}0-9])", "Amerikanische Dollar"),
      whole("(?<![{L}0-9])£(?![{L}0-9])", "Pfund"),
      whole("(?<![{L}0-9])€(?![{L}0-9])", "Euro"),
      whole(R"((?<![{L}0-9])\$(?![{L}0-9]))", "Dollar"),
      whole("(?<![{L}0-9])¢(?![{L}0-9])", "Cent"),
      whole("(?<![{L}0-9])¥(?![{L}0-9])", "Yen"),

      // "3,14", "3,05", "3,141", "3,5"; but "3.15 Uhr"
      define("ALONE", R"((?<![\.\:,\d-]))"),
      define("END", R"((?!([{L}0-9]|[\.\:,]\d| Uhr\b)))"),
      group1(R"({ALONE}\d{1,15}(\.)[1-9]\d{END})", " Punkt "),
      group1(R"({ALONE}\d{1,15}(,)[1-9]\d{END})", " Komma "),
      group1(R"({ALONE}\d{1,15}(\.0)[1-9]{END})", " Punkt null "),
      group1(R"({ALONE}\d{1,15}(,0)[1-9]{END})", " Komma null "),
      visit(R"({ALONE}((\d{1,15}),(\d{2,})){END})",
            [](Hit& hit) { hit.put(1, hit.speech(2) + " Komma " + separate_digits(hit.text(3))); }),
      group1(R"({ALONE}\d{1,15}(,)\d{END})", " Komma "),
      group1(R"({ALONE}\d{1,15}(\.)\d{END})", " Punkt "),

      // ",5", "90'er", "MP3"
      group1(R"((?<![{L}0-9])( ?,)\d)", " Komma "),
      group1(R"((?<![{L}0-9])( ?\.)\d)", " Punkt "),
      group1(R"(\d(')[{L}])", " "),
      group1(R"([{L}]+()\d+)", " "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_de::normalize_currency(Speechtext text) const {
  text = read_named_currencies(*this, std::move(text));
  text = read_currency_amounts(*this, std::move(text), currency_words);
  return read_signs_and_decimals(*this, std::move(text));
}

}  // namespace vxtts
