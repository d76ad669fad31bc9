#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_signs(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}])(?i)copyright \(c\)(?![{L}]))", " {W:©} "),
      whole("(?i)({W:©})? ?© ?({W:©})?", " {W:©} "),

      group1(R"([\s\n^](#)[0-9]+)", " {W:number} "),
      whole(" ?(№|Nº) ?", " {W:number} "),

      // Question marks and colons inside a token are no punctuation.
      group1(R"(( +\?)[{L}0-9])", " {W:?} "),
      whole(R"((?<!\s)\?(?!($|\s|"|'|[\)\]\}])))", " {W:?} "),
      group1(R"([{L}](\:)[{L}])", " {W::} ").repeat(),

      // "Q&A", "Tom & Jerry", "at Marks&Spencer's ".
      group1(R"((?:^| |\n|\A|"|\(|\[|')[{L}]+(&)[{L}]+(?:[ "\)\]'\,\.\:\;]|\n|\z|$))", " {W:and} "),
      group1(R"( (&)[{U}][{L}\. ]+)", "{W:and} "),
      group1(" (&) ", "{W:and}"),
      group1(" [{L}]+(&)[{L}]+'[Ss] ", " {W:and} "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
