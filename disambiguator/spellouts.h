// Which words are read letter by letter. These are visitors and tests for the rows that mark them.
#pragma once

#include <string_view>

#include "normalizer/rules.h"

namespace vxtts {

// Spelled, whatever the lexicon says; spelled unless something says that it is a word; part of an address.
inline constexpr char forced_spellout[] = "tavriltags:FORCESPELLOUT";
inline constexpr char spellout[] = "tavriltags:SPELLOUT";
inline constexpr char url_token[] = "tavriltags:URLTOKEN";
// No tags, for good: a later row that doesn't overwrite leaves the word alone.
inline constexpr char plain_word[] = "tavriltags:";

// Marks group 1, whatever role it has.
void spell_out(Hit& hit);
// Group 2 is the ending of an address if the dot in group 1 belongs to one: "org", but not "com".
void spell_out_domain(Hit& hit);
// Group 2 is the token without an ending such as "'s". One that is forced already stays so.
void spell_out_letters(Hit& hit);
// If group 1 was marked: it is a word when a lexicon has it, with its ending or as the letters in group 2
// alone. The English words of another language count when they are whole and no single letters.
void settle_spellout(Hit& hit);

// Whether no word of the language begins, or ends, with the consonants in group 3. The letters are those with
// which none does, whatever the other consonants are.
bool begins_no_word(const Hit& hit, std::string_view letters);
bool ends_no_word(const Hit& hit, std::string_view letters);

}  // namespace vxtts
