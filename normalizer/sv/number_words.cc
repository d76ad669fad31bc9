#include "normalizer/common/number_words.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

constexpr NumberScale thousands{3, " tusen", " tusen "};
constexpr NumberScale millions{6, " miljoner", " miljoner "};
constexpr NumberScale billions{9, " miljarder", " miljarder "};

}  // namespace

Speechtext normalizer_sv::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits);
}

Speechtext normalizer_sv::say_3_digits(match digits) const {
  // "ett hundra", but "etthundrafem".
  constexpr NumberScale hundreds{2, " hundra", "hundra"};
  return say_by_scale(*this, digits, hundreds);
}

Speechtext normalizer_sv::say_4_digits(match digits) const {
  return say_by_scale(*this, digits, thousands);
}

Speechtext normalizer_sv::say_5_digits(match digits) const {
  return say_by_scale(*this, digits, thousands);
}

Speechtext normalizer_sv::say_6_digits(match digits) const {
  return say_by_scale(*this, digits, thousands);
}

Speechtext normalizer_sv::say_7_digits(match digits) const {
  return say_by_scale(*this, digits, millions);
}

Speechtext normalizer_sv::say_8_digits(match digits) const {
  return say_by_scale(*this, digits, millions);
}

Speechtext normalizer_sv::say_9_digits(match digits) const {
  return say_by_scale(*this, digits, millions);
}

Speechtext normalizer_sv::say_10_digits(match digits) const {
  return say_by_scale(*this, digits, billions);
}

Speechtext normalizer_sv::say_11_digits(match digits) const {
  return say_by_scale(*this, digits, billions);
}

Speechtext normalizer_sv::say_12_digits(match digits) const {
  return say_by_scale(*this, digits, billions);
}

}  // namespace vxtts
