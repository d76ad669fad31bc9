#pragma once

#include <string>

#include "util/speechtext.h"

namespace vxtts {

enum SsmlWriteFlags : unsigned {
  ssml_starting_prosody = 0x1,  // state the prosody and voice that the text begins with
  ssml_10 = 0x400,
  ssml_11 = 0x800,
};

// The speech text as an SSML document that SsmlReader understands. Without a version it is SSML 1.0, unless
// raw text needs 1.1.
std::string ssml_write(const Speechtext& text, unsigned flags = 0);

}  // namespace vxtts
