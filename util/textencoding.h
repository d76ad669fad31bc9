// UTF-8 text, and its characters as 16-bit units. A character beyond U+FFFF is seen as its low 16 bits.
#pragma once

#include <cstdint>
#include <cstdio>
#include <string>
#include <string_view>

#include "util/characters.h"

namespace vxtts {

// No character: the end of the input, or an invalid sequence (errno is then EILSEQ).
inline constexpr char16_t no_char = 0xFFFF;

namespace detail {
char16_t utf8_decode_multibyte(const char*& p, const char* end);
void utf8_append_multibyte(std::string& out, char16_t c);
}  // namespace detail

// The character at `p`; moves `p` past every byte examined, those of an invalid sequence too.
inline char16_t utf8_decode(const char*& p, const char* end) {
  if (p != end && static_cast<unsigned char>(*p) < 0x80) return static_cast<unsigned char>(*p++);
  return detail::utf8_decode_multibyte(p, end);
}

inline void utf8_append(std::string& out, char16_t c) {
  if (c < 0x80) {
    out += static_cast<char>(c);
  } else {
    detail::utf8_append_multibyte(out, c);
  }
}

// One character of a file; `no_char` at the end of the file and at an invalid sequence.
char16_t utf8_getc(std::FILE* file);

std::string utf16_to_utf8(std::u16string_view text);

// The position of the first character at or after `p` for which the predicate does not give `wanted`, of an
// invalid sequence or of a U+0000, or the end.
const char* utf8_skip_while(const char* p, const char* end, bool (*predicate)(char16_t), bool wanted = true);

// Every character replaced by the function's result for it. Expects valid UTF-8.
std::string map_chars(std::string_view text, char16_t (*function)(char16_t));

// Whether every byte belongs to a character that the engine can take: no overlong forms, surrogates or
// values above U+10FFFF, and nothing that would read as `no_char`.
bool is_valid_utf8(std::string_view text);

// The text without the bytes that make it invalid; their number goes to `dropped`.
std::string drop_invalid_utf8(std::string_view text, size_t* dropped = nullptr);

// Hangul syllables as their conjoining jamo.
std::string decompose_hangul(std::string_view text);

enum XmlEscapeFlags : unsigned {
  xml_ascii_only = 1,        // other characters as numeric references
  xml_with_declaration = 2,  // the XML declaration first
};
// The text as XML character data or as a quoted attribute value. What XML can't hold is left out.
std::string xml_escape(std::string_view text, unsigned flags = 0);

}  // namespace vxtts
