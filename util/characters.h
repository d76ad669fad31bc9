// Character classes and case. The engine's own fixed tables: every part of the engine classifies characters
// with them, and never with the locale's.
#pragma once

namespace vxtts {

bool is_digit(char16_t c);
// Some characters are both punctuation and white space (U+00A0).
bool is_punct(char16_t c);
bool is_letter(char16_t c);
bool is_alnum(char16_t c);
// Letters, digits, apostrophe, hyphen-minus, colon and low line.
bool is_word_char(char16_t c);
// U+0000 counts as white space, U+2009 does not.
bool is_space(char16_t c);
bool is_upper(char16_t c);
bool is_lower(char16_t c);
char16_t to_upper(char16_t c);
char16_t to_lower(char16_t c);

// The white space of the C locale, for bytes.
constexpr bool is_ascii_space(char c) {
  return c == ' ' || (c >= '\t' && c <= '\r');
}
constexpr bool is_ascii_digit(char c) {
  return c >= '0' && c <= '9';
}

}  // namespace vxtts
