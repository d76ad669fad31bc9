/*
 * Finds dates in digits and writes them with an ordinal day, the name of the month and the year if
 * there is one. Rules pick out candidates, find_date_parts decides which number is the day, month
 * or year, and date_in_words joins the words. Numbers that fit no order stay as they are. Dates
 * with dashes are read by their form alone, while "3/4" needs a month name nearby or a mark as a
 * date.
 */
#include "normalizer/common/dates.h"

#include "util/stringutil.h"

namespace vxtts {
namespace {

// "005" fails for its length, and "00" for its value.
bool is_up_to(const match& number, int limit) {
  return number.length() <= 2 && to_int(number) >= 1 && to_int(number) <= limit;
}

bool is_day(const match& number) {
  return is_up_to(number, 31);
}

bool is_month(const match& number) {
  return is_up_to(number, 12);
}

// "21" and "2021" pass; "210" and "0021" don't.
bool is_year(const match& number) {
  return number.length() == 2 || (number.length() == 4 && number.text()[0] >= '1' && number.text()[0] <= '3');
}

// "03-04-2021" is 3 April. "04-25-2021" fails the first two orders, as 25 is no month and 2021 no
// day, and becomes 25 April.
constexpr std::initializer_list<DateOrder> day_first = {DateOrder::day_month_year, DateOrder::year_month_day,
                                                        DateOrder::month_day_year};

// A short year stands with two digits of each other.
void read_dashed_date(Hit& hit) {
  // If an outer number is longer than two digits, it can pass only as the year; it then has four
  // digits and needs no completing.
  const bool is_short = hit[2].length() <= 2 && hit[4].length() <= 2;
  if (is_short && hit[1].length() != 8) return;
  const auto date = find_date_parts(hit[2], hit[3], hit[4], day_first);
  if (!date) return;
  const Speechtext year(date->year);
  hit.put(1, date_in_words(hit.in(), date->day, date->month, is_short ? complete_year(year) : year));
}

// Group 3 is the separator, hence the gap in the numbers. The year goes in as written, without
// complete_year.
void read_marked_date(Hit& hit) {
  const auto date = find_date_parts(hit[2], hit[4], hit[5], day_first);
  if (date)
    hit.put(1,
            *hit.fill("{ARTICLE}") + date_in_words(hit.in(), date->day, date->month, Speechtext(date->year)));
}

void read_marked_day(Hit& hit) {
  const auto date = find_date_parts(hit[2], hit[4], false);
  if (date) hit.put(1, *hit.fill("{ARTICLE}") + date_in_words(hit.in(), date->day, date->month));
}

bool is_marked(const Hit& hit) {
  return is_marked_date(hit[1]);
}

}  // namespace

bool is_marked_date(const match& text) {
  return text.has_role("tavriltags:date") || text.say_as_is("date");
}

std::optional<DateParts> find_date_parts(const match& first, const match& middle, const match& last,
                                         std::initializer_list<DateOrder> orders) {
  // Needs a character in front of `last`; in the patterns used here, a separator or apostrophe
  // stands there.
  const bool has_apostrophe = last.start()[-1] == '\'';
  for (const DateOrder order : orders) {
    const DateParts parts = order == DateOrder::day_month_year   ? DateParts{first, middle, last}
                            : order == DateOrder::month_day_year ? DateParts{middle, first, last}
                                                                 : DateParts{last, middle, first};
    // An apostrophe marks a short year, as in "3/4/'21", so the last number can't be the day and
    // must have two digits.
    if (has_apostrophe && (order == DateOrder::year_month_day || last.length() != 2)) continue;
    if (is_day(parts.day) && is_month(parts.month) && is_year(parts.year)) return parts;
  }
  return std::nullopt;
}

// The preferred order wins if both fit. "4/25" with the day first fails on month 25 and is then
// taken as 25 April.
std::optional<DateParts> find_date_parts(const match& first, const match& last, bool month_first) {
  for (const bool is_month_first : {month_first, !month_first}) {
    const DateParts parts = is_month_first ? DateParts{last, first, {}} : DateParts{first, last, {}};
    if (is_day(parts.day) && is_month(parts.month)) return parts;
  }
  return std::nullopt;
}

// "29" gives 2029 and "30" gives 1930. Text is compared, not numbers, so the argument must have
// two digits.
Speechtext complete_year(const Speechtext& digits) {
  return Speechtext(digits.text() < "30" ? "20" : "19") + digits;
}

// The result is empty when monthDict has no name for the month. An empty year leaves just day and
// month.
Speechtext date_in_words(const LanguageRules& language, const match& day, const match& month,
                         const Speechtext& year) {
  const Speechtext name = language.dict("monthDict")[month];
  if (name.empty()) return {};
  Speechtext date = language.mark_ordinal(Speechtext(day)) + " " + name;
  return year.empty() ? date : std::move(date) + " " + year;
}

// Since the days must rise strictly, testing the first against 1 and the last against 31 bounds
// the middle one too.
bool are_rising_days(const Hit& hit, int first, int second, int third) {
  const int days[] = {to_int(hit[first]), to_int(hit[second]), to_int(hit[third])};
  return days[0] >= 1 && days[0] < days[1] && days[1] < days[2] && days[2] <= 31;
}

// Ranges are split first, because in "12-05-2020-14-05-2020" the middle dash keeps ALONE and END
// from accepting either date. "24/12 -98" gets the year 1998.
Speechtext read_dashed_numbers(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("END", R"((?!([\.,-]\d|[{L}0-9-])))"),
      define("DATE", "(?:[123][0-9]{3}|[0-9]{1,2})-(?:0?[1-9]|[12][0-9]|3[01])-(?:[123][0-9]{3}|[0-9]{1,2})"),
      group1("{ALONE}{DATE}(-| - ){DATE}{END}", " {W:to} "),
      visit("{ALONE}(([0-9]{1,4})-([0-9]{1,2})-([0-9]{1,4})){END}", read_dashed_date),
      visit("{ALONE}((0?[1-9]|[12][0-9]|3[01])/(0?[1-9]|1[012]) -([0-9][0-9])){END}",
            [](Hit& hit) {
              hit.put(1, date_in_words(hit.in(), hit[2], hit[3], complete_year(hit.speech(4))));
            }),
  };
  return language.run<rules>(std::move(text));
}

