/*
 * Replaces the dash between two numbers by a word, after "between" or before a unit.
 */
#include "normalizer/pass/stages.h"
#include "util/stringutil.h"

namespace vxtts::pass {

Speechtext read_unit_ranges(const normalizer_general& language, Speechtext text) {
  // The first rule leaves no dash, so "between 5-10 km" doesn't also get "to". Before a unit the
  // second number must be larger.
  static constexpr Rule rules[] = {
      // "between 5-10" becomes "between 5 and 10".
      group1(R"((?<![{L}0-9-/\.,\:])(?i){W:between} [0-9]+( - |-)[0-9]+(?!([\.,-:]\d|[{L}0-9-:])))",
             " {W:and} "),
      // "5-10 km" becomes "5 to 10 km".
      groups(
          R"((?<![{L}0-9:-])(([0-9,\.]+)( - |-)([0-9,\.]+)) ?(kvadrat|kubik)?({K:abrNCS}|{V:abrNCS})(?![{L}0-9-]))",
          {1, R"(\2 {W:to} \4)"})
          .when([](const Hit& hit) { return to_float(hit[4]) > to_float(hit[2]); }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
