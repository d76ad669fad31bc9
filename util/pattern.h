// Compiled regular expressions and the cache that keeps them. Only pattern.cc knows the library behind them.
#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>

#include "util/patternfilter.h"
#include "util/regexp.h"

namespace vxtts::regexp {

// Whether a pattern that reads UTF-8 can take the text.
bool is_searchable(std::string_view text);

// One compiled pattern. Threads may search with it at the same time. Patterns that are searched for often are
// translated to machine code.
class Pattern {
 public:
  // From the cache, or compiled. `options` holds PCRE's bits.
  static std::shared_ptr<const Pattern> get(std::string_view pattern, int32_t options);

  Pattern(std::string pattern, int32_t options);
  ~Pattern();
  Pattern(const Pattern&) = delete;
  Pattern& operator=(const Pattern&) = delete;

  const std::string& text() const { return text_; }
  int32_t options() const { return options_; }
  // The library's message when the pattern does not compile, else empty.
  const std::string& error() const { return error_; }
  bool reads_utf8() const { return options_ & utf8; }
  int groups() const { return groups_; }
  // One bit that few other patterns share.
  uint64_t identity() const { return uint64_t{1} << (number_ % 64); }
  // Whether a search is worth it: false when the pattern can't occur in the text.
  bool may_occur_in(const TextSketch& text) const { return filter_.passes(text); }
  // The memory that the pattern takes.
  size_t bytes() const;

  // The form of the pattern that matches whole texts only.
  const Pattern& whole() const;

  static constexpr int not_found = -1;
  // Searches from an offset, which "^", "\b" and look-behinds see beyond. `offsets` gets the start and end of
  // the occurrence and of its groups, -1 for a group that took no part; a third of its `size` is needed by
  // the search. The result is one more than the highest group that took part, 0 when `offsets` can't hold it,
  // or `not_found`. A search that reaches a limit finds nothing.
  //
  // With `not_empty_at_start` no empty occurrence is found at the offset. A pattern that reads UTF-8 needs a
  // searchable text.
  int search(std::string_view text, size_t from, bool not_empty_at_start, int* offsets, int size,
             const SearchLimits& limits) const;
  // Translates the pattern to machine code, where the library can. Searching does it by itself in time.
  void translate() const;

  // Whether the pattern, which reads characters, can't go on from here: "\C" may end inside one.
  bool splits_character(std::string_view text, size_t offset) const {
    return reads_utf8() && offset < text.size() && (text[offset] & 0xC0) == 0x80;
  }
  // The next place after an offset where an occurrence can begin; behind the text's end when there is none.
  size_t next_start(std::string_view text, size_t offset) const;

 private:
  friend bool is_searchable(std::string_view text);
  bool accepts(std::string_view text) const;

  const std::string text_;
  const int32_t options_;
  const uint32_t number_;
  std::string error_;
  int groups_ = 0;
  PatternFilter filter_;
  void* code_ = nullptr;
  void* study_ = nullptr;
  mutable std::atomic<void*> translated_{nullptr};
  mutable std::atomic<uint32_t> searches_{0};
  mutable std::once_flag whole_once_;
  mutable std::unique_ptr<Pattern> whole_;
};

}  // namespace vxtts::regexp
