// Whether a sentence goes on behind a dot, as the capitalised word there tells.
#pragma once

#include <string_view>

#include "normalizer/rules.h"

namespace vxtts {

bool is_name_or_title(const LanguageRules& language, std::string_view word);

// For the next word behind an abbreviation: a name, initials, capitals or a number, in German any noun.
bool continues_sentence(const LanguageRules& language, std::string_view word);

// For a word behind a title or initials, where one that the lexicon lacks is a name too.
bool is_surname(const LanguageRules& language, std::string_view word);

// For the capitalised word behind initials such as "J.K": whether their last dot belongs to a name. "in the
// U.S. Yesterday" is none, though the lexicon may lack its last word just as that of "J.K. Rowling".
bool is_name_behind_initials(const LanguageRules& language, std::string_view initials, std::string_view word);

// Whether the lexicon lacks the word, be it written with a capital or a small letter.
bool is_unknown_word(const LanguageRules& language, std::string_view word);

}  // namespace vxtts
