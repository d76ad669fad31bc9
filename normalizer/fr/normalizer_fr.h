/*
 * French overrides for normalizer_general: steps that rewrite a whole text, and smaller hooks that
 * read a few digits or mark a number.
 */
#pragma once

#include "normalizer/normalizer_general.h"

namespace vxtts {

class normalizer_fr : public normalizer_general {
 public:
  using normalizer_general::normalizer_general;

  Speechtext say_fraction(Speechtext fraction) const override;
  Speechtext normalize_fractions(Speechtext text) const override;
  Speechtext normalize_times(Speechtext text) const override;
  Speechtext normalize_ordinals(Speechtext text) const override;
  Speechtext normalize_cardinals(Speechtext text) const override;

  Speechtext mark_ordinal(Speechtext number) const override;
  // The result points to a constant table that lives as long as the program, so the caller must
  // not free it.
  const NumberScales* number_scales() const override;
  Speechtext say_1_2_digits(match digits) const override;
  Speechtext say_3_digits(match digits) const override;
  Speechtext say_4_digits(match digits) const override;
};

}  // namespace vxtts
