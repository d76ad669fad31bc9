#include "normalizer/common/units.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {
Speechtext normalizer_en::expand_per_expressions(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("UNIT", "{K:abrWM}|{V:abrWM}"),

      // "100 km/h", "10/km", "$5 million/year"
      group1(
          R"([0-9] ?(?:{UNIT}|[bm]illion|thousand|hundred)(/)(?:[0-9,\.]+ ?)?(?:{UNIT}|year)(?![{L}0-9/]))",
          " per "),
      group1(R"([0-9](/)(?:[0-9,\.]+)?(?:{UNIT}|year)(?![{L}0-9/]))", " per "),
      group1(
          R"((?:[0-9]) ?(?:{K:currDict}|[bm]illion|thousand|hundred)(/)(?:[0-9,\.]+ ?)?(?:{UNIT}|year)(?![{L}0-9/]))",
          " per "),

      // "km/h"
      visit(R"((?<![{L}0-9])(([{L}²³]+)/([{L}²³]+))(?![{L}0-9/]))",
            [](Hit& hit) {
              const std::optional<Speechtext> first = full_word(hit, 2), second = full_word(hit, 3);
              if (first && second) hit.put(1, *first + " per " + *second);
            }),

      // "per h"
      visit(R"((?<![{L}0-9])per ([{L}²³]+)(?![{L}0-9/]))",
            [](Hit& hit) {
              if (hit.has_role(1, "tavriltags:FORCESPELLOUT")) return;
              if (std::optional<Speechtext> word = full_word(hit, 1)) hit.put(1, std::move(*word));
            }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
