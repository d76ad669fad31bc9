/*
 * Reads the slash in rates and units as "per". The shared read_rates goes first with the English
 * words for its patterns; the rules here then work on its result.
 */
#include "normalizer/common/units.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_per_expressions(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "100 MB/s", "60 beats/min", "500 people/km²"
      group1("[0-9] ?(?:{K:abrWM}|{V:abrWM})[²³]?(/s)(?![{L}0-9/])", " per second"),
      group1("[0-9] [{L}]+(/)(?:{K:abrWM})[²³]?(?![{L}0-9/])", " per "),

      // "km/h"
      visit(R"((?<![{L}0-9])(([{L}²³]+)/([{L}²³]+))(?![{L}0-9/]))",
            [](Hit& hit) {
              // Both sides must have a full word. Otherwise the whole expression stays, so that it
              // is never half expanded.
              const std::optional<Speechtext> first = full_word(hit, 2), second = full_word(hit, 3);
              if (first && second) hit.put(1, *first + " per " + *second);
            }),
      visit(R"((?<![{L}0-9])per ([{L}²³]+)(?![{L}0-9/]))", read_abbreviation),
  };
  // "100 km/h", "$50k/year", "$450/sq. ft"
  return run<rules>(read_rates(*this, std::move(text),
                               {{"PER", "per"},
                                {"MAGNITUDE", "(?:[bm]illion|thousand|hundred)(?: {K:currDict})?"},
                                {"SHARE", R"(year|(?:sq|cu)\.? (?:{K:abrWM}))"}}));
}

}  // namespace vxtts
