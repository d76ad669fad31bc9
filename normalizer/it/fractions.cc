/*
 * Rewrites Italian fractions, still in digits, into a form that can be read aloud.
 * normalize_fractions finds them, and read_fraction hands each one to say_fraction, whose rules
 * build on each other's output. Pairs such as "50/50" only lose their slash.
 */
#include "normalizer/common/fractions.h"

#include "normalizer/it/normalizer_it.h"

namespace vxtts {
namespace {

void read_fraction(Hit& hit) {
  hit.put(1, hit.in<normalizer_it>().say_fraction(hit.speech(1)));
}

template <int numerator>
bool is_fraction(const Hit& hit) {
  // The first pattern admits 5 to 999 and the powers of ten up to 1000000, the second 2 to 4; 0
  // and 1 match neither.
  return is_spoken_fraction(hit, numerator, numerator + 1, "^([5-9]|[1-9][0-9][0-9]?|10{1,6})$", "^[2-4]$");
}

}  // namespace

// "3 4", the last number an ordinal in the plural.
Speechtext normalizer_it::say_fraction(Speechtext fraction) const {
  // Ones and halves must go before the general rule: "2 1/2" turns into "2 e 1/2" and then "2 e
  // mezzo".
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9'/_-])"),
      define("END", "(?![{L}0-9/:-])"),
      group1(R"({ALONE}\d+( )\d+/\d+{END})", " e "),
      group1(R"({ALONE}\d+(/1){END})", ""),
      group1("{ALONE}e (1/2){END}", "mezzo"),
      group1("{ALONE}1(/2){END}", " mezzo"),
      group1(R"({ALONE}\d+(/2){END})", " mezzi"),
      visit(R"({ALONE}(\d+)(/)(\d+){END})",
            [](Hit& hit) {
              hit.put(2, " ");
              hit.tag(3, hit.text(1) == "1" ? "tavriltags:RO,SIN" : "tavriltags:RO,PLU", true);
            }),
  };
  return run<rules>(std::move(fraction));
}

Speechtext normalizer_it::normalize_fractions(Speechtext text) const {
  // The mixed number comes first, or the plain rule would take the "3/4" out of "2 3/4" and the "
  // e " would be missing.
  static constexpr Rule rules[] = {
      // "2 3/4", "50/50", "3/4"
      visit(R"((?<!\d[\.,=\:-])\b(([\d]+) ([\d]+)/([\d]+))\b(?![\.,=\:-]\d))", read_fraction)
          .when(is_fraction<3>),
      groups(R"((?<![0-9][\.,=:/-]|[0-9\.,=:/-])(([1-9]\d)/([1-9]\d?))(?![\.,=:/-][0-9]|[0-9]))",
             {1, R"(\2 \3)"})
          .when([](const Hit& hit) { return is_pair(hit, 1, 2, 3); }),
      visit(R"((?<!\d[\.,=\:-])\b((\d+)/(\d+))\b(?![\.,=\:-]\d))", read_fraction).when(is_fraction<2>),
      group1(R"((?<![{L}0-9,\:\./-])(00)(?!([{L}0-9\:/,-]|\.[0-9])))", "zero zero"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
