/*
 * Supplies the French words for numbers. The methods give shared helpers the language object and
 * French joining words, then repair what French does differently.
 */
#include "normalizer/common/number_words.h"

#include "normalizer/common/ordinals.h"
#include "normalizer/fr/normalizer_fr.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

constexpr NumberScales scales{
    {3, " mille", " mille "}, {6, " millions", " millions "}, {9, " milliards", " milliards "}};

// "cent" and "mille", not "un cent" and "un mille".
Speechtext without_one(const normalizer_fr& language, const match& digits, const NumberScale& scale) {
  Speechtext words = say_by_scale(language, digits, scale);
  // Only a number that begins with 1 is cut. The cut goes by length, so the words must begin with
  // "un " here: "un mille" becomes "mille".
  if (digits.text()[0] != '1') return words;
  return Speechtext(words.text().substr(std::string_view("un ").size()), digits);
}

}  // namespace

const NumberScales* normalizer_fr::number_scales() const {
  return &scales;
}

Speechtext normalizer_fr::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits, [](const std::string& tens, const std::string& unit) {
    // "vingt" and "un" give "vingt-et-un", "vingt" and "deux" give "vingt-deux".
    return tens + (unit == "un" ? "-et-" : "-") + unit;
  });
}

Speechtext normalizer_fr::say_3_digits(match digits) const {
  return without_one(*this, digits, {2, " cent", " cent "});
}

Speechtext normalizer_fr::say_4_digits(match digits) const {
  return without_one(*this, digits, scales.thousands);
}

Speechtext normalizer_fr::mark_ordinal(Speechtext number) const {
  // The zeros go first, then all that is left gets the role that normalize_ordinals looks for.
  return setrole("(.+)", drop_leading_zeros(*this, std::move(number)), "tavriltags:RO", true);
}

}  // namespace vxtts
