// What languages share about dates in numbers.
#pragma once

#include <initializer_list>
#include <optional>

#include "normalizer/rules.h"

namespace vxtts {

enum class DateOrder { day_month_year, month_day_year, year_month_day };

struct DateParts {
  match day;
  match month;
  match year;  // empty for a date without one
};

// Whether a role or the markup calls the text a date.
bool is_marked_date(const match& text);

// Says which number of a date is which, by the first order that their values allow. Years have two digits, or
// four from 1000 to 3999; an apostrophe may stand before two that come last.
std::optional<DateParts> find_date_parts(const match& first, const match& middle, const match& last,
                                         std::initializer_list<DateOrder> orders);
// The same for a day and a month.
std::optional<DateParts> find_date_parts(const match& first, const match& last, bool month_first);

// The year for its last two digits: 1930 to 2029.
Speechtext complete_year(const Speechtext& digits);

// The day as an ordinal, the month's name and the year, which may be empty; "" for a month that is none.
Speechtext date_in_words(const LanguageRules& language, const match& day, const match& month,
                         const Speechtext& year = {});

// Whether the groups are days of one month, as in "May 3, 4 and 5".
bool are_rising_days(const Hit& hit, int first, int second, int third);

// Reads "24-12-2010", "2010-12-24", "12-25-2010", "24-12-99", "24/12 -99", and ranges of them.
Speechtext read_dashed_numbers(const LanguageRules& language, Speechtext text);
// Reads "3/4" where the name of a month stands close by. `months` is a pattern, as is `of`, behind which a
// fraction's whole stands: "3/4 of May".
Speechtext read_dates_near_months(const LanguageRules& language, Speechtext text, const char* months,
                                  const char* of);
// Reads numbers that a role or the markup calls a date, the day first where it can be. The article goes
// before them, with its blank.
Speechtext read_marked_dates(const LanguageRules& language, Speechtext text, const char* article);

}  // namespace vxtts
