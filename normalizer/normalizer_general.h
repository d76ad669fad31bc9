#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "normalizer/common/number_scales.h"
#include "normalizer/rules.h"

namespace vxtts {

// Turns a sentence into words that can be pronounced. `normalize` is one fixed pass for all languages, which
// calls the steps of the language on its way.
class normalizer_general : public LanguageRules {
 public:
  using LanguageRules::LanguageRules;

  void set_quality(uint32_t level) { quality_level_ = level; }
  void set_responsiveness(uint32_t level) { responsiveness_level_ = level; }

  Speechtext normalize(Speechtext text) const;

  // The steps of a language, in the order in which the pass calls them. A step that a language does without
  // returns its text as it is.
  virtual Speechtext expand_special_abbreviations(Speechtext text) const { return text; }
  virtual Speechtext expand_per_expressions(Speechtext text) const { return text; }
  virtual Speechtext expand_abbreviated_ranges(Speechtext text) const { return text; }
  virtual Speechtext expand_units_before_dot(Speechtext text) const { return text; }
  virtual Speechtext expand_square_cubic(Speechtext text) const { return text; }
  virtual Speechtext expand_number_units(Speechtext text) const { return text; }
  virtual Speechtext expand_roman_numerals(Speechtext text) const { return text; }
  virtual Speechtext normalize_addresses(Speechtext text) const { return text; }
  virtual Speechtext normalize_keyword_phone_numbers(Speechtext text) const { return text; }
  virtual Speechtext remove_digit_group_separators(Speechtext text) const { return text; }
  virtual Speechtext normalize_phone_patterns(Speechtext text) const { return text; }
  virtual Speechtext apply_extra_rules(Speechtext text) const { return text; }
  virtual Speechtext normalize_dates_durations(Speechtext text) const { return text; }
  virtual Speechtext say_fraction(Speechtext fraction) const { return fraction; }  // one fraction alone
  virtual Speechtext normalize_fractions(Speechtext text) const { return text; }
  virtual Speechtext normalize_currency(Speechtext text) const { return text; }
  virtual Speechtext normalize_times(Speechtext text) const { return text; }
  virtual Speechtext normalize_ordinals(Speechtext text) const { return text; }
  virtual Speechtext normalize_cardinals(Speechtext text) const { return text; }
  virtual Speechtext final_cleanup(Speechtext text) const { return text; }

  // The words for a run of so many digits. `say_number` chooses among them. From four digits on, they are
  // made of the language's scales; without scales the digits stay.
  virtual const NumberScales* number_scales() const { return nullptr; }
  virtual Speechtext say_1_2_digits(match digits) const { return digits; }
  virtual Speechtext say_3_digits(match digits) const { return digits; }
  virtual Speechtext say_4_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_5_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_6_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_7_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_8_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_9_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_10_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_11_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_12_digits(match digits) const { return say_long_number(digits); }
  virtual Speechtext say_digits(match digits) const;  // one by one

  // The number without leading zeros, tagged as an ordinal.
  Speechtext mark_ordinal(Speechtext number) const override;

  // The words for digits, by the step for `digit_count`. The result has the attributes of the digits.
  Speechtext say_number(int digit_count, const match& digits) const;
  Speechtext number_words(const match& digits) const override { return say_number(digits.length(), digits); }
  // "XIV" becomes "14".
  Speechtext roman_to_number(Speechtext roman) const;
  // Reads the digits of the text as one number.
  Speechtext read_digits_as_cardinal(Speechtext text) const;

  // What the markup says about how to read a text.
  static bool has_say_as(const Speechtext& text);
  static bool has_token_role(const Speechtext& text);
  Speechtext apply_say_as(Speechtext text) const;
  Speechtext force_spellout(Speechtext text) const;
  // `eight_hundred` is a pattern for an 800 that is read "8 hundred".
  Speechtext say_as_telephone(Speechtext text, std::string_view eight_hundred = "(?!)") const;
  Speechtext say_as_unit(Speechtext text) const;

  // Abbreviations. Whether a final dot also ends the sentence is decided here.
  Speechtext expand_multiword_abbreviations(Speechtext text) const;
  Speechtext expand_titles_before_names(Speechtext text) const;
  Speechtext expand_dot_abbreviations(Speechtext text) const;
  Speechtext expand_case_insensitive_abbreviations(Speechtext text) const;
  Speechtext expand_case_sensitive_abbreviations(Speechtext text) const;

  // Reads a text character by character.
  Speechtext spell_characters(Speechtext text) const;
  Speechtext expand_numeric_dates(Speechtext text) const;
  Speechtext expand_urls_and_emails(Speechtext text) const;

 private:
  Speechtext say_long_number(const match& digits) const;

  // Hosts set them; no rule depends on them.
  uint32_t quality_level_ = 0;
  uint32_t responsiveness_level_ = 0;
};

// The normaliser for a locale such as "de_de"; another region than the one known gives that one, except in
// English. Null for a language without normaliser; throws std::runtime_error without a database.
std::unique_ptr<normalizer_general> create_normalizer(std::string_view locale, const std::string& data_dir);

}  // namespace vxtts
