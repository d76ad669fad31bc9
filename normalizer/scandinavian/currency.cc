/*
 * Brings amounts of money to a form that the spoken steps can take. Special amounts go first; then
 * the table strips or rewrites the hundredths of kroner, so "12:00 kroner" becomes "12 kroner" and
 * "12:50 kroner" becomes "12,50 kroner"; the kroner, currency and sign steps follow.
 */
#include "normalizer/common/currency.h"

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {

Speechtext normalizer_scandinavian::normalize_currency(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("BIG_NUMBERS", "(?!)"),
      define("KRONER", "(?!)"),

      // "12:50 kroner", "249,00 kroner"
      define("ALONE", R"((?<![{L},/\.\:\-]))"),
      group1(R"({ALONE}[0-9]+(:00) (?:(?i:{BIG_NUMBERS}))? ?(?:{KRONER}))", ""),
      group1(R"({ALONE}[0-9]+(:)[0-9][0-9] (?:(?i:{BIG_NUMBERS}))? ?(?:{KRONER}))", ","),
      group1(R"((?<![{L}0-9,\.-])[0-9\.]*[0-9](,00) *(?:{KRONER})(?![{L}0-9]))", ""),
  };
  text = run<rules>(read_special_amounts(*this, std::move(text), words().currency), words().others);
  text = read_currency_amounts(*this, read_kroner(std::move(text)), words().currency);
  // Decimals come last, since before that "12,50" may still be an amount and not a plain decimal.
  return read_decimals(*this, read_currency_signs(*this, std::move(text), words().currency),
                       words().decimals);
}

}  // namespace vxtts
