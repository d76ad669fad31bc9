// Commas are where the voice pauses. These are visitors for the rows that place and weigh them.
#pragma once

#include <string_view>

#include "normalizer/rules.h"

namespace vxtts {

// Commas that pause less: between the items of a list, and between phrases of a clause.
inline constexpr char list_delimiter[] = "tavriltags:LD";
inline constexpr char speed_bump[] = "tavriltags:SB";

// Puts a comma behind group 1. It has the attributes of the word's end, and so the word's role.
void add_comma(Hit& hit);
// Likewise, as a speed bump, unless the word has a role.
void add_speed_bump(Hit& hit);
// Makes the commas in group 1 delimiters of a list, apart from those that have a role.
void delimit_list(Hit& hit);

}  // namespace vxtts
