/*
 * Judges whether two numbers with a slash are a fraction or a pair, and rewrites the parts of a
 * fraction that need words of their own.
 */
#include "normalizer/common/fractions.h"

#include "util/stringutil.h"

namespace vxtts {

bool is_spoken_fraction(const Hit& hit, int numerator, int denominator, const char* denominators,
                        const char* common_denominators) {
  // "3/4" passes here if the pattern has 4. "5/4" is more than one and depends on the next test.
  if (to_int(hit[numerator]) <= to_int(hit[denominator]) && hit.has(denominator, denominators)) return true;
  return hit.has(numerator, "^[1-9]$") && hit.has(denominator, common_denominators);
}

bool is_pair(const Hit& hit, int whole, int first, int second) {
  // "60/40" passes by its sum, "24/7" by its text.
  const bool looks_so =
      to_int(hit[first]) + to_int(hit[second]) == 100 || (hit.text(first) == "24" && hit.text(second) == "7");
  return looks_so && !hit.is_read_as(whole, "fraction");
}

Speechtext read_simple_fractions(const LanguageRules& language, Speechtext text, const char* between,
                                 const char* halves) {
  // The blank goes first, because its rule needs the slash that the others may remove: with " and
  // ", "2 1/2" becomes "2 and 1/2" before "/2" is replaced. The lookaheads keep "/1" from matching
  // in "3/10" and "3/1/2010".
  static constexpr Rule rules[] = {
      define("BETWEEN", " "),
      define("HALVES", "/2"),
      group1(R"((?<![{L}0-9'/_-])\d+( )\d+/\d+(?![{L}0-9/:-]))", "{BETWEEN}"),
      group1(R"((?<![{L}0-9'/_-])\d+(/1)(?![{L}0-9/:-]))", ""),
      group1(R"((?<![{L}0-9'/_-])\d+(/2)(?![{L}0-9/:-]))", "{HALVES}"),
  };
  return language.run<rules>(std::move(text), {{"BETWEEN", between}, {"HALVES", halves}});
}

}  // namespace vxtts
