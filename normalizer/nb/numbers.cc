/*
 * Supplies the Norwegian forms of numbers, years and fractions to the shared number code, which
 * does the splitting into digits and scales.
 */
#include "normalizer/common/fractions.h"
#include "normalizer/common/number_words.h"
#include "normalizer/nb/normalizer_nb.h"

namespace vxtts {

const NumberScales* normalizer_nb::number_scales() const {
  static constexpr NumberScales scales{{3, " tusen", " tusen ", " tusen og ", {}, "ett"},
                                       {6, " millioner", " millioner ", " millioner og "},
                                       {9, " milliarder", " milliarder ", " milliarder og "}};
  return &scales;
}

Speechtext normalizer_nb::say_3_digits(match digits) const {
  constexpr NumberScale hundreds{2, " hundre", " hundre og ", {}, {}, "ett"};
  return say_by_scale(*this, digits, hundreds);
}

// "nitten hundre", "nitten åttifire"; but "to tusen og fem".
std::string normalizer_nb::read_year(const match& digits) const {
  const std::string_view year = digits.text();
  // The bounds are compared as text, which matches the order of the numbers for four digits.
  // "1984" is read in halves, "2015" just when marked as a year, and "2005" gives an empty string,
  // which means that it is not read as a year.
  const bool is_old = year >= "1100" && year <= "1999";
  if (is_old && year.substr(2) == "00") return read_number(*this, year.substr(0, 2)) + " hundre";
  return is_old || (is_marked_year(digits) && year[2] != '0') ? read_in_halves(*this, year, " ")
                                                              : std::string();
}

Speechtext normalizer_nb::say_fraction(Speechtext fraction) const {
  // read_simple_fractions has run before these rules. The millionths and milliardths come before
  // the general rule, which would otherwise take their slash and spell out the whole denominator
  // in front of "deler".
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}0-9'/_-])(\d+)/([1-9])000000(?![{L}0-9/:-]))", R"(\1 \2 milliondeler)"),
      whole(R"((?<![{L}0-9'/_-])(\d+)/([1-9])000000000(?![{L}0-9/:-]))", R"(\1 \2 milliarddeler)"),
      groups(R"((?<![{L}0-9'/_-])\d+(/)(\d+)(?![{L}0-9/:-]))", {1, ""}, {2, R"( {number:\2}deler)"}),
      tag("(.+)", "tavriltags:fraction"),
  };
  return run<rules>(read_simple_fractions(*this, std::move(fraction), " og ", " halvor"));
}

}  // namespace vxtts
