/*
 * Replaces Roman numerals behind names and headings. Behind a proper name the numeral becomes an
 * ordinal with "den", behind a heading or a volume word a plain number. Checks for initials and
 * malformed numerals keep other capitals from being read as numbers.
 */
#include "normalizer/common/roman_numerals.h"

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {
namespace {

// "XV" is a king's number more often than initials.
bool is_regnal(const Hit& hit, int name, int numeral) {
  // The exception for "XV" lifts the test for initials and no other: the name must still be a
  // proper name and the numeral well formed.
  return hit.in().is_proper_name(hit.text(name)) &&
         (hit.text(numeral) == "XV" || !is_initials(hit, numeral)) && !is_malformed_numeral(hit, numeral);
}

}  // namespace

Speechtext normalizer_scandinavian::expand_roman_numerals(Speechtext text) const {
  // The genitive comes first, since the plain rule would accept "Haakon VII" before an apostrophe
  // and leave the "'s" behind. COLONTAGG is in its pattern because mark_number_forms may have put
  // that marker in place of the colon of "VII:s". A lone "I" and the first three volumes have
  // rules of their own without the test for initials.
  static constexpr Rule rules[] = {
      define("HEADINGS_OF_PARTS", "(?!)"),
      define("VOLUME", "(?!)"),
      define("END", R"((?![{L}0-9\$£€-]|\.[A-Z]))"),

      // "Haakon VII's", "Haakon VII", "Del IV"
      visit("(?<![{L}0-9])(([{U}][{l}]+) (?:den )?([IVXLCDM]+)(?:[':]| COLONTAGG )?s){END}",
            [](Hit& hit) {
              // The ordinal is turned into words right here, because the "s" has to be joined to a
              // word and not to digits.
              hit.put(1, hit.speech(2) + " den " +
                             hit.in<normalizer_scandinavian>().normalize_ordinals(numeral_ordinal(hit, 3)) +
                             "s");
            })
          .when([](const Hit& hit) { return is_regnal(hit, 2, 3); }),
      visit("(?<![{L}0-9])([{U}][{l}]+) ((?:den )?([IVXLCDM]+)){END}",
            [](Hit& hit) { hit.put(2, Speechtext("den ") + numeral_ordinal(hit, 3)); })
          .when([](const Hit& hit) { return is_regnal(hit, 1, 3); }),
      visit("(?<![{L}0-9])(?i:{HEADINGS_OF_PARTS}) ([IVXLCDM]+){END}",
            [](Hit& hit) { hit.put(1, numeral_value(hit, 1)); })
          .when([](const Hit& hit) { return !is_initials(hit, 1) && !is_malformed_numeral(hit, 1); }),

      // "Del I"
      group1(R"(\b(?i:{HEADINGS_OF_PARTS}) (I)\b)", "1"),
      group1(R"(\b(?i:{VOLUME})(\.? +I)\b)", " 1"),
      group1(R"(\b(?i:{VOLUME})(\.? +II)\b)", " 2"),
      group1(R"(\b(?i:{VOLUME})(\.? +III)\b)", " 3"),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
