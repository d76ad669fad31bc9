// Words of the lexicon behind inflected German ones. Empty for a word that is none of that kind.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// The noun: "Ergebnissen" gives "Ergebnis", "Häuser" "Haus".
Speechtext german_noun_stem(const LanguageRules& language, Speechtext word);
// The same for a plural only: "Häuser", but not "Haus".
Speechtext german_plural_stem(const LanguageRules& language, Speechtext word);
// The same for a singular in any case: "Hauses", but not "Häuser".
Speechtext german_singular_stem(const LanguageRules& language, Speechtext word);
// The adjective: "schöneren" gives "schön".
Speechtext german_adjective_stem(const LanguageRules& language, Speechtext word);

}  // namespace vxtts
