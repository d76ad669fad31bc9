// Passes over a whole speech text that put its attributes where they matter.
#include <cstdio>
#include <optional>
#include <set>
#include <vector>

#include "util/speechtext.h"
#include "util/textencoding.h"

namespace vxtts {

Speechtext Speechtext::adjust_whitespace() const {
  Speechtext result;
  std::string adjusted;
  adjusted.reserve(size());
  std::vector<const SpeechtextAttrs*> waiting;  // for the next character that is no blank
  const auto add_waiting = [&] {
    for (const SpeechtextAttrs* attrs : waiting) result.add_attrs(adjusted.size(), *attrs);
    waiting.clear();
  };

  const char* const begin = text().data();
  const char* const end = begin + size();
  const char* p = begin;
  bool after_word = false;
  int dropped = 0;
  const auto copy_up_to = [&](const char* limit) {
    while (p < limit) {
      const char* start = p;
      const char16_t c = utf8_decode(p, end);
      // The patterns of the language rules find nothing in a text that has any invalid sequence.
      if (c == no_char || (p - start > 1 && !is_valid_utf8({start, static_cast<size_t>(p - start)}))) {
        p = start + 1;
        ++dropped;
        continue;
      }
      const bool blank = is_space(c);
      if (!blank) add_waiting();
      if (!blank || after_word) adjusted.append(start, p);
      after_word = !blank;
    }
  };
  for (const SpeechtextEntry& entry : attrs()) {
    copy_up_to(begin + entry.position);
    if (after_word) {
      result.add_attrs(adjusted.size(), *entry.attrs);
    } else {
      waiting.push_back(entry.attrs.get());
    }
  }
  copy_up_to(end);
  add_waiting();
  result += adjusted;
  if (dropped > 0) {
    std::fprintf(stderr, "Speechtext::adjust_whitespace(): %d byte%s of non-utf8 garbage dropped!\n", dropped,
                 dropped == 1 ? "" : "s");
  }
  return result;
}

namespace {

// Finds the scopes of one kind, audio or phoneme, that cover no text.
class EmptyScopes {
 public:
  // Takes the text attributes in order, with their index among all entries and the number of their scope.
  void add(size_t index, uint32_t position, uint32_t number) {
    if (number_ > 0 && number != number_) {
      if (position == position_ && index == start_ + 1) {
        empty_.push_back({start_, number_});
      } else {
        covering_.insert(number_);
      }
    }
    if (number > 0 && number != number_) start_ = index;
    number_ = number;
    position_ = position;
  }

  // Calls the function with the index of each that repeats a scope with text.
  template <typename Function>
  void for_each_repeat(Function function) const {
    for (const auto& [index, number] : empty_) {
      if (covering_.count(number)) function(index);
    }
  }

 private:
  size_t start_ = 0;
  uint32_t number_ = 0;
  uint32_t position_ = 0;
  std::vector<std::pair<size_t, uint32_t>> empty_;
  std::set<uint32_t> covering_;
};

// Gives a group of the text attributes at an index the value that it has in the entry behind.
template <typename Group>
void take_from_next(std::vector<SpeechtextEntry>& entries, size_t index, Group SpeechtextTextAttrs::*group) {
  SpeechtextTextAttrs changed = *entries[index].attrs->as_textattrs();
  changed.*group = entries[index + 1].attrs->as_textattrs()->*group;
  entries[index].attrs = SharedAttrs(changed);
}

void clear_empty_scopes(std::vector<SpeechtextEntry>& entries) {
  EmptyScopes audio, transcriptions;
  for (size_t i = 0; i < entries.size(); ++i) {
    if (const SpeechtextTextAttrs* attrs = entries[i].attrs->as_textattrs()) {
      audio.add(i, entries[i].position, attrs->audio.number);
      transcriptions.add(i, entries[i].position, attrs->transcription.number);
    }
  }
  audio.for_each_repeat([&](size_t i) { take_from_next(entries, i, &SpeechtextTextAttrs::audio); });
  transcriptions.for_each_repeat(
      [&](size_t i) { take_from_next(entries, i, &SpeechtextTextAttrs::transcription); });
}

// Collects the entries that a text keeps. Text attributes are held back until something under them matters,
// and marks and breaks until it is known which text attributes come before them.
class Settler {
 public:
  explicit Settler(std::string_view text) : text_(text) {}

