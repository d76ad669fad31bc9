/*
 * Finds Dutch telephone numbers and similar digit strings and spreads them into small groups of
 * digits with commas between. One method relies on a word in front such as "tel" or "rekening";
 * the other has only the shape of the number to go by and therefore also asks may_be_phone_number.
 * Both pass the number to read_in_pairs, whose template argument is the group that holds it, and
 * put_digits tags the reading and puts it back in place.
 */
#include "normalizer/common/telephones.h"

#include "normalizer/nl/normalizer_nl.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// The pattern "(.+)" spans the whole reading, so the digits and the commas between them share one
// role.
void put_digits(Hit& hit, int group, const Speechtext& digits) {
  hit.put(group, setrole("(.+)", digits, "tavriltags:TELNUM,RG", false));
}

// "020 1234567" is said "0 20, 1 2, 3 4, 5 6 7".
template <int group>
void read_in_pairs(Hit& hit) {
  // The order matters. "020 1234567" becomes "020, 1234567", the leading zero is split off, and
  // the run of seven becomes "1 2, 3 4, 5 6 7". Long runs come before short ones, because the rule
  // for four digits would otherwise cut into a run of seven. The next rules space out the
  // remaining digits and tidy blanks and commas, which gives "0 2 0, 1 2, 3 4, 5 6 7". The last
  // two rules join the area code again: "0 20, 1 2, 3 4, 5 6 7".
  static constexpr Rule rules[] = {
      whole(R"([\(\)])", ""),
      whole(R"([ \.\:/-]+)", ", "),
      whole("( |^)(0)(0?)", R"(\1\2 \3 )"),
      whole(R"((\d{6})(\d{4,9}))", R"(\1, \2)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6, \7 \8 \9)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6, \7 \8)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6 \7)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6)"),
      whole(R"((\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4 \5)"),
      whole(R"((\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4)"),
      whole(R"((\d) ?)", R"(\1 )"),
      whole("(^ +| +$)", ""),
      whole(" +,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
      whole(R"(^(0) ([^0]) (\d) (\d),)", R"(\1 \2\3\4,)"),
      whole(R"(^(0) ([^0]) (\d),)", R"(\1 \2\3,)"),
  };
  // The rules run on the group alone, so ^ and $ in them mean the ends of the number and not those
  // of the sentence.
  put_digits(hit, group, hit.in().run<rules>(hit.speech(group)));
}

}  // namespace

Speechtext normalizer_nl::normalize_keyword_phone_numbers(Speechtext text) const {
  // KEYWORD is a single capturing group, so the gap is group 2 and the number group 3; another
  // capturing pair inside it would shift both. The first rule allows blanks within the number, the
  // second slashes. A bare "nummer" is refused, so "nummer 12" is not read digit by digit.
  static constexpr Rule rules[] = {
      define(
          "KEYWORD",
          R"((\b[Tt]el[:\.]?|[Kk]lantenservice|[Tt]elefoonnummer|\b[Tt]elefoon|\b[Ff]ax|\b[Ff]axen|\b[Mm]obiel|\b[Bb]el|\bISBN|[a-zA-Z-]*[Nn]ummer|[a-zA-Z]+bank|conto|(?<!jaar)rekening|bankrekening[a-zA-Z]*|\b(?i)bel ons op|\b[Bb]el aan|\b[Pp]hone|\b[Nn]umber))"),
      visit(R"({KEYWORD}([\:, \s\n]+\+?)([\(\)\d \.-]+\d)(?!([{L}0-9%]|[ \./-]\d| ?({V:currDict}|procent))))",
            read_in_pairs<3>)
          .when([](const Hit& hit) { return !hit.has(1, "^[Nn]ummer$"); }),
      visit(R"({KEYWORD}([\:, \s]+\+?)([\d\(\)/\.-]+\d)(?!([{L}0-9%]|[ \.,/-]\d| ?({V:currDict}|procent))))",
            read_in_pairs<3>)
          .when([](const Hit& hit) { return !hit.has(1, "^[Nn]ummer$"); }),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_nl::normalize_phone_patterns(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "020-123 45 67", but no date such as "01-02-2010"
      visit(
          R"((?<![\/\.\/\d-])((\(?0\d+([ \/]+\d+)?\)?)([\/\.\/ -]| - )(\d{2,15}((\4| |-)\d+)+))(?!([{L}0-9]|[\/\. -]\d| uur)))",
          read_in_pairs<1>)
          .when([](const Hit& hit) {
            // The back reference demands the same separator twice: "01-02-2010" is held back as a
            // date, while "020-123 45 67" passes because its third character is a digit.
            return may_be_phone_number(hit) && !hit.has(1, R"(^\(?\d{2}([\/\. -])\d{2}\1(\d{2}|\d{4})\)?)");
          }),

      // "+31 (0)20-123 4567", "+31 20 123 45 67", "+31 201234567", "020 123 4567", "0571 123456"
      visit(R"((?<!\d[ /\d-])((\+\b\d{2} )?\(?0\)?\d{2}[ -]\d{3} \d{4})(?!([{L}0-9]|[\/\. -]\d| uur)))",
            read_in_pairs<1>)
          .when(may_be_phone_number),
      visit(R"((?<!\d[ /\d-])((\+\b\d{2} )?\d{2} \d{3} \d{2} \d{2})(?!([{L}0-9]|[\/\. -]\d| uur)))",
            read_in_pairs<1>)
          .when(may_be_phone_number),
      visit(R"((?<!\d[ /\d-])(\+\b\d{2}[ -]\d{9})(?!([{L}0-9]|[\/\. -]\d| uur)))", read_in_pairs<1>)
          .when(may_be_phone_number),
      visit(
          R"((?<!\d[ /\d-])(\(?\+?\b(\d\d ?\d|\d\d ?\d\d)\)?[ -]\d{3,4}[ -]\d\d ?\d\d)(?!([{L}0-9]|[\/\. -]\d| uur)))",
          read_in_pairs<1>)
          .when(may_be_phone_number),
      visit(
          R"((?<!\d[ /\d-])(\+?\b(?:\d\d ?\d|0?\d\d[ -]?\d\d)(?: | - |-)\d{5,8})(?!([{L}0-9]|[ \./,;:-]\d)))",
          read_in_pairs<1>)
          .when(may_be_phone_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
