/*
 * Writes out French abbreviations and notations whose reading depends on what stands beside them.
 * expand_special_abbreviations runs the rules for words first, then those for numbers if the text
 * has a digit. Several rules only put a marker such as COLONTAGG between a stem and its ending,
 * where other steps can find it. Exponents are read last.
 */
#include "normalizer/common/digits.h"
#include "normalizer/fr/normalizer_fr.h"
#include "normalizer/fr/patterns.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "anc. maison"
void read_former(Hit& hit) {
  // The word behind "anc." decides: with "/F/" in its main tags it gets "ancienne", otherwise
  // "ancien".
  const bool is_feminine = hit.in().main_tags(hit.text(2)).find("/F/") != std::string::npos;
  hit.put(1, Speechtext(is_feminine ? "ancienne" : "ancien"));
}

// A range that doesn't rise may be a score.
bool is_time_range(const Hit& hit) {
  // Both times are counted in minutes. "8.30-9.45" gives 510 and 585 and is a range; "3.15-2.10"
  // gives 195 and 130 and is left alone, as are two equal times.
  const int first = to_int(hit[2]) * 60 + to_int(hit[4]);
  return first < to_int(hit[6]) * 60 + to_int(hit[8]);
}

void read_time_range(Hit& hit) {
  hit.put(3, ":");
  // "-" and " - " both contain the hyphen and become " à ", while " ou " and " et " are kept.
  // "8.30-9.45" becomes "8:30 à 9:45", with the colons that normalize_times reads.
  if (hit.has(5, "-")) hit.put(5, " à ");
  hit.put(7, ":");
}

// The last two rules split a word only if group 3 is a listed word ending. "ONG:s" and "ONGs" both
// become "ONG COLONTAGG s"; in the second the group for the colon is empty and just marks the
// place.
Speechtext read_words(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "Accueil > Produits", "ami(s)", "M/S Estonia", "& Co"
      whole("[«»]", "\""),
      group1("[{L}]{2,}( ?> ?)[{L}]{2,}", ", "),
      whole(R"((?<![{L}0-9\.-])([{L}]+)\((s)\)(?![{L}0-9]))", R"(\1\2)"),
      group1(R"((?<![{L}\.,])([Mm]/[Ss]) [{U}][{l}0-9]+(?![{L}]))", "MS"),
      whole(R"((?<![{L}\.-])&( )Co(?![{L}]))", R"(et\1Company)"),
      visit(R"((?i)(?<![{L}0-9,\.'-])(anc\.) ([{L}]+)(?![{L}0-9-]))", read_former),

      // "ONG:s", "ONGs"
      groups("(?<![{L}0-9])([{L}0-9]+)(:)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      groups("(?<![{L}0-9])([{U}]{2,})(:?)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
  };
  return language.run<rules>(std::move(text));
}

// The range "1er-3e" must get its " à " before the next rule puts COLONTAGG between digits and
// ending, since the range pattern wants the ending right behind the digits. An empty group marks a
// place to insert text, so "3mille" becomes "3 mille".
Speechtext read_beside_numbers(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("ENDING", french_ordinal_endings),
      define("BIG_NUMBERS", french_big_numbers),

      // "H 80 x L 120 x P 60 cm", "Port. 06 12 34 56 78", "tel 01 23 45 67 89"
      define("SIZE", "([0-9]+(?:,[0-9]+)?)"),
      whole(R"((?<![{L}0-9\.\:,-])H {SIZE} x L {SIZE} x P {SIZE} ([cdmk]?m)(?!([\.,:/-]\d|[{L}0-9:-])))",
            R"(\1 \4 de hauteur sur \2 \4 de largeur sur \3 \4 de profondeur)"),
      group1(R"((?<![{L}\.-])[Pp]ort(\.| ?:)[,;]? +(?:[0-9]))", "able"),
      group1(R"((?<![{L}/\.0-9:-])(?i)(tel)(?: *:? *)\d+(?!/))", "téléphone"),

      // "€10-20", "10-20€"
      define("AMOUNT", R"(([0-9]+(?:[0-9,\.]+)?))"),
      whole(R"((?<![{L}0-9])({K:currDict}){AMOUNT}(?:-| à ){AMOUNT}\b)", R"(\2 à \3 \1)"),
      whole(R"(\b{AMOUNT}(?:-| à ){AMOUNT}({K:currDict})(?![{L}0-9]))", R"(\1 à \2 \3)"),

      // "8.30-9.45", "lundi 8.30"
      define("HOUR", "([1-9]|0[1-9]|1[0-9]|2[0-4])"),
      visit(
          R"((?<![{L}0-9\$£€¥-])({HOUR}([\.:])([0-5][0-9])(-| - | ou | et | à ){HOUR}(\3)([0-5][0-9]))(?![{L}0-9\$£€¥-]))",
          read_time_range)
          .when(is_time_range),
      group1(
          R"((?<![{L}])(?:{K:dayDict}|{K:monthDict}) (?:[1-9]|0[1-9]|1[0-9]|2[0-4])(\.)[0-5][0-9](?![{L}0-9]))",
          ":"),

      // "1er-3e", "1er", "2-ème"
      group1(R"((?<![{L}])\d+:?(?:{ENDING})( *- *)\d+:?(?:{ENDING})(?![{L}0-9]))", " à "),
      group1(R"((?<![{L}])\d+([:-]?)(?:{ENDING})(?![{L}0-9]))", " COLONTAGG "),

      // "1m80"
      group1(R"((?<![{L}0-9,\.:/-])[1-9](m)[0-9]{2}(?!([\.,:/-]\d|[{L}0-9])))", " mètres "),

      // "abc12-def", "3mille"
      group1(R"((?<![{L}])[{L}]+()\d{1,4}-[{l}]+(?![{L}0-9]))", " HYPHENSIGN "),
      group1("[0-9]()(?:{BIG_NUMBERS})", " "),
  };
  return read_exponents(language, language.run<rules>(std::move(text)), " puissance ");
}

}  // namespace

Speechtext normalizer_fr::expand_special_abbreviations(Speechtext text) const {
  text = read_words(*this, std::move(text));
  // Each rule in the table of read_beside_numbers needs a digit, so text without one can leave
  // here.
  if (text.text().find_first_of("0123456789") == std::string::npos) return text;
  return read_beside_numbers(*this, std::move(text));
}

}  // namespace vxtts
