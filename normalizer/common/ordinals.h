// Ordinal numbers, as most languages make them from "ordinalDict" and their cardinals.
#pragma once

#include <string>

#include "normalizer/normalizer_general.h"

namespace vxtts {

// "007" becomes "7"; zeros alone stay.
Speechtext drop_leading_zeros(const LanguageRules& language, Speechtext number);

// The ordinal words of up to 12 digits, "" when there are none. What the dictionary lacks is made from the
// cardinal: its last words are exchanged, or, when they say a hundred or more, `of_hundreds` gives it its
// ending.
std::string read_ordinal(const normalizer_general& language, const match& digits,
                         std::string (*of_hundreds)(std::string cardinal));
// Such words in place of a number, tagged as an ordinal unless the number has a role.
Speechtext tagged_as_ordinal(std::string words, const match& number);

}  // namespace vxtts
