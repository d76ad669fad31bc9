// Makes the model by which the guesser pronounces words that no lexicon lists.
#pragma once

#include <string>
#include <vector>

#include "phonemizer/phoneme.h"

namespace vxtts {

struct TrainingWord {
  std::string word;
  PhonemeList phonemes;  // with stress and boundaries, which the model learns too
};

// Learns from the words and writes the model's files: `stem`.fst, `stem`.fsa and `stem`.fst_isyms. Throws
// std::runtime_error.
void train_pronunciation_model(const std::vector<TrainingWord>& words, const std::string& stem);

// The share of phonemes that a model guesses right, without their stress, in words that it was not trained
// on: every twentieth of these.
double test_pronunciation_model(const std::vector<TrainingWord>& words);

}  // namespace vxtts
