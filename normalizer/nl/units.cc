/*
 * Supplies the Dutch words and patterns for measures, rates and grouped digits. Most methods pass
 * them to shared helpers; square and cubic units and units behind a number also have rules of
 * their own. The methods depend on the order of the pass: rates are read while units are still
 * abbreviated, and expand_square_cubic runs before expand_number_units.
 */
#include "normalizer/common/units.h"

#include "normalizer/common/digit_groups.h"
#include "normalizer/nl/normalizer_nl.h"

namespace vxtts {
namespace {

// Shared by the two methods below, so a change affects both. The texts are pattern pieces with
// their blanks included: "kubieke? " covers "kubiek " and "kubieke ".
constexpr NumberPatterns number_patterns{"per|honderd|duizend|miljoen|miljard|biljoen|triljoen",
                                         "kubieke? |vierkante ", " tot "};

}  // namespace

Speechtext normalizer_nl::expand_units_before_dot(Speechtext text) const {
  return read_units_before_dot(*this, std::move(text), number_patterns);
}

Speechtext normalizer_nl::expand_abbreviated_ranges(Speechtext text) const {
  return read_abbreviations_before_numbers(*this, std::move(text), number_patterns);
}

// "5 sq km" becomes "5 vierkante km" with the unit still short; expand_number_units allows that
// word between number and unit and expands "km" afterwards.
Speechtext normalizer_nl::expand_square_cubic(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "5 sq km", "5 m2"
      group1(R"((?<![{L}\.0-9\:-])([Ss]q\.? )(?:{K:abrWM})(?!\d))", "vierkante "),
      group1(R"((?<![{L}\.0-9\:-])([Cc]u\.? )(?:{K:abrWM})(?!\d))", "kubieke "),
  };
  return read_powers_of_units(*this, run<rules>(std::move(text)),
                              {{"SQUARED", R"( vierkante {abrWM:\2})"}, {"CUBED", R"( kubieke {abrWM:\2})"}});
}

Speechtext normalizer_nl::expand_number_units(Speechtext text) const {
  // Group 1 of the first rule is the gap, which may be empty or a hyphen, and always becomes one
  // blank, so "5kg" and "5-kg" come out alike. The second rule takes numbers in words but refuses
  // "een", which is also the Dutch article; "één" still counts.
  static constexpr Rule rules[] = {
      // "5kg", "5 vierkante km", "vijf km"
      groups(
          R"((?<![{L}0-9/\:])(?:\d+x)?\d+([ -]?)(?:kubieke? |vierkante )?({K:abrNCS})(?!( [0-9]|[{L}0-9\.-])))",
          {1, " "}, {2, R"({abrNCS:\2})"})
          .unless_spelled(2),
      groups(
          R"((?<![{L}0-9/:])(?i:({V:numDict}|honderd|duizend|miljoen|miljard|biljoen|triljoen|één))[ -](?:kubieke? |vierkante )?({K:abrNCS})(?![{L}0-9\.-]))",
          {2, R"({abrNCS:\2})"})
          .unless_spelled(2)
          .when([](const Hit& hit) { return !hit.has(1, "(?i)^een$"); }),
  };
  return run<rules>(std::move(text));
}

// "5 km/h", "3 €/kg", "20/persoon"
Speechtext normalizer_nl::expand_per_expressions(Speechtext text) const {
  return read_rates_of_words(*this, std::move(text),
                             {{"PER", "per"},
                              {"HOUR", "uur"},
                              {"HOUR_SIGNS", "[hu]"},
                              {"MINUTE", "minuut"},
                              {"SECOND", "seconde"},
                              {"PERSON", "persoon"},
                              {"MONEY", "euro?"},
                              {"SQUARE", "vierkante "},
                              {"CUBE", "kubieke? "}});
}

Speechtext normalizer_nl::remove_digit_group_separators(Speechtext text) const {
  // The comma is not among the separators, since in Dutch it begins the decimals.
  constexpr GroupWords words{R"('\.)", " tot ", R"(\b(?i)(miljoen|biljoen|triljoen|miljard)\b)"};
  return join_digit_groups(*this, std::move(text), words);
}

}  // namespace vxtts
