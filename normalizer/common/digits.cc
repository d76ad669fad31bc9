/*
 * Puts words or a HYPHENSIGN where digits touch an exponent or a letter, and leaves the numbers
 * themselves as digits.
 */
#include "normalizer/common/digits.h"

namespace vxtts {

Speechtext read_exponents(const LanguageRules& language, Speechtext text, const char* to_the_power_of) {
  // A superscript becomes the words and a plain digit; a caret becomes the words alone, as its
  // exponent is plain already. Both need a digit in front, so "m²" is left for
  // read_powers_of_units.
  static constexpr Rule rules[] = {
      define("TO_THE_POWER_OF", " "),
      group1(R"(\d(¹))", "{TO_THE_POWER_OF}1"),
      group1(R"(\d(²))", "{TO_THE_POWER_OF}2"),
      group1(R"(\d(³))", "{TO_THE_POWER_OF}3"),
      group1(R"(\d(⁴))", "{TO_THE_POWER_OF}4"),
      group1(R"(\d(⁵))", "{TO_THE_POWER_OF}5"),
      group1(R"(\d(⁶))", "{TO_THE_POWER_OF}6"),
      group1(R"(\d(⁷))", "{TO_THE_POWER_OF}7"),
      group1(R"(\d(⁸))", "{TO_THE_POWER_OF}8"),
      group1(R"(\d(⁹))", "{TO_THE_POWER_OF}9"),
      group1(R"(\b\d+(\^)\d+\b)", "{TO_THE_POWER_OF}"),
  };
  return language.run<rules>(std::move(text), {{"TO_THE_POWER_OF", to_the_power_of}});
}

Speechtext part_digits_from_letters(const LanguageRules& language, Speechtext text) {
  // The empty group is the place to insert: "3d-film" becomes "3 HYPHENSIGN d-film". Behind
  // letters, one or two digits must end the word, so "E4" is parted but "E400" is not.
  static constexpr Rule rules[] = {
      group1(R"((?<![{L}])\d+()[{l}]+-[{l}]+(?![{L}]))", " HYPHENSIGN "),
      group1(R"((?<![{L}0-9])[{L}]+()\d{1,2}(\s|\z|$))", " HYPHENSIGN "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
