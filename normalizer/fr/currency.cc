/*
 * Reads amounts of money in French and then the decimals that remain. Special amounts come first,
 * then qualified dollars with cents, general amounts and single currency signs, each step working
 * on the text left by the one before. The shared readers get their French words from two small
 * tables.
 */
#include "normalizer/common/currency.h"

#include "normalizer/fr/normalizer_fr.h"
#include "normalizer/fr/patterns.h"

namespace vxtts {
namespace {

bool is_kind_of_dollar(const Hit& hit, int code) {
  // The space after "Dollars" is part of the test: a value that is just "Dollars" has no qualifier
  // and is refused.
  return hit.value("currDict", code).text().rfind("Dollars ", 0) == 0;
}

// "12,50 USD" is read "12 Dollars Américains et 50 centimes".
Speechtext read_kinds_of_dollars(const LanguageRules& language, Speechtext text) {
  // AMOUNT takes exactly two decimals and drops a leading zero, so "USD 12,05" becomes "12 Dollars
  // Américains et 5 centimes". "12,00" does not match, because the cents need a digit from 1 to 9.
  static constexpr Rule rules[] = {
      define("AMOUNT", R"(([0-9\.]*[0-9]),(?=\d\d(?!\d))0?([1-9]\d?))"),
      define("END", R"((?!([\.,]\d|[{L}0-9])))"),
      groups(R"((?<![{L}0-9])(({K:currDict}) *{AMOUNT}){END})", {1, R"(\3 {currDict:\2} et \4 centimes)"})
          .unless_spelled(2)
          .when([](const Hit& hit) { return is_kind_of_dollar(hit, 2); }),
      groups(R"((?<![{L}0-9,\.-])({AMOUNT} *({K:currDict})){END})", {1, R"(\2 {currDict:\4} et \3 centimes)"})
          .unless_spelled(4)
          .when([](const Hit& hit) { return is_kind_of_dollar(hit, 4); }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_fr::normalize_currency(Speechtext text) const {
  constexpr CurrencyWords currency_words{french_big_numbers, "et",       "Dollars Américains",
                                         "livres",           "pence",    "euros",
                                         "dollars",          "centimes", "yens"};
  constexpr DecimalWords decimal_words{" point ", " virgule ", "zéro "};
  // The vowel rule has to come first, since the second one also matches "millions euros" and would
  // give "de euros".
  static constexpr Rule rules[] = {
      // "5 millions d'euros", "3 milliards de dollars"
      define("MILLIONS", "(?i:[mb]illions?|[mb]illiards?|trillions?|trilliards?)"),
      group1("(?<![{L}]){MILLIONS}( +)(?=(?:{V:currDict})(?![{L}0-9]))(?i:[aeiou])", " d'"),
      group1("(?<![{L}]){MILLIONS}( +)(?:{V:currDict})(?![{L}0-9])", " de "),
  };
  text = read_special_amounts(*this, std::move(text), currency_words);
  text = read_currency_amounts(*this, read_kinds_of_dollars(*this, std::move(text)), currency_words);
  text = run<rules>(read_currency_signs(*this, std::move(text), currency_words));
  // Decimals come last, because the currency steps still need the comma inside an amount.
  return read_decimals(*this, std::move(text), decimal_words);
}

}  // namespace vxtts
