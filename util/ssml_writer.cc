/*
 * Turns speech text with positioned attributes into nested SSML elements. SsmlWriter::write()
 * walks the entries, writing the text before an entry under the old attributes and then letting
 * write_attrs() close what no longer holds and open what is new. current_ holds what the open
 * elements say and open_ the state to return to when one ends; the two must change together, or
 * later differences start from a wrong base. ssml_write() first settles the version, on which the
 * choice of elements and units depends.
 */
#include "util/ssml_writer.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <vector>

#include "util/regexp.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

// A number with a fixed count of decimals, whatever the locale.
std::string format_number(double value, int decimals) {
  // The largest double has 309 digits before the point, so 400 bytes hold it with a sign, the
  // point and the two decimals at most asked for here.
  char buffer[400];
  const auto result =
      std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed, decimals);
  return std::string(buffer, result.ptr);
}

// to_chars() writes a minus itself, and signbit() sees it for -0.0 too, where a test for less than
// 0 would give "+-0".
std::string format_change(double value, int decimals) {
  return (std::signbit(value) ? "" : "+") + format_number(value, decimals);
}

// Equality after rounding to whole percents: 1.004 gives 100 and counts as neutral, 1.006 gives
// 101 and doesn't.
bool is_neutral(double factor) {
  return std::lround(100 * factor) == 100;
}

// A start tag in the making, with the attributes that it gets.
class Tag {
 public:
  explicit Tag(std::string name) : name_(std::move(name)) {}

  Tag& add(std::string_view attribute, std::string_view value) {
    attributes_.append(" ").append(attribute).append("=\"").append(xml_escape(value)).append("\"");
    return *this;
  }
  Tag& add_unless_empty(std::string_view attribute, std::string_view value) {
    return value.empty() ? *this : add(attribute, value);
  }

  const std::string& name() const { return name_; }
  bool has_attributes() const { return !attributes_.empty(); }
  std::string text(const char* end = ">") const { return "<" + name_ + attributes_ + end; }

 private:
  std::string name_;
  std::string attributes_;
};

class SsmlWriter {
 public:
  SsmlWriter(const Speechtext& text, unsigned flags) : text_(text), flags_(flags) {}

  std::string write();

 private:
  using Attrs = SpeechtextTextAttrs;
  struct OpenElement {
    std::string name;
    Attrs outside;  // the attributes in force when it was opened
  };

  bool is_ssml10() const { return flags_ & ssml_10; }

  void write_text(std::string_view text);
  void write_raw_text(std::string_view text);
  void write_event(const Tag& tag);
  void write_mark(const SpeechtextMark& mark);
  void write_break(const SpeechtextBreak& pause);

  void write_attrs(size_t entry);
  bool is_outdated(const OpenElement& element, const Attrs& attrs) const;
  template <typename Equal>
  bool holds_for_paragraph(size_t entry, Equal equal) const;
  void open(const Tag& tag);
  void close();
  void write_part(const char* name, const Attrs& attrs);
  void write_language(const Attrs& attrs);
  void write_voice(const Attrs& attrs);
  void write_prosody(const Attrs& attrs);
  void write_prosody_percent(const Attrs& attrs);
  void write_say_as(const Attrs& attrs);
  void write_phoneme(const Attrs& attrs);

  const Speechtext& text_;
  const unsigned flags_;
  std::string out_;
  std::vector<OpenElement> open_;
  Attrs current_;              // what the open elements say
  int inline_depth_ = 0;       // of the elements in raw text that can't hold marks and breaks
  size_t event_position_ = 0;  // where those go instead: before the outermost of them
  size_t last_break_end_ = 0;
};

bool same_voice(const SpeechtextTextAttrs& a, const SpeechtextTextAttrs& b) {
  return a.voice == b.voice && a.voiceparams == b.voiceparams;
}

bool same_factors(const SpeechtextTextAttrs& a, const SpeechtextTextAttrs& b) {
  return a.prosody.pitch == b.prosody.pitch && a.prosody.rate == b.prosody.rate &&
         a.prosody.volume == b.prosody.volume;
}

