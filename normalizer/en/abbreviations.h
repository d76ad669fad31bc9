// The parts of the step for abbreviations whose reading depends on their neighbours.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// "St." (Saint or Street), "Dr." (Doctor or Drive), "ed." (edition or editor) and the like.
Speechtext read_names_and_editions(const LanguageRules& language, Speechtext text);

// Barrels and billions, endings behind abbreviations.
Speechtext read_magnitudes(const LanguageRules& language, Speechtext text);
// Ranges, scores, degrees and powers.
Speechtext read_quantities(const LanguageRules& language, Speechtext text);

// "John 3:16", "as of 3/4/21"
Speechtext read_scripture_references(const LanguageRules& language, Speechtext text);

}  // namespace vxtts
