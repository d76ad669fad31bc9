/*
 * Puts words in place of the slash and denominator of a fraction; normalize_fractions picks the
 * matches and read_fraction replaces each with the result of say_fraction.
 */
#include "normalizer/common/fractions.h"

#include "normalizer/de/normalizer_de.h"

namespace vxtts {
namespace {

void read_fraction(Hit& hit) {
  hit.put(1, hit.in<normalizer_de>().say_fraction(hit.speech(1)));
}

}  // namespace

// Later steps join an ADDCHAR ending to the word before it.
Speechtext normalizer_de::say_fraction(Speechtext fraction) const {
  // Later rules work on what earlier ones left: "5 1/3" becomes "5 und 1/3", then "5 und 1 dritte
  // ADDCHARl". "3 1/2" is caught before that and gives "3 ADDCHAReinhalb". The denominators 1 and
  // 2 have to precede the general ordinal rule.
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9'/_-])"),
      define("END", "(?![{L}0-9/:-])"),

      // "1 1/2", "3 1/2", "5 1/3"
      group1("{ALONE}(1 1/2){END}", "eineinhalb"),
      group1(R"({ALONE}\d+ (1/2){END})", "ADDCHAReinhalb"),
      group1(R"({ALONE}\d+( )\d+/\d+{END})", " und "),

      // "5/1", "1/2", "3/2", "3/4"
      group1(R"({ALONE}\d+(/1){END})", " eintel"),
      group1("{ALONE}1(/2){END}", " halb"),
      group1(R"({ALONE}\d+(/2){END})", " halbe"),
      groups(R"({ALONE}\d+(/)(\d+){END})", {1, ""}, {2, R"( {ordinal:\2} ADDCHARl)"}),
  };
  return run<rules>(std::move(fraction));
}

Speechtext normalizer_de::normalize_fractions(Speechtext text) const {
  // Mixed numbers come first; otherwise the second rule could take "1/3" out of "5 1/3" and lose
  // the link to the 5.
  static constexpr Rule rules[] = {
      visit(R"((?<![0-9][\.,:-]|[0-9\.,:-])(([\d]+) ([\d]+)/([\d]+))(?![\.,:-][0-9]|[0-9]))", read_fraction)
          .when([](const Hit& hit) { return is_spoken_fraction(hit, 3, 4, "^([4-9]|10)$", "^[23]$"); }),
      visit(R"((?<!\d[\.,=\:-])\b((\d+)/(\d+))\b(?![\.,=\:-]\d))", read_fraction).when([](const Hit& hit) {
        return is_spoken_fraction(hit, 2, 3, "^([4569]|10)$", "^[23]$");
      }),
      whole(R"((?<![{L}0-9,\:\./-])00(?!([{L}0-9\:/,-]|\.[0-9])))", "null null"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