// "3/4" may be a fraction, so it is read when one of the months stands before or behind it with at
// most six words between, and not when OF or a value of abrWM follows.
Speechtext read_dates_near_months(const LanguageRules& language, Speechtext text, const char* months,
                                  const char* of) {
  // DATE holds three groups, so the second rule finds them at 5 to 7; brackets within the months
  // must not capture.
  static constexpr Rule rules[] = {
      define("MONTHS", "(?!)"),
      define("OF", "(?!)"),
      define("DATE", "((0?[1-9]|[12][0-9]|3[01])/(0?[1-9]|1[012]))(?! (?:{OF}|{V:abrWM})(?![{L}0-9]))"),
      groups(R"((?i)(?<![{L}\.0-9\:-]){DATE}(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})({MONTHS}))(?![{L}0-9]))",
             {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups(R"((?i)(?<![{L}\.0-9\:-])(({MONTHS})([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})){DATE}(?![{L}0-9]))",
             {5, R"({ordinal:\6} {monthDict:\7})"}),
  };
  return language.run<rules>(std::move(text), {{"MONTHS", months}, {"OF", of}});
}

Speechtext read_marked_dates(const LanguageRules& language, Speechtext text, const char* article) {
  static constexpr Rule rules[] = {
      define("ARTICLE", ""),
      visit(R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,4})(\/|\.|-)(\d{1,2})\3'?(\d{1,4}))(?![/\.-][0-9]|[0-9]))",
            read_marked_date)
          .when(is_marked),
      visit(R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,2})(\/|\.|-| )(\d{1,2}))(?![/\.-][0-9]|[0-9]))",
            read_marked_day)
          .when(is_marked),
  };
  // The article is joined straight to the day, so it has to bring its own blank.
  return language.run<rules>(std::move(text), {{"ARTICLE", article}});
}

}  // namespace vxtts
