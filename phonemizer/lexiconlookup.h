// Look-ups in lexicons: of the readings that are stored for a word, the one that fits best.
//
// A tag pattern such as "/VB/NN/" names the tags that the reading should have, and "/!VB/" one that it should
// not have. Each is a regular expression that is searched for in the reading's tags: "/NN/" also finds NN2
// and NNP, "/(KN|PP)/" either of two. The pattern is a wish: a word with one reading has that one, whatever
// the pattern. Without a pattern the most frequent reading is taken.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "dictdb/dbdict.h"
#include "phonemizer/lexiconentry.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// The null entry when the lexicon lacks the word. Damaged entries throw std::exception.
LexiconEntry lookup_tagged_lexicon_entry(const DBDict& lexicon, std::string_view word,
                                         std::string_view tag_pattern = "");
// Asks one lexicon after the other, up to the first that has the word.
LexiconEntry lookup_tagged_lexicon_entry_in(const std::vector<const DBDict*>& lexicons, std::string_view word,
                                            std::string_view tag_pattern = "");

// Asks the voice's lexicon of that name, then the language's, which must exist.
LexiconEntry lookup_override_entry(const ttsdictdb& database, std::string_view lexicon, std::string_view word,
                                   std::string_view tag_pattern = "");
// Asks the language's initialisms.
LexiconEntry lookup_init_entry(const ttsdictdb& database, std::string_view word,
                               std::string_view tag_pattern = "");

// All readings of a word, in stored order.
std::vector<LexiconEntry> lookup_lexicon_entries(const DBDict& lexicon, std::string_view word);

// The frequency of words that no lexicon lists.
uint32_t unknown_word_frequency(const ttsdictdb& database);

}  // namespace vxtts
