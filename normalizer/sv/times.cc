/*
 * Turns written durations and clock times into Swedish words, or into digits set apart for later
 * steps. One table holds the rules: durations with seconds come first, then times with am or pm,
 * then times written with a point, which only get a colon, and at last the colon form. The order
 * matters, as the last rule reads the colons that earlier ones put in: "12.30" becomes "12:30" and
 * then "12 30".
 */
#include "normalizer/common/number_words.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

// Two zeros are said as a single "noll" and don't reach read_number.
std::string read_digits(const Hit& hit, int group) {
  return hit.text(group) == "00" ? "noll" : read_number(hit.in<normalizer_sv>(), hit.text(group));
}

// Group 1 spans the whole duration and is replaced at once, so a pattern that uses this must have
// hours, minutes and seconds in groups 2 to 4.
void read_duration(Hit& hit) {
  hit.put(1, Speechtext(read_digits(hit, 2) + " timmar " + read_digits(hit, 3) + " minuter och " +
                        read_digits(hit, 4) + " sekunder"));
}

// "14 noll-noll", "9 noll-5", "8 30". Later steps read the numbers.
Speechtext clock(Speechtext hour, const Hit& hit, int minutes) {
  const std::string_view digits = hit.text(minutes);
  // Has to be tested before the leading zero, or "00" would come out as a zero followed by "0".
  if (digits == "00") return std::move(hour) + " noll-noll";
  if (digits[0] == '0') return std::move(hour) + " noll HYPHENSIGN " + std::string(digits.substr(1));
  return std::move(hour) + " " + hit.speech(minutes);
}

}  // namespace

Speechtext normalizer_sv::normalize_times(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "1:02:03", "05'30""
      visit(R"~((?<![{L}0-9-/\.,\:])((\d{1,5}):(\d\d)['\:\.](\d\d)"?)(?!([\:\.,]\d|[{L}0-9-]+)))~",
            read_duration),
      groups(R"~((?<![{L}0-9-/\.,\:])((\d\d)'(\d\d)")(?!([\:\.,]\d|[{L}0-9-]+)))~",
             {1, R"({number:\2} minuter och {number:\3} sekunder)"}),

      // "9:00am-5:00pm"
      group1(R"((?<![{L}0-9-/\.,\:])\d{1,2}:\d\d ?[AaPp][Mm](-)\d{1,2}:\d\d)", " till "),
      visit(R"((?<![{L}0-9-/\.,\:])((\d{1,2}):(\d\d) ?([AaPp][Mm]))(?![{L}0-9-]))",
            [](Hit& hit) {
              // A leading zero is dropped from a two-digit hour, so "09:05 am" starts with "9"; a
              // lone "0" stays.
              const std::string_view hour = hit.text(2);
              const bool has_zero = hour.size() == 2 && hour[0] == '0';
              hit.put(1, clock(has_zero ? Speechtext(std::string(hour.substr(1))) : hit.speech(2), hit, 3) +
                             " " + hit.speech(4));
            }),

      // "klockan 9-10.30", "12.30", "08.15"
      group1(
          R"((?i)(?<![{L}0-9-/\.,\:])klockan \d\d?(?:-| - | till | och | eller )\d\d?(\.| punkt )\d\d((?![{L}0-9-]|:[0-9])))",
          ":"),
      whole(
          R"((?i)(?<![{L}0-9-/\.,\:])(klockan \d\d?)(?:\.| punkt )(\d\d)(-| - | till | och | eller )(\d\d?)(?:\.| punkt )(\d\d)((?![{L}0-9-]|:[0-9])))",
          R"(\1:\2\3\4:\5)"),
      group1(R"((?i)(?<![{L}0-9-/\.,\:])klockan \d\d?(\.| punkt )\d\d((?![{L}0-9-]|:[0-9])))", ":"),
      group1(
          R"((?i)(?<![{L}0-9/\.,\:-])(?:[0-9]|0[0-9]|1[0-9]|2[0-4])(\.| punkt )[03]0(?![{L}0-9]|[:\.-][0-9]))",
          ":"),
      group1(R"((?i)(?<![{L}0-9/\.,\:-])0[0-9](\.| punkt )[0-5][05](?![{L}0-9]|[\.\:-][0-9]))", ":"),

      // "14:30"
      visit(R"((?<![{L}0-9-/\.,\:])(([0-9]|0[0-9]|1[0-9]|2[0-4]):([0-5][0-9]))((?![{L}0-9-]|:[0-9])))",
            [](Hit& hit) { hit.put(1, clock(hit.speech(2), hit, 3)); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
