/*
 * Tells German clock times, durations, scores and chapter references apart and rewrites them in
 * words. normalize_times runs one ordered table: durations and am/pm times first, then scores and
 * headings, then times with a dot, which are given a colon so that a single rule can read them as
 * clock times. Whatever still has a colon at the end is read as a ratio with "zu". The helpers
 * build the replacements from the groups of their patterns.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/de/normalizer_de.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

Speechtext number(const Hit& hit, int group) {
  // "00" is read as a single "null" here rather than passed to read_number.
  const std::string words =
      hit.text(group) == "00" ? "null" : read_number(hit.in<normalizer_de>(), hit.text(group));
  return setrole("(.+)", Speechtext(words, hit[group]), "tavriltags:RG", true);
}

void read_duration(Hit& hit) {
  hit.put(1, number(hit, 2) + " Stunden " + number(hit, 3) + " Minuten und " + number(hit, 4) + " Sekunden");
}

Speechtext hour(const Hit& hit, int group) {
  // Drops one leading zero: "08" becomes "8", while "0" and "00" stay.
  static constexpr Rule rules[] = {whole("^0([1-9])", R"(\1)")};
  return hit.in().run<rules>(hit.speech(group));
}

// "7 Uhr", "7 Uhr 5", "7 Uhr 30". Later steps read the numbers.
void read_clock(Hit& hit) {
  Speechtext time = hour(hit, 2) + " Uhr";
  const std::string_view minutes = hit.text(3);
  // The comparison serves as the offset: "05" starts at 1 and gives "5", "30" starts at 0 and
  // stays whole. The pattern guarantees two digits, so there is a first character to look at.
  if (minutes != "00") time += " " + std::string(minutes.substr(minutes[0] == '0'));
  hit.put(1, std::move(time));
}

}  // namespace

Speechtext normalizer_de::normalize_times(Speechtext text) const {
  // The order decides between readings. "Stunden" behind a duration is removed first, because
  // read_duration writes the word itself. "Bayern-Bremen 3:12" and "Kapitel 3:12" have to be
  // handled before the clock rule, which would accept 3:12 as a time. Without "Uhr", a dot counts
  // as a time only in cases like "14.30" or "08.15"; "14.35" stays as it is. "11.45 Uhr" becomes
  // "11:45 Uhr", then "11 Uhr 45 Uhr", and the rule behind read_clock removes the second "Uhr".
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9/\.,:-]))"),

      // "1:02:30 Stunden", "05'30""
      group1(R"({ALONE}\d{1,5}:\d\d['\:\.]\d\d"?( Stunden?)(?!([\:\.,]\d|[{L}0-9-]+)))", ""),
      visit(R"~({ALONE}((\d{1,5}):(\d\d)['\:\.](\d\d)"?)(?!([\:\.,]\d|[{L}0-9-]+)))~", read_duration),
      visit(R"~({ALONE}((\d\d)'(\d\d)")(?!([\:\.,]\d|[{L}0-9-]+)))~",
            [](Hit& hit) { hit.put(1, number(hit, 2) + " Minuten und " + number(hit, 3) + " Sekunden"); }),

      // "9:30am-11:00"
      whole(R"({ALONE}(\d{1,2}:\d\d ?[AaPp][Mm])-(\d{1,2}:\d\d))", R"(\1 bis \2)"),
      visit(R"({ALONE}((\d{1,2}):(\d\d) ?([AaPp][Mm]))(?![{L}0-9-]))",
            [](Hit& hit) {
              // A full hour has its zeros read out: "9:00am" gives "9 null null am", "9:30am"
              // gives "9 30 am".
              const bool is_full = hit.text(3) == "00";
              hit.put(1, hour(hit, 2) + " " + (is_full ? Speechtext("null null") : hit.speech(3)) + " " +
                             hit.speech(4));
            }),

      // "2:1", "auf 25:17", "Bayern-Bremen 3:12"
      define("END", R"((?!([{L}0-9]|[\.\:,]\d| Uhr\b)))"),
      whole("{ALONE}([0-9]):([0-9]){END}", R"(\1 zu \2)"),
      whole(R"({ALONE}([Aa]uf)( +[3-9][0-9]| +2[5-9]):(\d{1,2}){END})", R"(\1\2 zu \3)"),
      whole(R"({ALONE}([{U}][{l}]+-[{U}][{l}]+|mit|ein)( +\d{1,2}):(\d{1,2}){END})", R"(\1\2 zu \3)"),

      // "Kapitel 12:4 bis 12:7"
      define("HEADING",
             "(?i:regeln?|teil|sektion|nummer|ausgabe|paragraph|paragraf|seite|kapitel|akt|szene|bild|"
             "abschnitt|kolumne|illustration|phase|version|abteilung|klasse|punkt|absatz)"),
      whole(R"(({HEADING})( +\d{1,2}):(\d{1,2} +(?:und|oder|bis|zu) +\d{1,2}):(\d{1,2}){END})",
            R"(\1\2 \3 \4)"),
      whole(R"(({HEADING})( +\d{1,2}):(\d{1,2}){END})", R"(\1\2 \3)"),

      // "10.30 - 11.45 Uhr", "10-11.45 Uhr", "10.30 Uhr", "14.30", "08.15"
      whole(
          R"((?i)(?<![{L}0-9-/\.,\:])(\d\d?)(?:\.| Punkt )(\d\d)(-| - | bis | und | oder )(\d\d?)(?:\.| Punkt )(\d\d Uhr)(?![{L}0-9-]))",
          R"(\1:\2\3\4:\5)"),
      whole(
          R"((?i)(?<![{L}0-9-/\.,\:])(\d\d?)(-| - | bis | und | oder )(\d\d?)(?:\.| Punkt )(\d\d Uhr)(?![{L}0-9-]))",
          R"(\1\2\3:\4)"),
      group1(R"((?i)(?<![{L}0-9-/\.,\:])\d\d?(\.| Punkt )\d\d Uhr((?![{L}0-9-]|:[0-9])))", ":"),
      group1(
          R"((?i)(?<![{L}0-9/\.,\:-])(?:[0-9]|0[0-9]|1[0-9]|2[0-4])(\.| Punkt )[03]0(?![{L}0-9]|[:\.-][0-9]))",
          ":"),
      group1(R"((?i)(?<![{L}0-9/\.,\:-])0[0-9](\.| Punkt )[0-5][05](?![{L}0-9]|[\.\:-][0-9]))", ":"),

      // "14:30"
      visit(R"({ALONE}(([0-9]|0[0-9]|1[0-9]|2[0-4]):([0-5][0-9]))(?!([{L}0-9]|[\.\:,]\d)))", read_clock),
      whole(R"({ALONE}(\d{1,2} Uhr \d{1,2}) (Uhr|u)( Uhr)?\b)", R"(\1)"),

      // "25:17", "16:9"
      group1(R"({ALONE}\d{1,3}(:)\d{1,3}{END})", " zu "),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
