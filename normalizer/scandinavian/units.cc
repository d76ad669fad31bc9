/*
 * Turns units written behind a number, behind "per" or with a raised power into words, for
 * languages that share one set of rules. Some methods hand the text straight to a shared reader
 * with the word lists of the language; the others first run their own rules. words() supplies what
 * differs between languages, so nothing here is tied to a single one.
 */
#include "normalizer/common/units.h"

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {

Speechtext normalizer_scandinavian::expand_units_before_dot(Speechtext text) const {
  return read_units_before_dot(*this, std::move(text), words().numbers);
}

Speechtext normalizer_scandinavian::expand_abbreviated_ranges(Speechtext text) const {
  return read_abbreviations_before_numbers(*this, std::move(text), words().numbers);
}

// Where a prefix or power is found, its word is joined to the unit without a space. With "kvadrat"
// as the square word, "sq. ft" becomes "kvadratft", because group 1 takes the space along, and
// "per meter²" becomes "per kvadratmeter".
Speechtext normalizer_scandinavian::expand_square_cubic(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("SQUARE", ""),
      define("CUBE", ""),

      // "sq. ft"
      group1(R"((?<![{L}\.0-9\:-])([Ss]q\.? )(?:{K:abrWM})(?!\d))", "{SQUARE}"),
      group1(R"((?<![{L}\.0-9\:-])([Cc]u\.? )(?:{K:abrWM})(?!\d))", "{CUBE}"),

      // "per meter²"
      groups(R"((?<![{L}\.\:-])(?i)per (({V:abrWM})²)(?![{L}0-9]))", {1, R"({SQUARE}\2)"}),
      groups(R"((?<![{L}\.\:-])(?i)per (({V:abrWM})³)(?![{L}0-9]))", {1, R"({CUBE}\2)"}),
  };
  // Runs last, so the "per" forms have already lost their raised digit and cannot be read a second
  // time.
  return read_powers_of_units(*this, run<rules>(std::move(text), words().others), words().others);
}

// The compound rule goes first because the next one refuses a unit with a space and a digit behind
// it, as "kg" has in "2 kg 300 g". "2x4 cm" needs its own rule, since the others reject a number
// that follows a letter.
Speechtext normalizer_scandinavian::expand_number_units(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("SQUARE", ""),
      define("CUBE", ""),
      define("BIG_NUMBERS", "(?!)"),

      // "2 kg 300 g"
      groups(R"((?<![{L}0-9])\d+ ({K:abrNCS})(?= \d+ *(?:{K:abrNCS}|{V:abrNCS})(?![{L}0-9])))",
             {1, R"({abrNCS:\1})"})
          .unless_spelled(1),
      // "5kg", "5-kg", "5 kvadratkm"
      groups(R"((?<![{L}0-9])\d+([ -]?)({SQUARE}|{CUBE})?({K:abrNCS})(?!([ \.:-][0-9]|[{L}0-9])))", {1, " "},
             {3, R"({abrNCS:\3})"})
          .unless_spelled(3),
      // "2x4 cm"
      groups(R"((?<=\dx)\d+ ({K:abrNCS})(?!([ \.:-][0-9]|[{L}0-9])))", {1, R"({abrNCS:\1})"}),
      // "fem kg", but "ett" has another form.
      groups(
          R"((?<![{L}0-9/:])((?i)({V:numDict}|{BIG_NUMBERS})[ -]({SQUARE}|{CUBE})?)({K:abrNCS})(?![{L}0-9\.-]))",
          {4, R"({abrNCS:\4})"})
          .unless_spelled(4)
          .when([](const Hit& hit) { return !hit.has(2, "^[Ee]tt?$"); }),
  };
  // read_m settles whether a lone "m" means minutes or metres before the unit table can claim the
  // letter.
  return run<rules>(read_m(*this, std::move(text), words().minutes, " meter"), words().others);
}

Speechtext normalizer_scandinavian::expand_per_expressions(Speechtext text) const {
  return read_rates_of_words(*this, std::move(text), words().others);
}

}  // namespace vxtts
