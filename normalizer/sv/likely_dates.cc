/*
 * Reads the digit dates that are still left, but only where the hit is marked as a date, since
 * "5.6" or "1-2" may be something else. The patterns find the shape, find_date_parts decides which
 * number is the day, and read_date writes the words.
 */
#include "normalizer/common/digits.h"
#include "normalizer/sv/dates.h"

namespace vxtts {
namespace {

// Groups 2, 4 and 5 are the three numbers; group 3 is the separator, which the pattern requires
// twice, so "5/6-2010" is not taken here.
void read_full_date(Hit& hit) {
  const auto date =
      find_date_parts(hit[2], hit[4], hit[5],
                      {DateOrder::year_month_day, DateOrder::day_month_year, DateOrder::month_day_year});
  if (date) read_date(hit, date->day, date->month, Speechtext(date->year));
}

void read_short_date(Hit& hit) {
  // Two numbers carry no year, hence the empty one passed on.
  const auto date = find_date_parts(hit[2], hit[4], false);
  // Without a valid day and month, the digits stay.
  if (date) read_date(hit, date->day, date->month, {});
}

bool is_marked(const Hit& hit) {
  return is_marked_date(hit[1]);
}

}  // namespace

Speechtext read_likely_dates(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      visit(R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,4})(\/|\.|-)(\d{1,2})\3'?(\d{1,4}))(?![/\.-][0-9]|[0-9]))",
            read_full_date)
          .when(is_marked),
      visit(R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,2})(\/|\.|-| )(\d{1,2}))(?![/\.-][0-9]|[0-9]))",
            read_short_date)
          .when(is_marked),
  };
  // Numbers beside a month name are handled before the guesses, because the name is stronger
  // evidence.
  text = read_dates_near_months(
      language, std::move(text),
      "januari|februari|mars|april|maj|juni|juli|augusti|september|oktober|november|december", "av");
  // Digits are parted from letters last, so the date patterns still see the text in its original
  // spacing.
  return part_digits_from_letters(language, language.run<rules>(std::move(text)));
}

}  // namespace vxtts
