#pragma once

#include <string>
#include <string_view>

namespace vxtts {

// The same alternatives, arranged by their first characters so that a search need not try all of them at
// every place. It finds what a search for `alternatives` finds, with regard to case or without. What isn't a
// plain list of texts comes back as it is.
std::string arrange_alternatives(std::string_view alternatives);

}  // namespace vxtts
