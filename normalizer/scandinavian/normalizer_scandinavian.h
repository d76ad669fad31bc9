// What Danish, Norwegian and Swedish share: most of their rules differ in words only.
#pragma once

#include <string>

#include "normalizer/common/currency.h"
#include "normalizer/common/digit_groups.h"
#include "normalizer/common/units.h"
#include "normalizer/normalizer_general.h"

namespace vxtts {

struct ScandinavianWords {
  NumberPatterns numbers;
  GroupWords groups;
  CurrencyWords currency;
  DecimalWords decimals;
  const char* minutes;  // with a blank before it
  const char* months;   // a pattern
  const char* of;
  rules::Fragments others;  // for the names that the rules define
};

class normalizer_scandinavian : public normalizer_general {
 public:
  using normalizer_general::normalizer_general;

  Speechtext expand_per_expressions(Speechtext text) const override;
  Speechtext expand_abbreviated_ranges(Speechtext text) const override;
  Speechtext expand_units_before_dot(Speechtext text) const override;
  Speechtext expand_square_cubic(Speechtext text) const override;
  Speechtext expand_number_units(Speechtext text) const override;
  Speechtext expand_roman_numerals(Speechtext text) const override;
  Speechtext normalize_addresses(Speechtext text) const override;
  Speechtext normalize_keyword_phone_numbers(Speechtext text) const override;
  Speechtext remove_digit_group_separators(Speechtext text) const override;
  Speechtext normalize_phone_patterns(Speechtext text) const override;
  Speechtext normalize_dates_durations(Speechtext text) const override;
  Speechtext normalize_fractions(Speechtext text) const override;
  Speechtext normalize_currency(Speechtext text) const override;
  Speechtext normalize_times(Speechtext text) const override;
  Speechtext normalize_ordinals(Speechtext text) const override;
  Speechtext normalize_cardinals(Speechtext text) const override;
  Speechtext final_cleanup(Speechtext text) const override;

  Speechtext say_1_2_digits(match digits) const override;

  // What the steps leave to the language.
  //
  // The words for a year, "" for four digits that are none.
  virtual std::string read_year(const match& digits) const = 0;
  // The number behind a word such as "telephone".
  virtual Speechtext read_phone_number(Speechtext number) const {
    return say_as_telephone(std::move(number));
  }

 protected:
  virtual const ScandinavianWords& words() const = 0;
  // Gives a number that ends in one the gender of its noun.
  virtual Speechtext agree_with_nouns(Speechtext text) const = 0;
  // Kroner and their hundredths.
  virtual Speechtext read_kroner(Speechtext text) const { return text; }

  // Parts of steps, for a language that has others of its own between them.
  //
  // Abbreviations that all of them have.
  Speechtext expand_common_abbreviations(Speechtext text) const;
  // Numbers with a dot that are ordinals, "17. mai".
  Speechtext mark_ordinals(Speechtext text) const;
  // Ranges of money and time, and endings behind numbers and abbreviations. Markers keep a number and its
  // ending apart.
  Speechtext mark_number_forms(Speechtext text) const;
  Speechtext read_durations(Speechtext text) const;
  Speechtext read_feet_and_inches(Speechtext text) const;
};

}  // namespace vxtts
