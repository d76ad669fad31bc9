/*
 * Applies recorded edits to a speech text or a plain string by copying the source once from front
 * to back. The edits are first put in order; then `done` tells how much of the source has been
 * dealt with, by copying or by removal, while the output grows independently of it. For a speech
 * text a second cursor runs over the attribute entries, and these must be passed on in step with
 * the bytes, since their positions are recomputed from both lengths.
 */
#include "util/speechtext_edit.h"

#include <algorithm>
#include <tuple>
#include <vector>

namespace vxtts {
namespace {

const Speechtext* replacement_speechtext(const SpeechtextEdit& edit) {
  return std::get_if<Speechtext>(&edit.replacement);
}

// The edits that count, in the order in which they are applied.
std::vector<const SpeechtextEdit*> in_order(const SpeechtextEditList& edits) {
  // Pointers into the caller's list, which must outlive the result.
  std::vector<const SpeechtextEdit*> order;
  order.reserve(edits.size());
  for (const SpeechtextEdit& edit : edits) {
    if (edit.position >= 0) order.push_back(&edit);
  }
  const auto by_position = [](const SpeechtextEdit* a, const SpeechtextEdit* b) {
    return a->position < b->position;
  };
  // A list sorted by position keeps its order, also among edits at one position. Otherwise ties go
  // by length and then by the size of the replacement: at position 4 an insertion of length 0
  // comes before a replacement of 3 bytes.
  if (!std::is_sorted(order.begin(), order.end(), by_position)) {
    std::stable_sort(order.begin(), order.end(), [](const SpeechtextEdit* a, const SpeechtextEdit* b) {
      const auto key = [](const SpeechtextEdit* edit) {
        return std::tuple(edit->position, edit->length, edit->replacement_text().size());
      };
      return key(a) < key(b);
    });
  }
  return order;
}

// An upper bound for reserving, as removed bytes are not subtracted.
size_t output_size(size_t size, const std::vector<const SpeechtextEdit*>& edits) {
  for (const SpeechtextEdit* edit : edits) size += edit->replacement_text().size();
  return size;
}

// Whether the replacement brings the mark or break itself.
bool brings(const Speechtext* replacement, const SpeechtextAttrs& event) {
  if (!replacement) return false;
  return std::any_of(replacement->attrs().begin(), replacement->attrs().end(),
                     [&](const SpeechtextEntry& entry) {
                       // Marks are the same here if number and name agree, whether or not they are
                       // invisible; breaks must be equal in full.
                       if (!event.is_mark()) return event.equals(*entry.attrs);
                       if (!entry.attrs->is_mark()) return false;
                       const auto& a = static_cast<const SpeechtextMark&>(event);
                       const auto& b = static_cast<const SpeechtextMark&>(*entry.attrs);
                       return a.number == b.number && a.name == b.name;
                     });
}

}  // namespace

// The range must point into the bytes of `source`, since the position is a difference of pointers.
// A group that took no part gets -1, which `in_order` leaves out.
SpeechtextEdit::SpeechtextEdit(const Speechtext& source, const match& range, Speechtext replacement)
    : position(range.took_part() ? static_cast<int32_t>(range.start() - source.text().data()) : -1),
      length(range.length()),
      replacement(std::move(replacement)),
      flags(edit_keeps_marks) {}

const std::string& SpeechtextEdit::replacement_text() const {
  const Speechtext* text = replacement_speechtext(*this);
  return text ? text->text() : std::get<std::string>(replacement);
}

Speechtext apply_edits(const Speechtext& text, const SpeechtextEditList& edits) {
  const std::vector<const SpeechtextEdit*> order = in_order(edits);
  if (order.empty()) return text;

  const std::string_view from = text.text();
  size_t entry_count = text.attrs().size();
  for (const SpeechtextEdit* edit : order) {
    if (const Speechtext* replacement = replacement_speechtext(*edit))
      entry_count += replacement->attrs().size();
  }
  Speechtext out;
  out.reserve(output_size(from.size(), order), entry_count);

  size_t done = 0;  // bytes of the source
  // The source's own text attributes at the point reached, never those of a replacement.
  const SpeechtextTextAttrs* in_force = nullptr;
  auto entry = text.attrs().begin();
  const auto entries_end = text.attrs().end();
  const auto keep = [&](const SpeechtextEntry& kept) {
    // With 5 source bytes done and 8 written, an entry at 7 goes to 10. That may lie ahead of the
    // output so far; the text copied next fills the gap.
    out.add_attrs(static_cast<uint32_t>(kept.position - done + out.size()), *kept.attrs);
  };

  for (const SpeechtextEdit* edit : order) {
    const Speechtext* const replacement = replacement_speechtext(*edit);
    const size_t position = edit->position;
    // Entries at the edit's own position are passed on too, whatever its flags say.
    for (; entry != entries_end && entry->position <= position; ++entry) {
      if (entry->attrs->is_mark() && brings(replacement, *entry->attrs)) continue;
      keep(*entry);
      if (entry->attrs->is_textattrs()) in_force = entry->attrs->as_textattrs();
    }
    if (done < position) {
      out += from.substr(done, position - done);
      done = std::min(position, from.size());
    }
    // Removal starts at `done`, not at the edit's position. In 10 bytes, an edit at 2 of length 5
    // sets `done` to 7, and one at 4 of length 2 then removes bytes 7 and 8. The minimum keeps
    // `done` within the source.
    done += std::min<uint64_t>(edit->length, from.size() - done);

    // Text attributes inside the removed range are only remembered. Entries exactly at its end
    // belong to the text that follows and wait for the next round.
    for (; entry != entries_end && entry->position < done; ++entry) {
      if (entry->attrs->is_textattrs()) {
        in_force = entry->attrs->as_textattrs();
        continue;
      }
      const uint32_t keeps = entry->attrs->is_mark() ? edit_keeps_marks : edit_keeps_breaks;
      if ((edit->flags & keeps) && !brings(replacement, *entry->attrs)) out += *entry->attrs;
    }
    if (replacement) {
      out += *replacement;
    } else {
      out += edit->replacement_text();
    }
    // The replacement may have brought text attributes, and the removed range may have held a
    // change. Without this line the source text that follows would fall under the wrong ones.
    if (in_force) out += *in_force;
  }

  // The entries must go before the remaining text, because `keep` computes with the output's size
  // before that text is added.
  for (; entry != entries_end; ++entry) keep(*entry);
  out += from.substr(done);
  return out;
}

std::string apply_edits(const std::string& text, const SpeechtextEditList& edits) {
  const std::vector<const SpeechtextEdit*> order = in_order(edits);
  std::string out;
  out.reserve(output_size(text.size(), order));
  size_t done = 0;
  for (const SpeechtextEdit* edit : order) {
    // An edit behind the end of the text is appended there.
    const size_t position = std::min<size_t>(edit->position, text.size());
    if (done < position) {
      out.append(text, done, position - done);
      done = position;
    }
    out += edit->replacement_text();
    done += std::min<uint64_t>(edit->length, text.size() - done);
  }
  return out.append(text, done, std::string::npos);
}

Speechtext apply_edit(const Speechtext& text, const SpeechtextEdit& edit) {
  return apply_edits(text, SpeechtextEditList{edit});
}
std::string apply_edit(const std::string& text, const SpeechtextEdit& edit) {
  return apply_edits(text, SpeechtextEditList{edit});
}

// Position 3 gives "insert before [3]" for length 0, "replace [3]" for 1 and "replace [3..6]" for
// 4.
std::string SpeechtextEdit::describe() const {
  const std::string from = std::to_string(position);
  std::string text = length == 0   ? "insert before [" + from
                     : length == 1 ? "replace [" + from
                                   : "replace [" + from + ".." + std::to_string(position + length - 1);
  const Speechtext* const speechtext = replacement_speechtext(*this);
  text += speechtext ? "]: text \"" + print(*speechtext) : "]: string \"" + replacement_text();
  text += "\"";
  if (length == 0 || flags == 0) return text;
  const bool marks = flags & edit_keeps_marks;
  const bool breaks = flags & edit_keeps_breaks;
  return text + " (with " + (marks ? "marks" : "") + (marks && breaks ? "+" : "") + (breaks ? "breaks" : "") +
         " preserved)";
}

std::string describe(const SpeechtextEditList& edits) {
  std::string text;
  for (const SpeechtextEdit& edit : edits) text += (text.empty() ? "" : ", ") + edit.describe();
  return text;
}

}  // namespace vxtts
