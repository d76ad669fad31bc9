/*
 * Reads days next to month names, such as "March 3-5" or "Monday 3rd March", turning day numbers
 * into ordinals and short years into full ones. Many patterns take any word where the month
 * belongs, and a dictionary check then decides whether the match counts. Lists and ranges come
 * before single days: in "3 to 5 March" the rule for a single day would otherwise take "5 March"
 * and leave the 3 alone.
 */
#include "normalizer/en/dates.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Days in their order, not "May 5 and 3".
template <int first, int second>
bool ascend(const Hit& hit) {
  // Equal days fail as well. The limit is tested on the second day alone because the first is
  // smaller. Patterns with \d\d? need it, as they would accept "March 3 and 45".
  return to_int(hit[first]) < to_int(hit[second]) && to_int(hit[second]) <= 31;
}

// A word may be a short form or the whole name; either has a value, which is the whole name.
void read_named_date(Hit& hit) {
  const auto is_name = [&](const char* dict, int group) {
    return hit.is_key(dict, group) || hit.in().dict(dict).contains_value(hit.text(group));
  };
  // The pattern takes any word in both places, so a match without a weekday and a month is left
  // alone before anything is put.
  if (!is_name("dayDict", 1) || !is_name("monthDict", 5)) return;
  // Group 4 is an ending such as ":rd". With one, "3:rd" is already an ordinal and stays.
  if (hit[4].empty()) hit.put(2, R"({ordinal:\2})");
  hit.put(1, R"({dayDict:\1})");
  hit.put(5, R"({monthDict:\5})");
}

void read_year_behind_date(Hit& hit) {
  const Speechtext year = hit.speech(2).substr(1);
  // Both sides have two digits, so comparing them as text orders them like numbers: "86" becomes
  // 1986, "05" 2005, "20" 2020 and "21" 1921.
  hit.put(2, Speechtext(year.text() > "20" ? "19" : "20") + year);
}

