// Decision trees over the letters of a word, which language databases may hold: what a letter sounds like,
// and which phoneme of a word is stressed.
#pragma once

#include <cstdint>
#include <cstdio>
#include <string>
#include <string_view>
#include <vector>

#include "phonemizer/phoneme.h"
#include "phonemizer/phonememap.h"

namespace vxtts {

struct LTSNode {
  // What is tested, and with what. 0 never matches.
  uint16_t match = 0;
  int32_t offset = 0;

  int32_t value = 0;             // the phoneme, or the answer of a stress tree
  int32_t next_if_match = 0;     // an index; negative to stop
  int32_t next_if_no_match = 0;  // likewise
};
bool operator==(const LTSNode& a, const LTSNode& b);

// A tree's nodes; the first is the root. A walk ends at an index outside of them.
class LTSNodes {
 public:
  void serialize(std::string& out) const;

  std::vector<LTSNode> nodes;

 protected:
  // Throws std::exception for damaged data.
  void read_nodes(const char*& position, const char* end);
  // Calls `visit(node)` from the root on, which answers the tested letter or feature, or nullopt to stop.
  template <typename Visit>
  void walk(Visit visit) const;
  void print(const char* format) const;
};

// The phonemes of one letter. A node tests the letter `offset` places further.
class LTSTree : public LTSNodes {
 public:
  static constexpr int32_t no_phoneme = -1;

  // Adds the phonemes that the letter at the position has in this word.
  void generate(std::u16string_view word, size_t position, PhonemeList& out) const;

  // Reads "{4 {^a$}} {then} {else}}" or "phonemes}", where the 4 stands for the letter itself. Throws
  // std::runtime_error for any other text.
  static LTSTree read(std::FILE* file, const PhonemeMap& phonemes);
  static LTSTree deserialize(const char*& position, const char* end);
  // To the standard error stream.
  void print() const;
};

// The stressed phoneme of a word. A node tests feature number `offset`: the first ten letters, the last ten,
// the first five vowels, the last five, and the numbers of letters and vowels.
class LTSStressTree : public LTSNodes {
 public:
  static constexpr int32_t undecided = -2;  // the value of a node that only tests

  // The index of the phoneme, or -1.
  int32_t stressed_phoneme(std::u16string_view word) const;
  // Throws std::runtime_error for invalid UTF-8.
  int32_t stressed_phoneme(std::string_view word) const;

  static LTSStressTree read(std::FILE* file);
  static LTSStressTree deserialize(const char*& position, const char* end);
  void print() const;
};

}  // namespace vxtts
