/*
 * Turns dates into words, after durations and lengths have had their units spelled out. Two rule
 * tables run in turn, the first for dates whose month is a number, the second for dates with the
 * name of a month. Both depend on their order: ranges stand above the single dates they contain,
 * and some rules of the second table rearrange a date for a later rule to finish. The shared steps
 * at the end get what neither table has matched, such as other dashed numbers and dates that are
 * marked up.
 */
#include "normalizer/common/dates.h"

#include "normalizer/common/digits.h"
#include "normalizer/scandinavian/normalizer_scandinavian.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "17.5.99"
void read_short_date(Hit& hit) {
  // Group 1 is the whole date and groups 2 to 4 are day, month and the two digits of the year, so
  // the words replace the date as one piece.
  hit.put(1, date_in_words(hit.in(), hit[2], hit[3], complete_year(hit.speech(4))));
}

// Groups 1 and 4 are the words around the day; group 2 of the rule is empty and marks where " den"
// goes in. The words are looked up among the values of the dictionaries, not the keys, so an
// abbreviation that is a mere key does not count. The values are compared in lower case, so
// "Mandag" is looked up as "mandag".
bool is_weekday_and_month(const Hit& hit) {
  return hit.in().dict("dayDict").contains_value(lowercase(hit.text(1))) &&
         hit.in().dict("monthDict").contains_value(lowercase(hit.text(4)));
}

}  // namespace

