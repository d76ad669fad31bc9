#pragma once

#include <string_view>

#include "phonemizer/phoneme.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// How a word that no lexicon lists is probably pronounced, by the language's pronunciation model. Characters
// that the model can't read are left out; the result may be empty. With `trace`, words that the model's
// constraints don't allow are reported on the standard error stream. Throws std::runtime_error when there is
// no model.
PhonemeList guess_pronunciation_fst(const ttsdictdb& database, std::string_view word, bool trace = false);

}  // namespace vxtts
