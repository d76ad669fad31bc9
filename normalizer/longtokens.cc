/*
 * Counts the bytes since the last white space, notes a blank wherever a token reaches the limit,
 * and applies all blanks in one edit.
 */
#include "normalizer/longtokens.h"

#include "util/speechtext_edit.h"

namespace vxtts {

Speechtext break_long_tokens(Speechtext text) {
  constexpr size_t longest = 400;  // bytes; web addresses may be long
  SpeechtextEditList blanks;
  size_t start = 0;
  for (size_t i = 0; i < text.size(); ++i) {
    const char c = text.text()[i];
    const bool begins_character = (c & 0xC0) != 0x80;
    if (c == ' ' || (c >= '\t' && c <= '\r')) {
      start = i + 1;
    } else if (i - start >= longest && begins_character) {
      // Offsets refer to the unedited text: 1000 letters get blanks at 400 and 800.
      blanks.emplace_back(static_cast<int32_t>(i), 0, " ");
      start = i;
    }
  }
  return blanks.empty() ? text : apply_edits(text, blanks);
}

}  // namespace vxtts
