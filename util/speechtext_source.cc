// Speech text and its source: building it from the input, cutting it into pieces, and mapping it.
#include <algorithm>

#include "util/characters.h"
#include "util/speechtext.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

enum class CharClass { letter, digit, punctuation, blank, other };

CharClass classify(char16_t c) {
  if (is_letter(c)) return CharClass::letter;
  if (is_digit(c)) return CharClass::digit;
  if (is_punct(c)) return CharClass::punctuation;
  if (is_space(c)) return CharClass::blank;
  return CharClass::other;
}

// Maps offsets that mostly grow, so that the next one is found near the last.
class OffsetMapper {
 public:
  // Keeps a reference, so the table has to outlive the mapper. Its entries must be in ascending
  // order of `from`.
  explicit OffsetMapper(const std::vector<OffsetShift>& table) : table_(table) {}

  int32_t operator()(int32_t offset) {
    if (offset < 0 || table_.empty()) return offset;
    while (entry_ + 1 < table_.size() && table_[entry_ + 1].from <= offset) ++entry_;
    while (entry_ > 0 && table_[entry_].from > offset) --entry_;
    // With one entry from 10 by 5 and one from 20 by 8, offset 12 becomes 17 and 25 becomes 33,
    // while 4 lies before the table and stays.
    return table_[entry_].from <= offset ? offset + table_[entry_].delta : offset;
  }

 private:
  const std::vector<OffsetShift>& table_;
  size_t entry_ = 0;
};

}  // namespace

// Runs of one class get a range each, except blanks, which are added without attributes of their
// own. "Hi, 42" at offset 10 gives "Hi" 10 to 12, the comma 12 to 13 and "42" 14 to 16. The
// caller's scope is left with the range of the last run.
void Speechtext::append_source_text(SpeechtextTextAttrs& scope, uint32_t source_offset,
                                    std::string_view text) {
  const char* const end = text.data() + text.size();
  const char* run = text.data();
  CharClass run_class = CharClass::blank;
  const auto end_run = [&](const char* run_end) {
    if (run_end == run) return;
    if (run_class != CharClass::blank) {
      scope.source.from = static_cast<int32_t>(run - text.data() + source_offset);
      scope.source.to = static_cast<int32_t>(run_end - text.data() + source_offset);
      *this += scope;
    }
    *this += std::string_view(run, run_end - run);
    run = run_end;
  };
  for (const char* p = run; p != end;) {
    const char* const start = p;
    const char16_t c = utf8_decode(p, end);
    const CharClass next = c == no_char ? CharClass::other : classify(c);
    if (c == no_char) p = start + 1;
    // An invalid byte opens a new run even behind another invalid one, but valid characters of
    // class `other` that follow it join its run.
    if (c == no_char || next != run_class) end_run(start);
    run_class = next;
  }
  end_run(end);
}

// `differs` compares with the attributes that opened the piece, not with the latest ones, so small
// changes can add up to a cut. Positions are counted from the cut: after one at 3, a mark at 4
// stands at 1 in its piece.
std::list<Speechtext> split_at_textattrs(const Speechtext& text,
                                         bool (*differs)(const SpeechtextTextAttrs&,
                                                         const SpeechtextTextAttrs&)) {
  std::list<Speechtext> pieces;
  Speechtext piece;
  const SpeechtextTextAttrs* opening = nullptr;
  uint32_t cut = 0;
  for (const SpeechtextEntry& entry : text.attrs()) {
    const SpeechtextTextAttrs* next = entry.attrs->as_textattrs();
    if (next && (!opening || differs(*opening, *next))) {
      piece += std::string_view(text.text()).substr(cut, entry.position - cut);
      Speechtext events;
      if (opening || !piece.empty()) {
        pieces.push_back(std::move(piece));
      } else {
        events = std::move(piece);  // marks and breaks before the first text belong to it
      }
      piece = Speechtext();
      piece += *next;
      piece += events;
      opening = next;
      cut = entry.position;
    } else {
      piece.add_attrs(entry.position - cut, *entry.attrs);
    }
  }
  piece += std::string_view(text.text()).substr(cut);
  if (opening || !piece.empty()) pieces.push_back(std::move(piece));
  return pieces;
}

Speechtext map_chars(const Speechtext& text, char16_t (*function)(char16_t)) {
  const std::string_view from = text.text();
  Speechtext result;
  result.reserve(from.size(), text.attrs().size());
  size_t done = 0;
  for (const SpeechtextEntry& entry : text.attrs()) {
    // Each stretch is mapped by itself and the attributes go to the new end, because a character
    // can change its length in UTF-8. If a two-byte character before an entry at 2 becomes a
    // one-byte one, the entry moves to 1.
    result += map_chars(from.substr(done, entry.position - done), function);
    result += *entry.attrs;
    done = entry.position;
  }
  result += map_chars(from.substr(done), function);
  return result;
}

void remap_source_offsets(Speechtext& text, const std::vector<OffsetShift>& table) {
  OffsetMapper map(table);
  const auto moved = [&map](const SpeechtextAttrs& attrs) {
    if (const SpeechtextTextAttrs* textattrs = attrs.as_textattrs()) {
      SpeechtextTextAttrs copy(*textattrs);
      // The mapper leaves negative offsets alone, so -1 stays -1, and a shift can't take a range
      // below it.
      copy.source.from = std::max(map(copy.source.from), -1);
      copy.source.to = std::max(map(copy.source.to), -1);
      return SharedAttrs(copy);
    }
    if (attrs.is_mark()) {
      SpeechtextMark copy(static_cast<const SpeechtextMark&>(attrs));
      copy.source_offset = map(copy.source_offset);
      return SharedAttrs(copy);
    }
    // Whatever is neither text attributes nor a mark is taken for a break, so a further kind of
    // attributes would need its own case before this cast.
    SpeechtextBreak copy(static_cast<const SpeechtextBreak&>(attrs));
    copy.source_offset = map(copy.source_offset);
    return SharedAttrs(copy);
  };
  std::vector<SpeechtextEntry> entries;
  entries.reserve(text.attrs().size());
  for (const SpeechtextEntry& entry : text.attrs()) entries.push_back({entry.position, moved(*entry.attrs)});
  text.set_attrs(std::move(entries));
}

}  // namespace vxtts
