// One reading of a word, as lexicons hold it.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "phonemizer/phoneme.h"
#include "synt/phonemegraph.h"

namespace vxtts {

class LexiconEntry {
 public:
  enum Flags : uint32_t { function_word = 1 };

  // The null entry: the answer of every look-up that finds nothing.
  LexiconEntry() = default;
  LexiconEntry(PhonemeGraph pronunciation, std::string tags, uint32_t frequency, uint32_t flags)
      : pronunciation(std::move(pronunciation)), tags(std::move(tags)), frequency(frequency), flags(flags) {}
  LexiconEntry(const PhonemeList& phonemes, std::string tags, uint32_t frequency, uint32_t flags)
      : LexiconEntry(PhonemeGraph(phonemes), std::move(tags), frequency, flags) {}

  bool is_null() const { return tags == null_tags && frequency == 0; }
  bool is_function_word() const { return flags & function_word; }

  // The principal pronunciation.
  PhonemeList phonemes() const { return pronunciation.get_phonemes(); }

  // As `has_all_tags`, for a pattern in upper or lower case.
  bool has_tags(std::string_view pattern) const;

  // Takes the other's pronunciation as a variant. False, and nothing is done, when the readings differ in
  // their tags or frequency.
  bool merge_variant(const LexiconEntry& other);

  // The stored form. A dictionary's value holds one or several, one after the other. Throws
  // std::exception for damaged data.
  void serialize(std::string& out) const;
  static LexiconEntry deserialize(const char*& position, const char* end);

  // "     120 [3 121 99 130] /NN/"
  std::string to_text() const;

  PhonemeGraph pronunciation;
  std::string tags{null_tags};  // in upper case, "/NN/VB/"
  uint32_t frequency = 0;       // a cost: the most frequent reading has the smallest
  uint32_t flags = 0;

 private:
  static constexpr std::string_view null_tags = "*NULLENTRY*";
};

// Whether a text of tags, "/NN/SIN/", has every tag of the pattern, "NN" or "/NN/SIN/".
bool has_all_tags(std::string_view tags, std::string_view pattern);

// A piece of a word, such as its stem, with its vowels written.
struct VocLexiconEntry {
  void serialize(std::string& out) const;
  static VocLexiconEntry deserialize(const char*& position, const char* end);

  std::string vocalised;
  std::string category;  // what it may be combined with
  std::string tags;      // "/VERB_IMPERFECT/"
};

}  // namespace vxtts
