/*
 * Finds fractions in Dutch text and words them. normalize_fractions decides by the surroundings
 * and the size of the numbers whether a slash means a fraction, and say_fraction then rewrites
 * that one piece.
 */
#include "normalizer/common/fractions.h"

#include "normalizer/nl/normalizer_nl.h"

namespace vxtts {
namespace {

void read_fraction(Hit& hit) {
  hit.put(1, hit.in<normalizer_nl>().say_fraction(hit.speech(1)));
}

// The number is the group that holds the numerator, with the denominator in the next: 3 for "2
// 3/4", whose whole number is group 2, and 2 for "3/4".
template <int numerator>
bool is_fraction(const Hit& hit) {
  return is_spoken_fraction(hit, numerator, numerator + 1, "^([4-9]|10)$", "^[23]$");
}

}  // namespace

// Later steps join an ADDCHAR ending to the word before it.
Speechtext normalizer_nl::say_fraction(Speechtext fraction) const {
  // Rules build on each other: "2 3/4" first becomes "2 en 3/4", then the last rule replaces the
  // slash and adds the plural ending. A numerator of 1 is handled before that and loses its slash,
  // so it gets no plural.
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9'/_-])"),
      define("END", "(?![{L}0-9/:-])"),
      group1(R"({ALONE}\d+( )\d+/\d+{END})", " en "),
      group1(R"({ALONE}\d+(/1){END})", ""),
      whole("{ALONE}1/2{END}", "een half"),
      group1(R"({ALONE}\d+(/2){END})", " halven"),
      groups(R"({ALONE}1(/)(\d+){END})", {1, ""}, {2, R"( {ordinal:\2})"}),
      groups(R"({ALONE}\d+(/)(\d+){END})", {1, ""}, {2, R"( {ordinal:\2} ADDCHARn)"}),
  };
  return run<rules>(std::move(fraction));
}

Speechtext normalizer_nl::normalize_fractions(Speechtext text) const {
  // Mixed numbers must come first, or the plain rule would take the "3/4" out of "2 3/4" and "en"
  // would be missing. Pairs such as "50/50" lose their slash before the plain rule can see it.
  static constexpr Rule rules[] = {
      // "2 3/4", "50/50", "3/4"
      visit(R"((?<![0-9][\.,:-]|[0-9\.,:-])(([\d]+) ([\d]+)/([\d]+))(?![\.,:-][0-9]|[0-9]))", read_fraction)
          .when(is_fraction<3>),
      groups(R"((?<![0-9][\.,=:/-]|[0-9\.,=:/-])(([1-9]\d)/([1-9]\d?))(?![\.,=:/-][0-9]|[0-9]))",
             {1, R"(\2 \3)"})
          .when([](const Hit& hit) { return is_pair(hit, 1, 2, 3); }),
      visit(R"((?<![0-9][\.,:-]|[0-9\.,:-])((\d+)/(\d+))(?![\.,:-][0-9]|[0-9]))", read_fraction)
          .when(is_fraction<2>),
      whole(R"((?<![{L}0-9,\:\./-])00(?!([{L}0-9\:/,-]|\.[0-9])))", "nul nul"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
