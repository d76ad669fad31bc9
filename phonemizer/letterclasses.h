#pragma once

#include <string_view>

#include "dictdb/opendicts.h"
#include "util/regexp.h"

namespace vxtts {

// The consonants and vowels that a language writes, of one letter or several.
class LetterClasses {
 public:
  // Throws std::runtime_error when the language lacks them.
  explicit LetterClasses(const OpenDicts& dicts);

  bool all_consonants(std::string_view word) const { return consonants_.found_in(word); }
  bool all_vowels(std::string_view word) const { return vowels_.found_in(word); }
  // Whether the word begins with consonants that no word of the language begins with.
  bool begins_unpronounceably(std::string_view word) const {
    return two_consonants_.found_in(word) && !onset_.found_in(word);
  }

 private:
  RE consonants_;
  RE vowels_;
  RE two_consonants_;
  RE onset_;  // a legal cluster and a vowel
};

}  // namespace vxtts
