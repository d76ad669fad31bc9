/*
 * Sizes the parallel arrays of a word alike, so that one index reaches the same phoneme in each.
 */
#include "synt/syntsentence.h"

namespace vxtts {

void initWord(SyntSentence& sentence, int32_t index, int32_t phoneme_count) {
  SyntWord& word = sentence.w[index];
  // Stays empty, unlike the arrays below: phonemes are to be appended.
  word.phonemes.reserve(phoneme_count);
  for (auto* values : {&word.phone, &word.stress, &word.spellOut, &word.funcwrd, &word.foreignwrd})
    values->resize(phoneme_count);
  word.wordDelimited = 0;
}

}  // namespace vxtts
