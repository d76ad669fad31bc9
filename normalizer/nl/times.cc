/*
 * Turns Dutch clock times and durations into words around their numbers. The rules first take
 * durations with seconds and times with am or pm, then change a dot into a colon where the text
 * looks like a time, and finally let read_clock rewrite the colon form. Durations get their number
 * words at once through number, whereas read_clock leaves digits for the cardinal step.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/nl/normalizer_nl.h"

namespace vxtts {
namespace {

std::string number(const Hit& hit, int group) {
  return hit.text(group) == "00" ? "nul" : read_number(hit.in<normalizer_nl>(), hit.text(group));
}

// The condition serves as the start index, 0 or 1: "05" becomes "5", while "00", "10" and "5" stay
// as they are.
std::string without_zero(std::string_view digits) {
  return std::string(digits.substr(digits.size() == 2 && digits[0] == '0' && digits[1] != '0'));
}

// "7 uur", "7 uur 5", "7 uur 30". Later steps read the numbers.
void read_clock(Hit& hit) {
  std::string time = without_zero(hit.text(2)) + " uur";
  // Full hours get no minutes: "07:00" gives "7 uur", "07:05" gives "7 uur 5".
  if (hit.text(3) != "00") time += " " + without_zero(hit.text(3));
  hit.put(1, Speechtext(std::move(time)));
}

}  // namespace

Speechtext normalizer_nl::normalize_times(Speechtext text) const {
  // A dot may also belong to a decimal number, so without "uur" it counts as a time only for
  // minutes 00 or 30, or for an hour with a leading zero and minutes in steps of five: "14.30" and
  // "08.15" change, "14.25" does not. "14:30 uur" passes through "14 uur 30 uur", and the last
  // rule removes the second "uur".
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9-/\.,\:]))"),
      define("POINT", R"((?:\.| punt ))"),
      define("TO", "(?:-| - | tot | en | of )"),

      // "1:02:30", "05'30"", "9:30am-11:00"
      visit(R"~({ALONE}((\d{1,5}):(\d\d)['\:\.](\d\d)"?)(?!([\:\.,]\d|[{L}0-9-]+)))~",
            [](Hit& hit) {
              hit.put(1, Speechtext(number(hit, 2) + " uur " + number(hit, 3) + " minuten en " +
                                    number(hit, 4) + " seconden"));
            }),
      visit(R"~({ALONE}((\d\d)'(\d\d)")(?!([\:\.,]\d|[{L}0-9-]+)))~",
            [](Hit& hit) {
              hit.put(1, Speechtext(number(hit, 2) + " minuten en " + number(hit, 3) + " seconden"));
            }),
      whole(R"({ALONE}(\d{1,2}:\d\d ?[AaPp][Mm])-(\d{1,2}:\d\d))", R"(\1 tot \2)"),
      visit(R"({ALONE}((\d{1,2}):(\d\d) ?([AaPp][Mm]))(?![{L}0-9-]))",
            [](Hit& hit) {
              hit.put(1, Speechtext(without_zero(hit.text(2)) + " " +
                                    (hit.text(3) == "00" ? "nul nul" : std::string(hit.text(3))) + " ") +
                             hit.speech(4));
            }),

      // "10.30-11.45 uur", "10-11.45 uur", "10.30 uur", "14.30", "08.15"
      whole(R"((?i){ALONE}(\d\d?){POINT}(\d\d)({TO})(\d\d?){POINT}(\d\d uur)(?![{L}0-9-]))",
            R"(\1:\2\3\4:\5)"),
      whole(R"((?i){ALONE}(\d\d?)({TO})(\d\d?){POINT}(\d\d uur)(?![{L}0-9-]))", R"(\1\2\3:\4)"),
      group1(R"((?i){ALONE}\d\d?({POINT})\d\d uur((?![{L}0-9-]|:[0-9])))", ":"),
      group1(R"((?i){ALONE}(?:[0-9]|0[0-9]|1[0-9]|2[0-4])({POINT})[03]0(?![{L}0-9]|[:\.-][0-9]))", ":"),
      group1(R"((?i){ALONE}0[0-9]({POINT})[0-5][05](?![{L}0-9]|[\.\:-][0-9]))", ":"),

      // "14:30 uur"
      visit("{ALONE}(([0-9]|0[0-9]|1[0-9]|2[0-4]):([0-5][0-9]))(?!([{L}0-9-]|:[0-9]))", read_clock),
      whole(R"({ALONE}(\d{1,2} uur(?: \d{1,2})?) (uur|u)( uur)?\b)", R"(\1)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
