/*
 * Finds fractions in French text and writes them so that they can be spoken. normalize_fractions
 * picks out the candidates and hands those that pass is_fraction to say_fraction, which turns the
 * slash and denominator into words. A pair of numbers that passes is_pair only loses its slash.
 */
#include "normalizer/common/fractions.h"

#include "normalizer/fr/normalizer_fr.h"

namespace vxtts {
namespace {

void read_fraction(Hit& hit) {
  hit.put(1, hit.in<normalizer_fr>().say_fraction(hit.speech(1)));
}

// The denominator stands in the group right behind the numerator: groups 3 and 4 where a whole
// number comes first, 2 and 3 otherwise.
template <int numerator>
bool is_fraction(const Hit& hit) {
  return is_spoken_fraction(hit, numerator, numerator + 1, "^([5-9]|100?)$", "^[2-4]$");
}

}  // namespace

Speechtext normalizer_fr::say_fraction(Speechtext fraction) const {
  // The order counts: "2 3/4" first becomes "2 et 3/4" and then "2 et 3 quarts". "et 1/2" must
  // become "et demi" before the general rule for "/2" would make it "et 1 demi".
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9'/_-])"),
      define("END", "(?![{L}0-9/:-])"),
      group1(R"({ALONE}\d+( )\d+/\d+{END})", " et "),
      group1(R"({ALONE}\d+(/1){END})", ""),
      group1("{ALONE}et (1/2){END}", "demi"),
      group1(R"({ALONE}\d+(/2){END})", " demi"),
      group1(R"({ALONE}\d+(/3){END})", " tiers"),
      group1(R"({ALONE}1(/4){END})", " quart"),
      group1(R"({ALONE}\d+(/4){END})", " quarts"),
      groups(R"({ALONE}\d+(/)(\d+){END})", {1, ""}, {2, R"( {ordinal:\2})"}),
  };
  return run<rules>(std::move(fraction));
}

Speechtext normalizer_fr::normalize_fractions(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "2 3/4", "50/50", "3/4"
      visit(R"((?<!\d[\.,=\:-])\b(([\d]+) ([\d]+)/([\d]+))\b(?![\.,=\:-]\d))", read_fraction)
          .when(is_fraction<3>),
      groups(R"((?<![0-9][\.,=:/-]|[0-9\.,=:/-])(([1-9]\d)/([1-9]\d?))(?![\.,=:/-][0-9]|[0-9]))",
             {1, R"(\2 \3)"})
          .when([](const Hit& hit) { return is_pair(hit, 1, 2, 3); }),
      visit(R"((?<!\d[\.,=\:-])\b((\d+)/(\d+))\b(?![\.,=\:-]\d))", read_fraction).when(is_fraction<2>),
      group1(R"((?<![{L}0-9,\:\./-])(00)(?!([{L}0-9\:/,-]|\.[0-9])))", "zéro zéro"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
