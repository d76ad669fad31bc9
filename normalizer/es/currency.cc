/*
 * Reads amounts of money in Spanish. Shared steps take special amounts, plain amounts and
 * left-over currency signs in turn, all with the same words. The local rules and then the decimals
 * follow on their result.
 */
#include "normalizer/common/currency.h"

#include "normalizer/es/normalizer_es.h"

namespace vxtts {

Speechtext normalizer_es::normalize_currency(Speechtext text) const {
  constexpr CurrencyWords words{
      "[Cc]ientos?|[Mm]il|[Mm]illón|[Mm]illones|[Bb]illón|[Bb]illones|[Tt]rillón|[Tt]rillones",
      "y",
      "Dólares Estadounidenses",
      "Libras",
      "peniques",
      "Euros",
      "Dólares",
      "céntimos",
      "yenes"};
  constexpr DecimalWords decimals{" punto ", " coma ", "0 "};
  // CurrencyWords has "céntimos" as its word for cents, so behind "Dólares" it is changed to
  // "centavos" here, up to 30 characters after the "y".
  static constexpr Rule rules[] = {
      // "5 millones de Euros", "3 Dólares y 50 centavos"
      group1("(?<![{L}])(?:[mbtr]+ill(?:ón|ones))( )(?:{V:currDict})(?![{L}])", " de "),
      group1("(?<![{L}])Dólares(?: Estadounidenses)? y [{L}0-9 ]{1,30} (céntimos)(?![{L}])", "centavos"),
  };
  text = read_special_amounts(*this, std::move(text), words);
  text = read_currency_amounts(*this, std::move(text), words);
  return read_decimals(*this, run<rules>(read_currency_signs(*this, std::move(text), words)), decimals);
}

}  // namespace vxtts
