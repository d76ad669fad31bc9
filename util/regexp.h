// Rewriting by regular expressions: what the language rules are written with.
//
// Patterns are compiled once in the process and kept, so building an `RE` where it is used costs a look-up. A
// table of rules that keeps its `RE` objects saves that too.
#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

#include "util/speechtext.h"

namespace vxtts {

class RE;

namespace regexp {

// Bits of `options::all_options`.
inline constexpr int32_t caseless = 0x1;
inline constexpr int32_t utf8 = 0x800;

struct options {
  int32_t match_limit = 0;  // 0 for the library's limits
  int32_t match_limit_recursion = 0;
  int32_t all_options = utf8;

  // For the replace calls.
  bool raw = false;          // the raw flag of replacement text
  bool keep_marks = true;    // of the text replaced
  bool keep_breaks = false;  // of the text replaced
};

// An error in a replacement template or in the pattern of a replace call.
class invalid_regexp_replacement : public std::logic_error {
 public:
  using std::logic_error::logic_error;
};

class Pattern;

struct SearchLimits {
  int32_t match;
  int32_t recursion;
};

}  // namespace regexp

// A range of a text, and which attributes of a speech text belong to it. Valid as long as the text is neither
// changed nor destroyed.
class match {
 public:
  match() = default;
  explicit match(const Speechtext& whole);
  explicit match(Speechtext&&) = delete;
  explicit match(std::string_view plain);

  const char* start() const { return start_; }
  int32_t length() const { return length_; }
  bool empty() const { return length_ == 0; }
  std::string_view text() const { return {start_, static_cast<size_t>(length_)}; }
  std::string str() const { return std::string(text()); }
  // Null for a range of a plain string.
  const Speechtext* source() const { return source_; }
  // The position in the source's text.
  int32_t position() const { return source_ ? static_cast<int32_t>(start_ - source_->text().data()) : 0; }
  // False for the capture of a group that took no part in the occurrence. Such a capture is empty.
  bool took_part() const { return took_part_; }

  // The part of this range before, or from, another range inside it, such as a capture. A range outside is
  // reported on the standard error stream and answered with an empty match.
  match up_to(const match& other) const;
  match starting_from(const match& other) const;

  // The text attributes in force at the start, or null.
  const SpeechtextTextAttrs* textattrs() const;
  // Whether the text at the start has every tag of the role, such as "tavriltags:NUM".
  bool has_role(std::string_view role) const;
  // Whether the markup says that the text at the start is read so, such as "date".
  bool say_as_is(std::string_view interpret_as) const;

 private:
  friend class RE;
  friend class Speechtext;
  static constexpr int32_t none = -1;

  size_t first_entry() const;
  const SpeechtextTextAttrs* textattrs_before(size_t entry) const;

  const char* start_ = nullptr;
  const Speechtext* source_ = nullptr;
  // Bits of the patterns that found an empty occurrence at the start: each finds only one there.
  uint64_t found_empty_ = 0;
  int32_t length_ = 0;
  // Indexes into the source's entries: the first that belongs to the range, and the bound. A range with a
  // bound also holds the entries exactly at its end.
  int32_t begin_ = none;
  int32_t end_ = none;
  bool took_part_ = true;
  bool searchable_ = false;  // known to be valid UTF-8
};

// A compiled pattern; copies share it. One that does not compile finds nothing.
class RE {
 public:
  explicit RE(std::string_view pattern, const regexp::options& opts = {});

  // Finds the next occurrence in the input, sets the captures to its groups and moves the input behind it.
  // Otherwise, or when the pattern has fewer groups than there are captures, changes nothing.
  //
  // The input is searched as a text of its own: "^" and "\b" match at its start and nothing sees the text
  // before it.
  template <typename... Captures>
  bool find_and_consume(match& input, Captures&... captures) const {
    static_assert(sizeof...(Captures) <= max_captures);
    static_assert((std::is_same_v<Captures, match> && ...));
    match* const list[] = {&captures..., nullptr};
    return consume(input, list, sizeof...(Captures));
  }
  bool consume(match& input, match* const* captures, size_t count) const;

  // The cheapest question: whether the pattern occurs. A miss costs little more than nothing.
  bool found_in(const Speechtext& text) const;
  bool found_in(std::string_view text) const;
  // Whether it matches the whole text.
  bool matches(const Speechtext& text) const;
  bool matches(std::string_view text) const;
  int count_in(std::string_view text) const;

  const regexp::Pattern& pattern() const { return *pattern_; }

  static constexpr size_t max_captures = 16;

 private:
  bool may_find_in(const match& input) const;

  std::shared_ptr<const regexp::Pattern> pattern_;
  regexp::SearchLimits limits_;
};

bool partial_match(std::string_view pattern, std::string_view text, const regexp::options& opts = {});
bool partial_match(std::string_view pattern, const Speechtext& text, const regexp::options& opts = {});
bool full_match(std::string_view pattern, std::string_view text, const regexp::options& opts = {});
bool full_match(std::string_view pattern, const Speechtext& text, const regexp::options& opts = {});
int count_matches(std::string_view pattern, std::string_view text, const regexp::options& opts = {});

// The pattern that matches the text literally.
std::string quote_meta(std::string_view text);

// Replaces every occurrence by the expanded template; whether there was one. The whole text is searched, so
// "\b" and look-behinds see what stands before an occurrence. Of `opts.all_options` only `regexp::utf8` and
// `regexp::caseless` count.
//
// In a template, "\1" is the text of a group with its attributes, "\\" a backslash, "\x41", "\u00e9" and
// "\U000000e9" are characters, and "\{name parameter=value:argument\}" calls a function: break,
// transcription, lowercase, uppercase, raw, marks-first, marks-last, marks-invisible, no-breaks, no-marks.
//
// Throws regexp::invalid_regexp_replacement for an error in the pattern or the template, and leaves the text
// as it was.
bool replace(std::string_view pattern, std::string_view replacement, Speechtext* text,
             const regexp::options& opts = {});
bool replace(std::string_view pattern, std::string_view replacement, std::string* text,
             const regexp::options& opts = {});
bool replace(const RE& pattern, std::string_view replacement, Speechtext* text,
             const regexp::options& opts = {});
bool replace(const RE& pattern, std::string_view replacement, std::string* text,
             const regexp::options& opts = {});

// Replaces only what group 1 matched; the rest of the pattern is context. The search goes on behind the
// group, not behind the occurrence.
bool replace_first_group(std::string_view pattern, std::string_view replacement, Speechtext* text,
                         const regexp::options& opts = {});
bool replace_first_group(std::string_view pattern, std::string_view replacement, std::string* text,
                         const regexp::options& opts = {});
bool replace_first_group(const RE& pattern, std::string_view replacement, Speechtext* text,
                         const regexp::options& opts = {});
bool replace_first_group(const RE& pattern, std::string_view replacement, std::string* text,
                         const regexp::options& opts = {});

}  // namespace vxtts
