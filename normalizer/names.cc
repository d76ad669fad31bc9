/*
 * Judges a capitalised word by the name and title lists first, and by its absence from the lexicon
 * second. The checks differ in what that absence proves: behind a title it is enough, but behind
 * initials the initials themselves must not be a known word either.
 */
#include "normalizer/names.h"

#include <algorithm>
#include <string>

#include "util/stringutil.h"

namespace vxtts {

bool is_name_or_title(const LanguageRules& language, std::string_view word) {
  // Titles are sought among the values of titleDict, so a word that is just a key there does not
  // count.
  return language.is_proper_name(word) || language.dict("titleDict").contains_value(word);
}

bool continues_sentence(const LanguageRules& language, std::string_view word) {
  if (is_name_or_title(language, word) ||
      language.finds(R"(^([{U}]\.[{U}]|[{U}]{2,}|(?:[{U}]+[- ])?[0-9]))", word))
    return true;
  return language.finds("^de_", language.locale()) &&
         (language.word_first_tag_is(word, "NN") || is_unknown_word(language, word));
}

bool is_surname(const LanguageRules& language, std::string_view word) {
  return is_name_or_title(language, word) || is_unknown_word(language, word);
}

bool is_name_behind_initials(const LanguageRules& language, std::string_view initials,
                             std::string_view word) {
  if (is_name_or_title(language, word)) return true;
  if (!is_unknown_word(language, word)) return false;
  // "J.K" is looked up as "JK" and "U.S" as "US". If one of the three lists has it, the dot
  // belongs to an abbreviation and the answer is false.
  std::string letters(initials);
  letters.erase(std::remove_if(letters.begin(), letters.end(), [](char c) { return c == ' ' || c == '.'; }),
                letters.end());
  for (std::string_view words : {"word full", "word init", "initset"})
    if (language.dict(words).contains(letters)) return false;
  return true;
}

bool is_unknown_word(const LanguageRules& language, std::string_view word) {
  const DBDict& lexicon = language.dict("word full");
  return !lexicon.contains(word) && !lexicon.contains(lowercase(word));
}

}  // namespace vxtts
