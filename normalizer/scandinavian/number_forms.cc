/*
 * Prepares numbers with something attached for the later steps. Ranges of money and time get a
 * word for their hyphen, dotted times behind a day, a month or a clock word get a colon, and
 * endings are parted from their number or abbreviation by marker words. Ranges come before
 * endings, because a marker inside "1:a-3:e" would keep the range rule from matching.
 */
#include "normalizer/scandinavian/normalizer_scandinavian.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// The group must hold two digits, as the rule's pattern ensures; the first one is read without a
// test for an empty string. "00" becomes the words for two zeros, "05" the word for zero with 5
// behind it, and "30" stays in digits.
Speechtext minutes(const Hit& hit, int group) {
  const std::string_view digits = hit.text(group);
  if (digits == "00") return *hit.fill("{TWO_ZEROS}");
  if (digits[0] == '0') return *hit.fill("{ZERO}") + std::string(digits.substr(1));
  return Speechtext(std::string(digits));
}

// Compares minutes since midnight: "9.00-10.30" gives 540 and 630 and is a range. "22.00-06.00"
// gives 1320 and 360 and is left alone, as are two equal times.
bool runs_forward(const Hit& hit) {
  const int from = to_int(hit[2]) * 60 + to_int(hit[4]);
  return from < to_int(hit[6]) * 60 + to_int(hit[7]);
}

// Group 5 is what links the times. A hyphen is replaced by the word for "to", while a word such as
// "og" is kept with the blanks that the group already includes. The separator in group 3 is
// dropped, so "9.30-10.45" ends as "9 30 til 10 45".
void read_time_range(Hit& hit) {
  const bool has_hyphen = hit.text(5).find('-') != std::string_view::npos;
  Speechtext range(std::string(hit.text(2)) + " ");
  range += minutes(hit, 4);
  range += has_hyphen ? *hit.fill(" {TO} ") : Speechtext(std::string(hit.text(5)));
  range += std::string(hit.text(6)) + " ";
  hit.put(1, range + minutes(hit, 7));
}

}  // namespace

Speechtext normalizer_scandinavian::mark_number_forms(Speechtext text) const {
  // The rules for endings rely on their order. Ordinals in "a" end in 1 or 2, but not in 11 or 12,
  // so the first of them takes the other numbers: "5:a" becomes "5 MDLSPLITTAGG a". "21:a" passes
  // it by and gets COLONTAGG from a later rule. Once a marker stands behind the number, the
  // following rules no longer find the ending next to the digits, so a number is not marked twice.
  static constexpr Rule rules[] = {
      define("TO", ""),
      define("AND", ""),
      define("OR", ""),
      define("ABOUT", "(?!)"),
      define("CLOCK", "(?!)"),
      define("ZERO", ""),
      define("TWO_ZEROS", ""),
      define("DECADES", "(?!)"),
      define("NOUNS_BEHIND_NUMBERS", "(?!)"),
      define("BIG_NUMBERS", "(?!)"),

      // "$5-10", "5-10kr"
      whole(R"(({K:currDict})([0-9]+([0-9,\.]+)?)(-| {TO} )([0-9]+([0-9,\.]+)?)\b)", R"(\2 {TO} \5 \1)"),
      whole(R"(\b([0-9]+([0-9,\.]+)?)(-| {TO} )([0-9]+([0-9,\.]+)?)({K:currDict}))", R"(\1 {TO} \4 \6)"),

      // "9.00-10.30", "klockan 9.30"
      visit(
          R"((?<![{L}0-9\$£€¥-])(([1-9]|0[1-9]|1[0-9]|2[0-4])([\.:])([0-5][0-9])(-| - | {OR} | {AND} | {TO} )([1-9]|0[1-9]|1[0-9]|2[0-4])\3([0-5][0-9]))(?![{L}0-9\$£€¥-]))",
          read_time_range)
          .when(runs_forward),
      group1(
          R"((?<![{L}])(?:{K:dayDict}|{K:monthDict}|(?i:{ABOUT}|{CLOCK})) (?:[1-9]|0[1-9]|1[0-9]|2[0-4])(\.)[0-5][0-9](?![{L}0-9]))",
          ":"),

      unless_locale("^da_"),
      // "1:a-3:e"
      group1(R"((?<![{L}])\d+:?(?:a|e)( ?- ?)\d+:?(?:a|e)(?![{L}0-9]))", " {TO} "),

      // Endings: "5:a" is no ordinal, "3e" is one, "1990-tal" is a year.
      group1(R"((?<![{L}])(?:\d*[03-9]|1[0-9])(:)as?(?![{L}0-9]))", " MDLSPLITTAGG "),
      end_if(),
      group1(R"((?<![{L}])(?:\d*[03-9]|1[0-9])()a(?![{L}0-9]))", " "),
      unless_locale("^da_"),
      group1(R"((?<![{L}])\d+(:?)(?:as?|es?|s|dj?es?|ndes?|stas?)(?![{L}0-9]))", " COLONTAGG "),
      group1(R"((?<![{L}])\d+([:-]?)(?:as?|t?es?|ans?|s|n)(?![{L}0-9]))", " MDLSPLITTAGG "),
      group1(R"((?<![{L}])\d{4}([:-]?)(?:{DECADES}))", " YEARSAVETAGG "),
      group1(R"((?<![{L}])\d+([:-]?)(?:{NOUNS_BEHIND_NUMBERS}))", " MDLSPLITTAGG "),
      end_if(),

      // "MP3-spelare", "5:or", "EU:s"
      group1(R"((?<![{L}])[{L}]+()\d{1,4}-[{l}]+(?![{L}0-9]))", " HYPHENSIGN "),
      groups("(?<![{L}0-9])([{L}0-9]+)(:)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      groups("(?<![{L}0-9])([{U}]{2,})(:?)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),

      group1("(?i)[0-9]()(?:{BIG_NUMBERS})", " "),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
