#include "normalizer/names.h"

#include "util/stringutil.h"

namespace vxtts {

bool is_name_or_title(const LanguageRules& language, std::string_view word) {
  return language.is_proper_name(word) || language.dict("titleDict").contains_value(word);
}

bool is_surname(const LanguageRules& language, std::string_view word) {
  return is_name_or_title(language, word) || is_unknown_word(language, word);
}

bool is_unknown_word(const LanguageRules& language, std::string_view word) {
  const DBDict& lexicon = language.dict("word full");
  return !lexicon.contains(word) && !lexicon.contains(lowercase(word));
}

}  // namespace vxtts
