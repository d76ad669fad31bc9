#include "normalizer/common/units.h"

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {

Speechtext normalizer_scandinavian::expand_units_before_dot(Speechtext text) const {
  return read_units_before_dot(*this, std::move(text), words().numbers);
}

Speechtext normalizer_scandinavian::expand_abbreviated_ranges(Speechtext text) const {
  return read_abbreviations_before_numbers(*this, std::move(text), words().numbers);
}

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
  return read_powers_of_units(*this, run<rules>(std::move(text), words().others), words().others);
}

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
  return run<rules>(read_m(*this, std::move(text), words().minutes, " meter"), words().others);
}

Speechtext normalizer_scandinavian::expand_per_expressions(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("MINUTE", ""),
      define("HOUR", ""),
      define("SECOND", ""),

      // "5 mil/tim", "kr/kg"
      group1("[0-9]+ [{L}]+(/)[{L}]+(?![{L}0-9/])", " per "),
      group1("(?<![{L}])per (min)(?![{L}0-9/])", "{MINUTE}"),
      group1("(?<![{L}])per (tim|h)(?![{L}0-9/])", "{HOUR}"),
      group1("(?<![{L}])per (s)(?![{L}0-9/])", "{SECOND}"),
      group1("(?<![{L}])kr(?:on[oe]r)?(/)[{L}]+(?![{L}0-9/])", " per "),
      group1("[{L}]+(/(?:pers|person))(?![{L}0-9/])", " per person"),
  };
  static constexpr Rule abbreviation_rules[] = {
      define("SQUARE", ""),
      define("CUBE", ""),

      // "km/h", "per h"
      visit("(?<![{L}0-9])({SQUARE}|{CUBE})?([{L}]+)(/)({SQUARE}|{CUBE})?([{L}]+)(?![{L}0-9])",
            [](Hit& hit) {
              const std::optional<Speechtext> first = full_word(hit, 2), second = full_word(hit, 5);
              if (!first || !second) return;
              hit.put(2, *first);
              hit.put(3, " per ");
              hit.put(5, *second);
            }),
      visit("(?<![{L}0-9])per ([{L}]+)(?![{L}0-9/])", read_abbreviation),
  };
  text = read_rates(*this, run<rules>(std::move(text), words().others), {{"PER", " per "}});
  return run<abbreviation_rules>(std::move(text), words().others);
}

}  // namespace vxtts
