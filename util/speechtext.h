// Text with attributes at byte positions: what flows from the readers of the input through the language rules
// to the phonemiser.
#pragma once

#include <atomic>
#include <cstdint>
#include <list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "util/speechtext_attrs.h"

namespace vxtts {

class match;
namespace regexp {
class Pattern;
class TextSketch;
}  // namespace regexp

struct SpeechtextEntry {
  uint32_t position;  // the attributes stand before this byte; the text's length for those after the last one
  SharedAttrs attrs;
};

// A value that is cheap to copy: copies share their content until one of them is changed.
//
// Entries stand in the order of their positions, so attributes must be added in that order. Marks and breaks
// are events at their position; text attributes hold until the next ones.
class Speechtext {
 public:
  Speechtext() noexcept = default;
  explicit Speechtext(std::string text);
  // The text of a range with the attributes that belong to it.
  Speechtext(const match& m);
  // A text in place of a range or of another text: the text attributes in force at its start and all of its
  // marks and breaks stand before the new text.
  Speechtext(std::string text, const match& replaced);
  Speechtext(std::string text, const Speechtext& replaced);

  Speechtext(const Speechtext& other);
  Speechtext(Speechtext&& other) noexcept : content_(std::exchange(other.content_, nullptr)) {}
  Speechtext& operator=(const Speechtext& other);
  Speechtext& operator=(Speechtext&& other);
  ~Speechtext() { release(content_); }

  const std::string& text() const { return content().text; }
  const std::vector<SpeechtextEntry>& attrs() const { return content().attrs; }
  size_t size() const { return text().size(); }
  bool empty() const { return text().empty(); }

  // These change the text only.
  Speechtext& operator+=(char c);
  Speechtext& operator+=(std::string_view s);
  Speechtext& operator+=(const std::string& s) { return *this += std::string_view(s); }
  Speechtext& operator+=(const char* s) { return *this += std::string_view(s); }
  // Adds the attributes at the end.
  Speechtext& operator+=(const SpeechtextAttrs& attrs);
  Speechtext& operator+=(const Speechtext& other);

  // Appends bytes of another text with the text attributes in force there. Attributes that stand at the
  // range's end are not part of it. Throws std::out_of_range for a position behind the source's end.
  Speechtext& append(const Speechtext& source, size_t position, size_t length);
  Speechtext substr(size_t position, size_t length = std::string::npos) const;

  // Adds attributes behind all others. What changes nothing is left out: a mark or break that stands at the
  // position already, text attributes that are in force already. Text attributes replace those at the same
  // position unless an audio or phoneme scope starts there.
  void add_attrs(uint32_t position, const SpeechtextAttrs& attrs);

  // Appends text of the input whose first byte is at `source_offset`. Each word, number and run of
  // punctuation gets the attributes of the scope and its own place in the source. The scope keeps the last
  // place.
  void append_source_text(SpeechtextTextAttrs& scope, uint32_t source_offset, std::string_view text);

  // The last text attributes, and those in force at a position; null when there are none.
  const SpeechtextTextAttrs* last_textattrs() const;
  const SpeechtextTextAttrs* textattrs_at(size_t position) const;
  // Whether the text starts inside a sentence of the markup.
  bool in_ssml_sentence() const;

  // Calls `on_text(from, length)`, `on_textattrs(position, const SpeechtextTextAttrs&)` and
  // `on_event(position, const SpeechtextAttrs&)` in the order of the text.
  template <typename OnText, typename OnTextAttrs, typename OnEvent>
  void walk(OnText on_text, OnTextAttrs on_textattrs, OnEvent on_event) const {
    uint32_t cursor = 0;
    for (const SpeechtextEntry& entry : attrs()) {
      if (entry.position > cursor) {
        on_text(cursor, entry.position - cursor);
        cursor = entry.position;
      }
      if (const SpeechtextTextAttrs* textattrs = entry.attrs->as_textattrs()) {
        on_textattrs(entry.position, *textattrs);
      } else {
        on_event(entry.position, *entry.attrs);
      }
    }
    if (cursor < size()) on_text(cursor, static_cast<uint32_t>(size() - cursor));
  }

  // Without leading blanks, every run of blanks as its first one. Attributes among blanks move to the next
  // character.
  Speechtext adjust_whitespace() const;
  // Drops text attributes that govern nothing, and repeated events. With `keep_final_change`, a change of
  // text attributes at the end stays.
  void settle_attributes(bool keep_final_change);

  void reserve(size_t text, size_t attrs);
  // Sets the entries as they are, without the rules of `add_attrs`.
  void set_attrs(std::vector<SpeechtextEntry> attrs);
  // Whether a search for the pattern, in all of the text or a part, can find anything. What it takes to know
  // is found out once for all copies.
  bool may_hold(const regexp::Pattern& pattern) const;

 private:
  struct Content {
    Content() = default;
    // A copy with room for more.
    Content(const Content& other, size_t more_text, size_t more_attrs);
    ~Content() { forget_text(); }

    void add(uint32_t position, const SpeechtextAttrs& added);
    const SpeechtextTextAttrs* last_textattrs(size_t before) const;
    bool is_searchable() const;
    // Null for a text that was searched too seldom to be worth it.
    const regexp::TextSketch* find_sketch() const;
    void forget_text();

    std::string text;
    std::vector<SpeechtextEntry> attrs;
    size_t textattrs_end = 0;  // no entry from here on holds text attributes
    bool mergeable = false;    // adding the entries once more would leave some out
    mutable std::atomic<int8_t> searchable{-1};
    mutable std::atomic<uint8_t> searches{0};
    mutable std::atomic<const regexp::TextSketch*> sketch{nullptr};
    std::atomic<uint32_t> owners{1};
  };

  static const Content& no_content();
  const Content& content() const { return content_ ? *content_ : no_content(); }
  // The content, owned by this text alone.
  Content& own_content(size_t more_text = 0, size_t more_attrs = 0);
  // The same, for a change of the text.
  std::string& own_text(size_t more_text = 0, size_t more_attrs = 0);
  static void release(Content* content) {
    if (content && content->owners.fetch_sub(1, std::memory_order_acq_rel) == 1) delete content;
  }

  Content* content_ = nullptr;
};

// By value, so that a chain of them builds one text.
inline Speechtext operator+(Speechtext a, const Speechtext& b) {
  return std::move(a += b);
}
inline Speechtext operator+(Speechtext a, std::string_view b) {
  return std::move(a += b);
}
inline Speechtext operator+(Speechtext a, char b) {
  return std::move(a += b);
}
inline Speechtext operator+(Speechtext a, const SpeechtextAttrs& b) {
  return std::move(a += b);
}

// Cuts the text where `differs` says so of the text attributes that the piece began with and new ones.
std::list<Speechtext> split_at_textattrs(const Speechtext& text,
                                         bool (*differs)(const SpeechtextTextAttrs& opening,
                                                         const SpeechtextTextAttrs& next));

// Every character replaced by the function's result for it; attributes stay before the same character.
// Expects valid UTF-8.
Speechtext map_chars(const Speechtext& text, char16_t (*function)(char16_t));

// From the source offset `from` on, offsets move by `delta`.
struct OffsetShift {
  int32_t from;
  int32_t delta;
};
// Moves the places in the source that the attributes hold. The table is sorted by `from`.
void remap_source_offsets(Speechtext& text, const std::vector<OffsetShift>& table);

// The text with its attributes written out, for traces.
std::string print(const Speechtext& text);

}  // namespace vxtts
