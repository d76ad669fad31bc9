/*
 * Reads dates written with a slash, such as "3/4 2004" or "Monday, 3/4", as words. The rules are
 * built at compile time, so the table is a template over the order of day and month, and
 * read_slash_dates picks an instance at run time. Ranges stand before single dates, whose patterns
 * are more general.
 */
#include "normalizer/en/dates.h"

namespace vxtts {
namespace {

// Which groups of a pattern are the day and the month, and so its template, depends on the order.
constexpr const char* in_order(bool month_first, const char* day_month, const char* month_day) {
  // Pattern and template of one rule must get the same flag, or day and month trade places in the
  // result.
  return month_first ? month_day : day_month;
}

// "3/4 2004"
constexpr Rule date_with_year(bool month_first) {
  // Group 1 is the whole date, 2 and 3 are day and month as written, 4 is the year. With
  // month_first, "3/4 2004" looks up 3 in monthDict and makes 4 the ordinal. "25/12 2004" does not
  // fit the month-first pattern, since MONTH ends at 12, and is left to the day-first one.
  return groups(
      in_order(month_first,  //
               R"((?<![{L}0-9-/\.,])({DAY}/{MONTH} ([123][0-9][0-9][0-9]))(?!([\.,]\d|[{L}0-9-/:])))",
               R"((?<![{L}0-9-/\.,])({MONTH}/{DAY} ([123][0-9][0-9][0-9]))(?!([\.,]\d|[{L}0-9-/:])))"),
      {1, in_order(month_first,  //
                   R"(the {ordinal:\2} of {monthDict:\3} \4)", R"(the {ordinal:\3} of {monthDict:\2} \4)")});
}

// "Monday, 3/4"
constexpr Rule weekday_and_date(bool month_first) {
  // Group 2 takes any word of plain letters, so if_key is needed to limit the rule to keys of
  // dayDict.
  return groups(in_order(month_first,  //
                         R"((?<![{L}0-9])(([a-zA-Z]+),? {DAY}/{MONTH})(?!([\.,]\d|[{L}0-9-/:])))",
                         R"((?<![{L}0-9])(([a-zA-Z]+),? {MONTH}/{DAY})(?!([\.,]\d|[{L}0-9-/:])))"),
                {1, in_order(month_first,  //
                             R"({dayDict:\2} the {ordinal:\3} of {monthDict:\4})",
                             R"({dayDict:\2} the {ordinal:\4} of {monthDict:\3})")})
      .if_key("dayDict", 2);
}

// DATE holds two groups: in "the 3/4-5/6" the first date is 3 and 4, the separator 5, the second
// date 6 and 7. Without "the" all move down by one. The rules with "the" must precede the plain
// range, which would match the same digits and leave the article in front of a month name.
template <bool month_first>
constexpr Rule table[] = {
    define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
    define("MONTH", "(0?[1-9]|1[012])"),
    define("DATE", in_order(month_first, "{DAY}/{MONTH}", "{MONTH}/{DAY}")),

    // "the 3/4-5/6", "3/4 to 5/6"
    groups(R"((?<![{L}0-9-/\.,])(([Tt]he ){DATE}(-){DATE})(?!([\.,]\d|[{L}0-9-/:])))",
           {1, in_order(month_first,  //
                        R"(\2{ordinal:\3} of {monthDict:\4} to {monthDict:\7} {ordinal:\6})",
                        R"(\2{ordinal:\4} of {monthDict:\3} to {monthDict:\6} {ordinal:\7})")}),
    groups(R"((?<![{L}0-9-/\.,])(([Tt]he ){DATE}( to | and ){DATE})(?!([\.,]\d|[{L}0-9-/:])))",
           {1, in_order(month_first,  //
                        R"(\2{ordinal:\3} of {monthDict:\4}\5{monthDict:\7} {ordinal:\6})",
                        R"(\2{ordinal:\4} of {monthDict:\3}\5{monthDict:\6} {ordinal:\7})")}),
    groups(R"((?<![{L}0-9-/\.,])({DATE}( to |-){DATE})(?!([\.,]\d|[{L}0-9-/:])))",
           {1, in_order(month_first,  //
                        R"({monthDict:\3} the {ordinal:\2} to {monthDict:\6} the {ordinal:\5})",
                        R"({monthDict:\2} {ordinal:\3} to {monthDict:\5} {ordinal:\6})")}),

    groups(R"((?<![{L}0-9-/\.,])[Tt]he ({DATE})(?!([\.,]\d|[{L}0-9-/:])))",
           {1, in_order(month_first,  //
                        R"({ordinal:\2} of {monthDict:\3})", R"({ordinal:\3} of {monthDict:\2})")}),
    // Of two orders, the own one comes first.
    date_with_year(month_first),
    date_with_year(!month_first),
    weekday_and_date(month_first),
    weekday_and_date(!month_first),
    groups(R"((?<![{L}0-9])({DAY}/{MONTH},? ([{L}]+))(?!([\.,-]\d|[{L}0-9-:])))",
           {1, R"({dayDict:\4} the {ordinal:\2} of {monthDict:\3})"})
        .if_key("dayDict", 4),
    groups(R"((?<![{L}0-9])({MONTH}/{DAY},? ([{L}]+))(?!([\.,-]\d|[{L}0-9-:])))",
           {1, R"({dayDict:\4} the {ordinal:\3} of {monthDict:\2})"})
        .if_key("dayDict", 4),

    // "3, 4 and 5 April" becomes "April 3, 4 and 5".
    whole(
        R"((?<![{L}0-9-/\.,])((\d\d?,? )?\d\d?,? (and|or|to) \d\d?) (January|February|March|April|May|June|July|August|September|October|November|December)(?![{L}0-9-]))",
        R"(\4 \1)"),
};

}  // namespace

Speechtext read_slash_dates(const LanguageRules& language, Speechtext text, bool month_first) {
  return month_first ? language.run<table<true>>(std::move(text))
                     : language.run<table<false>>(std::move(text));
}

}  // namespace vxtts
