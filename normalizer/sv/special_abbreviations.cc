/*
 * Expands the Swedish abbreviations that need their context, then passes the text on to the common
 * abbreviations, the number forms and the exponents. Identity numbers are split before anything
 * else, so that their hyphen is not taken for a range.
 */
#include "normalizer/common/digits.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

// "19850101-1234": year, month, day, and the rest in pairs.
void read_identity_number(Hit& hit) {
  // A pair is changed only if it starts with zero and stands alone, so "0512" at the end becomes
  // "noll-5 12".
  static constexpr Rule rules[] = {
      whole("((?:[1-9][0-9])?[0-9][0-9])([0-9][0-9])([0-9][0-9])-([0-9][0-9])([0-9][0-9])",
            R"(\1 \2 \3, \4 \5)"),
      whole("(?<![{L}0-9])0([1-9])(?![{L}0-9])", R"(noll-\1)"),
  };
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext normalizer_sv::expand_special_abbreviations(Speechtext text) const {
  // Often only the dot is replaced, which keeps the case of the first letter: "Leg." plus
  // "itimerad " gives "Legitimerad". "from" is expanded only before a number, a weekday, "nu",
  // "den" or "att". "2 mom." turns round to "moment 2", and "12:-" gives "12 kronor". "F!" needs a
  // lower-case word behind it or the full party name in front, as it could otherwise end a
  // sentence.
  static constexpr Rule rules[] = {
      visit(R"((?<![{L}0-9\$£€¥,:\.\/-])((?:[1-9][0-9])?[0-9]{6}-[0-9]{4})(?!([{L}0-9\$£€¥/-]|[ \./-]\d)))",
            read_identity_number),

      // "from 15 maj", "fr. Lund"
      group1(R"((?<![{L}\.-])(?i)(from\.?) (?:[0-9]+|{K:dayDict}|nu|den|att)(?![{L}0-9-]))", "från och med"),
      group1(R"((?<![{L}\.-])(fr\.)(?! [{U}][{l}0-9]|[{L}]))", "från"),

      // "leg.sjuksköterska", "org.nummer"
      group1(R"((?<![{L}\.-])[Ll]eg(\.)(?=[{L}]))", "itimerad "),
      group1(R"((?<![{L}\.-])[Bb]itr(\.)(?= ?[{L}]))", "ädande "),
      group1(R"((?<![{L}\.-])[Oo]rg(\.)(?=[{L}]))", "anisations"),
      // "2 mom."
      whole(R"((?<![0-9-])([0-9]+) mom\.(?!([ \.:-][0-9]|[{L}0-9])))", R"(moment \1)"),
      whole(R"((?<![{L}\.-])&( )Co(?![{L}]))", R"(och\1Company)"),

      group1("[0-9](:-)", " kronor"),
      // "F!" is a party.
      group1(R"((?<![{L}0-9-/\.,])F(!)(?= [{l}]))", "i"),
      group1(R"((?<![{L}0-9-/\.,])(?i)feministiskt initiativ[, (]+F(!)(?![{L}0-9]))", "i"),
  };
  // The special cases must come first, while their dots are still in the text.
  text = expand_common_abbreviations(run<rules>(std::move(text)));
  return read_exponents(*this, mark_number_forms(std::move(text)), " upphöjt till ");
}

}  // namespace vxtts
