/*
 * Reads French durations, lengths in feet and inches, and dates. normalize_dates_durations sends
 * the text through a fixed chain of steps: units of time and length first, then dates with
 * slashes, dates with month names, dashed numbers, and the shared date readers. At the end
 * mark_days sets how the day before a month is to be read. Every step takes the text and returns
 * it rewritten, so a later one sees only what the earlier ones left.
 */
#include "normalizer/common/dates.h"

#include "normalizer/fr/normalizer_fr.h"
#include "normalizer/fr/patterns.h"

namespace vxtts {
namespace {

// A bare alternation: the patterns here wrap it in a group, without which its bars would split the
// whole pattern.
constexpr char months[] =
    "janvier|février|mars|avril|mai|juin|juillet|août|septembre|octobre|novembre|décembre";

Speechtext read_durations(const LanguageRules& language, Speechtext text) {
  // The rule with seconds comes before the one without, which would also match the front of
  // "2d05h30mn 10s". 0* drops leading zeros but leaves at least one digit, so "2d05h30mn10s"
  // becomes "2 jours 5 heures 30 minutes et 10 secondes".
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9\.\:,-]))"),
      define("END", R"((?!([\.,:/-]\d|[{L}0-9:-])))"),

      // "10h", "5mn", "12h30'"
      groups(R"({ALONE}\d+(?:\.\d)?( *[Hh]| *heures?)(?!([{L}0-9]|\.[{L}0-9])))", {1, " heures"})
          .when([](const Hit& hit) { return !hit.has_role(1, "tavriltags:URLTOKEN"); }),
      groups(R"({ALONE}\d+(?:\.\d)?( *[Mm]n| *MN)(?!([{L}0-9]|\.[{L}0-9])))", {1, " minutes"})
          .when([](const Hit& hit) { return !hit.has_role(1, "tavriltags:URLTOKEN"); }),
      group1(R"({ALONE}\d+(?: [Hh] |[Hh])\d+([’']){END})", " minutes"),

      // "2d05h30mn10s", "2d5h30mn", "2d5h", "12h30", "12.30 heures"
      define("DAYS_HOURS", R"(0*(\d+)d *0*(\d+)h)"),
      define("MINUTES", R"( *0*(\d+)(?:[Mm]i?n?|MN))"),
      whole(R"({ALONE}{DAYS_HOURS}{MINUTES} *(\d+)(?:s|sec){END})",
            R"(\1 jours \2 heures \3 minutes et \4 secondes)"),
      whole("{ALONE}{DAYS_HOURS}{MINUTES}{END}", R"(\1 jours \2 heures et \3 minutes)"),
      whole("{ALONE}{DAYS_HOURS}{END}", R"(\1 jours et \2 heures)"),
      group1(R"({ALONE}\d\d?([Hh] *)\d\d?{END})", ":"),
      group1(R"({ALONE}\d\d?(\.)\d\d? *[Hh]eures?{END})", ":"),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_feet_and_inches(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "5'10"", "5'10", "10" and 5'"
      whole(R"~((?<![{L}0-9\.\:,-])([1-9]\d*)' *(\d+( (\d+/\d+|[¼-¾]))?)"(?=[\s\n,\.\:\)]))~",
            R"(\1 pieds \2 pouces)")
          .repeat(),
      group1(R"((?<![\.\:\-])\b[1-9]\d*(' *\.?)\d+\b(?!\.\d))", " pieds ").repeat(),
      group1(R"~(\d+(")(?![{L}0-9])(?:[^"\n]*(?<![\s\n^])"[^"\n]*\n))~", " pouces ").repeat(),
      group1(R"~((?:\n|^)[^"\n]*(?<![{L}0-9"'])\d+(")(?![{L}0-9]))~", " pouces").repeat(),
      group1(R"~((?:\n|^)[^'\n]*(?<![{L}0-9'"])\d+(')(?![{L}0-9]))~", " pieds").repeat(),
      group1(R"~((?<!["'])[{L}0-9]+(")[{L}0-9]+(?=[\s\.,\:\n\)]))~", " ").repeat(),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_slash_dates(const LanguageRules& language, Speechtext text) {
  // Day before month is tried first, so "03/04 2021" is 3 April, while "03/15 2021" fails there,
  // as 15 is no month, and falls to the month-first rule. A single date without a year needs
  // another sign: a weekday found in dayDict, or "le", "du" or "au" with a two-digit month. That
  // is why "le 12/03" is a date and "le 1/4" is left alone.
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9-/\.,]))"),
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("MONTH", "(0?[1-9]|1[012])"),
      define("YEAR", "[123][0-9][0-9][0-9]"),
      define("END", R"((?!([\.,:/-]\d|[{L}0-9:-])))"),

      // "lun, 3", "3-5/06 2021", "15/03 2021", "3-5/06", "03/15 2021"
      groups("{ALONE}({K:dayDict}),(?= [0-9])", {1, R"({dayDict:\1})"}),
      groups("{ALONE}({DAY}-{DAY}/{MONTH})(?: {YEAR})?{END}",
             {1, R"({ordinal:\2} au {ordinal:\3} {monthDict:\4})"}),
      groups("{ALONE}({DAY}/{MONTH}) {YEAR}{END}", {1, R"({ordinal:\2} {monthDict:\3})"}),
      groups("{ALONE}({MONTH}/{DAY}) {YEAR}{END}", {1, R"({ordinal:\3} {monthDict:\2})"}),

      // "le 12/03", but "le 1/4"
      groups("(?<![{L}0-9])(?:[Ll]e|[Dd]u|[Aa]u) ({DAY}/(0[1-9]|1[012])){END}",
             {1, R"({ordinal:\2} {monthDict:\3})"}),

      // "lundi 3/05", "lundi 05/13", "3/05, lundi", "05/13 lundi"
      groups("(?<![{L}0-9])([{L}]+),? ({DAY}/{MONTH}){END}", {2, R"({ordinal:\3} {monthDict:\4})"})
          .if_key("dayDict", 1),
      groups("(?<![{L}0-9])([{L}]+),? ({MONTH}/{DAY}){END}", {2, R"({ordinal:\4} {monthDict:\3})"})
          .if_key("dayDict", 1),
      groups("{ALONE}({DAY}/{MONTH}),? ([{L}]+)(?![{L}0-9])", {1, R"({ordinal:\2} {monthDict:\3})"})
          .if_key("dayDict", 4),
      groups("{ALONE}({MONTH}/{DAY}),? ([{L}]+)(?![{L}0-9])", {1, R"({ordinal:\3} {monthDict:\2})"})
          .if_key("dayDict", 4),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_dates_with_names(const LanguageRules& language, Speechtext text) {
  // Two days of one month are joined by " au ", two months or full dates by " à ". Dates with the
  // month in front are turned round on the way: "mars 15, 2021-avril 2" becomes "15 mars 2021 à 2
  // avril". The last two rules replace the apostrophe of a short year by its century, so "'98"
  // becomes "1998" and "'05" becomes "2005".
  static constexpr Rule rules[] = {
      define("MONTHS", months),
      define("ENDING", french_ordinal_endings),
      define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
      define("NAME", "((?i:{MONTHS}))"),
      define("YEAR", "([123][0-9][0-9][0-9]|[0-9][0-9])"),
      define("END", R"((?!([\.,:/-]\d|[{L}0-9:-])))"),

      // "3-5 mars", "janvier-mars", "15 mars 2021-2 avril", "mars 15, 2021-avril 2"
      group1(R"((?<![{L}0-9/\.,\:-])(?:0?[1-9]|[12][0-9]|3[01])( *- *| à ){DAY} {NAME}(?![{L}0-9]))", " au "),
      whole(R"(\b{NAME} *[-–] *{NAME}(?![{L}0-9]))", R"(\1 à \2)"),
      whole(R"(\b{DAY} {NAME},? {YEAR} *- *{DAY} {NAME}{END})", R"(\1 \2 \3 à \4 \5)"),
      whole(R"(\b{NAME} {DAY},? {YEAR}-{NAME} {DAY}{END})", R"(\2 \1 \3 à \5 \4)"),

      // "3 mars - 5 avril", "mars 3 - avril 5", "14 '98"
      whole(R"(\b{DAY} {NAME} *- *{DAY} {NAME}(?![{L}0-9]))", R"(\1 \2 à \3 \4)"),
      whole(R"(\b{NAME},? {DAY} *- *{NAME},? {DAY}{END})", R"(\2 \1 à \4 \3)"),
      group1("(?:[0-9]:?(?:{ENDING})?|(?i:{MONTHS})),? (')(?:2[1-9]|[3-9][0-9]){END}", "19"),
      group1("(?:[0-9]:?(?:{ENDING})?|(?i:{MONTHS})),? (')(?:[01][0-9]){END}", "20"),
  };
  return language.run<rules>(std::move(text));
}