std::string SsmlWriter::write() {
  const auto& entries = text_.attrs();
  const auto first = std::find_if(entries.begin(), entries.end(),
                                  [](const auto& entry) { return entry.attrs->as_textattrs(); });
  if (first != entries.end()) current_.language = first->attrs->as_textattrs()->language;
  open(Tag("speak")
           .add("version", is_ssml10() ? "1.0" : "1.1")
           .add("xmlns", "http://www.w3.org/2001/10/synthesis")
           .add("xml:lang", current_.language));
  if (flags_ & ssml_starting_prosody && first != entries.end()) {
    write_prosody_percent(*first->attrs->as_textattrs());
    write_voice(*first->attrs->as_textattrs());
  }

  size_t done = 0;
  for (size_t i = 0; i < entries.size(); ++i) {
    // Text up to the entry goes out before the entry is looked at, since it belongs to the
    // attributes before it. With entries at 0 and 5, the rounds write nothing and then bytes 0 to
    // 4.
    write_text(std::string_view(text_.text()).substr(done, entries[i].position - done));
    done = entries[i].position;
    if (entries[i].attrs->as_textattrs()) {
      write_attrs(i);
    } else if (entries[i].attrs->is_mark()) {
      write_mark(static_cast<const SpeechtextMark&>(*entries[i].attrs));
    } else {
      write_break(static_cast<const SpeechtextBreak&>(*entries[i].attrs));
    }
  }
  write_text(std::string_view(text_.text()).substr(done));
  while (!open_.empty()) close();
  return std::move(out_);
}

void SsmlWriter::write_text(std::string_view text) {
  if (current_.raw) {
    write_raw_text(text);
  } else {
    out_ += xml_escape(text);
  }
}

// Raw text holds markup of its own.
void SsmlWriter::write_raw_text(std::string_view text) {
  static constexpr std::string_view inline_elements[] = {"desc", "phoneme", "say-as", "sub", "token", "w"};
  const size_t start = out_.size();
  // The text goes out unchanged; the scan merely follows which inline elements are open at its
  // end. The depth lives on between calls, as an element may start in one piece of text and end in
  // another.
  out_ += text;
  for (size_t tag = text.find('<'); tag != std::string_view::npos; tag = text.find('<', tag + 1)) {
    const size_t end = text.find('>', tag);
    if (end == std::string_view::npos) return;
    const bool closes = text[tag + 1] == '/';
    const std::string_view inside = text.substr(tag + 1 + closes, end - tag - 1 - closes);
    const std::string_view name = inside.substr(0, inside.find_first_of(" \t\r\n/"));
    if (has_suffix(inside, "/") || std::find(std::begin(inline_elements), std::end(inline_elements), name) ==
                                       std::end(inline_elements)) {
      continue;
    }
    if (closes) {
      // A closing tag without a start would take the depth below 0, and the next real start would
      // then not set event_position_.
      inline_depth_ = std::max(inline_depth_ - 1, 0);
    } else if (inline_depth_++ == 0) {
      event_position_ = start + tag;
    }
  }
}

void SsmlWriter::write_event(const Tag& tag) {
  const std::string text = tag.text("/>");
  if (inline_depth_ == 0) {
    out_ += text;
  } else {
    // Moving the position past the inserted tag keeps events in order: two marks inside one sub
    // end up before it, the first one first.
    out_.insert(event_position_, text);
    event_position_ += text.size();
  }
}

void SsmlWriter::write_mark(const SpeechtextMark& mark) {
  Tag tag("mark");
  tag.add_unless_empty("name", mark.name);
  if (mark.invisible) tag.add("vx:invisible", "true");
  write_event(tag);
}

void SsmlWriter::write_break(const SpeechtextBreak& pause) {
  // Nothing was written since the last break, so this one would directly follow it and is dropped;
  // a mark or a tag in between lets it through.
  if (inline_depth_ == 0 && out_.size() == last_break_end_) return;
  write_event(Tag("break").add_unless_empty("strength", pause.strength).add_unless_empty("time", pause.time));
  if (inline_depth_ == 0) last_break_end_ = out_.size();
}

// Saves current_ as it was outside the element. Callers therefore update current_ after the call;
// doing it before would make close() restore the inner state.
void SsmlWriter::open(const Tag& tag) {
  out_ += tag.text();
  open_.push_back({tag.name(), current_});
}

void SsmlWriter::close() {
  out_ += "</" + open_.back().name + ">";
  current_ = std::move(open_.back().outside);
  open_.pop_back();
}

// Whether an element says something that the attributes don't.
bool SsmlWriter::is_outdated(const OpenElement& element, const Attrs& attrs) const {
  if (element.name == "phoneme") return !(current_.transcription == attrs.transcription);
  // write_attrs() writes a phoneme in place of a say-as, so an open say-as has to end when a
  // transcription comes.
  if (element.name == "say-as") return !(current_.say_as == attrs.say_as) || !attrs.transcription.ph.empty();
  if (element.name == "prosody") return !same_factors(current_, attrs);
  if (element.name == "lang") return !language_equal(current_, attrs);
  if (element.name == "voice") {
    // SSML 1.0 has no lang element and changes the language with voice, so there the language can
    // outdate a voice too.
    return !same_voice(current_, attrs) || (is_ssml10() && !language_equal(current_, attrs));
  }
  return false;
}

