// Which words French, Italian and Spanish spell letter by letter.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// Splits words such as "YouTube", and marks addresses and initialisms.
Speechtext mark_written_forms(const LanguageRules& language, Speechtext text);
// Marks words that the order of their letters shows to be none, and letters and codes that stand alone. The
// language gives its CONSONANTS and VOWELS as the inside of brackets, and as CONSONANTS_ALONE those that make
// no word without a vowel. None of its words begins with W, X or Z, or ends in W.
Speechtext spell_out_odd_words(const LanguageRules& language, Speechtext text, rules::Fragments letters);
// Marks single letters, and decides for every marked word whether it is spelled after all.
Speechtext settle_spellouts(const LanguageRules& language, Speechtext text);

}  // namespace vxtts
