/*
 * Rewrites Roman numerals in Dutch text as digits and prepares postcodes and road numbers for
 * reading. Numerals are accepted by their surroundings, such as a ruler's name, an ending "e" or a
 * heading. Those behind names or with "e" become a number followed by COLONTAGG and the ending, a
 * marker for later steps; those behind headings become a bare number.
 */
#include "normalizer/common/roman_numerals.h"

#include "normalizer/nl/normalizer_nl.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// Used inside a group that does not capture, so the numeral stays group 1. The blank that ends one
// of the string pieces belongs to "Juan Carlos", which runs on into the next piece.
constexpr char regnal_names[] =
    "Maria|Elisabeth|Johanna|Isabella|Margarethe|Christina|Katharina|Katarina|Catarina|Catharina|Karl|Karel|"
    "Carel|Charles|Ludwig|Lodewijk|Luis|Konrad|Conrad|Heinrich|Henry|Hendrik|Otto|Friedrich|Alfons|Rudolf|"
    "Albrecht|Maximilian|Ferdinand|Leopold|Joseph|Josef|Jozef|Franz|Wilhelm|Willem|Richard|Harald|Eduard|"
    "Georg|Jakob|Jacob|Pippin|Peppijn|Robert|Philipp|Filip|Filips|Floris|Amadeus|Juan "
    "Carlos|Johann|Erik|Olaf|Christian|Gustav|Sigismund|Siegfried|Christoph|Frederik|Frederick|Hugo|Igor|"
    "Wladimir|Vladimir|Nicolaas|Alexander|Peter|Iwan|Ivan|Fjodor|Alexej|Michael|Wassili|Dimitri|Juri|Andrej|"
    "Konstantin|Constantius|Valentinianus|Theodosius|Leo|Anastasius|Justin|Justinianus|Tiberius|Benedictus|"
    "Johannes Paulus|Pius|Gregorius|Clemens|Innozenz|Urbanus|Sixtus|Julius";

// The parameter is the number of the group that holds the numeral. Letters that may be initials,
// or that form no proper numeral, are left as they are.
template <int numeral>
bool is_plain_numeral(const Hit& hit) {
  return !is_initials(hit, numeral) && !is_malformed_numeral(hit, numeral);
}

// "1234 AB Utrecht": the digits one by one, but "duizend", then the letters.
void read_postcode(Hit& hit) {
  static constexpr Rule digits[] = {whole(R"((\d)(?=\d))", R"(\1 )")};
  // Round thousands stay in one piece so that they are read as one number. Otherwise "1234AB"
  // gives "1 2 3 4, AB,".
  const bool is_thousand = hit.has(1, "^[1-9]000$");
  hit.put(1, (is_thousand ? hit.speech(1) : hit.in().run<digits>(hit.speech(1))) + ", ");
  hit.tag(2, "tavriltags:FORCESPELLOUT");
  // Group 3 is the optional comma, so one comma results whether or not the text had one.
  hit.put(3, ",");
}

}  // namespace

Speechtext normalizer_nl::expand_roman_numerals(Speechtext text) const {
  // The possessive rule must come first, since the next one would also match "Willem II" in
  // "Willem II's" and leave the apostrophe behind. The rules for a lone "I" and "V" have no check
  // for initials and so still catch "Karel I" if is_plain_numeral turned it down.
  static constexpr Rule rules[] = {
      define("NAMES", regnal_names),
      define("ALONE", R"((?<![{L}0-9\$£€¥,:\.\/-]))"),
      define("END", R"((?![{L}0-9\$£€-]))"),

      // "Willem II's", "Lodewijk XIV", "XIXe", "Karel I", "Willem V"
      visit(R"(\b(?:{NAMES}) ([IVXLCDM]+)('?s){END})",
            [](Hit& hit) {
              // With the "s" put into group 2, "Willem II's" becomes "Willem de 2 COLONTAGG es".
              hit.put(1, Speechtext("de ") + numeral_value(hit, 1) + " COLONTAGG e");
              hit.put(2, "s");
            })
          .when(is_plain_numeral<1>),
      visit(R"(\b(?:{NAMES}) ([IVXLCDM]+){END})",
            [](Hit& hit) { hit.put(1, Speechtext("de ") + numeral_value(hit, 1) + " COLONTAGG e"); })
          .when(is_plain_numeral<1>),
      visit("{ALONE}(([IVXLCDM]+)e){END}",
            [](Hit& hit) { hit.put(1, numeral_value(hit, 2) + " COLONTAGG e"); })
          .when(is_plain_numeral<2>),
      group1("{ALONE}(?:Karel|Willem) (I){END}", "de 1 COLONTAGG e"),
      group1("{ALONE}(?:Karel|Floris|Willem) (V){END}", "de 5 COLONTAGG e"),

      // "Deel IV", "deel I"
      visit(R"(\b([Dd]eel|[Ss]essie|[Ss]ectie|[Nn]ummer|[Vv]olume) ([IVXLCDM]+)(?![{L}0-9\$£€]))",
            [](Hit& hit) { hit.put(2, numeral_value(hit, 2)); })
          .when([](const Hit& hit) { return hit.has(2, "^[IVX]$") || is_plain_numeral<2>(hit); }),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_nl::normalize_addresses(Speechtext text) const {
  // The postcode needs a capitalised word behind its letters, which keeps four digits before a
  // mere pair of capitals from matching. In the second rule the group is empty, so filling it
  // inserts a blank: "A12" becomes "A 12".
  static constexpr Rule rules[] = {
      visit(R"((?<![{L}0-9,:\.\/-])([0-9]{4}) ?([A-Z][A-Z])(,?) (?:'s-|[Dd]e )?[{U}][{L}]{2,}(?![{L}0-9]))",
            read_postcode),
      // "A12"
      group1(R"((?<![{L}0-9,:\.\/-])[{U}]()[0-9]{1,3}(?![{L}0-9]))", " "),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
