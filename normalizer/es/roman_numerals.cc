/*
 * Reads Roman numerals in Spanish text where a neighbouring word or ending shows that the letters
 * are a number. Names of rulers, parts of a work and events each have their rule, guarded by
 * is_numeral. The helpers replace the numeral by its value, and where an ordinal is meant they
 * mostly add the role RO with gender or number, which normalize_ordinals turns into an ending.
 */
#include "normalizer/common/roman_numerals.h"

#include "normalizer/es/normalizer_es.h"
#include "util/speechtext_edit.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// The list is placed inside group 1 of its rule, with the numeral as group 2, so a capture group
// added here would shift the numeral. "siglo" is in the list because centuries follow the same
// limit as rulers.
constexpr char regnal_names[] =
    "[Ss]iglo|Karl|Bahram|Michail|Childerich|Haakon|Ludwigs|Antigonos|Kleomenes|Artabanos|Hischam|Sesostris|"
    "Alexios|Josef|Veit|Seleukos|Albrecht|Adolf|Manuel|Domnus|Ottokar|Theodo|Theodor|Rutpert|Ludwig|Konrad|"
    "Heinrich|Otto|Lothar|Friedrich|Alfonso?|Rudolf|Maximilian|Ferdinand|Leopold|Joseph|Franz|Wilhelm|"
    "Richard|Harald|Eduard|Georg|Jakob|Pippin|Robert|Philipp|Amadeus|Juan|Carlos|Gregorio|Benedicto|Clemente|"
    "Inocencio|León|Pío|Bonifacio|Esteban|Alejandro|Urbano|Adriano|Pablo|Francisco|Fernando|Felipe|Luis|José|"
    "Amadeo|Alfonso|Sancho|Enrique|Pedro|Ramiro|Jaime|Martín|Guillermo|Alberto|Abdalá|Hamad|Jalifa|Sabah|"
    "Mohamed|Federico|Leopoldo|Rainiero|Adán|Husein|Hassan|Ricardo|Gordiano|Tétrico|Claudio|Constancio|"
    "Severo|Constantino|Valentiniano|Teodosio|Constante|Ramsés|Ptolomeo|Maximiliano|Napoleón|Eduardo|Jacobo|"
    "Isabel|Urraca|Juana|Berenguela|Petronila|Catalina|Blanca|Margarita|Beatriz|Victoria|María|Johann|Erik|"
    "Håkon|Olav|Knut|Magnus|Olaf|Sigurd|Øystein|Christian|Oskar|Sverker|Gustav|Waldemar|Sigismund|Siegfried|"
    "Horik|Christoph|Frederik|Jerobeam|Balduin|Amalrich|Hugo|Igor|Swjatoslaw|Jaropolk|Wladimir|Swjatopolk|"
    "Jaroslaw|Isjaslaw|Wsewolod|Mstislaw|Nikolaus|Alexander|Peter|Iwan|Fjodor|Alexei|Michael|Wassili|Dimitri|"
    "Juri|Andrej|Konstantin|Gordian|Tetricus|Constantius|Valentinian|Theodosius|Leo|Anastasius|Justin|"
    "Justinian|Tiberios|Benedikt|Paul|Johannes|Pius|Gregor|Clemens|Innozenz|Urban|Sixtus|Felix|Julius|"
    "Daerios|Ptolemaios|Mithridates|Maria|Elisabeth|Johanna|Isabella|Inge|Margarethe|Christina|Katharina";

// A single letter that is no small number stands for itself: "clase C".
template <int group>
bool is_numeral(const Hit& hit) {
  // A lone I, V or X still counts as a numeral, so "clase V" is read while "clase C" stays.
  return !hit.has(group, "^[CDLM]$") && !is_malformed_numeral(hit, group);
}

bool has_gender(const Hit& hit, int word, std::string_view gender) {
  return hit.in().main_tags(hit.text(word)).find(gender) != std::string::npos;
}

// Behind a noun: "Carlos primero", "parte primera"
void put_ordinal_behind(Hit& hit, int numeral, bool is_feminine) {
  // SIN makes mark_ending choose the full form, so "Carlos III" ends in "tercero" and not
  // "tercer".
  hit.put(numeral, setrole("(.+)", numeral_value(hit, numeral),
                           is_feminine ? "tavriltags:RO,F" : "tavriltags:RO,SIN", true));
}

