/*
 * Puts Danish numbers into words: cardinals, ordinals, years, fractions, telephone numbers, and
 * nouns made from numbers. The shared number reader calls back into say_1_2_digits, say_3_digits
 * and number_scales for the Danish word order and joints. Ordinals are derived from the cardinal
 * words, and fractions in turn use the ordinals. Several readers return an empty string to say
 * that another reading should be tried.
 */
#include "normalizer/common/number_words.h"

#include "normalizer/common/fractions.h"
#include "normalizer/common/ordinals.h"
#include "normalizer/da/normalizer_da.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "millioner" gives "millionte", "tusind" "tusinde".
std::string ordinal_of_hundreds(std::string cardinal) {
  // A cardinal with neither ending, such as "hundrede", comes back unchanged.
  if (has_suffix(cardinal, "er")) return cardinal.replace(cardinal.size() - 2, 2, "te");
  return has_suffix(cardinal, "ind") ? cardinal + "e" : cardinal;
}

// "en og tyvende": the tens stand last.
std::string ordinal_of_tens(const normalizer_general& language, std::string_view number) {
  // For "21" the tens are "20": "en og tyve" loses the length of "tyve" and gets the entry for
  // "20" from ordinalDict. This relies on say_1_2_digits putting the tens last, and on a number of
  // at least two digits.
  const std::string tens{number[number.size() - 2], '0'};
  std::string words = read_number(language, number);
  return words.substr(0, words.size() - read_number(language, tens).size()) +
         language.dict("ordinalDict").lookup_str(tens);
}

void read_ordinal_number(Hit& hit) {
  const std::string_view digits = hit.text(2);
  // Group 1 includes the dot and group 2 does not. A number without either ordinal mark is left
  // for the cardinals.
  if (!hit[2].has_role("tavriltags:RO") && !hit[1].say_as_is("ordinal")) return;
  const normalizer_da& language = hit.in<normalizer_da>();
  // True for numbers whose last two digits are 21 to 99 and do not end in 0. "21" and "121"
  // qualify; "20", "115" and "05" go through read_ordinal.
  const bool has_tens =
      digits.size() >= 2 && digits[0] != '0' && digits[digits.size() - 2] >= '2' && digits.back() != '0';
  std::string words =
      has_tens ? ordinal_of_tens(language, digits) : read_ordinal(language, hit[2], ordinal_of_hundreds);
  if (!words.empty()) hit.put(1, tagged_as_ordinal(std::move(words), hit[1]));
}

// "en 8'er" is "en otter".
void read_number_noun(Hit& hit) {
  // Glues the ending to the number word. "fem er" becomes "femmer" by doubling the consonant,
  // "otte er" becomes "otter" by dropping an e, and "syv er" just loses the space. "tre" is exempt
  // from the second rule, so it keeps its e and gives "treer".
  static constexpr Rule joints[] = {
      whole("(fe|nu|e)([mlt]) (?=er)", R"(\1\2\2)"),
      whole("(?<!tr)e (?=er)", ""),
      whole(" (?=er[ens]*$)", ""),
  };
  const normalizer_da& language = hit.in<normalizer_da>();
  // Four digits are tried as a year first, so "1980'erne" names a decade; an empty answer falls
  // back to the plain number.
  std::string words = hit[2].length() == 4 ? language.read_year(hit[2]) : std::string();
  if (words.empty()) words = read_number(language, hit.text(2));
  hit.put(1, language.run<joints>(Speechtext(words + " " + std::string(hit.text(3)))));
}

}  // namespace

const NumberScales* normalizer_da::number_scales() const {
  static constexpr NumberScales scales{
      {3, " tusind", " tusind ", " tusind og ", " tusind og en"},
      {6, " millioner", " millioner ", " millioner og ", " millioner og en"},
      {9, " milliarder", " milliarder ", " milliarder og ", " milliarder og en"}};
  return &scales;
}

// For "21" the parts are "tyve" and "et", and the result is "en og tyve": the unit comes first,
// and "et" becomes "en" inside the compound.
Speechtext normalizer_da::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits, [](const std::string& tens, const std::string& unit) {
    return (unit == "et" ? "en" : unit) + " og " + tens;
  });
}

