/*
 * Rewrites English addresses so that compass letters, street types, house numbers, postcodes and
 * place abbreviations can be spoken. normalize_addresses first tests whether the text has any sign
 * of an address, then runs the street rules, the country abbreviations and the rules for "U.S."
 * and "U.N." one after another. Within the street rules, later patterns look for words and spaced
 * digits that earlier ones have written.
 */
#include "normalizer/en/addresses.h"
#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext read_streets_and_postcodes(const LanguageRules& language, Speechtext text) {
  // Compass letters are spelled out first, because the house number rules look for the full words:
  // "12345 N. Main" becomes "12345 North Main" and then "1 2 3 4 5 North Main". The rule for "Ave"
  // in turn looks for such spaced digits. Four digits are split in two unless they end in 00, so
  // "1234" gives "12 34" and "1200" stays.
  static constexpr Rule rules[] = {
      define("HOUSE", R"((?<![{L}\.0-9\:-])[0-9]{3,5})"),
      define("TYPE", R"(Ct|Cl|Rd|Ln|Cir|Sq|Trl|Ctr|Terr?|Rdg|Pkwy|Hwy|Ave|Dr)"),
      define("NUMBERED_STREET",
             R"([0-9]{3,5}( COLONTAGG |:)(th|st|nd|rd) ([Ss]t|[Ss]treet|{TYPE})(?![{L}0-9]))"),

      // "1200 N. 300th St"
      group1(R"({HOUSE} ([Nn][,\.]*) {NUMBERED_STREET})", "North"),
      group1(R"({HOUSE} ([Ww][,\.]*) {NUMBERED_STREET})", "West"),
      group1(R"({HOUSE} ([Ss][,\.]*) {NUMBERED_STREET})", "South"),
      group1(R"({HOUSE} ([Ee][,\.]*) {NUMBERED_STREET})", "East"),

      // "123 N. Main", "Elm St. N Oak"
      define("HOUSE_OR_TYPE", R"((?<![{L}\.0-9\:-])([0-9]{3,5}|([Ss]t|[Ss]treet|{TYPE})\.?,?))"),
      define("NAME_AHEAD", R"((?=[{U}][{l}]+|1st|2nd|3rd|[4-9]th|#[0-9]))"),
      whole(R"({HOUSE_OR_TYPE} [Nn][,\.]* {NAME_AHEAD})", R"(\1 North )"),
      whole(R"({HOUSE_OR_TYPE} [Ww][,\.]* {NAME_AHEAD})", R"(\1 West )"),
      whole(R"({HOUSE_OR_TYPE} [Ss][,\.]* {NAME_AHEAD})", R"(\1 South )"),
      whole(R"({HOUSE_OR_TYPE} [Ee][,\.]* {NAME_AHEAD})", R"(\1 East )"),
      whole(R"({HOUSE_OR_TYPE} (NE|ne)[,\.]* {NAME_AHEAD})", R"(\1 Northeast )"),
      whole(R"({HOUSE_OR_TYPE} (NW|nw)[,\.]* {NAME_AHEAD})", R"(\1 Northwest )"),
      whole(R"({HOUSE_OR_TYPE} (SE|se)[,\.]* {NAME_AHEAD})", R"(\1 Southeast )"),
      whole(R"({HOUSE_OR_TYPE} (SW|sw)[,\.]* {NAME_AHEAD})", R"(\1 Southwest )"),

      // House numbers: "1 2 3 4 5 North Main", "12 34 Oak Ridge Rd", but "1200 West Main"
      whole(
          R"((?<![{L}\.0-9\:-])([0-9])([0-9])([0-9])([0-9])([0-9]) (North|West|South|East) (?=[{U}][{l}]+|1st|2nd|3rd|[4-9]th))",
          R"(\1 \2 \3 \4 \5 \6 )"),
      whole(
          R"((?<![{L}\.0-9\:-])([0-9][0-9])(0[1-9]|[1-9][0-9]) (North|West|South|East) (?=[{U}][{l}]+|1st|2nd|3rd|[4-9]th))",
          R"(\1 \2 \3 )"),
      define("STREET_AHEAD", R"((?=[{U}][{l}]+( [{U}][{l}]+)? (St|{TYPE})\.?))"),
      whole(R"((?<![{L}\.0-9\:-])([0-9])([0-9])([0-9])([0-9])([0-9]) {STREET_AHEAD})", R"(\1 \2 \3 \4 \5 )"),
      whole(R"((?<![{L}\.0-9\:-])([0-9][0-9])(0[1-9]|[1-9][0-9]) {STREET_AHEAD})", R"(\1 \2 )"),

      // "N. Hollywood, CA 91601"
      define("PLACE", R"([{U}][{l}]+, ({K:stateabrDict}),? [0-9])"),
      group1(R"((?<![{L}])(N\.) {PLACE})", "North"),
      group1(R"((?<![{L}])(W\.) {PLACE})", "West"),
      group1(R"((?<![{L}])(S\.) {PLACE})", "South"),
      group1(R"((?<![{L}])(E\.) {PLACE})", "East"),
      group1(R"((?<![{L}])((NE|ne)\.?) {PLACE})", "Northeast"),
      group1(R"((?<![{L}])((NW|nw)\.?) {PLACE})", "Northwest"),
      group1(R"((?<![{L}])((SE|se)\.?) {PLACE})", "Southeast"),
      group1(R"((?<![{L}])((SW|sw)\.?) {PLACE})", "Southwest"),

      // "Ste. B", "Main St. North", "1 2 3 4 5 Main Ave."
      whole(R"((?<![{L}0-9\:\./-])Ste\.? ([{U}])(?![{L}0-9]))", R"(Suite \1)"),
      group1("(?<![{L}0-9])(?i)([Ss]t.?) (north|west|south|east)[{L}]*(?![{L}0-9])", "street"),
      group1(R"((?<![{L}0-9\.\:-])[0-9] [0-9] [0-9] [0-9] [0-9] [{U}][{l}]+ (Ave\.?)(?![{L}0-9]))", "Avenue"),

      // "Austin, TX 78701-2345", "Town 123 45"
      whole(
          R"(([{U}][{l}]+(?: [0-9]+)?[,:]? [A-Z][A-Z] [0-9][0-9][0-9] ?[0-9][0-9])-([0-9])([0-9])([0-9])([0-9])(?![{L}0-9\$£€-]))",
          R"(\1 \2 \3, \4 \5, )"),
      whole(
          R"(([{U}][{l}]+(?: [0-9]+)?[,:]? [A-Z][A-Z]) ([0-9])([0-9])([0-9]) ?([0-9])([0-9])(?![{L}0-9\$£€-]))",
          R"(\1, \2 \3, \4 \5 \6, )"),
      whole(R"(([{U}][{l}]+( [0-9]+)?[,:]?) ([0-9])([0-9])([0-9]) ([0-9])([0-9])(?![{L}0-9\$£€]))",
            R"(\1, \3 \4, \5 \6 \7, )"),
      group1(",(,+)", ""),
      group1(" ( +)", ""),
  };
  // A postcode with four extra digits is taken before the plain one, which refuses a hyphen behind
  // it. "Austin, TX 78701-2345" first becomes "Austin, TX 78701 2 3, 4 5, " and then "Austin, TX,
  // 7 8, 7 0 1, 2 3, 4 5, ". The last two rules of the table remove the doubled commas and blanks
  // that such replacements leave.
  return language.run<rules>(std::move(text));
}

