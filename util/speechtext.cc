/*
 * Holds a text together with attributes at positions in it, where text attributes stay in force
 * until the next ones and marks or breaks stand at one place. Copies share one counted content,
 * and a writer gets its own before it changes anything. Entries are kept in order of position and
 * are merged as they are added; where that leaves something to merge, a flag makes the next copy
 * or assignment do it. Facts that speed up searches are cached with the content and forgotten when
 * its text may change.
 */
#include "util/speechtext.h"

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "util/pattern.h"
#include "util/regexp.h"

namespace vxtts {
namespace {

// The index of the first entry at or behind the position, or the number of entries if there is
// none. Needs entries in order of position.
size_t first_entry_at(const std::vector<SpeechtextEntry>& entries, size_t position) {
  return std::lower_bound(entries.begin(), entries.end(), position,
                          [](const SpeechtextEntry& entry, size_t p) { return entry.position < p; }) -
         entries.begin();
}

}  // namespace

Speechtext::Content::Content(const Content& other, size_t more_text, size_t more_attrs)
    : textattrs_end(other.textattrs_end), mergeable(other.mergeable) {
  // Reserving before the assignment leaves room for what the caller will append. The owner count
  // and the search caches are not taken over, as they belong to the other content.
  text.reserve(other.text.size() + more_text);
  text = other.text;
  attrs.reserve(other.attrs.size() + more_attrs);
  attrs = other.attrs;
}

const SpeechtextTextAttrs* Speechtext::Content::last_textattrs(size_t before) const {
  // No text attributes stand at or behind textattrs_end, so a long run of marks at the end is
  // skipped at once.
  before = std::min(before, textattrs_end);
  while (before > 0) {
    if (const SpeechtextTextAttrs* found = attrs[--before].attrs->as_textattrs()) return found;
  }
  return nullptr;
}

// Positions must not be lower than that of the last entry, because new entries go to the end and
// lookups search by halves.
void Speechtext::Content::add(uint32_t position, const SpeechtextAttrs& added) {
  const bool at_last = !attrs.empty() && attrs.back().position == position;
  if (!added.is_textattrs()) {
    // A document may put any number of marks in one place; a repeated one stands near the first.
    constexpr size_t window = 1000;
    const size_t first = attrs.size() - std::min(attrs.size(), window);
    for (size_t i = attrs.size(); i > first && attrs[i - 1].position == position; --i) {
      if (attrs[i - 1].attrs->equals(added)) return;
    }
  } else if (const SpeechtextTextAttrs* last = at_last ? attrs.back().attrs->as_textattrs() : nullptr) {
    if (last->equals(added)) return;
    // Attributes followed by others at the same position cover no text and are replaced, unless
    // they have an audio or transcription number.
    if (last->audio.number == 0 && last->transcription.number == 0) {
      attrs.back().attrs = SharedAttrs(added);
      const SpeechtextTextAttrs* before = last_textattrs(attrs.size() - 1);
      // With A at 0 and B at 5, adding A at 5 replaces B and leaves A twice. The second A is
      // redundant now, and a copy will drop it.
      if (before && before->equals(added)) mergeable = true;
      return;
    }
  } else if (const SpeechtextTextAttrs* in_force = last_textattrs(attrs.size())) {
    if (in_force->equals(added)) return;
  }
  attrs.push_back({position, SharedAttrs(added)});
  if (added.is_textattrs()) textattrs_end = attrs.size();
}

const Speechtext::Content& Speechtext::no_content() {
  static const Content none;
  return none;
}

// To be called before each write. The sizes matter only when a shared content is copied. The copy
// is made before the old content is released, so a failed allocation changes nothing.
Speechtext::Content& Speechtext::own_content(size_t more_text, size_t more_attrs) {
  if (!content_) {
    content_ = new Content;
  } else if (content_->owners.load(std::memory_order_acquire) != 1) {
    Content* copy = new Content(*content_, more_text, more_attrs);
    release(std::exchange(content_, copy));
  }
  return *content_;
}

std::string& Speechtext::own_text(size_t more_text, size_t more_attrs) {
  Content& content = own_content(more_text, more_attrs);
  // The caches describe the old text. Changes to attributes alone go through own_content and keep
  // them.
  content.forget_text();
  return content.text;
}

Speechtext::Speechtext(std::string text) {
  own_text() = std::move(text);
}

Speechtext::Speechtext(const match& m) {
  if (m.source_) {
    const Content& source = m.source_->content();
    const uint32_t from = m.position();
    const uint32_t to = from + m.length_;
    const size_t bound = m.end_ == match::none ? source.attrs.size() : m.end_;
    size_t i = m.begin_;
    const bool begins_with_textattrs =
        i < bound && source.attrs[i].position == from && source.attrs[i].attrs->is_textattrs();
    // What was in force before the match has to be repeated at 0, unless new text attributes begin
    // right there.
    if (const SpeechtextTextAttrs* in_force = source.last_textattrs(i); in_force && !begins_with_textattrs) {
      own_content().add(0, *in_force);
    }
    for (; i < bound; ++i) {
      const SpeechtextEntry& entry = source.attrs[i];
      // Entries at the very end belong to the match only if it has an end index. Positions are
      // shifted: for a match from 3, an entry at 5 lands at 2.
      if (entry.position > to || (entry.position == to && m.end_ == match::none)) break;
      own_content().add(entry.position - from, *entry.attrs);
    }
  }
  if (!m.empty()) own_text() = m.text();
}

Speechtext::Speechtext(std::string text, const match& replaced) {
  const Speechtext before(replaced);
  for (const SpeechtextEntry& entry : before.attrs()) {
    // Positions in the old text mean nothing in the new one. Marks and breaks all move to 0, while
    // text attributes that began later are dropped.
    if (entry.position == 0 || !entry.attrs->is_textattrs()) own_content().add(0, *entry.attrs);
  }
  own_text() = std::move(text);
}

Speechtext::Speechtext(std::string text, const Speechtext& replaced)
    : Speechtext(std::move(text), match(replaced)) {}

Speechtext::Speechtext(const Speechtext& other) {
  if (!other.content_) return;
  if (!other.content_->mergeable) {
    content_ = other.content_;
    // Relaxed is enough, as the other text holds an owner's share during the copy.
    content_->owners.fetch_add(1, std::memory_order_relaxed);
    return;
  }
  own_text() = other.text();
  // Adding the entries one by one is what merges them.
  for (const SpeechtextEntry& entry : other.attrs()) content_->add(entry.position, *entry.attrs);
}

Speechtext& Speechtext::operator=(const Speechtext& other) {
  if (this != &other) {
    // The old content leaves with the temporary, and if copying throws, this text is unchanged.
    Speechtext copy(other);
    std::swap(content_, copy.content_);
  }
  return *this;
}

Speechtext& Speechtext::operator=(Speechtext&& other) {
  // An assignment merges what can be merged, wherever the text comes from.
  if (other.content().mergeable) return *this = static_cast<const Speechtext&>(other);
  std::swap(content_, other.content_);
  return *this;
}

void Speechtext::reserve(size_t text, size_t attrs) {
  Content& content = own_content();
  content.text.reserve(text);
  content.attrs.reserve(attrs);
}

Speechtext& Speechtext::operator+=(char c) {
  own_text() += c;
  return *this;
}

Speechtext& Speechtext::operator+=(std::string_view s) {
  if (!s.empty()) own_text(s.size(), 0) += s;
  return *this;
}

Speechtext& Speechtext::operator+=(const SpeechtextAttrs& attrs) {
  add_attrs(static_cast<uint32_t>(size()), attrs);
  return *this;
}

Speechtext& Speechtext::operator+=(const Speechtext& other) {
  if (!other.content_) return *this;
  // The loop below would otherwise read the entries while adding to them.
  if (this == &other) return *this += Speechtext(other);
  const uint32_t shift = static_cast<uint32_t>(size());
  own_text(other.size(), other.attrs().size()) += other.text();
  for (const SpeechtextEntry& entry : other.attrs()) content_->add(entry.position + shift, *entry.attrs);
  return *this;
}

Speechtext& Speechtext::append(const Speechtext& source, size_t position, size_t length) {
  if (this == &source) return append(Speechtext(source), position, length);
  if (position > source.size()) throw std::out_of_range("Speechtext::append");
  const Content& from = source.content();
  // Guards against overflow and decides about the end: in a text of size 2 with a mark at 2,
  // length 2 leaves the mark out, while npos includes it.
  const size_t end = length > std::string::npos - position ? std::string::npos : position + length;
  size_t i = first_entry_at(from.attrs, position);

  // Taken before the text grows. With shift 10, an entry at 5 appended from position 3 lands at
  // 12.
  const uint32_t shift = static_cast<uint32_t>(size());
  Content& content = own_content();
  const bool begins_with_textattrs =
      i < from.attrs.size() && from.attrs[i].position == position && from.attrs[i].attrs->is_textattrs();
  if (const SpeechtextTextAttrs* in_force = from.last_textattrs(i); in_force && !begins_with_textattrs) {
    content.add(shift, *in_force);
  }
  for (; i < from.attrs.size() && from.attrs[i].position < end; ++i) {
    content.add(static_cast<uint32_t>(from.attrs[i].position - position + shift), *from.attrs[i].attrs);
  }
  own_text().append(from.text, position, length);
  return *this;
}

Speechtext Speechtext::substr(size_t position, size_t length) const {
  Speechtext result;
  result.append(*this, position, length);
  return result;
}

void Speechtext::add_attrs(uint32_t position, const SpeechtextAttrs& attrs) {
  own_content().add(position, attrs);
}

void Speechtext::set_attrs(std::vector<SpeechtextEntry> attrs) {
  Content merged;
  // Only a trial: the entries are stored as given, and a smaller merged count shows that a copy
  // could drop some.
  for (const SpeechtextEntry& entry : attrs) merged.add(entry.position, *entry.attrs);
  Content& content = own_content();
  content.mergeable = merged.attrs.size() != attrs.size();
  content.attrs = std::move(attrs);
  // An upper bound, which is all that last_textattrs needs.
  content.textattrs_end = content.attrs.size();
}

const SpeechtextTextAttrs* Speechtext::last_textattrs() const {
  return content().last_textattrs(attrs().size());
}

const SpeechtextTextAttrs* Speechtext::textattrs_at(size_t position) const {
  // The + 1 includes entries at the position itself: with attributes at 0 and 4, position 4 gives
  // the second.
  return content().last_textattrs(first_entry_at(attrs(), position + 1));
}

bool Speechtext::in_ssml_sentence() const {
  const SpeechtextTextAttrs* first = attrs().empty() ? nullptr : attrs().front().attrs->as_textattrs();
  return first && first->source.sentence != 0;
}

// False is certain, true only means that a search is worthwhile.
bool Speechtext::may_hold(const regexp::Pattern& pattern) const {
  const Content& c = content();
  if (pattern.reads_utf8() && !c.is_searchable()) return false;
  const regexp::TextSketch* sketch = c.find_sketch();
  return !sketch || pattern.may_occur_in(*sketch);
}

bool Speechtext::Content::is_searchable() const {
  int8_t known = searchable.load(std::memory_order_relaxed);
  if (known < 0) {
    // Below zero means unknown. Two threads may both work it out, but from the same text they get
    // the same result.
    known = regexp::is_searchable(text);
    searchable.store(known, std::memory_order_relaxed);
  }
  return known;
}

const regexp::TextSketch* Speechtext::Content::find_sketch() const {
  constexpr uint8_t searches_before_sketch = 3;
  const regexp::TextSketch* known = sketch.load(std::memory_order_acquire);
  if (known) return known;
  const uint8_t before = searches.load(std::memory_order_relaxed);
  // Three searches go without a sketch and the fourth builds it, so a text searched rarely does
  // not pay for one. Threads that count at the same time only delay it.
  if (before < searches_before_sketch) {
    searches.store(before + 1, std::memory_order_relaxed);
    return nullptr;
  }
  auto made = std::make_unique<const regexp::TextSketch>(text);
  // Another thread may have been faster.
  return sketch.compare_exchange_strong(known, made.get(), std::memory_order_acq_rel) ? made.release()
                                                                                      : known;
}

// Needs a sole owner, since another thread could still be reading the sketch deleted here.
void Speechtext::Content::forget_text() {
  searchable.store(-1, std::memory_order_relaxed);
  searches.store(0, std::memory_order_relaxed);
  if (sketch.load(std::memory_order_relaxed)) delete sketch.exchange(nullptr, std::memory_order_relaxed);
}

}  // namespace vxtts
