/*
 * Turns clock times, durations and odds into speakable text through one ordered table of rules.
 * The odds rule stands first, so that its colon is gone before the clock rules look for one. Both
 * clock rules end in read_clock, which expects the whole time in group 1, the hour in 2 and the
 * minutes in 3.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

std::string two_digits(const Hit& hit, int group) {
  return hit.text(group) == "00" ? "zero" : read_number(hit.in<normalizer_en>(), hit.text(group));
}

// "07" becomes "7".
Speechtext hour(const Hit& hit, int group) {
  // Only the first of two digits is dropped, so "00" still leaves "0".
  const std::string_view digits = hit.text(group);
  return digits.size() == 2 && digits[0] == '0' ? Speechtext(std::string(digits.substr(1)))
                                                : hit.speech(group);
}

// "seven thirty", "seven o-five"; `whole_hour` stands behind a full hour.
void read_clock(Hit& hit, std::string_view whole_hour, const Speechtext& behind) {
  // "7:05" becomes "7 o HYPHENSIGN 5", "07:30 pm" becomes "7 30 pm" and "14:00" becomes "14
  // o'clock". With "pm" behind it, a full hour gets an empty `whole_hour`, so "7:00 pm" is just "7
  // pm".
  const std::string_view minutes = hit.text(3);
  Speechtext time = hour(hit, 2);
  if (minutes == "00") {
    time += whole_hour;
  } else if (minutes[0] == '0') {
    time += " o HYPHENSIGN ";
    time += minutes.substr(1);
  } else {
    time += " ";
    time += hit.speech(3);
  }
  hit.put(1, time + behind);
}

}  // namespace

// A range of times loses its dash before the clock rules run, because these refuse a time with a
// dash behind it: "9:30am-5pm" has to be "9:30am to 5pm" first.
Speechtext normalizer_en::normalize_times(Speechtext text) const {
  static constexpr Rule rules[] = {
      group1(R"((?i)(?<![{L}0-9])odds (?:are|were) [0-9]+(:)[0-9]+(?!([{L}0-9]|[\.\:,]\d)))", " to "),

      // "1:30:45", "05'30""
      visit(R"~((?<![{L}0-9-/\.,\:])((\d{1,5}):(\d\d)['\:\.](\d\d)"?)(?!([\:\.,]\d|[{L}0-9-]+)))~",
            [](Hit& hit) {
              const std::string hours =
                  hit.text(2) == "00" ? "zero" : read_number(hit.in<normalizer_en>(), hit.text(2));
              hit.put(1, Speechtext(hours + " hours " + two_digits(hit, 3) + " minutes and " +
                                    two_digits(hit, 4) + " seconds"));
            }),
      groups(R"~((?<![{L}0-9-/\.,\:])((\d\d)'(\d\d)")(?!([\:\.,]\d|[{L}0-9-]+)))~",
             {1, R"({number:\2} minutes and {number:\3} seconds)"}),

      // "9am-5pm"
      group1(R"((?<![{L}0-9-/\.,\:])\d{1,2}(?::\d\d)? ?[AaPp]\.?[Mm]\.?(-| - )(\d{1,2}(?::\d\d)?|[Nn]oon))",
             " to "),

      // "7:30 pm", "14:30"
      visit(R"((?<![{L}0-9-/\.,\:])((\d{1,2}):(\d\d) ?([AaPp]\.?[Mm]\.?))(?![{L}0-9-]))",
            [](Hit& hit) { read_clock(hit, "", Speechtext(" ") + hit.speech(4)); }),
      visit(R"((?<![{L}0-9-/\.,\:])(([0-9]|0[0-9]|1[0-9]|2[0-4]):([0-5][0-9]))(?!([{L}0-9-]|:[0-9])))",
            [](Hit& hit) { read_clock(hit, " o'clock", {}); }),

      tag(R"((?<![{L}0-9-/\.,\:])(?:\d{1,2})(?:\d\d)? ?([Aa][Mm])(?!([{L}0-9-]|:[0-9])))",
          "tavriltags:FORCESPELLOUT")
          .overwrite(),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
