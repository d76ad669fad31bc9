#pragma once

#include "util/speechtext.h"

namespace vxtts {

// Puts blanks into tokens that are too long to be read. Many rules take the square of a token's length, so
// that one of some thousand characters would keep them busy for minutes.
Speechtext break_long_tokens(Speechtext text);

}  // namespace vxtts
