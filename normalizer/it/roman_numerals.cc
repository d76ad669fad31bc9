/*
 * Replaces Roman numerals by ordinals where the words around them show what they are: after a
 * ruler's name, before "secolo", or after a title and a capitalised word. The patterns take runs
 * of the numeral letters, and the conditions then refuse those that don't form a number. Only
 * read_regnal_number looks at gender, which it takes from the name directly before the numeral.
 */
#include "normalizer/common/roman_numerals.h"

#include "normalizer/it/normalizer_it.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// This is pattern text, spliced into a group as {NAMES}: "Alfonso?" has an optional o. An empty
// alternative would let the rule match without a name, and a capturing group in here would shift
// the numeral away from group 2. Order doesn't matter, as a blank must follow the name: "Theodor
// II" fails on "Theodo" and goes on to "Theodor".
constexpr char regnal_names[] =
    "Vittorio|Emanuele|Federico|Giulio|Innocenzo|Caterina|Benedetto|Carlo|Urbano|Clemente|Gregorio|Pio|"
    "Alessandro|Napoleone|Leone|Elisabetta|Alessio|Michele|Giuseppe|Alberto|Enrico|Alfonso|Massimiliano|"
    "Ferdinando|Leopoldo|Guglielmo|Riccardo|Edoardo|Giorgio|Giacomo|Filippo|Paolo|Costantino|Isabella|"
    "Giovanna|Bianca|Margherita|Beatrice|Vittoria|Maria|Cristiano|Gustavo|Sigismondo|Balduino|Vladimir|"
    "Valentiniano|Karl|Bahram|Michail|Childerich|Haakon|Ludwigs|Antigonos|Kleomenes|Artabanos|Hischam|"
    "Sesostris|Alexios|Josef|Veit|Seleukos|Albrecht|Adolf|Manuel|Domnus|Ottokar|Theodo|Theodor|Rutpert|"
    "Ludwig|Konrad|Heinrich|Otto|Lothar|Friedrich|Alfonso?|Rudolf|Maximilian|Ferdinand|Leopold|Joseph|Franz|"
    "Wilhelm|Richard|Harald|Eduard|Georg|Jakob|Pippin|Robert|Philipp|Amadeus|Juan|Carlos|Benedicto|Inocencio|"
    "León|Pío|Bonifacio|Esteban|Alejandro|Adriano|Pablo|Francisco|Fernando|Felipe|Luis|José|Amadeo|Sancho|"
    "Enrique|Pedro|Ramiro|Jaime|Martín|Guillermo|Abdalá|Hamad|Jalifa|Sabah|Mohamed|Rainiero|Adán|Husein|"
    "Hassan|Ricardo|Gordiano|Tétrico|Claudio|Constancio|Severo|Constantino|Teodosio|Constante|Ramsés|"
    "Ptolomeo|Maximiliano|Napoleón|Eduardo|Jacobo|Isabel|Urraca|Juana|Berenguela|Petronila|Catalina|Blanca|"
    "Margarita|Beatriz|Victoria|María|Johann|Erik|Håkon|Olav|Knut|Magnus|Olaf|Sigurd|Øystein|Christian|Oskar|"
    "Sverker|Gustav|Waldemar|Sigismund|Siegfried|Horik|Christoph|Frederik|Jerobeam|Balduin|Amalrich|Hugo|"
    "Igor|Swjatoslaw|Jaropolk|Wladimir|Swjatopolk|Jaroslaw|Isjaslaw|Wsewolod|Mstislaw|Nikolaus|Alexander|"
    "Peter|Iwan|Fjodor|Alexei|Michael|Wassili|Dimitri|Juri|Andrej|Konstantin|Gordian|Tetricus|Constantius|"
    "Valentinian|Theodosius|Leo|Anastasius|Justin|Justinian|Tiberios|Benedikt|Paul|Giovanni|Johannes|Pius|"
    "Gregor|Clemens|Innozenz|Urban|Sixtus|Felix|Julius|Daerios|Ptolemaios|Mithridates|Elisabeth|Johanna|Inge|"
    "Margarethe|Christina|Katharina|Luigi|Umberto|Francesco|Sisto";

bool is_numeral(const Hit& hit, int group) {
  // Rules out runs such as "VX", which the letter class alone would take.
  return !is_malformed_numeral(hit, group);
}

// "Elisabetta II" is "seconda".
void read_regnal_number(Hit& hit) {
  const bool is_feminine = hit.in().main_tags(hit.text(1)).find("/F/") != std::string::npos;
  // The feminine goes out with the roles RO and F, the ones that mark_ending among the ordinals
  // tests before it sets ":a".
  hit.put(2, is_feminine ? setrole("(.+)", numeral_value(hit, 2), "tavriltags:RO,F", false)
                         : numeral_ordinal(hit, 2));
}

}  // namespace

Speechtext normalizer_it::expand_roman_numerals(Speechtext text) const {
  // The lookahead after the numeral keeps "Carlo Magno" from being read as "Carlo M". In "Vittorio
  // Emanuele II" the match starts at "Emanuele", as no numeral follows "Vittorio".
  static constexpr Rule rules[] = {
      define("NAMES", regnal_names),
      define("ALONE", R"((?<![{L}0-9,:\.\/-]))"),

      // "Vittorio Emanuele II", "XX secolo", "secolo XX", "papa Formoso II"
      visit(R"({ALONE}({NAMES}) ([IVXLCDM]+)(?![{L}0-9\$£€]))", read_regnal_number).when([](const Hit& hit) {
        return is_numeral(hit, 2);
      }),
      visit("{ALONE}([IVXLCDM]+) secolo(?![{L}0-9])", [](Hit& hit) { hit.put(1, numeral_ordinal(hit, 1)); })
          .when([](const Hit& hit) { return is_numeral(hit, 1); }),
      visit(R"({ALONE}(?i:papa|re|regina|principe|principessa) [{U}][{l}]+ ([IVXLCDM]+)(?![{L}0-9\$£€-]))",
            [](Hit& hit) { hit.put(1, numeral_ordinal(hit, 1)); })
          .when([](const Hit& hit) { return !is_initials(hit, 1) && !has_malformed_numeral(hit, 1); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
