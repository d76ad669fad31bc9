/*
 * Reads dates and durations in Italian text. normalize_dates_durations passes the text through a
 * chain of steps: hours, minutes and marks of feet and inches, then dates with slashes or month
 * names, then shared helpers for the remaining forms. place_pauses comes last, because it looks
 * for month names and corrects how the days before them are read.
 */
#include "normalizer/common/dates.h"

#include "normalizer/common/digits.h"
#include "normalizer/it/normalizer_it.h"

namespace vxtts {
namespace {

// There is no capturing group in here, because the list is set into patterns whose groups are
// counted. One more group would shift the numbers behind it.
constexpr char months[] =
    "gennaio|febbraio|marzo|aprile|maggio|giugno|luglio|agosto|settembre|ottobre|novembre|dicembre";

// The space belongs to the replaced group, so "3h" and "3 h" both give "3 ore". "5' 11"" becomes
// "5 11". Some patterns for quote marks start at the beginning of a line and so change one mark
// per line at a time; repeat() is there for the next ones.
Speechtext read_durations(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "3h", "20 mn"
      define("NUMBER", R"((?<![{L}0-9\.\:,-])\d+(?:\.\d)?)"),
      define("END", R"((?!([{L}0-9]|\.[{L}0-9])))"),
      groups("{NUMBER}( *[Hh]){END}", {1, " ore"}).unless_spelled(1),
      groups("{NUMBER}( *(?:[Mm]n|MN)){END}", {1, " minuti"}).unless_spelled(1),

      // Marks of feet and inches, "5' 11"", and others between numbers and in words
      whole(R"~((?<![{L}0-9\.\:,-])([1-9]\d*)' *(\d+( (\d+/\d+|[¼-¾]))?)"(?=[\s\z\n,\.\:\)]))~", R"(\1 \2)")
          .repeat(),
      group1(R"((?<![\.\:\-])\b[1-9]\d*(' *\.?)\d+\b(?!\.\d))", " ").repeat(),
      group1(R"~(\d+(")(?![{L}0-9])(?:[^"\n]*(?<![\s\n^])"[^"\n]*\n))~", " ").repeat(),
      group1(R"((?:\n|^)[^"\n]*(?<![{L}0-9"'])\d+(")(?![{L}0-9]))", " ").repeat(),
      group1(R"((?:\n|^)[^'\n]*(?<![{L}0-9'"])\d+(')(?![{L}0-9]))", " ").repeat(),
      group1(R"((?<!["'])[{L}0-9]+(')(?:[A-RT-ZÀ-ß0-9]+|punto)(?=[\s\.,\:\z\n\)]))", " ").repeat(),
      group1(R"((?<!["'])[{L}0-9]+(")[{L}0-9]+(?=[\s\.,\:\z\n\)]))", " ").repeat(),
  };
  return language.run<rules>(std::move(text));
}

// Patterns with the day first stand before those with the month first, so "5/3 2015" is the fifth
// of March. "12/25 2015" can't be read that way, as there is no month 25, and falls to the next
// rule. In ranges a lookahead leaves the second date in place for later rules: "5 gennaio 2010-7
// febbraio" only has its hyphen replaced by " a ". With the month first the parts are also
// swapped: "gennaio 5, 2010-febbraio 7" becomes "5 gennaio 2010 a 7 febbraio".
Speechtext read_dates(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("MONTHS", months),
      define("NAME", "((?i:{MONTHS}))"),
      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("MONTH", "(0?[1-9]|1[012])"),
      define("YEAR", "([123][0-9][0-9][0-9]|[0-9][0-9])"),
      define("END", R"((?!([\.,-:]\d|[{L}0-9-:])))"),

      // "lun, 5/3 2015", "1-3/5", "5/3 2015", "12/25 2015"
      groups("{ALONE}({K:dayDict}),(?= [0-9])", {1, R"({dayDict:\1})"}),
      groups("{ALONE}({DAY}-{DAY}/{MONTH}){END}", {1, R"({ordinal:\2} a {ordinal:\3} {monthDict:\4})"}),
      groups("{ALONE}({DAY}/{MONTH})(?= [123][0-9]{3}{END})", {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups("{ALONE}({MONTH}/{DAY})(?= [123][0-9]{3}{END})", {1, R"({ordinal:\3} {monthDict:\2})"}),

      // "lunedì 5/3", "5/3, lunedì"
      groups("(?<![{L}0-9])([{L}]+),?( {DAY}/{MONTH}){END}", {1, R"({dayDict:\1})"},
             {2, R"( {ordinal:\3} {monthDict:\4})"}),
      groups("(?<![{L}0-9])([{L}]+),?( {MONTH}/{DAY}){END}", {1, R"({dayDict:\1})"},
             {2, R"( {ordinal:\4} {monthDict:\3})"}),
      groups("(?<![{L}0-9])({DAY}/{MONTH},? ([{L}]+)){END}",
             {1, R"({dayDict:\4} {ordinal:\2} {monthDict:\3})"}),
      groups("(?<![{L}0-9])({MONTH}/{DAY},? ([{L}]+)){END}",
             {1, R"({dayDict:\4} {ordinal:\3} {monthDict:\2})"}),

      // "1-3 gennaio", "gennaio-marzo", "5 gennaio 2010-7 febbraio", "gennaio 5, 2010-febbraio 7"
      groups(R"((?<![{L}0-9/\.,\:-])({DAY}-{DAY},? *)([{L}]+)(?![{L}0-9]))",
             {1, R"({ordinal:\2} a {ordinal:\3} )"})
          .if_key("monthDict", 4),
      whole(R"(\b{NAME}[-–]{NAME}(?![{L}0-9]))", R"(\1 a \2)"),
      whole(R"((?<![{L}0-9/\.,\:-])({DAY} {NAME},? {YEAR})-(?={DAY} {NAME}{END}))", R"(\1 a )"),
      whole("{NAME} {DAY},? {YEAR}-{NAME} {DAY}{END}", R"(\2 \1 \3 a \5 \4)"),
      whole(R"(\b({DAY} {NAME}) *- *(?={DAY} {NAME}(?![{L}0-9])))", R"(\1 a )"),
      whole(R"(\b{NAME},? {DAY} *- *{NAME},? {DAY}{END})", R"(\2 \1 a \4 \3)"),

      // "05 gennaio", "25/12/99"
      group1(R"((?<![{L}0-9/\.,\:-])(0)[1-9] {NAME}(?![{L}0-9]))", ""),
      visit("{ALONE}({DAY}/{MONTH}/([0-9][0-9])){END}",
            [](Hit& hit) {
              // Only years of two digits come here, since END refuses a further digit. They go
              // through complete_year before the date is put into words.
              hit.put(1, date_in_words(hit.in(), hit[2], hit[3], complete_year(hit.speech(4))));
            }),
  };
  return language.run<rules>(std::move(text));
}

Speechtext place_pauses(const LanguageRules& language, Speechtext text) {
  // DAY begins at 2, so the 1 keeps the ordinal from the first rule. overwrite() is needed because
  // read_dates puts days through {ordinal:...}, and days from 2 on are to be cardinals. The rule
  // for ranges serves the first day of "2 a 5 marzo", which has no month right behind it. The
  // empty groups mark where a comma goes: "nel 1990 la città" becomes "nel 1990, la città", but a
  // year before punctuation or at the end of the text gets none.
  static constexpr Rule rules[] = {
      // "il 1 marzo" is "il primo marzo", but "il 2 marzo" is "il due marzo".
      define("MONTHS", months),
      groups(R"((?<![{L}\.0-9\:-])(1) (?i:{MONTHS})(?![{L}0-9]))", {1, R"({ordinal:\1})"}),
      define("DAY", "([2-9]|[12][0-9]|3[01])"),
      tag("(?<![{L}0-9]){DAY} a {DAY} (?i:{MONTHS})(?![{L}0-9])", "tavriltags:RG").overwrite(),
      tag("(?<![{L}0-9]){DAY} (?i:{MONTHS})(?![{L}0-9])", "tavriltags:RG").overwrite(),

      // "nel 1990 la città", "marzo 1990 fu"
      define("END", R"((?!([\.,-:]\d|[{L}0-9\)\]\}\.,;:!\?-])|\s*$))"),
      group1(R"((?<![{L}\.,])(?i)nel [0-9]{4}(){END})", ","),
      group1(R"((?<![{L}\.,])(?i)(?:{V:monthDict}) [0-9]{4}(){END})", ","),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_it::normalize_dates_durations(Speechtext text) const {
  // The inner call runs first, so marks and hours are settled before the dates are read.
  text = read_dates(*this, read_durations(*this, std::move(text)));
  // By now read_dates has turned "1-3 gennaio" into "1 a 3 gennaio", so read_dashed_numbers
  // doesn't meet that hyphen.
  text = read_dates_near_months(*this, read_dashed_numbers(*this, std::move(text)), months,
                                "d[ie]|del(?:l[ao'])?");
  return place_pauses(*this, read_marked_dates(*this, std::move(text), ""));
}

}  // namespace vxtts
