// What languages share about abbreviations beside numbers.
#pragma once

#include <optional>

#include "normalizer/rules.h"

namespace vxtts {

// The words for an abbreviation that any dictionary has, with its attributes.
std::optional<Speechtext> full_word(const Hit& hit, int abbreviation);
// Whether the unit's words are those of a length: "m2" is one of area, "kg2" is none.
bool is_length(const Hit& hit, int unit);
// Whether the word behind a number makes it a quantity: a currency, a unit, or what the pattern finds.
bool is_counted(const Hit& hit, int word, const char* magnitudes);

// The words of a language, as patterns.
struct NumberPatterns {
  const char* big_numbers;        // "hundred|thousand", which "numDict" lacks
  const char* prefixes = "(?!)";  // "square|cubic", written together with the unit
  const char* to = "";            // between two numbers, with its blanks
};

// "2h 30m" are minutes, "8 m 15 cm" are none. The words begin with a blank.
Speechtext read_m(const LanguageRules& language, Speechtext text, const char* minutes, const char* meters);

// Units of "abrWM" behind a quantity and before a dot, "5 km.", which may end the sentence too. A language
// may have its own QUANTITY, UNIT (what replaces the unit, group 1) and UNIT_WITH_DOT (likewise, where
// another dot follows).
Speechtext read_units_before_dot(const LanguageRules& language, Speechtext text, rules::Fragments patterns);
Speechtext read_units_before_dot(const LanguageRules& language, Speechtext text, const NumberPatterns& words);
// Abbreviations of "abrCSN" before a number: "s. 5", "s. 5-7".
Speechtext read_abbreviations_before_numbers(const LanguageRules& language, Speechtext text,
                                             const NumberPatterns& words);

// Units with an exponent, "m²" and "m2". SQUARE and CUBE stand before the unit; a language that says them
// behind it gives SQUARED and CUBED, which replace the whole: R"({abrWM:\2} cuadrados)".
Speechtext read_powers_of_units(const LanguageRules& language, Speechtext text, rules::Fragments words);

// The slash of "100 km/h", "10/km" and "5 €/kg" becomes the word PER. Besides units, a MAGNITUDE ("million")
// may stand before it, and a SHARE ("year", "person") behind it.
Speechtext read_rates(const LanguageRules& language, Speechtext text, rules::Fragments words);
// The same in languages where the slash is PER behind any counted word, as in "5 mil/tim". They name MINUTE,
// HOUR, SECOND and PERSON, and the patterns HOUR_SIGNS, MONEY, SQUARE and CUBE (written together with a unit)
// and POWERS (words behind a unit, "cuadrados").
Speechtext read_rates_of_words(const LanguageRules& language, Speechtext text, rules::Fragments words);
// Puts the words for group 1, such as the "h" of "per h", unless it is to be spelled out.
void read_abbreviation(Hit& hit);

}  // namespace vxtts