Speechtext shorten_united(const LanguageRules& language, Speechtext text) {
  // The lookbehind keeps the U in place while its dot and the one behind S or N go: "U.S.-based"
  // becomes "US based", and "U.N. Security Council" becomes "UN Security Council". A dot is
  // dropped only if the text behind it shows that the phrase goes on.
  static constexpr Rule rules[] = {
      // "U.S.-based", "The U.S. Army.", "U.N. Security Council"
      whole(R"((?<=\bU)\.? ?([SN])\.-(?=[{L}][{L}]+))", R"(\1 )"),
      whole(R"((?<=\bU)\.? ?([SN])\.(?= [{U}][{l}]+[\.!\?]))", R"(\1)"),
      whole(R"((?<=\bU)\.? ?([SN])\. (([{U}][{l}]+)( and| of)?( [{U}][{l}]+)))", R"(\1 \2)"),
      whole(R"((^|\n|\A|\bthe |, )U\.? ?([SN])\.-?({K:usExpr})\b)", R"(\1 U\2 \3)"),
  };
  return language.run<rules>(std::move(text));
}

Speechtext normalizer_en::normalize_addresses(Speechtext text) const {
  // Group 2 is the abbreviation. The comma or dot behind it is required but stays in the text.
  static constexpr Rule rules[] = {
      // "Lyon, FR."
      groups(R"(([{U}][{l}]+, )({K:countrabrDict})(?=[,\.]))", {2, R"({countrabrDict:\2})"}).when(is_name),
  };
  // Text without a single digit standing alone, a compass letter, or one of the listed
  // abbreviations or state names is returned unchanged. A rule added to the tables is reached only
  // by text that passes this test, so its input may have to be added here.
  if (!finds(
          R"((?<![{L}0-9\.:-])(?i)([0-9]|N[EW]?|S[EW]?|[EW]|U\.? ?[SN]|Ste|[RD]|{K:stateabrDict}|{V:stateabrDict}|{K:countrabrDict})(?![{L}0-9]))",
          text))
    return text;
  text = read_streets_and_postcodes(*this, std::move(text));
  return shorten_united(*this, run<rules>(std::move(text)));
}

}  // namespace vxtts
