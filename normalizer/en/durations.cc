#include "normalizer/en/dates.h"

namespace vxtts {

Speechtext read_durations(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "'05", "'86", "'90s"; but in "5/3/'05" the date rules read it.
      whole(R"((?<![{L}0-9/\.\:,-])'0([1-9]s?)\b)", R"(o-\1)"),
      whole(R"((?<![{L}0-9/\.\:,-])'([0-9][0-9]s?)\b)", R"(\1)"),

      // Before the next rows, which would take its "5s" for a plural.
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h ?(\d+)m ?(\d+)s(?!([{L}0-9]|\.[{L}0-9])))",
            R"(\1 days \2 hours \3 minutes and \4 seconds)"),

      // "00s", "1990s"
      whole(R"((?<![{L}0-9\.\:,-])(00)(')?s\b)", R"(20\1 sSUFFIXSTAG)"),
      whole(R"(([0-9])(')?s\b)", R"(\1 sSUFFIXSTAG)"),

      whole("([0-9])'([{L}])", R"(\1-\2)"),

      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h ?(\d+)m(?!([{L}0-9]|\.[{L}0-9])))",
            R"(\1 days \2 hours and \3 minutes)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h(?!([{L}0-9]|\.[{L}0-9])))", R"(\1 days and \2 hours)"),

      // "2 m 50 cm" is a length.
      groups(R"((?<![{L}0-9\.\:,-])\d+( ?m)(?= \d+ ?(?:cm|mm|centimeters?|millimeters?)(?![{L}0-9])))",
             {1, " meters"}),
      groups(R"((?<![{L}0-9\.\:,-])\d+( ?h)(?!([{L}0-9]|\.[{L}0-9])))", {1, " hours"}).unless_spelled(1),
      groups(R"((?<![{L}0-9\.\:,-])\d+( ?m)(?!([{L}0-9]|\.[{L}0-9])))", {1, " minutes"}).unless_spelled(1),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