// "fem hundrede tyve", but "fem hundrede og syv".
Speechtext normalizer_da::say_3_digits(match digits) const {
  // The middle digit chooses the joint: "520" has tens and takes no "og", while "507" has a zero
  // there and does.
  constexpr NumberScale before_tens{2, " hundrede", " hundrede "};
  constexpr NumberScale before_units{2, " hundrede", " hundrede og ", {}, " hundrede og en"};
  return say_by_scale(*this, digits, digits.text()[1] == '0' ? before_units : before_tens);
}

// "nitten hundrede fem"; but "to tusind og fem".
std::string normalizer_da::read_year(const match& digits) const {
  // The bounds are compared as text, which equals a comparison of numbers only because the digits
  // are four.
  const std::string_view year = digits.text();
  const bool is_old = year >= "1100" && year <= "1999";
  const bool is_round = year.substr(2) == "00";
  // "1900" is read as "nitten" and "hundrede". A round year outside 1100 to 1999, such as "2000",
  // gives an empty string even if it is marked as a year.
  if (is_old && is_round) return read_number(*this, year.substr(0, 2)) + " hundrede";
  return is_old || (is_marked_year(digits) && !is_round) ? read_in_halves(*this, year, " hundrede ")
                                                         : std::string();
}

Speechtext normalizer_da::say_fraction(Speechtext fraction) const {
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9'/_-])"),
      define("END", "(?![{L}0-9/:-])"),
      group1("{ALONE}1 halv(dele)(?![{L}])", ""),
      whole(R"({ALONE}(\d+)/([1-9])000000{END})", R"(\1 \2 milliontedele)"),
      whole(R"({ALONE}(\d+)/([1-9])000000000{END})", R"(\1 \2 milliardtedele)"),
      visit(R"({ALONE}\d+(/)(\d+){END})",
            [](Hit& hit) {
              // The denominator must be marked as an ordinal first, since read_ordinal_number
              // skips digits without a mark. The slash turns into the space between the two
              // numbers.
              const normalizer_da& language = hit.in<normalizer_da>();
              hit.put(1, " ");
              hit.put(2, language.normalize_ordinals(language.mark_ordinal(hit.speech(2))) + "dele");
            }),
      tag("(.+)", "tavriltags:fraction"),
  };
  // Simple fractions are read first, and the rules work on what is left. The rules for millions
  // and milliards precede the general one, which would otherwise take the same digits.
  return run<rules>(read_simple_fractions(*this, std::move(fraction), " og ", " halvdele"));
}

Speechtext normalizer_da::normalize_ordinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit(R"((?<![{L}0-9])((\d{1,12})\.?)(?:dele)?(?![{L}0-9]))", read_ordinal_number),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_da::normalize_cardinals(Speechtext text) const {
  // The marker comes from expand_special_abbreviations, which turns "8'er" into "8 MDLSPLITTAGG
  // er".
  static constexpr Rule rules[] = {
      visit(R"((?<![{L}0-9])((\d{1,12}) MDLSPLITTAGG (er(?:en|e|ne)?s?))(?![{L}0-9]))", read_number_noun),
  };
  // The number nouns go first, while their digits still stand beside the marker.
  return normalizer_scandinavian::normalize_cardinals(run<rules>(std::move(text)));
}

// "33123456" is said in pairs, "112" digit by digit.
Speechtext normalizer_da::read_phone_number(Speechtext number) const {
  // Separators become commas before the digits are grouped, and the last rules tidy up the
  // surplus. In "33 - 12" each of the three separators turns into a comma and a space; the spaces
  // before commas are then dropped and the run of commas shrinks to one, which gives "33, 12". The
  // rule that splits off a single leading digit follows the pairing of four digits, so "12345"
  // ends as "1, 2345".
  static constexpr Rule rules[] = {
      whole(R"([\(\)])", ""),
      whole(R"([ \.-])", ", "),
      whole(R"((?<!\d)(\d\d)(\d\d)(\d\d)(\d\d)(?!\d))", R"(\1, \2, \3, \4)"),
      whole(R"((?<!\d)(\d\d)(\d\d)(?!\d))", R"(\1, \2)"),
      whole(R"((?<!\d)(\d)(?=(?:\d\d|\d{4,6})(?!\d)))", R"(\1, )"),
      whole("(^ +| +$)", ""),
      whole(" +,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
  };
  return run<rules>(std::move(number));
}

}  // namespace vxtts
