/*
 * Turns runs of digits into words and prepares ordinals and Roman numerals for that. say_number
 * picks a virtual step by length, and the steps from four digits on fall back to say_long_number,
 * which builds the words from the scales of the language.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/common/ordinals.h"
#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::say_number(int digit_count, const match& digits) const {
  using Step = Speechtext (normalizer_general::*)(match) const;
  // The index is the digit count minus 2, so 2 digits use the first entry and 12 the last; a new
  // entry must keep that order. The calls are virtual, so the override of a language is used.
  static constexpr Step steps[] = {
      &normalizer_general::say_1_2_digits, &normalizer_general::say_3_digits,
      &normalizer_general::say_4_digits,   &normalizer_general::say_5_digits,
      &normalizer_general::say_6_digits,   &normalizer_general::say_7_digits,
      &normalizer_general::say_8_digits,   &normalizer_general::say_9_digits,
      &normalizer_general::say_10_digits,  &normalizer_general::say_11_digits,
      &normalizer_general::say_12_digits,
  };
  std::string words;
  // One digit is looked up directly, more than 12 are read one by one, and a count of zero gives
  // empty words.
  if (digit_count == 1) {
    words = dict("numDict").lookup_str(digits.text());
  } else if (digit_count > 12) {
    words = say_digits(digits).text();
  } else if (digit_count > 1) {
    words = (this->*steps[digit_count - 2])(digits).text();
  }
  return Speechtext(std::move(words), digits);
}

Speechtext normalizer_general::say_long_number(const match& digits) const {
  const NumberScales* const scales = number_scales();
  if (!scales) return digits;
  const int length = digits.length();
  // By default 4 to 6 digits use the thousands, 7 to 9 the millions and 10 to 12 the billions.
  return say_by_scale(*this, digits,
                      length <= 6   ? scales->thousands
                      : length <= 9 ? scales->millions
                                    : scales->billions);
}

Speechtext normalizer_general::say_digits(match digits) const {
  return say_one_by_one(*this, digits);
}

Speechtext normalizer_general::mark_ordinal(Speechtext number) const {
  // Leading zeros go first, so "007" is tagged as "7".
  static constexpr Rule rules[] = {tag("(.+)", "tavriltags:RO").overwrite()};
  return run<rules>(drop_leading_zeros(*this, std::move(number)));
}

Speechtext normalizer_general::roman_to_number(Speechtext roman) const {
  struct Numeral {
    std::string_view text;
    int value;
  };
  // Values must fall and pairs must precede their smaller letter: with "C" ahead of "CM", the M
  // would be left over. "XIV" takes X for 10, then IV for 4, which makes 14. Reading ends at the
  // first letter that does not fit, so text without a numeral at its start gives "0".
  static constexpr Numeral numerals[] = {{"M", 1000}, {"CM", 900}, {"D", 500}, {"CD", 400}, {"C", 100},
                                         {"XC", 90},  {"L", 50},   {"XL", 40}, {"X", 10},   {"IX", 9},
                                         {"V", 5},    {"IV", 4},   {"I", 1}};
  std::string_view rest = roman.text();
  int64_t sum = 0;
  for (const Numeral& numeral : numerals) {
    for (; rest.substr(0, numeral.text.size()) == numeral.text; rest.remove_prefix(numeral.text.size()))
      sum += numeral.value;
  }
  return Speechtext(std::to_string(sum), roman);
}

Speechtext normalizer_general::read_digits_as_cardinal(Speechtext text) const {
  // Removing all other characters joins the digits: "1.234" is read as 1234, and "12 34" is too.
  static constexpr Rule rules[] = {whole("([^0-9]+)", "")};
  return normalize_cardinals(run<rules>(std::move(text)));
}

}  // namespace vxtts
