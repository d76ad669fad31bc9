/*
 * Reads dates with a slash between day and month as ordinals and month names. The rules go from
 * ranges of full dates to single ones, so that a longer shape is not broken up by a shorter one. A
 * lone "5/3" without "den" or a year is left, since it may be a fraction.
 */
#include "normalizer/sv/dates.h"

namespace vxtts {

Speechtext read_slash_dates(const LanguageRules& language, Speechtext text) {
  // The pieces defined here check ranges: a day is 1 to 31 and a month 1 to 12. Month before day
  // comes last, so "5/3 2015" is the fifth of March, while "12/24 2015" falls through to it
  // because 24 is no month. "den 24/12 -99" gets its century first, while day and month are still
  // digits; 30 to 99 give "19" and 00 to 29 give "20".
  static constexpr Rule rules[] = {
      // "fre, 5 maj"
      groups(R"((?<![{L}0-9-/\.,])({K:dayDict}),(?= [0-9]))", {1, R"({dayDict:\1})"}),

      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("MONTH", "(0?[1-9]|1[012])"),
      define("YEAR", "([123][0-9][0-9][0-9])"),
      define("END", R"((?!([\.,-:]\d|[{L}0-9-:])))"),

      // "den 5/3 till 7/4", "5/3-7/4"
      groups("{ALONE}({DAY}/{MONTH}( till | och | eller ){DAY}/{MONTH}){END}",
             {1, R"({ordinal:\2} {monthDict:\3}\4{ordinal:\5} {monthDict:\6})"}),
      groups("{ALONE}({DAY}/{MONTH}-{DAY}/{MONTH}){END}",
             {1, R"({ordinal:\2} {monthDict:\3} till {ordinal:\4} {monthDict:\5})"}),

      // "den 24/12 -99"
      groups("{ALONE}[Dd]en {DAY}/{MONTH} (-)[3-9][0-9]{END}", {3, "19"}),
      groups("{ALONE}[Dd]en {DAY}/{MONTH} (-)[0-2][0-9]{END}", {3, "20"}),

      // "den 5-7/3", "den 5/3"
      groups("{ALONE}[Dd]en ({DAY}-{DAY}/{MONTH}){END}",
             {1, R"({ordinal:\2} till {ordinal:\3} {monthDict:\4})"}),
      groups("{ALONE}[Dd]en ({DAY}/{MONTH}){END}", {1, R"({ordinal:\2} {monthDict:\3})"}),

      // "5-7/3 2015", "24/12 2015", "5-7/3", "12/24 2015"
      groups("{ALONE}({DAY}-{DAY}/{MONTH} {YEAR}){END}",
             {1, R"({ordinal:\2} till {ordinal:\3} {monthDict:\4} \5)"}),
      groups("{ALONE}({DAY}/{MONTH} {YEAR}){END}", {1, R"({ordinal:\2} {monthDict:\3} \4)"}),
      groups("{ALONE}({DAY}-{DAY}/{MONTH}){END}", {1, R"({ordinal:\2} till {ordinal:\3} {monthDict:\4})"}),
      groups("{ALONE}({MONTH}/{DAY} {YEAR}){END}", {1, R"({ordinal:\3} {monthDict:\2} \4)"}),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
