/*
 * Rewrites German dates, scores, ranges and word endings as plain words and marker tokens such as
 * ADDCHAR and COLONTAGG. mark_ranges_and_endings runs one table of rules over the text and hands
 * the result to read_exponents. The rules work on each other's output, so their order matters:
 * prices and clock times get their "bis" before endings are split off. The two helpers serve the
 * rule for clock ranges and depend on its group numbers.
 */
#include "normalizer/common/digits.h"
#include "normalizer/de/abbreviations.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Groups 2 and 4 are the start, 6 and 7 the end, compared in minutes: "10.30-12.00" gives 630 <
// 720 and passes. Equal times and ranges past midnight, such as "22.00-06.00", fail, and this rule
// leaves them alone.
bool runs_forward(const Hit& hit) {
  return to_int(hit[2]) * 60 + to_int(hit[4]) < to_int(hit[6]) * 60 + to_int(hit[7]);
}

void read_time_range(Hit& hit) {
  const bool has_hyphen = hit.text(5).find('-') != std::string_view::npos;
  // A hyphen becomes "bis", while a connector in words, such as " und " or " Uhr bis ", is kept
  // through \5. Both forms write colons: "10.30-12.00" turns into "10:30 bis 12:00".
  hit.put(1, has_hyphen ? R"(\2:\4 bis \6:\7)" : R"(\2:\4\5\6:\7)");
}

}  // namespace

Speechtext mark_ranges_and_endings(const LanguageRules& language, Speechtext text) {
  // "20er" becomes "20 ADDCHARer". The rule for capitals with an ending would match that marker
  // too, as ADDCHAR plus "er", and tear it apart; its condition on group 1 prevents this. An empty
  // group () marks a place where text is inserted.
  static constexpr Rule rules[] = {
      // "3.Mai.2010", "3:1"
      groups(
          R"((?<![{L}0-9\./-])(?:0?[1-9]|[12][0-9]|3[01])(\.)({K:monthDict})(\.)[1-9][0-9][0-9][0-9](?![{L}0-9]))",
          {1, " "}, {3, " "})
          .when([](const Hit& hit) { return hit.has(2, "[{L}]"); }),
      whole(R"((?<![{L}0-9\./\:-])([0-9]):([0-9])(?![{L}0-9/\:-]))", R"(\1 zu \2)"),

      // "Seite 1984" is no year.
      tag(R"((?<![{L}0-9,\.-])(?:[Mm]inus|[Pp]lus|[Gg]eteilt durch|[Mm]al|[Qq]uadratwurzel aus|[Tt]eil|[Ss]ektion|[Nn]ummer|[Aa]usgabe|[Pp]aragraph|[Pp]aragraf|[Ss]eite|[Kk]apitel|[Aa]kt|[Ss]zene|[Bb]ild|[Aa]bschnitt|[Kk]olumne|[Ii]llustration|[Aa]bbildung|[Vv]ersion|[Aa]bteilung|[Kk]lasse|[Pp]unkt|[Aa]bsatz) ([0-9\./-]+)(?![{L}0-9]))",
          "tavriltags:cardinal")
          .overwrite(),

      // "€10-20", "10-20€"
      whole(R"(({K:currDict})([0-9]+([0-9,\.]+)?)(-| bis )([0-9]+([0-9,\.]+)?)\b)", R"(\2 bis \5 \1)"),
      whole(R"(\b([0-9]+([0-9,\.]+)?)(-| bis )([0-9]+([0-9,\.]+)?)({K:currDict}))", R"(\1 bis \4 \6)"),

      // "10.30-12.00", "10-12 Uhr"
      visit(
          R"((?<![{L}0-9\$£€¥-])(([1-9]|0[1-9]|1[0-9]|2[0-4])([\.:])([0-5][0-9])(-| - | bis | Uhr bis | und )([1-9]|0[1-9]|1[0-9]|2[0-4])\3([0-5][0-9]))(?![{L}0-9\$£€¥-]))",
          read_time_range)
          .when(runs_forward),
      group1(
          R"((?<![{L}0-9\$£€¥-])(?:[1-9]|0[1-9]|1[0-9]|2[0-4])(?:(?:[\.:])(?:[0-5][0-9]))?( ?- ?)(?:[1-9]|0[1-9]|1[0-9]|2[0-4])(?:(?:[\.:])(?:[0-5][0-9]))? Uhr(?![{L}0-9\$£€¥-]))",
          " bis "),

      // "20er", "A380-fach", "10:er", "CDs"
      group1("(?i)(?<![{L}])[0-9]+(:?)(?:d?e[rn]?s?)(?![{L}0-9])", " ADDCHAR"),
      group1(R"((?<![{L}])[{L}]+()\d{1,4}-[{l}]+(?![{L}0-9]))", " HYPHENSIGN "),
      groups("(?<![{L}0-9])([{L}0-9]+)(:)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      groups("(?<![{L}0-9])([{U}]{2,})(:?)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "})
          .if_key("word ending", 3)
          .when([](const Hit& hit) { return hit.text(1) != "ADDCHAR" && hit.text(3) != "r"; }),

      group1("(?i)[0-9]()(?:Hundert|Tausend|Millionen|Milliarden|Billionen|Billiarden|Trillionen|Million|"
             "Milliarde|Billion|Billiarde|Trillion)",
             " "),

      // "d. 3. Mai", "von 3 Kilometer"
      group1(R"((?<![{L}0-9\.-])(?i)(d\.) [0-9]+\.? {V:monthDict}(?![{L}0-9]))", "der"),
      visit(
          R"((?<![{L}\.0-9\:-])(?i)(?:(?:von|von etwa|von ca\.|von circa)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))((Quadrat|Quadratmilli|Quadratzenti|Quadratdezi|Quadratkilo|Kubik|Kubikmilli|Kubikzenti|Kubikdezi|Milli|Zenti|Dezi|Kilo|Nano|Hekto|Fest|Raum|Kibi|Mebi|Gibi|Tebi)?meter|(Nano|Milli|Zenti|Dezi|Hekto)?liter)(?![/{L}0-9]))",
          [](Hit& hit) { hit.put(1, hit.speech(1) + " ADDCHARn"); }),
  };
  return read_exponents(language, language.run<rules>(std::move(text)), " hoch ");
}

}  // namespace vxtts
