/*
 * Rewrites German durations, dates and date ranges so that days are ordinals and months are names.
 * Durations go first, then numeric dates, then dates with month names, and after these the shared
 * steps for dashes, days near months and marked dates. Each step works on the text the previous
 * one left, and the more specific forms come before the forms they contain.
 */
#include "normalizer/common/dates.h"

#include "normalizer/common/digits.h"
#include "normalizer/de/normalizer_de.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Besides durations, this also parts words at an inner apostrophe or quotation mark: "O'NEIL."
// becomes "O NEIL.". A capital S is not in the class behind the apostrophe, so "ANNA'S" keeps its
// own.
Speechtext read_durations(const LanguageRules& language, Speechtext text) {
  // The longest form must come first: in "1d 2h 3m" the rule for days and hours would accept "1d
  // 2h" and leave "3m" over. The last two rules repeat because a match must be followed by a space
  // or punctuation, which an earlier replacement may just have created: "A'BC'D." first becomes
  // "A'BC D." and then "A BC D.".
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

// "3/6 2010" is tried as day and month first; "12/25 2010" fails there, as 25 is no month, and is
// then taken as month and day. A date with a dot and no year, such as "3.6", is accepted only
// behind words like "den" or "seit", since alone it could be another number.
Speechtext read_slash_dates(const LanguageRules& language, Speechtext text) {
  // DAY, MONTH and YEAR each capture, and group 1 is the whole date, so the parts count from 2. In
  // "1.3. bis 5.3.2010" group 3 is the first separator, and \3 asks for the same one, or a dash,
  // in the second date. Forms with a year precede those without, or the year would be left behind.
  // Behind "den", the dot after the month is consumed only if the text goes on; at the end of a
  // sentence it stays.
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

// The list "Mai 5, 6 und 7" is accepted only if are_rising_days approves its three numbers, and a
// pair like "3-5 Mai" only if the word behind it is a key of monthDict.
Speechtext read_dates_with_names(const LanguageRules& language, Speechtext text) {
  // Ranges are first put in the order day, month: "Mai 3 - Juni 5" becomes "3 Mai bis 5 Juni". The
  // rule for "3. Mai" stands after them and then turns both days into ordinals. The last two rules
  // complete short years by replacing the apostrophe: '21 to '99 get "19", and '00 to '20 get
  // "20", so "Mai '98" becomes "Mai 1998".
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
          .when([](const Hit& hit) { return are_rising_days(hit, 3, 4, 6); }),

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

}  // namespace

Speechtext normalizer_de::normalize_dates_durations(Speechtext text) const {
  text = read_durations(*this, std::move(text));
  text = read_slash_dates(*this, std::move(text));
  text = read_dates_with_names(*this, std::move(text));
  // Dashed numbers wait until the dates are done; otherwise the dash in "3-5 Mai" could be taken
  // before it becomes "bis".
  text = read_dashed_numbers(*this, std::move(text));
  // The last argument, "(?!)", is a pattern that can never match.
  text = read_dates_near_months(
      *this, std::move(text),
      "januar|februar|märz|april|mai|juni|juli|august|september|oktober|november|dezember", "(?!)");
  // Marked dates are read before digits are parted from letters, as the inner call runs first.
  return part_digits_from_letters(*this, read_marked_dates(*this, std::move(text), ""));
}

}  // namespace vxtts
