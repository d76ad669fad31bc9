/*
 * Looks up a word by splitting it in the splitter's naive mode and builds one lexicon entry from
 * the parts chosen as best; without parts the entry is a default one.
 */
#include <cstdio>

#include "phonemizer/compoundsplitter.h"

namespace vxtts {

LexiconEntry naive_split(const ttsdictdb& database, std::string_view word, bool allow_nonsense, bool trace,
                         const PhonemeMap& phoneme_map) {
  // The copy adds the final zero that %s needs and a view may lack.
  if (trace) std::fprintf(stderr, "Naive split of word: %s\n", std::string(word).c_str());
  constexpr int32_t cost_limit = 1000;
  CompoundSplitter splitter(database, word, "word full", cost_limit, allow_nonsense, SplitMode::naive);
  splitter.trace = trace;
  splitter.phoneme_map = phoneme_map;
  splitter.split_at_delimiters();
  const std::list<Wordpart> parts = splitter.choose_best();
  return parts.empty() ? LexiconEntry() : pronunciation_from_parts(database, parts, "/NAIVESPLIT/");
}

}  // namespace vxtts
