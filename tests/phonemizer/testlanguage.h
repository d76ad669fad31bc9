/*
 * Builds a language database for tests from a few strings, and reads and writes its phonemes as
 * letters. The constructor puts the alphabet, the onsets and the caller's dictionaries into a
 * TestDatabase, adds the lexicon lines through a writer, and then opens the file again for the
 * tests. The letters map is fetched last, and read() and write() translate with it.
 */
#pragma once

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>

#include "phonemizer/lexiconsource.h"
#include "phonemizer/ttsdictdb.h"
#include "tests/testing/testdatabase.h"
#include "util/stringutil.h"

namespace vxtts {

// A small language whose phonemes are its letters. "'", "\"" and "," are stress marks, "." and "-" the
// boundaries of syllables and word parts: "'h u s - , b o . t".
class TestLanguage {
 public:
  // The dictionaries as dictdb/databasebuilder.h describes them, the lexicon as phonemizer/lexiconsource.h
  // does, and the consonants that a syllable may begin with.
  explicit TestLanguage(std::string_view locale, std::string_view lexicon = "",
                        std::initializer_list<const char*> onsets = {}, std::string_view dictionaries = "")
      : file_(alphabet() + onset_map(onsets) + std::string(dictionaries), locale) {
    {
      // The enclosing block ends the writer before the file is opened again below. The 100 passed
      // with each line is the frequency of a line that names none.
      ttsdictdb writer{std::string(locale), file_.path(), VXDBMode::read_write};
      for (const std::string& line : split_at('\n', lexicon))
        if (!add_lexicon_source_line(writer, writer.phoneme_map("letters"), line, 100))
          throw std::runtime_error("bad line: " + line);
    }
    database_ = std::make_unique<ttsdictdb>(std::string(locale), file_.path());
    letters_ = database_->phoneme_map("letters");
  }

  const ttsdictdb& operator*() const { return *database_; }
  // Gives a database that can be changed even from a const TestLanguage, which tests need to call
  // set_override_db.
  ttsdictdb* operator->() const { return database_.get(); }
  const std::string& path() const { return file_.path(); }

  PhonemeList read(std::string_view phonemes) const { return letters_.text_to_phonemes(phonemes); }
  std::string write(const PhonemeList& phonemes) const { return letters_.phonemes_to_text(phonemes, true); }

 private:
  static std::string onset_map(std::initializer_list<const char*> onsets) {
    std::string source;
    // Without onsets not even the heading is written. Otherwise each onset is a key of ids with an
    // empty value: "s t r" becomes 119 120 118 and a tab.
    if (onsets.size()) source = "@@ phonemeseqmap syll_init_ccluster | phoneme-sequences\n";
    for (const std::string_view onset : onsets) {
      for (const char c : onset) source += c == ' ' ? " " : std::to_string(101 + c - 'a');
      source += "\t\n";
    }
    return source;
  }

  // The letters a to z have the ids 101 to 126. The vowels, y among them, go into the nucleus set
  // and the others into the consonants; j is in nonsylvow as well.
  static std::string alphabet() {
    std::string source = "@@ phonememap letters | alphabet\n1\t,\n2\t\"\n3\t'\n99\t.\n100\t-\n";
    std::string nuclei, consonants;
    for (char c = 'a'; c <= 'z'; ++c) {
      const std::string id = std::to_string(101 + c - 'a');
      source += id + "\t" + c + "\n";
      (std::string_view("aeiouy").find(c) == std::string_view::npos ? consonants : nuclei) += id + "\n";
    }
    return source + "@@ phonememap nucleus | ids set\n" + nuclei + "@@ phonememap consonants | ids set\n" +
           consonants + "@@ phonememap nonsylvow | ids set\n110\n";  // j
  }

  // Declared before database_, so that it is built first and outlives the database opened on its
  // path.
  TestDatabase file_;
  std::unique_ptr<ttsdictdb> database_;
  PhonemeMap letters_;
};

}  // namespace vxtts
