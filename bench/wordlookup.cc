// Pronunciations of words, each from another source.
#include <benchmark/benchmark.h>

#include <filesystem>
#include <string>

#include "phonemizer/lexiconsource.h"
#include "phonemizer/wordlookup.h"
#include "tests/phonemizer/testlanguage.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "play" has three readings that differ in their tags, and the single letters are marked as parts
// for spelling.
constexpr char words[] =
    "station ['s t e . s o n] /NN/SIN/\nplay ['p l e] /VB/\nplay ['p l e] /NN/ freq:200\n"
    "play ['p l e] /JJ/ freq:300\nb ['b i] part:alpha\nt ['t i] part:alpha\ns ['e s] part:alpha\n";
constexpr char letters[] = "@@ grapheme_consonants | set\nb\ns\nt\n@@ grapheme_vowels | set\na\ne\ni\no\nu\n";

// The language is set up once, before the loop, so only the look-up is timed.
void look_up(benchmark::State& state, const char* word, const char* tags) {
  const TestLanguage language("en_us", words, {"s", "t"}, letters);
  for (auto _ : state) benchmark::DoNotOptimize(lookup_word_pronunciation(*language, word, tags));
}
BENCHMARK_CAPTURE(look_up, listed, "station", "/NN/");
BENCHMARK_CAPTURE(look_up, several_readings, "play", "/NN/SIN/");
// "bts" is not in the list above, but its three letters are.
BENCHMARK_CAPTURE(look_up, spelled, "bts", "/PM/");

// The English lexicon with joints and endings, split as German compounds are: a search in a hundred thousand
// words.
class Compounds {
 public:
  Compounds() {
    // Works on a copy in a temporary folder, as the lines below are written into the database.
    std::filesystem::copy_file(std::string(VXTTS_DATA_DIR) + "/en_us.db", path_);
    ttsdictdb writer("de_de", path_, VXDBMode::read_write);
    const PhonemeMap alphabet = writer.phoneme_map("ipa");
    // Makes one source line for each text, such as "ung [ə] /NN+PL/VB->NN/ part:ending". They all
    // get the same sound, since the search is what is measured.
    const auto add = [&](const char* part, const char* tags, std::string_view texts) {
      for (const std::string& text : split_whitespace(texts))
        add_lexicon_source_line(writer, alphabet, text + " [ə] " + tags + " part:" + part, 100);
    };
    add("ending", "/NN+PL/VB->NN/", "e em en er ern es est et in ing ings lich n s st t te ten ung ungen");
    add("interfix", "", "- e en er es n s");
    add("prefix", "", "an auf aus be de dis ent er ge in over pre re un ver vor");
  }
  // Opens the copy anew for each benchmark, after the constructor's writer is gone.
  ttsdictdb open() const { return ttsdictdb("de_de", path_); }

 private:
  // Must stand before `path_`, which is made from it; it is also destroyed after it.
  const TemporaryFolder folder_;
  const std::string path_ = folder_.path("de_de.db");
};

// The copy is made once and shared by all the words below, outside the timed loop.
void split(benchmark::State& state, const char* word) {
  static const Compounds compounds;
  const ttsdictdb database = compounds.open();
  for (auto _ : state) benchmark::DoNotOptimize(split_word_pronunciation(database, word, "", "full", {}));
}
BENCHMARK_CAPTURE(split, two_parts, "kitchentable");
BENCHMARK_CAPTURE(split, four_parts, "kitchentableconstruction");
// Splits into kitchen, s, table, construction, s, worker and en, so both interfixes and an ending
// from the lists above are needed.
BENCHMARK_CAPTURE(split, joints_and_ending, "kitchenstableconstructionsworkeren");
BENCHMARK_CAPTURE(split, hyphens, "kitchen-TV-table-construction");
BENCHMARK_CAPTURE(split, unlisted, "qvoxibrantzelotrim");
// The letters "qx" are in none of the added parts. Here they come after a start that can be split,
// and in the next case between two such stretches.
BENCHMARK_CAPTURE(split, unlisted_end, "kitchentableconstructionqx");
BENCHMARK_CAPTURE(split, unlisted_middle, "understandingqxinformationsinteresten");

// The last resort.
void guess(benchmark::State& state, const char* word) {
  // Uses the English database as it is, without the parts added for the compounds.
  const ttsdictdb database("en_us", std::string(VXTTS_DATA_DIR) + "/en_us.db");
  for (auto _ : state) benchmark::DoNotOptimize(lookup_word_pronunciation(database, word, ""));
}
BENCHMARK_CAPTURE(guess, short_word, "zelot");
BENCHMARK_CAPTURE(guess, long_word, "qvoxibrantzelotrim");

}  // namespace
}  // namespace vxtts
