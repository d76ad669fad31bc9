// Diagnostics on stderr, which the host turns on with the debug level.
#pragma once

#include <cstdarg>
#include <cstdio>
#include <string>

namespace vxtts {

class Trace {
 public:
  explicit Trace(bool on) : on_(on) {}

  __attribute__((format(printf, 2, 3))) void operator()(const char* format, ...) const {
    if (!on_) return;
    va_list arguments;
    va_start(arguments, format);
    std::vfprintf(stderr, format, arguments);
    va_end(arguments);
  }

 private:
  const bool on_;
};

// A line of the table of a sentence's words.
inline void print_row(const char* word, const std::string& phonemes, const std::string& remark) {
  std::fprintf(stderr, "%-15s %-20s %-20s\n", word, phonemes.c_str(), remark.c_str());
}

}  // namespace vxtts