// Whether something of an entry's attributes stays the same to the end of its paragraph.
template <typename Equal>
bool SsmlWriter::holds_for_paragraph(size_t entry, Equal equal) const {
  const auto& entries = text_.attrs();
  const Attrs& attrs = *entries[entry].attrs->as_textattrs();
  for (size_t i = entry + 1; i < entries.size(); ++i) {
    const Attrs* next = entries[i].attrs->as_textattrs();
    if (!next) continue;
    if (next->source.paragraph != attrs.source.paragraph) break;
    if (!equal(attrs, *next)) return false;
  }
  return true;
}

void SsmlWriter::write_attrs(size_t entry) {
  const Attrs& attrs = *text_.attrs()[entry].attrs->as_textattrs();
  // The root stays open. close() brings back current_.source too, and the tests for 0 below rely
  // on that to know whether a p or s is open.
  if (attrs.source.paragraph != current_.source.paragraph ||
      attrs.source.sentence != current_.source.sentence) {
    while (open_.size() > 1) close();
  }
  while (is_outdated(open_.back(), attrs)) close();

  if (attrs.source.paragraph != 0 && current_.source.paragraph == 0 && current_.source.sentence == 0) {
    // What holds to the end of the paragraph goes around the p. The rest is opened inside it by
    // the calls below, which find nothing left to do for what is already open.
    if (holds_for_paragraph(entry, same_voice)) write_voice(attrs);
    if (holds_for_paragraph(entry, same_factors)) write_prosody(attrs);
    write_part("p", attrs);
    current_.source.paragraph = attrs.source.paragraph;
  }
  write_voice(attrs);
  write_prosody(attrs);
  if (attrs.source.sentence != 0 && current_.source.sentence == 0) {
    write_part("s", attrs);
    current_.source.sentence = attrs.source.sentence;
  }
  write_language(attrs);
  if (attrs.transcription.ph.empty()) {
    write_say_as(attrs);
  } else {
    write_phoneme(attrs);
  }
  // Set last, as close() may have brought back an older value; the text up to the next entry is
  // written by it.
  current_.raw = attrs.raw;
}

// A paragraph or sentence.
void SsmlWriter::write_part(const char* name, const Attrs& attrs) {
  Tag tag(name);
  if (!language_equal(current_, attrs)) tag.add("xml:lang", attrs.language);
  open(tag);
  current_.language = attrs.language;
}

void SsmlWriter::write_language(const Attrs& attrs) {
  if (language_equal(current_, attrs)) return;
  open(Tag(is_ssml10() ? "voice" : "lang").add("xml:lang", attrs.language));
  current_.language = attrs.language;
}

void SsmlWriter::write_voice(const Attrs& attrs) {
  if (same_voice(current_, attrs)) return;
  // In SSML 1.1 a lang element around the voice takes a change of language; in 1.0 the voice
  // carries it as xml:lang.
  if (!is_ssml10()) write_language(attrs);
  Tag tag("voice");
  if (!language_equal(current_, attrs)) tag.add("xml:lang", attrs.language);
  const auto &voice = attrs.voice, &before = current_.voice;
  if (voice.gender != before.gender) tag.add("gender", voice.gender);
  // A negative number gets no attribute. If nothing else changed, the tag stays empty, and neither
  // an element nor a change of current_ follows.
  if (voice.age >= 0 && voice.age != before.age) tag.add("age", std::to_string(voice.age));
  if (voice.variant >= 0 && voice.variant != before.variant)
    tag.add("variant", std::to_string(voice.variant));
  if (voice.name != before.name) tag.add("name", voice.name);
  if (attrs.voiceparams != current_.voiceparams) tag.add("vx:voiceparms", attrs.voiceparams);
  if (!tag.has_attributes()) return;
  open(tag);
  current_.language = attrs.language;
  current_.voice = voice;
  current_.voiceparams = attrs.voiceparams;
}

