// Reading the text of graph rules.
#pragma once

#include <cstdio>

#include "util/textencoding.h"

namespace vxtts {

// The next character; counts it when it is a line feed. `line` may be null.
inline char16_t read_rule_char(std::FILE* file, int* line) {
  const char16_t c = utf8_getc(file);
  if (c == '\n' && line) ++*line;
  return c;
}

// Skips the rest of a comment, whatever bytes it has, with the line feed behind it.
inline void skip_rule_comment(std::FILE* file, int* line) {
  int byte;
  do {
    byte = std::getc(file);
  } while (byte != '\n' && byte != EOF);
  if (byte == '\n' && line) ++*line;
}

}  // namespace vxtts
