/*
 * Supplies the Spanish forms for the general number reader: the scales and the numbers of two,
 * three, four and seven digits. Each method reads the leading part itself and leaves the rest to
 * read_number, or goes back to normalizer_general where Spanish has no special form.
 */
#include "normalizer/common/number_words.h"

#include "normalizer/es/normalizer_es.h"

namespace vxtts {

// "mil millones" are a thousand millions.
const NumberScales* normalizer_es::number_scales() const {
  static constexpr NumberScales scales{
      {3, " mil", " mil "}, {6, " millones", " millones "}, {6, " millones", " millones "}};
  return &scales;
}

Speechtext normalizer_es::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits,
                        [](const std::string& tens, const std::string& unit) { return tens + " y " + unit; });
}

// "cien", "ciento uno", "doscientos"
Speechtext normalizer_es::say_3_digits(match digits) const {
  const DBDict& words = dict("numDict");
  const std::string_view text = digits.text(), rest = text.substr(1);
  // The whole number is looked up first, so that "100" can be "cien"; "ciento" below is for 101 to
  // 199.
  if (std::string whole = words.lookup_str(text); !whole.empty()) return Speechtext(std::move(whole), digits);
  if (text[0] == '0') return Speechtext(read_number(*this, rest), digits);
  // Hundreds with their own entry in numDict win; otherwise "250" is "dos" plus "cientos",
  // followed by the reading of "50".
  std::string hundreds = text[0] == '1' ? "ciento" : words.lookup_str(std::string{text[0], '0', '0'});
  if (hundreds.empty()) hundreds = words.lookup_str(text.substr(0, 1)) + "cientos";
  return Speechtext(rest == "00" ? hundreds : hundreds + " " + read_number(*this, rest), digits);
}

Speechtext normalizer_es::say_4_digits(match digits) const {
  const std::string_view text = digits.text();
  // A thousand has no "uno" in front: "1250" is "mil" and the reading of "250".
  if (text[0] != '1') return normalizer_general::say_4_digits(digits);
  return Speechtext(text.substr(1) == "000" ? "mil" : "mil " + read_number(*this, text.substr(1)), digits);
}

Speechtext normalizer_es::say_7_digits(match digits) const {
  constexpr NumberScale million{6, " millón", " millón "};
  // The singular "millón" is for a leading 1 only.
  return digits.text()[0] == '1' ? say_by_scale(*this, digits, million)
                                 : normalizer_general::say_7_digits(digits);
}

}  // namespace vxtts
