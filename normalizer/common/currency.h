#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// The words of a language, as patterns and as text.
struct CurrencyWords {
  const char* multipliers;  // "[Tt]housand|[Mm]illion"
  const char* conjunction;  // "and", between euros and cents
  const char* us_dollars;
  const char* pounds;
  const char* pence = "pence";
  const char* euro = "euro";
  const char* dollar = "dollar";
  const char* cent = "cent";
  const char* yen = "yen";
};

// Reads amounts of currencies with forms of their own: "$99,95 USD", "£5,05", "R$ 5,50", "5€50", "EUR -5".
Speechtext read_special_amounts(const LanguageRules& language, Speechtext text, const CurrencyWords& words);
// Reads amounts beside a code or sign of "currDict": "EUR 12,50", "5 miljoner USD", "$3,50".
Speechtext read_currency_amounts(const LanguageRules& language, Speechtext text, const CurrencyWords& words);
// Reads the signs that are left.
Speechtext read_currency_signs(const LanguageRules& language, Speechtext text, const CurrencyWords& words);

// With their blanks.
struct DecimalWords {
  const char* point;
  const char* comma;
  const char* zero;                 // before the last digit of "3,05"
  const char* no_decimal = "(?!)";  // what stands behind "3.15" that is none
};
// Reads decimals, "3,14", and parts letters from the digits behind them.
Speechtext read_decimals(const LanguageRules& language, Speechtext text, const DecimalWords& words);

}  // namespace vxtts
