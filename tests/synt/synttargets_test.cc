#include <gtest/gtest.h>

#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitselection.h"
#include "tests/testing/minivoice.h"

namespace vxtts {
namespace {

constexpr int32_t HH = 237, AX = 210, L = 241, OW = 216;

struct Word {
  std::vector<int32_t> phones;  // each after its stress mark; boundaries as they are
  int32_t break_behind = 0;
  bool is_question = false;
};

using Feature = int32_t SyntTarget::*;

class SyntTargetsTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { files_ = new MiniVoice; }
  static void TearDownTestSuite() { delete files_; }

  SyntTargetsTest() : voice(files_->folder()) {
    if (voice.load(files_->name()) != 0) throw std::runtime_error("no voice");
  }

  std::vector<SyntTarget> targets(const std::vector<Word>& words, int32_t break_before = 5) {
    SyntSentence sentence(static_cast<int32_t>(words.size()));
    sentence.precedingBreakLevel = break_before;
    for (size_t w = 0; w < words.size(); ++w) {
      const PhonemeList phonemes = labels_to_phonemes(words[w].phones);
      initWord(sentence, static_cast<int32_t>(w), static_cast<int32_t>(phonemes.size()));
      for (size_t i = 0; i < phonemes.size(); ++i) {
        sentence.w[w].phone[i] = phonemes[i].id;
        sentence.w[w].stress[i] = phonemes[i].stress;
      }
      sentence.w[w].wordDelimited = words[w].break_behind;
      sentence.w[w].isQuestion = words[w].is_question;
    }
    compute_synt_targets(voice, sentence);
    return sentence.targets;
  }

  static MiniVoice* files_;
  SyntVoice voice;
};
MiniVoice* SyntTargetsTest::files_;

// A letter for each phone: first, inside, last, alone; onset, nucleus, coda; a tone as the mark that would
// end the phrase in writing. Numbers are digits.
std::string codes(const std::vector<SyntTarget>& targets, Feature feature) {
  std::string text;
  for (const SyntTarget& target : targets) {
    const int32_t code = target.*feature;
    text += code < 10   ? "0123456789"[code]
            : code < 60 ? "onc"[code - syllable_onset]
            : code < 70 ? "fila"[code - place_first]
                        : "-?.,"[code - no_tone];
  }
  return text;
}

TEST_F(SyntTargetsTest, PhonesKnowTheirSyllables) {
  const struct {
    std::vector<int32_t> phones;
    const char* parts;
    const char* syllables;
    const char* positions;
    const char* stresses;
  } cases[] = {
      // A stress moves from the start of its syllable to the nucleus.
      {{HH, AX, 99, 1, L, OW}, "onon", "0011", "flfl", "0011"},
      {{1, AX, 99, L, OW, L}, "nonc", "0111", "afil", "1000"},
      // Without a boundary, vowels that meet share a syllable.
      {{L, AX, OW, L}, "oncc", "0000", "fiil", "0000"},
      {{L, AX, 99, OW, L}, "onnc", "0011", "flfl", "0000"},
      // Stress tells that a syllable begins; the phone before its vowel belongs to it.
      {{AX, L, HH, 1, OW}, "ncon", "0011", "flfl", "0011"},
      {{HH, L}, "0c", "00", "fl", "00"},
  };
  for (const auto& c : cases) {
    const std::vector<SyntTarget> word = targets({{c.phones, 5}});
    EXPECT_EQ(codes(word, &SyntTarget::syllPart), c.parts);
    EXPECT_EQ(codes(word, &SyntTarget::syllIndex), c.syllables);
    EXPECT_EQ(codes(word, &SyntTarget::posInSyll), c.positions);
    EXPECT_EQ(codes(word, &SyntTarget::syllStress), c.stresses);
  }
}

TEST_F(SyntTargetsTest, PhonesKnowTheirPlaceInThePhraseAndTheSentence) {
  const std::vector<int32_t> hello = {HH, AX, 99, L, OW}, below = {HH, AX, 99, 2, L, OW}, low = {L, OW};
  const struct {
    std::vector<Word> words;
    int32_t break_before;
    const char* phones_in_phrase;
    const char* syllables_in_phrase;
    const char* words_in_phrase;
    const char* syllables_in_sentence;
    const char* words_in_sentence;
    const char* tones;
  } cases[] = {
      {{{hello, 5}}, 5, "fiil", "ffll", "iiii", "ffll", "ffff", "--.."},
      {{{hello, 5, true}}, 5, "fiil", "ffll", "iiii", "ffll", "ffff", "--??"},
      // Two phrases. The end of the first begins with its last stressed syllable.
      {{{low}, {below, 4}, {low}, {low, 5}},
       5,
       "fiiiilfiil",
       "ffiillffll",
       "ffllllffll",
       "ffiiiiiill",
       "ffiiiiiill",
       "----,,--.."},
      // A minor break ends no phrase.
      {{{low, 1}, {low, 5}}, 5, "fiil", "ffll", "ffll", "ffll", "ffll", "--.."},
      // The sentence goes on with the phrase before it, and nothing ends it.
      {{{low}, {low}}, 0, "iiii", "iiii", "iiii", "iiii", "iiii", "----"},
      {{{hello}}, 0, "iiii", "iiii", "iiii", "iiii", "iiii", "----"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.phones_in_phrase);
    const std::vector<SyntTarget> sentence = targets(c.words, c.break_before);
    EXPECT_EQ(codes(sentence, &SyntTarget::posInPhrase), c.phones_in_phrase);
    EXPECT_EQ(codes(sentence, &SyntTarget::syllPosInPhrase), c.syllables_in_phrase);
    EXPECT_EQ(codes(sentence, &SyntTarget::wordPosInPhrase), c.words_in_phrase);
    EXPECT_EQ(codes(sentence, &SyntTarget::syllPosInSentence), c.syllables_in_sentence);
    EXPECT_EQ(codes(sentence, &SyntTarget::wordPosInSentence), c.words_in_sentence);
    EXPECT_EQ(codes(sentence, &SyntTarget::boundaryTone), c.tones);
  }
}

TEST_F(SyntTargetsTest, NeighboursEndWithThePhrase) {
  const std::vector<SyntTarget> sentence = targets({{{HH, 1, AX}}, {}, {{L, 2, OW}, 4}, {{L, AX}, 5}});
  const auto around = [&](size_t i) {
    const SyntTarget& t = sentence[i];
    return std::vector<int32_t>{t.leftPhone3,  t.leftPhone2,  t.leftPhone1,
                                t.rightPhone1, t.rightPhone2, t.rightPhone3};
  };
  using Phones = std::vector<int32_t>;
  EXPECT_EQ(around(0), (Phones{-1, -1, -1, AX, 100, L}));
  EXPECT_EQ(around(2), (Phones{-1, AX, 100, OW, -1, -1}));
  EXPECT_EQ(around(4), (Phones{-1, -1, -1, AX, -1, -1}));
}

}  // namespace
}  // namespace vxtts
