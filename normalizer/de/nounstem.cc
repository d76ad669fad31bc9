/*
 * Leads a German noun form back to its lexicon entry by cutting endings, trying foreign singulars
 * and finally replacing umlauts; a candidate counts only if main_tags calls it a noun.
 */
#include "normalizer/de/nounstem.h"

#include <string>

namespace vxtts {
namespace {

struct Ending {
  const char* pattern;
  size_t cut;  // characters at the end, whichever alternative matched
};

constexpr Ending endings[] = {{"(ien|ern|nissen|nisses)$", 3}, {"(e[nrs]|ns|nisse)$", 2}, {"[sne]$", 1}};

}  // namespace

Speechtext german_noun_stem(const LanguageRules& language, Speechtext word) {
  const auto is_noun = [&](std::string_view candidate) {
    return language.main_tags(candidate).find("/NN/") != std::string::npos;
  };
  // Reads word by reference, so once the umlauts are replaced below, the same lambda works on the
  // new spelling.
  const auto without_ending = [&](const Ending& ending) {
    std::string stem;
    if (language.finds(ending.pattern, word)) {
      stem = word.text().substr(0, word.size() - ending.cut);
      if (!is_noun(stem)) stem.clear();
    }
    return stem;
  };

  if (is_noun(word.text())) return word;
  for (const Ending& ending : endings) {
    // "Studien" is a form of "Studium".
    if (ending.cut == 1 && language.finds("en$", word)) {
      const std::string stem = word.text().substr(0, word.size() - 2);
      for (const char* singular : {"um", "a", "us", "on", "is"})
        if (is_noun(stem + singular)) return Speechtext(stem + singular);
      return {};
    }
    std::string stem = without_ending(ending);
    if (!stem.empty()) return Speechtext(std::move(stem));
  }
  if (language.finds("i$", word)) {
    std::string singular = word.text().substr(0, word.size() - 1) + "us";
    if (is_noun(singular)) return Speechtext(std::move(singular));
  }

  static constexpr Rule umlauts[] = {
      if_found("[äöüÖÄÜ]"), whole("ä", "a"), whole("ö", "o"), whole("ü", "u"),
      whole("Ä", "A"),      whole("Ö", "O"), whole("Ü", "U"),
  };
  const std::string as_written = word.text();
  word = language.run<umlauts>(std::move(word));
  // If no umlaut was replaced, the same endings have already been tried.
  if (word.text() == as_written) return {};
  if (is_noun(word.text())) return word;
  // Words in "en" have returned from the first loop, so their foreign singulars need no second
  // look.
  for (const Ending& ending : endings) {
    std::string stem = without_ending(ending);
    if (!stem.empty()) return Speechtext(std::move(stem));
  }
  return {};
}

}  // namespace vxtts
