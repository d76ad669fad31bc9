// One attempt to split one word into listed parts.
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <list>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "phonemizer/lexiconentry.h"
#include "phonemizer/listedpieces.h"
#include "phonemizer/lookupcache.h"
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

// What turns the pronunciation of a listed word into that of a part derived from it.
struct DerivationTransformation {
  bool exists() const { return drop_count >= 0; }

  int32_t drop_count = 0;  // phonemes at the end to replace; -1 when there is no transformation
  PhonemeList added_phonemes;
};

class CompoundSplitter {
 public:
  // The lexicon, such as "word full", must exist. A split that costs more than the limit is dropped, and
  // without `allow_nonsense` so is one with guessed parts.
  CompoundSplitter(const ttsdictdb& database, std::string_view word, std::string_view lexicon,
                   int32_t cost_limit, bool allow_nonsense, SplitMode mode);
  CompoundSplitter(const CompoundSplitter&) = delete;
  CompoundSplitter& operator=(const CompoundSplitter&) = delete;

  // The word with a hyphen before each capital inside it; characters are counted in it.
  const std::string& word() const { return word_; }
  int32_t char_count() const { return static_cast<int32_t>(char_starts_.size()) - 1; }

  // Searches for listed parts.
  void split() { split(0, char_count()); }
  // The simple way: cuts the whole word at delimiters and capitals.
  void split_at_delimiters();
  // Offers the text as guessed parts, cut at punctuation.
  void add_nonsense_candidate(std::string_view text, int32_t length);

  // The best split that was found; empty when there is none.
  std::list<Wordpart> choose_best() const;
  // Every split that was kept.
  const std::list<std::list<Wordpart>>& candidates() const { return candidates_; }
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

  enum class Attach { head, tail };
  // What stands in front of a tail that was found.
  struct Remainder {
    const DBDict& tail_lexicon;
    std::string_view tail;
    std::string_view text;
    int32_t length;
  };
  struct Ending;
  // A listed word that a remainder may come from.
  struct Repair {
    const Ending* ending;
    std::string word;
  };
  class Pieces;

  // A search that takes longer ends with what it has.
  static constexpr int max_steps = 20000;

  std::string_view text(int32_t start, int32_t length) const {
    return std::string_view(word_).substr(char_starts_[start],
                                          char_starts_[start + length] - char_starts_[start]);
  }
  // Whether there is a character, one of these.
  bool is_char(int32_t index, std::string_view ascii) const {
    return index < char_count() && ascii.find(word_[char_starts_[index]]) != std::string_view::npos;
  }
  bool is_language(std::string_view codes) const { return codes.find(language_) != std::string_view::npos; }
  bool lists(const DBDict& lexicon, std::string_view text) const {
    constexpr size_t longest = 3 * ListedPieces::longest;
    return text.size() <= longest && cache_.contains(lexicon, text);
  }
  bool lists(const DBDict& lexicon, int32_t start, int32_t length) {
    return pieces_of(lexicon).contains(start, length, text(start, length));
  }
  ListedPieces& pieces_of(const DBDict& lexicon);
  static void print(const char* format, ...) __attribute__((format(printf, 1, 2)));

  // Searches in a stretch of the word, given by its first character and its length, for what can stand
  // between the parts that are fixed.
  void split(int32_t start, int32_t length);
  void try_all(int32_t start, int32_t length);
  // A stretch and all that decides, beside the cost, what is tried in it.
  uint64_t situation(int32_t start, int32_t length) const;
  // Whether a split of this cost could still be kept. Every split that is found asks.
  bool can_cost(int32_t cost, int32_t nonsense = 0) {
    if (nonsense == 0 || allow_nonsense_) cheapest_ = std::min(cheapest_, cost);
    return !is_refused(cost, nonsense);
  }

  // ---- Pieces at the edges of a stretch ----
  //
  // Each is tried with what is left of the stretch as the other half; otherwise it is fixed, and the search
  // goes on in what is left.

