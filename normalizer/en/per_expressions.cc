#include "normalizer/common/units.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_per_expressions(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "km/h"
      visit(R"((?<![{L}0-9])(([{L}²³]+)/([{L}²³]+))(?![{L}0-9/]))",
            [](Hit& hit) {
              const std::optional<Speechtext> first = full_word(hit, 2), second = full_word(hit, 3);
              if (first && second) hit.put(1, *first + " per " + *second);
            }),
      visit(R"((?<![{L}0-9])per ([{L}²³]+)(?![{L}0-9/]))", read_abbreviation),
  };
  // "100 km/h", "$50k/year"
  return run<rules>(read_rates(*this, std::move(text),
                               {{"PER", " per "},
                                {"MAGNITUDE", "(?:[bm]illion|thousand|hundred)(?: {K:currDict})?"},
                                {"SHARE", "year"}}));
}

}  // namespace vxtts
