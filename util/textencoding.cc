/*
 * Reads, checks and rewrites UTF-8. Decoding gives a char16_t, with no_char for failure, so of a
 * four-byte character just the low 16 bits come back; code that must tell such characters apart
 * looks at the number of bytes consumed. The decoder checks lead and continuation bytes, while
 * valid_length() also refuses overlong forms, surrogates and values past the range, and is what
 * is_valid_utf8() and drop_invalid_utf8() go by. A failed decode still moves the pointer, which
 * the loops over a text rely on to end.
 */
#include "util/textencoding.h"

#include <cerrno>
#include <charconv>

namespace vxtts {
namespace {

constexpr bool is_continuation(unsigned char byte) {
  return (byte & 0xC0) == 0x80;
}

// The length of a sequence by its first byte, 0 for a byte that starts none.
constexpr int sequence_length(unsigned char lead) {
  if (lead < 0x80) return 1;
  if (lead < 0xC0) return 0;
  if (lead < 0xE0) return 2;
  if (lead < 0xF0) return 3;
  return lead < 0xF8 ? 4 : 0;
}

// The code point of a complete sequence.
constexpr char32_t code_point(const char* p, int length) {
  // The lead byte keeps 5, 4 or 3 bits for lengths 2, 3 and 4. E2 82 AC gives 2, then 82, then
  // 20AC in hexadecimal.
  char32_t value = static_cast<unsigned char>(*p) & (length == 1 ? 0x7F : 0x7F >> length);
  for (int i = 1; i < length; ++i) value = value << 6 | (p[i] & 0x3F);
  return value;
}

char16_t invalid_sequence() {
  // errno tells bad input from the plain end of a file, for which utf8_getc() returns no_char as
  // well.
  errno = EILSEQ;
  return no_char;
}

// The length of the valid character at `p`, 0 if there is none.
int valid_length(const char* p, const char* end) {
  const int length = sequence_length(*p);
  if (length <= 1) return length;
  if (end - p < length) return 0;
  for (int i = 1; i < length; ++i) {
    if (!is_continuation(p[i])) return 0;
  }
  // Indexed by length: C0 80 decodes to 0, below 0x80, and is refused as overlong.
  constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
  const char32_t c = code_point(p, length);
  const bool surrogate = c >= 0xD800 && c <= 0xDFFF;
  // A character whose low 16 bits equal no_char is refused too, since decoded it would look like a
  // failure.
  return c < smallest[length] || c > 0x10FFFF || surrogate || (c & 0xFFFF) == no_char ? 0 : length;
}

const char* skip_valid(const char* p, const char* end) {
  while (p != end) {
    const int length = valid_length(p, end);
    if (length == 0) break;
    p += length;
  }
  return p;
}

void append_xml(std::string& out, char32_t c, std::string_view bytes, bool ascii_only) {
  switch (c) {
    case '"':
      out += "&quot;";
      return;
    case '&':
      out += "&amp;";
      return;
    case '\'':
      out += "&apos;";
      return;
    case '<':
      out += "&lt;";
      return;
    case '>':
      out += "&gt;";
      return;
    // XML 1.0 allows these two not even as references; a space keeps the words around them apart.
    // Other forbidden control characters are dropped below.
    case '\v':
    case '\f':
      out += ' ';
      return;
    default:
      break;
  }
  const bool control = c < 0x20 && c != '\t' && c != '\n' && c != '\r';
  if (control || (c >= 0xD800 && c <= 0xDFFF) || c == 0xFFFE || c == 0xFFFF || c > 0x10FFFF) return;
  if (c < 0x80 || !ascii_only) {
    out += bytes;
    return;
  }
  char digits[8];
  const char* digits_end = std::to_chars(digits, digits + sizeof digits, static_cast<uint32_t>(c), 16).ptr;
  out += "&#x";
  for (const char* digit = digits; digit != digits_end; ++digit) out += static_cast<char>(to_upper(*digit));
  out += ';';
}

}  // namespace

// On failure p stands after the first byte, or after the byte that failed to continue the
// sequence, which is then consumed as well.
char16_t detail::utf8_decode_multibyte(const char*& p, const char* end) {
  if (p == end) return invalid_sequence();
  const char* start = p;
  const int length = sequence_length(*p++);
  if (length == 0 || end - start < length) return invalid_sequence();
  for (int i = 1; i < length; ++i) {
    if (!is_continuation(*p++)) return invalid_sequence();
  }
  return static_cast<char16_t>(code_point(start, length));
}

void detail::utf8_append_multibyte(std::string& out, char16_t c) {
  if (c < 0x800) {
    const char bytes[] = {static_cast<char>(0xC0 | c >> 6), static_cast<char>(0x80 | (c & 0x3F))};
    out.append(bytes, 2);
  } else {
    const char bytes[] = {static_cast<char>(0xE0 | c >> 12), static_cast<char>(0x80 | (c >> 6 & 0x3F)),
                          static_cast<char>(0x80 | (c & 0x3F))};
    out.append(bytes, 3);
  }
}

char16_t utf8_getc(std::FILE* file) {
  const int lead = std::getc(file);
  if (lead == EOF) return no_char;
  char bytes[4] = {static_cast<char>(lead)};
  const int length = sequence_length(bytes[0]);
  if (length == 0) return invalid_sequence();
  for (int i = 1; i < length; ++i) {
    const int next = std::getc(file);
    // A file that ends inside a character counts as ended, with errno untouched.
    if (next == EOF) return no_char;
    if (!is_continuation(next)) return invalid_sequence();
    bytes[i] = static_cast<char>(next);
  }
  return static_cast<char16_t>(code_point(bytes, length));
}

std::string utf16_to_utf8(std::u16string_view text) {
  std::string out;
  out.reserve(text.size());
  for (char16_t c : text) utf8_append(out, c);
  return out;
}

const char* utf8_skip_while(const char* p, const char* end, bool (*predicate)(char16_t), bool wanted) {
  while (p != end) {
    const char* next = p;
    const char16_t c = utf8_decode(next, end);
    // Zero and undecodable bytes end the walk whatever the predicate says; p stays in front of
    // them because the copy did the reading.
    if (c == 0 || c == no_char || predicate(c) != wanted) break;
    p = next;
  }
  return p;
}

std::string map_chars(std::string_view text, char16_t (*function)(char16_t)) {
  std::string out;
  out.reserve(text.size());
  const char* end = text.data() + text.size();
  for (const char* p = text.data(); p != end;) {
    const char* start = p;
    const bool is_ascii = static_cast<unsigned char>(*p) < 0x80;
    const char16_t c = is_ascii ? *p++ : utf8_decode(p, end);
    if (c == no_char) {
      // Undecodable bytes pass through unchanged.
      out.append(start, p);
      continue;
    }
    const char16_t mapped = function(c);
    if (mapped < 0x80) {
      out += static_cast<char>(mapped);
    } else {
      utf8_append(out, mapped);
    }
  }
  return out;
}

bool is_valid_utf8(std::string_view text) {
  const char* end = text.data() + text.size();
  return skip_valid(text.data(), end) == end;
}

std::string drop_invalid_utf8(std::string_view text, size_t* dropped) {
  std::string out;
  out.reserve(text.size());
  const char* end = text.data() + text.size();
  for (const char* p = text.data(); p != end;) {
    const char* stop = skip_valid(p, end);
    out.append(p, stop);
    // Drops one byte and tries again: in E2 82 41 the first two bytes go one by one, and 41 stays.
    p = stop == end ? end : stop + 1;
  }
  if (dropped) *dropped = text.size() - out.size();
  return out;
}

std::string decompose_hangul(std::string_view text) {
  std::string out;
  out.reserve(text.size());
  const char* end = text.data() + text.size();
  for (const char* p = text.data(); p != end;) {
    const char* start = p;
    const char16_t c = utf8_decode(p, end);
    if (c == no_char) continue;
    // Asking for three bytes rules out rarer characters with the same low half, such as U+1AC00.
    if (c < 0xAC00 || c > 0xD7A3 || p - start != 3) {
      out.append(start, p);
      continue;
    }
    // Each lead consonant has 21 vowels times 28 finals, hence 588. U+D55C gives 10588: lead 18,
    // vowel 0, final 4, so U+1112 U+1161 U+11AB. Final 0 means there is none.
    const int syllable = c - 0xAC00;
    utf8_append(out, 0x1100 + syllable / 588);
    utf8_append(out, 0x1161 + syllable % 588 / 28);
    if (syllable % 28 != 0) utf8_append(out, 0x11A7 + syllable % 28);
  }
  return out;
}

std::string xml_escape(std::string_view text, unsigned flags) {
  std::string out;
  if (flags & xml_with_declaration) out = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\r\n";
  out.reserve(out.size() + text.size());
  const char* end = text.data() + text.size();
  for (const char* p = text.data(); p != end;) {
    const char* start = p;
    const char16_t c = utf8_decode(p, end);
    // Undecodable bytes are left out, where map_chars() would keep them.
    if (c == no_char) continue;
    // The whole code point, since the low half of a rare ideograph may look like a quote.
    const int length = static_cast<int>(p - start);
    append_xml(out, length == 4 ? code_point(start, 4) : c, {start, static_cast<size_t>(length)},
               flags & xml_ascii_only);
  }
  return out;
}

}  // namespace vxtts
