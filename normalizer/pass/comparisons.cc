/*
 * Reads comparison signs, roots and division signs as words, going from signs with something on
 * both sides to signs that merely stand before a number.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_comparisons(const normalizer_general& language, Speechtext text) {
  // The variants without a leading blank come second and catch a sign with no letter, digit or
  // blank before it.
  static constexpr Rule rules[] = {
      // "3>2" is read "3 is greater than 2", and ">2" without "is".
      group1(R"(\d( ?> ?)\d)", " {W:is} {W:greater} "),
      group1(R"(\d( ?< ?)\d)", " {W:is} {W:less} "),
      group1("[{L}](>)[{L}]", " {W:is} {W:greater} "),
      group1("[{L}](<)[{L}]", " {W:is} {W:less} "),
      group1(R"([{L}0-9 ](< ?)-?\d)", " {W:less} "),
      group1(R"((< ?)-?\d)", "{W:less} "),
      group1(R"([{L}0-9 ](> ?)-?\d)", " {W:greater} "),
      group1(R"((> ?)-?\d)", "{W:greater} "),

      group1(R"([{L}0-9 ](√ ?)[\(a-zA-Z0-9])", " {W:square} "),
      group1(R"((√ ?)[\(a-zA-Z0-9])", "{W:square} "),
      group1(R"(\d( ?÷ ?)\d)", " {W:divide} "),
      whole(R"(\+ {W:or} -)", "{W:+} {W:or} {W:minus}"),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
