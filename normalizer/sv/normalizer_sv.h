/*
 * Declares the Swedish normalizer, which fills the steps and word lists of the Scandinavian base
 * with Swedish rules. The public methods are text steps and number readings; the protected ones
 * serve the shared code of the base. The text steps take their text by value and return the new
 * text, and all methods are const.
 */
#pragma once

#include <string>

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {

class normalizer_sv : public normalizer_scandinavian {
 public:
  using normalizer_scandinavian::normalizer_scandinavian;

  Speechtext expand_special_abbreviations(Speechtext text) const override;
  Speechtext expand_roman_numerals(Speechtext text) const override;
  Speechtext normalize_phone_patterns(Speechtext text) const override;
  Speechtext normalize_dates_durations(Speechtext text) const override;
  Speechtext say_fraction(Speechtext fraction) const override;
  Speechtext final_cleanup(Speechtext text) const override;

  Speechtext mark_ordinal(Speechtext number) const override;
  // Points to a static table, so the caller must not free it.
  const NumberScales* number_scales() const override;
  Speechtext say_3_digits(match digits) const override;
  // Returns an empty string when the digits have no special year reading.
  std::string read_year(const match& digits) const override;

 protected:
  const ScandinavianWords& words() const override;
  Speechtext agree_with_nouns(Speechtext text) const override;
  Speechtext read_kroner(Speechtext text) const override;
};

}  // namespace vxtts
