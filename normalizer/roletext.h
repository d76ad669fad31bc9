#pragma once

#include <string>

#include "util/speechtext.h"

namespace vxtts {

// The text with the roles of its words, for people: "5 [kilometers|tavriltags_internal:X_UNIT]".
std::string with_roles(const Speechtext& text);

}  // namespace vxtts
