#include "normalizer/common/dates.h"

#include "normalizer/de/normalizer_de.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "5 Mai 2015" in place of group 1, with an ordinal for the day. The year may be empty.
void put_date(Hit& hit, const DateParts& date, const Speechtext& year) {
  const Speechtext month = hit.in().dict("monthDict")[date.month];
  if (month.empty()) return;
  Speechtext text = hit.in().mark_ordinal(Speechtext(date.day)) + " " + month;
  if (!year.empty()) text = std::move(text) + " " + year;
  hit.put(1, std::move(text));
}

// "24-12-2010", "2010-12-24", "12-24-2010", "24-12-99". A short year stands with two digits of each other.
void read_dashed_date(Hit& hit) {
  const bool is_short = hit[2].length() <= 2 && hit[4].length() <= 2;
  if (is_short && hit[1].length() != 8) return;
  const auto date =
      find_date_parts(hit[2], hit[3], hit[4],
                      {DateOrder::day_month_year, DateOrder::year_month_day, DateOrder::month_day_year});
  if (!date) return;
  const Speechtext year(date->year);
  put_date(hit, *date, is_short ? complete_year(year) : year);
}

void read_marked_date(Hit& hit) {
  const auto date =
      find_date_parts(hit[2], hit[4], hit[5],
                      {DateOrder::day_month_year, DateOrder::year_month_day, DateOrder::month_day_year});
  if (date) put_date(hit, *date, Speechtext(date->year));
}

void read_marked_day(Hit& hit) {
  if (const auto date = find_date_parts(hit[2], hit[4], false)) put_date(hit, *date, {});
}

bool is_marked(const Hit& hit) {
  return is_marked_date(hit[1]);
}

bool are_rising_days(const Hit& hit) {
  return to_int(hit[3]) >= 1 && to_int(hit[3]) < to_int(hit[6]) && to_int(hit[6]) <= 31;
}

