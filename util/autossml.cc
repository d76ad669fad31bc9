/*
 * Turns loose text into a speak document: it escapes ampersands that begin no reference and
 * less-than signs that begin no tag, and wraps text that doesn't open as a document. find_escapes
 * collects edits against the original text; prepare_autossml applies them in one pass and records
 * how result offsets lead back to the source.
 */
#include "util/autossml.h"

#include <string_view>

#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

struct Edit {
  size_t position;
  size_t length;
  std::string_view replacement;
};

// The end of the reference that the text after an ampersand could be: the first semicolon or white space, the
// first invalid sequence, or the end.
const char* find_reference_end(const char* p, const char* end) {
  while (p != end) {
    const char* next = p;
    const char16_t c = utf8_decode(next, end);
    if (c == u';' || c == no_char || is_space(c)) break;
    p = next;
  }
  return p;
}

std::vector<Edit> find_escapes(std::string_view text) {
  std::vector<Edit> edits;
  const char* const begin = text.data();
  const char* const end = begin + text.size();
  const char* reference_end = begin;  // kept, since many ampersands may share it
  for (const char* p = begin; p != end;) {
    const char* next = p + 1;
    if (*p == '&') {
      // No terminator lies before the kept end, so ampersands up to it share it: in "&&& x" all
      // three stop at the one space, without scanning again.
      if (reference_end <= p) reference_end = find_reference_end(next, end);
      const char* after = reference_end;
      const char16_t c = after == end ? u' ' : utf8_decode(after, end);
      if (c == u';') {
        next = after;
      } else if (c != no_char) {
        edits.push_back({static_cast<size_t>(p - begin), 1, "&amp;"});
      }
    } else if (*p == '<' && next != end) {
      const char* after = next;
      const char16_t c = utf8_decode(after, end);
      if (c == u'!' || c == u'/' || c == u'?' || c == u':' || c == u'_' || is_letter(c)) {
        next = after;
      } else if (c != no_char) {
        edits.push_back({static_cast<size_t>(p - begin), 1, "&lt;"});
      }
    }
    // Single bytes suffice, since no byte of a multibyte UTF-8 character equals either sign.
    p = next;
  }
  return edits;
}

bool is_document(std::string_view text) {
  while (!text.empty() && is_ascii_space(text[0])) text.remove_prefix(1);
  const auto begins_with = [text](std::string_view tag, char other_end) {
    return has_prefix(text, tag) && (is_ascii_space(text[tag.size()]) || text[tag.size()] == other_end);
  };
  return begins_with("<?xml", '?') || begins_with("<speak", '>');
}

}  // namespace

void prepare_autossml(std::string& text, std::vector<OffsetShift>* map) {
  std::vector<Edit> edits = find_escapes(text);
  if (!is_document(text)) {
    // Edits must stay sorted by position, and the opening tag must precede an escape at 0.
    edits.insert(edits.begin(), {0, 0, "<speak>"});
    edits.push_back({text.size(), 0, "</speak>"});
  }
  if (edits.empty()) return;

  std::string result;
  result.reserve(text.size() + 5 * edits.size() + 5);
  size_t done = 0;
  for (const Edit& edit : edits) {
    result.append(text, done, edit.position - done);
    result += edit.replacement;
    done = edit.position + edit.length;
    // For "a & b" the pairs are (7, -7), (14, -11) and (24, -19): result offset 14 minus 11 gives
    // 3, the byte after the ampersand.
    if (map)
      map->push_back({static_cast<int32_t>(result.size()), static_cast<int32_t>(done - result.size())});
  }
  result.append(text, done);
  text = std::move(result);
}

}  // namespace vxtts
