/*
 * Tests the English stages one by one, commas and speed bumps, stress, default tags and
 * homographs, and then whole sentences through disambiguate. The cases use a small database, so
 * the outcome depends on its entries and not on the installed data. The stages build on tags: a
 * reading that is already there stays, with one phrase as the exception, which is why the order in
 * which they run matters.
 */
#include <gtest/gtest.h>

#include "disambiguator/en/disambiguator_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class EnglishReadingsTest : public testing::Test {
 protected:
  // The homographDict tables give the reading a word gets by default, while the homo sets name
  // words that are decided by context. Some entries serve a single case: "lead" stands in two
  // tables with different readings to show which one wins, "read" has two classes so that whole
  // sentences reach the homograph stage, and "left" is both verb and adjective so that it does not
  // start a clause.
  static constexpr char lexicon[] =
      "@@ homographDictNV | keys-ci\nrecord\tNN\nrecords\tNN\nlead\tVB\n"
      "@@ homographDictNJ | keys-ci\nminute\tNN\n"
      "@@ homographDictVV | keys-ci\nread\tVB1\nlead\tVB9\n"
      "@@ homographDictAJ | keys-ci\nlight\tNN\nclose\tJJ\n"
      "@@ homographDictSTRESS | keys-ci\nnearby\tJJ\n"
      "@@ word homoNV | keys-ci set\nrecord\n"
      "@@ word homoVV | keys-ci set\nread\n"
      "@@ word homoAJ | keys-ci set\nlight\n"
      "@@ word homoSTRESS | keys-ci set\nnearby\n"
      "@@ numDict | value-index\n2\ttwo\n"
      "@@ multwordexprset | set\nad hoc\n"
      "@@ initset | set\nFBI\n@@ topspelleddomainset | set\nuk\n"
      "@@ nameset | set\nMary\n"
      "@@ word full | lexicon\n"
      "read\t/VB1/\nread\t/VB2/\nbread\t/NN/\nrain\t/NN/\ngames\t/NN/\nguests\t/NN/\nSmith\t/PM/\n"
      "ate\t/VB/\nsung\t/VB/\nwent\t/VB/\nleft\t/VB/\nleft\t/JJ/\nslowly\t/AB/\nthen\t/AB/\nfresh\t/JJ/\n"
      "who\t/PN/\nthe\t/DT/\nand\t/KN/\nin\t/PP/\nstomach\t/NN/\ntwo\t/RG/\n";

  // Declared before language, which is built from its folder.
  TestDatabase database{lexicon};
  disambiguator_en language{"en_us", database.folder()};
};

TEST_F(EnglishReadingsTest, CommasOfListsAndClauses) {
  const auto stage = [&](Speechtext text) { return language.insert_prosodic_breaks(std::move(text)); };
  // Commas that are there get the tag, and one is added before the conjunction. A comma already
  // before "and" is not doubled: both spellings of the list with tea end in the same three. For
  // clauses the words after "and" decide: "ate" is a verb and brings a comma, also behind the
  // adverb "slowly", while "games" is a noun and brings none.
  expect_stage(
      stage,
      {
          {"tea, coffee, milk and sugar",
           "tea[,|tavriltags:LD] coffee[,|tavriltags:LD] milk[,|tavriltags:LD] and sugar"},
          {"fresh bread, butter, jam or honey",
           "fresh bread[,|tavriltags:LD] butter[,|tavriltags:LD] jam[,|tavriltags:LD] or honey"},
          {"tea, coffee, milk, and sugar",
           "tea[,|tavriltags:LD] coffee[,|tavriltags:LD] milk[,|tavriltags:LD] and sugar"},
          {"with love, with care, we went", "with love[,|tavriltags:LD] with care[,|tavriltags:LD] we went"},
          // clauses
          {"we had guests and ate slowly", "we had guests[,|tavriltags:LD] and ate slowly"},
          {"we had guests and ate bread", "we had guests[,|tavriltags:LD] and ate bread"},
          {"then they ate and slowly went", "then they ate[,|tavriltags:LD] and slowly went"},
          {"then they ate and left", "then they ate and left"},
          {"we had guests and games", "we had guests and games"},
          {"Bread and who", "Bread and who"},
          {"bread, who ate", "bread, who ate"},
      });
}

