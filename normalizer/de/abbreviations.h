// The parts of the first step of the language.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// "am 3. Mai": marks the number as an ordinal, and drops its dot unless that ends the sentence.
Speechtext mark_ordinals(const LanguageRules& language, Speechtext text);
// Ranges, clock times, exponents, and endings behind numbers and capitals. Markers keep a number and its
// ending apart.
Speechtext mark_ranges_and_endings(const LanguageRules& language, Speechtext text);

}  // namespace vxtts
