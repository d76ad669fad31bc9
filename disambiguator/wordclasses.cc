/*
 * Decides between the readings of homographs by testing the words around them. The text is split
 * into words once, and for each word in the homograph dictionary the table of readings is searched
 * from the top. The first reading whose pattern and tests all hold supplies the role. The roles
 * are collected as ranges of the unchanged text and applied together at the end, so one decision
 * doesn't influence the next.
 */
#include "disambiguator/wordclasses.h"

#include <algorithm>

#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

using wordclasses::Neighbour;

class Sentence {
 public:
  Sentence(const disambiguator_general& language, const Speechtext& text, const DBDict& homographs)
      : language_(language), words_(language.tokenize_words(text)), homographs_(homographs) {}

  const std::vector<match>& words() const { return words_; }
  bool is_homograph(size_t word) const { return homographs_.contains(words_[word].text()); }

  // Unused places in the array of tests have the kind `none` and pass, so a reading without tests
  // fits on its word pattern alone.
  bool fits(const Reading& reading, size_t word) const {
    return language_.finds(reading.word, words_[word].text()) &&
           std::all_of(std::begin(reading.tests), std::end(reading.tests),
                       [&](const Neighbour& test) { return passes(test, word); });
  }

 private:
  bool passes(const Neighbour& test, size_t word) const {
    if (test.test == Neighbour::Test::none) return true;
    const size_t other = word + test.at;  // wraps around before the first word
    // For word 0 and `at` -1 the index becomes the largest `size_t`, which is not below the size:
    // `missing(-1)` passes and `exists(-1)` fails.
    if (test.test == Neighbour::Test::exists) return (other < words_.size()) == test.holds;
    return other < words_.size() && holds(test, other) == test.holds;
  }

  bool holds(const Neighbour& test, size_t word) const {
    const std::string_view text = words_[word].text();
    switch (test.test) {
      case Neighbour::Test::is:
        // The group keeps both anchors on every alternative. Without it, "en|et" would mean
        // "begins with en" or "ends with et".
        return language_.finds("^(?i)(?:" + std::string(test.what) + ")$", text);
      case Neighbour::Test::ends:
        return language_.finds("(?:" + std::string(test.what) + ")$", text);
      case Neighbour::Test::capitalised:
        return language_.finds("^[{U}][{l}]+$", text);
      case Neighbour::Test::first_tag:
        return language_.word_first_tag_is(text, test.what);
      case Neighbour::Test::any_tag:
        return language_.word_has_tag(text, test.what);
      case Neighbour::Test::homograph:
        return is_homograph(word);
      case Neighbour::Test::first_word:
        return text == words_[0].text();
      default:
        return true;
    }
  }

  const disambiguator_general& language_;
  // The matches point into the text given to the constructor, so that text must stay alive and
  // unchanged while they are used.
  const std::vector<match> words_;
  const DBDict& homographs_;
};

}  // namespace

Speechtext read_classes(const disambiguator_general& language, Speechtext text, std::string_view dict,
                        const Reading* readings, size_t count) {
  const DBDict& homographs = language.dict(dict);
  // Without the dictionary no word counts as a homograph, and the text goes back as it came.
  if (homographs.is_null()) return text;
  const Sentence sentence(language, text, homographs);
  std::list<SpeechtextRoleTag> tags;
  for (size_t word = 0; word < sentence.words().size(); ++word) {
    if (!sentence.is_homograph(word)) continue;
    // The first fit wins, so a narrow reading must stand before a broader one that would also fit.
    const Reading* const found =
        std::find_if(readings, readings + count, [&](const Reading& r) { return sentence.fits(r, word); });
    if (found == readings + count) continue;
    const match& range = sentence.words()[word];
    // The tag needs an offset, which is the distance of the match from the start of the text's
    // buffer.
    tags.push_back({static_cast<int32_t>(range.start() - text.text().data()),
                    static_cast<uint32_t>(range.length()), false, found->role});
  }
  return tags.empty() ? text : tag_roles(text, tags);
}

}  // namespace vxtts
