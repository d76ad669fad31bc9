/*
 * Turns a language's lists of consonants, vowels and initial clusters into case-insensitive
 * regular expressions once, at construction, so that each question about a word is only a search.
 */
#include "phonemizer/letterclasses.h"

#include <string>

namespace vxtts {
namespace {

std::string any_of(const DBDict& letters) {
  // Without initial clusters, no word begins with one.
  return "(" + (letters.is_null() ? "(?!)" : letters.join()) + ")";
}

}  // namespace

// Both letter lists are required, but the clusters are fetched with find, as they may be missing.
LetterClasses::LetterClasses(const OpenDicts& dicts)
    : consonants_("(?i)^" + any_of(dicts.get("grapheme_consonants")) + "+$"),
      vowels_("(?i)^" + any_of(dicts.get("grapheme_vowels")) + "+$"),
      two_consonants_("(?i)^" + any_of(dicts.get("grapheme_consonants")) + "{2,}"),
      onset_("(?i)^" + any_of(dicts.find("grapheme_init_cons_clusters")) +
             any_of(dicts.get("grapheme_vowels"))) {}

}  // namespace vxtts
