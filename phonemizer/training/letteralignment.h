#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace vxtts {

// A word's letters and phonemes, as numbers from 0 up.
struct SpelledWord {
  std::vector<uint16_t> letters;
  std::vector<uint16_t> phonemes;
};

inline constexpr size_t phonemes_a_letter = 2;

// How many phonemes each letter of each word stands for, none to two, learnt from the words themselves. Empty
// for a word that has more phonemes than its letters can give.
std::vector<std::vector<uint8_t>> align_letters(const std::vector<SpelledWord>& words);

}  // namespace vxtts
