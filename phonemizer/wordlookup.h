// How a word of a sentence is pronounced.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "phonemizer/compoundsplitter.h"
#include "phonemizer/lexiconentry.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// Asks the lexicons of the voice and the language, spells out, splits compounds, and guesses as a last
// resort: the answer is never the null entry.
//
// The tags, such as "/NN/SIN/", choose among the readings of a listed word. Some steer the search:
// "/FORCESPELLOUT/" spells the word out whatever is listed, "/SPELLOUT/" if nothing is; "/lang_de/" asks that
// language's words first, "/lang_native/" no other language's.
//
// The lexicon is the part of its name behind "word ". A database that fails, or lacks a dictionary that the
// language needs, throws std::exception.
LexiconEntry lookup_word_pronunciation(const ttsdictdb& database, std::string_view word,
                                       std::string_view tags, std::string_view lexicon = "full");

// The tags among the roles of a text, "tavriltags:NN,SIN", in the form that look-ups take: "/NN/SIN/".
std::string tags_of_roles(std::string_view roles);

struct SplitOptions {
  SplitMode mode = SplitMode::regular;
  int32_t cost_limit = 1000;
  bool allow_nonsense = false;  // guess a word that can't be split
  bool naive_fallback = false;  // split at delimiters and capitals when no parts are found
  bool trace = false;
};

// One attempt to pronounce a word from its parts; the null entry when there are none.
LexiconEntry split_word_pronunciation(const ttsdictdb& database, std::string_view word, std::string_view tags,
                                      std::string_view lexicon, const SplitOptions& options,
                                      const PhonemeMap& phoneme_map = {});

// A word without listed pronunciation, guessed by the language's pronunciation model.
LexiconEntry guess_word(const ttsdictdb& database, std::string_view word,
                        std::string_view tags = "/GUESSED/");

}  // namespace vxtts
