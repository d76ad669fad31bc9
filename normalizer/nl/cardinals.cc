/*
 * Reads the digits that remain in Dutch text as numbers, years or single digits. The narrow rules
 * come first and take out the numbers whose surroundings settle the reading; the last rule takes
 * the rest and is the one that tries a year. Long words are then split by part_joint.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/nl/normalizer_nl.h"

namespace vxtts {
namespace {

const normalizer_nl& dutch(const Hit& hit) {
  return hit.in<normalizer_nl>();
}

// "honderdtweeëntwintig" is two words: "honderdtwee en twintig".
Speechtext part_joint(const Hit& hit, Speechtext words) {
  // The unit must follow another letter, so "tweeëntwintig" alone stays one word while
  // "honderdtweeëntwintig" is split. The lookahead wants the first letter of a tens word and rules
  // out "tien".
  static constexpr Rule rules[] = {
      whole("(?<=[a-y])(een|twee|drie|vier|vijf|zes|zeven|acht|negen)([ëe]n)(?=[tdvzn](?!ien))", R"(\1 en )"),
  };
  return hit.in().run<rules>(std::move(words));
}

void read_leading_zeros(Hit& hit) {
  // "00" gives a single "nul" and "05" gives "nul vijf"; a longer string such as "0049" is taken
  // apart into its digits.
  const std::string_view digits = hit.text(1);
  if (digits == "00") {
    hit.put(1, "nul");
  } else if (digits.size() == 2) {
    hit.put(1, Speechtext("nul " + read_number(dutch(hit), digits.substr(1))));
  } else {
    hit.put(1, Speechtext(separate_digits(digits), hit[1]));
  }
}

// "negentien honderd", "veertien honderd tweeënnegentig", "negentien eenentachtig"
std::string read_year(const normalizer_general& language, const match& digits) {
  const std::string_view year = digits.text();
  // The bounds are compared as text, which suits four digits. An empty result means no year. Up to
  // 1699 the word "honderd" is said between the halves, from 1700 on just a blank.
  if (year < "1100" || year > "1999") return {};
  if (year.substr(2) == "00") return read_number(language, year.substr(0, 2)) + " honderd";
  return read_in_halves(language, year, year < "1700" ? " honderd " : " ");
}

}  // namespace

Speechtext normalizer_nl::normalize_cardinals(Speechtext text) const {
  // Order matters: "min 1984" becomes "min 1.984", which the next rule reads through say_4_digits
  // as a plain number. Left without the dot, it would reach the last rule and be tried as a year.
  static constexpr Rule rules[] = {
      whole(" MDLSPLITTAGG ", ""),
      define("ALONE", R"((?<![{L}0-9,\.-]))"),

      // "05", "0049", "1.984", "min 1984", "A-4"
      visit(R"({ALONE}(0\d+)(?![{L}0-9]))", read_leading_zeros),
      whole(R"({ALONE}(min|minus|plus|gedeeld door|keer|vierkantswortel van) (\d)(\d{3})(?![{L}0-9]))",
            R"(\1 \2.\3)"),
      visit(R"({ALONE}((\d)\.(\d{3}))(?![{L}0-9]))",
            [](Hit& hit) {
              const Speechtext digits = hit.speech(2) + hit.speech(3);
              hit.put(1, part_joint(hit, dutch(hit).say_4_digits(match(digits))));
            }),
      whole(R"({ALONE}([{L}]+)-(\d+)(?![{L}0-9]))", R"(\1 HYPHENSIGN \2)"),

      // "nummer 1984" is no year.
      visit(
          R"((?<![{L}0-9])(?i:nummer|deel|sectie|beeld|paragraaf|kolom|illustratie)\s+(?:WD\s+)?([0-9]{2,12})(?![{L}0-9]))",
          [](Hit& hit) {
            hit.put(1, part_joint(hit, Speechtext(read_number(dutch(hit), hit.text(1)), hit[1])));
          }),
      visit(
          R"((?<![{L}0-9,\.])(\d+)(?![{L}0-9]))",
          [](Hit& hit) { hit.put(1, part_joint(hit, say_remaining_number(dutch(hit), hit[1], read_year))); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
