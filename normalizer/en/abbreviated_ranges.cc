/*
 * Expands English abbreviations that stand in front of numbers, such as "Tel.", "pp" or "No.", and
 * reads a hyphen between two page-like numbers as "to".
 */
#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_abbreviated_ranges(Speechtext text) const {
  // The range has to come before the single number, which would also match "pp 10" and leave the
  // hyphen unread. "one" is not among the number words, so "No one" is not taken for a numbered
  // item.
  static constexpr Rule rules[] = {
      group1(R"((?<![{L}0-9\.:-])(Ph\.?:?),? [\(\+]?[0-9])", "Phone"),
      group1(R"((?<![{L}0-9\.:-])(Tel\.?:?),? [\(\+]?[0-9])", "Telephone"),

      // "pp 10-12"
      groups(
          R"((?<![{L}0-9\.:-])(({K:abrCSN}) ?([0-9]+)-([0-9]+))(?!([{L}0-9]|[ \.,/-]\d| ?(?:{V:currDict}))))",
          {1, R"({abrCSN:\2} \3 to \4)"})
          .unless_spelled(2),

      // "No. 5", "No. five"
      groups(R"((?<![{L}/\.0-9:-])({K:abrCSN})(?: [{U}]+[- ]| ?)\d+(?!/))", {1, R"({abrCSN:\1})"})
          .unless_spelled(1),
      groups(
          R"((?<![{L}0-9\.:-])({K:abrCSN}) (?:(?i)(\d+\b|zero|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|thirteen|fourteen|fifteen|sixteen|seventeen|eighteen|nineteen|twenty|thirty|forty|fifty|sixty|seventy|eighty|ninety|hundred|thousand|million|billion|trillion)))",
          {1, R"({abrCSN:\1})"})
          .unless_spelled(1),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
