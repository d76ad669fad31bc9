/*
 * Turns amounts with a currency sign into Dutch words in stages, from fixed notations to general
 * amounts, then signs left over and plain decimals.
 */
#include "normalizer/common/currency.h"

#include "normalizer/nl/normalizer_nl.h"

namespace vxtts {

Speechtext normalizer_nl::normalize_currency(Speechtext text) const {
  constexpr CurrencyWords words{"honderd|duizend|miljoen|miljard|biljoen|triljoen",
                                "en",
                                "Amerikaanse dollar",
                                "pond",
                                "pence",
                                "euro",
                                "dollar",
                                "cent",
                                "yen"};
  constexpr DecimalWords decimals{" punt ", " komma ", "nul ", R"( uur\b)"};
  // A currency word that repeats the sign is dropped, so "€ 20 euro" goes on as "€ 20" and the
  // currency is not said twice. Amounts below one euro become cents: "€ 0,25" gives "25 eurocent",
  // and "€ 0,05" gives "5 eurocent" without its zero.
  static constexpr Rule rules[] = {
      // "$ 5 miljoen dollar", "€ 20 euro", "f 10,-", "€ 10,-", "€ 0,25"
      group1(
          R"((?<![{L}])\$ ?[0-9\.,]+(?: ?(?:honderd|duizend|miljoen|miljard|biljoen|triljoen))?( dollars?)(?![{L}0-9/-]))",
          ""),
      group1(
          R"((?<![{L}])€ ?[0-9\.,]+(?: ?(?:honderd|duizend|miljoen|miljard|biljoen|triljoen))?( [Ee]uros?)(?![{L}0-9/-]))",
          ""),
      whole(R"((?<![{L}0-9])f ?([0-9\.]*[0-9](,\d+)?),-)", R"(\1 gulden)"),
      whole(R"((?<![{L}0-9])(€ ?[0-9\.]*[0-9]),-(?![{L}0-9]))", R"(\1)"),
      whole(R"((?<![{L}0-9])€ ?0,([1-9]\d)(?!([\.,]\d|[{L}0-9])))", R"(\1 eurocent)"),
      whole(R"((?<![{L}0-9])€ ?0,0([1-9])(?!([\.,]\d|[{L}0-9])))", R"(\1 eurocent)"),
  };
  text = read_special_amounts(*this, run<rules>(std::move(text)), words);
  text = read_currency_amounts(*this, std::move(text), words);
  // Decimals come last, so that the comma of an amount is still in place while the currency steps
  // look for it.
  return read_decimals(*this, read_currency_signs(*this, std::move(text), words), decimals);
}

}  // namespace vxtts
