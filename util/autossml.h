#pragma once

#include <string>
#include <vector>

#include "util/speechtext.h"

namespace vxtts {

// Makes a document of a text that may be markup or plain: escapes the ampersands and angle brackets that
// can't be markup, and puts a `speak` element around what does not begin as a document. `map`, if given,
// receives the way back from the offsets of the result to those of the text.
void prepare_autossml(std::string& text, std::vector<OffsetShift>* map = nullptr);

}  // namespace vxtts
