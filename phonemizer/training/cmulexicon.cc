/*
 * Parses a pronunciation lexicon, one bracketed entry a line, into words, tags and phoneme lists.
 * read_cmu_lexicon cuts the text into lines and gives each entry to a new LineReader, which eats
 * its line from the front and throws at the first thing that doesn't fit. Stress is settled only
 * when the whole word is read, as it depends on which syllable is the last. One bad line ends the
 * whole read, with no readings returned.
 */
#include "phonemizer/training/cmulexicon.h"

#include <stdexcept>
#include <unordered_map>

namespace vxtts {
namespace {

constexpr int32_t secondary_stress = 1;
constexpr int32_t main_stress = 3;

const std::unordered_map<std::string_view, int32_t> phoneme_ids = {
    {"iy", 201}, {"ih", 202}, {"eh", 203}, {"ae", 204}, {"aa", 205}, {"ao", 206}, {"uh", 207}, {"uw", 208},
    {"ah", 209}, {"ax", 210}, {"er", 211}, {"ey", 212}, {"ay", 213}, {"oy", 214}, {"aw", 215}, {"ow", 216},
    {"p", 221},  {"b", 222},  {"t", 223},  {"d", 224},  {"k", 225},  {"g", 226},  {"ch", 227}, {"jh", 228},
    {"f", 229},  {"v", 230},  {"th", 231}, {"dh", 232}, {"s", 233},  {"z", 234},  {"sh", 235}, {"zh", 236},
    {"hh", 237}, {"m", 238},  {"n", 239},  {"ng", 240}, {"l", 241},  {"r", 242},  {"w", 243},  {"y", 244},
};

// Reads lines like ("abacus" nil (((ae) 1) ((b ax) 0) ((k ax s) 0))).
class LineReader {
 public:
  // The reader keeps only a view, so the line must outlive it. stressed_ isn't cleared by read(),
  // so each line needs its own reader.
  explicit LineReader(std::string_view line) : rest_(line) {}

  CmuReading read() {
    CmuReading reading;
    expect('(');
    expect('"');
    const size_t quote = rest_.find('"');
    if (quote == rest_.npos) throw std::runtime_error("a word without its closing quote");
    reading.word = rest_.substr(0, quote);
    rest_.remove_prefix(quote + 1);
    reading.tag = symbol();
    if (reading.tag == "nil") reading.tag.clear();
    expect('(');
    while (skip('(')) read_syllable(reading.phonemes);
    expect(')');
    expect(')');
    set_stress(reading.phonemes);
    return reading;
  }

 private:
  void read_syllable(PhonemeList& phonemes) {
    if (!phonemes.empty()) phonemes.emplace_back(syllable_boundary);
    // Taken after the boundary is added, so that stress lands on a phoneme and not on the
    // boundary.
    const size_t first = phonemes.size();
    expect('(');
    while (!skip(')')) {
      const std::string_view name = symbol();
      const auto id = phoneme_ids.find(name);
      if (id == phoneme_ids.end())
        throw std::runtime_error("an unknown phoneme \"" + std::string(name) + "\"");
      phonemes.emplace_back(id->second);
    }
    if (phonemes.size() == first) throw std::runtime_error("an empty syllable");
    // Any mark but "0" counts as stress, secondary for now; set_stress raises one to main.
    if (symbol() != "0") {
      phonemes[first].stress = secondary_stress;
      stressed_.push_back(first);
    }
    last_syllable_ = first;
    expect(')');
  }

  // The data doesn't tell main from secondary stress. The main one mostly is the last, but not on the last
  // syllable: academic, aardvark.
  void set_stress(PhonemeList& phonemes) {
    // With stress on syllables 1 and 3 of 4, the third becomes main and the first stays secondary.
    // With stress on both of two, the last leaves the list but keeps its secondary stress, and the
    // first becomes main. A single stress stays in the list, even on the last syllable.
    if (stressed_.size() > 1 && stressed_.back() == last_syllable_) stressed_.pop_back();
    if (!stressed_.empty()) phonemes[stressed_.back()].stress = main_stress;
  }

  bool skip(char c) {
    while (!rest_.empty() && rest_.front() == ' ') rest_.remove_prefix(1);
    if (rest_.empty() || rest_.front() != c) return false;
    rest_.remove_prefix(1);
    return true;
  }
  void expect(char c) {
    if (!skip(c)) throw std::runtime_error(std::string("no \"") + c + "\" where one is needed");
  }
  std::string_view symbol() {
    rest_.remove_prefix(std::min(rest_.find_first_not_of(' '), rest_.size()));
    // The character that ends the name stays, so the ")" behind "ae" is there for the next skip.
    const std::string_view found = rest_.substr(0, rest_.find_first_of(" ()\""));
    if (found.empty()) throw std::runtime_error("no name where one is needed");
    rest_.remove_prefix(found.size());
    return found;
  }

  std::string_view rest_;
  std::vector<size_t> stressed_;  // where the stressed syllables begin
  size_t last_syllable_ = 0;
};

}  // namespace

std::vector<CmuReading> read_cmu_lexicon(std::string_view text) {
  std::vector<CmuReading> readings;
  for (int number = 1; !text.empty(); ++number) {
    const size_t length = std::min(text.find('\n'), text.size());
    const std::string_view line = text.substr(0, length);
    text.remove_prefix(std::min(length + 1, text.size()));
    // The data begins with a line that names its format.
    if (line.empty() || line == "MNCL") continue;
    try {
      readings.push_back(LineReader(line).read());
    } catch (const std::runtime_error& error) {
      throw std::runtime_error("line " + std::to_string(number) + " has " + error.what());
    }
  }
  return readings;
}

}  // namespace vxtts
