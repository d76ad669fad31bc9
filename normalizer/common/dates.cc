#include "normalizer/common/dates.h"

#include "util/stringutil.h"

namespace vxtts {
namespace {

bool is_up_to(const match& number, int limit) {
  return number.length() <= 2 && to_int(number) >= 1 && to_int(number) <= limit;
}

bool is_day(const match& number) {
  return is_up_to(number, 31);
}

bool is_month(const match& number) {
  return is_up_to(number, 12);
}

bool is_year(const match& number) {
  return number.length() == 2 || (number.length() == 4 && number.text()[0] >= '1' && number.text()[0] <= '3');
}

}  // namespace

bool is_marked_date(const match& text) {
  return text.has_role("tavriltags:date") || text.say_as_is("date");
}

std::optional<DateParts> find_date_parts(const match& first, const match& middle, const match& last,
                                         std::initializer_list<DateOrder> orders) {
  const bool has_apostrophe = last.start()[-1] == '\'';
  for (const DateOrder order : orders) {
    const DateParts parts = order == DateOrder::day_month_year   ? DateParts{first, middle, last}
                            : order == DateOrder::month_day_year ? DateParts{middle, first, last}
                                                                 : DateParts{last, middle, first};
    if (has_apostrophe && (order == DateOrder::year_month_day || last.length() != 2)) continue;
    if (is_day(parts.day) && is_month(parts.month) && is_year(parts.year)) return parts;
  }
  return std::nullopt;
}

std::optional<DateParts> find_date_parts(const match& first, const match& last, bool month_first) {
  for (const bool is_month_first : {month_first, !month_first}) {
    const DateParts parts = is_month_first ? DateParts{last, first, {}} : DateParts{first, last, {}};
    if (is_day(parts.day) && is_month(parts.month)) return parts;
  }
  return std::nullopt;
}

Speechtext complete_year(const Speechtext& digits) {
  return Speechtext(digits.text() < "30" ? "20" : "19") + digits;
}

}  // namespace vxtts
