/*
 * Reads a fraction as a count and a denominator noun built from an ordinal, then tags the result
 * as a fraction. Simple fractions are taken first, with the words for "and" and "halves".
 */
#include "normalizer/common/fractions.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {

Speechtext normalizer_sv::say_fraction(Speechtext text) const {
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}0-9'/_-])(\d+)/([1-9])000000(?![{L}0-9/:-]))", R"(\1 \2 miljondelar)"),
      whole(R"((?<![{L}0-9'/_-])(\d+)/([1-9])000000000(?![{L}0-9/:-]))", R"(\1 \2 miljarddelar)"),

      // "3/8" is "3 åttondelar", "3/5" "3 femtedelar".
      define("DENOMINATOR", R"((?<![{L}0-9'/_-])\d+(/)(\d+)(?![{L}0-9/:-]))"),
      groups("{DENOMINATOR}", {1, ""}, {2, R"( {ordinal:\2}lar)"}).when([](const Hit& hit) {
        // These ordinals already end in "de", so "lar" is enough: "åttonde" gives "åttondelar",
        // while "tredje" needs "delar". This rule must precede the general one, which matches
        // every denominator; removing the slash keeps that one from matching again.
        return hit.has(2, "([89]|1[0345]|[02-9][0])$");
      }),
      groups("{DENOMINATOR}", {1, ""}, {2, R"( {ordinal:\2}delar)"}),

      tag("(.+)", "tavriltags:fraction"),
  };
  return run<rules>(read_simple_fractions(*this, std::move(text), " och ", " halvor"));
}

}  // namespace vxtts
