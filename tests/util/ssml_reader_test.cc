/*
 * Feeds SSML documents to the reader and compares the text, the attributes, the reports and the
 * source positions that come out. A small fixture parses in its constructor and collects the
 * reports, so a test states a document and then asks about the result. Most of the tables wrap
 * their content in a root element with version and language, which keeps reports about the root
 * out of the results. The last test chains the source reader in front, whose output carries
 * positions that the SSML reader has to take over.
 */
#include "util/ssml_reader.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "util/ssml_source_reader.h"

namespace vxtts {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Parses at construction. The callback holds the address of this object, so a copied or moved
// Reading would still report into the old one.
struct Reading {
  explicit Reading(const Speechtext& document, unsigned options = 0) : reader(options) {
    // The callback has to be in place before parse(), since reports are made while reading.
    reader.set_warning_callback(
        [this](SsmlReader::Severity severity, const std::string& message, uint32_t, uint32_t) {
          reports.push_back((severity == SsmlReader::Severity::error ? "E " : "W ") + message);
        });
    well_formed = reader.parse(document);
  }

  // The text with its marks and breaks in angle brackets.
  std::string text() const {
    // Copies the stretch before each entry and then the rest. This needs entries in ascending
    // order: the difference of positions is unsigned and would wrap if one went back.
    std::string result;
    size_t done = 0;
    for (const auto& entry : reader.output().attrs()) {
      result.append(reader.output().text(), done, entry.position - done);
      done = entry.position;
      // Text attributes are passed over here; attrs_of() is the way to see them.
      if (!entry.attrs->as_textattrs()) result += "<" + entry.attrs->describe() + ">";
    }
    return result.append(reader.output().text(), done);
  }

  // The attributes that govern the text's first word beginning with `word`.
  const SpeechtextTextAttrs& attrs_of(std::string_view word) const {
    // The search takes the first occurrence, even inside another word, so a test's text must not
    // contain the word earlier. The result points into the reader's output and lives no longer
    // than this object.
    const size_t position = reader.output().text().find(word);
    const SpeechtextTextAttrs* found = nullptr;
    for (const auto& entry : reader.output().attrs()) {
      // The loop runs on without a break, so the last text attributes at or before the word win.
      // Some must stand there, or there is nothing to return.
      if (entry.position <= position && entry.attrs->as_textattrs()) found = entry.attrs->as_textattrs();
    }
    EXPECT_NE(position, std::string::npos) << word;
    return *found;
  }

