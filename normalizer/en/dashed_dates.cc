/*
 * Reads dates written with hyphens, such as "5-4-2010", as "the ... of ..." with the year behind.
 * There is a table for either order of day and month; it tries the wanted order first, then the
 * other, then dates that begin with the year. In each of these parts ranges come first, so that
 * their dash becomes "to" while both dates are still in digits for the rules after.
 */
#include "normalizer/common/dates.h"
#include "normalizer/en/dates.h"

namespace vxtts {
namespace {

// The template arguments are group numbers, not values, and group 1 must be the whole date. For
// "05-04-10" with the month first, <3, 2, 4> takes day 04, month 05 and year 10.
template <int day, int month, int year>
void read_short_year(Hit& hit) {
  hit.put(1, Speechtext("the ") + hit.in().mark_ordinal(hit.speech(day)) + " of " +
                 hit.value("monthDict", month) + " " + complete_year(hit.speech(year)));
}

// "5-4-2010 - 6-4-2010"
constexpr Rule date_range(bool month_first) {
  // Groups 1 and 6 are the two dates. The date rules refuse a date with a hyphen right behind it,
  // so they can read "5-4-2010-6-4-2010" only after this split.
  return whole(
      month_first
          ? R"((?<![{L}0-9-/\.,])(([1-9]|0[1-9]|1[012])-([1-9]|0[1-9]|[12][0-9]|3[01])-([123][0-9][0-9][0-9]|[0-9][0-9]))(-| - )(([1-9]|0[1-9]|1[012])-([1-9]|0[1-9]|[12][0-9]|3[01])-([123][0-9][0-9][0-9]|[0-9][0-9]))(?!([\.,-]\d|[{L}0-9-]+)))"
          : R"((?<![{L}0-9-/\.,])(([1-9]|0[1-9]|[12][0-9]|3[01])-([1-9]|0[1-9]|1[012])-([123][0-9][0-9][0-9]|[0-9][0-9]))(-| - )(([1-9]|0[1-9]|[12][0-9]|3[01])-([1-9]|0[1-9]|1[012])-([123][0-9][0-9][0-9]|[0-9][0-9]))(?!([\.,-]\d|[{L}0-9-]+)))",
      R"(\1 {W:to} \6)");
}

// "5-4-2010"
constexpr Rule date(bool month_first) {
  return month_first
             ? groups(
                   R"((?<![{L}0-9-/\.,])(([1-9]|0[1-9]|1[012])-([1-9]|0[1-9]|[12][0-9]|3[01])-([123][0-9][0-9][0-9]))(?!([\.,-]\d|[{L}0-9-]+)))",
                   {1, R"(the {ordinal:\3} of {monthDict:\2} \4)"})
             : groups(
                   R"((?<![{L}0-9-/\.,])(([1-9]|0[1-9]|[12][0-9]|3[01])-([1-9]|0[1-9]|1[012])-([123][0-9][0-9][0-9]))(?!([\.,-]\d|[{L}0-9-]+)))",
                   {1, R"(the {ordinal:\2} of {monthDict:\3} \4)"});
}

// "05-04-10"
constexpr Rule short_date(bool month_first) {
  // Day and month need two digits here, so "5-4-10" doesn't match.
  return month_first
             ? visit(
                   R"((?<![{L}0-9-/\.,])((0[1-9]|1[012])-(0[1-9]|[12][0-9]|3[01])-([0-9][0-9]))(?!([\.,-]\d|[{L}0-9-]+)))",
                   read_short_year<3, 2, 4>)
             : visit(
                   R"((?<![{L}0-9-/\.,])((0[1-9]|[12][0-9]|3[01])-(0[1-9]|1[012])-([0-9][0-9]))(?!([\.,-]\d|[{L}0-9-]+)))",
                   read_short_year<2, 3, 4>);
}

// A date that fits both orders is read in the first.
template <bool month_first>
constexpr Rule table[] = {
    date_range(month_first),
    date(month_first),
    short_date(month_first),
    date_range(!month_first),
    date(!month_first),
    short_date(!month_first),

    // The year comes first.
    whole(
        R"((?<![{L}0-9-/\.,])(([123][0-9][0-9][0-9]|[0-9][0-9])-(0[1-9]|1[012])-(0[1-9]|[12][0-9]|3[01]))(-| - )(([123][0-9][0-9][0-9]|[0-9][0-9])-(0[1-9]|1[012])-(0[1-9]|[12][0-9]|3[01]))(?!([\.,-]\d|[{L}0-9-]+)))",
        R"(\1 {W:to} \6)"),
    groups(
        R"((?i)(?<![{L}0-9-/\.,])(([123][0-9][0-9][0-9])-({K:monthDict})-(0[1-9]|[12][0-9]|3[01]))(?!([\.,-]\d|[{L}0-9-]+)))",
        {1, R"(the {ordinal:\4} of {monthDict:\3} \2)"}),
    visit(
        R"((?<![{L}0-9-/\.,])(([0-9][0-9])-({K:monthDict})-(0[1-9]|[12][0-9]|3[01]))(?!([\.,-]\d|[{L}0-9-]+)))",
        read_short_year<4, 3, 2>),
};

}  // namespace

// month_first is a preference, not a condition: "13-04-2010" can't have month 13, so it is the
// 13th of April either way. "99-04-05" fits neither order and is left to the rule with the year
// first.
Speechtext read_dashed_dates(const LanguageRules& language, Speechtext text, bool month_first) {
  return month_first ? language.run<table<true>>(std::move(text))
                     : language.run<table<false>>(std::move(text));
}

}  // namespace vxtts
