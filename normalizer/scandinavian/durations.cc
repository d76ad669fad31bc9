/*
 * Spells out units that are written as a letter or a mark behind a number: days, hours, minutes
 * and seconds in one method, feet and inches in the other. Both are single rule tables whose words
 * come from the language, and normalize_dates_durations runs them in that order before it looks
 * for dates.
 */
#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {

Speechtext normalizer_scandinavian::read_durations(Speechtext text) const {
  // The longest form must come first. The rule for days and hours would also match the start of
  // "1d 2h 3m" and put the "and" before the hours instead of before the minutes. The meter rule
  // stands above the one for a lone "m", which would otherwise make the "2 m" of "2 m 50 cm"
  // minutes.
  static constexpr Rule rules[] = {
      define("DAYS", ""),
      define("HOURS", ""),
      define("MINUTES", ""),
      define("SECONDS", ""),
      define("AND", ""),

      // "1d 2h 3m 4s", "3h 20m"; "2 m 50 cm" is a length.
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h ?(\d+)m ?(\d+)s(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 {DAYS} \2 {HOURS} \3 {MINUTES} {AND} \4 {SECONDS})"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h ?(\d+)m(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 {DAYS} \2 {HOURS} {AND} \3 {MINUTES})"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 {DAYS} {AND} \2 {HOURS})"),
      groups(R"((?<![{L}0-9\.\:,-])\d+ ?(m)(?= \d+ ?(?:[cdm]m|(?:centi|deci|milli)meter)(?![{L}0-9])))",
             {1, " meter"}),
      groups(R"((?<![{L}0-9\.\:,-])\d+ ?(h)(?!([{L}0-9]|\.[{L}0-9])))", {1, " {HOURS}"}).unless_spelled(1),
      groups(R"((?<![{L}0-9\.\:,-])\d+ ?(m)(?!([{L}0-9]|\.[{L}0-9])))", {1, " {MINUTES}"}).unless_spelled(1),
  };
  return run<rules>(std::move(text), words().others);
}

Speechtext normalizer_scandinavian::read_feet_and_inches(Speechtext text) const {
  // The whole table stands under unless_locale, so a "da_" text passes unchanged. The rule for
  // feet with inches comes first, because the next one would take the foot mark of 5'11" and leave
  // the inch mark behind. The rules for the first mark of a line repeat: once that mark is a word,
  // the next one behind a number can be the first.
  static constexpr Rule rules[] = {
      define("AND", ""),
      define("FEET", ""),
      define("INCHES", ""),
      unless_locale("^da_"),

      // 5'11", 5'11
      whole(R"~((?<![{L}0-9\.\:,-])([1-9]\d*)' ?(\d+( (\d+/\d+|[¼-¾]))?)"(?=[\s\n,\.\:\)]))~",
            R"(\1 {FEET} {AND} \2 {INCHES})")
          .repeat(),
      group1(R"((?<![\.\:\-])\b[1-9]\d*(' ?\.?)\d+\b(?!\.\d))", " {FEET} ").repeat(),

      // A mark behind a number is a unit when the others of its line make a quotation without it, or when it
      // is the first.
      group1(R"~(\d+(")(?![{L}0-9])(?:[^"\n]*(?<![\s\n^])"[^"\n]*\n))~", " {INCHES} ").repeat(),
      group1(R"((?:\n|^)[^"\n]*(?<![{L}0-9"'])\d+(")(?![{L}0-9]))", " {INCHES}").repeat(),
      group1(R"((?:\n|^)[^'\n]*(?<![{L}0-9'"])\d+(')(?![{L}0-9]))", " {FEET}").repeat(),

      group1(R"((?<!["'])[{L}0-9]+(')(?:[A-RT-ZÀ-ß0-9]+|point)(?=[\s\.,\:\n\)]))", " ").repeat(),
      group1(R"~((?<!["'])[{L}0-9]+(")[{L}0-9]+(?=[\s\.,\:\n\)]))~", " ").repeat(),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
