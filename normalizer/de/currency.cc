/*
 * Reads German amounts of money by passing the text through a chain of shared steps, fed with the
 * German words below. Francs have rules of their own, which run ahead of that chain. Decimals are
 * read last, so the steps before them can still match an amount like "2,5" with its comma.
 */
#include "normalizer/common/currency.h"

#include "normalizer/de/normalizer_de.h"

namespace vxtts {
namespace {

// Plurals stand before their singulars because a pattern takes the first alternative that fits:
// with "Million" first, "Fr. 2,5 Millionen" would leave "en" behind.
constexpr char big_numbers[] =
    "Hundert|Tausend|Millionen|Milliarden|Billionen|Billiarden|Trillionen|Million|Milliarde|Billion|"
    "Billiarde|Trillion";
constexpr CurrencyWords currency_words{
    big_numbers, "und", "Amerikanische Dollar", "Pfund", "Pence", "Euro", "Dollar", "Cent", "Yen"};
constexpr DecimalWords decimal_words{" Punkt ", " Komma ", "null ", R"( Uhr\b)"};

Speechtext read_francs(const LanguageRules& language, Speechtext text) {
  // "Fr. 2,5 Millionen" becomes "2,5 Millionen Franken", with the currency moved behind the
  // number. The rule for "Rappen" precedes the general one for ",-", which would read "Fr.0.50,-"
  // as francs.
  static constexpr Rule rules[] = {
      define("TIMES", big_numbers),
      define("ALONE", "(?<![{L}0-9])"),
      define("END", R"((?!([ -]({TIMES})|[\.,]\d|[{L}0-9])))"),
      // "5 Fr.", "Fr. 25,-", "Fr. 2,5 Millionen"
      whole(R"((\d )Fr\.?{END})", R"(\1Franken)"),
      whole(R"({ALONE}Fr\.?0\.(\d{2,3}),-)", R"(\1 Rappen)"),
      whole(R"({ALONE}Fr\.? ?(\d{1,12}([\.\,]\d{1,12})?) ({TIMES}))", R"(\1 \3 Franken )"),
      whole(R"({ALONE}Fr\.? ?(\d{1,12}([\.\,]\d{1,12})?),-{END})", R"(\1 Franken )"),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_de::normalize_currency(Speechtext text) const {
  text = read_special_amounts(*this, read_francs(*this, std::move(text)), currency_words);
  text = read_currency_amounts(*this, std::move(text), currency_words);
  return read_decimals(*this, read_currency_signs(*this, std::move(text), currency_words), decimal_words);
}

}  // namespace vxtts
