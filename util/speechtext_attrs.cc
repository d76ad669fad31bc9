/*
 * Compares attribute objects, writes them out as text, and decides whether a speech text shares an
 * object or takes a copy. The equality methods check the kind before they cast, so objects of
 * different kinds are simply unequal. For marks and breaks the source offset does not count, while
 * for text attributes the place in the source does. Small helpers turn each group of text
 * attributes into a short string, and both the full description and the one of changes are put
 * together from these.
 */
#include "util/speechtext_attrs.h"

#include <tuple>

#include "util/textencoding.h"

namespace vxtts {
namespace {

// Paragraph 2, sentence 1, from 10 and to 14 give "#2:1[10..14]". If either offset is negative
// there is no place to show and the brackets are left out.
std::string describe(const SpeechtextSource& source) {
  std::string text = "#" + std::to_string(source.paragraph) + ":" + std::to_string(source.sentence);
  if (source.from >= 0 && source.to >= 0) {
    text += "[" + std::to_string(source.from) + ".." + std::to_string(source.to) + "]";
  }
  return text;
}

std::string describe(const SpeechtextAudio& audio) {
  return audio.number == 0 ? "-" : "#" + std::to_string(audio.number) + ":" + audio.src;
}

std::string describe(const SpeechtextSayAs& say_as) {
  return say_as.detail + "," + say_as.format + "," + say_as.interpret_as;
}

// The quotes go with the id: token 3 with the id x gives #3"x"(role), without an id #3(role).
std::string describe(const SpeechtextToken& token) {
  const std::string quote = token.id.empty() ? "" : "\"";
  return "#" + std::to_string(token.number) + quote + token.id + quote + "(" + token.role + ")";
}

// Number 2 with the alphabet "ipa" and the ph "a" gives "[2]ipa:a"; phattrs "x" make it
// "[2]ipa<x>:a".
std::string describe(const SpeechtextTranscription& transcription) {
  if (transcription.number == 0) return "-";
  std::string text = "[" + std::to_string(transcription.number) + "]" + transcription.alphabet;
  if (!transcription.phattrs.empty()) text += "<" + transcription.phattrs + ">";
  return text + ":" + transcription.ph;
}

std::string describe(const VoiceSelection& voice) {
  return "age " + std::to_string(voice.age) + " gender " + (voice.gender.empty() ? "?" : voice.gender) +
         " name " + (voice.name.empty() ? "?" : voice.name) + " variant " + std::to_string(voice.variant);
}

// Serves both equality and the list of changes, so that the two agree on what makes audio differ.
bool same_audio(const SpeechtextAudio& a, const SpeechtextAudio& b) {
  return a.number == b.number && a.src == b.src;
}

// The tuple holds references into the argument, so it must be used while that object lives; a
// temporary would leave them dangling.
auto without_number(const SpeechtextTranscription& t) {
  return std::tie(t.alphabet, t.ph, t.phattrs);
}

auto without_number(const SpeechtextProsody& p) {
  return std::tie(p.contour, p.duration, p.range, p.pitch, p.rate, p.volume, p.pitch_text, p.rate_text,
                  p.volume_text);
}

}  // namespace

// An object without owners may live on the stack or belong to the caller, and the last SharedAttrs
// deletes what it holds, so such an object must be cloned. The copy constructor does not take over
// the owner count: a clone starts at 0 and `acquire` makes it 1. An object that already has owners
// only gets one more.
SharedAttrs::SharedAttrs(const SpeechtextAttrs& attrs)
    : attrs_(attrs.owners_.load(std::memory_order_relaxed) == 0 ? attrs.clone() : &attrs) {
  acquire();
}

bool SpeechtextMark::equals(const SpeechtextAttrs& other) const {
  if (this == &other) return true;
  if (!other.is_mark()) return false;
  const auto& mark = static_cast<const SpeechtextMark&>(other);
  return number == mark.number && invisible == mark.invisible && name == mark.name;
}

std::string SpeechtextMark::describe() const {
  return (invisible ? "mark(invisible):" : "mark:") + name;
}

// Strength and time are compared as written, so "1s" and "1000ms" differ. Breaks of rewriting
// rules share the number 0 and are equal as soon as both strings agree.
bool SpeechtextBreak::equals(const SpeechtextAttrs& other) const {
  if (this == &other) return true;
  if (!other.is_break()) return false;
  const auto& pause = static_cast<const SpeechtextBreak&>(other);
  return number == pause.number && strength == pause.strength && time == pause.time;
}

std::string SpeechtextBreak::describe() const {
  return "break(" + strength + "," + time + ")";
}

bool operator==(const SpeechtextLexicon& a, const SpeechtextLexicon& b) {
  return a.uri == b.uri && a.type == b.type;
}
bool operator==(const SpeechtextSayAs& a, const SpeechtextSayAs& b) {
  return a.interpret_as == b.interpret_as && a.format == b.format && a.detail == b.detail;
}
bool operator==(const SpeechtextSource& a, const SpeechtextSource& b) {
  return a.from == b.from && a.to == b.to && a.paragraph == b.paragraph && a.sentence == b.sentence;
}
bool operator==(const SpeechtextToken& a, const SpeechtextToken& b) {
  return a.number == b.number && a.role == b.role && a.id == b.id;
}
bool operator==(const SpeechtextTranscription& a, const SpeechtextTranscription& b) {
  return a.number == b.number && without_number(a) == without_number(b);
}

// The exact comparison comes first because it spares the two lowered copies in the usual case of
// identical strings. "en-US" equals "en-us".
bool language_equal(const SpeechtextTextAttrs& a, const SpeechtextTextAttrs& b) {
  return a.language == b.language || map_chars(a.language, to_lower) == map_chars(b.language, to_lower);
}

// For a mark or break `text` is null, and the chain of conditions stops before it is read.
bool SpeechtextTextAttrs::equals(const SpeechtextAttrs& other) const {
  if (this == &other) return true;
  const SpeechtextTextAttrs* text = other.as_textattrs();
  // The place in the source comes first: it tells most attributes apart.
  return text && source == text->source && raw == text->raw && token == text->token &&
         same_audio(audio, text->audio) && transcription == text->transcription && say_as == text->say_as &&
         emphasis == text->emphasis && voice == text->voice && voiceparams == text->voiceparams &&
         prosody == text->prosody && lexicons == text->lexicons && language_equal(*this, *text);
}

// The using declaration is needed because the member `describe` hides the free functions of that
// name.
std::string SpeechtextTextAttrs::describe() const {
  using vxtts::describe;
  return "attrs lang:" + language + (raw ? " (raw) " : " ") + describe(source) + " audio(" + describe(audio) +
         ") emphasis(" + emphasis + ") prosody(" + prosody.debug_text() + ") say-as(" + describe(say_as) +
         ") token(" + describe(token) + ") transcription(" + describe(transcription) + ") voice(" +
         describe(voice) + ") voiceparams(" + voiceparams + ")";
}

// Empty if the two are equal, even when the language differs in case. Otherwise at least "attrs":
// a transcription that differs in nothing but its number is unequal, yet its group is not listed.
std::string SpeechtextTextAttrs::describe_changes(const SpeechtextTextAttrs& previous) const {
  using vxtts::describe;
  if (equals(previous)) return {};
  std::string text = "attrs";
  // The value is built by the caller before `changed` is looked at, so unchanged groups cost their
  // description too.
  const auto add = [&text](bool changed, const char* name, const std::string& value) {
    if (changed) text.append(" ").append(name).append("(").append(value).append(")");
  };
  add(language != previous.language, "language", language);
  if (raw != previous.raw) text += raw ? " (RAW)" : " (not-raw) ";
  if (!(source == previous.source)) text += " " + describe(source);
  add(!same_audio(audio, previous.audio), "audio", describe(audio));
  add(emphasis != previous.emphasis, "emphasis", emphasis);
  add(without_number(prosody) != without_number(previous.prosody), "prosody", prosody.debug_text());
  add(!(say_as == previous.say_as), "say-as", describe(say_as));
  add(!(token == previous.token), "token", describe(token));
  add(without_number(transcription) != without_number(previous.transcription), "transcription",
      describe(transcription));
  add(voice != previous.voice, "voice", describe(voice));
  add(voiceparams != previous.voiceparams, "voiceparams", voiceparams);
  return text;
}

}  // namespace vxtts
