/*
 * Writes out units of measure in French text. expand_number_units has its own rules for units
 * behind digits or number words; the other methods pass French words and patterns to shared
 * helpers.
 */
#include "normalizer/common/units.h"

#include "normalizer/fr/normalizer_fr.h"
#include "normalizer/fr/patterns.h"

namespace vxtts {

Speechtext normalizer_fr::expand_square_cubic(Speechtext text) const {
  // Group 2 is the unit, looked up in abrWM; the adjective goes behind it, as French wants.
  return read_powers_of_units(*this, std::move(text),
                              {{"SQUARED", R"( {abrWM:\2} carrés)"}, {"CUBED", R"( {abrWM:\2} cubes)"}});
}

Speechtext normalizer_fr::expand_abbreviated_ranges(Speechtext text) const {
  // "(?!)" is a pattern that never matches, so it switches its case off.
  return read_abbreviations_before_numbers(*this, std::move(text), {french_big_numbers, "(?!)", " à "});
}

Speechtext normalizer_fr::expand_number_units(Speechtext text) const {
  // Group 1 of the first rule is the gap, which may be empty: "5km" and "5-km" both get a space. A
  // number behind the unit stops the rule, so "5 m 30" is left alone.
  static constexpr Rule rules[] = {
      define("BIG_NUMBERS", french_big_numbers),

      // "5km", "5-km", "deux km", but "un m"
      groups(R"((?<![{L}0-9])\d+([ -]?)({K:abrNCS})(?!([ \.:-][0-9]|[{L}0-9'’_-])))", {1, " "},
             {2, R"({abrNCS:\2})"})
          .unless_spelled(2),
      groups(R"((?<![{L}0-9/:])((?i:{V:numDict}|{BIG_NUMBERS}))([ -])({K:abrNCS})(?![{L}0-9\.'’_-]))",
             {2, " "}, {3, R"({abrNCS:\3})"})
          .unless_spelled(3)
          .when([](const Hit& hit) { return !hit.has(1, "^(?i)un$"); }),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_fr::expand_units_before_dot(Speechtext text) const {
  // "100 km par h." has a unit behind "par".
  static const std::string numbers = std::string("par|") + french_big_numbers;
  return read_units_before_dot(*this, std::move(text), {{"BIG_NUMBERS", numbers}});
}

Speechtext normalizer_fr::expand_per_expressions(Speechtext text) const {
  // POWERS has the words that expand_square_cubic writes behind a unit, so the two must be changed
  // together.
  return read_rates_of_words(*this, std::move(text),
                             {{"PER", "par"},
                              {"MINUTE", "minute"},
                              {"HOUR", "heure"},
                              {"SECOND", "seconde"},
                              {"PERSON", "personne"},
                              {"MONEY", R"([Ee]uro?s?|€|\$|£)"},
                              {"POWERS", "cubes|carrés"}});
}

}  // namespace vxtts
