// What stands close to digits.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// "10²" and "10^2" are read "10 to the power of 2", with the words given, which have a blank on each side.
Speechtext read_exponents(const LanguageRules& language, Speechtext text, const char* to_the_power_of);

// Parts digits from the letters beside them, so that each is read: "3d-film", "E4".
Speechtext part_digits_from_letters(const LanguageRules& language, Speechtext text);

}  // namespace vxtts
