/*
 * Writes out units of measure in Swedish text: abbreviations next to numbers, squares and cubes,
 * and expressions with "per" or a slash. Each method is a pass of its own that takes the text and
 * returns the changed one. Two of them leave the work to shared helpers, which get the Swedish
 * number words from here; the others run rule tables, where dictionaries named in braces supply
 * both what may match and what replaces it.
 */
#include "normalizer/common/units.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

// Shared by the two helper calls below, so that both passes go by the same number words.
constexpr NumberPatterns number_patterns{"hundra|tusen|miljoner|miljarder|biljoner|triljoner",
                                         "kvadrat|kubik", " till "};

}  // namespace

Speechtext normalizer_sv::expand_units_before_dot(Speechtext text) const {
  return read_units_before_dot(*this, std::move(text), number_patterns);
}

Speechtext normalizer_sv::expand_abbreviated_ranges(Speechtext text) const {
  return read_abbreviations_before_numbers(*this, std::move(text), number_patterns);
}

// A raised digit is enough to make a square or cube, but a plain 2 or 3 counts only when is_length
// accepts the unit in front of it. The rules for "sq." and "cu." leave the unit short: "sq. ft"
// becomes "kvadratft", a form that expand_number_units can take behind a number.
Speechtext normalizer_sv::expand_square_cubic(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "sq. ft"
      group1(R"((?<![{L}\.0-9\:-])([Ss]q\.? )(?:{K:abrWM})(?!\d))", "kvadrat"),
      group1(R"((?<![{L}\.0-9\:-])([Cc]u\.? )(?:{K:abrWM})(?!\d))", "kubik"),

      // "5 km²", "10 m3"
      groups(R"((?<![{L}\.\:-])(({K:abrWM})²)(?![{L}0-9]))", {1, R"(kvadrat{abrWM:\2})"}),
      groups(R"((?<![{L}\.\:-])(({K:abrWM})2)(?![{L}0-9]))", {1, R"(kvadrat{abrWM:\2})"})
          .when([](const Hit& hit) { return is_length(hit, 2); }),
      groups(R"((?<![{L}\.\:-])(({K:abrWM})³)(?![{L}0-9]))", {1, R"(kubik{abrWM:\2})"}),
      groups(R"((?<![{L}\.\:-])(({K:abrWM})3)(?![{L}0-9]))", {1, R"(kubik{abrWM:\2})"})
          .when([](const Hit& hit) { return is_length(hit, 2); }),

      // "per meter²"
      groups(R"((?<![{L}\.\:-])(?i)per (({V:abrWM})²)(?![{L}0-9]))", {1, R"(kvadrat\2)"}),
      groups(R"((?<![{L}\.\:-])(?i)per (({V:abrWM})³)(?![{L}0-9]))", {1, R"(kubik\2)"}),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_sv::expand_number_units(Speechtext text) const {
  // The separator becomes one space, so "5kg" and "5-kg" come out alike, and a unit with another
  // number behind it, as in "5 kg 3", is left alone. "2x4 cm" needs its own rule because the first
  // one refuses a number right behind a letter.
  static constexpr Rule rules[] = {
      // "5kg", "5-kg", "5 kvadratkm"
      groups(R"((?<![{L}0-9])\d+([ -]?)(kvadrat|kubik)?({K:abrNCS})(?!([ \.:-][0-9]|[{L}0-9])))", {1, " "},
             {3, R"({abrNCS:\3})"})
          .unless_spelled(3),
      // "2x4 cm"
      groups(R"((?<=\dx)\d+ ({K:abrNCS})(?!([ \.:-][0-9]|[{L}0-9])))", {1, R"({abrNCS:\1})"}),
      // "fem kg", but "ett" has another form.
      groups(
          R"((?<![{L}0-9/:])((?i)({V:numDict}|hundra|tusen|miljoner|miljarder|biljoner|triljoner)[ -](kvadrat|kubik)?)({K:abrNCS})(?![{L}0-9\.-]))",
          {4, R"({abrNCS:\4})"})
          .unless_spelled(4)
          .when([](const Hit& hit) { return !hit.has(2, "^[Ee]tt$"); }),
  };
  // The helper runs before the table, so that an "m" it reads as minutes or metres is settled when
  // the rules see the text.
  return run<rules>(read_m(*this, std::move(text), " minuter", " meter"));
}

Speechtext normalizer_sv::expand_per_expressions(Speechtext text) const {
  // Rules that replace a slash stand before those that write out what follows "per": "5 mil/tim"
  // becomes "5 mil per tim" and then "5 mil per timme". UNIT takes the keys and the values of
  // abrWM, so short and full forms both match.
  static constexpr Rule rules[] = {
      define("UNIT", "{K:abrWM}|{V:abrWM}"),

      // "5 mil/tim", "kr/kg", "10/km"
      group1("[0-9]+ [{L}]+(/)[{L}]+(?![{L}0-9/])", " per "),
      group1("(?<![{L}])per (min)(?![{L}0-9/])", "minut"),
      group1("(?<![{L}])per (tim|h)(?![{L}0-9/])", "timme"),
      group1("(?<![{L}])per (s)(?![{L}0-9/])", "sekund"),
      group1("(?<![{L}])kr(?:onor)?(/)[{L}]+(?![{L}0-9/])", " per "),
      group1("[{L}]+(/(?:pers|person))(?![{L}0-9/])", " per person"),
      group1(R"([0-9] ?(?:{UNIT})(/)(?:[0-9,\.]+ ?)?(?:{UNIT})(?![{L}0-9/]))", " per "),
      group1(R"([0-9](/)(?:[0-9,\.]+)?(?:{UNIT})(?![{L}0-9/]))", " per "),
      group1(R"([0-9] ?(?:{K:currDict})(/)(?:[0-9,\.]+ ?)?(?:{UNIT})(?![{L}0-9/]))", " per "),

      // "km/h", "per h"
      visit("(?<![{L}0-9])(kubik|kvadrat)?([{L}]+)(/)(kubik|kvadrat)?([{L}]+)(?![{L}0-9])",
            [](Hit& hit) {
              const std::optional<Speechtext> first = full_word(hit, 2), second = full_word(hit, 5);
              // Both sides must have a full word before anything is put; otherwise the slash and
              // its neighbours stay unchanged, never half replaced.
              if (!first || !second) return;
              hit.put(2, *first);
              hit.put(3, " per ");
              hit.put(5, *second);
            }),
      visit("(?<![{L}0-9])per ([{L}]+)(?![{L}0-9/])",
            [](Hit& hit) {
              // A word marked for spelling out keeps its letters, even if full_word would know it.
              if (hit.has_role(1, "tavriltags:FORCESPELLOUT")) return;
              if (std::optional<Speechtext> word = full_word(hit, 1)) hit.put(1, std::move(*word));
            }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
