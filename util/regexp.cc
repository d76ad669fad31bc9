/*
 * Finds patterns in texts and in ranges of them. The questions about a text and the consuming
 * search first try to refuse cheaply, by what the source may hold and by whether the bytes are
 * valid UTF-8, and only then run Pattern::search. RE::consume turns the byte offsets it gets into
 * captures, ties them to the attribute entries of the source and moves the input forward, so that
 * calls in a row walk through a text.
 */
#include "util/regexp.h"

#include "util/characters.h"
#include "util/pattern.h"

namespace vxtts {
namespace {

// Three for each group and for the whole occurrence, 51 in all; consume reads only the pairs at
// the front.
constexpr int offsets_size = 3 * (RE::max_captures + 1);

bool is_continuation(char c) {
  // Such bytes are 0x80 to 0xBF: in "é", C3 A9, the second is one.
  return (c & 0xC0) == 0x80;
}

}  // namespace

RE::RE(std::string_view pattern, const regexp::options& opts)
    : pattern_(regexp::Pattern::get(pattern, opts.all_options)),
      limits_{opts.match_limit, opts.match_limit_recursion} {}

bool RE::may_find_in(const match& input) const {
  if (!input.source_) {
    return input.searchable_ || !pattern_->reads_utf8() || regexp::is_searchable(input.text());
  }
  // What the whole source can't hold, no range of it can.
  if (!input.source_->may_hold(*pattern_)) return false;
  if (input.searchable_ || input.empty() || !pattern_->reads_utf8()) return true;
  // A pattern that reads bytes may have cut a character.
  return !is_continuation(*input.start_) && !is_continuation(input.start_[input.length_]);
}

bool RE::consume(match& input, match* const* captures, size_t count) const {
  // Refuses before anything is written, which keeps the input and the captures unchanged.
  if (static_cast<int>(count) > pattern_->groups() || !may_find_in(input)) return false;
  const std::string_view subject = input.text();
  // Set when this pattern has already found an empty occurrence at the input's start. Finding it
  // again would keep a loop in place forever.
  const bool found_empty_before = input.found_empty_ & pattern_->identity();
  int offsets[offsets_size];
  int found;
  for (size_t from = 0;;) {
    found = pattern_->search(subject, from, found_empty_before, offsets, offsets_size, limits_);
    if (found < 0) return false;
    // "(?=a\K)" finds what isn't empty and still ends where the search began.
    if (!found_empty_before || offsets[1] > 0) break;
    from = pattern_->next_start(subject, from);
    if (from > subject.size()) return false;
  }

  // Captures and the new input are both worked out from the range as it was.
  const match before = input;
  const auto* entries = before.source_ ? &before.source_->attrs() : nullptr;
  const int32_t bound = !entries                     ? 0
                        : before.end_ == match::none ? static_cast<int32_t>(entries->size())
                                                     : before.end_;
  // Stays where the last look-up left it, so places in growing order cost one pass over the
  // entries. It never goes below the range's first entry, which leaves out entries at the same
  // position that belong to what came before.
  int32_t entry = before.begin_;
  // The first of the input's entries at or behind a place in it. The places asked for mostly grow.
  const auto first_entry_at = [&](const char* place) {
    const uint32_t position = static_cast<uint32_t>(place - before.source_->text().data());
    while (entry > before.begin_ && (*entries)[entry - 1].position >= position) --entry;
    while (entry < bound && (*entries)[entry].position < position) ++entry;
    return entry;
  };

  const auto is_searchable = [&](int offset) {
    // A piece of valid text is valid if no character is cut at its ends; noting that saves
    // checking it again later.
    return pattern_->reads_utf8() && !pattern_->splits_character(subject, offset);
  };
  const char* const end = before.start_ + before.length_;
  for (size_t i = 0; i < count; ++i) {
    // Pair 0 is the whole occurrence, so capture 0 takes pair 1.
    const int* const group = offsets + 2 * (i + 1);
    match& capture = *captures[i];
    capture = match();
    // Groups from `found` on were not set: with 2, only group 1 can have taken part. A negative
    // offset marks one that was skipped.
    capture.took_part_ = (found == 0 || static_cast<int>(i) + 1 < found) && group[0] >= 0;
    capture.start_ = before.start_ + (capture.took_part_ ? group[0] : 0);
    capture.length_ = capture.took_part_ ? group[1] - group[0] : 0;
    capture.searchable_ = is_searchable(group[0]) && is_searchable(group[1]);
    if (entries) {
      capture.source_ = before.source_;
      capture.begin_ = first_entry_at(capture.start_);
      // Only a capture that reaches the input's end takes over its bound, and with it the entries
      // exactly there.
      if (capture.took_part_ && capture.start_ + capture.length_ == end) capture.end_ = before.end_;
    }
  }

  const int consumed = offsets[1];
  input.start_ += consumed;
  input.length_ -= consumed;
  input.searchable_ = is_searchable(consumed);
  // The marks hold for one place only. After an empty occurrence at offset 3 they are cleared, and
  // then this pattern's own is set for the new start.
  if (consumed > 0) input.found_empty_ = 0;
  if (consumed <= offsets[0]) input.found_empty_ |= pattern_->identity();
  if (entries) {
    const bool has_bound = before.end_ != match::none;
    // An input that is used up starts at its bound and so has no entries left.
    input.begin_ = input.empty() && has_bound ? before.end_ : first_entry_at(input.start_);
  }
  return true;
}

bool RE::found_in(const Speechtext& text) const {
  return text.may_hold(*pattern_) && pattern_->search(text.text(), 0, false, nullptr, 0, limits_) >= 0;
}

bool RE::found_in(std::string_view text) const {
  return (!pattern_->reads_utf8() || regexp::is_searchable(text)) &&
         pattern_->search(text, 0, false, nullptr, 0, limits_) >= 0;
}

bool RE::matches(const Speechtext& text) const {
  // The whole-text form is a pattern of its own, because a plain search for "a|ab" in "ab" would
  // stop at "a".
  return text.may_hold(*pattern_) &&
         pattern_->whole().search(text.text(), 0, false, nullptr, 0, limits_) >= 0;
}

bool RE::matches(std::string_view text) const {
  return (!pattern_->reads_utf8() || regexp::is_searchable(text)) &&
         pattern_->whole().search(text, 0, false, nullptr, 0, limits_) >= 0;
}

int RE::count_in(std::string_view text) const {
  // Empty occurrences count too; the mark that consume leaves in `rest` gets the loop past them.
  match rest(text);
  int count = 0;
  while (find_and_consume(rest)) ++count;
  return count;
}

bool partial_match(std::string_view pattern, std::string_view text, const regexp::options& opts) {
  return RE(pattern, opts).found_in(text);
}
bool partial_match(std::string_view pattern, const Speechtext& text, const regexp::options& opts) {
  return RE(pattern, opts).found_in(text);
}
bool full_match(std::string_view pattern, std::string_view text, const regexp::options& opts) {
  return RE(pattern, opts).matches(text);
}
bool full_match(std::string_view pattern, const Speechtext& text, const regexp::options& opts) {
  return RE(pattern, opts).matches(text);
}
int count_matches(std::string_view pattern, std::string_view text, const regexp::options& opts) {
  return RE(pattern, opts).count_in(text);
}

std::string quote_meta(std::string_view text) {
  std::string pattern;
  pattern.reserve(2 * text.size());
  for (const char c : text) {
    const bool is_letter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
    // A backslash would give letters and digits a meaning, as in "\d", and would split the bytes
    // of a UTF-8 character. "a.b" becomes "a\.b".
    const bool is_literal = is_letter || is_ascii_digit(c) || c == '_' || c == ' ' || (c & 0x80);
    if (!is_literal) pattern += '\\';
    pattern += c == '\0' ? '0' : c;
  }
  return pattern;
}

}  // namespace vxtts
