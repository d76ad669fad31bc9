/*
 * Replaces signs between numbers, letters and words by the words of the language, such as times,
 * minus, to and or. The order of the rules decides what a hyphen means: equations come first, then
 * percent ranges, then a minus before a number, and last the dash between two numbers.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_arithmetic(const normalizer_general& language, Speechtext text) {
  // "7-3=4" gets a minus from the equation rules, while a bare "7-3" falls through to the dash
  // rule. A hyphen before a leading zero is dropped ahead of the minus rule: " -049" becomes " 0
  // 49".
  static constexpr Rule rules[] = {
      whole("{W:+} {W:or} -", "{W:+} {W:or} {W:minus}"),
      group1(R"(\b\d+( ?\* ?)\d+\b)", " {W:times} "),
      // "étudiant·e·s" is one word.
      group1("[{L}](·)[{L}]", ""),
      group1(" ?([·×]) ?", " {W:times} "),

      // Equations.
      group1(R"((?<![{L}0-9-/\.,\:])\d+ ?[a-z]? ?= ?-? ?(?:\d+ ?[a-z]?|[a-z])( - |-)\d+ ?[a-z]?(?![{L}0-9]))",
             " {W:minus} "),
      whole(
          R"((?<![{L}0-9-/\.,\:])(\d+ ?[a-z]?)( - |-)(\d+ ?[a-z]?| ?[a-z]) ?= ?(-? ?\d+ ?[a-z]?)(?![{L}0-9]))",
          R"(\1 {W:minus} \3 {W:=} \4)"),
      whole(R"((?<![{L}0-9-/\.,\:])(\d+)( / |/)(\d+) ?= ?(-? ?\d+)(?![{L}0-9]))",
            R"(\1 {W:divide} \3 {W:=} \4)"),

      // "10%-20%" is a range, so it comes before the minus signs.
      group1(R"((?<!-)\b[0-9]+(%-)[0-9]+%(?![-0-9]))", " {W:to} "),
      whole(R"((\n| )-(0)(\d+))", R"( \2 \3)"),
      group1(R"((?<![{L}0-9])(-)\d)", "{W:minus} "),
      group1(R"((?<!-)\b[0-9]+(-)[0-9]+\b(?!-))", " {W:dash} "),
      group1("(?<![{L}0-9])(?:{V:currDict})(-)[0-9,]+(?![{L}0-9])", " {W:to} "),

      whole(R"( \/ )", " {W:/} "),
      // "and/or".
      group1("(?<![{L}0-9]){W:and}( ?/ ?){W:or}(?![{L}0-9])", " "),
      group1(R"((?<![{L}0-9-/\.,\:])[{l}]{3,}(/)[{l}]{3,}(?![{L}0-9/]))", " {W:or} "),
      group1(R"([{l}]( ?\/ ?)[{L}])", " {W:/} "),
      group1("[{L}0-9](,)[{L}0-9]", " {W:,} "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
