/*
 * Replaces a group of a pattern's occurrences by an expanded template, in speech texts and in
 * plain strings. The public functions compile the pattern where needed and choose the group: 0 is
 * the whole occurrence, 1 the first group. The edits are first collected against the unchanged
 * text and applied together afterwards, so offsets stay valid during the search and a template
 * that throws leaves the text as it was.
 */
#include <algorithm>

#include "util/pattern.h"
#include "util/regexp.h"
#include "util/replacement.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

constexpr int max_groups = 16;  // with the whole occurrence

RE compiled(std::string_view pattern, const regexp::options& opts) {
  // Only these two options reach the pattern; raw, keep_marks and keep_breaks matter later, when
  // the edits are made.
  regexp::options compile_options;
  compile_options.all_options = opts.all_options & (regexp::utf8 | regexp::caseless);
  return RE(pattern, compile_options);
}

// The edits that replace a group in every occurrence by what the template gives for it.
SpeechtextEditList find_edits(const regexp::Pattern& pattern, int group, std::string_view replacement,
                              const Speechtext& subject, const regexp::options& opts) {
  if (!pattern.error().empty()) {
    throw regexp::invalid_regexp_replacement("Error compiling regular expression: " + pattern.error());
  }
  SpeechtextEditList edits;
  // A group that the pattern lacks is no error and gives no edits.
  if (group > pattern.groups() || !subject.may_hold(pattern)) return edits;

  const uint32_t flags =
      (opts.keep_marks ? +edit_keeps_marks : 0u) | (opts.keep_breaks ? +edit_keeps_breaks : 0u);
  int offsets[3 * max_groups];
  bool after_empty = false;  // the span before was empty and ends at `from`
  // The last round, at the size itself, can still find an empty occurrence at the end. Accepted
  // spans start at or behind from, so the edits come out in order and do not overlap.
  for (size_t from = 0; from <= subject.size();) {
    const int count = pattern.search(subject.text(), from, after_empty, offsets, 3 * max_groups, {});
    if (count <= 0) break;
    const int start = group < count ? offsets[2 * group] : -1;
    const int end = group < count ? offsets[2 * group + 1] : -1;
    // A group without part has start -1 and fails the first test. After an empty span at 3, from
    // is 3 as well, and the same empty span must be refused or it would be replaced again and
    // again.
    const bool is_new = start >= static_cast<int>(from) && end >= start &&
                        !(after_empty && start == end && start == static_cast<int>(from)) &&
                        !pattern.splits_character(subject.text(), start) &&
                        !pattern.splits_character(subject.text(), end);
    if (!is_new) {
      // Nothing to replace here, or it was replaced before: a group can lie in a look-behind.
      from = pattern.next_start(subject.text(), std::max(static_cast<int>(from), offsets[0]));
      after_empty = false;
      continue;
    }
    edits.emplace_back(
        start, end - start,
        expand_replacement(replacement, {subject, offsets, count}, subject.textattrs_at(start), opts), flags);
    // Goes on behind the group, not behind the occurrence: for an occurrence from 0 to 5 with its
    // group from 1 to 2 the search resumes at 2, so the rest can be context for the next one.
    from = end;
    after_empty = start == end;
  }
  return edits;
}

bool replace_group(const RE& pattern, int group, std::string_view replacement, Speechtext* text,
                   const regexp::options& opts) {
  // Without a text the result is false before a faulty pattern is noticed.
  if (!text) return false;
  const SpeechtextEditList edits = find_edits(pattern.pattern(), group, replacement, *text, opts);
  if (edits.empty()) return false;
  *text = apply_edits(*text, edits);
  return true;
}

bool replace_group(const RE& pattern, int group, std::string_view replacement, std::string* text,
                   const regexp::options& opts) {
  if (!text) return false;
  // Most rules find nothing, which needs no copy.
  if (pattern.pattern().error().empty() && !pattern.found_in(*text)) return false;
  // The temporary has no attributes, so the template expands with none in force. A faulty pattern
  // gets this far and throws in find_edits.
  const SpeechtextEditList edits = find_edits(pattern.pattern(), group, replacement, Speechtext(*text), opts);
  if (edits.empty()) return false;
  *text = apply_edits(*text, edits);
  return true;
}

}  // namespace

bool replace(std::string_view pattern, std::string_view replacement, Speechtext* text,
             const regexp::options& opts) {
  return replace_group(compiled(pattern, opts), 0, replacement, text, opts);
}
bool replace(std::string_view pattern, std::string_view replacement, std::string* text,
             const regexp::options& opts) {
  return replace_group(compiled(pattern, opts), 0, replacement, text, opts);
}
bool replace(const RE& pattern, std::string_view replacement, Speechtext* text, const regexp::options& opts) {
  return replace_group(pattern, 0, replacement, text, opts);
}
bool replace(const RE& pattern, std::string_view replacement, std::string* text,
             const regexp::options& opts) {
  return replace_group(pattern, 0, replacement, text, opts);
}

// With the template x, the pattern a(b)c turns abc into axc.
bool replace_first_group(std::string_view pattern, std::string_view replacement, Speechtext* text,
                         const regexp::options& opts) {
  return replace_group(compiled(pattern, opts), 1, replacement, text, opts);
}
bool replace_first_group(std::string_view pattern, std::string_view replacement, std::string* text,
                         const regexp::options& opts) {
  return replace_group(compiled(pattern, opts), 1, replacement, text, opts);
}
bool replace_first_group(const RE& pattern, std::string_view replacement, Speechtext* text,
                         const regexp::options& opts) {
  return replace_group(pattern, 1, replacement, text, opts);
}
bool replace_first_group(const RE& pattern, std::string_view replacement, std::string* text,
                         const regexp::options& opts) {
  return replace_group(pattern, 1, replacement, text, opts);
}

}  // namespace vxtts
