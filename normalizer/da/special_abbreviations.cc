/*
 * Expands Danish abbreviations whose meaning depends on their neighbours, and prepares special
 * number forms for later steps. Common abbreviations are expanded first, then the rules here run,
 * and finally ordinals and number forms are marked. Some rules write no final words but leave
 * markers, tags or digits with a dot, which the number steps pick up. Postal codes before a town
 * are split by a separate step.
 */
#include "normalizer/da/normalizer_da.h"

namespace vxtts {
namespace {

template <int word>
bool is_name(const Hit& hit) {
  // "Nr." can also stand for a number, so it becomes "nørre" only before a word tagged PM; "Sdr."
  // is held to the same condition.
  return hit.in().word_has_tag(hit.text(word), "(PM)");
}

// "3.g": the letter is no unit.
void read_school_year(Hit& hit) {
  // "3.g" becomes the ordinal of 3, a space in place of the dot, and a letter tagged to be spelled
  // out.
  hit.put(1, R"({ordinal:\1})");
  hit.put(2, " ");
  hit.tag(3, "tavriltags:FORCESPELLOUT");
}

}  // namespace

// The marker put into "8'er" or "8er" keeps the number and its ending apart until
// normalize_cardinals joins them as a noun. In the second form the captured group is empty, so the
// marker is inserted without replacing anything.
Speechtext normalizer_da::expand_special_abbreviations(Speechtext text) const {
  // The order decides between readings. "d." before a day and month must become "den" first: the
  // rule for "død" accepts two bare digits and would also take the start of "d. 12/5" or "d. 12
  // maj". Likewise "25,- kr." loses its ",-" before the next rule turns a remaining ",-" into "
  // kroner"; the other way round the currency would be said twice.
  static constexpr Rule rules[] = {
      // "d. 3. maj", "f. 1950, d. 2010", "Anna Hansen, f. Jensen"
      define("MONTHS", "januar|februar|marts|april|maj|juni|juli|august|september|oktober|november|december"),
      define("DAY", "(?:0?[1-9]|[12][0-9]|3[01])"),
      define("D", R"((?<![{L}\.-]|bogstavet )([Dd]\.))"),
      define("END", "(?![{L}0-9-])"),
      group1(R"({D} {DAY}\.? (?i:{MONTHS}){END})", "den"),
      group1(R"({D} {DAY}\.(?:0?[1-9]|1[012])\.(?:1[1-9][0-9][0-9]|2[0-1][0-9][0-9]|[0-9][0-9]){END})",
             "den"),
      group1("{D} {DAY}/(?:0?[1-9]|1[012]){END}", "den"),
      group1(R"((?<![{L}\.-]|bogstavet )([Dd]\.) (?:[123][0-9][0-9][0-9]|[0-9][0-9])(?![,\.][0-9]|[0-9]|\.))",
             "død"),
      group1(R"({D} (?:1[1-9]|20)[0-9][0-9](?![0-9]|[,\.][0-9]))", "død"),
      group1(R"((?<![{L}\.-])[{U}][{l}0-9]+,? (f\.) [{U}][{l}0-9]+(?![{L}0-9-]))", "født"),

      whole(R"((?<![{L}\.-])&( )Co(?![{L}]))", R"(og\1kompagni)"),
      group1("(?<![{L}0-9-])(?i)(go' ?)(?:morgen|aften|nat)(?![{L}0-9])", "god"),
      group1(R"((?<![{L}0-9-])1(-vær\.)(?![{L}0-9\.-]))", " værelses"),
      group1(R"([1-9](-vær\.)(?![{L}0-9\.-]))", " værelsers"),
      group1(R"((?<![{L}\.-])([Aa]fs\.) {DAY}\. (?i:{MONTHS}))", "afsendt"),
      group1(R"((?<![{L}\.-])([Aa]fs\.) (?:den )?{DAY}\.(?:0?[1-9]|1[012])\.)", "afsendt"),
      group1(R"((?<![{L}\.-])[Ii] (alm\.))", "almindelighed"),
      group1(R"((?<![{L}\.-]){DAY}\. ?(ds\.)(?![{L}0-9\.-]))", "dennes"),
      group1(
          R"((?<![{L}\.-])([Aa]ut\.) (([A-ZÅÆØa-zåæø]+-?)?installatør|[Pp]sykolog|[Ll]aborant|[Ll]æger?|[Ff]ysioterapeut|[Ff]orhandler|[Dd]iætist|[Kk]loakmester))",
          "autoriseret"),
      group1(R"((?<![{L}\.-])en ([Ee]vt\.) ([{l}]+))", "eventuel"),
      group1(R"((?<![{L}0-9-])(?i)(?:rema) ?(1000)(?![{L}0-9\.-]))", " tusind"),
      group1(R"((?:[0-9]+)\. div(\.))", "ision"),
      groups(R"((?<![{L}0-9-])([{L}]+) (ass\.)(?![{L}0-9]))", {2, "assistent"}).when([](const Hit& hit) {
        // "ass." is expanded only when the word before it is tagged JJ; otherwise the abbreviation
        // stays.
        return hit.in().word_has_tag(hit.text(1), "(JJ)");
      }),
      groups(R"((?<![{L}0-9-])(Nr\.) ([{L}]+)(?![{L}0-9]))", {1, "nørre"}).when(is_name<2>),
      groups(R"((?<![{L}0-9-])(Sdr\.) ([{L}]+)(?![{L}0-9]))", {1, "søndre"}).when(is_name<2>),

      // "Han løb på 9.30.00."
      tag(R"((?<![{L}0-9-])(?:på|tiden) ([0-9][0-9]?\.[0-9][0-9]\.[0-9][0-9])(?![{L}0-9]))",
          "tavriltags:TIME")
          .overwrite(),

      // "25,- kr.", "25,-"
      group1(R"((?<![{L}0-9-])(?:[0-9]+(?:[0-9,\.]+)?)(,-) kr\.?(?![{L}0-9]))", ""),
      group1(R"((?<![{L}0-9-])(?:[0-9]+(?:[0-9,\.]+)?)(,-)(?! kr |kr\.))", " kroner"),

      // "10²", "2^3"
      group1(R"(\d(¹))", " i første potens"),
      group1(R"(\d(²))", " i anden potens"),
      group1(R"(\d(³))", " i tredje potens"),
      group1(R"(\d(⁴))", " i fjerde potens"),
      group1(R"(\d(⁵))", " i femte potens"),
      group1(R"(\d(⁶))", " i sjette potens"),
      group1(R"(\d(⁷))", " i syvende potens"),
      group1(R"(\d(⁸))", " i ottende potens"),
      group1(R"(\d(⁹))", " i niende potens"),
      whole(R"(\b(\d+)(\^)(\d+)\b)", R"(\1 i \3. potens)"),

      // "en 8'er", "1980'erne"
      group1(R"((?<![{L}])\d+('?)er(?:en|e|ne)?s?(?![{L}0-9]))", " MDLSPLITTAGG "),

      // School years: "1. g", "3.g", "3.g'erne"
      tag(R"((?<![{L}0-9-])([1-3])\. ([Gg])\b)", "tavriltags:RO|tavriltags:FORCESPELLOUT").overwrite(),
      groups(R"((?i)(?<![{L}0-9-])([1-3])(\. ?)(?:[Gg]('ere?|'eren|'erne))(?![{L}0-9-]))",
             {1, R"({ordinal:\1})"}, {2, " HYPHENSIGN "}),
      visit(R"((?<![{L}0-9-])([1-3])(\.)([Gg])(?![{L}0-9-]))", read_school_year),
  };
  // Marking comes after the rules because some of them write new ordinals: "2^3" becomes "2 i 3.
  // potens", whose "3." is still digits and a dot when mark_ordinals gets it.
  return mark_number_forms(mark_ordinals(run<rules>(expand_common_abbreviations(std::move(text)))));
}

Speechtext normalizer_da::normalize_addresses(Speechtext text) const {
  // Group 1 is empty and sits between the second and third digit, so filling it with a space turns
  // "2100 København" into "21 00 København". Without the CIT tag on the word behind it, the number
  // stays whole, as it may be an amount.
  static constexpr Rule rules[] = {
      // "2100 København" is said in two halves.
      groups(R"((?<![{L}0-9-,\.:])(?:DK-)?[0-9][0-9]()[0-9][0-9] ([{U}][{l}]+)(?![{L}0-9]))", {1, " "})
          .when([](const Hit& hit) { return hit.in().word_has_tag(hit.text(2), "(CIT)"); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