// What comes after a number word has its role, and so has a comma that is put there.
TEST_F(EnglishReadingsTest, NumbersAreNoClauses) {
  // Without the role on "guests" the same sentence gets a comma, as a case above shows.
  const Speechtext number =
      attributed("we had ") + attributed("guests", "tavriltags:RG") + attributed(" and ate bread");
  EXPECT_EQ(with_roles(language.insert_prosodic_breaks(number)),
            "we had [guests|tavriltags:RG] and ate bread");
}

TEST_F(EnglishReadingsTest, SpeedBumpsAreForOneVoice) {
  const auto stage = [&](const Speechtext& text) {
    SpeechtextTextAttrs attrs;
    attrs.voice.name = "newsreader";
    // The attributes go in before the words, so that the voice applies to them. Only the plain
    // text of the input is taken over.
    Speechtext spoken;
    spoken += attrs;
    return language.insert_prosodic_breaks(spoken += text.text());
  };
  // The break falls before the phrase that follows the subject, as in "many guests[,] can eat
  // bread". What comes after "by" matters: "Smith" is a name in the lexicon and gets the break,
  // "the band" does not.
  expect_stage(stage,
               {
                   {"all the bread from here to there", "all the bread[,|tavriltags:SB] from here to there"},
                   {"look back at the old house", "look back at the old house"},
                   {"they ate in the old house", "they ate in the old house"},
                   {"the guests who ate it", "the guests who ate it"},
                   {"the bread was very good here", "the bread[,|tavriltags:SB] was very good here"},
                   {"and who was the old one", "and who was the old one"},
                   {"my old guests went to eat bread", "my old guests[,|tavriltags:SB] went to eat bread"},
                   {"many guests can eat bread", "many guests[,|tavriltags:SB] can eat bread"},
                   {"many guests went that old way", "many guests[,|tavriltags:SB] went that old way"},
                   {"the single featuring Mary", "the single[,|tavriltags:SB] featuring Mary"},
                   {"Lullaby by Smith", "Lullaby[,|tavriltags:SB] by Smith"},
                   {"bread by the band", "bread by the band"},
               });
  // The same words without a voice name stay as they are.
  EXPECT_EQ(language.insert_prosodic_breaks(attributed("Lullaby by Smith")).text(), "Lullaby by Smith");
}

TEST_F(EnglishReadingsTest, Stress) {
  // The stage runs twice so that a tag added again by the second pass would show up in the result.
  const auto stage = [&](Speechtext text) { return language.mark_stress(language.mark_stress(text)); };
  // A number in -teen is marked when another number word follows, so "nineteen" changes before
  // "oh" but not at the end of "twenty nineteen". With "nearby" it is the other way round: it is
  // marked at the end and not before its noun.
  expect_stage(stage, {
                          {"nineteen oh five", "[nineteen|tavriltags:RG,STRESS2] oh five"},
                          {"Nineteen Twenty", "[Nineteen|tavriltags:RG,STRESS2] Twenty"},
                          {"fourteen fifteen oh",
                           "[fourteen|tavriltags:RG,STRESS2] [fifteen|tavriltags:RG,STRESS2] oh"},
                          {"twenty nineteen", "twenty nineteen"},
                          {"the nearby shop is nearby.", "the nearby shop is [nearby|tavriltags:STRESS2]."},
                      });
}

TEST_F(EnglishReadingsTest, DefaultsAndEndsOfPhrases) {
  const auto stage = [&](Speechtext text) { return language.finalize_word_tags(std::move(text)); };
  // The end of a phrase outranks the default: "Records" gets NN from its table, but "record"
  // before the full stop gets FULL. An opening parenthesis ends a phrase as well, so "Read" loses
  // its VB1.
  expect_stage(stage,
               {
                   {"Records of the record.", "[Records|tavriltags:NN] of the [record|tavriltags:FULL]."},
                   // The first dictionary that has the word counts.
                   {"lead on", "[lead|tavriltags:VB] [on|tavriltags:FULL]"},
                   {"Read (twice) leads to", "[Read|tavriltags:FULL] (twice) leads [to|tavriltags:FULL]"},
               });
}

