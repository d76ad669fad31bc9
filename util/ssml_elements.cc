// The elements of the markup and their attributes.
#include <algorithm>

#include "util/ssml_reader.h"
#include "util/stringutil.h"

namespace vxtts {

// The element's own scope is already on top when this runs, so the handlers change a copy and
// leave the outer attributes alone. An element that isn't in the table is reported, but its
// content is still read, under the inherited attributes.
void SsmlReader::read_element(std::string_view name, const XmlAttributes& attributes) {
  struct Element {
    std::string_view name;
    void (SsmlReader::*read)(const XmlAttributes&);
  };
  static constexpr Element elements[] = {
      {"audio", &SsmlReader::read_audio},      {"break", &SsmlReader::read_break},
      {"desc", &SsmlReader::skip_content},     {"emphasis", &SsmlReader::read_emphasis},
      {"lang", &SsmlReader::read_lang},        {"lexicon", &SsmlReader::read_lexicon},
      {"mark", &SsmlReader::read_mark},        {"meta", &SsmlReader::read_meta},
      {"metadata", &SsmlReader::skip_content}, {"p", &SsmlReader::read_paragraph},
      {"phoneme", &SsmlReader::read_phoneme},  {"prosody", &SsmlReader::read_prosody},
      {"s", &SsmlReader::read_sentence},       {"say-as", &SsmlReader::read_say_as},
      {"speak", &SsmlReader::read_speak},      {"sub", &SsmlReader::read_sub},
      {"token", &SsmlReader::read_token},      {"voice", &SsmlReader::read_voice},
      {"w", &SsmlReader::read_token},
  };
  const auto element = std::find_if(std::begin(elements), std::end(elements),
                                    [&](const Element& e) { return e.name == name; });
  if (element != std::end(elements)) {
    (this->*element->read)(attributes);
  } else {
    report(Severity::error, "Unhandled element " + std::string(name));
  }
}

// Puts the values of the attributes where they belong, and reports those that the element doesn't have.
void SsmlReader::read_attributes(const XmlAttributes& attributes, std::string_view element,
                                 std::initializer_list<Target> targets, CommonAttributes common) {
  for (const auto& [name, value] : attributes) {
    // The name is captured as a copy because a C++17 lambda can't capture a structured binding.
    const auto target =
        std::find_if(targets.begin(), targets.end(), [&, n = name](const Target& t) { return t.first == n; });
    // The element's own targets come first. The common attributes are tried just for elements that
    // ask for them, so xml:lang on prosody is reported and leaves the language as it was.
    if (target != targets.end()) {
      *target->second = value;
    } else if (common == CommonAttributes::no || !scope_attr(name, value)) {
      report(Severity::warning, "Unrecognised attr " + std::string(name) + " in " + std::string(element));
    }
  }
}

bool SsmlReader::scope_attr(std::string_view name, std::string_view value) {
  if (name == "xml:lang") {
    scope().language = value;
  } else if (name == "vx:voiceparms") {
    scope().voiceparams = value;
  } else {
    // Namespace declarations and names that begin with xsi pass without a warning, but nothing is
    // stored for them.
    return name == "xmlns" || starts_with(name, "xmlns:") || starts_with(name, "xsi");
  }
  return true;
}

void SsmlReader::read_speak(const XmlAttributes& attributes) {
  std::string base;
  read_attributes(attributes, "speak", {{"version", &version_}, {"xml:base", &base}}, CommonAttributes::yes);
  // Stays unset without the attribute, so that a missing base can be told from an empty one.
  if (attributes.has("xml:base")) base_uri_ = base;
  // The language may also come from set_language, since this scope began as a copy of the one
  // below it.
  if (scope().language.empty()) {
    report(Severity::error, "Element speak must set language (xml:lang attribute)");
  }
}

void SsmlReader::read_lang(const XmlAttributes& attributes) {
  read_attributes(attributes, "lang", {}, CommonAttributes::yes);
}

void SsmlReader::read_paragraph(const XmlAttributes& attributes) {
  read_attributes(attributes, "p", {}, CommonAttributes::yes);
  scope().source.paragraph = next_.paragraph++;
}

void SsmlReader::read_sentence(const XmlAttributes& attributes) {
  read_attributes(attributes, "s", {}, CommonAttributes::yes);
  scope().source.sentence = next_.sentence++;
}

void SsmlReader::read_voice(const XmlAttributes& attributes) {
  auto& voice = scope().voice;
  std::string age;
  read_attributes(attributes, "voice", {{"age", &age}, {"gender", &voice.gender}, {"name", &voice.name}},
                  CommonAttributes::yes);
  // Converted only if given, so that a nested voice without an age keeps the outer one, as it does
  // with gender and name.
  if (attributes.has("age")) voice.age = to_int(std::string_view(age));
}

void SsmlReader::read_token(const XmlAttributes& attributes) {
  auto& token = scope().token;
  // Drops the id and role copied from an outer token. The number set below also matters to the tag
  // handlers, which take 0 to mean that no token is open and words may be separated.
  token = {};
  read_attributes(attributes, "token", {{"id", &token.id}, {"role", &token.role}}, CommonAttributes::yes);
  token.number = next_.token++;
}

void SsmlReader::read_emphasis(const XmlAttributes& attributes) {
  // Set before the attributes are read, so that an element without a level gets this value and not
  // the level of an outer emphasis.
  scope().emphasis = "moderate";
  read_attributes(attributes, "emphasis", {{"level", &scope().emphasis}});
}

void SsmlReader::read_prosody(const XmlAttributes& attributes) {
  std::string contour, duration, pitch, range, rate, volume;
  read_attributes(attributes, "prosody",
                  {{"contour", &contour},
                   {"duration", &duration},
                   {"pitch", &pitch},
                   {"range", &range},
                   {"rate", &rate},
                   {"volume", &volume}});
  // Absent attributes arrive here as empty strings. The last argument depends on the version that
  // read_speak has stored, and is false as long as there is none.
  scope().prosody.parse(next_.prosody++, contour, duration, pitch, range, rate, volume, scales_,
                        version_ == "1.0");
}

void SsmlReader::read_say_as(const XmlAttributes& attributes) {
  auto& say_as = scope().say_as;
  read_attributes(
      attributes, "say-as",
      {{"detail", &say_as.detail}, {"format", &say_as.format}, {"interpret-as", &say_as.interpret_as}});
}

void SsmlReader::read_phoneme(const XmlAttributes& attributes) {
  auto& transcription = scope().transcription;
  transcription = {};
  read_attributes(attributes, "phoneme",
                  {{"alphabet", &transcription.alphabet},
                   {"ph", &transcription.ph},
                   {"vx:phattrs", &transcription.phattrs}});
  transcription.number = next_.transcription++;
  // Added at once and not with the first text, so that an element without text reaches the output
  // too. Settler counts a new transcription number as content and keeps such attributes.
  add_scope();
}

void SsmlReader::read_audio(const XmlAttributes& attributes) {
  auto& audio = scope().audio;
  audio.src.clear();
  std::string level, speed;
  read_attributes(attributes, "audio", {{"src", &audio.src}, {"soundLevel", &level}, {"speed", &speed}});
  // Only src was cleared above. Where the level gives no factor, the inherited one stays, and so
  // does the speed without its attribute.
  audio.sound_level = db_to_factor(level).value_or(audio.sound_level);
  if (attributes.has("speed")) audio.speed = percent_to_factor(speed);
  audio.number = next_.audio++;
  add_scope();
}

void SsmlReader::read_break(const XmlAttributes& attributes) {
  SpeechtextBreak pause;
  read_attributes(attributes, "break", {{"strength", &pause.strength}, {"time", &pause.time}});
  pause.number = next_.pause++;
  pause.source_offset = position_;
  // The attributes have to go first, so that the break stands behind those of the elements around
  // it.
  add_scope();
  output_ += pause;
}

void SsmlReader::read_mark(const XmlAttributes& attributes) {
  SpeechtextMark mark;
  std::string invisible;
  read_attributes(attributes, "mark", {{"name", &mark.name}, {"vx:invisible", &invisible}});
  mark.invisible = invisible == "true";
  // A value such as "yes" is reported, and the mark is then kept as a visible one.
  if (attributes.has("vx:invisible") && !mark.invisible && invisible != "false") {
    report(Severity::error, "Strange value for attr vx:invisible in mark");
  }
  // Returns before the count goes up, so that an ignored mark uses no number.
  if (!attributes.has("name")) {
    report(Severity::error, "Ignoring mark without a name");
    return;
  }
  mark.number = next_.mark++;
  mark.source_offset = position_;
  add_scope();
  output_ += mark;
}

void SsmlReader::read_sub(const XmlAttributes& attributes) {
  // The alias waits in its member until on_end_element writes it in place of the skipped content.
  // If it is empty, the element adds no text at all.
  read_attributes(attributes, "sub", {{"alias", &alias_}});
  alias_start_ = position_;
  skip_depth_ = 1;
}

void SsmlReader::read_lexicon(const XmlAttributes& attributes) {
  std::string uri, type;
  read_attributes(attributes, "lexicon", {{"uri", &uri}, {"type", &type}});
  scope().lexicons.push_back({uri, type});
}

}  // namespace vxtts
