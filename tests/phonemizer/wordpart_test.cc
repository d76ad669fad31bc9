/*
 * Checks the parts that a compound word is made of: how each is pronounced, what a sequence of
 * them costs, and how they are described. A part names its text, tags and lexicon, and gets its
 * phonemes only when it's looked up in a language. Then its last phonemes can be dropped and
 * others added. The fixture holds one German language and its full lexicon for all tests.
 */
#include "phonemizer/wordpart.h"

#include <gtest/gtest.h>

#include "tests/phonemizer/testlanguage.h"

namespace vxtts {
namespace {

// The entry of boot has a part boundary inside, so that one listed word gives two pronounced
// parts. The frequency 800 of ###unknownword### is the cost of a part that isn't listed.
constexpr char lexicon[] =
    "haus ['h a u s] /NN/ freq:300\n"
    "boot ['b o t - 'h a f e n] /NN/ freq:450\n"
    "tls ['t e l s] part:init\n"
    "x ['i k s] part:alpha\n"
    "###unknownword### [a] freq:800\n";

class WordpartTest : public testing::Test {
 protected:
  // The two flags at the end say whether the frequency counts and whether the part is an
  // initialism.
  Wordpart listed(const char* text) { return Wordpart(text, "/NN/", &full_, true, false); }
  std::string pronounce(const Wordpart& part) {
    const Wordpart_lookup_result result = part.lookup_pronunciation(*language_);
    return language_.write(result.phonemes) + " " + result.tags;
  }

  const TestLanguage language_{"de_de", lexicon, {"h", "s"}};
  // Refers into language_, which must therefore be declared first.
  const DBDict& full_ = language_->dicts().get("word full");
};

TEST_F(WordpartTest, IsPronouncedByItsSource) {
  EXPECT_EQ(pronounce(listed("haus")), "'h a u s /NN/");
  EXPECT_EQ(pronounce(Wordpart("tls", "", nullptr, false, true)), "'t e l s ");
  // x has no entry as an initialism, so it's read as a letter and tagged /INIT/, while tls keeps
  // the empty tags of its entry.
  EXPECT_EQ(pronounce(Wordpart("x", "", nullptr, false, true)), "'i k s /INIT/");

  Wordpart repaired = listed("haus");
  repaired.added_phonemes = language_.read("z e");
  // The added phonemes are ignored as long as drop_count is 0. With 2, h a u s loses u s and gets
  // z e, and the syllables are divided again. With 9, more than there are, nothing of the entry is
  // left, not even its stress.
  EXPECT_EQ(pronounce(repaired), "'h a u s /NN/");
  repaired.drop_count = 2;
  EXPECT_EQ(pronounce(repaired), "'h a z . e /NN/");
  repaired.drop_count = 9;
  EXPECT_EQ(pronounce(repaired), "z e /NN/");
}

TEST_F(WordpartTest, AnEntryMayHaveSeveralParts) {
  const auto parts = make_pronounced_parts({listed("haus"), listed("boot")}, *language_);
  std::string text;
  for (const Wordpart_w_pronunciation& part : parts) {
    text += std::to_string(part.source_index) + ":" + part.frequency_word + ":" +
            language_.write(part.pronunciation) + ";";
  }
  // Both halves of boot point to source 1, but only the first carries the word, so its frequency
  // isn't counted twice.
  EXPECT_EQ(text, "0:haus:'h a u s;1:boot:'b o t;1::'h a f e n;");
  EXPECT_TRUE(parts.front().has_tags("NN"));
  EXPECT_FALSE(parts.front().has_tags("nn"));
}

TEST_F(WordpartTest, CostsWhatItsPartsCost) {
  const Wordpart initialism("tls", "", nullptr, true, true);
  const Wordpart guessed("xyz", "", nullptr, true, false);
  // No parts at all cost as much as an unknown word, and so does an initialism alone. Beside
  // listed words the initialism adds nothing: 300 + 450 = 750. Guessed parts and words missing
  // from the lexicon cost 800 each: 300 + 800 + 800 = 1900.
  EXPECT_EQ(parts_frequency(*language_, {}), 800U);
  EXPECT_EQ(parts_frequency(*language_, {initialism}), 800U);
  EXPECT_EQ(parts_frequency(*language_, {listed("haus"), listed("boot"), initialism}), 750U);
  EXPECT_EQ(parts_frequency(*language_, {listed("haus"), guessed, listed("maus")}), 1900U);
}

TEST_F(WordpartTest, DescribesItself) {
  Wordpart part = listed("haus");
  EXPECT_EQ(part.to_text(true), "haus\t/NN/ (lexicon part: full)\t");
  // With a language and a phoneme map, the pronunciation follows the last tab.
  EXPECT_EQ(part.to_text(true, &*language_, language_->phoneme_map("letters")),
            "haus\t/NN/ (lexicon part: full)\t'h a u s");
  Wordpart guessed("x", "", nullptr, false, false);
  guessed.drop_count = 1;
  EXPECT_EQ(guessed.to_text(true),
            "\"x\"\t// (lexicon part: (none)) (frequency ignored)  (dropped phonemes: 1)\t");
  // The quotes mark a part that has no lexicon.
  EXPECT_EQ(summarize_parts({part, guessed}), "haus-\"x\"<()");
}

}  // namespace
}  // namespace vxtts
