#pragma once

#include <string_view>
#include <vector>

#include "phonemizer/wordpart.h"

namespace vxtts {

// Gives a compound, of two or more parts, the stress of the language's compounds: which part keeps its main
// stress, and which have a lighter one or none.
void set_compound_stress(std::string_view language, std::string_view split_tags,
                         std::vector<Wordpart_w_pronunciation>& parts);

// Whether the language joins the parts without changing their sounds.
bool joins_parts_plainly(std::string_view language);

}  // namespace vxtts
