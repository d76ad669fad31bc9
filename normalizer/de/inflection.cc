/*
 * Finds the lexicon word behind an inflected one by cutting endings and asking main_tags whether
 * the rest is a noun or an adjective. The four public functions try the word as it stands and then
 * differ in the endings they allow. The general noun and the plural go through find_noun, which
 * also tries foreign singulars and the word without umlauts; the singular and the adjective need
 * only cut_ending.
 */
#include "normalizer/de/inflection.h"

#include <initializer_list>
#include <string>

namespace vxtts {
namespace {

// One cut serves all alternatives of a pattern, so "nissen" loses only "sen", the same 3 letters
// as "ien": "Ergebnissen" gives "Ergebnis".
struct Ending {
  const char* pattern;
  size_t cut;  // characters at the end, whichever alternative matched
};
using Endings = std::initializer_list<Ending>;

// What the most frequent reading of a word says.
bool has_tag(const LanguageRules& language, std::string_view word, std::string_view tag) {
  return language.main_tags(word).find(tag) != std::string::npos;
}

// The first word with the tag that is left when an ending is cut off.
Speechtext cut_ending(const LanguageRules& language, const Speechtext& word, std::string_view tag,
                      Endings endings) {
  // A matching ending is not enough: if the rest lacks the tag, the next ending is tried.
  for (const Ending& ending : endings) {
    if (!language.finds(ending.pattern, word)) continue;
    std::string stem = word.text().substr(0, word.size() - ending.cut);
    if (has_tag(language, stem, tag)) return Speechtext(std::move(stem));
  }
  return {};
}

// "Studien" is a form of "Studium", "Radii" of "Radius".
Speechtext foreign_singular(const LanguageRules& language, const Speechtext& word, size_t cut,
                            std::initializer_list<const char*> endings) {
  const std::string stem = word.text().substr(0, word.size() - cut);
  for (const char* ending : endings) {
    if (has_tag(language, stem + ending, "/NN/")) return Speechtext(stem + ending);
  }
  return {};
}

// Tries the endings, from the longest to the single letters, on the word and then on the word without
// umlauts.
Speechtext find_noun(const LanguageRules& language, Speechtext word, Endings long_endings) {
  static constexpr Ending letters{"[sne]$", 1};
  static constexpr Rule umlauts[] = {
      whole("ä", "a"), whole("ö", "o"), whole("ü", "u"), whole("Ä", "A"), whole("Ö", "O"), whole("Ü", "U"),
  };
  Speechtext stem = cut_ending(language, word, "/NN/", long_endings);
  if (!stem.empty()) return stem;
  // Settles a word in "en", found or not; single letters and umlauts are not tried after it.
  // "Studien" loses 2 letters, and "Studi" with "um" is a noun.
  if (language.finds("en$", word)) return foreign_singular(language, word, 2, {"um", "a", "us", "on", "is"});
  stem = language.finds("i$", word) ? foreign_singular(language, word, 1, {"us"})
                                    : cut_ending(language, word, "/NN/", {letters});
  if (!stem.empty() || !language.finds("[äöüÖÄÜ]", word)) return stem;

  word = language.run<umlauts>(std::move(word));
  // The umlaut may be the only mark of the plural, as in "Väter" from "Vater", so the word is
  // tried before its endings are cut.
  if (has_tag(language, word.text(), "/NN/")) return word;
  stem = cut_ending(language, word, "/NN/", long_endings);
  return stem.empty() ? cut_ending(language, word, "/NN/", {letters}) : stem;
}

}  // namespace

Speechtext german_noun_stem(const LanguageRules& language, Speechtext word) {
  if (has_tag(language, word.text(), "/NN/")) return word;
  return find_noun(language, std::move(word), {{"(ien|ern|nissen|nisses)$", 3}, {"(e[nrs]|ns|nisse)$", 2}});
}

Speechtext german_plural_stem(const LanguageRules& language, Speechtext word) {
  if (has_tag(language, word.text(), "/NN/")) {
    // A form that serves both numbers counts as a singular.
    if (has_tag(language, word.text(), "/SIN/")) return {};
    if (has_tag(language, word.text(), "/PLU/")) return word;
  }
  // Leaves out "nisses" and "es", which end a genitive singular.
  return find_noun(language, std::move(word), {{"(ien|ern|nissen)$", 3}, {"(e[nr]|ns|nisse)$", 2}});
}

Speechtext german_singular_stem(const LanguageRules& language, Speechtext word) {
  if (has_tag(language, word.text(), "/NN/") && has_tag(language, word.text(), "/SIN/")) return word;
  // Has no "er", "ern" or umlaut step, so "Häuser" does not lead to "Haus", while "Hauses" does by
  // losing 2 letters.
  return cut_ending(language, word, "/NN/", {{"nisses$", 3}, {"(e[ns]|ns|nisse)$", 2}, {"[se]$", 1}});
}

Speechtext german_adjective_stem(const LanguageRules& language, Speechtext word) {
  if (has_tag(language, word.text(), "/JJ/")) return word;
  // Short cuts come first, so the form closest to the word wins. "schöneren" gets to the last
  // entry, 4 letters, if neither "schönere" nor "schöner" is tagged as an adjective.
  return cut_ending(language, word, "/JJ/",
                    {{"[sne]$", 1}, {"(e[srnm])$", 2}, {"(ere|ste)$", 3}, {"(ere|ste)[snrm]$", 4}});
}

}  // namespace vxtts
