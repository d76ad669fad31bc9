// Pronunciations that the markup gives.
#pragma once

#include <cstdint>
#include <list>
#include <string>
#include <string_view>

#include "phonemizer/phoneme.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

struct Transcription {
  PhonemeList phonemes;
  uint32_t flags = 0;  // of the word, as in LexiconEntry
  std::list<std::string> messages;
};

// Reads a transcription in an alphabet of the language, such as "ipa", as far as it can be read. The
// parameters are those of phonemizer/lexiconparameters.h. Throws only when the database fails.
Transcription parse_transcription(const ttsdictdb& database, std::string_view alphabet,
                                  std::string_view transcription, std::string_view parameters = "");

}  // namespace vxtts
