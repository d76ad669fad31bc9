/*
 * Expands unit abbreviations that end in a full stop. The local rules first bring number and unit
 * to a distance of one space, because the QUANTITY pattern handed to read_units_before_dot ends in
 * exactly one.
 */
#include "normalizer/common/units.h"
#include "normalizer/en/normalizer_en.h"
#include "normalizer/en/units.h"

namespace vxtts {

Speechtext normalizer_en::expand_units_before_dot(Speechtext text) const {
  // The rule for minutes comes first: "1h 30m" gets " minutes" while the hour in front still tells
  // that "m" is no metre.
  static constexpr Rule rules[] = {
      define("NUMBER_WORD", units_en::number_words),

      group1(units_en::minutes_after_hours, " minutes"),

      // "5km." and "5-km." become "5 km."
      groups(R"(\b[0-9]+([ -]*)({K:abrWM})\.(?![{L}0-9]))", {1, " "}).unless_spelled(2),
      groups(R"(\b(?i:per|{NUMBER_WORD})([ -]+)({K:abrWM})\.(?![{L}0-9]))", {1, " "}).unless_spelled(2),
  };
  return read_units_before_dot(
      *this, run<rules>(std::move(text)),
      {{"BIG_NUMBERS", units_en::number_words},
       // "in" behind a number word is a preposition.
       {"QUANTITY", R"((?:\b(?:[0-9]+|(?:[Ss]q|[Cc]u)\.?) |\b(?i:per|{BIG_NUMBERS}) (?!in\.)))"},
       {"UNIT", R"({abrWM:\1|tavriltags_internal:X_UNIT})"},
       {"UNIT_WITH_DOT", R"({abrWM:\1|tavriltags:_internal:ABR})"}});
}

}  // namespace vxtts