Speechtext read_durations(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "1d 2h 3m 4s", "2,5h", "O'NEIL."
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h ?(\d+)m ?(\d+)s(?!([{L}0-9\/-]|\.[{L}0-9])))",
            R"(\1 Tage \2 Stunden \3 Minuten und \4 Sekunden)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h ?(\d+)m(?!([{L}0-9\/-]|\.[{L}0-9])))",
            R"(\1 Tage \2 Stunden und \3 Minuten)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d ?(\d+)h(?!([{L}0-9\/-]|\.[{L}0-9])))", R"(\1 Tage und \2 Stunden)"),
      groups(R"((?<![{L}0-9\.\:,-])[\d,]+ ?(h)(?!([{L}0-9]|\.[{L}0-9])))", {1, " Stunden"}).unless_spelled(1),
      groups(R"((?<![{L}0-9\.\:,-])[\d,]+ ?(m)(?!([{L}0-9]|\.[{L}0-9])))", {1, " Minuten"}).unless_spelled(1),
      whole(R"((?<!["'])([{L}0-9]+)'([A-RT-ZÀ-ß0-9]+|point)(?=[\s\.,\:\n\)]))", R"(\1 \2)").repeat(),
      whole(R"~((?<!["'])([{L}0-9]+)"([{L}0-9]+)(?=[\s\.,\:\n\)]))~", R"(\1 \2)").repeat(),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_slash_dates(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("MONTH", "(0?[1-9]|1[012])"),
      define("YEAR", "([123][0-9][0-9][0-9])"),
      define("END", R"((?!([\.,-]\d|[{L}0-9-/])))"),

      // "Mo, 5. Mai", "Mo 5/6"
      groups("{ALONE}({K:dayDict}),?(?= [0-9]+[/-])", {1, R"({dayDict:\1})"}),
      groups(R"({ALONE}({K:dayDict})(\.?),(?= [0-9]))", {1, R"({dayDict:\1})"}, {2, ""}),

      // "1.3. bis 5.3.2010", "1.3.-5.3.2010"
      groups(
          R"({ALONE}({DAY}([/\.-]){MONTH}\.?( bis | und | oder ){DAY}(?:\3|-){MONTH}(?:\3|-){YEAR})(?!([\.,-]\d|[{L}0-9-])))",
          {1, R"({ordinal:\2} {monthDict:\4}\5{ordinal:\6} {monthDict:\7} \8)"}),
      groups(R"({ALONE}({DAY}([/\.-]){MONTH}\.?-{DAY}(?:\3|-){MONTH}(?:\3|-){YEAR})(?!([\.,-]\d|[{L}0-9-])))",
             {1, R"({ordinal:\2} {monthDict:\4} bis {ordinal:\5} {monthDict:\6} \7)"}),

      // "3/5 bis 7/6", "3/5-7/6"
      groups("{ALONE}({DAY}/{MONTH}( bis | und | oder ){DAY}/{MONTH}){END}",
             {1, R"({ordinal:\2} {monthDict:\3}\4{ordinal:\5} {monthDict:\6})"}),
      groups("{ALONE}({DAY}/{MONTH}-{DAY}/{MONTH}){END}",
             {1, R"({ordinal:\2} {monthDict:\3} bis {ordinal:\4} {monthDict:\5})"}),

      // "3-5/6 2010", "3/6 2010", "3-5/6", "12/25 2010", "den 3.6"
      groups("{ALONE}({DAY}-{DAY}/{MONTH}[ /]{YEAR}){END}",
             {1, R"({ordinal:\2} bis {ordinal:\3} {monthDict:\4} \5)"}),
      groups("{ALONE}({DAY}/{MONTH} {YEAR}){END}", {1, R"({ordinal:\2} {monthDict:\3} \4)"}),
      groups("{ALONE}({DAY}-{DAY}/{MONTH}){END}", {1, R"({ordinal:\2} bis {ordinal:\3} {monthDict:\4})"}),
      groups("{ALONE}({MONTH}/{DAY} {YEAR}){END}", {1, R"({ordinal:\3} {monthDict:\2} \4)"}),
      groups(
          R"({ALONE}(?:[Dd]e[rnm]|[Aa][mb]|[Vv]om|[Zz]um|[Bb]is) ({DAY}\.{MONTH}(?:\.(?= ?[{l}0-9,;\)]))?){END})",
          {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups(R"({ALONE}(?:und|oder|seit|nach|vor) ({DAY}\.{MONTH})(?=\.(?![{L}0-9])))",
             {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups("{ALONE}[Dd]e[rnm] ({DAY}/{MONTH}){END}", {1, R"({ordinal:\2} {monthDict:\3})"}),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_dates_with_names(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9/\.,\:-]))"),
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("NAME",
             "((?i:Januar|Februar|März|April|Mai|Juni|Juli|August|September|Oktober|November|Dezember))"),
      define("YEAR", "([123][0-9][0-9][0-9]|[0-9][0-9])"),
      define("END", R"((?!([\.,-]\d|[{L}0-9-])))"),

      // "Mai 5, 6 und 7"
      groups(R"((?<![{L}0-9])({NAME} (\d\d?),? (\d\d?),? (und|oder|bis) (\d\d?)){END})",
             {1, R"(\2 {ordinal:\3}, {ordinal:\4} \5 {ordinal:\6})"})
          .when(are_rising_days),

      // "3 bis 5 Mai", "3-5 Mai"
      groups(R"({ALONE}{DAY}\.?( bis | und | oder ){DAY}\.?,? ?([{L}]+)(?![{L}0-9]))", {1, R"({ordinal:\1})"},
             {3, R"({ordinal:\3})"})
          .if_key("monthDict", 4),
      groups(R"({ALONE}{DAY}\.?(-){DAY}\.?,? ?([{L}]+)(?![{L}0-9]))", {1, R"({ordinal:\1})"}, {2, " bis "},
             {3, R"({ordinal:\3})"})
          .if_key("monthDict", 4),

      // "Januar-März", "3 Mai 2010-5 Juni", "Mai 3, 2010-Juni 5", "3 Mai - 5 Juni", "Mai 3 - Juni 5"
      whole(R"(\b{NAME}[-–]{NAME}(?![{L}0-9]))", R"(\1 bis \2)"),
      whole(R"({ALONE}{DAY} {NAME},? {YEAR}-{DAY} {NAME}{END})", R"(\1 \2 \3 bis \4 \5)"),
      whole(R"(\b{NAME} {DAY},? {YEAR}-{NAME} {DAY}{END})", R"(\2 \1 \3 bis \5 \4)"),
      whole(R"(\b{DAY} {NAME} ?- ?{DAY} {NAME}(?![{L}0-9]))", R"(\1 \2 bis \3 \4)"),
      whole(R"(\b{NAME},? {DAY} ?- ?{NAME},? {DAY}{END})", R"(\2 \1 bis \4 \3)"),

      // "3. Mai", "3. Mai '98"
      groups(R"({ALONE}{DAY}(\.?) ([{L}]+)(?![{L}0-9]))", {1, R"({ordinal:\1})"}, {2, ""})
          .if_key("monthDict", 3),
      group1(R"([0-9{L}]\.?,? (')(?:2[1-9]|[3-9][0-9]){END})", "19"),
      group1(R"([0-9{L}]\.?,? (')(?:[01][0-9]|20){END})", "20"),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_other_dates(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("END", R"((?!([\.,-]\d|[{L}0-9-])))"),
      define("DATE", "(?:[123][0-9]{3}|[0-9]{1,2})-(?:0?[1-9]|[12][0-9]|3[01])-(?:[123][0-9]{3}|[0-9]{1,2})"),
      group1("{ALONE}{DATE}(-| - ){DATE}{END}", " {W:to} "),
      visit("{ALONE}(([0-9]{1,4})-([0-9]{1,2})-([0-9]{1,4})){END}", read_dashed_date),
      visit("{ALONE}((0?[1-9]|[12][0-9]|3[01])/(0?[1-9]|1[012]) -([0-9][0-9])){END}",
            [](Hit& hit) {
              put_date(hit, {hit[2], hit[3], hit[4]}, complete_year(hit.speech(4)));
            }),

      // A month's name close by makes "3/4" a date.
      define("NO_UNIT", "(?! (?:{V:abrWM}))"),
      groups(
          R"((?<![{L}\.0-9\:-])(?i)((0?[1-9]|[12][0-9]|3[01])/(0?[1-9]|1[012])){NO_UNIT}(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(januar|februar|märz|april|mai|juni|juli|august|september|oktober|november|dezember))(?![{L}0-9]))",
          {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups(
          R"((?<![{L}\.0-9\:-])(?i)((januar|februar|märz|april|mai|juni|juli|august|september|oktober|november|dezember)([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6}))((0?[1-9]|[12][0-9]|3[01])/(0?[1-9]|1[012])){NO_UNIT}(?![{L}0-9]))",
          {5, R"({ordinal:\6} {monthDict:\7})"}),

      // So does the markup, or an earlier rule.
      visit(R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,4})(\/|\.|-)(\d{1,2})\3'?(\d{1,4}))(?![/\.-][0-9]|[0-9]))",
            read_marked_date)
          .when(is_marked),
      visit(R"((?<![0-9][\/\.-]|[0-9\/\.-])((\d{1,2})(\/|\.|-| )(\d{1,2}))(?![/\.-][0-9]|[0-9]))",
            read_marked_day)
          .when(is_marked),

      // "5er-pack", "A4"
      group1(R"((?<![{L}])\d+()[{l}]+-[{l}]+(?![{L}]))", " HYPHENSIGN "),
      group1(R"([{L}]+()\d{1,2}(\s|\z|$))", " HYPHENSIGN "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_de::normalize_dates_durations(Speechtext text) const {
  text = read_durations(*this, std::move(text));
  text = read_slash_dates(*this, std::move(text));
  text = read_dates_with_names(*this, std::move(text));
  return read_other_dates(*this, std::move(text));
}

}  // namespace vxtts
