#pragma once

#include <cstddef>
#include <list>

#include "util/speechtext.h"

namespace vxtts {

// Cuts a text into parts of at most so many bytes, where a reader would pause if there is such a place: a
// long text is then spoken at once, and a text without punctuation doesn't keep the rules busy for seconds.
std::list<Speechtext> cut_long_text(Speechtext text, size_t longest);

}  // namespace vxtts
