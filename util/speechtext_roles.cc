/*
 * Sets token roles on ranges of a text without changing its bytes. A pattern search turns each
 * captured group into a tag, the tags are sorted and divided into rounds that do not overlap, and
 * each round rebuilds the attribute entries in one pass. As the bytes stay the same, positions
 * found at the start hold through all rounds.
 */
#include <algorithm>
#include <stdexcept>
#include <vector>

#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

constexpr size_t max_roles = 6;

bool has_reading(const SpeechtextTextAttrs& attrs) {
  return !attrs.token.role.empty() || attrs.transcription.number != 0;
}

SpeechtextTextAttrs with_role(const SpeechtextTextAttrs& attrs, const std::string& role) {
  SpeechtextTextAttrs changed(attrs);
  changed.token.role = role;
  return changed;
}

// Sets the roles of ranges that follow each other.
Speechtext tag_ranges(const Speechtext& text, const std::vector<const SpeechtextRoleTag*>& tags) {
  Speechtext out(text.text());
  // A tag adds at most two entries of its own, one at its start and one at its end.
  out.reserve(text.size(), text.attrs().size() + 2 * tags.size());
  // Points to the attributes of the input, without the new role, so that they can be restored
  // behind a range.
  const SpeechtextTextAttrs* in_force = nullptr;
  auto entry = text.attrs().begin();
  const auto entries_end = text.attrs().end();
  const auto keep_up_to = [&](auto end) {
    for (; entry != end; ++entry) {
      out.add_attrs(entry->position, *entry->attrs);
      if (const SpeechtextTextAttrs* next = entry->attrs->as_textattrs()) in_force = next;
    }
  };
  const auto first_after = [&](uint32_t position) {
    return std::find_if(entry, entries_end, [=](const SpeechtextEntry& e) { return e.position > position; });
  };

  for (const SpeechtextRoleTag* tag : tags) {
    const uint32_t start = tag->position;
    const uint32_t end = start + tag->length;
    keep_up_to(first_after(start));
    // Entries at `end` lie outside the range. The subtraction needs a length above 0, which
    // `tag_roles` sees to.
    const auto range_end = first_after(end - 1);
    // A reading anywhere in the range counts, not just at its start; without `force` the whole
    // range then stays as it is.
    const bool is_marked =
        (in_force && has_reading(*in_force)) || std::any_of(entry, range_end, [](const SpeechtextEntry& e) {
          return e.attrs->is_textattrs() && has_reading(*e.attrs->as_textattrs());
        });
    if (is_marked && !tag->force) {
      keep_up_to(range_end);
      continue;
    }
    if (!in_force) throw std::logic_error("Cannot tag attribute-less text");
    out.add_attrs(start, with_role(*in_force, tag->role));
    for (; entry != range_end; ++entry) {
      if (const SpeechtextTextAttrs* next = entry->attrs->as_textattrs()) {
        out.add_attrs(entry->position, with_role(*next, tag->role));
        // Keeps the original, not the changed copy, or the new role would run on behind the range.
        in_force = next;
      } else {
        out.add_attrs(entry->position, *entry->attrs);
      }
    }
    // For a tag at 2 of length 3 the role holds for bytes 2 to 4, and the input's attributes
    // return at 5.
    out.add_attrs(end, *in_force);
  }
  keep_up_to(entries_end);
  return out;
}

}  // namespace

Speechtext tag_roles(const Speechtext& text, const std::list<SpeechtextRoleTag>& tags) {
  std::vector<const SpeechtextRoleTag*> waiting;
  for (const SpeechtextRoleTag& tag : tags) {
    if (tag.position >= 0 && tag.length > 0) waiting.push_back(&tag);
  }
  std::stable_sort(
      waiting.begin(), waiting.end(),
      [](const SpeechtextRoleTag* a, const SpeechtextRoleTag* b) { return a->position < b->position; });
  // Tags that reach into one another are set one after the other.
  Speechtext result = text;
  // Tags at 0 of length 4, at 2 of length 3 and at 4 of length 2 take two rounds: the first and
  // third, then the second. That one meets the roles already set, so without `force` it is skipped
  // if they are not empty. Every round takes at least its first tag, so the loop ends.
  while (!waiting.empty()) {
    std::vector<const SpeechtextRoleTag*> now, later;
    uint32_t end = 0;
    for (const SpeechtextRoleTag* tag : waiting) {
      const bool overlaps = static_cast<uint32_t>(tag->position) < end;
      (overlaps ? later : now).push_back(tag);
      if (!overlaps) end = tag->position + tag->length;
    }
    result = tag_ranges(result, now);
    waiting = std::move(later);
  }
  return result;
}

Speechtext tag_role(const Speechtext& text, const SpeechtextRoleTag& tag) {
  return tag_roles(text, {tag});
}

Speechtext setrole(const RE& pattern, const Speechtext& text, std::string_view roles, bool force) {
  const size_t count = 1 + std::count(roles.begin(), roles.end(), '|');
  if (count > max_roles) throw regexp::invalid_regexp_replacement("Too many roles in RE::setrole");
  match captures[max_roles];
  match* list[max_roles];
  for (size_t i = 0; i < max_roles; ++i) list[i] = &captures[i];

  // Tags are collected until the search is over and set afterwards, so the search runs on the text
  // as it was given.
  std::list<SpeechtextRoleTag> tags;
  match input(text);
  while (pattern.consume(input, list, count)) {
    std::string_view rest = roles;
    // The roles "x||y" give the second group an empty role, while "x|" gives it no tag, since
    // nothing is left to read.
    for (size_t i = 0; i < count && !rest.empty(); ++i) {
      const size_t end = std::min(rest.find('|'), rest.size());
      if (captures[i].took_part()) {
        tags.push_back({captures[i].position(), static_cast<uint32_t>(captures[i].length()), force,
                        std::string(rest.substr(0, end))});
      }
      // Done also for a group that took no part, so that roles and groups stay aligned. The
      // minimum covers the last role, which has no bar behind it.
      rest.remove_prefix(std::min(end + 1, rest.size()));
    }
  }
  return tag_roles(text, tags);
}

Speechtext setrole(std::string_view pattern, const Speechtext& text, std::string_view roles, bool force,
                   const regexp::options& opts) {
  return setrole(RE(pattern, opts), text, roles, force);
}

}  // namespace vxtts
