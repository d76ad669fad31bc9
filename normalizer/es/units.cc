/*
 * Expands Spanish unit abbreviations beside numbers and joins digit groups. Most methods only
 * supply Spanish words and patterns to shared readers; expand_number_units and the ordinal case of
 * remove_digit_group_separators bring rules of their own.
 */
#include "normalizer/common/units.h"

#include "normalizer/common/digit_groups.h"
#include "normalizer/es/normalizer_es.h"

namespace vxtts {
namespace {

// The pattern "(?!)" can never match, so the field it fills finds nothing.
constexpr NumberPatterns number_patterns{"cientos?|mil|millón|millones|billón|billones|trillón|trillones",
                                         "(?!)", " a "};

}  // namespace

Speechtext normalizer_es::expand_units_before_dot(Speechtext text) const {
  return read_units_before_dot(*this, std::move(text), number_patterns);
}

Speechtext normalizer_es::expand_abbreviated_ranges(Speechtext text) const {
  return read_abbreviations_before_numbers(*this, std::move(text), number_patterns);
}

// "5m2", "3 km³"
Speechtext normalizer_es::expand_square_cubic(Speechtext text) const {
  return read_powers_of_units(*this, std::move(text),
                              {{"SQUARED", R"( {abrWM:\2} cuadrados)"}, {"CUBED", R"( {abrWM:\2} cúbicos)"}});
}

Speechtext normalizer_es::expand_number_units(Speechtext text) const {
  // A digit may touch its unit, so "5kg" gets its space here, while a number word needs a space or
  // hyphen in between. The lookahead leaves "5 kg 30" alone because a digit follows the unit.
  static constexpr Rule rules[] = {
      // "5kg", "5-kg", "cinco kg"
      groups(R"((?<![{L}0-9])\d+([ -]?)({K:abrNCS})(?![ \.:-][0-9]|\.?[{L}0-9]))", {1, " "},
             {2, R"({abrNCS:\2})"})
          .unless_spelled(2),
      groups(
          R"((?<![{L}0-9/:])(?i:{V:numDict}|cientos?|mil|millón|millones|billón|billones|trillón|trillones)([ -])({K:abrNCS})(?![{L}0-9\.-]))",
          {1, " "}, {2, R"({abrNCS:\2})"})
          .unless_spelled(2),
  };
  return run<rules>(std::move(text));
}

// "5 km/h", "3 €/kg", "20/persona"
Speechtext normalizer_es::expand_per_expressions(Speechtext text) const {
  // POWERS holds the two adjectives that expand_square_cubic writes; a change in one place belongs
  // in the other.
  return read_rates_of_words(*this, std::move(text),
                             {{"PER", "por"},
                              {"HOUR", "hora"},
                              {"MINUTE", "minuto"},
                              {"SECOND", "segundo"},
                              {"PERSON", "persona"},
                              {"MONEY", "eur(?:o)?"},
                              {"POWERS", "cuadrados|cúbicos"}});
}

Speechtext normalizer_es::remove_digit_group_separators(Speechtext text) const {
  constexpr GroupWords words{R"(\. )", " a ",
                             R"(\b(?i)(millón|millones|billón|billones|trillón|trillones)\b)"};
  // "10.000º"
  static constexpr Rule rules[] = {
      group1(
          R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])[1-9][0-9]?[0-9]?([\. ])\d{3}\.?(?:[ºªoa]|er|os|as)(?![{L}0-9-]))",
          ""),
  };
  // join_digit_groups runs first, then the rule closes ordinals with a single separator, "10.000º"
  // to "10000º". The first digit cannot be 0, so "0.125º" keeps its point.
  return run<rules>(join_digit_groups(*this, std::move(text), words));
}

}  // namespace vxtts
