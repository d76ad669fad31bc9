/*
 * Prepares an attempt to split a word. The constructor puts hyphens into the word, finds where its
 * characters start and fetches the dictionaries, while Switches decides from language and mode
 * which kinds of parts are tried. Clearing the results with reset lets the same object search its
 * word again.
 */
#include "phonemizer/compoundsplitter.h"

#include <algorithm>

#include "phonemizer/spelling.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

// The positions of the characters, up to one that can't be read, and of the end.
std::vector<size_t> find_characters(std::string_view text) {
  // Holds one position more than there are characters, so a character's bytes run from its entry
  // to the next: "aå" gives 0, 1 and 3.
  std::vector<size_t> starts;
  const char* position = text.data();
  const char* const end = position + text.size();
  while (position != end) {
    starts.push_back(position - text.data());
    if (utf8_decode(position, end) == no_char) break;
  }
  starts.push_back(position - text.data());
  return starts;
}

bool is_one_of(std::string_view language, std::string_view languages) {
  // A plain substring search, which is why the codes keep their underscore.
  return languages.find(language) != std::string_view::npos;
}

}  // namespace

CompoundSplitter::Switches::Switches(std::string_view language, SplitMode mode) {
  // The override mode turns on every kind, whatever the language. In regular mode "fi_" gets
  // lexicon parts and initialisms, but no interfixes, endings or foreign parts.
  const bool all = mode == SplitMode::override;
  const bool parts = mode != SplitMode::pre_splitter;
  const bool few_compounds = is_one_of(language, "fr_ ar_ pl_ it_ es_");
  interfixes = all || !(few_compounds || is_one_of(language, "fi_ lv_"));
  endings = all || !is_one_of(language, "fr_ ar_ pl_ fi_");
  lexicon_parts = all || (parts && !few_compounds && language != "lv_");
  initialisms = all || (parts && !few_compounds);
  foreign_parts = all || (parts && !(few_compounds || is_one_of(language, "fi_ lv_")));
}

// Members are initialized in the order of their declaration, so word_ must stay ahead of
// char_starts_, and language_ ahead of use_. The database is kept by reference and has to outlive
// the splitter.
CompoundSplitter::CompoundSplitter(const ttsdictdb& database, std::string_view word, std::string_view lexicon,
                                   int32_t cost_limit, bool allow_nonsense, SplitMode mode)
    : word_(hyphenate_lower_upper(word)),
      database_(database),
      language_(database.locale().substr(0, 3)),
      mode_(mode),
      use_(language_, mode),
      char_starts_(find_characters(word_)),
      split_lexicon_(database.dicts().get(lexicon)),
      ending_lexicon_(database.dicts().find("word ending")),
      prefix_lexicon_(database.dicts().find("word prefix")),
      interfix_lexicon_(database.dicts().find("word interfix")),
      init_lexicon_(database.dicts().find("word init")),
      cost_limit_(cost_limit),
      allow_nonsense_(allow_nonsense),
      best_nonsense_(static_cast<int32_t>(word_.size()) + 1) {}

// Lookup caches stay, as the word and the database are the same. The least costs must go, or they
// could keep a new search out of stretches already seen.
void CompoundSplitter::reset() {
  best_cost_ = best_nonsense_ = -1;
  cost_ = step_count_ = 0;
  least_costs_.clear();
  candidates_.clear();
  head_parts_.clear();
  tail_parts_.clear();
}

}  // namespace vxtts
