/*
 * Reads US fractions: after the shared simple cases, "/4" becomes "quarters" and other
 * denominators become ordinals with an "s", as in "3/8".
 */
#include "normalizer/common/fractions.h"
#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en_us::say_fraction(Speechtext text) const {
  // "1 3/4" becomes "1 3 quarters".
  static constexpr Rule rules[] = {
      group1(R"((?<![{L}0-9'/_-])\d+(/4)(?![{L}0-9/:-]))", " quarters"),
      groups(R"((?<![{L}0-9'/_-])\d+(/)(\d+)(?![{L}0-9/:-]))", {1, ""}, {2, R"( {ordinal:\2}s)"}),
  };
  return run<rules>(read_simple_fractions(*this, std::move(text), " ", " halves"));
}

}  // namespace vxtts
