#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// The words of a language, as patterns and as text.
struct CurrencyWords {
  const char* multipliers;  // "[Tt]housand|[Mm]illion"
  const char* conjunction;  // "and", between euros and cents
  const char* euro = "euro";
  const char* dollar = "dollar";
  const char* cent = "cent";
};

// Reads amounts beside a code or sign of "currDict": "EUR 12,50", "5 miljoner USD", "$3,50".
Speechtext read_currency_amounts(const LanguageRules& language, Speechtext text, const CurrencyWords& words);

}  // namespace vxtts
