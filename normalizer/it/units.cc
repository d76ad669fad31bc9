/*
 * Writes out units of measure behind numbers, as squares and cubes, and in expressions with "per".
 * The words come from the tables abrWM and abrNCS or from full_word. The first two methods only
 * pass the Italian number words on to shared functions.
 */
#include "normalizer/common/units.h"

#include "normalizer/it/normalizer_it.h"

namespace vxtts {
namespace {

// "(?!)" is a pattern that can't match anything.
constexpr NumberPatterns number_patterns{"cento|mila|milione|milioni|bilione|bilioni|trilione|trilioni",
                                         "(?!)", " a "};

bool is_metric(const Hit& hit) {
  // A plain 2 or 3 counts as a power only if the unit's word contains "metr"; "²" and "³" need no
  // such check.
  return hit.value("abrWM", 2).text().find("metr") != std::string::npos;
}

}  // namespace

Speechtext normalizer_it::expand_units_before_dot(Speechtext text) const {
  return read_units_before_dot(*this, std::move(text), number_patterns);
}

Speechtext normalizer_it::expand_abbreviated_ranges(Speechtext text) const {
  return read_abbreviations_before_numbers(*this, std::move(text), number_patterns);
}

Speechtext normalizer_it::expand_square_cubic(Speechtext text) const {
  // UNIT opens a group that each rule closes after its sign, so group 1 is "m2" and group 2 the
  // bare "m". The blank that starts the replacement parts it from the digit in "5m2".
  static constexpr Rule rules[] = {
      // "5m2", "3 km³"
      define("UNIT", R"((?<![{L}\.\:-])(({K:abrWM}))"),
      groups("{UNIT}²)(?![{L}0-9])", {1, R"( {abrWM:\2} quadrati)"}),
      groups("{UNIT}2)(?![{L}0-9])", {1, R"( {abrWM:\2} quadrati)"}).when(is_metric),
      groups("{UNIT}³)(?![{L}0-9])", {1, R"( {abrWM:\2} cubi)"}),
      groups("{UNIT}3)(?![{L}0-9])", {1, R"( {abrWM:\2} cubi)"}).when(is_metric),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_it::expand_number_units(Speechtext text) const {
  // The second rule refuses a unit before a blank and a digit, so the "kg" of "2 kg 300 g" falls
  // to the first, which asks for another amount behind it. In "5kg" group 1 is empty and the blank
  // is put there.
  static constexpr Rule rules[] = {
      // "2 kg 300 g", "5kg", "5-kg", "cinque kg"
      groups(R"((?<![{L}0-9])\d+( )({K:abrNCS})(?= \d+ *(?:{K:abrNCS}|{V:abrNCS})(?![{L}0-9])))", {1, " "},
             {2, R"({abrNCS:\2})"})
          .unless_spelled(2),
      groups(R"((?<![{L}0-9])\d+([ -]?)({K:abrNCS})(?![ \.:-][0-9]|[\.']?[{L}0-9]))", {1, " "},
             {2, R"({abrNCS:\2})"})
          .unless_spelled(2),
      groups(
          R"((?<![{L}0-9/:])(?i:{V:numDict}|cento|mila|milione|milioni|bilione|bilioni|trilione|trilioni)([ -])({K:abrNCS})(?![{L}0-9\.-]))",
          {1, " "}, {2, R"({abrNCS:\2})"})
          .unless_spelled(2),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_it::expand_per_expressions(Speechtext text) const {
  // The rules for "min", "h" and "s" need the " per " set before them: "5 km/h" becomes "5 km per
  // h", then "5 km per ora".
  static constexpr Rule rules[] = {
      define("UNIT", "{K:abrWM}|{V:abrWM}"),

      // "5 km/h", "3 €/kg", "20/persona"
      group1("[0-9]+ [{L}]+(/)[{L}]+(?![{L}0-9/])", " per "),
      group1("(?<![{L}])per (min)(?![{L}0-9/])", "minuto"),
      group1("(?<![{L}])per (h)(?![{L}0-9/])", "ora"),
      group1("(?<![{L}])per (s)(?![{L}0-9/])", "secondo"),
      group1("(?<![{L}])euro?(/)[{L}]+(?![{L}0-9/])", " per "),
      group1("[{L}]+(/(?:pers|persona))(?![{L}0-9/])", " per persona"),
      group1(R"([0-9] *(?:{UNIT})(/)(?:[0-9,\.]+ *)?(?:{UNIT})(?![{L}0-9/]))", " per "),
      group1(R"([0-9](/)(?:[0-9,\.]+)?(?:{UNIT})(?![{L}0-9/]))", " per "),
      group1(R"([0-9] *(?:{K:currDict})(/)(?:[0-9,\.]+ *)?(?:{UNIT})(?![{L}0-9/]))", " per "),

      // "km/h", "cubi/h", "per kg"
      visit("(?<![{L}0-9])([{L}]+)(/)([{L}]+)(?![{L}0-9])",
            [](Hit& hit) {
              const std::optional<Speechtext> first = full_word(hit, 1), second = full_word(hit, 3);
              // Without a full word on the right the slash stays. On the left "cubi" and its like
              // pass too, as they are words already.
              if (!second || (!first && !hit.has(1, "^(cubici|cubi|quadrati|quadri)$"))) return;
              if (first) hit.put(1, *first);
              hit.put(2, " per ");
              hit.put(3, *second);
            }),
      visit(R"((?<![{L}0-9])per ([{L}]+)(?![\.']?[{L}0-9/]))",
            [](Hit& hit) {
              if (hit.has_role(1, "tavriltags:FORCESPELLOUT")) return;
              if (std::optional<Speechtext> word = full_word(hit, 1)) hit.put(1, std::move(*word));
            }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
