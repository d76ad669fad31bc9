/*
 * Turns digits into Scandinavian number words in two passes. The first takes numbers that depend
 * on what stands next to them: with an ending, with leading zeros, in a calculation or behind a
 * heading. agree_with_nouns then works on the result, and the second pass reads the digits still
 * left. The role tavriltags:RG links the steps, as it makes four digits a plain number and not a
 * year.
 */
#include <algorithm>

#include "normalizer/common/number_words.h"
#include "normalizer/scandinavian/normalizer_scandinavian.h"
#include "util/speechtext_edit.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

const normalizer_scandinavian& language(const Hit& hit) {
  return hit.in<normalizer_scandinavian>();
}

// The cast isn't checked at run time; it holds because read_remaining hands over its own language
// along with this function.
std::string read_year(const normalizer_general& language, const match& digits) {
  return static_cast<const normalizer_scandinavian&>(language).read_year(digits);
}

// "5:an" is "femman", "4or" "fyror", "80tal" "åttiotal".
void read_with_ending(Hit& hit) {
  // The first row that fits removes the blank, so the general one comes last: "fyra or" loses its
  // "a" and gives "fyror", "fem an" doubles the "m" and gives "femman", "åttio tal" is simply
  // joined.
  static constexpr Rule joints[] = {
      whole(R"(([{L}]+)([a-z]) (\2[{L}]*))", R"(\1\3)"), whole("([{L}]+)(a) (o[{L}]*)", R"(\1\3)"),
      whole("([{L}]+)(o) (a[{L}]*)", R"(\1\3)"),         whole("([{L}]+m) ([ao][{L}]*)", R"(\1m\2)"),
      whole("([{L}]+)([{L}]) (.[{L}]*)", R"(\1\2\3)"),
  };
  const std::string_view digits = hit.text(2);
  const bool may_be_year =
      digits.size() == 4 && !hit.has_role(1, "tavriltags:RG") && !hit[1].say_as_is("cardinal");
  std::string words = may_be_year ? language(hit).read_year(hit[2]) : read_number(language(hit), digits);
  if (may_be_year) words.erase(std::remove(words.begin(), words.end(), ' '), words.end());
  if (words.empty()) words = digits;
  const Speechtext joined = hit.in().run<joints>(Speechtext(words + " " + std::string(hit.text(3))));
  hit.put(1, Speechtext(joined.text(), hit[1]));
}

void read_leading_zeros(Hit& hit) {
  const std::string_view digits = hit.text(1);
  // "00" is a plain zero and "05" is {ZERO_AND} with "5"; from three digits on, as in "0123", the
  // digits are read separately.
  if (digits == "00") {
    hit.put(1, Speechtext(read_number(language(hit), "0")));
  } else if (digits.size() == 2) {
    hit.put(1, *hit.fill("{ZERO_AND}") + read_number(language(hit), digits.substr(1)));
  } else {
    hit.put(1, Speechtext(separate_digits(digits), hit[1]));
  }
}

void read_thousands(Hit& hit) {
  const Speechtext digits = hit.speech(2) + hit.speech(3);
  hit.put(1, setrole("(.+)", language(hit).say_4_digits(match(digits)), "tavriltags:RG", true));
}

void read_remaining(Hit& hit) {
  const Speechtext words = say_remaining_number(language(hit), hit[1], read_year);
  // "ett" may become "en" later.
  hit.put(1, words.text() == hit.fill("{ONE}")->text()
                 ? setrole("(.+)", Speechtext(words.text(), hit[1]), "tavriltags:RG,PS", false)
                 : words);
}

void read_behind_heading(Hit& hit) {
  // Group 4 is the number. A lone "1" gets a second role, while "21" or "101" doesn't; "11" never
  // comes here, as ENDS_IN_ONE wants a digit other than 1 before the last.
  const bool is_one = hit.text(4) == "1";
  hit.put(4, setrole("(.+)", language(hit).number_words(hit[4]),
                     is_one ? "tavriltags:RG,PS" : "tavriltags:RG", !is_one));
}

}  // namespace

Speechtext normalizer_scandinavian::say_1_2_digits(match digits) const {
  return say_two_digits(*this, digits);
}

Speechtext normalizer_scandinavian::normalize_cardinals(Speechtext text) const {
  // The "(?!)" defaults match nothing until the language supplies words. Behind a calculation word
  // an empty group puts a dot into "1234", and the second table takes the resulting "1.234" for
  // thousands by its five characters.
  static constexpr Rule endings[] = {
      define("ZERO_AND", ""),
      define("CALCULATIONS", "(?!)"),
      define("NOUNS_BEHIND_NUMBERS", "(?!)"),
      define("HEADINGS", "(?!)"),

      whole(" MDLSPLITTAGG ", ""),
      unless_locale("^da_"),
      visit(R"((?<![{L}0-9,\.])((\d{1,14}):?((as?|t?es?|ans?|s|n)(?![{L}0-9])|({NOUNS_BEHIND_NUMBERS}))))",
            read_with_ending),
      end_if(),

      // "05", "0123"
      visit(R"((?<![{L}0-9,\.:])(0\d+)(?![{L}0-9]))", read_leading_zeros),

      // What is calculated with is no year.
      group1(R"((?<![{L}0-9,\.-])(?:{CALCULATIONS}) \d()\d{3}(?![{L}0-9]))", "."),

      // "E-4"
      group1(R"((?<![{L}0-9,\.-])[{L}]+(-)\d+(?![{L}0-9]))", " HYPHENSIGN "),

      define("ENDS_IN_ONE", R"((1|\d*[02-9]1))"),
      visit(R"((?<![{L}0-9])([{L}]+)(\s+(WD\s+)?){ENDS_IN_ONE}(?![{L}0-9]))", read_behind_heading)
          .when([](const Hit& hit) { return hit.has(1, R"(\b(?i)({HEADINGS})\b)"); }),
  };
  static constexpr Rule others[] = {
      define("ONE", ""),

      // "1.234", and what was one before it lost its dot; then the others
      visit(R"((?<![{L}0-9,\.-])((\d)\.?(\d{3}))(?![{L}0-9]))", read_thousands).when([](const Hit& hit) {
        return hit.has_role(1, "tavriltags:RG") || hit.text(1).size() == 5;
      }),
      visit(R"((?<![{L}0-9,\.])(\d+)(?![{L}0-9]))", read_remaining),
  };
  // The last row of `others` would take "05" as well, so it has to wait until `endings` has run.
  text = agree_with_nouns(run<endings>(std::move(text), words().others));
  return run<others>(std::move(text), words().others);
}

}  // namespace vxtts
