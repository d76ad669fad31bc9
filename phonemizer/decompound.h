#pragma once

#include <string_view>

#include "phonemizer/phonememap.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// For the makers of lexicons: prints a listed word with its pronunciation, in which the boundaries between
// the word's parts are marked. Prints nothing when no listed parts sound like the word.
void decompound_listed_word(const ttsdictdb& database, std::string_view word, std::string_view tags,
                            std::string_view lexicon, const PhonemeMap& phoneme_map, bool trace = false);

}  // namespace vxtts
