/*
 * Turns Spanish clock times and durations into text for speech. normalize_times first brings the
 * written variants to the form H:MM by replacing points and dropping the word for hours, and its
 * last rules read that form through read_clock. Times with seconds are spelled out at once. Rules
 * rely on the spelling that earlier ones leave, so their order counts.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/es/normalizer_es.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

std::string number(const Hit& hit, int group) {
  return hit.text(group) == "00" ? "cero" : read_number(hit.in<normalizer_es>(), hit.text(group));
}

// "1:30:15"
void read_duration(Hit& hit) {
  // Only the exact text "1" takes the singular; "01" goes to the plural branch.
  const std::string hours = hit.text(2) == "1" ? "una hora " : number(hit, 2) + " horas ";
  hit.put(1, Speechtext(hours + number(hit, 3) + " minutos " + number(hit, 4) + " segundos"));
}

// The words written here are what the later read_clock rule looks for in its lookahead, so this
// has to run before it. "12:00 pm" is "del mediodía", "12:30 pm" is "de la tarde", and both "12:30
// am" and the hours 9 to 11 pm are "de la noche".
void read_half_of_day(Hit& hit) {
  const bool is_noon = hit.has(1, "^12$");
  if (hit.has(3, "(?i)a")) {
    hit.put(3, is_noon ? " de la noche" : " de la mañana");
  } else if (is_noon && hit.text(2) == "00") {
    hit.put(3, " del mediodía");
  } else {
    hit.put(3, hit.has(1, "^(0?9|1[01])$") ? " de la noche" : " de la tarde");
  }
}

// "14 30", "8 0 5", "8". Later steps read the numbers.
void read_clock(Hit& hit, std::string_view hours) {
  // Strips the zero of "08" but keeps "00", which has no other digit to read.
  static constexpr Rule rules[] = {whole("^0([1-9])$", R"(\1)")};
  const std::string_view minutes = hit.text(3);
  hit.put(1, setrole("(.+)", hit.in().run<rules>(hit.speech(1)), "tavriltags:TIME,RG,F", true));
  hit.put(2, "");
  std::string rest;
  // A full hour adds no minutes, and a leading zero is set apart so that it is read: "8:05" gives
  // "8 0 5".
  if (minutes != "00")
    rest = " " + (minutes[0] == '0' ? std::string{'0', ' ', minutes[1]} : std::string(minutes));
  // "1:00" becomes "1 hora" but "1:30" becomes "1 30 horas". Before a part of the day hours is
  // empty, and neither word is added.
  const bool is_one = rest.empty() && hit.has(1, "^0?1$");
  hit.put(3, setrole("([0-9]+)",
                     Speechtext(rest + std::string(is_one && !hours.empty() ? " hora" : hours), hit[3]),
                     "tavriltags:TIME,RG,M", true));
}

}  // namespace

Speechtext normalizer_es::normalize_times(Speechtext text) const {
  // A number with a point may also be a decimal. Without a word for hours it therefore counts as a
  // time only with minutes 00 or 30, or, if the hour starts with 0, with minutes ending in 0 or 5.
  // Times before a part of the day precede the last rule, which would match them too and add "
  // horas".
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9-/\.,\:]))"),
      define("POINT", R"((?:\.| punto ))"),
      define("TO", "(?:-| - | a | y | o )"),
      define("HOURS", "(?: horas?| *h)"),
      define("END", R"((?![{L}0-9]|[\.\:-][0-9]))"),
      define("CLOCK", "([0-9]|0[0-9]|1[0-9]|2[0-4])(:)([0-5][0-9])"),

      // "1:30:15 horas", "05'30""
      group1(R"~({ALONE}\d{1,5}:\d\d['\:\.]\d\d"?( horas?)(?![{L}0-9]))~", ""),
      visit(R"~({ALONE}((\d{1,5}):(\d\d)['\:\.](\d\d)"?)(?!([\:\.,]\d|[{L}0-9-]+)))~", read_duration),
      visit(R"~({ALONE}((\d\d)'(\d\d)")(?!([\:\.,]\d|[{L}0-9-]+)))~",
            [](Hit& hit) {
              hit.put(1, Speechtext(number(hit, 2) + " minutos y " + number(hit, 3) + " segundos"));
            }),
      visit("(?i){ALONE}([0-9]|0[0-9]|1[0-9]|2[0-4]):([0-5][0-9])( *am| *pm)(?![{L}0-9-]|:[0-9])",
            read_half_of_day),

      // "9.30-10.30 h", "9-10.30 h", "10.30 horas", "10.30", "09.15"
      whole(R"((?i){ALONE}(\d\d?){POINT}(\d\d)({TO})(\d\d?){POINT}(\d\d{HOURS})(?![{L}0-9-]))",
            R"(\1:\2\3\4:\5)"),
      group1(R"((?i){ALONE}\d\d?{TO}\d\d?({POINT})\d\d{HOURS}(?![{L}0-9]))", ":"),
      group1(R"((?i){ALONE}\d\d?({POINT})\d\d{HOURS}(?![{L}0-9-]|:[0-9]))", ":"),
      group1("(?i){ALONE}(?:[0-9]|0[0-9]|1[0-9]|2[0-4])({POINT})[03]0{END}", ":"),
      group1("(?i){ALONE}0[0-9]({POINT})[0-5][05]{END}", ":"),

      // "9:15 de la mañana", "14:30 horas"
      group1("{ALONE}(?:[0-9]|0[0-9]|1[0-9]|2[0-4]):[0-5][0-9]({HOURS})(?![{L}0-9])", ""),
      visit("{ALONE}{CLOCK}(?= de la (?:mañana|noche|tarde)| del mediodía)",
            [](Hit& hit) { read_clock(hit, ""); }),
      visit("{ALONE}{CLOCK}(?![{L}0-9-]|:[0-9])", [](Hit& hit) { read_clock(hit, " horas"); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
