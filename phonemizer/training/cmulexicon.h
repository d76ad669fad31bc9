// The plain data of Debian's festlex-cmu package: American English words and how they are pronounced.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "phonemizer/phoneme.h"

namespace vxtts {

struct CmuReading {
  std::string word;
  std::string tag;  // as the data has it, such as "v"; empty for most
  PhonemeList phonemes;
};

// In the order of the data. The phonemes have the ids of the English voices, 99 between syllables, and main
// and secondary stress. Throws std::runtime_error with the number of a line that can't be read.
std::vector<CmuReading> read_cmu_lexicon(std::string_view text);

}  // namespace vxtts
