/*
 * Reads pairs and triples of numbers as dates, but only where something supports it: a month's
 * name within a few words, or a mark on the text itself. The caller's month_first picks one of two
 * tables built from the same template. The name rules rewrite the date in place, while marked
 * dates go through find_date_parts and read_date.
 */
#include "normalizer/common/dates.h"
#include "normalizer/en/dates.h"

namespace vxtts {
namespace {

void read_date(Hit& hit, const std::optional<DateParts>& date) {
  // Without a valid date nothing is put, and the text stays as it was.
  if (!date) return;
  const LanguageRules& language = hit.in();
  Speechtext words = Speechtext("the ") + language.mark_ordinal(date->day) + " of " +
                     language.dict("monthDict")[date->month];
  // A date without a year ends at the month, with no space behind it.
  if (!date->year.empty()) words = std::move(words) + " " + Speechtext(date->year);
  hit.put(1, std::move(words));
}

template <bool month_first>
void read_full_date(Hit& hit) {
  constexpr DateOrder day = DateOrder::day_month_year, month = DateOrder::month_day_year;
  // Group 3 is the separator, which the pattern requires to be the same in both places, so the
  // parts are groups 2, 4 and 5. The order that month_first asks for heads the list.
  read_date(hit, find_date_parts(
                     hit[2], hit[4], hit[5],
                     {month_first ? month : day, month_first ? day : month, DateOrder::year_month_day}));
}

template <bool month_first>
void read_short_date(Hit& hit) {
  read_date(hit, find_date_parts(hit[2], hit[4], month_first));
}

bool is_marked(const Hit& hit) {
  return is_marked_date(hit[1]);
}

// DATE brings two groups of its own, and their meaning swaps with month_first. For "5/3" the first
// rule reads \2 as the month and \3 as the day if the month leads, and the reverse if not. In the
// second rule the name and the words between come first, so the same parts are \6 and \7. A group
// added to DATE or NAME shifts these numbers.
template <bool month_first>
constexpr Rule table[] = {
    define("DATE", month_first ? "(0?[1-9]|1[012])/(0?[1-9]|[12][0-9]|3[01])"
                               : "(0?[1-9]|[12][0-9]|3[01])/(0?[1-9]|1[012])"),
    define("NAME", "(January|February|March|April|May|June|July|August|September|October|November|December)"),

    // A month's name close by makes "5/3" a date.
    groups(R"((?<![{L}\.0-9\:-])({DATE})(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6}){NAME})(?![{L}0-9]))",
           {1, month_first ? R"({monthDict:\2} {ordinal:\3})" : R"({monthDict:\3} {ordinal:\2})"}),
    groups(R"((?<![{L}\.0-9\:-])({NAME}([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6}))({DATE})(?![{L}0-9]))",
           {5, month_first ? R"({monthDict:\6} {ordinal:\7})" : R"({monthDict:\7} {ordinal:\6})"}),

    // So does the markup, or an earlier rule.
    visit(
        month_first
            ? R"((?<!\d[\/\.-])\b((\d{1,4})(\/|\.|-)(\d{1,2})\3'?(\d{1,4}))\b(?![\/\.-]\d))"
            : R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,4})(\/|\.|-)(\d{1,2})\3'?(\d{1,4}))(?![/\.-][0-9]|[0-9]))",
        read_full_date<month_first>)
        .when(is_marked),
    visit(month_first ? R"((?<!\d[\/\.-])\b((\d{1,2})(\/|\.|-| )(\d{1,2}))\b(?![\/\.-]\d))"
                      : R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,2})(\/|\.|-| )(\d{1,2}))(?![/\.-][0-9]|[0-9]))",
          read_short_date<month_first>)
        .when(is_marked),
};

}  // namespace

Speechtext read_likely_dates(const LanguageRules& language, Speechtext text, bool month_first) {
  return month_first ? language.run<table<true>>(std::move(text))
                     : language.run<table<false>>(std::move(text));
}

}  // namespace vxtts
