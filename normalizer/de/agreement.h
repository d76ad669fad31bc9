// The parts of the last step of the language: words get the endings that their neighbours ask for.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// "eins Stunde" becomes "eine Stunde".
Speechtext inflect_one(const LanguageRules& language, Speechtext text);
// Adjectives that were abbreviated: "der sogenannt Vertrag" becomes "der sogenannte Vertrag".
Speechtext inflect_adjectives(const LanguageRules& language, Speechtext text);
// Ordinals that were numbers: "am dritte Mai" becomes "am dritten Mai".
Speechtext inflect_ordinals(const LanguageRules& language, Speechtext text);

}  // namespace vxtts
