// English words in texts of other languages. The language's lexicon is "word full"; "word lang_en" has the
// English words that its speakers use.
#pragma once

#include <string_view>

#include "normalizer/rules.h"

namespace vxtts {

inline constexpr char english_word[] = "tavriltags:lang_en";
inline constexpr char native_word[] = "tavriltags:lang_native";

// Tags the words of English expressions: three words in a row, or more, that are English or more frequent in
// English. The letters are words of one letter that can stand among them, such as "AaI".
Speechtext tag_english_runs(const LanguageRules& language, Speechtext text, std::string_view letters);

// Visitors for rows that find a function word which was taken for English among words of the language. It
// loses its tags, and so do these words if they were taken for English with it. The groups are the function
// word and two words behind it, the function word and one word, or one word and the function word.
void untag_before_two_words(Hit& hit);
void untag_before_word(Hit& hit);
void untag_after_word(Hit& hit);

// All of this for a language that has a word "a" of its own. The expressions are a pattern for those that are
// English whatever the lexicons say.
Speechtext tag_english_words(const LanguageRules& language, Speechtext text, const char* expressions);

}  // namespace vxtts
