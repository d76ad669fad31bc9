/*
 * Supplies German number words and their order to the shared number readers, and marks ordinals
 * for the inflection rules.
 */
#include "normalizer/common/number_words.h"

#include "normalizer/common/ordinals.h"
#include "normalizer/de/normalizer_de.h"
#include "util/speechtext_edit.h"

namespace vxtts {

const NumberScales* normalizer_de::number_scales() const {
  // Static because the caller gets a pointer to it that outlives the call.
  static constexpr NumberScales scales{{3, " Tausend", " tausend ", {}, {}, "ein"},
                                       {6, " Millionen", " Millionen ", {}, {}, "eine"},
                                       {9, " Milliarden", " Milliarden ", {}, {}, "eine"}};
  return &scales;
}

Speechtext normalizer_de::say_1_2_digits(match digits) const {
  // German puts the unit first, and "eins" loses its s before "und": 21 gives "ein und zwanzig",
  // 25 "fünf und zwanzig".
  return say_two_digits(*this, digits, [](const std::string& tens, const std::string& unit) {
    return (unit == "eins" ? "ein" : unit) + " und " + tens;
  });
}

Speechtext normalizer_de::say_3_digits(match digits) const {
  // "ein Hundert", but "einhundert fünf".
  constexpr NumberScale hundreds{2, " Hundert", "hundert ", {}, {}, "ein"};
  return say_by_scale(*this, digits, hundreds);
}

Speechtext normalizer_de::say_5_digits(match digits) const {
  constexpr NumberScale thousands{3, " Tausend", " Tausend "};
  return say_by_scale(*this, digits, thousands);
}

Speechtext normalizer_de::mark_ordinal(Speechtext number) const {
  // Zeros are dropped first, so "03" is tagged as "3". The pattern needs at least one character,
  // so an empty text gets no role.
  return setrole("(.+)", drop_leading_zeros(*this, std::move(number)), "tavriltags:RO", true);
}

}  // namespace vxtts
