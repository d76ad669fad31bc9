/*
 * Finds tokens that begin with a slash and have at least four more characters, and replaces each
 * sign in them by its word. A full stop behind the token stays outside group 1.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {
namespace {

void name_signs(Hit& hit) {
  // Each word is put in with a blank on both sides, so the rules that trim the ends and join
  // blanks must stay last.
  static constexpr Rule rules[] = {
      whole(" ?/ ?", " {W:/} "),
      whole(R"( ?\? ?)", " {W:?} "),
      whole(" ?= ?", " {W:=} "),
      whole(" ?& ?", " {W:&} "),
      whole(" ?% ?", " {W:%} "),
      whole(" ?# ?", " {W:#} "),
      whole(" ?_ ?", " {W:_} "),
      whole(R"( ?\. ?)", " {W:dot} "),
      whole(" ?- ?", " {W:dash} "),
      whole("(^ +| +$)", ""),
      whole("  +", " "),
  };
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext spell_paths(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "/usr/local_bin" is read "slash usr slash local underscore bin".
      visit(R"((?<![{L}0-9-])(/[{L}0-9\/\?=&%#_\.\-]{4,}(?<![\.\?]))\.?(?!([{L}0-9%]|[ \./-]\d)))",
            name_signs),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
