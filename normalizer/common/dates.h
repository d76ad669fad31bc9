// What languages share about dates in numbers.
#pragma once

#include <initializer_list>
#include <optional>

#include "util/regexp.h"
#include "util/speechtext.h"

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

}  // namespace vxtts
