/*
 * Trains a pronunciation model on 700 invented words and checks its measured accuracy and its
 * guesses for words outside the training set, then checks the reader of CMU lexicon text. The
 * words go through train_pronunciation_model into the folder of a TestDatabase, and the guesses
 * come back through a ttsdictdb opened on that same database. Phonemes are compared as decimal
 * ids, in which 3 is a stress mark and 99 a syllable boundary.
 */
#include "phonemizer/training/modeltrainer.h"

#include <gtest/gtest.h>

#include "phonemizer/guesser.h"
#include "phonemizer/phonememap.h"
#include "phonemizer/training/cmulexicon.h"
#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

// The words of a small language: "q" is read k w, "x" is read k s, "e" is silent at the end of a word, "c" is
// s before "i" and k elsewhere, and the stress is on the first syllable.
std::vector<TrainingWord> small_language() {
  const std::pair<const char*, const char*> first[] = {
      {"qa", "225 243 204"}, {"ci", "233 202"}, {"ca", "225 204"}, {"ti", "223 202"}, {"xa", "225 233 204"},
      {"ma", "238 204"},     {"ni", "239 202"}, {"pa", "221 204"}, {"pi", "221 202"}, {"ta", "223 204"}};
  const std::pair<const char*, const char*> last[] = {
      {"ta", "223 204"}, {"tane", "223 204 239"}, {"ci", "233 202"},    {"cam", "225 204 238"},
      {"xe", "225 233"}, {"time", "223 202 238"}, {"qi", "225 243 202"}};
  // Ten first, ten middle and seven last parts give 700 words of three syllables each; qa, ta and
  // ci make qataci, read 3 225 243 204 99 223 204 99 233 202.
  std::vector<TrainingWord> words;
  for (const auto& [start, start_ids] : first)
    for (const auto& [middle, middle_ids] : first)
      for (const auto& [end, end_ids] : last)
        words.push_back({std::string(start) + middle + end,
                         PhonemeMap().text_to_phonemes(std::string("3 ") + start_ids + " 99 " + middle_ids +
                                                       " 99 " + end_ids)});
  return words;
}

TEST(ModelTrainer, LearnsToSpellOut) {
  const TestDatabase files("", "xx_xx");
  std::vector<TrainingWord> words = small_language();
  EXPECT_GT(test_pronunciation_model(words), 0.98);

  train_pronunciation_model(words, files.folder() + "/xx_xx");
  const ttsdictdb database("xx_xx", files.path());
  const auto guess = [&](std::string_view word) {
    return PhonemeMap().phonemes_to_text(guess_pronunciation_fst(database, word));
  };
  EXPECT_EQ(guess(""), "");
  // This word has four syllables and the next one two, while every training word has three, so the
  // model must apply the rules and can't recall a whole word.
  EXPECT_EQ(guess("qatacitane"), "3 225 243 204 99 223 204 99 233 202 99 223 204 239");
  EXPECT_EQ(guess("pixe"), "3 221 202 99 225 233");
}

TEST(CmuLexicon, ReadsPronunciations) {
  // A nil is read as an empty tag, hence the two spaces in three of the results. Where two
  // syllables are marked 1, one gets stress 3 and the other stress 1: the first is the stronger in
  // aardvark, the second in abaco.
  const struct {
    const char *line, *result;
  } cases[] = {
      {R"(("a" dt (((ax) 0))))", "a dt 210"},
      {R"(("abandon" nil (((ax) 0) ((b ae n) 1) ((d ax n) 0))))",
       "abandon  210 99 3 222 204 239 99 224 210 239"},
      {R"(("aardvark" nil (((aa r d) 1) ((v aa r k) 1))))", "aardvark  3 205 242 224 99 1 230 205 242 225"},
      {R"(("abaco" nil (((ae) 1) ((b ax) 1) ((k ow) 0))))", "abaco  1 204 99 3 222 210 99 225 216"},
  };
  std::string text = "MNCL\n";
  for (const auto& c : cases) text += std::string(c.line) + "\n";
  const std::vector<CmuReading> readings = read_cmu_lexicon(text);
  // The MNCL line yields no reading. The counts must agree before the loop below uses one index
  // for both lists.
  ASSERT_EQ(readings.size(), std::size(cases));
  for (size_t i = 0; i < readings.size(); ++i)
    EXPECT_EQ(
        readings[i].word + " " + readings[i].tag + " " + PhonemeMap().phonemes_to_text(readings[i].phonemes),
        cases[i].result);

  // Each text breaks the form elsewhere: an open list, an open quote, an unknown phoneme, a list
  // in place of a phoneme, missing brackets at the end, a missing stress number.
  for (const char* wrong : {"(", "(\"a", "(\"a\" nil (((q) 0))))", "(\"a\" nil ((() 0))))",
                            "(\"a\" nil (((ax) 0)", "(\"a\" nil (((ax))))"})
    EXPECT_THROW(read_cmu_lexicon(wrong), std::runtime_error) << wrong;
}

}  // namespace
}  // namespace vxtts
