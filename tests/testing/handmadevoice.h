#pragma once

#include <random>
#include <stdexcept>
#include <vector>

#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitselection.h"
#include "tests/testing/testdatabase.h"
#include "tools/voicebuilder/voicebuilder.h"

namespace vxtts {

// A voice of hand-made records over recordings of noise. The records follow each other in the recordings
// without gaps, 1000 samples each unless they have a length.
class HandMadeVoice {
 public:
  static constexpr uint32_t first_sample = 22050;  // of unit 0

  // The recordings reach `spare` samples beyond the last unit.
  explicit HandMadeVoice(std::vector<SyntUnit> units, VoiceTables tables = {}, int spare = 1000)
      : voice(folder_.path()) {
    Recordings recordings;
    uint32_t start = first_sample;
    for (SyntUnit& unit : units) {
      if (unit.length == 0) unit.length = 1000;
      if (unit.middle == 0) unit.middle = unit.length / 2;
      unit.start = start;
      start += unit.length;
    }
    recordings.units = std::move(units);
    std::minstd_rand random;
    recordings.samples.resize((start + spare) * 48000ull / 22050);
    for (int16_t& sample : recordings.samples) sample = static_cast<int16_t>(random() % 4000) - 2000;
    tables.emplace(IntegerList{4716}, IntegerList{0});
    write_voice(folder_.path(), "made", recordings, tables);
    if (voice.load("made") != 0) throw std::runtime_error("The voice can't be loaded");
  }

 private:
  TemporaryFolder folder_;

 public:
  SyntVoice voice;
};

inline SyntUnit unit_of(int phone) {
  SyntUnit unit{};
  unit.phone = static_cast<uint8_t>(phone);
  return unit;
}

struct TestWord {
  std::vector<int32_t> phones;  // with boundaries
  int32_t delimited = 0;
  int32_t stress = 0;  // of the last phone
};

inline void fill_sentence(SyntSentence& sentence, const std::vector<TestWord>& words) {
  sentence.precedingBreakLevel = 5;
  for (size_t i = 0; i < words.size(); ++i) {
    initWord(sentence, static_cast<int32_t>(i), static_cast<int32_t>(words[i].phones.size()));
    SyntWord& word = sentence.w[i];
    word.phone = words[i].phones;
    if (!word.stress.empty()) word.stress.back() = words[i].stress;
    word.wordDelimited = words[i].delimited;
  }
}

}  // namespace vxtts
