// The parts of the first step of the language.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// Ordinals, ranges, endings behind numbers and abbreviations. Markers keep a number and its ending apart.
Speechtext mark_number_forms(const LanguageRules& language, Speechtext text);

}  // namespace vxtts
