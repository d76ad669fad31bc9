#pragma once

#include <cstdint>
#include <string_view>

#include "phonemizer/phonememap.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// Adds a line of a lexicon's source to the lexicons that it names, or to "full":
//
//   house [h aU s] /NN/ freq:120
//
// The alphabet reads what stands in the brackets; phonemizer/lexiconparameters.h lists what may follow them.
// A pronunciation for a reading that is there already becomes its variant. What is wrong with a line goes to
// the standard error stream, and the result is false. An empty line adds nothing.
bool add_lexicon_source_line(ttsdictdb& database, const PhonemeMap& alphabet, std::string_view line,
                             uint32_t default_frequency);

}  // namespace vxtts
