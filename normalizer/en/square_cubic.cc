/*
 * Reads "sq." and "cu." in front of a unit as words, then has read_powers_of_units handle powers
 * with the same English words, set between spaces.
 */
#include "normalizer/common/units.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_square_cubic(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "sq. ft"
      group1(R"((?<![{L}-\.0-9:])([Ss]q\.?) (?:{K:abrWM}|{V:abrWM})(?!\d))", "square"),
      group1(R"((?<![{L}-\.0-9:])([Cc]u\.?) (?:{K:abrWM}|{V:abrWM})(?!\d))", "cubic"),
  };
  return read_powers_of_units(*this, run<rules>(std::move(text)),
                              {{"SQUARE", " square "}, {"CUBE", " cubic "}});
}

}  // namespace vxtts
