#pragma once

#include <vector>

#include "phonemizer/phoneme.h"
#include "phonemizer/ttsdictdb.h"
#include "phonemizer/wordpart.h"

namespace vxtts {

// The pronunciation of a word from those of its parts, with the boundaries between them and the changes of
// sound that the language makes there.
PhonemeList join_part_pronunciations(const ttsdictdb& database, std::vector<Wordpart_w_pronunciation> parts);

}  // namespace vxtts
