/*
 * Expands abbreviated units in German text: behind numbers, with powers, in ranges and in rates.
 * Much of the matching is shared code that receives the German words as arguments, with
 * number_patterns serving both the units before a dot and the ranges. The tables here handle what
 * is particular to German, above all compounds with "Quadrat" and "Kubik", whose second part has
 * to be in lower case.
 */
#include "normalizer/common/units.h"

#include "normalizer/de/normalizer_de.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "100 km pro h." has a unit behind "pro".
constexpr NumberPatterns number_patterns{
    "pro|Hundert|Tausend|Millionen|Milliarden|Billionen|Billiarden|Trillionen|Million|Milliarde|Billion|"
    "Billiarde|Trillion",
    "Kubik|Quadrat", " bis "};

// "km²" is "Quadratkilometer".
template <bool is_square>
void read_power(Hit& hit) {
  // The leading blank separates the word from a number written directly in front, which ALONE
  // permits: "5km²" becomes "5 Quadratkilometer". Group 1 includes the power sign, so that
  // disappears with the unit.
  hit.put(1, Speechtext(is_square ? " Quadrat" : " Kubik") + lowercase(hit.value("abrWM", 2)));
}

// "5 Quadratkm"
void read_unit(Hit& hit) {
  const Speechtext unit = hit.value("abrNCS", 3);
  // If the lookup gives nothing, the text stays untouched. Behind "Quadrat" or "Kubik" the unit
  // continues a compound and loses its capital: "Quadratkm" becomes "Quadratkilometer".
  if (!unit.empty()) hit.put(3, hit[2].empty() ? unit : lowercase(unit));
}

}  // namespace

Speechtext normalizer_de::expand_units_before_dot(Speechtext text) const {
  return read_units_before_dot(*this, std::move(text), number_patterns);
}

Speechtext normalizer_de::expand_abbreviated_ranges(Speechtext text) const {
  return read_abbreviations_before_numbers(*this, std::move(text), number_patterns);
}

Speechtext normalizer_de::expand_square_cubic(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}\.\:-]))"),
      visit("{ALONE}(({K:abrWM})²)(?![{L}0-9])", read_power<true>),
      visit("{ALONE}(({K:abrWM})³)(?![{L}0-9])", read_power<false>),
      visit("{ALONE}(({K:abrWM})2)(?![{L}0-9])", read_power<true>).when([](const Hit& hit) {
        // A plain 2 is weaker evidence than "²", so the unit must also pass is_length; the same
        // holds for the plain 3 below.
        return is_length(hit, 2);
      }),
      visit("{ALONE}(({K:abrWM})3)(?![{L}0-9])", read_power<false>).when([](const Hit& hit) {
        return is_length(hit, 2);
      }),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_de::expand_number_units(Speechtext text) const {
  // The first rule only sets a blank between number and unit, "5km" to "5 km"; read_unit then does
  // the expansion. Both of its patterns must keep the prefix in group 2 and the unit in group 3.
  static constexpr Rule rules[] = {
      // "5km", "5-km-Lauf", "zwei km"
      group1(R"((?<![{L}0-9/])\d+( ?)(?:Kubik|Quadrat)?(?:{K:abrNCS})(?!( [0-9]|[{L}0-9\.])))", " "),
      visit(R"((?<![{L}0-9/])(\d+[ -]?)(Kubik|Quadrat)?({K:abrNCS})(?!( [0-9]|[{L}0-9\.])))", read_unit)
          .unless_spelled(3),
      define("NUMBER",
             "(?i:{V:numDict}|Hundert|Tausend|Million(?:en)?|Milliarden?|Billion(?:en)?|"
             "Billiarden?|Trillion(?:en)?)"),
      visit(R"((?<![{L}0-9/])({NUMBER}[ -])(Kubik|Quadrat)?({K:abrNCS})(?![{L}0-9\.]))", read_unit)
          .unless_spelled(3),
  };
  // read_m is given both words because "m" may mean minutes or metres.
  return run<rules>(read_m(*this, std::move(text), " Minuten", " Meter"));
}

Speechtext normalizer_de::expand_per_expressions(Speechtext text) const {
  // "5 km/h", "3 l/100 km", "20/Person", "10 €/kg"
  return read_rates(*this, std::move(text), {{"PER", "pro"}, {"SHARE", "Person"}});
}

}  // namespace vxtts
