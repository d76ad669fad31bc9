/*
 * Checks how a text is cut into sentences before it is normalized. The fixture feeds a Speechtext
 * to a PresegmenterInput over a small test database, takes sentences until nothing is pending, and
 * records the chosen language beside each one. The tests then compare the pieces: ends found by
 * punctuation and dictionaries, cuts set by attributes, cuts forced by length, and marks that
 * follow the last word. The German noun stemmer is tested here too, since sentence ends in German
 * text are checked along with it.
 */
#include "normalizer/presegmenter.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "normalizer/de/inflection.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

using testing::ElementsAre;

// A line with @@ opens a dictionary, and the rows below it hold a key, a tab and a value. Index
// alone is tagged /NN1/ instead of /NN/, which the German test relies on to see it refused.
constexpr char source[] =
    "@@ word full | lexicon\n"
    "Ann\t/PM/\nSmith\t/PM/\nHe\t/PN/\nThe\t/DT/\nthe\t/DT/\n"
    "Kind\t/NN/\nErgebnis\t/NN/\nStudium\t/NN/\nThema\t/NN/\nBasis\t/NN/\nAuto\t/NN/\nRadius\t/NN/\n"
    "Mann\t/NN/\nLand\t/NN/\nHaus\t/NN/\nApfel\t/NN/\nKatze\t/NN/\nIndex\t/NN1/\n"
    "@@ dotDict\netc\tet cetera\nDr\tdoctor\n"
    "@@ titleDict | value-index\nProf\tProfessor\n"
    "@@ multabrDict\na. a\tand above\n"
    "@@ usExpr | set\nArmy\n";

// The attributes are added before the text so that they cover it. Two results with different
// sentence numbers can be joined to imitate markup that divides a text.
Speechtext in_language(std::string_view text, std::string_view language, uint32_t sentence = 0) {
  SpeechtextTextAttrs attrs;
  attrs.language = language;
  attrs.source.sentence = sentence;
  return (Speechtext() + attrs) + text;
}

class PresegmenterTest : public testing::Test {
 protected:
  // choice() is read right after next_sentence(), so each language belongs to the sentence just
  // taken. The languages pile up over several calls within one test.
  std::vector<std::string> sentences(const Speechtext& text,
                                     PresegmenterInput::ChooseVoice choose_voice = nullptr) {
    PresegmenterInput input(database.folder(), text, choose_voice);
    std::vector<std::string> result;
    while (input.has_pending_input()) {
      result.push_back(input.next_sentence().text());
      languages.push_back(input.choice().language);
    }
    // Asking once more after the end must give an empty text, not a repeat of the last sentence.
    EXPECT_TRUE(input.next_sentence().empty());
    return result;
  }
  std::vector<std::string> english(std::string_view text) { return sentences(in_language(text, "en_us")); }

  TestDatabase database{source};
  std::vector<std::string> languages;
};

// A full stop followed by a capital is not enough for a cut. It fails after "etc", which is in
// dotDict, between the two names Ann and Smith, in "U.S. Army" and before Professor, a value of
// titleDict. A sentence that is cut off keeps the blank after it, while the blank before a full
// stop goes.
TEST_F(PresegmenterTest, FindsTheEndsOfSentences) {
  EXPECT_THAT(english("It rained. The sun came ."), ElementsAre("It rained. ", "The sun came."));
  EXPECT_THAT(english("Apples, pears etc. The end"), ElementsAre("Apples, pears etc. The end"));
  EXPECT_THAT(english("We asked Ann. Smith came."), ElementsAre("We asked Ann. Smith came."));
  EXPECT_THAT(english("He left. \"Ann stayed\""), ElementsAre("He left. ", "\"Ann stayed\""));
  EXPECT_THAT(english("It rained. then stopped."), ElementsAre("It rained. then stopped."));
  EXPECT_THAT(english("the U.S. Army came"), ElementsAre("the U.S. Army came"));
  EXPECT_THAT(english("by J.K. Rowling"), ElementsAre("by J.K. Rowling"));
  EXPECT_THAT(english("a B.A., Phd etc., NASA."), ElementsAre("a B.A., Phd etc., NASA."));
  EXPECT_THAT(english("We met. Professor came"), ElementsAre("We met. Professor came"));
  EXPECT_THAT(english("it is so. NOW WHAT?"), ElementsAre("it is so. ", "NOW WHAT?"));
  EXPECT_THAT(english("(Ann) Smith and Ann (Smith) (Bob)"), ElementsAre("Ann Smith and Ann Smith (Bob)"));
}

