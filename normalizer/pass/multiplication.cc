/*
 * Reads an x between numbers as times, turns double hyphens into commas and makes raised digits
 * plain.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_multiplication(const normalizer_general& language, Speechtext text) {
  // Raised digits get blanks on both sides, so "m²" becomes "m 2 ".
  static constexpr Rule rules[] = {
      group1(R"(\b\d+(x| x )\d+\b)", " {W:times} "),

      // Two hyphens for a dash.
      whole("([{L}0-9]+)--([ {L}0-9]+)--([{L}0-9]+)", R"(\1, \2, \3)"),
      group1(R"([^\s-](--)[^\s-])", ", "),
      group1(R"([{L}0-9](\s+--\s+)[{L}0-9])", ", "),

      whole(" ?¹ ?", " 1 "),
      whole(" ?² ?", " 2 "),
      whole(" ?³ ?", " 3 "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
