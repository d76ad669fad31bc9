/*
 * Replaces Roman numerals in French text by numbers where their surroundings show that they are
 * numerals. expand_roman_numerals first tidies forms such as "XIX e siècle", then reads numerals
 * behind names, with ordinal endings, before "siècle" and behind headings. The rules run in order
 * on the text that earlier ones left, so the tidying has to come first.
 */
#include "normalizer/common/roman_numerals.h"

#include "normalizer/fr/normalizer_fr.h"
#include "normalizer/fr/patterns.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Rulers and popes, as a pattern.
constexpr char regnal_names[] =
    "Maria|Elisabeth|Johanna|Isabella|Margarethe|Christina|Katharina|Katarina|Catarina|Catharina|"
    "Karl|Karel|Carel|Charles|Ludwig|Lodewijk|Lo?uis|Konrad|Conrad|Heinrich|Henry|Hendrik|Otto|"
    "Friedrich|Alfons|Rudolf|Albrecht|Maximilian|Ferdinand|Leopold|Joseph|Josef|Jozef|Franz|Wilhelm|"
    "Willem|Richard|Harald|Eduard|Georg|Georges?|Jakob|Jacob|Pippin|Peppijn|Robert|Philipp|Filip|"
    "Filips|Floris|Amadeus|Juan Carlos|Johann|Erik|Olaf|Christian|Gustav|Sigismund|Siegfried|"
    "Christoph|Frederik|Frederick|Hugo|Igor|Wladimir|Vladimir|Nicolaa?s|Alexander|Alexandre|Peter|"
    "Iwan|Ivan|Fjodor|Alexej|Michael|Wassili|Dimitri|Juri|Andrej|Konstantin|Constantius|"
    "Valentinianus|Theodosius|L[ée]on?|Anastasius|Justin|Justinianus|Tiberius|Benedictus|"
    "Johannes Paulus|Pius|Gregorius|Clemens|Innozenz|Urbanus|Sixtus|Julius|Napol[ée]on|Lothaire|"
    "Alphonse";

// Words such as "Les" also look like a numeral with an ending, here "L" and "es". The word list
// keeps those it holds from being converted.
template <int word>
bool is_listed(const Hit& hit) {
  return hit.in().dict("word full").contains(hit.text(word));
}

template <int numeral>
bool is_plain_numeral(const Hit& hit) {
  return !is_initials(hit, numeral) && !is_malformed_numeral(hit, numeral);
}

// The group number is a template argument, so that one function serves rules with the numeral in
// group 1 or 2 and can still be named in a constexpr table.
template <int numeral>
void read_numeral(Hit& hit) {
  hit.put(numeral, numeral_value(hit, numeral));
}

// "xixe siècle"
void read_century(Hit& hit) {
  // The pattern allows small letters, so "xix" is put in capitals before it is converted. Only the
  // numeral is replaced: "xixe siècle" becomes "19e siècle", and the ending is still there for
  // normalize_ordinals.
  hit.put(1, hit.in<normalizer_general>().roman_to_number(uppercase(hit.speech(1))));
}

}  // namespace

// The last three rules catch headings with a period, which the general heading rule doesn't match:
// "Acte. II" becomes "Acte 2".
Speechtext normalizer_fr::expand_roman_numerals(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ENDING", french_ordinal_endings),
      define("NAMES", regnal_names),
      define("HEADING",
             "acte|partie|session|numéro|page|fichier|volume|section|chapitre|colonne|classe|trimestre|"
             "appendice|titre|couplet|strophe|scène"),
      define("ALONE", R"((?<![{L}0-9,:\.\/-]))"),
      define("END", R"((?![{L}0-9\$£€-]))"),

      // "XIX e siècle", "XIX°siècle"
      group1("{ALONE}[IVXLCDMivxlcdm]+( )(?:{ENDING}) siècle{END}", ""),
      group1("°()siècle{END}", " "),
      group1("{ALONE}[IVXLCDM]+(°){END}", "e"),

      // "François I", "Louis XV"
      groups("{ALONE}([{U}][{l}]+) (I){END}", {2, "premier"}).when([](const Hit& hit) {
        // The pattern asks only for a capital letter, which the first word of a sentence has too,
        // so the name is looked up.
        return hit.in().is_proper_name(hit.text(1));
      }),
      visit("{ALONE}({NAMES}) ([VXI]|XV){END}", read_numeral<2>),

      // "XIXe", "le Ve", "xixe siècle", "Ier", "le XIV de"
      define("ORDINAL", "(([IVXLCDM]+)(?: COLONTAGG )?(?:{ENDING}))"),
      visit("{ALONE}{ORDINAL}{END}", read_numeral<2>).when([](const Hit& hit) {
        // Group 1 is the numeral with its ending, group 2 the numeral alone. For "XIXe" the word
        // list is asked about "XIXe", but only "XIX" is checked as a numeral and replaced.
        return is_plain_numeral<2>(hit) && !is_listed<1>(hit);
      }),
      visit("{ALONE}(?:[Ll][ae] ){ORDINAL}{END}", read_numeral<2>).when([](const Hit& hit) {
        // Behind "le" or "la" the numeral isn't checked for initials or a malformed form; only the
        // word list can stop it.
        return !is_listed<1>(hit);
      }),
      visit(R"({ALONE}([IVXLCDMivxlcdm]+)(?: COLONTAGG )?(?:{ENDING})? (?=siècle\b))", read_century),
      group1(R"({ALONE}(I)(?: COLONTAGG )?er(?!([{L}0-9]|[ /-]\d)))", "1"),
      visit("{ALONE}(?:[Ll][ae] )([IVXLCDM]+) de{END}", read_numeral<1>),

      // "Henri IV", "chapitre XII", "Acte. II"
      visit("{ALONE}([{U}][{l}]+|{HEADING}|an|niveaux?|série) ([IVXLCDM]+){END}", read_numeral<2>)
          .when([](const Hit& hit) {
            // Group 1 may be any capitalized word, so it has to be a proper name, as in "Henri
            // IV", or a heading in small or capital letters.
            return is_plain_numeral<2>(hit) && (hit.in().is_proper_name(hit.text(1)) ||
                                                hit.has(1, "^(?i)(?:{HEADING}|an|niveaux?|série)$"));
          }),
      group1(R"({ALONE}(?i:{HEADING})(\.? I)\b)", " 1"),
      group1(R"({ALONE}(?i:{HEADING})(\.? II)\b)", " 2"),
      group1(R"({ALONE}(?i:{HEADING})(\.? III)\b)", " 3"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
