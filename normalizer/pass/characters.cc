#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext unify_characters(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      whole("[“”]", R"(")"),
      whole("``", R"(")"),
      whole("[‘’`ʼ]", "'"),
      whole("''", R"(")"),

      // Accents that are characters of their own.
      whole(R"(e\x{0300})", "è"),
      whole(R"(e\x{0301})", "é"),
      whole(R"(a\x{0300})", "à"),

      // Pictures, arrows, bullets, control characters and marks that nobody reads out.
      whole(
          R"([\x{E000}-\x{F8FF}☀-⛿\x{FFF0}-\x{FFFD}\x{FEFF}✀-➿←-⇿⌀-◿\x{20D0}-\x{20FF}¿\x{00AD}•¡†‡¦¨¬¯¸])",
          ""),

      whole("ﬀ", "ff"),
      whole("ﬁ", "fi"),
      whole("ﬂ", "fl"),
      whole("ﬃ", "ffi"),
      whole("ﬄ", "ffl"),
      whole("ﬅ", "ft"),
      whole("ﬆ", "st"),

      // The sentence goes on behind "Wait…and".
      whole(R"(\b(…\.*|\.\.\.)([{l}]))", R"(, \2)"),
      whole("…", "..."),

      whole("ˆ", "^"),
      whole("›", ">"),
      whole("‹", "<"),
      whole("˜", "~"),
      whole("´", "'"),
      whole("„", R"(")"),
      // French has blanks inside its quotation marks.
      whole(R"((?<!\S)« +| +»(?![{L}0-9])|[«»])", R"(")"),
      whole("‽", "!?"),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
