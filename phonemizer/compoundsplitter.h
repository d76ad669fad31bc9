// One attempt to split one word into listed parts.
#pragma once

#include <cstddef>
#include <cstdint>
#include <list>
#include <string>
#include <string_view>
#include <vector>

#include "phonemizer/lexiconentry.h"
#include "phonemizer/phonememap.h"
#include "phonemizer/ttsdictdb.h"
#include "phonemizer/wordpart.h"

namespace vxtts {

// What an attempt is for. It decides, with the language, which kinds of parts are tried.
enum class SplitMode {
  pre_splitter,  // only prefixes, interfixes and endings
  override,      // everything, in every language
  regular,
  naive,       // at delimiters and capitals
  decompound,  // of a listed word
};

class CompoundSplitter {
 public:
  // The lexicon, such as "word full", must exist. A split that costs more than the limit is dropped, and
  // without `allow_nonsense` so is one with guessed parts.
  CompoundSplitter(const ttsdictdb& database, std::string_view word, std::string_view lexicon,
                   std::string_view tags, int32_t cost_limit, bool allow_nonsense, SplitMode mode);
  CompoundSplitter(const CompoundSplitter&) = delete;
  CompoundSplitter& operator=(const CompoundSplitter&) = delete;

  // The word with a hyphen before each capital inside it; characters are counted in it.
  const std::string& word() const { return word_; }
  int32_t char_count() const { return static_cast<int32_t>(char_starts_.size()) - 1; }

  // The search for parts in a stretch of the word, given by its first character and its length.
  void split(int32_t start, int32_t length);
  // The simple way: cuts the whole word at delimiters and capitals.
  void split_at_delimiters();
  // Offers the text as guessed parts, cut at punctuation.
  void add_nonsense_candidate(std::string_view text, int32_t length);

  // The best split that was found; empty when there is none.
  std::list<Wordpart> choose_best() const;
  // How many characters of it are guessed. More than the word has when nothing was found.
  int32_t best_nonsense() const { return best_nonsense_; }
  // Forgets what was found, for another search over the same word.
  void reset();

  // May be set before the search.
  PhonemeMap phoneme_map;  // for traces
  bool trace = false;      // to the standard error stream
  bool keep_all = false;   // every acceptable split, not only the best ones
  bool url_token = false;  // the word is a part of a web address

 private:
  // The kinds of parts that are tried.
  struct Switches {
    Switches(std::string_view language, SplitMode mode);

    bool prefixes = true;
    bool interfixes;
    bool endings;
    bool lexicon_parts;
    bool initialisms;
    bool foreign_parts;
  };

  const std::string word_;
  const std::string tags_;
  const ttsdictdb& database_;
  const SplitMode mode_;
  const Switches use_;
  std::vector<size_t> char_starts_;  // and the end of the last one

  // Null when the language has none. Parts point to them.
  const DBDict& split_lexicon_;
  const DBDict& ending_lexicon_;
  const DBDict& prefix_lexicon_;
  const DBDict& interfix_lexicon_;
  const DBDict& init_lexicon_;

  // The search: what is fixed on both sides of the stretch under study, and what that costs.
  std::list<Wordpart> head_parts_;
  std::list<Wordpart> tail_parts_;
  int32_t cost_ = 0;
  const int32_t cost_limit_;
  const bool allow_nonsense_;
  bool second_pass_ = false;

  std::list<std::list<Wordpart>> candidates_;
  int32_t best_cost_ = -1;  // none yet
  int32_t best_nonsense_;
};

// The entry of a word from its parts: the stress is that of the language's compounds. The null entry when the
// parts have no pronunciation.
LexiconEntry pronunciation_from_parts(const ttsdictdb& database, const std::list<Wordpart>& parts,
                                      std::string_view split_tags);

// Splits a word at its delimiters and capitals; the null entry when it has none.
LexiconEntry naive_split(const ttsdictdb& database, std::string_view word, bool allow_nonsense = true,
                         bool trace = false, const PhonemeMap& phoneme_map = {});

}  // namespace vxtts
