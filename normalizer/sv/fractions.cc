#include "normalizer/common/fractions.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

bool is_fraction(const Hit& hit, int numerator, int denominator) {
  return is_spoken_fraction(hit, numerator, denominator, "^([4-9]|10)$", "^[23]$");
}

void read_fraction(Hit& hit) {
  hit.put(1, hit.in<normalizer_sv>().say_fraction(hit.speech(1)));
}

}  // namespace

Speechtext normalizer_sv::say_fraction(Speechtext text) const {
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}0-9'/_-])(\d+)/([1-9])000000(?![{L}0-9/:-]))", R"(\1 \2 miljondelar)"),
      whole(R"((?<![{L}0-9'/_-])(\d+)/([1-9])000000000(?![{L}0-9/:-]))", R"(\1 \2 miljarddelar)"),

      // "3/8" is "3 åttondelar", "3/5" "3 femtedelar".
      define("DENOMINATOR", R"((?<![{L}0-9'/_-])\d+(/)(\d+)(?![{L}0-9/:-]))"),
      groups("{DENOMINATOR}", {1, ""}, {2, R"( {ordinal:\2}lar)"}).when([](const Hit& hit) {
        return hit.has(2, "([89]|1[0345]|[02-9][0])$");
      }),
      groups("{DENOMINATOR}", {1, ""}, {2, R"( {ordinal:\2}delar)"}),

      tag("(.+)", "tavriltags:fraction"),
  };
  return run<rules>(read_simple_fractions(*this, std::move(text), " och ", " halvor"));
}

Speechtext normalizer_sv::normalize_fractions(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit(R"((?<![0-9][\.,:-]|[0-9\.,:-])(([\d]+) ([\d]+)/([\d]+))(?![\.,:-][0-9]|[0-9]))", read_fraction)
          .when([](const Hit& hit) { return is_fraction(hit, 3, 4); }),
      groups(R"((?<![0-9][\.,=:/-]|[0-9\.,=:/-])(([1-9]\d)/([1-9]\d?))(?![\.,=:/-][0-9]|[0-9]))",
             {1, R"(\2 \3)"})
          .when([](const Hit& hit) { return is_pair(hit, 1, 2, 3); }),
      visit(R"((?<![0-9][\.,:-]|[0-9\.,:-])((\d+)/(\d+))(?![\.,:-][0-9]|[0-9]))", read_fraction)
          .when([](const Hit& hit) { return is_fraction(hit, 2, 3); }),
      group1(R"((?<![{L}0-9,\:\./-])(00)(?!([{L}0-9\:/,-]|\.[0-9])))", "noll-noll"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
