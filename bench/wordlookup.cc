// Pronunciations of words, each from another source.
#include <benchmark/benchmark.h>

#include <string>

#include "phonemizer/wordlookup.h"
#include "tests/phonemizer/testlanguage.h"

namespace vxtts {
namespace {

constexpr char words[] =
    "station ['s t e . s o n] /NN/SIN/\nplay ['p l e] /VB/\nplay ['p l e] /NN/ freq:200\n"
    "play ['p l e] /JJ/ freq:300\nb ['b i] part:alpha\nt ['t i] part:alpha\ns ['e s] part:alpha\n";
constexpr char letters[] = "@@ grapheme_consonants | set\nb\ns\nt\n@@ grapheme_vowels | set\na\ne\ni\no\nu\n";

void look_up(benchmark::State& state, const char* word, const char* tags) {
  const TestLanguage language("en_us", words, {"s", "t"}, letters);
  for (auto _ : state) benchmark::DoNotOptimize(lookup_word_pronunciation(*language, word, tags));
}
BENCHMARK_CAPTURE(look_up, listed, "station", "/NN/");
BENCHMARK_CAPTURE(look_up, several_readings, "play", "/NN/SIN/");
BENCHMARK_CAPTURE(look_up, spelled, "bts", "/PM/");

// The English lexicon, split as German compounds are: a search in a hundred thousand words.
void split(benchmark::State& state, const char* word) {
  const ttsdictdb database("de_de", std::string(VXTTS_DATA_DIR) + "/en_us.db");
  for (auto _ : state) {
    CompoundSplitter splitter(database, word, "word full", "", 1000, false, SplitMode::regular);
    splitter.split(0, splitter.char_count());
    benchmark::DoNotOptimize(splitter.choose_best());
  }
}
BENCHMARK_CAPTURE(split, two_parts, "kitchentable");
BENCHMARK_CAPTURE(split, four_parts, "kitchentableconstruction");
BENCHMARK_CAPTURE(split, unlisted, "qvoxibrantzelotrim");
BENCHMARK_CAPTURE(split, unlisted_end, "kitchentableconstructionqx");

}  // namespace
}  // namespace vxtts