  void add(const SpeechtextEntry& entry) {
    scan(entry.position);
    if (has_content_ && current_) emit_textattrs();
    if (entry.attrs->is_textattrs()) {
      add_textattrs(entry);
    } else {
      add_event(entry);
    }
  }

  std::vector<SpeechtextEntry> finish(bool keep_final_change) {
    scan(text_.size());
    if (current_ && (has_content_ || !last_ || (keep_final_change && !last_->equals(*current_->attrs)))) {
      emit_textattrs();
    } else {
      for (const SpeechtextEntry& event : waiting_) emit_event(event);
    }
    return std::move(settled_);
  }

 private:
  // Looks for text under the current text attributes.
  void scan(size_t end) {
    if (!in_force_ && text_.substr(scanned_, end - scanned_).find_first_not_of("\t\f\r ") != text_.npos) {
      has_content_ = true;
    }
    scanned_ = end;
  }

  void add_event(const SpeechtextEntry& event) {
    for (auto i = waiting_.rbegin(); i != waiting_.rend() && i->position == event.position; ++i) {
      if (i->attrs->equals(*event.attrs)) return;
    }
    waiting_.push_back(event);
    if (event.attrs->splits_text() && !in_force_) has_content_ = true;
  }

  void add_textattrs(const SpeechtextEntry& entry) {
    if (current_ && current_->attrs->equals(*entry.attrs)) return;
    const bool is_first = !current_;
    current_ = entry;
    in_force_ = !is_first && last_ && last_->equals(*entry.attrs);
    if (in_force_) return;
    const SpeechtextTextAttrs& attrs = *entry.attrs->as_textattrs();
    const auto begins = [](uint32_t number, uint32_t before) { return number > 0 && number != before; };
    if (begins(attrs.audio.number, last_ ? last_->audio.number : 0) ||
        begins(attrs.transcription.number, last_ ? last_->transcription.number : 0)) {
      has_content_ = true;
    }
  }

  void emit_textattrs() {
    size_t i = 0;
    for (; i < waiting_.size() && waiting_[i].position < current_->position; ++i) emit_event(waiting_[i]);
    settled_.push_back({settled_.empty() ? 0 : current_->position, current_->attrs});
    last_ = current_->attrs->as_textattrs();
    for (; i < waiting_.size(); ++i) {
      if (emit_event(waiting_[i])) last_event_ = waiting_[i];
    }
    waiting_.clear();
    has_content_ = false;
    in_force_ = true;
  }

  bool emit_event(const SpeechtextEntry& event) {
    if (last_event_ && last_event_->position == event.position && last_event_->attrs->equals(*event.attrs)) {
      return false;
    }
    settled_.push_back(event);
    return true;
  }

  const std::string_view text_;
  std::vector<SpeechtextEntry> settled_;
  std::vector<SpeechtextEntry> waiting_;       // marks and breaks
  std::optional<SpeechtextEntry> current_;     // the latest text attributes
  const SpeechtextTextAttrs* last_ = nullptr;  // the latest that were emitted
  std::optional<SpeechtextEntry> last_event_;  // the latest emitted behind text attributes
  size_t scanned_ = 0;
  bool has_content_ = false;  // something that needs the current text attributes
  bool in_force_ = false;     // the current text attributes are those emitted last
};

}  // namespace

void Speechtext::settle_attributes(bool keep_final_change) {
  std::vector<SpeechtextEntry> entries = attrs();
  clear_empty_scopes(entries);
  Settler settler(text());
  for (const SpeechtextEntry& entry : entries) settler.add(entry);
  set_attrs(settler.finish(keep_final_change));
}

std::string print(const Speechtext& text) {
  std::string result;
  const SpeechtextTextAttrs* previous = nullptr;
  size_t done = 0;
  for (const SpeechtextEntry& entry : text.attrs()) {
    if (entry.position > done) {
      result.append(text.text(), done, entry.position - done);
      done = entry.position;
    }
    if (const SpeechtextTextAttrs* attrs = entry.attrs->as_textattrs()) {
      const std::string description = previous ? attrs->describe_changes(*previous) : attrs->describe();
      if (!description.empty()) result += "(" + description + ")";
      previous = attrs;
    } else {
      result += "<" + entry.attrs->describe() + ">";
    }
  }
  return result.append(text.text(), done);
}

}  // namespace vxtts
