#pragma once

#include <cstddef>
#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>

#include "dictdb/dbdict.h"
#include "phonemizer/lexiconentry.h"

namespace vxtts {

// What lexicons answered, for a search that asks the same again and again. The lexicons must outlive it.
class LookupCache {
 public:
  bool contains(const DBDict& lexicon, std::string_view word);
  // As `lookup_tagged_lexicon_entry`. The answer stays until the cache goes.
  const LexiconEntry& find(const DBDict& lexicon, std::string_view word, std::string_view tag_pattern = "");

 private:
  struct Question {
    const DBDict* lexicon;
    std::string_view word;
    std::string_view tag_pattern;

    bool operator==(const Question& other) const {
      return lexicon == other.lexicon && word == other.word && tag_pattern == other.tag_pattern;
    }
  };
  struct Hash {
    size_t operator()(const Question& question) const;
  };
  // With texts that stay.
  Question keep(const Question& question);

  std::unordered_map<Question, bool, Hash> contained_;
  std::unordered_map<Question, LexiconEntry, Hash> entries_;
  std::deque<std::string> texts_;
};

}  // namespace vxtts
