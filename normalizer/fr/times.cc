/*
 * Reads durations and clock times in French text. normalize_times spells out durations such as
 * "1:30:15" first, then gives times with a period or "point" a colon, and last reads the forms
 * with a colon or "h". Durations become words at once, while clock times keep their digits.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/fr/normalizer_fr.h"

namespace vxtts {
namespace {

std::string number(const Hit& hit, int group) {
  // Two zeros are read as a single "zéro".
  return hit.text(group) == "00" ? "zéro" : read_number(hit.in<normalizer_fr>(), hit.text(group));
}

// "1:30:15"
void read_duration(Hit& hit) {
  // "heure" is feminine, so 1 is written as "une": "1:30:15" gives "une heure trente minutes et
  // quinze secondes".
  const std::string hours = hit.text(2) == "1" ? "une heure " : number(hit, 2) + " heures ";
  hit.put(1, Speechtext(hours + number(hit, 3) + " minutes et " + number(hit, 4) + " secondes"));
}

std::string without_zero(std::string_view digits) {
  // The condition serves as the start position, 1 or 0: "08" becomes "8", while "00" and "0" stay
  // whole.
  return std::string(digits.substr(digits.size() == 2 && digits[0] == '0' && digits[1] != '0'));
}

// "midi", "midi 30", "14 heures", "8 heures 5". Later steps read the numbers.
void read_clock(Hit& hit) {
  // The zero goes before the comparisons, so that "01" gets the singular as "1" does. "14h30"
  // gives "14 heures 30", "08:05" gives "8 heures 5", and "12:00" gives "midi" alone.
  const std::string hour = without_zero(hit.text(2));
  std::string time = hour == "12" ? "midi" : hour + (hour == "1" ? " heure" : " heures");
  if (hit.text(3) != "00") time += " " + without_zero(hit.text(3));
  hit.put(1, Speechtext(std::move(time)));
}

}  // namespace

// A period may also be a decimal point. Without "heures" or "h" it becomes a colon only before 00
// or 30, or behind an hour with a leading zero if the minutes end in 0 or 5: "14.30" and "08.15"
// are times, "14.35" is left. "11:30 heures" has its own rule, which gives "11 heures 30", because
// the pattern for read_clock refuses " heures" behind the minutes.
Speechtext normalizer_fr::normalize_times(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9-/\.,\:]))"),
      define("TO", "-| - | à | et | ou "),

      // "1:30:15", "05'30""
      visit(R"~({ALONE}((\d{1,5}):(\d\d)['\:\.](\d\d)"?)(?!([\:\.,]\d|[{L}0-9-]+)))~", read_duration),
      visit(R"~({ALONE}((\d\d)'(\d\d)")(?!([\:\.,]\d|[{L}0-9-]+)))~",
            [](Hit& hit) {
              hit.put(1, Speechtext(number(hit, 2) + " minutes et " + number(hit, 3) + " secondes"));
            }),

      // "10.30-11.30 heures", "10-11.30 h", "11.30 heures", "14.30", "08.15"
      whole(
          R"((?i){ALONE}(\d\d?)(?:\.| point )(\d\d)({TO})(\d\d?)(?:\.| point )(\d\d(?: heures?| *h))(?![{L}0-9-]))",
          R"(\1:\2\3\4:\5)"),
      group1(R"((?i){ALONE}\d\d?(?:{TO})\d\d?(\.| point )\d\d(?: heures?| *h)(?![{L}0-9]))", ":"),
      group1(R"((?i){ALONE}\d\d?(\.| point )\d\d(?: heures?| *h)((?![{L}0-9-]|:[0-9])))", ":"),
      group1(R"((?i){ALONE}(?:[0-9]|0[0-9]|1[0-9]|2[0-4])(\.| point )[03]0(?![{L}0-9]|[:\.-][0-9]))", ":"),
      group1(R"((?i){ALONE}0[0-9](\.| point )[0-5][05](?![{L}0-9]|[\.\:-][0-9]))", ":"),

      // "11:30 heures", "14h30", "08:05"
      groups(R"((?<![{L}0-9\.\:,-])\d+([,:](\d+) *[Hh](?:eures?)?)(?!([{L}0-9]|\.[{L}0-9])))",
             {1, R"( heures \2)"})
          .when([](const Hit& hit) { return !hit.has_role(1, "tavriltags:URLTOKEN"); }),
      visit(
          R"({ALONE}(([0-9]|0[0-9]|1[0-9]|2[0-4])(?:[Hh:]| [Hh:] )([0-5][0-9]))((?![{L}0-9-]|:[0-9]| heures?)))",
          read_clock),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
