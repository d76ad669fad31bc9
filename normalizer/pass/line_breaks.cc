#include "normalizer/pass/stages.h"

namespace vxtts::pass {

// A line feed that is left here ends a sentence.
Speechtext join_broken_lines(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      whole(R"([\r\n\x{2028}]+)", R"(\n)").keep_breaks(),
      whole(R"([\x{2000}-\x{200F}\x{0B20}\x{00A0}\x{202F}\t]+)", " ").keep_breaks(),

      // A word hyphenated at the end of a line, and a line that ends inside a sentence.
      group1(R"([{l}](-\s*\n\s*)[{l}])", "").keep_breaks(),
      group1(R"([{l}](\s*\n\s*)[{l}])", " ").keep_breaks(),
      groups(R"(([{l}])(\s*\n\s*)([{U}][{l}]+))", {2, " "})
          .when([](const Hit& hit) { return hit.in().is_proper_name(hit.text(3)); })
          .keep_breaks(),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
