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

  // Groups: what stands between the number and the unit, the unit, and its dot where that goes. "in" behind a
  // number word is a preposition.
  static constexpr Rule rules[] = {
      define("NUMBER_WORD", units_en::number_words),
      define("COUNTED_UNIT", R"((?|\b[0-9]+([ -]*)|\b(?i:per|{NUMBER_WORD})([ -]+)(?!in\.))({K:abrWM}))"),

      group1(units_en::minutes_after_hours, " minutes"),

      // The dot ends the sentence too.
      groups(R"~({COUNTED_UNIT}(?=\.[ "'\:\;,\)\]]*(?:\n|$)))~", {1, " "},
             {2, R"({abrWM:\2|tavriltags_internal:X_UNIT})"})
          .unless_spelled(2),
      groups(R"({COUNTED_UNIT}(\.)(?=\.\n))", {1, " "}, {2, R"({abrWM:\2|tavriltags:_internal:ABR})"},
             {3, ""})
          .unless_spelled(2),
      groups(R"~({COUNTED_UNIT}(?=\.[\:\;, "']+[{U}][{l}0-9]*))~", {1, " "},
             {2, R"({abrWM:\2|tavriltags_internal:X_UNIT})"})
          .unless_spelled(2),

      // It doesn't.
      groups(R"({COUNTED_UNIT}(\.)(?!( *[{U}\n]|[{L}0-9])))", {1, " "},
             {2, R"({abrWM:\2|tavriltags_internal:X_UNIT})"}, {3, ""})
          .unless_spelled(2),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
