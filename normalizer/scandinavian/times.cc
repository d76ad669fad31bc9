/*
 * Reads times of day and durations with seconds. Durations are matched first; then dotted times
 * that can be told from decimals are rewritten with a colon, so that the last rule reads them
 * together with those written "14:30". Times with am or pm are finished on the way. The hours and
 * minutes of a clock time mostly stay in digits for later steps, while durations are put in words
 * at once.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {
namespace {

// "00" is passed on as "0" and so is read as a single zero.
std::string read_digits(const Hit& hit, int group) {
  const std::string_view digits = hit.text(group);
  return read_number(hit.in<normalizer_scandinavian>(), digits == "00" ? "0" : digits);
}

// Groups 2 to 4 are hours, minutes and seconds. BEHIND_HOURS is all that stands between the word
// for hours and the minutes, so its text must bring the blanks, as its default does.
void read_duration(Hit& hit) {
  hit.put(1, Speechtext(read_digits(hit, 2)) + *hit.fill(" {HOURS}{BEHIND_HOURS}") + read_digits(hit, 3) +
                 *hit.fill(" {MINUTES} {AND} ") + read_digits(hit, 4) + *hit.fill(" {SECONDS}"));
}

// "14 noll-noll", "9 noll-5", "8 30". Later steps read the numbers.
Speechtext clock(Speechtext hour, const Hit& hit, int minutes) {
  // The group has two digits by its pattern. No blank is added behind ZERO, so the fragment itself
  // must bring what joins it to the digit, like the hyphen of "noll-".
  const std::string_view digits = hit.text(minutes);
  if (digits == "00") return std::move(hour) + *hit.fill(" {TWO_ZEROS}");
  if (digits[0] == '0') return std::move(hour) + *hit.fill(" {ZERO}") + std::string(digits.substr(1));
  return std::move(hour) + " " + hit.speech(minutes);
}

}  // namespace

Speechtext normalizer_scandinavian::normalize_times(Speechtext text) const {
  // A form such as "9.30.00" could also be a date, so it needs the TIME role, while colons are
  // enough by themselves. The hyphen of "9:00am-5:00pm" is replaced before the am and pm rule,
  // which refuses a time next to a hyphen. Without a clock word, a dot becomes a colon for minutes
  // 00 or 30, or behind an hour with a leading zero when the minutes end in 0 or 5: "12.30" and
  // "08.15" are times, "12.45" is left as a number.
  static constexpr Rule rules[] = {
      define("HOURS", ""),
      define("BEHIND_HOURS", " "),
      define("MINUTES", ""),
      define("SECONDS", ""),
      define("AND", ""),
      define("OR", ""),
      define("TO", ""),
      define("CLOCK", "(?!)"),
      define("POINT", ""),
      define("ZERO", ""),
      define("TWO_ZEROS", ""),
      define("ZERO_OF_HOUR", ""),
      define("TIME_SIGN", ":"),

      // "1:02:03", "05'30"", and "9.30.00" that is marked as a time
      visit(R"~((?<![{L}0-9-/\.,\:])((\d{1,5})\.(\d\d)\.(\d\d)"?)(?!([\.]\d|[{L}0-9-]+)))~", read_duration)
          .when([](const Hit& hit) { return hit.has_role(1, "tavriltags:TIME"); }),
      visit(R"~((?<![{L}0-9-/\.,\:])((\d{1,5}):(\d\d)['\:\.](\d\d)"?)(?!([\:\.,]\d|[{L}0-9-]+)))~",
            read_duration),
      groups(R"~((?<![{L}0-9-/\.,\:])((\d\d)'(\d\d)")(?!([\:\.,]\d|[{L}0-9-]+)))~",
             {1, R"({number:\2} {MINUTES} {AND} {number:\3} {SECONDS})"}),

      // "9:00am-5:00pm"
      group1(R"((?<![{L}0-9-/\.,\:])\d{1,2}:\d\d ?[AaPp][Mm](-)\d{1,2}:\d\d)", " {TO} "),
      visit(R"((?<![{L}0-9-/\.,\:])((\d{1,2}){TIME_SIGN}(\d\d) ?([AaPp][Mm]))(?![{L}0-9-]))",
            [](Hit& hit) {
              const std::string_view hour = hit.text(2);
              // A leading zero is dropped from the hour, so "09:05 am" begins with 9. "00" becomes
              // "0" and not an empty hour, because one digit goes at most.
              const bool has_zero = hour.size() == 2 && hour[0] == '0';
              hit.put(1, clock(has_zero ? Speechtext(std::string(hour.substr(1))) : hit.speech(2), hit, 3) +
                             " " + hit.speech(4));
            }),

      // "{CLOCK} 9-10.30", "12.30", "08.15"
      group1(
          R"((?i)(?<![{L}0-9-/\.,\:]){CLOCK} \d\d?(?:-| - | {TO} | {AND} | {OR} )\d\d?(\.| {POINT} )\d\d((?![{L}0-9-]|:[0-9])))",
          ":"),
      whole(
          R"((?i)(?<![{L}0-9-/\.,\:])({CLOCK} \d\d?)(?:\.| {POINT} )(\d\d)(-| - | {TO} | {AND} | {OR} )(\d\d?)(?:\.| {POINT} )(\d\d)((?![{L}0-9-]|:[0-9])))",
          R"(\1:\2\3\4:\5)"),
      group1(R"((?i)(?<![{L}0-9-/\.,\:]){CLOCK} \d\d?(\.| {POINT} )\d\d((?![{L}0-9-]|:[0-9])))", ":"),
      group1(
          R"((?i)(?<![{L}0-9/\.,\:-])(?:[0-9]|0[0-9]|1[0-9]|2[0-4])(\.| {POINT} )[03]0(?![{L}0-9]|[:\.-][0-9]))",
          ":"),
      group1(R"((?i)(?<![{L}0-9/\.,\:-])0[0-9](\.| {POINT} )[0-5][05](?![{L}0-9]|[\.\:-][0-9]))", ":"),

      // "14:30"
      visit(
          R"((?<![{L}0-9-/\.,\:])({ZERO_OF_HOUR}([0-9]|0[0-9]|1[0-9]|2[0-4]):([0-5][0-9]))((?![{L}0-9-]|:[0-9])))",
          [](Hit& hit) { hit.put(1, clock(hit.speech(2), hit, 3)); }),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