  // Listed pieces of these lengths.
  void head_fragment(const DBDict& lexicon, int32_t start, int32_t length, int32_t shortest, int32_t longest,
                     bool counts);
  void tail_fragment(const DBDict& lexicon, int32_t start, int32_t length, int32_t shortest, int32_t longest,
                     bool counts);
  bool try_german_stem(std::string_view prefix, std::string_view stem, int32_t stem_length);
  void split_behind(Wordpart piece, int32_t start, int32_t length);
  void split_before(Wordpart piece, int32_t start, int32_t length);
  void add_whole(int32_t start, int32_t length);

  // Pieces up to a hyphen.
  void head_foreign_fragment(int32_t start, int32_t length, int32_t cost);
  void tail_foreign_fragment(int32_t start, int32_t length, int32_t cost);
  void head_initialism_fragment(int32_t start, int32_t length, int32_t cost);
  void tail_initialism_fragment(int32_t start, int32_t length, int32_t cost);
  void find_english_member(bool is_head);
  const DBDict* find_foreign_lexicon(std::string_view piece) const;
  int32_t find_hyphen(int32_t from, int32_t to) const;  // -1 for none
  int32_t hyphen_cost() const;

  // ---- Listed words that are spelled differently in front of a tail ----

  void repair_remainder(const Remainder& remainder);
  void repair_letters(const Remainder& remainder);
  const std::vector<Repair>& find_repairs(const Remainder& remainder);
  void repair_ending(const Remainder& remainder, const Repair& repair);
  void repair_swedish_a(const Remainder& remainder);
  void repair_english(const Remainder& remainder);
  void repair_silent_e(const Remainder& remainder);
  void offer(const Remainder& remainder, const std::string& word, int32_t extra_cost,
             const DerivationTransformation& transformation);

  // ---- Whole splits ----

  void try_french_derivations();
  // The map's name is made from the suffix unless there is one.
  DerivationTransformation derivation_transformation(std::string_view stem, std::string_view suffix,
                                                     std::string_view map_name = {}) const;
  int32_t part_cost(const DBDict& lexicon, int32_t length, std::string_view text) const;
  // What is fixed, with two parts between.
  void try_part_pair(std::string_view head, const DBDict* head_lexicon, std::string_view tail,
                     const DBDict* tail_lexicon, const DerivationTransformation& transformation = {},
                     Attach attach = Attach::head);
  void try_priced_pair(std::string_view head, const DBDict& head_lexicon, std::string_view tail,
                       const DBDict& tail_lexicon, int32_t price);
  void add_initialism_candidate(std::string_view text);

  // How a part sounds, as far as it decides which parts go together.
  struct Heard {
    std::string tags;
    size_t pieces;
  };
  const Heard& listen(const Wordpart& part);
  // The tags of the whole word, with "/BAD/" when there are parts that don't go together, such as an ending
  // and a word that can't have it. None when nothing is heard.
  std::optional<std::string> join_tags(const std::list<Wordpart>& parts);
  bool function_words_acceptable(const std::list<Wordpart>& parts) const;
  // Whether a split of this cost is too dear, or worse than what was found.
  bool is_refused(int32_t cost, int32_t nonsense) const;
  void evaluate_candidate(std::list<Wordpart> parts, int32_t cost, int32_t nonsense,
                          bool tests_joints = true);

  const std::string word_;
  const ttsdictdb& database_;
  const std::string language_;  // "de_"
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
  int step_count_ = 0;
  // What the splits of a stretch cost at least, by its situation: a stretch is searched again only where that
  // is cheap enough.
  std::unordered_map<uint64_t, int32_t> least_costs_;
  int32_t cheapest_ = 0;  // what was asked for in the stretch under study
  mutable LookupCache cache_;
  std::unordered_map<std::string, Heard> heard_;
  std::deque<ListedPieces> pieces_;
  // By the remainder: in front of endings, and of other tails.
  std::unordered_map<std::string_view, std::vector<Repair>> ending_repairs_, other_repairs_;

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
