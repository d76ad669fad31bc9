#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// Expands abbreviations with a dot, and decides by what follows whether the dot ends the sentence too. Both
// texts are pieces of rules: a pattern for the abbreviations, and a template for the words, where \1 is the
// abbreviation.
Speechtext read_dot_abbreviations(const LanguageRules& language, Speechtext text, const char* abbreviations,
                                  const char* words);

}  // namespace vxtts
