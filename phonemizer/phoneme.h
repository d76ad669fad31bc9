// Phonemes, and what is done with lists of them.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace vxtts {

// Ids from 1 to 50 are stress marks, from 51 to 100 boundaries, above 100 phonemes.
inline constexpr int32_t last_stress_mark = 50;
inline constexpr int32_t last_boundary = 100;
inline constexpr int32_t syllable_boundary = 99;
inline constexpr int32_t part_boundary = 100;    // between the parts of a compound
inline constexpr int32_t unknown_symbol = -100;  // what a phoneme map answers for a symbol that it lacks

inline constexpr bool is_stress_mark(int32_t id) {
  return id > 0 && id <= last_stress_mark;
}
inline constexpr bool is_boundary(int32_t id) {
  return id > last_stress_mark && id <= last_boundary;
}

enum PhonemeFlags : uint32_t {
  phoneme_spelled_out = 1,
  phoneme_foreign = 2,  // `text` names the language
  phoneme_remap = 4,    // the joining of word parts maps it to the language's own
};

struct PhonemeRecord {
  PhonemeRecord() = default;
  explicit PhonemeRecord(int32_t id, int32_t stress = 0) : id(id), stress(stress) {}

  bool is_spelled_out() const { return flags & phoneme_spelled_out; }
  bool is_foreign() const { return flags & phoneme_foreign; }

  int32_t id = 0;
  int32_t stress = 0;  // the id of a stress mark, 0 for none
  uint32_t flags = 0;
  std::string text;
};

bool operator==(const PhonemeRecord& a, const PhonemeRecord& b);
inline bool operator!=(const PhonemeRecord& a, const PhonemeRecord& b) {
  return !(a == b);
}
bool operator<(const PhonemeRecord& a, const PhonemeRecord& b);

// A pronunciation in spoken order, boundaries included. The first phoneme of a syllable carries its stress.
using PhonemeList = std::vector<PhonemeRecord>;

bool has_stress(const PhonemeList& phonemes);
bool has_stress_value(const PhonemeList& phonemes, int32_t stress);

// Moves `position` to the next boundary or the end. After each call but the first, `segment_start` is the
// first phoneme behind the boundary that the call before stopped at.
void next_boundary(PhonemeList::const_iterator& segment_start, PhonemeList::const_iterator& position,
                   const PhonemeList& phonemes);

// Reads ids in which a stress mark stands before its phoneme.
PhonemeList labels_to_phonemes(const std::vector<int32_t>& ids);

// The pronunciations of a compound's parts; never an empty one.
std::vector<PhonemeList> split_at_word_boundaries(const PhonemeList& phonemes);

// Removes what equals the phoneme before it, unless `keep` says otherwise.
void collapse_repeated_phonemes(PhonemeList& phonemes, bool (*keep)(const PhonemeRecord&) = nullptr);

// The flags and texts beside a pronunciation that is written as bare ids.
std::vector<uint8_t> phoneme_flag_bytes(const PhonemeList& phonemes);
void set_phoneme_flag_bytes(PhonemeList& phonemes, const std::vector<uint8_t>& flags);
std::string phoneme_texts(const PhonemeList& phonemes);
void set_phoneme_texts(PhonemeList& phonemes, std::string_view texts);

}  // namespace vxtts