// The first part has sentence number 1 and stays whole despite its inner full stop. The second has
// number 0 and is still cut by punctuation, into "came. " and "The end". Text without any
// attributes is not cut.
TEST_F(PresegmenterTest, CutsWhereTheMarkupSays) {
  EXPECT_THAT(
      sentences(in_language("It rained. The sun. ", "en-US", 1) + in_language("came. The end", "en_us")),
      ElementsAre("It rained. The sun. ", "came. ", "The end"));
  // Both spellings, en-US and en_us, end up as the database name. This must be checked before the
  // next call of sentences(), which adds to the same vector.
  EXPECT_THAT(languages, ElementsAre("en_us", "en_us", "en_us"));
  EXPECT_THAT(sentences(Speechtext("It rained. The sun.")), ElementsAre("It rained. The sun."));
}

// The four texts are commas without full stops, short lines, one word of 5000 letters, and 2000
// line breaks ahead of words. No piece may exceed 2000 bytes, whatever the text offers as a place
// to cut.
TEST_F(PresegmenterTest, CutsWhatIsTooLongWhereAReaderWouldPause) {
  std::string words, lines;
  while (words.size() < 50'000) words += "and so, it went on ";
  while (lines.size() < 50'000) lines += "Ann went. Then\n";
  for (const std::string& text : {words, lines, std::string(5000, 'a'), std::string(2000, '\n') + words}) {
    std::string together;
    for (const std::string& sentence : english(text)) {
      EXPECT_LE(sentence.size(), 2000u);
      together += sentence;
    }
    // Only characters above the blank are counted, so blanks and line breaks may change at a cut,
    // but no letter or punctuation mark may be lost or doubled.
    const auto letters = [](const std::string& s) {
      return std::count_if(s.begin(), s.end(), [](char c) { return c > ' '; });
    };
    EXPECT_EQ(letters(together), letters(text));
  }
  EXPECT_THAT(english(words).front(), testing::EndsWith("so, "));
}

// "One. Two. " holds two sentences but asks for its voice once. The callback gets the language as
// the text names it, and its answer, en_us, supplies the database, so the unknown names xx and yy
// do not throw.
TEST_F(PresegmenterTest, AsksForEachVoice) {
  std::vector<std::string> asked;
  const auto choose = [&](const std::string& language, const VoiceSelection& voice) {
    asked.push_back(language);
    return VoiceChoice{0, "en_us", voice};
  };
  sentences(in_language("One. Two. ", "xx") + in_language("three", "yy"), choose);
  EXPECT_THAT(asked, ElementsAre("xx", "yy"));
}

TEST_F(PresegmenterTest, RefusesLanguagesWithoutDatabase) {
  EXPECT_THROW(sentences(in_language("Hej.", "sv_se")), std::runtime_error);
  // A path is not accepted as a language name, even when it contains the folder and name of a
  // database that exists.
  EXPECT_THROW(sentences(in_language("Hi.", "../" + database.folder() + "/en_us")), std::runtime_error);
}

// The mark stands after the last letter, so it has no text of its own to travel with. It has to
// come out as the last attribute of the last sentence.
TEST_F(PresegmenterTest, KeepsMarksAtTheEnd) {
  PresegmenterInput input(database.folder(),
                          in_language("It rained. The sun came.", "en_us") + SpeechtextMark(1, "end"),
                          nullptr);
  input.next_sentence();
  const Speechtext last = input.next_sentence();
  ASSERT_FALSE(last.attrs().empty());
  EXPECT_TRUE(last.attrs().back().attrs->is_mark());
}

TEST_F(PresegmenterTest, GermanNounsEndNoSentence) {
  TestDatabase german(source, "de_de");
  const LanguageRules language("de_de", german.folder());
  // The stem is the singular as the lexicon has it, or empty when none is found. Männer loses its
  // ending and its umlaut to reach Mann. Katzen gives nothing although Katze is listed, and so
  // does KINDERN in capitals.
  expect_stage([&](Speechtext word) { return german_noun_stem(language, word); },
               {
                   {"Kind", "Kind"},
                   {"Kindern", "Kind"},
                   {"Ergebnissen", "Ergebnis"},
                   {"Ergebnisse", "Ergebnis"},
                   {"Studien", "Studium"},
                   {"Themen", "Thema"},
                   {"Basen", "Basis"},
                   {"Katzen", ""},
                   {"Autos", "Auto"},
                   {"Radii", "Radius"},
                   {"Männer", "Mann"},
                   {"Ländern", "Land"},
                   {"Häuser", "Haus"},
                   {"Äpfel", "Apfel"},
                   {"Wald", ""},
                   {"KINDERN", ""},
                   {"Index", ""},
                   {"", ""},
               });
  PresegmenterInput input(german.folder(), in_language("eine Wohnung. The Ende", "de-DE"), nullptr);
  EXPECT_EQ(input.next_sentence().text(), "eine Wohnung. ");
}

}  // namespace
}  // namespace vxtts
