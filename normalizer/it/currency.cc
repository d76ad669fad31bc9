/*
 * Reads amounts of money in Italian text by giving shared helpers the Italian words. Decimals come
 * last, so that the currency steps still see the commas and periods of the amounts.
 */
#include "normalizer/common/currency.h"

#include "normalizer/it/normalizer_it.h"

namespace vxtts {

Speechtext normalizer_it::normalize_currency(Speechtext text) const {
  // The words are set by position, so their order has to follow the fields of CurrencyWords.
  constexpr CurrencyWords words{"[Cc]ento|[Mm]ila|[Mm]ilion[ei]|[Mm]iliard[oi]|[Bb]ilion[ei]|[Tt]rilion[ei]",
                                "e",
                                "Dollari Statunitensi",
                                "Sterline",
                                "pence",
                                "Euro",
                                "Dollari",
                                "centesimi",
                                "Yen"};
  constexpr DecimalWords decimals{" punto ", " virgola ", "0 "};
  text = read_special_amounts(*this, std::move(text), words);
  text = read_currency_amounts(*this, std::move(text), words);
  return read_decimals(*this, read_currency_signs(*this, std::move(text), words), decimals);
}

}  // namespace vxtts
