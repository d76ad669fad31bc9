/*
 * Checks the rules that mark runs of English words in Swedish text, and those that take marks back
 * from words that Swedish has too. Both work on a LanguageRules object loaded from a small
 * database. The first tests call tag_english_runs() directly; the later ones run a local table of
 * rules over text that was given a role beforehand.
 */
#include "disambiguator/english_words.h"

#include <gtest/gtest.h>

#include "disambiguator/spellouts.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// "till" and "fin" are words of both languages; "deal" is one that is more frequent in English by far.
class EnglishWordsTest : public testing::Test {
 protected:
  // The number at the end of a pronunciation tells how frequent the word is, and a lower one means
  // more frequent. With 100 against 601 deal passes as English on its own, with 100 against 600
  // till does not, so the two lie on either side of the limit.
  TestDatabase database{
      "@@ pronunciations | pronunciations\n"
      "deal\tEN\t\t100\ndeal\tSV\t\t601\ntill\tEN\t\t100\ntill\tSV\t\t600\nfin\tEN\t\t900\nfin\tSV\t\t100\n"
      "@@ word full | lexicon\ndeal\t/SV/\ntill\t/SV/\nfin\t/SV/\nhus\t/SV/\noch\t/SV/\n"
      "@@ word lang_en | lexicon\nhappy\t/EN/\nhour\t/EN/\nnew\t/EN/\nNew\t/EN/\nYork\t/EN/\ndeal\t/EN/\n"
      "till\t/EN/\nfin\t/EN/\n",
      "sv_se"};
  LanguageRules language{"sv_se", database.folder()};
};

TEST_F(EnglishWordsTest, Runs) {
  const auto stage = [&](Speechtext text) { return tag_english_runs(language, std::move(text), "AaI"); };
  // Three words make a run and "happy hour" is too short; a comma ends one.
  expect_stage(
      stage,
      {
          {"ett happy deal hour.",
           "ett [happy|tavriltags:lang_en] [deal|tavriltags:lang_en] [hour|tavriltags:lang_en]."},
          {"happy, till hour", "happy, till hour"},
          {"happy till hus", "happy till hus"},
          {"happy hour", "happy hour"},
          // by how frequent they are
          {"deal deal deal", "[deal|tavriltags:lang_en] [deal|tavriltags:lang_en] [deal|tavriltags:lang_en]"},
          {"deal till deal", "deal till deal"},
          {"deal fin deal", "deal fin deal"},
          {"happy I hour", "[happy|tavriltags:lang_en] [I|tavriltags:lang_en] [hour|tavriltags:lang_en]"},
          {"happy i hour", "happy i hour"},
          // names
          {"happy New York", "happy New York"},
          {"happy new York", "[happy|tavriltags:lang_en] [new|tavriltags:lang_en] [York|tavriltags:lang_en]"},
      });
}

TEST_F(EnglishWordsTest, GapsAndOtherTags) {
  const auto shown = [&](const Speechtext& text) {
    return with_roles(tag_english_runs(language, text, "a"));
  };
  // Two words are found first, and fill the gap to a third.
  EXPECT_EQ(shown(attributed("happy new hour fin ") + attributed("x", english_word)),
            "[happy|tavriltags:lang_en] [new|tavriltags:lang_en] [hour|tavriltags:lang_en] "
            "[fin|tavriltags:lang_en] [x|tavriltags:lang_en]");
  // A native word keeps its role, yet does not part the words around it.
  EXPECT_EQ(shown(attributed("happy ") + attributed("new", native_word) + attributed(" hour")),
            "[happy|tavriltags:lang_en] [new|tavriltags:lang_native] [hour|tavriltags:lang_en]");
  EXPECT_EQ(shown(attributed("happy ") + attributed("a", "tavriltags:SPELLOUT") + attributed(" hour")),
            "[happy|tavriltags:lang_en] [a|tavriltags:lang_en] [hour|tavriltags:lang_en]");
}

TEST_F(EnglishWordsTest, FunctionWordsAreTakenBack) {
  // Static, because run() takes the table as a template argument, which needs an object with
  // static storage.
  static constexpr Rule rules[] = {
      visit("(till) ([{L}]+) ([{L}]+)", untag_before_two_words),
      visit("(till) ([{L}]+)", untag_before_word),
      visit("([{L}]+) (till)", untag_after_word),
  };
  const auto shown = [&](std::string_view text, std::string_view behind = {}) {
    return with_roles(language.run<rules>(attributed(text, english_word) + attributed(behind)));
  };
  EXPECT_EQ(shown("till fin hus"),
            "[till|tavriltags:][ |tavriltags:lang_en][fin|tavriltags:][ "
            "|tavriltags:lang_en][hus|tavriltags:]");
  EXPECT_EQ(shown("till", " fin hus"), "[till|tavriltags:] fin hus");
  // happy is no Swedish word here, so the run stays English along with its till.
  EXPECT_EQ(shown("till happy"), "[till happy|tavriltags:lang_en]");
  EXPECT_EQ(shown("hus till"), "[hus|tavriltags:][ |tavriltags:lang_en][till|tavriltags:]");
  EXPECT_EQ(shown("happy till"), "[happy till|tavriltags:lang_en]");
}

TEST_F(EnglishWordsTest, AreNotSpelled) {
  // Group 2 is the word without its ending. hour, an English word, is read when bare but spelled
  // with :s, while the Swedish hus is read even with it.
  static constexpr Rule rules[] = {visit("(([{L}]+)(:s)?)", settle_spellout)};
  const auto shown = [&](std::string_view text) {
    return with_roles(language.run<rules>(attributed(text, spellout) + attributed(".")));
  };
  EXPECT_EQ(shown("hour"), "[hour|tavriltags:].");
  EXPECT_EQ(shown("hour:s"), "[hour:s|tavriltags:FORCESPELLOUT].");
  EXPECT_EQ(shown("hus:s"), "[hus:s|tavriltags:].");
}

}  // namespace
}  // namespace vxtts
