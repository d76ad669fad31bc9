// Replacement templates, see `replace` in util/regexp.h.
#pragma once

#include <string_view>

#include "util/regexp.h"
#include "util/speechtext.h"

namespace vxtts {

// What a pattern found in a speech text.
struct Occurrence {
  const Speechtext& subject;
  const int*
      offsets;  // the start and end of the occurrence and of its groups; negative for a group without part
  int count;    // one more than the highest group that took part
};

// The text that the template gives for an occurrence, under the text attributes, which may be null. Throws
// regexp::invalid_regexp_replacement.
Speechtext expand_replacement(std::string_view replacement, const Occurrence& occurrence,
                              const SpeechtextTextAttrs* attrs, const regexp::options& opts);

}  // namespace vxtts
