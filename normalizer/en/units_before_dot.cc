#include "normalizer/en/normalizer_en.h"
#include "normalizer/en/units.h"

namespace vxtts {

Speechtext normalizer_en::expand_units_before_dot(Speechtext text) const {
  if (text.in_ssml_sentence()) {
    static constexpr Rule rules[] = {
        define("NUMBER_WORD", units_en::number_words),
        groups(R"((?<![{L}0-9:])(?:(?i)(?:\bper|{NUMBER_WORD}))()({K:abrWM})(\.)(?![{L}0-9]))", {1, " "},
               {2, R"({abrWM:\2|tavriltags_internal:X_UNIT})"}, {3, ""})
            .unless_spelled(2),
    };
    return run<rules>(std::move(text));
  }

  static constexpr Rule rules[] = {
      define("NUMBER_WORD", units_en::number_words),

      group1(units_en::minutes_after_hours, " minutes"),

      // "5km." and "5-km." become "5 km."; "in" behind a number word is a preposition.
      groups(R"(\b[0-9]+([ -]*)({K:abrWM})\.(?![{L}0-9]))", {1, " "}).unless_spelled(2),
      groups(R"(\b(?i:per|{NUMBER_WORD})([ -]+)({K:abrWM})\.(?![{L}0-9]))", {1, " "}).unless_spelled(2),
      define("COUNTED_UNIT", R"((?:\b[0-9]+ |\b(?i:per|{NUMBER_WORD}) (?!in\.))({K:abrWM}))"),

      // The dot ends the sentence too.
      groups(R"~({COUNTED_UNIT}(?=\.[ "'\:\;,\)\]]*(?:\n|$)))~",
             {1, R"({abrWM:\1|tavriltags_internal:X_UNIT})"})
          .unless_spelled(1),
      groups(R"({COUNTED_UNIT}(\.)(?=\.\n))", {1, R"({abrWM:\1|tavriltags:_internal:ABR})"}, {2, ""})
          .unless_spelled(1),
      groups(R"~({COUNTED_UNIT}(?=\.[\:\;, "']+[{U}][{l}0-9]*))~",
             {1, R"({abrWM:\1|tavriltags_internal:X_UNIT})"})
          .unless_spelled(1),

      // It doesn't.
      groups(R"({COUNTED_UNIT}(\.)(?!( *[{U}\n]|[{L}0-9])))", {1, R"({abrWM:\1|tavriltags_internal:X_UNIT})"},
             {2, ""})
          .unless_spelled(1),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