// month_first changes the wording in two rows, not the meaning of digits. With it "3 March"
// becomes "March 3", and the row for "March 3" then adds the ordinal; without it the result is
// "the 3rd of March". DAY and NAME each bring a group of their own, which counts in the group
// numbers of the rows that use them.
template <bool month_first>
constexpr Rule table[] = {
    define("DAY", "(0?[1-9]|[12][0-9]|3[01])"),
    define("NAME", "(January|February|March|April|May|June|July|August|September|October|November|December)"),

    // "January 3, 5 and 7"
    groups(
        R"((?<![{L}0-9])({NAME} (\d\d?),? (\d\d?),? (and|or|to|&) (\d\d?))(?!([\.,-]\d|[{L}0-9-:]| COLONTAGG)))",
        {1, R"(\2 {ordinal:\3}, {ordinal:\4} \5 {ordinal:\6})"})
        .when([](const Hit& hit) { return ascend<3, 4>(hit) && ascend<4, 6>(hit); }),
    // "the March 3 and 5"
    groups(R"(\b([Tt]he ([a-zA-Z]+) {DAY} (and|or|to) {DAY})(?!([\.,-]\d|[{L}0-9-:]| COLONTAGG)))",
           {1, R"(the {ordinal:\3} \4 {ordinal:\5} of \2)"})
        .if_key("monthDict", 2),
    groups(R"((?<![{L}0-9])(([a-zA-Z]+) (\d\d?) (and|or|to) (\d\d?))(?!([\.,-]\d|[{L}0-9-:]| COLONTAGG)))",
           {1, R"(\2 {ordinal:\3} \4 {ordinal:\5})"})
        .if_key("monthDict", 2)
        .when(ascend<3, 5>),

    // "the 3-5 March", "3 to 5 March", "March 3-5"
    groups(R"((?<![{L}0-9-/\.,\:])[Tt]he ({DAY}(-| to ){DAY},? ?([a-zA-Z]+))(?![{L}0-9-]))",
           {1, R"({ordinal:\2} to {ordinal:\4} of \5)"})
        .if_key("monthDict", 5),
    groups(R"((?<![{L}0-9-/\.,\:])\b({DAY}(-| to ){DAY},? ?([a-zA-Z]+))(?![{L}0-9-]))",
           {1, R"(the {ordinal:\2} to {ordinal:\4} of \5)"})
        .if_key("monthDict", 5),
    groups(R"(\b(([a-zA-Z]+) ?{DAY}-{DAY})(?!([{L}0-9-/]|[\.,]\d)| COLONTAGG))",
           {1, R"(\2 {ordinal:\3} to {ordinal:\4})"})
        .if_key("monthDict", 2),

    // "May-June", "March 3, 2010-April 5", "March 3-April 5"
    whole(R"(\b{NAME}-{NAME}(?![{L}0-9-]))", R"(\1 to \2)").caseless(),
    whole(R"({NAME} {DAY},? ([123][0-9][0-9][0-9]|[0-9][0-9])-{NAME} {DAY}(?!([\.,-]\d|[{L}0-9-:])))",
          R"(\1 \2 \3 to \4 \5)")
        .caseless(),
    whole(R"({NAME},? {DAY}-{NAME},? {DAY}(?!([\.,-]\d|[{L}0-9-:])))", R"(\1 \2 to \3 \4)").caseless(),

    // "the 3 March", "3 March", "March 3"
    month_first
        ? groups("(?<![{L}0-9-])([Tt]he {DAY} ([a-zA-Z]+))(?![{L}0-9-])", {1, R"(the {ordinal:\2} of \3)"})
              .if_key("monthDict", 3)
        : groups("(?<![{L}0-9-])[Tt]he {DAY} ([a-zA-Z]+)(?![{L}0-9-])", {1, R"({ordinal:\1} of)"})
              .if_key("monthDict", 2),
    month_first ? groups(R"((?<![{L}0-9-/\.,\:])({DAY} ([a-zA-Z]+))(?!([{L}0-9-]| be\b)))", {1, R"(\3 \2)"})
                      .if_key("monthDict", 3)
                : groups(R"((?<![{L}0-9-/\.,\:]){DAY} ([a-zA-Z]+)(?!([{L}0-9-]| be\b)))",
                         {1, R"(the {ordinal:\1} of)"})
                      .if_key("monthDict", 2),
    groups(R"((?<![{L}0-9-/\.,\:])([a-zA-Z]+) {DAY}(?!([{L}0-9-/\:]|[\.,]\d)| COLONTAGG))",
           {2, R"({ordinal:\2})"})
        .if_key("monthDict", 1),

    visit(R"([0-9]:?(th|st|nd|rd)?,? ('[0-9][0-9])(?!([\.,-]\d|[{L}0-9-]+)))", read_year_behind_date),

    // "Mon, the 3rd of Mar", "Monday 3rd March", "3:rd March"
    visit(
        R"((?<![{L}0-9-])([a-zA-Z]+)\.?,? the (([1-9]|0[1-9]|[12][0-9]|3[01])(:rd|:st|:th|:nd| COLONTAGG rd| COLONTAGG st| COLONTAGG th| COLONTAGG nd)?) of ([a-zA-Z]+)(?![{L}0-9-]))",
        read_named_date),
    visit(
        R"((?<![{L}0-9-])([a-zA-Z]+) (([1-9]|0[1-9]|[12][0-9]|3[01])(:rd|:st|:th|:nd| COLONTAGG rd| COLONTAGG st| COLONTAGG th| COLONTAGG nd)?) ([a-zA-Z]+)(?![{L}0-9-]))",
        [](Hit& hit) { hit.put(2, hit[4].empty() ? R"(the {ordinal:\2} of)" : R"(the \2 of)"); })
        .when([](const Hit& hit) {
          // Whole names are required here, unlike in read_named_date: a short form that is merely
          // a key isn't enough.
          return hit.in().dict("dayDict").contains_value(hit.text(1)) &&
                 hit.in().dict("monthDict").contains_value(hit.text(5));
        }),
    groups(
        R"((?<![{L}0-9\/\.,\:-])((0?[1-9]|[12][0-9]|3[01])(:?rd|:?st|:?th|:?nd) ([a-zA-Z]+))(?![{L}0-9-]))",
        {1, R"(the \2\3 of \4)"})
        .if_key("monthDict", 4),
};

}  // namespace

Speechtext read_days_of_months(const LanguageRules& language, Speechtext text, bool month_first) {
  return month_first ? language.run<table<true>>(std::move(text))
                     : language.run<table<false>>(std::move(text));
}

}  // namespace vxtts