  SsmlReader reader;
  std::vector<std::string> reports;
  bool well_formed;
};

// Without xml:lang the reader reports an error, which would spoil the tests that expect an empty
// list of reports.
Speechtext speak(const std::string& content) {
  return Speechtext("<speak version=\"1.1\" xml:lang=\"en_us\">" + content + "</speak>");
}

// A tag parts words, except inside a token: "in" and "side" join within one w and stay apart in
// two. No blank is added between a closing tag and a full stop, but an opening tag before the stop
// gets one. The content of sub gives way to its alias, and that of desc vanishes with everything
// nested in it.
TEST(SsmlReader, SeparatesWordsAtTags) {
  const std::pair<const char*, const char*> cases[] = {
      {"Hello<break/>world", "Hello <break(,)>world"},
      {"<w>in</w><w>side</w>", "in side"},
      {"<w>in<emphasis>side</emphasis></w>", "inside"},
      {"<emphasis>Stop</emphasis>.", "Stop."},
      {"Stop<emphasis>.</emphasis>", "Stop ."},
      {"5<sub alias=\"kilometers\">km</sub>away", "5 kilometers away"},
      {"a<desc>b<foo/>c</desc>d", "a d"},
      {"é<mark name=\"m\"/>!", "é <mark:m>!"},
      {"a &amp; b&#x20AC;", "a & b€"},
  };
  for (const auto& [content, expected] : cases) {
    const Reading reading(speak(content));
    EXPECT_TRUE(reading.well_formed);
    EXPECT_EQ(reading.text(), expected) << content;
    EXPECT_THAT(reading.reports, ElementsAre()) << content;
  }
}

// The expected strings are parts of the description. They show what nesting inherits: the inner
// say-as keeps the outer format, while the inner token takes neither id nor role from the outer
// one and the inner prosody lists only its own rate. An age of "30x" is read as 30, and an
// emphasis without a level is moderate.
TEST(SsmlReader, ElementsSetAttributes) {
  const std::pair<const char*, const char*> cases[] = {
      {"<lang xml:lang=\"de_de\" xmlns:a=\"b\">x</lang>", "lang:de_de "},
      {"<p><s/><s vx:voiceparms=\"v=1\">x</s></p>", "#1:2"},
      {"<p><s/><s vx:voiceparms=\"v=1\">x</s></p>", "voiceparams(v=1)"},
      {"<voice age=\"30x\" gender=\"female\" name=\"Ann\">x</voice>",
       "voice(age 30 gender female name Ann variant -1)"},
      {"<token id=\"a\" role=\"r:T\"><w role=\"q:U\">x</w></token>", "token(#2(q:U))"},
      {"<emphasis>x</emphasis>", "emphasis(moderate)"},
      {"<emphasis level=\"strong\">x</emphasis>", "emphasis(strong)"},
      {"<say-as format=\"dmy\"><say-as interpret-as=\"date\">x</say-as></say-as>", "say-as(,dmy,date)"},
      {"<phoneme ph=\"y\" vx:phattrs=\"z\">x</phoneme>", "transcription([1]ipa<z>:y)"},
      {"<audio src=\"a.wav\">x</audio>", "audio(#1:a.wav)"},
      {"<prosody pitch=\"high\"><prosody rate=\"50%\">x</prosody></prosody>",
       "prosody([2]cont=,dur=,pit=,ran=,rat=50%,vol=)"},
  };
  for (const auto& [content, expected] : cases) {
    const Reading reading(speak(content));
    EXPECT_THAT(reading.attrs_of("x").describe(), HasSubstr(expected)) << content;
    EXPECT_THAT(reading.reports, ElementsAre()) << content;
  }
  const Reading audio(
      speak("<audio soundLevel=\"+6dB\" speed=\"150%\">x</audio><audio soundLevel=\"6dB\">y</audio>"));
  // Decibels become an amplitude factor: 10 to the power of 6/20 is 1.9952623. Without a sign,
  // "6dB" is not taken as a level and the factor stays 1.
  EXPECT_FLOAT_EQ(audio.attrs_of("x").audio.sound_level, 1.9952623f);
  EXPECT_FLOAT_EQ(audio.attrs_of("x").audio.speed, 1.5f);
  EXPECT_FLOAT_EQ(audio.attrs_of("y").audio.sound_level, 1);
}

TEST(SsmlReader, TheVersionDecidesHowRatesAreRead) {
  for (const auto& [version, rate] :
       {std::pair{" version=\"1.0\"", 2.5f}, {" version=\"1.1\"", 1.5f}, {"", 1.5f}}) {
    // Under version 1.0 a percentage is a change added to the normal rate, so 150% gives 1 + 1.5 =
    // 2.5. Under 1.1, and without a version, it is the factor 1.5 itself.
    const Reading reading(
        Speechtext(std::string("<speak") + version + "><prosody rate=\"150%\">x</prosody></speak>"));
    EXPECT_FLOAT_EQ(reading.attrs_of("x").prosody.rate, rate) << version;
  }
}

TEST(SsmlReader, ReportsWhatIsOutsideTheDialectAndReadsOn) {
  const std::pair<const char*, const char*> cases[] = {
      {"<foo a=\"b\">x</foo>", "E Unhandled element foo"},
      {"<ssml:speak>x</ssml:speak>", "E Unhandled element ssml:speak"},
      {"<voice variant=\"2\">x</voice>", "W Unrecognised attr variant in voice"},
      {"<emphasis xml:lang=\"de\">x</emphasis>", "W Unrecognised attr xml:lang in emphasis"},
      {"<w x=\"\">x</w>", "W Unrecognised attr x in token"},
      {"<mark/>x", "E Ignoring mark without a name"},
      {"<mark name=\"\" vx:invisible=\"yes\"/>x", "E Strange value for attr vx:invisible in mark"},
  };
  for (const auto& [content, report] : cases) {
    const Reading reading(speak(content));
    // Exactly one report per case, with nothing after it, shows that one oddity does not set off
    // others. The report names the element token although the document says w.
    EXPECT_THAT(reading.reports, ElementsAre(report)) << content;
    // Reading has gone on, and the xml:lang refused on emphasis has not changed the language.
    EXPECT_EQ(reading.attrs_of("x").language, "en_us");
  }
  EXPECT_THAT(Reading(Speechtext("<speak>x</speak>")).reports,
              ElementsAre("E Element speak must set language (xml:lang attribute)"));
}

TEST(SsmlReader, LanguageAndBaseOfTheDocument) {
  SsmlReader reader;
  // The preset language takes the place of the missing xml:lang on the root.
  reader.set_language("sv_se");
  EXPECT_TRUE(reader.parse(Speechtext("<speak xml:base=\"file:/a\">x</speak>")));
  EXPECT_EQ(reader.output().last_textattrs()->language, "sv_se");
  EXPECT_EQ(reader.base_uri(), "file:/a");
  // Without xml:base there is no value at all, which differs from an empty one.
  EXPECT_EQ(Reading(speak("")).reader.base_uri(), std::nullopt);
}

TEST(SsmlReader, RefusesWhatIsNotXml) {
  for (const char* document : {"", "text", "<speak>", "<speak>&foo;</speak>", "<speak/>text"}) {
    // An unfinished element, an undeclared entity and text after the root fail like an empty
    // document, and each must leave an error text.
    const Reading reading{Speechtext(document)};
    EXPECT_FALSE(reading.well_formed) << document;
    EXPECT_NE(reading.reader.error_text(), "") << document;
  }
}

TEST(SsmlReader, RefusesEntitiesThatExplode) {
  // a0 has 12 characters and each of the eleven further entities repeats the one before it ten
  // times, so a11 stands for 12 times 10 to the power of 11 characters, over a terabyte. The
  // document itself takes less than a kilobyte, so parsing has to give up during expansion.
  std::string document = "<!DOCTYPE speak [<!ENTITY a0 \"ha ha ha ha \">";
  for (int i = 1; i < 12; ++i) {
    document += "<!ENTITY a" + std::to_string(i) + " \"";
    for (int j = 0; j < 10; ++j) document += "&a" + std::to_string(i - 1) + ";";
    document += "\">";
  }
  EXPECT_FALSE(Reading(Speechtext(document + "]><speak xml:lang=\"en\">&a11;</speak>")).well_formed);
}

std::string range_of(const Reading& reading, const char* word) {
  const auto& source = reading.attrs_of(word).source;
  return std::to_string(source.from) + "-" + std::to_string(source.to);
}

TEST(SsmlReader, KeepsPositionsInTheDocumentOrInItsText) {
  const std::string document =
      "<speak xml:lang=\"en\">ab &amp; <mark name=\"m\"/><sub alias=\"ef\">cd</sub> gh</speak>";
  const auto at = [&](const char* text) { return document.find(text); };
  const auto range = [](size_t from, size_t to) { return std::to_string(from) + "-" + std::to_string(to); };

  // Ranges count bytes of the document here: "&" covers all five bytes of its reference, and the
  // alias "ef" covers its element from the opening tag up to the closing one.
  const Reading in_document(Speechtext(document),
                            SsmlReader::keep_positions | SsmlReader::positions_include_markup);
  EXPECT_EQ(range_of(in_document, "ab"), range(at("ab"), at("ab") + 2));
  EXPECT_EQ(range_of(in_document, "&"), range(at("&amp;"), at("&amp;") + 5));
  EXPECT_EQ(range_of(in_document, "ef"), range(at("<sub"), at("</sub>")));
  EXPECT_EQ(range_of(in_document, "gh"), range(at("gh"), at("gh") + 2));

  // Ranges count the text without markup here. "ab & " fills 0 to 5 and the replaced "cd" takes no
  // room, so the blank is at 5 and "gh" spans 6 to 8.
  const Reading in_text(Speechtext(document), SsmlReader::keep_positions);
  EXPECT_EQ(range_of(in_text, "ab"), "0-2");
  EXPECT_EQ(range_of(in_text, "&"), "3-4");
  EXPECT_EQ(range_of(in_text, "gh"), "6-8");
}

TEST(SsmlReader, TakesThePositionsOfTheSourceReader) {
  const std::string document =
      "<?xml version=\"1.0\"?>\n<speak xml:lang=\"en\">ab &amp; <mark name=\"m\"/>cd</speak>";
  SsmlSourceReader source(true);
  ASSERT_TRUE(source.parse(document));
  // The output lacks the XML declaration and the line break, 22 bytes, yet the ranges below count
  // from the start of the whole document. They must therefore come from the source reader's
  // entries, not from offsets in its output.
  EXPECT_EQ(source.output().text(), document.substr(document.find("<speak")));

  const Reading reading(source.output(), SsmlReader::keep_positions | SsmlReader::positions_include_markup);
  EXPECT_EQ(reading.text(), "ab & <mark:m>cd");
  for (const char* word : {"ab", "cd"}) {
    const size_t from = document.find(word);
    EXPECT_EQ(range_of(reading, word), std::to_string(from) + "-" + std::to_string(from + 2));
  }
  const size_t reference = document.find("&amp;");
  EXPECT_EQ(range_of(reading, "&"), std::to_string(reference) + "-" + std::to_string(reference + 5));

  // Both readers must be set to the same kind of position; here both leave the markup out.
  SsmlSourceReader in_text(false);
  ASSERT_TRUE(in_text.parse(document));
  const Reading text_positions(in_text.output(), SsmlReader::keep_positions);
  EXPECT_EQ(range_of(text_positions, "&"), "3-4");
  EXPECT_EQ(range_of(text_positions, "cd"), "5-7");

  SsmlSourceReader broken(true);
  EXPECT_FALSE(broken.parse("<speak>"));
  EXPECT_NE(broken.error_message(), "");
}

}  // namespace
}  // namespace vxtts
