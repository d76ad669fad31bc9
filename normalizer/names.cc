#include "normalizer/names.h"

#include "util/stringutil.h"

namespace vxtts {

bool is_name_or_title(const LanguageRules& language, std::string_view word) {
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

bool is_unknown_word(const LanguageRules& language, std::string_view word) {
  const DBDict& lexicon = language.dict("word full");
  return !lexicon.contains(word) && !lexicon.contains(lowercase(word));
}

}  // namespace vxtts
