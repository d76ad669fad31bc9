// Turns the word data of two Debian packages into a source of the English lexicon: festlex-cmu has the
// pronunciations, festlex-poslex how often a word is of which part of speech.
#include <algorithm>
#include <cmath>
#include <fstream>
#include <iostream>
#include <iterator>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "phonemizer/phonememap.h"
#include "phonemizer/training/cmulexicon.h"
#include "util/stringutil.h"

namespace {

using vxtts::CmuReading;

// The data's parts of speech and the lexicon's tags.
struct TagRow {
  const char* part;
  const char* tag;
  const char* detail = "";  // a further tag
};
// Several parts of speech share a tag, and count_tags adds up their counts: nn and nns both become
// NN, with SIN and PLU as details. For a part that isn't listed find_tag returns null, and its
// callers pass over it.
constexpr TagRow tag_rows[] = {
    {"nn", "NN", "SIN"}, {"nns", "NN", "PLU"}, {"nnp", "PM"}, {"nnps", "PM"}, {"n", "NN"},   {"vb", "VB"},
    {"vbp", "VB"},       {"vbz", "VB"},        {"vbd", "VB"}, {"vbn", "VB"},  {"vbg", "VB"}, {"v", "VB"},
    {"md", "VB", "AUX"}, {"jj", "JJ"},         {"jjr", "JJ"}, {"jjs", "JJ"},  {"j", "JJ"},   {"rb", "AB"},
    {"rbr", "AB"},       {"rbs", "AB"},        {"wrb", "AB"}, {"rp", "AB"},   {"in", "PP"},  {"to", "PP"},
    {"of", "PP"},        {"cc", "KN"},         {"dt", "DT"},  {"pdt", "DT"},  {"wdt", "DT"}, {"prp", "PN"},
    {"wp", "PN"},        {"ex", "PN"},         {"cd", "RG"},
};

const TagRow* find_tag(std::string_view part) {
  const auto row = std::find_if(std::begin(tag_rows), std::end(tag_rows),
                                [part](const TagRow& r) { return part == r.part; });
  return row == std::end(tag_rows) ? nullptr : row;
}

std::string read_file(const char* path) {
  std::ifstream file(path, std::ios::binary);
  std::string text{std::istreambuf_iterator<char>(file), {}};
  // Reading through the iterators doesn't set the stream's error state, so the state tells of a
  // failed opening and the second test of a file without content.
  if (!file || text.empty()) throw std::runtime_error(std::string("can't read ") + path);
  return text;
}

struct Word {
  std::string tags;  // "/NN/SIN/VB/", the most frequent first
  // Summed over all parts of speech that have a tag, also those too rare to get into tags.
  double count = 0;
};
using Words = std::unordered_map<std::string, Word>;

// A word's parts of speech with the logarithm of how probable the word is for each.
using Parts = std::vector<std::pair<std::string, double>>;

// Reads lines like ("record" ((jj -7.793) (nn -6.684) ) () ).
std::vector<std::pair<std::string, Parts>> read_parts(std::string_view text) {
  std::vector<std::pair<std::string, Parts>> words;
  for (const std::string& line : vxtts::split_at('\n', text)) {
    // The last quote that is followed by a blank and a parenthesis ends the word. In the line
    // above it is at 8, so the word is the 6 characters from 2, and the search for parts starts at
    // 11, the parenthesis before jj.
    const size_t end = line.rfind("\" (");
    if (line.compare(0, 2, "(\"") != 0 || end == line.npos) continue;
    Parts parts;
    for (size_t open = line.find('(', end + 3); open != line.npos; open = line.find('(', open + 1)) {
      const size_t blank = line.find(' ', open);
      const std::string part = line.substr(open + 1, blank - open - 1);
      // The empty list after the parts ends the loop: its parenthesis is followed by a closing
      // one, so the part read there begins with that.
      if (blank == line.npos || part.empty() || part[0] == ')') break;
      // The number's text runs to the end of the line, so parse_number has to stop at the closing
      // parenthesis.
      parts.emplace_back(part, vxtts::parse_number(std::string_view(line).substr(blank + 1)));
    }
    words.emplace_back(line.substr(2, end - 2), std::move(parts));
  }
  return words;
}

// Goes over the rows twice: first for the lowest logarithm of each part of speech, then to turn
// every logarithm into a count relative to it. A word that is listed again replaces its earlier
// entry.
Words count_tags(std::string_view text) {
  const auto rows = read_parts(text);
  // The rarest word of a part of speech was seen once.
  std::unordered_map<std::string, double> lowest;
  for (const auto& [word, parts] : rows) {
    // A new entry starts at 0, which no logarithm of a probability exceeds, so the minimum is
    // right from the first word on.
    for (const auto& [part, log] : parts) lowest[part] = std::min(lowest[part], log);
  }
  Words words;
  for (const auto& [word, parts] : rows) {
    std::map<std::string, double> counts;        // by tag
    std::map<std::string, std::string> details;  // by tag
    double total = 0;
    for (const auto& [part, log] : parts) {
      const TagRow* row = find_tag(part);
      if (!row) continue;
      // The rarest word gets exp(0) = 1. With a lowest value of -11.289 a word at -6.684 gets
      // exp(4.605), about 100. No count is below 1.
      const double count = std::exp(log - lowest[part]);
      counts[row->tag] += count;
      total += count;
      std::string& detail = details[row->tag];
      if (*row->detail && detail.find(row->detail) == detail.npos) detail += std::string(row->detail) + "/";
    }
    std::vector<std::pair<double, std::string>> tags;
    for (const auto& [tag, count] : counts) {
      // A tag needs a tenth of the word's total, a proper name's tag half of it. With 100 for NN,
      // 60 for VB and 10 for JJ the total is 170, and JJ falls out for being below 17.
      if (count >= total * (tag == "PM" ? 0.5 : 0.1)) tags.emplace_back(count, tag);
    }
    if (tags.empty()) continue;
    // Sorting through reverse iterators puts the highest count first.
    std::sort(tags.rbegin(), tags.rend());
    Word entry{"/", total};
    for (const auto& [count, tag] : tags) entry.tags += tag + "/" + details[tag];
    words[word] = std::move(entry);
  }
  return words;
}

// The commonest tags of words by their ending.
class Endings {
 public:
  // Counts the whole tag string of a word under each of its endings of up to four letters, the
  // empty one included. The whole word is not an ending: "cat" counts for "t", "at" and the empty
  // ending.
  explicit Endings(const Words& words) {
    for (const auto& [word, entry] : words) {
      for (size_t length = 0; length <= longest && length < word.size(); ++length) {
        ++counts_[word.substr(word.size() - length)][entry.tags];
      }
    }
  }

