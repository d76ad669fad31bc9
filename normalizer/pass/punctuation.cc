#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext clean_punctuation(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      if_locale("^de_"),
      group1(R"((?<![{L}0-9\.:-])dass( ?\.\.\.)(?![{L}0-9]))", " TRIPLEDOTSIGN"),
      end_if(),

      // A text that is nothing but punctuation.
      whole(R"(^[\?!\:\.;,\(\)\-‘\{\}\>\]\[\.#_~\^\\]+$)", ""),

      whole(R"([\?!]*(\?)[\?!]*)", R"(\1)"),
      // "(...)" stands for words left out.
      group1(R"(\((\.\.\.)\))", "{W:dot} {W:dot} {W:dot}"),
      whole(R"(([\?!\(\)\]\[\{\}"'\s\.,;:])\1+)", R"(\1)"),
      whole(R"((?<=[{L}0-9])([\?!,;:])[\?!\.,;:]+(?![{L}0-9]))", R"(\1)"),
      // Lines of stars and the like.
      whole(R"(([^{L}0-9一-鿿§\?!/\(\)\]\[\{\}"'\s\.,;:-])\1+)", ""),
      whole(R"((/)\1\1+)", ""),
      whole(R"((?<=\() ([{L}0-9][^\(\)]*[{L}0-9]) (?=\)))", R"(\1)"),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
