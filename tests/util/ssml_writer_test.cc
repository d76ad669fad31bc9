/*
 * Writes speech texts as SSML and reads them back, since many documents can express the same text
 * and comparing strings would be too strict. Each sample is read once, written for both versions
 * of the language and read again; then the essence of both texts must agree. Where the exact
 * wording matters, as with prosody values and raw text, the written document is checked directly.
 */
#include "util/ssml_writer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "util/ssml_reader.h"

namespace vxtts {
namespace {

using testing::HasSubstr;

Speechtext read(const std::string& document) {
  SsmlReader reader;
  // Any report fails the test, so what the writer produces must stay within what the reader
  // accepts without a warning.
  reader.set_warning_callback([&](SsmlReader::Severity, const std::string& message, uint32_t, uint32_t) {
    ADD_FAILURE() << message << "\n" << document;
  });
  EXPECT_TRUE(reader.parse(Speechtext(document))) << reader.error_text() << "\n" << document;
  return reader.take_output();
}

Speechtext read_content(const std::string& content) {
  return read("<speak version=\"1.1\" xml:lang=\"en_us\">" + content + "</speak>");
}

// What the writer keeps of a speech text, without the numbers of elements. A tag may add a blank between
// words.
std::string essence(const Speechtext& original) {
  // White space is settled first, because a blank next to a tag may have been added by reading
  // alone.
  const Speechtext text = original.adjust_whitespace();
  std::string result;
  std::string previous;
  text.walk([&](uint32_t from, uint32_t length) { result += text.text().substr(from, length); },
            [&](uint32_t, const SpeechtextTextAttrs& attrs) {
              char factors[100];
              // Rounding hides the small differences that a factor picks up when it is written
              // with few digits and read again.
              std::snprintf(factors, sizeof factors, "%.2f %.2f %.1f", attrs.prosody.pitch,
                            attrs.prosody.rate, attrs.prosody.volume);
              const std::string all =
                  "[" + attrs.language + "," + factors + "," + attrs.voice.name + "," + attrs.voice.gender +
                  "," + std::to_string(attrs.voice.age) + "," + attrs.voiceparams + "," +
                  attrs.say_as.interpret_as + "," + attrs.say_as.format + "," + attrs.transcription.ph + "," +
                  (attrs.source.paragraph ? "p" : "") + (attrs.source.sentence ? "s" : "") + "]";
              // Entries that differ only in something left out above, such as an element number,
              // would otherwise show up as extra changes.
              if (all != previous) result += all;
              previous = all;
            },
            [&](uint32_t, const SpeechtextAttrs& attrs) { result += "<" + attrs.describe() + ">"; });
  return result;
}

TEST(SsmlWriter, WritesWhatReadsBack) {
  const char* const cases[] = {
      "Hello &lt;world&gt; &amp; all",
      "a <mark name=\"x &quot;&lt;&amp;&quot;\"/>b <mark name=\"y\" vx:invisible=\"true\"/>c",
      "a <break strength=\"weak\"/>b <break time=\"1s\"/>c",
      "a <prosody pitch=\"+20%\">b <prosody rate=\"150%\" volume=\"+6dB\">c </prosody>d</prosody> e",
      "<prosody volume=\"silent\">a <prosody volume=\"50\">b</prosody></prosody> c",
      "<prosody pitch=\"0\">a <prosody pitch=\"high\">b</prosody></prosody> c",
      "<voice name=\"Ann\" gender=\"female\" age=\"30\" vx:voiceparms=\"a=&quot;1&quot;\">a</voice> b",
      "<p>a <lang xml:lang=\"de_de\">b</lang> c</p> <p xml:lang=\"fr_fr\"><s>d</s></p>",
      "<p><voice name=\"Ann\"><s>a</s></voice><s>b</s></p> c",
      "a <say-as interpret-as=\"date\" format=\"dmy\">1/2</say-as> b",
      "a <phoneme alphabet=\"x\" ph=\"'&quot;&lt;\">b c</phoneme> d",
  };
  for (const char* content : cases) {
    const Speechtext text = read_content(content);
    // The two versions write rates differently, so each document has to state its version for the
    // reader to get the same factor.
    for (unsigned flags : {ssml_10, ssml_11}) {
      const std::string document = ssml_write(text, flags);
      EXPECT_EQ(essence(read(document)), essence(text)) << document;
    }
  }
}

TEST(SsmlWriter, StatesChangesOfProsody) {
  const Speechtext text =
      read_content("a <prosody pitch=\"+20%\" rate=\"0.5\" volume=\"silent\">b</prosody>");
  // The factor 0.5 becomes "50%" in version 1.1 and the plain number "0.50" in 1.0.
  EXPECT_THAT(ssml_write(text, ssml_11),
              HasSubstr("<prosody pitch=\"+20%\" rate=\"50%\" volume=\"silent\">b<"));
  EXPECT_THAT(ssml_write(text, ssml_10),
              HasSubstr("<prosody pitch=\"+20%\" rate=\"0.50\" volume=\"silent\">b<"));
  // With this flag the unchanged volume and pitch are stated too, as "default", and the rate 1.25
  // is written as the change +25%.
  EXPECT_THAT(ssml_write(read_content("<prosody rate=\"1.25\">b</prosody>"), ssml_starting_prosody),
              HasSubstr("<prosody rate=\"+25%\" volume=\"default\" pitch=\"default\">b<"));
}

TEST(SsmlWriter, KeepsMarkupOfRawTextWhole) {
  SpeechtextTextAttrs attrs;
  attrs.language = "en_us";
  attrs.raw = true;
  Speechtext text;
  // Raw text carries tags of its own, which must come out unescaped. The mark falls between "b "
  // and "c", inside the w element; the writer moves it in front of the opening tag so that the
  // element stays in one piece.
  text += attrs;
  text += "a <w>b ";
  text += SpeechtextMark(1, "m");
  text += "c</w> d";
  EXPECT_EQ(ssml_write(text),
            "<speak version=\"1.1\" xmlns=\"http://www.w3.org/2001/10/synthesis\" xml:lang=\"en_us\">"
            "a <mark name=\"m\"/><w>b c</w> d</speak>");
}

}  // namespace
}  // namespace vxtts
