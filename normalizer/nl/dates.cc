/*
 * Writes out Dutch durations, dates and date ranges, and tags the days that stand before a month.
 * Durations go first, then dates written with a slash, a dash or a month name, and after them the
 * shared steps for dashed numbers, dates near a month and marked dates. Text flows through as one
 * value, so a step sees what the ones before it made of it.
 */
#include "normalizer/common/dates.h"

#include "normalizer/common/digits.h"
#include "normalizer/nl/normalizer_nl.h"

namespace vxtts {
namespace {

// Serves the date rules, the day tags and read_dates_near_months alike. It has no group of its
// own, so a pattern must wrap it.
constexpr char months[] =
    "januari|februari|maart|april|mei|juni|juli|augustus|september|oktober|november|december";

Speechtext read_durations(const LanguageRules& language, Speechtext text) {
  // The longest form must come first. END allows a blank, so the rule for days and hours would
  // otherwise take "1d 2h" out of "1d 2h 3m" and put "en" in the wrong place. The apostrophe rule
  // skips a capital "S" right behind the mark, and it repeats because a match uses up the letters
  // that the next one needs, as in "A'B'C".
  static constexpr Rule rules[] = {
      // "1d 2h 3m 4s", "5h", "O'NEIL."
      define("ALONE", R"((?<![{L}0-9\.\:,-]))"),
      define("END", R"((?!([{L}0-9]|\.[{L}0-9])))"),
      whole(R"({ALONE}(\d+)d ?(\d+)h ?(\d+)m ?(\d+)s{END})", R"(\1 dagen \2 uur \3 minuten en \4 seconden)"),
      whole(R"({ALONE}(\d+)d ?(\d+)h ?(\d+)m{END})", R"(\1 dagen \2 uur en \3 minuten)"),
      whole(R"({ALONE}(\d+)d ?(\d+)h{END})", R"(\1 dagen en \2 uur)"),
      groups(R"({ALONE}\d+( ?h){END})", {1, " uur"}).unless_spelled(1),
      groups(R"({ALONE}\d+( ?m){END})", {1, " minuten"}).unless_spelled(1),
      whole(R"((?<!["'])([{L}0-9]+)'([A-RT-ZÀ-ß0-9]+|point)(?=[\s\.,\:\n\)]))", R"(\1 \2)").repeat(),
      whole(R"~((?<!["'])([{L}0-9]+)"([{L}0-9]+)(?=[\s\.,\:\n\)]))~", R"(\1 \2)").repeat(),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_dates(const LanguageRules& language, Speechtext text) {
  // DAY, MONTH, NAME and YEAR each capture one group, and a leading zero of a day falls outside
  // its group. Day before month is tried first: "5/3 2015" gives day 5 and month 3. "12/25 2015"
  // cannot fit that, as 25 is no month, so the later rule takes month 12 and day 25. Ranges with a
  // year come before those without. A short year gets its century at the end: "'21" becomes "1921"
  // and "'20" becomes "2020".
  static constexpr Rule rules[] = {
      define("MONTHS", months),
      define("NAME", "((?i:{MONTHS}))"),
      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("DAY", "0?([1-9]|[12][0-9]|3[01])"),
      define("MONTH", "(0?[1-9]|1[012])"),
      define("YEAR", "([123][0-9][0-9][0-9]|[0-9][0-9])"),
      define("END", R"((?!([\.,]\d|[{L}0-9/-])))"),

      // "3/5 - 4/6", "5/3 2015", "3-5/6", "12/25 2015", "ma, 5/6"
      groups("{ALONE}({DAY}/{MONTH}( tot | en | of ){DAY}/{MONTH}){END}",
             {1, R"(\2 {monthDict:\3}\4\5 {monthDict:\6})"}),
      groups("{ALONE}({DAY}/{MONTH} ?- ?{DAY}/{MONTH}){END}",
             {1, R"(\2 {monthDict:\3} tot \4 {monthDict:\5})"}),
      groups("{ALONE}({DAY}/{MONTH})(?= [123][0-9]{3}{END})", {1, R"(\2 {monthDict:\3})"}),
      groups("{ALONE}({DAY}-{DAY}/{MONTH}){END}", {1, R"(\2 tot \3 {monthDict:\4})"}),
      groups("{ALONE}({MONTH}/{DAY})(?= [123][0-9]{3}{END})", {1, R"(\3 {monthDict:\2})"}),
      groups("(?<![{L}0-9])(?i)([{L}]+)(,? {DAY}/{MONTH}){END}", {1, R"({dayDict:\1})"},
             {2, R"( \3 {monthDict:\4})"}),

      // "3-5 mei", "januari-maart", "3 mei 2010-5 juni", "mei 3, 2010-juni 5", "3 mei - 5 juni"
      groups(R"((?<![{L}0-9/\.,\:-])({DAY}-{DAY}),? ?([{L}]+)(?![{L}0-9]))", {1, R"(\2 tot \3)"})
          .if_key("monthDict", 4),
      whole(R"(\b{NAME}[-–]{NAME}(?![{L}0-9]))", R"(\1 tot \2)"),
      whole(R"((?<![{L}0-9/\.,\:-])({DAY} {NAME},? {YEAR})-(?={DAY} {NAME}{END}))", R"(\1 tot )"),
      whole("{NAME} {DAY},? {YEAR}-{NAME} {DAY}{END}", R"(\2 \1 \3 tot \5 \4)"),
      whole(R"(\b({DAY} {NAME}) ?- ?(?={DAY} {NAME}(?![{L}0-9])))", R"(\1 tot )"),
      whole(R"(\b{NAME},? {DAY} ?- ?{NAME},? {DAY}{END})", R"(\2 \1 tot \4 \3)"),

      // "in mei '85", "mei '05", "05 mei"
      group1("[0-9{L}],? (')(?:2[1-9]|[3-9][0-9]){END}", "19"),
      group1("[0-9{L}],? (')(?:[01][0-9]|20){END}", "20"),
      group1(R"((?<![{L}0-9/\.,\:-])(0)[1-9] {NAME}(?![{L}0-9]))", ""),
  };
  return language.run<rules>(std::move(text));
}

// Days are read as plain numbers: "vijf mei".
Speechtext mark_days(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("MONTHS", months),
      tag("(?<![{L}0-9])([1-9]|[12][0-9]|3[01]) (?i:{MONTHS})(?![{L}0-9])", "tavriltags:RG").overwrite(),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_nl::normalize_dates_durations(Speechtext text) const {
  text = read_dates(*this, read_durations(*this, std::move(text)));
  text = read_dates_near_months(*this, read_dashed_numbers(*this, std::move(text)), months, "van");
  // Days are tagged after the marked dates are read, so the plain number tag is the later one to
  // be set on a day before a month name.
  return part_digits_from_letters(*this, mark_days(*this, read_marked_dates(*this, std::move(text), "")));
}

}  // namespace vxtts
