/*
 * Spells out Italian numbers where they depart from the regular pattern, with one method for each
 * such length. Those for four, seven and ten digits act on a leading 1 and pass other numbers to
 * normalizer_general.
 */
#include "normalizer/common/number_words.h"

#include "normalizer/it/normalizer_it.h"

namespace vxtts {

const NumberScales* normalizer_it::number_scales() const {
  // "mila" joins the word before it, while "milioni" and "miliardi" bring their own blank. The
  // table is static, so the returned pointer stays valid.
  static constexpr NumberScales scales{
      {3, "mila", "mila "}, {6, " milioni", " milioni "}, {9, " miliardi", " miliardi "}};
  return &scales;
}

// "ventuno", "trentotto": the tens lose their last vowel before another.
Speechtext normalizer_it::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits, [](const std::string& tens, const std::string& unit) {
    const bool drops_vowel = unit == "uno" || unit == "otto";
    // drops_vowel counts as 1 or 0: "venti" and "uno" give "ventuno", while "venti" and "due" stay
    // whole.
    return tens.substr(0, tens.size() - drops_vowel) + unit;
  });
}

Speechtext normalizer_it::say_3_digits(match digits) const {
  const std::string_view text = digits.text();
  if (text[0] == '1') {
    // "100" gives "cento", "105" "centocinque" and "150" "cento cinquanta": a zero in the tens
    // takes the blank away.
    const std::string rest = text.substr(1) == "00" ? std::string() : read_number(*this, text.substr(1));
    return Speechtext("cento" + (text[1] == '0' || rest.empty() ? "" : std::string(" ")) + rest, digits);
  }
  constexpr NumberScale before_tens{2, "cento", "cento "}, before_units{2, "cento", "cento"};
  return say_by_scale(*this, digits, text[1] == '0' ? before_units : before_tens);
}

Speechtext normalizer_it::say_4_digits(match digits) const {
  const std::string_view text = digits.text();
  if (text[0] != '1') return normalizer_general::say_4_digits(digits);
  // No blank follows "mille", so "1200" is one word.
  return Speechtext("mille" + (text.substr(1) == "000" ? std::string() : read_number(*this, text.substr(1))),
                    digits);
}

Speechtext normalizer_it::say_7_digits(match digits) const {
  constexpr NumberScale million{6, " milione", " milione "};
  return digits.text()[0] == '1' ? say_by_scale(*this, digits, million)
                                 : normalizer_general::say_7_digits(digits);
}

Speechtext normalizer_it::say_10_digits(match digits) const {
  constexpr NumberScale billion{9, " miliardo", " miliardo "};
  return digits.text()[0] == '1' ? say_by_scale(*this, digits, billion)
                                 : normalizer_general::say_10_digits(digits);
}

}  // namespace vxtts