// "le premier mai", but "le deux mai".
Speechtext mark_days(const LanguageRules& language, Speechtext text) {
  // The zero has to go first: "01 mai" becomes "1 mai", and only then does the rule for 1 match it
  // and give it RO rather than RG.
  static constexpr Rule rules[] = {
      define("MONTHS", months),
      define("NUMBER_ALONE", R"((?<![{L}0-9/\.,\:-]))"),
      group1("{NUMBER_ALONE}(0)[1-9] (?i:{MONTHS})(?![{L}0-9])", ""),
      tag("{NUMBER_ALONE}(1) (?i:{MONTHS})(?![{L}0-9])", "tavriltags:RO").overwrite(),
      tag("{NUMBER_ALONE}([2-9]|[123][0-9]) (?i:{MONTHS})(?![{L}0-9])", "tavriltags:RG").overwrite(),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext normalizer_fr::normalize_dates_durations(Speechtext text) const {
  text = read_feet_and_inches(*this, read_durations(*this, std::move(text)));
  text = read_dates_with_names(*this, read_slash_dates(*this, std::move(text)));
  // By now the dash in "3-5 mars" is already " au ", so this step does not meet it as a dashed
  // number.
  text = read_dashed_numbers(*this, std::move(text));
  text = read_dates_near_months(*this, std::move(text), months, "(?!)");
  // mark_days looks for a day in front of its month, so dates written month first must have been
  // turned round before it runs.
  return mark_days(*this, read_marked_dates(*this, std::move(text), ""));
}

}  // namespace vxtts