// The empty fragments in the tables, such as TO and AND, are places for the words of the language,
// which come in through words().others. A fragment "(?!)" matches nothing, so a rule that needs it
// stays idle until the language gives a pattern.
Speechtext normalizer_scandinavian::normalize_dates_durations(Speechtext text) const {
  // Order decides between readings. A range stands above the single date, or "3/5-7/6" could lose
  // one half to a shorter rule. Day before month is tried first; in "nb_" locales month before day
  // follows, so "3/5 2010" is the third of May, while "5/17 2010" fails the first form, as 17 is
  // no month, and is read as the seventeenth of May. END also makes MONTH take all its digits: in
  // "3/12" its first branch would stop at 1, but the 2 behind it forces the match on to 12.
  static constexpr Rule numbers[] = {
      define("TO", ""),
      define("AND", ""),
      define("OR", ""),
      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("WORD", "(?<![{L}0-9])([{L}]+)"),
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("MONTH", "(0?[1-9]|1[012])"),
      define("YEAR", "([123][0-9][0-9][0-9])"),
      define("END", R"((?!([\.,-:]\d|[{L}0-9-:])))"),

      // "man, 3/5"
      groups("{ALONE}({K:dayDict}),(?= [0-9])", {1, R"({dayDict:\1})"}),

      // "3/5 til 7/6", "3/5-7/6", "3-5/6", "den 3/5", "3/5 2010", "5/17 2010"
      groups("{ALONE}({DAY}/{MONTH}( {TO} | {AND} | {OR} ){DAY}/{MONTH}){END}",
             {1, R"({ordinal:\2} {monthDict:\3}\4{ordinal:\5} {monthDict:\6})"}),
      groups("{ALONE}({DAY}/{MONTH}-{DAY}/{MONTH}){END}",
             {1, R"({ordinal:\2} {monthDict:\3} {TO} {ordinal:\4} {monthDict:\5})"}),
      groups("{ALONE}({DAY}-{DAY}/{MONTH}){END}", {1, R"({ordinal:\2} {TO} {ordinal:\3} {monthDict:\4})"}),
      groups("{ALONE}[Dd]en ({DAY}/{MONTH}){END}", {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups("{ALONE}({DAY}/{MONTH})(?= {YEAR}{END})", {1, R"({ordinal:\2} {monthDict:\3})"}),
      if_locale("^nb_"),
      groups("{ALONE}({MONTH}/{DAY})(?= {YEAR}{END})", {1, R"({ordinal:\3} {monthDict:\2})"}),
      end_if(),

      // "mandag 3/5", "3/5, mandag"
      groups("{WORD}(,? {DAY}/{MONTH}){END}", {1, R"({dayDict:\1})"},
             {2, R"( den {ordinal:\3} {monthDict:\4})"}),
      groups("(?<![{L}0-9])({DAY}/{MONTH},? ([{L}]+)){END}",
             {1, R"({dayDict:\4} den {ordinal:\2} {monthDict:\3})"}),
      if_locale("^nb_"),
      groups("{WORD}(,? {MONTH}/{DAY}){END}", {1, R"({dayDict:\1})"},
             {2, R"( den {ordinal:\4} {monthDict:\3})"}),
      groups("(?<![{L}0-9])({MONTH}/{DAY},? ([{L}]+)){END}",
             {1, R"({dayDict:\4} den {ordinal:\3} {monthDict:\2})"}),
      end_if(),

      // "3.5. til 7.6.", "3.5.-7.6."
      groups(R"({ALONE}({DAY}\.{MONTH}\.( {TO} | {AND} | {OR} ){DAY}\.{MONTH}\.){END})",
             {1, R"({ordinal:\2} {monthDict:\3}\4{ordinal:\5} {monthDict:\6})"}),
      groups(R"({ALONE}({DAY}\.{MONTH}\.-{DAY}\.{MONTH}\.){END})",
             {1, R"({ordinal:\2} {monthDict:\3} {TO} {ordinal:\4} {monthDict:\5})"}),

      // "3.-5.6.2010", "3.5.-7.6.2010", "3.-5.6."
      groups(R"({ALONE}({DAY}\.-{DAY}[\.-]{MONTH}[\.-] ?{YEAR}){END})",
             {1, R"({ordinal:\2} {TO} {ordinal:\3} {monthDict:\4} \5)"}),
      groups(R"({ALONE}({DAY}\.{MONTH}\.-{DAY}[\.-]{MONTH}[\.-]{YEAR}){END})",
             {1, R"({ordinal:\2} {monthDict:\3} {TO} {ordinal:\4} {monthDict:\5} \6)"}),
      groups(R"({ALONE}({DAY}\.(?:-| {TO} ){DAY}\.{MONTH}\.){END})",
             {1, R"({ordinal:\2} {TO} {ordinal:\3} {monthDict:\4})"}),

      // "den 3.5."
      groups(R"({ALONE}[Dd]en ({DAY}\.{MONTH}\.)(?= ?[{l}0-9,;\)]))", {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups(R"({ALONE}[Dd]en ({DAY}\.{MONTH})(?=\.?(?![{L}0-9])))", {1, R"({ordinal:\2} {monthDict:\3})"}),

      // "3.5. 2010", "mandag 3.5.", "3.5.99"
      groups(R"({ALONE}({DAY}\.{MONTH}\. {YEAR}){END})", {1, R"({ordinal:\2} {monthDict:\3} \4)"}),
      groups(R"({WORD}(,? {DAY}\.{MONTH}\.){END})", {1, R"({dayDict:\1})"},
             {2, R"( {ordinal:\3} {monthDict:\4})"}),
      visit(R"({ALONE}({DAY}\.{MONTH}\.([0-9][0-9])){END})", read_short_date),
  };
  // Rules that turn "mai 3 - juni 5" into "3 mai til 5 juni" leave the days as digits, so they
  // must stand above the "17. mai" rule, which makes the ordinals and drops the dot. A year after
  // an apostrophe gets its century from its digits: '21 to '99 take 19 and '00 to '20 take 20, so
  // "'99" is 1999 and "'05" is 2005.
  static constexpr Rule names[] = {
      define("TO", ""),
      define("AND", ""),
      define("OR", ""),
      define("MONTHS", "(?!)"),
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("NAME", "((?i:{MONTHS}))"),
      define("YEAR", "([123][0-9][0-9][0-9]|[0-9][0-9])"),
      define("ALONE", R"((?<![{L}0-9-/\.,\:]))"),
      define("END", R"((?!([\.,-:]\d|[{L}0-9-:])))"),

      // "mai 3., 5. og 7.", "3.-5. mai", "3. til 5. mai"
      groups(R"((?<![{L}0-9])({NAME} (\d\d?)\.,? (\d\d?)\.,? ({AND}|{OR}|{TO}) (\d\d?)\.){END})",
             {1, R"(\2 {ordinal:\3}, {ordinal:\4} \5 {ordinal:\6})"})
          .when([](const Hit& hit) { return are_rising_days(hit, 3, 4, 6); }),
      groups(R"({ALONE}({DAY}\.? ?- ?{DAY}\.?,? ?([{L}]+))(?![{L}0-9]))",
             {1, R"({ordinal:\2} {TO} {ordinal:\3} \4)"})
          .if_key("monthDict", 4),
      groups(R"({ALONE}({DAY}\.?( {TO} | {AND} | {OR} ){DAY}\.?,? ?([{L}]+))(?![{L}0-9]))",
             {1, R"({ordinal:\2}\3{ordinal:\4} \5)"})
          .if_key("monthDict", 5),

      // "januar-mars", "3. mai 2005-5. juni", "mai 3, 2005-juni 5", "3. mai - 5. juni", "mai 3 - juni 5"
      whole(R"(\b{NAME}[-–]{NAME}(?![{L}0-9]))", R"(\1 {TO} \2)"),
      whole(R"({ALONE}({DAY}\.? {NAME},? {YEAR})-(?={DAY}\.? {NAME}{END}))", R"(\1 {TO} )"),
      whole(R"({NAME} {DAY}\.?,? {YEAR}-{NAME} {DAY}\.?{END})", R"(\2 \1 \3 {TO} \5 \4)"),
      whole(R"(\b({DAY}\.? {NAME}) ?- ?(?={DAY}\.? {NAME}(?![{L}0-9])))", R"(\1 {TO} )"),
      whole(R"(\b{NAME},? {DAY}\.? ?- ?{NAME},? {DAY}\.?{END})", R"(\2 \1 {TO} \4 \3)"),

      // "17. mai", "17. mai '99"
      groups(R"({ALONE}{DAY}(\.?) ([{L}]+)(?![{L}0-9]))", {1, R"({ordinal:\1})"}, {2, ""})
          .if_key("monthDict", 3),
      group1(R"([0-9{L}]:?(?:a|e)?\.?,? (')(?:2[1-9]|[3-9][0-9]){END})", "19"),
      group1(R"([0-9{L}]:?(?:a|e)?\.?,? (')(?:[01][0-9]|20){END})", "20"),

      // "mandag 17 mai"
      if_locale("^nb_"),
      groups(R"((?<![{L}0-9])([{L}]+)() {DAY} ([{L}]+)(?![{L}0-9-]))", {2, " den"})
          .when(is_weekday_and_month),
      end_if(),
  };
  text = read_feet_and_inches(read_durations(std::move(text)));
  // The inner call runs first, so dates in digits are done before the table of month names sees
  // the text.
  text = run<names>(run<numbers>(std::move(text), words().others), words().others);
  // By now the date ranges that matched have a word in place of their hyphen, so this step gets
  // the dashes that are left.
  text = read_dashed_numbers(*this, std::move(text));
  text = read_dates_near_months(*this, std::move(text), words().months, words().of);
  return part_digits_from_letters(*this, read_marked_dates(*this, std::move(text), "den "));
}

}  // namespace vxtts
