/*
 * Checks how words are pronounced from a finite-state model when they are not looked up in a
 * lexicon. A helper class writes a tiny model, its constraints and its letter table next to a
 * temporary database, and the tests open that database and guess words. They cover the readings
 * themselves, characters that the model doesn't know, loading and sharing of the files, and files
 * with damaged bytes.
 */
#include "phonemizer/guesser.h"

#include <fst/fstlib.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <iterator>

#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

using Arc = fst::StdArc;

// "é" is in both sections and reads as b in "aé", so xenographs goes before commonXenographs. The
// entry for "b" must not be used while the model itself can read b. The "?" in the replacement of
// "çé" is no letter of the model and falls away, which leaves a and b.
constexpr char dictionaries[] =
    "@@ xenographs\né\tb\nçé\ta?b\nb\tc\n"
    "@@ commonXenographs\né\ta\nñññ\tb\n";

// A model that stresses a word's first phoneme and reads the letters a to f.
class TestModel {
 public:
  explicit TestModel(std::string_view dicts = dictionaries) : database_(dicts, "xx_xx") {
    // State 0 has a single arc, which takes no letter and writes 3, and the letters are read in
    // state 1. A word with readable letters thus gets exactly one 3, at its start.
    fst::VectorFst<Arc> model;
    model.AddStates(2);
    model.SetStart(0);
    model.SetFinal(0, 0);
    model.SetFinal(1, 0);
    model.AddArc(0, Arc(0, 3, 0, 1));
    // The label 0 means "nothing" in OpenFst, so f is read but gives no phoneme. Lower costs win:
    // on its own, the model reads c as 103 at cost 0 rather than as 104 at cost 1.
    const auto read = [&](char letter, int phoneme, float cost) {
      model.AddArc(1, Arc(letter, phoneme, cost, 1));
    };
    read('a', 101, 0);
    read('b', 102, 0);
    read('c', 103, 0);
    read('c', 104, 1);
    read('d', 105, 0);
    read('d', 106, 8);
    read('e', 107, 0);
    read('e', 108, 1);
    read('f', 0, 0);
    write<fst::ConstFst<Arc>>(model, ".fst");

    fst::VectorFst<Arc> allowed;
    allowed.SetStart(allowed.AddState());
    allowed.SetFinal(0, 0);
    // Accepts these phonemes in any order and number. For c the cheaper 103 is ruled out and 104
    // is taken; for d only 106 is left, despite its cost of 8. Neither reading of e is allowed,
    // and the test then expects the model's own best one, 107.
    for (const int label : {3, 101, 102, 104, 106}) allowed.AddArc(0, Arc(label, label, 0, 0));
    write<fst::VectorFst<Arc>>(allowed, ".fsa");

    // The table must give each letter the number that the model's arcs use, which is its character
    // code; 0 is kept for the empty label.
    std::ofstream letters(path(".fst_isyms"));
    letters << "<eps> 0\n";
    for (char letter = 'a'; letter <= 'f'; ++letter) letters << letter << ' ' << int{letter} << '\n';
  }

  std::string path(std::string_view extension) const {
    return database_.folder() + "/xx_xx" + std::string(extension);
  }
  template <typename Kind>
  void write(const fst::VectorFst<Arc>& content, std::string_view extension) const {
    std::ofstream file(path(extension), std::ios::binary);
    fst::FstWriteOptions options;
    options.align = true;  // or the library warns that it can't map the file
    Kind(content).Write(file, options);
  }
  ttsdictdb open() const { return {"xx_xx", database_.path()}; }

 private:
  TestDatabase database_;
};

std::string guess(const ttsdictdb& database, std::string_view word) {
  return PhonemeMap().phonemes_to_text(guess_pronunciation_fst(database, word));
}

