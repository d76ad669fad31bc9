#include "normalizer/sv/dates.h"

namespace vxtts {
namespace {

void read_full_date(Hit& hit) {
  const auto date =
      find_date_parts(hit[2], hit[4], hit[5],
                      {DateOrder::year_month_day, DateOrder::day_month_year, DateOrder::month_day_year});
  if (date) read_date(hit, date->day, date->month, Speechtext(date->year));
}

void read_short_date(Hit& hit) {
  const auto date = find_date_parts(hit[2], hit[4], false);
  if (date) read_date(hit, date->day, date->month, {});
}

bool is_marked(const Hit& hit) {
  return is_marked_date(hit[1]);
}

}  // namespace

Speechtext read_likely_dates(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // A month's name close by makes "3/5" a date.
      groups(
          R"((?<![{L}\.0-9\:-])(?i)((0?[1-9]|[12][0-9]|3[01])/(0?[1-9]|1[012]))(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(januari|februari|mars|april|maj|juni|juli|augusti|september|oktober|november|december))(?![{L}0-9]| av))",
          {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups(
          R"((?<![{L}\.0-9\:-])(?i)((januari|februari|mars|april|maj|juni|juli|augusti|september|oktober|november|december)([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6}))((0?[1-9]|[12][0-9]|3[01])/(0?[1-9]|1[012]))(?![{L}0-9]| av))",
          {5, R"({ordinal:\6} {monthDict:\7})"}),

      // So does the markup, or an earlier rule.
      visit(R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,4})(\/|\.|-)(\d{1,2})\3'?(\d{1,4}))(?![/\.-][0-9]|[0-9]))",
            read_full_date)
          .when(is_marked),
      visit(R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,2})(\/|\.|-| )(\d{1,2}))(?![/\.-][0-9]|[0-9]))",
            read_short_date)
          .when(is_marked),

      // "3d-film", "E4", but not "2x4"
      group1(R"((?<![{L}])\d+()[{l}]+-[{l}]+(?![{L}]))", " HYPHENSIGN "),
      group1(R"((?<![{L}0-9])[{L}]+()\d{1,2}(\s|\z|$))", " HYPHENSIGN "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
