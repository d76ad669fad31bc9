// Rewrites a text by the pattern and the template that the input holds: pattern, template and text, each
// ended by a line end. A "<" in the text is a mark, a "|" a break and a "{" new text attributes.
#include <cstdlib>

#include "util/pattern.h"
#include "util/regexp.h"
#include "util/speechtext_edit.h"
#include "util/textencoding.h"

using namespace vxtts;

namespace {

// Aborts, so that the fuzzer records the input; unlike assert, it also works with NDEBUG defined.
void check(bool condition) {
  if (!condition) std::abort();
}

// An edited text must remain valid UTF-8, with its entries in order of position. Entries may share
// a position or stand right at the end.
void check_text(const Speechtext& text) {
  check(is_valid_utf8(text.text()));
  uint32_t position = 0;
  for (const SpeechtextEntry& entry : text.attrs()) {
    check(entry.position >= position && entry.position <= text.size());
    position = entry.position;
  }
}

std::string take_line(std::string_view& input) {
  // Both minimums serve a last line without a line end. "ab\ncd" gives "ab" and leaves "cd", which
  // the next call takes whole, leaving nothing.
  const size_t end = std::min(input.find('\n'), input.size());
  const std::string line(input.substr(0, end));
  input.remove_prefix(std::min(end + 1, input.size()));
  return line;
}

Speechtext speechtext(std::string_view notation) {
  Speechtext text;
  SpeechtextTextAttrs attrs;
  uint32_t marks = 0;
  for (const char c : notation) {
    if (c == '<') {
      text += SpeechtextMark(++marks % 4, "m");
    } else if (c == '|') {
      text += SpeechtextBreak(0, "weak", "");
    } else if (c == '{') {
      attrs.raw = !attrs.raw;
      // Changes with each "{", so that the new attributes always differ from the last ones, even
      // when raw returns to an earlier value.
      ++attrs.source.from;
      text += attrs;
    } else {
      text += c;
    }
  }
  return text;
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  // check_text() demands valid UTF-8, so the input must have it from the start. The views below
  // point into this string.
  const std::string valid = drop_invalid_utf8({reinterpret_cast<const char*>(data), size});
  std::string_view input = valid;
  const std::string pattern = take_line(input);
  const std::string replacement = take_line(input);
  const Speechtext text = speechtext(input);
  regexp::options opts;
  opts.match_limit = 10'000;  // slow patterns are no fault

  const RE re(pattern, opts);
  // The quick test may say yes without a match, but must not say no where there is one.
  if (re.found_in(text)) check(re.pattern().may_occur_in(regexp::TextSketch(text.text())));
  match rest(text), group;
  for (size_t found = 0; re.find_and_consume(rest, group); ++found) {
    // Empty matches must not repeat forever. In a text of size 3, the index may reach 7.
    check(found <= 2 * text.size() + 1);
    check_text(group);
  }
  for (const bool first_group : {false, true}) {
    Speechtext changed = text;
    std::string plain = text.text();
    try {
      const bool found =
          first_group ? replace_first_group(re, replacement, &changed) : replace(re, replacement, &changed);
      // Marks and attributes must not influence the replacing: the plain string has to give the
      // same result and the same text.
      check(found ==
            (first_group ? replace_first_group(re, replacement, &plain) : replace(re, replacement, &plain)));
      check(changed.text() == plain);
    } catch (const regexp::invalid_regexp_replacement&) {
      // A template that is refused must leave the text as it was.
      check(changed.text() == text.text());
    }
    check_text(changed);
  }
  try {
    check_text(setrole(re, text, "tavriltags:RO", replacement.empty()));
  } catch (const std::logic_error&) {
  }
  return 0;
}
