/*
 * Remembers answers in two hash maps, one for plain membership and one for entries, so that a
 * lexicon is asked once for each question. A question is looked up with the caller's own text, and
 * that text is copied only when the answer is new. Lexicons are told apart by their address.
 */
#include "phonemizer/lookupcache.h"

#include <functional>

#include "phonemizer/lexiconlookup.h"

namespace vxtts {

size_t LookupCache::Hash::operator()(const Question& question) const {
  const std::hash<std::string_view> hash;
  return hash(question.word) ^ (hash(question.tag_pattern) * 31) ^
         std::hash<const DBDict*>()(question.lexicon);
}

// The map keys are views into `texts_`. A deque that grows at its end leaves its elements in
// place, so the views stay valid; in a vector, short strings would move.
LookupCache::Question LookupCache::keep(const Question& question) {
  return {question.lexicon, texts_.emplace_back(question.word), texts_.emplace_back(question.tag_pattern)};
}

bool LookupCache::contains(const DBDict& lexicon, std::string_view word) {
  if (lexicon.is_null()) return false;
  const Question question{&lexicon, word, {}};
  const auto known = contained_.find(question);
  if (known != contained_.end()) return known->second;
  return contained_.emplace(keep(question), lexicon.contains(word)).first->second;
}

const LexiconEntry& LookupCache::find(const DBDict& lexicon, std::string_view word,
                                      std::string_view tag_pattern) {
  const Question question{&lexicon, word, tag_pattern};
  const auto known = entries_.find(question);
  if (known != entries_.end()) return known->second;
  // References to elements of an unordered_map survive rehashing, so earlier answers stay valid as
  // more are added.
  return entries_.emplace(keep(question), lookup_tagged_lexicon_entry(lexicon, word, tag_pattern))
      .first->second;
}

}  // namespace vxtts
