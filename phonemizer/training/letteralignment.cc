/*
 * Learns from whole words which phonemes a letter gives, and shares out each word's phonemes among
 * its letters. This is expectation maximisation: all runs start equally likely, count_runs weighs
 * the alignments of each word by the current table, and the normalized counts become the next
 * table. After the last round best_alignment picks the likeliest alignment. The answer for a word
 * is a number of phonemes for each letter, or empty where no alignment exists.
 */
#include "phonemizer/training/letteralignment.h"

#include <algorithm>

namespace vxtts {
namespace {

constexpr int rounds = 10;

// How likely a letter gives a run of phonemes.
class LetterTable {
 public:
  LetterTable(size_t letters, size_t phonemes, double value)
      : phonemes_(phonemes + 1), values_(letters * phonemes_ * phonemes_, value) {}

  // Reads the run as a number in base phonemes_, with 0 for no phoneme, so that phoneme 0 differs
  // from an empty run. With two phonemes the base is 3: {1} is 2, and {0, 1} is 1 * 3 + 2 = 5. A
  // row has room for runs of two phonemes, so count must not go above 2.
  double& at(uint16_t letter, const uint16_t* phonemes, size_t count) {
    size_t run = 0;
    for (size_t i = 0; i < count; ++i) run = run * phonemes_ + phonemes[i] + 1;
    return values_[letter * phonemes_ * phonemes_ + run];
  }

  // Makes the values of each letter add up to 1.
  void normalize() {
    const size_t row = phonemes_ * phonemes_;
    for (auto first = values_.begin(); first != values_.end(); first += row) {
      double sum = 0;
      std::for_each(first, first + row, [&](double value) { sum += value; });
      // A letter without counts keeps its zeros, since dividing by its sum would give NaN.
      if (sum > 0) std::for_each(first, first + row, [&](double& value) { value /= sum; });
    }
  }

 private:
  size_t phonemes_;
  std::vector<double> values_;
};

// Values for every pair of a number of letters and a number of phonemes.
class Grid {
 public:
  explicit Grid(const SpelledWord& word)
      : width_(word.phonemes.size() + 1), values_((word.letters.size() + 1) * width_) {}
  double& at(size_t letters, size_t phonemes) { return values_[letters * width_ + phonemes]; }

 private:
  size_t width_;
  std::vector<double> values_;
};

// Calls `step(phonemes, count)` for each way to give a letter `count` phonemes behind the first `phonemes`.
template <typename Step>
void for_steps(const SpelledWord& word, Step step) {
  for (size_t phonemes = 0; phonemes <= word.phonemes.size(); ++phonemes)
    for (size_t count = 0; count <= phonemes_a_letter && phonemes + count <= word.phonemes.size(); ++count)
      step(phonemes, count);
}

// Adds to `counts` how often the letters give each run, over all alignments of the word.
void count_runs(const SpelledWord& word, LetterTable& table, LetterTable& counts) {
  const size_t letters = word.letters.size();
  Grid before(word), behind(word);
  const auto run = [&](LetterTable& t, size_t letter, size_t phoneme, size_t count) -> double& {
    return t.at(word.letters[letter], word.phonemes.data() + phoneme, count);
  };
  // before.at(i, j) sums the ways for the first i letters to give the first j phonemes, and
  // behind.at(i, j) those for the rest.
  before.at(0, 0) = 1;
  for (size_t i = 0; i < letters; ++i)
    for_steps(word, [&](size_t j, size_t count) {
      before.at(i + 1, j + count) += before.at(i, j) * run(table, i, j, count);
    });
  behind.at(letters, word.phonemes.size()) = 1;
  for (size_t i = letters; i-- > 0;)
    for_steps(word, [&](size_t j, size_t count) {
      behind.at(i, j) += run(table, i, j, count) * behind.at(i + 1, j + count);
    });
  const double total = behind.at(0, 0);
  // No alignment fits, as with more phonemes than the letters can take, and the word adds nothing.
  if (!(total > 0)) return;
  for (size_t i = 0; i < letters; ++i)
    for_steps(word, [&](size_t j, size_t count) {
      // Dividing by total gives shares: two letters with one phoneme and an even table have two
      // alignments, and each adds 0.5 to its runs.
      run(counts, i, j, count) +=
          before.at(i, j) * run(table, i, j, count) * behind.at(i + 1, j + count) / total;
    });
}

std::vector<uint8_t> best_alignment(const SpelledWord& word, LetterTable& table) {
  const size_t letters = word.letters.size();
  Grid behind(word);
  behind.at(letters, word.phonemes.size()) = 1;
  std::vector<std::vector<uint8_t>> choices(letters, std::vector<uint8_t>(word.phonemes.size() + 1));
  for (size_t i = letters; i-- > 0;)
    for_steps(word, [&](size_t j, size_t count) {
      const double value =
          table.at(word.letters[i], word.phonemes.data() + j, count) * behind.at(i + 1, j + count);
      // Counts come in rising order, so a tie keeps the smaller one, and a value of 0 is never
      // recorded as a choice.
      if (value <= behind.at(i, j)) return;
      behind.at(i, j) = value;
      choices[i][j] = static_cast<uint8_t>(count);
    });
  if (!(behind.at(0, 0) > 0)) return {};
  std::vector<uint8_t> counts;
  for (size_t i = 0, j = 0; i < letters; j += counts[i++]) counts.push_back(choices[i][j]);
  return counts;
}

}  // namespace

std::vector<std::vector<uint8_t>> align_letters(const std::vector<SpelledWord>& words) {
  size_t letters = 0, phonemes = 0;
  for (const SpelledWord& word : words) {
    // The highest ids set the size of the table, which grows with the square of the phoneme ids,
    // so gaps between ids cost memory.
    for (const uint16_t letter : word.letters) letters = std::max<size_t>(letters, letter + 1);
    for (const uint16_t phoneme : word.phonemes) phonemes = std::max<size_t>(phonemes, phoneme + 1);
  }
  LetterTable table(letters, phonemes, 1);
  table.normalize();
  for (int round = 0; round < rounds; ++round) {
    LetterTable counts(letters, phonemes, 0);
    for (const SpelledWord& word : words) count_runs(word, table, counts);
    counts.normalize();
    table = std::move(counts);
  }
  std::vector<std::vector<uint8_t>> alignments;
  for (const SpelledWord& word : words) alignments.push_back(best_alignment(word, table));
  return alignments;
}

}  // namespace vxtts
