/*
 * Classifies and converts single UTF-16 code units by fixed ranges, and keeps no state. The longer
 * functions settle ASCII first, then Latin, then Greek, Cyrillic and other scripts, so a later
 * line relies on the earlier ones having returned. The case tests and the case conversions spell
 * out the same ranges separately, and a change to one needs a look at the others. A surrogate
 * falls in no class and converts to itself, so a character beyond U+FFFF is no letter here.
 */
#include "util/characters.h"

namespace vxtts {
namespace {

constexpr bool in(char16_t c, char16_t first, char16_t last) {
  return c >= first && c <= last;
}
constexpr bool odd(char16_t c) {
  return c & 1;
}
constexpr bool even(char16_t c) {
  return !(c & 1);
}

}  // namespace

bool is_digit(char16_t c) {
  return in(c, u'0', u'9') || in(c, 0x0966, 0x096F);
}

bool is_punct(char16_t c) {
  if (c < 0x80) {
    return c == u'!' || c == u'"' || in(c, 0x27, 0x29) || in(c, 0x2C, 0x2F) || c == u':' || c == u';' ||
           c == u'?';
  }
  switch (c) {
    case 0x00A0:
    case 0x00A1:
    case 0x00AD:
    case 0x00BF:
    case 0x060C:
    case 0x061F:
    case 0x06D4:
    case 0x0964:
    case 0x0965:
    case 0x3001:
    case 0x3002:
    case 0xF8FD:
    case 0xF8FE:
    case 0xFF0C:
      return true;
    default:
      return false;
  }
}

bool is_letter(char16_t c) {
  // Setting bit 0x20 maps capitals onto small letters and brings no other ASCII character into the
  // range: '@' becomes 0x60, just below 'a'.
  if (c < 0x80) return in(c | 0x20, u'a', u'z');
  if (c < 0x0250) return c >= 0x00C0 && c != 0x00D7 && c != 0x00F7;
  if (c < 0x1100) {
    // The last range stops at U+0963 because U+0964 and U+0965 are punctuation and U+0966 to
    // U+096F are digits.
    return in(c, 0x0386, 0x03CE) || in(c, 0x0400, 0x045F) || in(c, 0x0621, 0x0659) || in(c, 0x066E, 0x06D3) ||
           in(c, 0x0900, 0x0963);
  }
  return in(c, 0x1100, 0x11FF) || in(c, 0x16A0, 0x16EA) || in(c, 0x3040, 0x30FF) || in(c, 0x4E00, 0x9FFF) ||
         in(c, 0xAC00, 0xD7A3) || in(c, 0xF8D0, 0xF8E9);
}

bool is_alnum(char16_t c) {
  return is_letter(c) || is_digit(c);
}

bool is_word_char(char16_t c) {
  return is_alnum(c) || c == u'\'' || c == u'-' || c == u':' || c == u'_';
}

bool is_space(char16_t c) {
  if (c < 0x80) return c == u' ' || in(c, 0x09, 0x0D) || c == 0;
  return c == 0x00A0 || in(c, 0x16EB, 0x16ED) || in(c, 0x2000, 0x2008) || c == 0x200A || c == 0x200B ||
         c == 0x205F || c == 0x2060 || c == 0x3000 || c == 0xFEFF;
}

bool is_upper(char16_t c) {
  if (c < 0x80) return in(c, u'A', u'Z');
  if (c < 0x0100) return in(c, 0x00C0, 0x00DE) && c != 0x00D7;
  if (c < 0x0180) {
    // A capital stands right before its small letter here, but its parity changes: U+0100 goes
    // with U+0101, U+0139 with U+013A. U+0178 is apart, as its small letter is U+00FF.
    return (even(c) && (in(c, 0x0100, 0x0136) || in(c, 0x014A, 0x0176))) ||
           (odd(c) && in(c, 0x0139, 0x0147)) || c == 0x0178 || c == 0x0179 || c == 0x017B || c == 0x017D;
  }
  return c == 0x0386 || (in(c, 0x0388, 0x03AB) && c != 0x0390) || in(c, 0x0400, 0x042F);
}

bool is_lower(char16_t c) {
  if (c < 0x80) return in(c, u'a', u'z');
  if (c < 0x0100) return c >= 0x00DF && c != 0x00F7;
  if (c < 0x0180) {
    // U+0138, U+0149 and U+017F count as small letters although to_upper() returns them unchanged.
    return (odd(c) && (in(c, 0x0101, 0x0137) || in(c, 0x0149, 0x0177))) ||
           (even(c) && in(c, 0x0138, 0x0148)) || c == 0x017A || c == 0x017C || c == 0x017E || c == 0x017F;
  }
  return (in(c, 0x03AC, 0x03CE) && c != 0x03B0) || in(c, 0x0430, 0x045F);
}

char16_t to_upper(char16_t c) {
  if (c < 0x80) return in(c, u'a', u'z') ? c - 0x20 : c;
  if (c < 0x0100) return c == 0x00FF ? 0x0178 : c >= 0x00E0 && c != 0x00F7 ? c - 0x20 : c;
  if (c < 0x0180) {
    if (odd(c) && (in(c, 0x0101, 0x0137) || in(c, 0x014B, 0x0177))) return c - 1;
    if (even(c) && (in(c, 0x013A, 0x0148) || in(c, 0x017A, 0x017E))) return c - 1;
    return c;
  }
  // Has to come before the next range, which would make U+03A2 of the final sigma. The way back
  // through to_lower() gives U+03C3 instead.
  if (c == 0x03C2) return 0x03A3;
  if (in(c, 0x03B1, 0x03CB)) return c - 0x20;
  if (c == 0x03AC) return 0x0386;
  if (in(c, 0x03AD, 0x03AF)) return c - 37;
  if (c == 0x03CC) return 0x038C;
  if (in(c, 0x03CD, 0x03CE)) return c - 63;
  if (in(c, 0x0430, 0x044F)) return c - 0x20;
  if (in(c, 0x0450, 0x045F)) return c - 0x50;
  return c;
}

char16_t to_lower(char16_t c) {
  if (c < 0x80) return in(c, u'A', u'Z') ? c + 0x20 : c;
  if (c < 0x0100) return in(c, 0x00C0, 0x00DE) && c != 0x00D7 ? c + 0x20 : c;
  if (c < 0x0180) {
    if (c == 0x0178) return 0x00FF;
    if (even(c) && (in(c, 0x0100, 0x0136) || in(c, 0x014A, 0x0176))) return c + 1;
    if (odd(c) && (in(c, 0x0139, 0x0147) || in(c, 0x0179, 0x017D))) return c + 1;
    return c;
  }
  if (in(c, 0x0391, 0x03AB)) return c + 0x20;
  if (c == 0x0386) return 0x03AC;
  if (in(c, 0x0388, 0x038A)) return c + 37;
  if (c == 0x038C) return 0x03CC;
  if (in(c, 0x038E, 0x038F)) return c + 63;
  if (in(c, 0x0410, 0x042F)) return c + 0x20;
  if (in(c, 0x0400, 0x040F)) return c + 0x50;
  return c;
}

}  // namespace vxtts
