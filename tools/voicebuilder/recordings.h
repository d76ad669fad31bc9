#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "synt/syntunit.h"
#include "tools/voicebuilder/phones.h"

namespace vxtts {

// What a voice speaks from: a sound track and the records of the units in it.
struct Recordings {
  std::vector<int16_t> samples;  // at 48000 Hz
  std::vector<SyntUnit> units;
};

// Speaks each phone alone and every ordered pair of phones, on a level tone. All recordings of a phone are
// alike in its middle, and every half is a whole number of pitch periods long, so that any two that meet
// there join without a trace.
Recordings generate_recordings(const std::vector<GeneratedPhone>& phones);

// The units of each phone in the recordings: spoken alone, then behind another phone, then before one.
std::map<int32_t, std::vector<int32_t>> units_by_phone(const std::vector<SyntUnit>& units);

}  // namespace vxtts
