#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// The noun of the lexicon that the German word is a form of: "Ergebnissen" gives "Ergebnis", "Häuser" "Haus".
// Empty when the word is no noun.
Speechtext german_noun_stem(const LanguageRules& language, Speechtext word);

}  // namespace vxtts
