#include "normalizer/en/normalizer_en.h"
#include "normalizer/en/units.h"

namespace vxtts {

Speechtext normalizer_en::expand_number_units(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("NUMBER_WORD", units_en::number_words),

      group1(units_en::minutes_after_hours, " minutes"),
      groups(R"((?<![{L}0-9])\d+( ?min) \d+( ?s)(?![{L}0-9]))", {1, " minutes"}, {2, " seconds"}),

      // "5kg" and "5-kg" become "5 kg"; a pause of the markup stays between.
      groups(R"((?<![{L}0-9])\d+([ -]?)({K:abrNCS})(?!([ -][0-9]|[{L}0-9\.])))", {1, " "}).unless_spelled(2),
      groups(R"((?<![{L}0-9])\d+ ({K:abrNCS})(?!([ -][0-9]|[{L}0-9\.])))",
             {1, R"({abrNCS:\1|tavriltags_internal:X_UNIT})"})
          .unless_spelled(1),
      // "five kg"
      groups(R"((?<![{L}0-9])(?:(?i)(?:{V:numDict}|\bper|{NUMBER_WORD}))[ -]({K:abrNCS})(?![{L}0-9\.-]))",
             {1, R"({abrNCS:\1|tavriltags_internal:X_UNIT})"})
          .unless_spelled(1),
      // "7 lb 5 oz": the unit before a smaller one. "5m 20 sec" are minutes, which are read with the times.
      groups(R"((?<![{L}0-9])\d+( ?)(?!m )({K:abrNCS})(?= \d+ (?:{V:abrNCS})(?![{L}0-9])))", {1, " "},
             {2, R"({abrNCS:\2|tavriltags_internal:X_UNIT})"})
          .unless_spelled(2)
          .repeat(),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
