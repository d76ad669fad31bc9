// What the address steps of all English locales have in common.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// Compass points, house numbers, street words, postcodes.
Speechtext read_streets_and_postcodes(const LanguageRules& language, Speechtext text);

// "U.S.-based" becomes "US based".
Speechtext shorten_united(const LanguageRules& language, Speechtext text);

// Whether group 2, an abbreviation, is one to read out as a name.
inline bool is_name(const Hit& hit) {
  return !hit.has_role(2, "tavriltags:FORCESPELLOUT") && !hit.has_role(2, "tavriltags:SPELLOUT");
}

}  // namespace vxtts
