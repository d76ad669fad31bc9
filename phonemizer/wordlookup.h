// How a word of a sentence is pronounced.
#pragma once

#include <string_view>

#include "phonemizer/lexiconentry.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// Asks the lexicons of the voice and the language, spells out, splits compounds, and guesses as a last
// resort: the answer is never the null entry. The tags, such as "/NN/SPELLOUT/", choose between readings and
// steer the search. A failing database, or a pronunciation model that can't be loaded when it's needed,
// throws std::exception.
LexiconEntry lookup_word_pronunciation(const ttsdictdb& database, std::string_view word,
                                       std::string_view tags);

}  // namespace vxtts
