/*
 * Reads dates that contain the name of a weekday or month, and ranges of such dates. Rules rewrite
 * the text in sequence: weekdays with slashed dates, lists and ranges of days, ranges between
 * months, single days, and finally short years and weekdays before a day. Dictionary lookups
 * decide whether a word really is a name, as many patterns accept any word in that place. Ranges
 * come before the single "5 maj" because they match digits, which that rule turns into ordinals.
 */
#include "normalizer/sv/dates.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

bool is_weekday_and_month(const Hit& hit) {
  // Compares with the values of the dictionaries, not their keys, and in lower case, so "Tisdag"
  // and "Maj" pass.
  return hit.in().dict("dayDict").contains_value(lowercase(hit.text(1))) &&
         hit.in().dict("monthDict").contains_value(lowercase(hit.text(5)));
}

// Replaces group 1 by a weekday in any case and the date.
void put_weekday(Hit& hit, int weekday, const char* date) {
  const DBDict& days = hit.in().dict("dayDict");
  // The spelling in the text is tried first and lower case second, which lets "TISDAG" be found.
  std::string name = days.lookup_str(hit.text(weekday));
  if (name.empty()) name = days.lookup_str(lowercase(hit.text(weekday)));
  // An unknown word means this was no weekday, and the match is left alone.
  if (name.empty()) return;
  // The template begins with a space, since the name is put straight in front of it. If it cannot
  // be filled, nothing is replaced.
  if (const std::optional<Speechtext> rest = hit.fill(date))
    hit.put(1, Speechtext(std::move(name), hit[weekday]) + *rest);
}

}  // namespace

// Some ranges are rewritten in two stages. "maj 5, 2010-juni 7" first becomes "5 maj 2010 till 7
// juni", still in digits, and the later "5 maj" rule then makes ordinals of 5 and 7. Patterns that
// begin behind "den" leave it in place; those without it add their own, so it is not doubled.
Speechtext read_dates_with_names(const LanguageRules& language, Speechtext text) {
  // Day before month is tried first, so "tisdag 5/6" is the fifth of June. "tisdag 5/16" fits only
  // the reverse order, because 16 is no month. A list such as "maj 3, 4 och 5" must have rising
  // days. For short years, '21 to '99 get "19" and '00 to '19 get "20". In "tisdag 5:e maj" the
  // existing ending is kept, while a bare 5 is made an ordinal.
  static constexpr Rule rules[] = {
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("MONTH", "(0?[1-9]|1[012])"),
      define("YEAR", "([123][0-9][0-9][0-9]|[0-9][0-9])"),
      define("NAME",
             "(januari|februari|mars|april|maj|juni|juli|augusti|september|oktober|november|december)"),
      define("END", R"((?!([\.,-:]\d|[{L}0-9-:])))"),

      // "tisdag 5/6", "5/6, TISDAG"
      visit("(?<![{L}0-9])(([{L}]+),? {DAY}/{MONTH}){END}",
            [](Hit& hit) { put_weekday(hit, 2, R"( den {ordinal:\3} {monthDict:\4})"); }),
      visit("(?<![{L}0-9])(([a-zA-Z]+),? {MONTH}/{DAY}){END}",
            [](Hit& hit) { put_weekday(hit, 2, R"( den {ordinal:\4} {monthDict:\3})"); }),
      visit("(?<![{L}0-9])({DAY}/{MONTH},? ([{L}]+)){END}",
            [](Hit& hit) { put_weekday(hit, 4, R"( den {ordinal:\2} {monthDict:\3})"); }),
      visit("(?<![{L}0-9])({MONTH}/{DAY},? ([{L}]+)){END}",
            [](Hit& hit) { put_weekday(hit, 4, R"( den {ordinal:\3} {monthDict:\2})"); }),

      // "maj 3, 4 och 5"
      groups(
          R"((?<![{L}0-9])(([Jj]anuari|[Ff]ebruari|[Mm]ars|[Aa]pril|[Mm]aj|[Jj]uni|[Jj]uli|[Aa]ugusti|[Ss]eptember|[Oo]ktober|[Nn]ovember|[Dd]ecember) (\d\d?),? (\d\d?),? (och|eller|till) (\d\d?))(?!([\.,-:]\d|[{L}0-9-:])))",
          {1, R"(\2 {ordinal:\3}, {ordinal:\4} \5 {ordinal:\6})"})
          .when([](const Hit& hit) { return are_rising_days(hit, 3, 4, 6); }),

      // "den 3 till 5 maj", "3-5 maj"
      groups(
          R"((?<![{L}0-9-/\.,\:])[Dd]en ((0?[1-9]|[12][0-9]|3[01])( till | och | eller |-)(0?[1-9]|[12][0-9]|3[01]),? ?([a-zA-Z]+))(?![{L}0-9]))",
          {1, R"({ordinal:\2} \3 {ordinal:\4} \5)"})
          .if_key("monthDict", 5),
      groups(R"((?<![{L}0-9/\.,\:-])\b({DAY}-{DAY},? ?([a-zA-Z]+))(?![{L}0-9]))",
             {1, R"(den {ordinal:\2} till {ordinal:\3} \4)"})
          .if_key("monthDict", 4),
      groups(R"((?<![{L}0-9/\.,\:-])\b({DAY}( till | och ){DAY},? ?([a-zA-Z]+))(?![{L}0-9]))",
             {1, R"(den {ordinal:\2}\3{ordinal:\4} \5)"})
          .if_key("monthDict", 5),

      // "januari-mars", "5 maj 2010-7 juni", "maj 5, 2010-juni 7", "5 maj - 7 juni", "maj 5 - juni 7"
      whole(R"((?<![{L}0-9-/\.,\:]){NAME}[-–]{NAME}(?![{L}0-9]+))", R"(\1 till \2)").caseless(),
      whole(R"((?<![{L}0-9/\.,\:-])\b({DAY} {NAME},? {YEAR})-(?={DAY} {NAME}{END}))", R"(\1 till )")
          .caseless(),
      whole(R"({NAME} {DAY},? {YEAR}-{NAME} {DAY}{END})", R"(\2 \1 \3 till \5 \4)").caseless(),
      whole(R"(\b({DAY} {NAME}) ?- ?(?={DAY} {NAME}(?![{L}0-9]+)))", R"(\1 till )").caseless(),
      whole(R"(\b{NAME},? {DAY} ?- ?{NAME},? {DAY}{END})", R"(\2 \1 till \4 \3)").caseless(),

      // "5 maj"
      groups(R"((?<![{L}0-9-/\.,\:])(0?[1-9]|[12][0-9]|3[01]) ([a-zA-Z]+)(?![{L}0-9]))",
             {1, R"({ordinal:\1})"})
          .if_key("monthDict", 2),

      // "5/6 '98"
      group1(R"([0-9]:?(?:a|e)?,? (')(?:2[1-9]|[3-9][0-9]){END})", "19"),
      group1(R"([0-9]:?(?:a|e)?,? (')[01][0-9]{END})", "20"),

      // "tisdag 5:e maj"
      visit(R"(\b([a-zA-Z]+) (([1-9]|0[1-9]|[12][0-9]|3[01])(:a|:e)?) ([a-zA-Z]+)(?![{L}0-9-]+))",
            [](Hit& hit) { hit.put(2, hit[4].empty() ? R"( den {ordinal:\2})" : R"( den \2)"); })
          .when(is_weekday_and_month),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
