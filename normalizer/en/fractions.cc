/*
 * Turns written fractions such as "3/4" into speech and tidies ordinals and double zeros. In
 * normalize_fractions a pattern proposes a fraction and a check on its numbers confirms it;
 * read_fraction then hands the whole hit to say_fraction, whose answer replaces it.
 */
#include "normalizer/common/fractions.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

bool is_fraction(const Hit& hit, int numerator, int denominator) {
  // The first pattern takes 3 and 5 to 10, the second 1, 2 and 4, so no number fits both.
  return is_spoken_fraction(hit, numerator, denominator, "^([35-9]|10)$", "^[124]$");
}

void read_fraction(Hit& hit) {
  hit.put(1, hit.in<normalizer_en>().say_fraction(hit.speech(1)));
}

}  // namespace

Speechtext normalizer_en::say_fraction(Speechtext text) const {
  // "2 3/8" becomes "2 and 3 8:ths".
  static constexpr Rule rules[] = {
      groups(R"((?<![{L}0-9'/_-])\d+(/)(\d+)(?![{L}0-9/:-]))", {1, ""}, {2, R"( {ordinal:\2}s)"}),
  };
  // The inner call runs first, so the ordinal rule sees only the fractions that are still in
  // digits afterwards.
  return run<rules>(read_simple_fractions(*this, std::move(text), " and ", " halves"));
}

Speechtext normalizer_en::normalize_fractions(Speechtext text) const {
  // Mixed numbers come first: the pattern for a bare fraction allows a space before it, so it
  // would take "3/4" out of "2 3/4" and lose the whole number.
  static constexpr Rule rules[] = {
      // "3/4", but not in "3/4/21".
      visit(R"((?<![0-9][\.,:/-]|[0-9\.,:/-])(([\d]+) ([\d]+)/([\d]+))(?![\.,:/-][0-9]|[0-9]))",
            read_fraction)
          .when([](const Hit& hit) { return is_fraction(hit, 3, 4); }),
      groups(R"((?<![0-9][\.,:/-]|[0-9\.,:/-])(([1-9]\d)/([1-9]\d?))(?![\.,:/-][0-9]|[0-9]))",
             {1, R"(\2 \3)"})
          .when([](const Hit& hit) { return is_pair(hit, 1, 2, 3); }),
      visit(R"((?<![0-9][\.,:/-]|[0-9\.,:/-])((\d+)/(\d+))(?![\.,:/-][0-9]|[0-9]))", read_fraction)
          .when([](const Hit& hit) { return is_fraction(hit, 2, 3); }),

      // "3:rd" becomes "3rd", "5:ths" "5ths".
      whole(R"((?<![{L}])(\d+):(rds?|sts?|ths?|nds?)\b)", R"(\1\2)"),
      whole(R"((?<![{L}])3:d\b)", "3rd"),
      whole(R"((?<![{L}])2:d\b)", "2nd"),
      whole(R"((?<![{L}])(\d+)(rd|st|th|nd)'?s)", R"(\1\2s)"),

      whole(R"((?<![{L}0-9,\:\./-])00(?!([{L}0-9\:/,-]|\.[0-9])))", "zero zero"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
