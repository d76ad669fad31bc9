/*
 * Tags runs of one to four number words from numDict, solid or with one hyphen, with the role
 * tavriltags:RG, unless the whole run is a key of "word full".
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext tag_number_words(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("N", "(?:{V:numDict})"),
      // "twentyone", "twenty-one".
      visit("(?<![{L}0-9,\\.-])(?i)({N}{N}?(?:-?{N}{N}?)?)(?![/{L}0-9-])",
            [](Hit& hit) { hit.tag(1, "tavriltags:RG"); })
          .when([](const Hit& hit) { return !hit.is_key("word full", 1); }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