// "Felipe sexto", "Alfonso trece", "siglo veinte"
void read_regnal_number(Hit& hit) {
  const Speechtext value = numeral_value(hit, 2);
  // Up to ten the number is an ordinal, above it a cardinal: "Felipe VI" gets the role for
  // "sexto", "Alfonso XIII" just 13. Ten itself is still an ordinal.
  if (to_int(match(value)) > 10) {
    hit.put(2, value);
  } else {
    put_ordinal_behind(hit, 2, has_gender(hit, 1, "/F/"));
  }
}

// Here the numeral is group 1 and the noun behind it group 2. "II República" gets the role RO,F if
// the lexicon has the noun as feminine, which leads to "segunda"; nouns not tagged as feminine go
// through numeral_ordinal.
void read_event(Hit& hit) {
  if (has_gender(hit, 2, "/F/")) {
    const char* role = has_gender(hit, 2, "/PLU/") ? "tavriltags:RO,F,PLU" : "tavriltags:RO,F";
    hit.put(1, setrole("(.+)", numeral_value(hit, 1), role, true));
  } else {
    hit.put(1, numeral_ordinal(hit, 1));
  }
}

// Replaces the numeral alone and keeps what follows: "XXI.ª" becomes "21.ª", a form that the
// pattern of read_ordinal_number accepts.
template <int group>
void read_value(Hit& hit) {
  hit.put(group, numeral_value(hit, group));
}

}  // namespace

Speechtext normalizer_es::expand_roman_numerals(Speechtext text) const {
  // NUMERAL takes any run of the seven letters, so the rules with it need is_numeral to sort out
  // malformed ones. The rule for names allows a hyphen behind the numeral, which END forbids.
  static constexpr Rule rules[] = {
      define("NAMES", regnal_names),
      define("ALONE", R"((?<![{L}0-9,:\.\/-]))"),
      define("NUMERAL", "([IVXLCDM]+)"),
      define("END", R"((?![{L}0-9\$£€-]))"),

      // "Alfonso XIII", "siglo XX", "capítulo II", "sección III"
      visit(R"({ALONE}({NAMES}) {NUMERAL}(?![{L}0-9\$£€]))", read_regnal_number).when(is_numeral<2>),
      visit("{ALONE}((?i)parte|sesión|páginas?|sección|columna|clase|estrofa|escena)\\.? {NUMERAL}{END}",
            [](Hit& hit) { put_ordinal_behind(hit, 2, true); })
          .when(is_numeral<2>),
      visit("{ALONE}((?i)acto|libro|volumen|tomo|capítulo|trimestre|apéndice|título|verso|artículo|anexos?)"
            "\\.? {NUMERAL}{END}",
            [](Hit& hit) { put_ordinal_behind(hit, 2, false); })
          .when(is_numeral<2>),

      // "XX congreso", "II República", "Papa Juan I"
      visit(
          R"((?<![{L}0-9,:\.\/-])([IVXLCDM]+) (?i)(conciertos?|congresos?|congresos|jornadas?|ferias?|festival|festivales|simposios?|certamen|certámenes|conferencias?|seminarios?|coloquios?|ciclos?|Juegos|dinastía|concurso|competición|trofeo|torneo|campeonato|edición|centenario|aniversario|homenaje|gala|carrera|marat[óo]|liga|encuentro|repúblicas?)(?![{L}0-9\$£€-]))",
          read_event)
          .when(is_numeral<1>),
      groups("{ALONE}([{U}][{l}]+) (I){END}", {2, "primero"}).when([](const Hit& hit) {
        // A lone "I" behind a capitalised word is a weak sign, so the word must be a proper name.
        // Names in the list above are already done by then.
        return hit.in().is_proper_name(hit.text(1));
      }),

      // "XXI.ª", "la V.ª", "el XIV de", but not "Dos" or "la V de"
      visit(R"({ALONE}{NUMERAL}\.?(º|ª|[oa]|er|os|as){END})", read_value<1>).when([](const Hit& hit) {
        // Endings in plain letters also fit ordinary words, as "Ver" is V and "er". Letters that
        // could be initials therefore count only with "º" or "ª".
        return is_numeral<1>(hit) && (!is_initials(hit, 1) || hit.has(2, "^(º|ª)$"));
      }),
      visit("{ALONE}(?:[Ee]l |[Ll]a ){NUMERAL} de{END}", read_value<1>).when([](const Hit& hit) {
        // There is no ending to confirm the numeral here, so letters that could be initials are
        // always left alone.
        return is_numeral<1>(hit) && !is_initials(hit, 1);
      }),
      visit("{ALONE}([Nn]acional) {NUMERAL}(?![{L}0-9\\$£€])", read_value<2>).when(is_numeral<2>),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
