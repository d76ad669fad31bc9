// Trains the model that pronounces words which no lexicon lists.
#include <fstream>
#include <iostream>
#include <iterator>
#include <stdexcept>
#include <string>

#include "phonemizer/phonememap.h"
#include "phonemizer/training/cmulexicon.h"
#include "phonemizer/training/modeltrainer.h"
#include "util/stringutil.h"

namespace {

using vxtts::TrainingWord;

// Lines of a word, a tab and its phonemes, or the data of festlex-cmu.
std::vector<TrainingWord> read_words(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  const std::string text{std::istreambuf_iterator<char>(file), {}};
  // Tells of a file that didn't open. Reading through the iterators doesn't change the stream's
  // state, so an empty file gives an empty list of words.
  if (!file) throw std::runtime_error("can't read " + path);
  std::vector<TrainingWord> words;
  // The first line decides the format: data of festlex-cmu begins with MNCL, and anything else is
  // read as words with tabs.
  if (vxtts::starts_with(text, "MNCL\n")) {
    // The loop keeps the returned list alive until its end, so the readings can be moved out of
    // it.
    for (vxtts::CmuReading& reading : vxtts::read_cmu_lexicon(text))
      words.push_back({std::move(reading.word), std::move(reading.phonemes)});
    return words;
  }
  const vxtts::PhonemeMap ids;
  for (const std::string& line : vxtts::split_at('\n', text)) {
    const size_t tab = line.find('\t');
    // Passes over empty lines and others without a tab, with no message.
    if (tab == line.npos) continue;
    words.push_back({line.substr(0, tab), ids.text_to_phonemes(std::string_view(line).substr(tab + 1))});
  }
  return words;
}

}  // namespace

int main(int argc, char** argv) {
  if (argc != 3) {
    std::cerr
        << "usage: train_guesser LEXICON STEM\n"
           "Writes STEM.fst, STEM.fsa and STEM.fst_isyms. A line of the lexicon is a word, a tab and the\n"
           "ids of its phonemes, stress marks before them: \"ahead<tab>210 99 3 237 203 224\".\n";
    return 2;
  }
  try {
    const std::vector<TrainingWord> words = read_words(argv[1]);
    // The test comes before the training, so if it throws, train_pronunciation_model isn't called.
    // The model that is written then learns from the full list of words.
    std::cout << "Phonemes right in words not trained on: " << 100 * vxtts::test_pronunciation_model(words)
              << " %\n";
    vxtts::train_pronunciation_model(words, argv[2]);
  } catch (const std::exception& error) {
    std::cerr << "train_guesser: " << error.what() << '\n';
    return 1;
  }
}