void SsmlWriter::write_prosody(const Attrs& attrs) {
  const double volume = attrs.prosody.volume;
  // Also false for a neutral volume, so the choice of the attribute below asks for neutral first;
  // 0.001 is -60 dB.
  const bool audible = volume >= 0.001 && !is_neutral(volume);
  if (!is_ssml10() && audible && volume != current_.prosody.volume && current_.prosody.volume < 0.05) {
    // A change in decibels needs something to start from.
    open(Tag("prosody").add("volume", "default"));
    current_.prosody.volume = 1;
  }
  const SpeechtextProsody &prosody = attrs.prosody, &before = current_.prosody;
  Tag tag("prosody");
  if (prosody.pitch != before.pitch) {
    // Relative to the enclosing element: from 1.2 to 0.9 gives "-25%". From 0 there is no ratio,
    // so 0.9 is written as the plain number "90".
    const double change = 100 * (double{prosody.pitch} / before.pitch - 1);
    tag.add("pitch", is_neutral(prosody.pitch) ? "default"
                     : before.pitch == 0       ? format_number(100 * prosody.pitch, 0)
                                               : format_change(change, 0) + "%");
  }
  if (prosody.rate != before.rate) {
    // Stated in full and not as a change: 1.5 gives "1.50" in SSML 1.0 and "150%" in 1.1, whatever
    // the rate outside.
    tag.add("rate", is_neutral(prosody.rate) ? "default"
                    : is_ssml10()            ? format_number(prosody.rate, 2)
                                             : format_number(100 * prosody.rate, 0) + "%");
  }
  if (prosody.volume != before.volume) {
    // Going from 1 to 0.5 gives "50" in SSML 1.0 and "-6.0dB" in 1.1; from 0.5 on to 0.25 gives
    // "25" and again "-6.0dB".
    tag.add("volume", is_neutral(volume) ? "default"
                      : !audible         ? "silent"
                      : is_ssml10()      ? format_number(100 * volume, 0)
                                         : format_change(20 * std::log10(volume / before.volume), 1) + "dB");
  }
  if (!tag.has_attributes()) return;
  open(tag);
  current_.prosody = prosody;
}

// States the three factors even when they are neutral, unlike write_prosody(), which writes what
// differs. 1.2 gives "+20%", 0.8 gives "-20%", and less than one percent off is "default".
void SsmlWriter::write_prosody_percent(const Attrs& attrs) {
  const auto percent = [](double factor) {
    return std::abs(factor - 1) < 0.01 ? "default" : format_change(std::round(100 * factor) - 100, 0) + "%";
  };
  open(Tag("prosody")
           .add("rate", percent(attrs.prosody.rate))
           .add("volume", percent(attrs.prosody.volume))
           .add("pitch", percent(attrs.prosody.pitch)));
  current_.prosody = attrs.prosody;
}

void SsmlWriter::write_say_as(const Attrs& attrs) {
  const auto& say_as = attrs.say_as;
  if (say_as.interpret_as.empty() || say_as == current_.say_as) return;
  open(Tag("say-as")
           .add("interpret-as", say_as.interpret_as)
           .add_unless_empty("format", say_as.format)
           .add_unless_empty("detail", say_as.detail));
  current_.say_as = say_as;
}

void SsmlWriter::write_phoneme(const Attrs& attrs) {
  const auto& transcription = attrs.transcription;
  // write_attrs() calls this with a ph that isn't empty; the alphabet may be empty and is then
  // left out.
  if (transcription == current_.transcription) return;
  open(Tag("phoneme").add_unless_empty("alphabet", transcription.alphabet).add("ph", transcription.ph));
  current_.transcription = transcription;
}

// Whether raw text holds elements that SSML 1.0 doesn't have.
bool has_ssml11_markup(const Speechtext& text) {
  std::string raw;
  bool is_raw = false;
  // The attributes set is_raw for the text after them, so the string collects just the raw pieces,
  // joined, and a tag split over two of them is still found.
  text.walk([&](uint32_t from, uint32_t length) { raw += is_raw ? text.text().substr(from, length) : ""; },
            [&](uint32_t, const SpeechtextTextAttrs& attrs) { is_raw = attrs.raw; },
            [](uint32_t, const SpeechtextAttrs&) {});
  return partial_match("<(?:lang|lookup|token|w)[ \t>]", raw);
}

}  // namespace

std::string ssml_write(const Speechtext& text, unsigned flags) {
  // True for exactly one version flag. With none or both, both bits are cleared and the raw text
  // decides.
  const bool chosen = !(flags & ssml_10) != !(flags & ssml_11);
  if (!chosen) flags = (flags & ~(ssml_10 | ssml_11)) | (has_ssml11_markup(text) ? ssml_11 : ssml_10);
  return SsmlWriter(text, flags).write();
}

}  // namespace vxtts
