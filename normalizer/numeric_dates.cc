/*
 * Turns dates written in figures into a hyphenated form with a date role, and puts ranges of
 * weekdays and months into words. The rules run in the order of their list, each on what the
 * earlier ones left. A Roman month therefore becomes a number first, so that the next rule sees a
 * plain numeric date, which is_date checks and mark_date rewrites. Day and month ranges come last,
 * and some joining words are tried in one locale alone.
 */
#include <algorithm>
#include <iterator>

#include "normalizer/normalizer_general.h"

namespace vxtts {
namespace {

// Accepts group 1 when it has none of the listed roles and matches one of the shapes, so a number
// that was already marked as something else is left alone.
bool is_date(const Hit& hit) {
  for (const char* role : {"tavriltags:RG", "tavriltags:cardinal", "tavriltags:number", "tavriltags:TIME"}) {
    if (hit.has_role(1, role)) return false;
  }
  // The same separator must stand in both places, which is what \2 checks. A two-digit year needs
  // two digits in the day and month too: "1/2/2010" passes, "1/2/10" doesn't. The last shape takes
  // no hyphen, so "99/12/25" is a date and "99-12-25" isn't.
  static constexpr const char* shapes[] = {
      // 12/25/2010, 12/25/10
      R"((?<![0-9][/\.]|[0-9])([1-9]|0[1-9]|1[012])(\/|\.|-)([1-9]|0[1-9]|[12][0-9]|3[01])\2([123][0-9][0-9][0-9])(?![/\.][0-9]|[0-9]))",
      R"((?<![0-9][/\.]|[0-9])(0[1-9]|1[012])(\/|\.|-)(0[1-9]|[12][0-9]|3[01])\2'?([0-9][0-9])(?![/\.][0-9]|[0-9]))",
      // 25. 12. 2010, 25.12.10
      R"((?<![0-9][/\.]|[0-9])([1-9]|0[1-9]|[12][0-9]|3[01])(\/|\.|-) ?([1-9]|0[1-9]|1[012])\2 ?([123][0-9][0-9][0-9])(?![/\.][0-9]|[0-9]))",
      R"((?<![0-9][/\.]|[0-9])(0[1-9]|[12][0-9]|3[01])(\/|\.|-)(0[1-9]|1[012])\2'?([0-9][0-9])(?![/\.][0-9]|[0-9]))",
      // 2010-12-25, 10/12/25
      R"((?<![0-9][/\.]|[0-9])([123][0-9][0-9][0-9])(\/|\.|-)([1-9]|0[1-9]|1[012])\2([1-9]|0[1-9]|[12][0-9]|3[01])(?![/\.][0-9]|[0-9]))",
      R"((?<![0-9][/\.]|[0-9])([0-9][0-9])(\/|\.)(0[1-9]|1[012])\2(0[1-9]|[12][0-9]|3[01])(?![/\.][0-9]|[0-9]))",
  };
  return std::any_of(std::begin(shapes), std::end(shapes),
                     [&](const char* shape) { return hit.has(1, shape); });
}

void mark_date(Hit& hit) {
  // The blank behind a separator goes with it: "25. 12. 2010" becomes "25-12-2010". The tag comes
  // second, so the role covers the finished text.
  static constexpr Rule rules[] = {whole(R"([\.\/] ?)", "-"), tag("(.+)", "tavriltags:date")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

// Not "5/6", nor "MAR/DEC".
bool are_words(const Hit& hit) {
  return hit.has(1, "[a-z]") && hit.has(3, "[a-z]");
}

}  // namespace

Speechtext normalizer_general::expand_numeric_dates(Speechtext text) const {
  // "3.IV.2010" passes through two rules: first "3.4.2010", then "3-4-2010" with its role. In
  // "24./25.12.2010" the slash before 25 keeps the general date rule away, and the German rule
  // makes it "24 und 25-12-2010".
  static constexpr Rule rules[] = {
      // "3.IV.2010"
      visit(
          R"((?<![{L}0-9-/\.,])(?:[1-9]|0[1-9]|[12][0-9]|3[01])([./-])([VX]I{0,3}|I(?:I{0,2}|[XV])|X(?:I[XV]|[XV]I{1,3}|XIV))\1(?:(?:[123][0-9])?[0-9][0-9])(?!([\.,-:]\d|[{L}0-9-:])))",
          [](Hit& hit) { hit.put(2, hit.in<normalizer_general>().roman_to_number(hit.speech(2))); }),

      // All dates get hyphens and a role. The language decides what their numbers mean.
      visit(R"((?<![{L}0-9-/\.])((\d{1,4})(\/|\.|-) ?(\d{1,2})(\3'?) ?(\d{1,4}))(?!([{L}0-9]|[/\.-]\d)))",
            mark_date)
          .when(is_date),
      if_locale("^de_"),
      whole(
          R"((?<![0-9][/\.]|[0-9])([0-9]?[1-9])\.?/([1-9]|0[1-9]|[12][0-9]|3[01])\.([1-9]|0[1-9]|1[012])\.([123][0-9][0-9][0-9])(?![/\.][0-9]|[0-9]))",
          R"(\1 und \2-\3-\4)"),
      end_if(),

      // "Mon-Fri", "Mondays-Fridays"
      groups(R"((?<![{L}0-9-:])(({K:dayDict})\.?( - | – |-|–)({K:dayDict}))(?![{L}0-9-]))",
             {1, R"({dayDict:\2} {W:to} {dayDict:\4})"}),
      groups(R"((?<![{L}0-9-:])(({V:dayDict})[a-z]+)\.?( - |-)(({V:dayDict})[a-z]+)(?![{L}0-9-]))",
             {3, " {W:to} "}),
      if_locale("^nl_"),
      groups(R"((?<![{L}0-9-:])(({K:dayDict})\.?( t/m | tot en met )({K:dayDict}))(?![{L}0-9-]))",
             {1, R"({dayDict:\2} \3 {dayDict:\4})"}),
      end_if(),
      if_locale("^de_"),
      groups(R"((?<![{L}0-9-:])(({K:dayDict})\.?( u\. | und )({K:dayDict}))(?![{L}0-9-]))",
             {1, R"({dayDict:\2} und {dayDict:\4})"}),
      end_if(),

      // "Mar/Apr", "Mar-Apr"
      groups(R"((?<![{L}0-9-:])({K:monthDict})(\.?/)({K:monthDict})(?![{L}0-9-]))", {1, R"({monthDict:\1})"},
             {2, " "}, {3, R"({monthDict:\3})"})
          .when(are_words),
      groups(R"((?<![{L}0-9-:])({K:monthDict})(\.? ?[-–] ?)({K:monthDict})(?![{L}0-9-]))",
             {1, R"({monthDict:\1})"}, {2, " {W:to} "}, {3, R"({monthDict:\3})"})
          .when(are_words),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
