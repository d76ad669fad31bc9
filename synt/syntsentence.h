// A sentence on its way through the synthesiser.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "phonemizer/phoneme.h"
#include "synt/phonemegraph.h"

namespace vxtts {

// Where something lies in what contains it. The records of a voice use the same codes.
constexpr int32_t place_first = 61, place_inside = 62, place_last = 63, place_alone = 64;
constexpr int32_t position_code(bool is_first, bool is_last) {
  return is_first ? (is_last ? place_alone : place_first) : (is_last ? place_last : place_inside);
}
// The part of its syllable that a phone belongs to.
constexpr int32_t syllable_onset = 51, syllable_nucleus = 52, syllable_coda = 53;
// How the phrase of a phone ends.
constexpr int32_t no_tone = 91, question_tone = 92, final_tone = 93, continuation_tone = 94;

// What is wanted of one phone: the features that the search compares with those of the recordings.
struct SyntTarget {
  int32_t word = 0;         // its number in the sentence
  int32_t indexInWord = 0;  // among the word's phones
  int32_t keptPhone = 0;
  int32_t keptStress = 0;
  int32_t keptFuncwrd = 0;
  int32_t keptForeignwrd = 0;
  int32_t keptSpellOut = 0;
  // Phones beside it: -1 beyond the phrase, 100 for a word without phones.
  int32_t leftPhone1 = 0, leftPhone2 = 0, leftPhone3 = 0;
  int32_t rightPhone1 = 0, rightPhone2 = 0, rightPhone3 = 0;
  int32_t syllPart = 0;
  int32_t syllIndex = 0;  // in the word
  int32_t onsetLength = 0;
  int32_t codaLength = 0;
  int32_t syllLength = 0, nextSyllLength = 0, next2SyllLength = 0, prevSyllLength = 0, prev2SyllLength = 0;
  int32_t syllStress = 0, nextSyllStress = 0, next2SyllStress = 0, prevSyllStress = 0, prev2SyllStress = 0;
  int32_t posInSyll = 0;
  int32_t syllPosInWord = 0;
  int32_t wordPosInSentence = 0;
  int32_t syllPosInSentence = 0;
  int32_t wordPosInPhrase = 0;
  int32_t syllPosInPhrase = 0;
  int32_t boundaryTone = 0;
  int32_t phrasePosInSentence = 0;
  int32_t posInPhrase = 0;
  int32_t boundaryBefore = 0;  // the boundary that stood before the phone, 0 for none
  int32_t monosyllabic = 0;
  // The samples of the sentence's audio that the phone takes, as soon as it was output.
  int64_t outStart = 0;
  int64_t outEnd = 0;
};

struct SyntWord {
  std::string text;
  std::string secondText;
  PhonemeList phonemes;
  // The same phonemes, boundaries included, in the form that the synthesiser works on.
  std::vector<int32_t> phone, stress, spellOut, funcwrd, foreignwrd;
  int32_t wordDelimited = -1;  // the break level behind the word
  bool isQuestion = false;
  ProsodyFlag prosodyFlag = ProsodyFlag::unknown;
  int32_t emphasisFlag = 0;

  // Set by the synthesiser.
  int32_t sentenceType = 0;       // 6 for a question, else 5
  int32_t phoneCount = 0;         // without boundaries
  SyntTarget* targets = nullptr;  // the word's part of the sentence's

  int64_t phone_start(int32_t index) const { return targets[index].outStart; }
  int64_t phone_end(int32_t index) const { return targets[index].outEnd; }
};

struct SyntSentence {
  explicit SyntSentence(int32_t word_count = 0) : w(word_count) {}
  SyntSentence(const SyntSentence&) = delete;
  SyntSentence& operator=(const SyntSentence&) = delete;

  std::vector<SyntWord> w;
  int32_t precedingBreakLevel = -1;
  std::vector<SyntTarget> targets;  // of all phones in order
};

// Gives a fresh word room for its phonemes; to be called before it is filled.
void initWord(SyntSentence& sentence, int32_t index, int32_t phoneme_count);

}  // namespace vxtts
