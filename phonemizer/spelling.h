// Words that are read letter by letter.
#pragma once

#include <string>
#include <string_view>

#include "phonemizer/phoneme.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// The names of the word's letters, with the stress that the language gives to initialisms, and an ending such
// as that of "CD's". Empty when the language knows none of the letters.
PhonemeList spell_out_word(const ttsdictdb& database, std::string_view word, std::string_view tags = "");

// Whether the word has to be read letter by letter: nobody could pronounce it, or it is written so.
bool looks_like_initialism(const ttsdictdb& database, std::string_view word);

// "iPod" gives "i-Pod".
std::string hyphenate_lower_upper(std::string_view text);

}  // namespace vxtts
