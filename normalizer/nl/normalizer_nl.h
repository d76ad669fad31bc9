/*
 * Declares the Dutch side of the text normalizer. The steps take the whole text by value and
 * return it rewritten, while the number readers word a short run of digits for them. Some steps
 * leave markers such as ADDCHAR in the text, which final_cleanup or another later step must
 * resolve, so a marker has to be changed at both ends.
 */
#pragma once

#include "normalizer/normalizer_general.h"

namespace vxtts {

class normalizer_nl : public normalizer_general {
 public:
  using normalizer_general::normalizer_general;

  Speechtext expand_special_abbreviations(Speechtext text) const override;
  Speechtext expand_per_expressions(Speechtext text) const override;
  Speechtext expand_abbreviated_ranges(Speechtext text) const override;
  Speechtext expand_units_before_dot(Speechtext text) const override;
  Speechtext expand_square_cubic(Speechtext text) const override;
  Speechtext expand_number_units(Speechtext text) const override;
  Speechtext expand_roman_numerals(Speechtext text) const override;
  Speechtext normalize_keyword_phone_numbers(Speechtext text) const override;
  Speechtext remove_digit_group_separators(Speechtext text) const override;
  Speechtext normalize_phone_patterns(Speechtext text) const override;
  Speechtext normalize_addresses(Speechtext text) const override;
  Speechtext normalize_dates_durations(Speechtext text) const override;
  // Gets a single fraction and not the whole text; normalize_fractions calls it on what it has
  // found.
  Speechtext say_fraction(Speechtext text) const override;
  Speechtext normalize_fractions(Speechtext text) const override;
  Speechtext normalize_currency(Speechtext text) const override;
  Speechtext normalize_times(Speechtext text) const override;
  Speechtext normalize_ordinals(Speechtext text) const override;
  Speechtext normalize_cardinals(Speechtext text) const override;
  Speechtext final_cleanup(Speechtext text) const override;

  // Points to a constant table that lives as long as the program, so the caller must not free it.
  const NumberScales* number_scales() const override;
  Speechtext say_1_2_digits(match digits) const override;
  Speechtext say_3_digits(match digits) const override;
  // The digits may begin with a zero, which is skipped: "0305" is read like "305".
  Speechtext say_4_digits(match digits) const override;
};

}  // namespace vxtts
