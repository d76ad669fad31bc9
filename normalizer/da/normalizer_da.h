/*
 * Declares the Danish normalizer as a set of overrides on the Scandinavian one. final_cleanup and
 * normalize_cardinals add Danish rules and then call the base version by name; the other overrides
 * do not.
 */
#pragma once

#include <string>

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {

class normalizer_da : public normalizer_scandinavian {
 public:
  using normalizer_scandinavian::normalizer_scandinavian;

  Speechtext expand_special_abbreviations(Speechtext text) const override;
  Speechtext normalize_addresses(Speechtext text) const override;
  Speechtext say_fraction(Speechtext fraction) const override;
  Speechtext normalize_ordinals(Speechtext text) const override;
  Speechtext normalize_cardinals(Speechtext text) const override;
  Speechtext final_cleanup(Speechtext text) const override;

  const NumberScales* number_scales() const override;
  Speechtext say_1_2_digits(match digits) const override;
  Speechtext say_3_digits(match digits) const override;
  // An empty result means that the digits are not to be read as a year, and the caller reads them
  // as a plain number.
  std::string read_year(const match& digits) const override;
  Speechtext read_phone_number(Speechtext number) const override;

 protected:
  const ScandinavianWords& words() const override;
  Speechtext agree_with_nouns(Speechtext text) const override;
};

}  // namespace vxtts