  // Tries the longest ending first and shortens it until its commonest tag string was seen at
  // least five times. The empty ending is taken whatever its count, which ends the loop, so at
  // least one word must have been counted.
  std::string tags(const std::string& word) const {
    for (size_t length = std::min(longest, word.size());; --length) {
      const auto found = counts_.find(word.substr(word.size() - length));
      if (found == counts_.end()) continue;
      const auto best = std::max_element(found->second.begin(), found->second.end(),
                                         [](const auto& a, const auto& b) { return a.second < b.second; });
      if (best->second >= least_count || length == 0) return best->first;
    }
  }

 private:
  static constexpr size_t longest = 4;
  static constexpr int least_count = 5;
  std::unordered_map<std::string, std::map<std::string, int>> counts_;
};

// From 0 for the most frequent words to 7500 for those that were never counted.
int rareness(double count) {
  constexpr double total = 1e6;
  // A count of 1 gives 500 * 13.8155, cut to 6907, and 1000 gives 3453. Counts of a million or
  // more are capped and give 0. A counted word thus always costs less than the 7500 of an
  // uncounted one.
  return count > 0 ? static_cast<int>(500 * std::log(total / std::min(count, total))) : 7500;
}

// The tags that go with one of several pronunciations: those of its own part of speech, or for a noun's all
// that the other pronunciations leave.
std::string tags_of_reading(const std::string& tags, const std::string& own,
                            const std::set<std::string>& others) {
  std::string result = "/";
  bool taken = false;
  for (const std::string& tag : vxtts::split_at('/', tags)) {
    if (tag.empty()) continue;
    const bool is_detail = tag == "SIN" || tag == "PLU" || tag == "AUX";
    // A detail keeps the decision made for the tag before it. With "/JJ/NN/SIN/VB/" and readings
    // for NN and VB, the noun gets "/JJ/NN/SIN/", as no reading claims JJ, and the verb gets
    // "/VB/".
    if (!is_detail) taken = tag == own || (own == "NN" && others.count(tag) == 0);
    if (taken) result += tag + "/";
  }
  // When the word's tags don't include the reading's own, the reading still gets a row with that
  // one tag.
  return result.size() > 1 ? result : "/" + own + "/";
}

// Takes the readings word by word and fills two sections side by side, which are written one after
// the other at the end. A word with one reading gets all its tags and a pronunciation without a
// tag; with several, the tag links each pronunciation to its row of the lexicon.
void write_lexicon(const std::vector<CmuReading>& readings, const Words& words, std::ostream& out) {
  const Endings endings(words);
  const vxtts::PhonemeMap ids;
  std::ostringstream pronunciations, lexicon;
  for (auto first = readings.begin(), next = first; first != readings.end(); first = next) {
    // Finds the end of the run of readings of one word. Readings of a word must therefore be
    // neighbours, or they would be handled as separate words.
    next = std::find_if(first, readings.end(), [&](const CmuReading& r) { return r.word != first->word; });
    const auto known = words.find(first->word);
    const std::string tags = known == words.end() ? endings.tags(first->word) : known->second.tags;
    const int cost = rareness(known == words.end() ? 0 : known->second.count);
    const bool is_single = next - first == 1;

    std::set<std::string> parts;
    for (auto reading = first; reading != next; ++reading) {
      const TagRow* row = find_tag(reading->tag);
      if (row) parts.insert(row->tag);
    }
    if (is_single) lexicon << first->word << '\t' << tags << '\n';
    std::vector<std::string> lexicon_rows;
    for (auto reading = first; reading != next; ++reading) {
      const TagRow* row = is_single ? nullptr : find_tag(reading->tag);
      const std::string tag = row ? row->tag : "";
      pronunciations << reading->word << '\t' << tag << '\t' << ids.phonemes_to_text(reading->phonemes)
                     << '\t' << cost << '\n';
      if (!tag.empty()) lexicon_rows.push_back(tags_of_reading(tags, tag, parts));
    }
    // The reading of the word's most frequent tag comes first.
    const auto rank = [&tags](const std::string& row) {
      // Looks for the row's first tag with its slashes: in "/NN/SIN/VB/" a row of NN ranks 0 and
      // one of VB ranks 7. A tag that isn't there gives npos and sorts last.
      return tags.find(row.substr(0, row.find('/', 1) + 1));
    };
    // Stable, so that rows of equal rank keep the order of the readings.
    std::stable_sort(lexicon_rows.begin(), lexicon_rows.end(),
                     [&](const std::string& a, const std::string& b) { return rank(a) < rank(b); });
    for (const std::string& row : lexicon_rows) lexicon << first->word << '\t' << row << '\n';
  }
  out << "@@ pronunciations | pronunciations\n"
      << pronunciations.str() << "\n@@ word full | lexicon\n"
      << lexicon.str();
}

}  // namespace

int main(int argc, char** argv) {
  if (argc != 4) {
    std::cerr << "usage: english_lexicon CMUDICT POSLEX SOURCE\n";
    return 2;
  }
  try {
    std::ofstream source(argv[3]);
    write_lexicon(vxtts::read_cmu_lexicon(read_file(argv[1])), count_tags(read_file(argv[2])), source);
    // A failed opening or write stays in the stream's state, so this one test after the flush
    // covers them all.
    if (!source.flush()) throw std::runtime_error(std::string("can't write ") + argv[3]);
  } catch (const std::exception& error) {
    std::cerr << "english_lexicon: " << error.what() << '\n';
    return 1;
  }
}
