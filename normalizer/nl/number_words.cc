/*
 * Words Dutch numbers of two, three and four digits. The hundreds and thousands read their first
 * digit and pass the rest to read_number, so the smaller forms are built in one place. What they
 * decide themselves is where a blank goes.
 */
#include "normalizer/common/number_words.h"

#include "normalizer/nl/normalizer_nl.h"

namespace vxtts {
namespace {

// "honderd", "twee honderd", "honderdvijf"
Speechtext say_hundreds(const normalizer_nl& language, const match& digits) {
  const std::string_view text = digits.text(), rest = text.substr(1);
  if (text[0] == '0') return Speechtext(read_number(language, rest), digits);
  // A leading 1 is not spoken: "100" is "honderd", while "200" is "twee honderd".
  const std::string head = text[0] == '1' ? "" : read_number(language, text.substr(0, 1));
  if (rest == "00") return Speechtext(head.empty() ? "honderd" : head + " honderd", digits);
  // Joined without a blank, unlike the round hundreds above: "205" gives "tweehonderdvijf".
  return Speechtext(head + "honderd" + read_number(language, rest), digits);
}

// "duizend", "twee duizend", "tweeduizendvijf", "twee duizend driehonderdvijf"
Speechtext say_thousands(const normalizer_nl& language, const match& digits) {
  const std::string_view text = digits.text(), rest = text.substr(1);
  if (text[0] == '0') return Speechtext(read_number(language, rest), digits);
  const std::string head = text[0] == '1' ? "" : read_number(language, text.substr(0, 1));
  // Empty when no digit is spoken in front, so that "1000" does not begin with a blank.
  const std::string blank = head.empty() ? "" : " ";
  if (rest == "000") return Speechtext(head + blank + "duizend", digits);
  // With no hundreds the word stays in one piece, "2005" as "tweeduizendvijf". With hundreds it is
  // parted behind "duizend", as in "2305".
  if (rest[0] == '0') return Speechtext(head + "duizend" + read_number(language, rest), digits);
  return Speechtext(head + blank + "duizend " + read_number(language, rest), digits);
}

}  // namespace

const NumberScales* normalizer_nl::number_scales() const {
  static constexpr NumberScales scales{
      {3, " duizend", " duizend "}, {6, " miljoen", " miljoen "}, {9, " miljard", " miljard "}};
  return &scales;
}

// "eenentwintig", "tweeëntwintig"
Speechtext normalizer_nl::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits, [](const std::string& tens, const std::string& unit) {
    // A unit ending in "e" takes "ën", so that its vowels are not run together: "drie" and
    // "twintig" give "drieëntwintig", but "vier" gives "vierentwintig". The unit must not be
    // empty.
    return unit + (unit.back() == 'e' ? "ën" : "en") + tens;
  });
}

Speechtext normalizer_nl::say_3_digits(match digits) const {
  return say_hundreds(*this, digits);
}

Speechtext normalizer_nl::say_4_digits(match digits) const {
  return say_thousands(*this, digits);
}

}  // namespace vxtts