TEST(Guesser, PronouncesWords) {
  const TestModel model;
  const ttsdictdb database = model.open();
  // Equal neighbours merge into one phoneme, so "aab" gives a single 101. This happens after
  // silent letters are gone, as "afa" shows, while the b in "aba" keeps the two apart. Bytes that
  // are not valid UTF-8 and a zero byte end the reading, so the b behind them isn't heard. The
  // zero byte needs the explicit length of 3, or the literal would end at it.
  const struct {
    std::string_view word, phonemes;
  } cases[] = {
      {"ab", "3 101 102"},
      {"AB", "3 101 102"},
      {"", ""},
      {"aab", "3 101 102"},
      {"aba", "3 101 102 101"},
      {"afa", "3 101"},  // the same phoneme, from letters apart
      // Characters that the model can't read.
      {"a7b", "3 101 102"},
      {"aé", "3 101 102"},
      {"çéa", "3 101 102 101"},
      {"ççé", "3 101 102"},
      {"ñññ", "3 102"},
      {"ññ", ""},
      {"a\xC3(b", "3 101"},
      {std::string_view("a\0b", 3), "3 101"},
      // The constraints don't allow the best reading of c, nor a likely one of d, nor any of e.
      {"ac", "3 101 104"},
      {"ad", "3 101 106"},
      {"ae", "3 101 107"},
  };
  for (const auto& c : cases) EXPECT_EQ(guess(database, c.word), c.phonemes) << c.word;
  // The 250 letters a merge into one 101, so the first nine characters already show the change to
  // b. The rest of the result is left open.
  const std::string longer = guess(database, std::string(250, 'a') + std::string(250, 'b'));
  EXPECT_EQ(longer.substr(0, 9), "3 101 102");
}

TEST(Guesser, DoesWithoutReplacements) {
  const TestModel model("");
  EXPECT_EQ(guess(model.open(), "aéb"), "3 101 102");
}

TEST(Guesser, LoadsCompleteModelsOnly) {
  const TestModel model;
  // Takes away one of the three files at a time. The same database object must fail first and then
  // load once the file is back, so a failure may not be remembered.
  for (const char* extension : {".fst", ".fsa", ".fst_isyms"}) {
    const std::string path = model.path(extension);
    std::filesystem::rename(path, path + ".away");
    const ttsdictdb database = model.open();
    EXPECT_FALSE(database.load_fst());
    try {
      guess(database, "a");
      ADD_FAILURE() << "guessed without " << extension;
    } catch (const std::runtime_error& error) {
      EXPECT_STREQ(error.what(), "Cannot load FST for xx_xx");
    }
    std::filesystem::rename(path + ".away", path);
    EXPECT_TRUE(database.load_fst()) << "a failure is not for ever";
  }
}

TEST(Guesser, SharesModels) {
  const TestModel model;
  const ttsdictdb one = model.open(), other = model.open();
  // Both must have loaded before the comparison, so that it concerns two real models.
  ASSERT_TRUE(one.load_fst() && other.load_fst());
  EXPECT_EQ(one.model(), other.model());
}

// A model with any byte wrong is refused or read, and never brings the process down.
TEST(Guesser, SurvivesDamagedModels) {
#ifdef __SANITIZE_ADDRESS__
  GTEST_SKIP() << "The sanitiser ends the program where an allocation of a damaged size should throw.";
#endif
  const TestModel model("");
  for (const char* extension : {".fst", ".fsa"}) {
    const std::string path = model.path(extension);
    std::ifstream file(path, std::ios::binary);
    const std::string sound{std::istreambuf_iterator<char>(file), {}};
    // The library reports damaged files on the error stream, which would flood the test's output.
    testing::internal::CaptureStderr();
    for (size_t i = 0; i < sound.size(); ++i) {
      std::string damaged = sound;
      // Changes one byte per round: its lowest bit where the index is a multiple of 3, and all its
      // bits elsewhere. Small changes keep numbers plausible, large ones make sizes and offsets
      // huge. Only std::runtime_error is accepted below; another exception fails the test.
      damaged[i] ^= i % 3 ? 0xFF : 0x01;
      std::ofstream(path, std::ios::binary) << damaged;
      try {
        guess(model.open(), "abcdef");
      } catch (const std::runtime_error&) {
      }
    }
    testing::internal::GetCapturedStderr();
    // The sound content goes back before the other file is damaged, so just one file is wrong at a
    // time. The temporary stream closes at the end of the statement, before the file is read
    // again.
    std::ofstream(path, std::ios::binary) << sound;
    EXPECT_EQ(guess(model.open(), "ab"), "3 101 102");
  }
}

}  // namespace
}  // namespace vxtts
