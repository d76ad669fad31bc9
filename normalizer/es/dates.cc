/*
 * Reads Spanish durations and dates. Marks and units of durations go first, then read_dates
 * rewrites numeric dates and ranges, and shared steps handle dashed numbers, dates near month
 * names and marked dates. The templates may leave a date as "5 enero 2010", because join_parts
 * comes last and adds the missing "de".
 */
#include "normalizer/common/dates.h"

#include "normalizer/es/normalizer_es.h"

namespace vxtts {
namespace {

// The list has no capture group of its own, so patterns can wrap it without a shift in their group
// numbers.
constexpr char months[] =
    "enero|febrero|marzo|abril|mayo|junio|julio|agosto|septiembre|octubre|noviembre|diciembre";

Speechtext read_durations(const LanguageRules& language, Speechtext text) {
  // The spaces belong to the replaced group, so "3h" and "20 mn" both end up with one space before
  // the word. The pair "5' 11"" must be handled before the single marks, which would otherwise
  // take it apart. Several patterns run from the start of a line up to one mark, so one pass finds
  // one mark per line, and repeat() is needed for the others.
  static constexpr Rule rules[] = {
      // "3h", "20 mn"
      define("NUMBER", R"((?<![{L}0-9\.\:,-])\d+(?:\.\d)?)"),
      define("END", R"((?!([{L}0-9]|\.[{L}0-9])))"),
      groups("{NUMBER}( *[Hh]){END}", {1, " horas"}).unless_spelled(1),
      groups("{NUMBER}( *(?:[Mm]n|MN)){END}", {1, " minutos"}).unless_spelled(1),

      // Marks of feet and inches, "5' 11"", and others between numbers and in words
      whole(R"~((?<![{L}0-9\.\:,-])([1-9]\d*)' *(\d+( (\d+/\d+|[¼-¾]))?)"(?=[\s\z\n,\.\:\)]))~", R"(\1 \2)")
          .repeat(),
      group1(R"((?<![\.\:\-])\b[1-9]\d*(' *\.?)\d+\b(?!\.\d))", " ").repeat(),
      group1(R"~(\d+(")(?![{L}0-9])(?:[^"\n]*(?<![\s\n^])"[^"\n]*\n))~", " ").repeat(),
      group1(R"((?:\n|^)[^"\n]*(?<![{L}0-9"'])\d+(")(?![{L}0-9]))", " ").repeat(),
      group1(R"((?:\n|^)[^'\n]*(?<![{L}0-9'"])\d+(')(?![{L}0-9]))", " ").repeat(),
      group1(R"((?<!["'])[{L}0-9]+(')(?:[A-RT-ZÀ-ß0-9]+|punto)(?=[\s\.,\:\z\n\)]))", " ").repeat(),
      group1(R"((?<!["'])[{L}0-9]+(")[{L}0-9]+(?=[\s\.,\:\z\n\)]))", " ").repeat(),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_dates(const LanguageRules& language, Speechtext text) {
  // DAY captures the day without its leading zero, while MONTH keeps it for the lookup in
  // monthDict. Day before month is tried first; "12/25 2015" fails there, as 25 is no month, and
  // the next rule gives "25 de" and month 12. Ranges with month names are put into the order day,
  // month: "enero 5, 2010-febrero 7" becomes "5 enero 2010 a 7 febrero".
  static constexpr Rule rules[] = {
      define("MONTHS", months),
      define("NAME", "((?i:{MONTHS}))"),
      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("DAY", "0?([1-9]|[12][0-9]|3[01])"),
      define("MONTH", "(0?[1-9]|1[012])"),
      define("YEAR", "([123][0-9][0-9][0-9]|[0-9][0-9])"),
      define("END", R"((?!([\.,-:]\d|[{L}0-9-:])))"),

      // "lun, 5/3 2015", "1-3/5", "5/3 2015", "12/25 2015"
      groups("{ALONE}({K:dayDict}),(?= [0-9])", {1, R"({dayDict:\1})"}),
      groups("{ALONE}({DAY}-{DAY}/{MONTH}){END}", {1, R"(\2 a \3 de {monthDict:\4})"}),
      groups("{ALONE}({DAY}/{MONTH})(?= [123][0-9]{3}{END})", {1, R"(\2 de {monthDict:\3})"}),
      groups("{ALONE}({MONTH}/{DAY})(?= [123][0-9]{3}{END})", {1, R"(\3 de {monthDict:\2})"}),

      // "lunes 5/3", "5/3, lunes"
      groups("(?<![{L}0-9])([{L}]+),? ({DAY}/{MONTH}){END}", {2, R"(\3 de {monthDict:\4})"})
          .if_key("dayDict", 1),
      groups("(?<![{L}0-9])([{L}]+),? ({MONTH}/{DAY}){END}", {2, R"(\4 de {monthDict:\3})"})
          .if_key("dayDict", 1),
      groups("(?<![{L}0-9])({DAY}/{MONTH},? ([{L}]+)){END}", {1, R"({dayDict:\4} \2 de {monthDict:\3})"}),
      groups("(?<![{L}0-9])({MONTH}/{DAY},? ([{L}]+)){END}", {1, R"({dayDict:\4} \3 de {monthDict:\2})"}),

      // "1-3 enero", "enero-marzo", "5 enero 2010-7 febrero", "enero 5, 2010-febrero 7"
      groups(R"((?<![{L}0-9/\.,\:-])({DAY}-{DAY})(?:,? | de )([{L}]+)(?![{L}0-9]))", {1, R"(\2 a \3)"})
          .if_key("monthDict", 4),
      whole(R"(\b{NAME}[-–]{NAME}(?![{L}0-9]))", R"(\1 a \2)"),
      whole(R"((?<![{L}0-9/\.,\:-])({DAY} {NAME},? {YEAR})-(?={DAY} {NAME}{END}))", R"(\1 a )"),
      whole("{NAME} {DAY},? {YEAR}-{NAME} {DAY}{END}", R"(\2 \1 \3 a \5 \4)"),
      whole(R"(\b({DAY} {NAME}) *- *(?={DAY} {NAME}(?![{L}0-9])))", R"(\1 a )"),
      whole(R"(\b{NAME},? {DAY} *- *{NAME},? {DAY}{END})", R"(\2 \1 a \4 \3)"),

      // "05 enero", "25/12/99"
      group1(R"((?<![{L}0-9/\.,\:-])(0)[1-9] (?:de )?{NAME}(?![{L}0-9]))", ""),
      visit("{ALONE}({DAY}/{MONTH}/([0-9][0-9])){END}",
            [](Hit& hit) {
              // The pattern admits two-digit years only, so the year has to be completed before
              // the date is put into words. In "25/12/99" the groups 2 to 4 are 25, 12 and 99.
              hit.put(1, date_in_words(hit.in(), hit[2], hit[3], complete_year(hit.speech(4))));
            }),
  };
  return language.run<rules>(std::move(text));
}

// "5 mayo 2010" is "cinco de mayo de dos mil diez".
Speechtext join_parts(const LanguageRules& language, Speechtext text) {
  // The first rule spells out the days instead of using DAY, because the group in DAY would become
  // group 1, the one that is replaced. The tag rule looks for "5 de mayo" and so depends on the
  // "de" from the first rule.
  static constexpr Rule rules[] = {
      define("MONTHS", months),
      define("DAY", "([1-9]|[12][0-9]|3[01])"),
      group1("(?<![{L}0-9])(?:[1-9]|[12][0-9]|3[01])( )(?i:{MONTHS})(?![{L}0-9])", " de "),
      group1("(?<![{L}])(?i:{MONTHS})( )[123][0-9]{3}(?![{L}0-9])", " de "),
      tag("(?<![{L}0-9]){DAY} de (?i:{MONTHS})(?![{L}0-9])", "tavriltags:RG").overwrite(),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_es::normalize_dates_durations(Speechtext text) const {
  // The durations are read first, on the inside, so that read_dates sees text whose foot and inch
  // marks are already gone.
  text = read_dates(*this, read_durations(*this, std::move(text)));
  text = read_dates_near_months(*this, read_dashed_numbers(*this, std::move(text)), months, "de");
  return join_parts(*this, read_marked_dates(*this, std::move(text), ""));
}

}  // namespace vxtts