TEST_F(EnglishReadingsTest, Homographs) {
  const auto stage = [&](Speechtext text) { return language.disambiguate_homographs(std::move(text)); };
  // An empty tag, as on "Job" before "Nobody", is a result of its own and differs from no tag, as
  // on "light" before "and". Topic words can compete: "deep" beside "bass" outweighs "fishing",
  // while "guitar" and "fishing" together leave the reading empty. For "read" the auxiliary
  // decides: "have" gives VB2 and "did" VB1, also with words in between. After the singular name
  // "Mary", the form without -s has to be the past.
  expect_stage(stage,
               {
                   // names
                   {"a Nice one", "a [Nice|tavriltags:PM] one"},
                   {"Job Smith", "[Job|tavriltags:PM] Smith"},
                   {"Job Nobody", "[Job|tavriltags:] Nobody"},
                   // the third person
                   {"he records it", "he [records|tavriltags:VB] it"},
                   {"she quickly records it", "she quickly [records|tavriltags:VB] it"},
                   {"she then records it", "she then [records|tavriltags:VB] it"},
                   {"she who records it", "she who records it"},
                   // phrases
                   {"we subject to it", "we [subject|tavriltags:VB] to it"},
                   {"is subject to it", "is [subject|tavriltags:NN] to it"},
                   {"two records", "two [records|tavriltags:NN]"},
                   {"won ton", "[won|tavriltags:PM] [ton|tavriltags:PM]"},
                   // the next word, or the one before
                   {"upset stomach", "[upset|tavriltags:JJ] stomach"},
                   {"an upset", "an [upset|tavriltags:NN]"},
                   {"in converse", "in [converse|tavriltags:NN]"},
                   {"Will and will", "[Will|tavriltags:NN] and will"},
                   // topics
                   {"bass fishing on the lake", "[bass|tavriltags:NN2] fishing on the lake"},
                   {"deep bass fishing", "deep [bass|tavriltags:NN1] fishing"},
                   {"bass and guitar players fishing", "[bass|tavriltags:] and guitar players fishing"},
                   {"axes of rotation", "[axes|tavriltags:NN2] of rotation"},
                   {"axes and swords along it", "[axes|tavriltags:] and swords along it"},
                   {"axes a b c d e f line", "[axes|tavriltags:] a b c d e f line"},
                   // two verbs
                   {"the text read out", "the text [read|tavriltags:VB2] out"},
                   {"I will read it last", "I will [read|tavriltags:VB2] it last"},
                   {"have you read it", "have you [read|tavriltags:VB2] it"},
                   {"did you not read it", "did you not [read|tavriltags:VB1] it"},
                   {"you've read it", "you've [read|tavriltags:VB2] it"},
                   {"have sung and read it", "have sung and [read|tavriltags:VB2] it"},
                   {"they then read it", "they then read it"},
                   {"had then read it", "had then [read|tavriltags:VB2] it"},
                   {"they read.", "they [read|tavriltags:VB1]."},
                   {"Mary read it", "Mary [read|tavriltags:VB2] it"},
                   // an adjective before a noun
                   {"light rain", "[light|tavriltags:JJ] rain"},
                   {"light and rain", "light and rain"},
                   // stress
                   {"it is nearby", "it is [nearby|tavriltags:STRESS2]"},
               });
}

// "rock and roll" is the one phrase that changes a reading which is there already.
TEST_F(EnglishReadingsTest, DecisionsStay) {
  // The phrase arrives as one tagged piece and leaves as three, because only "and" is changed to
  // KN1. "record" keeps its VB before "company", where the whole sentences below give NN.
  const Speechtext text = attributed("rock and roll", "tavriltags:X") + attributed(" for the ") +
                          attributed("record", "tavriltags:VB") + attributed(" company");
  EXPECT_EQ(with_roles(language.disambiguate_homographs(text)),
            "[rock |tavriltags:X][and|tavriltags:KN1][ roll|tavriltags:X] for the [record|tavriltags:VB] "
            "company");
}

TEST_F(EnglishReadingsTest, WholeSentences) {
  const auto stage = [&](Speechtext text) { return language.disambiguate(std::move(text)); };
  // The first sentence passes through all stages: "have" decides "read", "ad hoc" is joined by an
  // underscore, and the final stop is gone from the text because a break takes its place. Empty
  // text has to come back empty.
  expect_stage(stage, {
                          {"Have you read the record company an ad hoc letter.",
                           "Have you [read|tavriltags:VB2] the [record|tavriltags:NN] company an ad_hoc "
                           "[letter|tavriltags:FULL]"},
                          // Without a word of several readings in the lexicon nothing looks for phrases.
                          {"the record company here",
                           "the [record|tavriltags:NN] company "
                           "[here|tavriltags:FULL]"},
                          {"", ""},
                      });
}

}  // namespace
}  // namespace vxtts
