#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext prepare_amounts(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("J", "{K:currDict}"),

      // Zero cents go. "20 Euro 3 Bücher": a number that has its currency before a blank isn't another's.
      whole(R"((?<![0-9] )(?<![{L}0-9])({J}) *([0-9\.]*[0-9]),00(?![\.,=\-]\d|[{L}0-9]))", R"(\1 \2)"),
      whole(R"((?<![0-9] )(?<![{L}0-9])({J}) *([0-9,]*[0-9])\.00(?![\.,=\-]\d|[{L}0-9]))", R"(\1 \2)"),
      whole(R"((?<![{L}0-9\.,/:-])([0-9\.]*[0-9]),00 *({J})(?![\.,=\-]\d|[{L}0-9]))", R"(\1 \2)"),
      whole(R"((?<![{L}0-9\.,/:-])([0-9,]*[0-9])\.00 *({J})(?![\.,=\-]\d|[{L}0-9]))", R"(\1 \2)"),
      // "$0012.50" becomes "$ 12.50".
      group1(R"((?<![0-9] )(?<![{L}0-9])(?:{J})( *0+)\d[0-9\.,]+)", " "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
