#include "normalizer/sv/dates.h"

namespace vxtts {

Speechtext read_durations_and_feet(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "1d 2h 3m 4s", "3h 20m"; "2 m 50 cm" is a length.
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h ?(\d+)m ?(\d+)s(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 dagar \2 timmar \3 minuter och \4 sekunder)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h ?(\d+)m(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 dagar \2 timmar och \3 minuter)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h(?!([\.,-:]\d|[{L}0-9-:])))", R"(\1 dagar och \2 timmar)"),
      groups(R"((?<![{L}0-9\.\:,-])\d+ ?(m)(?= \d+ ?(?:[cdm]m|(?:centi|deci|milli)meter)(?![{L}0-9])))",
             {1, " meter"}),
      groups(R"((?<![{L}0-9\.\:,-])\d+ ?(h)(?!([{L}0-9]|\.[{L}0-9])))", {1, " timmar"}).unless_spelled(1),
      groups(R"((?<![{L}0-9\.\:,-])\d+ ?(m)(?!([{L}0-9]|\.[{L}0-9])))", {1, " minuter"}).unless_spelled(1),

      // 5'11", 5'11
      whole(R"~((?<![{L}0-9\.\:,-])([1-9]\d*)' ?(\d+( (\d+/\d+|[¼-¾]))?)"(?=[\s\n,\.\:\)]))~",
            R"(\1 fot och \2 tum)")
          .repeat(),
      group1(R"((?<![\.\:\-])\b[1-9]\d*(' ?\.?)\d+\b(?!\.\d))", " fot ").repeat(),

      // A mark behind a number is a unit when the others of its line make a quotation without it, or when it
      // is the first.
      group1(R"~(\d+(")(?![{L}0-9])(?:[^"\n]*(?<![\s\n^])"[^"\n]*\n))~", " tum ").repeat(),
      group1(R"((?:\n|^)[^"\n]*(?<![{L}0-9"'])\d+(")(?![{L}0-9]))", " tum").repeat(),
      group1(R"((?:\n|^)[^'\n]*(?<![{L}0-9'"])\d+(')(?![{L}0-9]))", " fot").repeat(),

      group1(R"((?<!["'])[{L}0-9]+(')(?:[A-RT-ZÀ-ß0-9]+|point)(?=[\s\.,\:\n\)]))", " ").repeat(),
      group1(R"~((?<!["'])[{L}0-9]+(")[{L}0-9]+(?=[\s\.,\:\n\)]))~", " ").repeat(),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
