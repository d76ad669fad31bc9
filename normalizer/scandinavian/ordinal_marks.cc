/*
 * Finds numbers whose dot makes them ordinals, and then removes that dot where it does not also
 * end a sentence. The first table gives such numbers the role "tavriltags:RO"; the second looks at
 * that role and at what follows the dot. The role outlives the dot: normalize_ordinals reads a
 * number without an ending as an ordinal when it carries the role. In "i 3. etasje" the 3 is
 * tagged, loses its dot because a small letter follows, and is later read as "third".
 */
#include "normalizer/names.h"
#include "normalizer/scandinavian/normalizer_scandinavian.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// One alternation for the REGNAL_NAMES fragment, so an entry may use pattern syntax, as "Alfonso?"
// does. The order of the names does not matter: the rule wants a blank or an apostrophe behind the
// name, so a shorter name that matches first is given up for the longer one.
constexpr char regnal_names[] =
    "Karl|Carl|Haakon|Johann|Erik|Eirik|Kristoffer|Valdemar|Harald|Håkon|Olav|Knut|Magnus|Olaf|Sigurd|"
    "Waldemar|Inge|Edvard|Elisabeth|Elizabeth|Henrik|Henri|Margrethe|Margrete|Beatrix|Christian|Kristian|"
    "Oskar|Oscar|Sverker|Gustav|Sigismund|Ludwigs|Antigonos|Kleomenes|Artabanos|Hischam|Sesostris|Alexios|"
    "Josef|Veit|Seleukos|Albrecht|Adolf|Manuel|Domnus|Ottokar|Theodo|Theodor|Rutpert|Ludwig|Konrad|Heinrich|"
    "Otto|Lothar|Friedrich|Alfonso?|Rudolf|Maximilian|Ferdinand|Leopold|Joseph|Franz|Wilhelm|Richard|Eduard|"
    "Georg|Jakob|Pippin|Robert|Philipp|Amadeus|Juan "
    "Carlos|Øystein|Siegfried|Horik|Christoph|Frederik|Jerobeam|Balduin|Amalrich|Hugo|Igor|Swjatoslaw|"
    "Jaropolk|Wladimir|Swjatopolk|Jaroslaw|Isjaslaw|Wsewolod|Mstislaw|Nikolaus|Nikolas|Alexander|Peter|Iwan|"
    "Fjodor|Alexei|Michael|Bahram|Michail|Wassili|Dimitri|Juri|Andrej|Konstantin|Gordian|Tetricus|"
    "Constantius|Valentinian|Theodosius|Leo|Anastasius|Justin|Justinian|Tiberios|Johannes "
    "Paul|Benedikt|Paul|Johannes|Pius|Gregor|Clemens|Innocens|Urban|Sixtus|Felix|Julius|Daerios|Ptolemaios|"
    "Mithridates|Albert|Felipe|Aleksander|Abdullah|Letsie|Mohammed|Mswati|Stefan|Klemens|Marcellus|Hadrian|"
    "Callistus|Eugenius|Bonifatius|Celestin|Honorius|Lucius|Johan";

// The group is a template argument so that the function takes nothing but the hit and can be
// passed to when() as it is.
template <int number>
bool is_ordinal(const Hit& hit) {
  return hit.has_role(number, "tavriltags:RO");
}

// Both limits belong to the range. It keeps "den 1990." a year at the end of a sentence, while
// "den 3." becomes an ordinal.
bool is_year(const Hit& hit, int number) {
  return to_int(hit[number]) >= 1300 && to_int(hit[number]) <= 2100;
}

// A word that ends a sentence, not an abbreviation.
bool is_last_word(const Hit& hit) {
  if (!hit.is_key("word full", 1)) return false;
  // One dictionary is enough to reject the word, so a full word that is also an abbreviation
  // counts as an abbreviation, and its dot does not end the sentence.
  for (const char* abbreviations : {"dotDict", "abrCSN", "abrNCS", "abrWM"}) {
    if (hit.is_key(abbreviations, 1)) return false;
  }
  return true;
}

// Whether the sentence goes on behind an ordinal and its dot.
bool goes_on(const Hit& hit) {
  // Group 3 is the word behind the dot. A word in small letters, initials, a name or title, a noun
  // or an unknown word lets the sentence go on. Any other capitalized word is taken as the start
  // of a new sentence, and the dot stays.
  if (!is_ordinal<1>(hit)) return false;
  const std::string_view word = hit.text(3);
  return hit.has(3, R"(^([{U}]\.[{U}]|[{l} ]+$))") || is_name_or_title(hit.in(), word) ||
         hit.in().main_tags(word).find("/NN/") != std::string::npos || is_unknown_word(hit.in(), word);
}

}  // namespace

Speechtext normalizer_scandinavian::mark_ordinals(Speechtext text) const {
  // The roles are listed by group with a bar between them; in "|tavriltags:RO" the first group
  // gets none. This table leaves the dots in place, since its own patterns and those of the next
  // table look for them.
  static constexpr Rule marks[] = {
      define("REGNAL_NAMES", regnal_names),
      define("CENTURY", "(?!)"),
      define("COUNTED", "(?!)"),
      define("TO", ""),
      define("AND", ""),
      define("OR", ""),

      // "Haakon 7."
      groups(R"((?i)(?<![{L}0-9/:])(?:{REGNAL_NAMES})'? ([1-9]|[1234][0-9]|50)\.(?![{L}0-9-]))",
             {1, R"(den {ordinal:\1})"}),

      // "1., 2. og 3.", "3. til 5.", "17. mai", "19. århundre", "den 3.", "2. verdenskrig"
      define("NO_WORD", "(?!([{L}0-9/_-]|[:'][{L}]))"),
      tag(R"((?<![{L}0-9-]|[0-9]\., )((?:[0-9]+\., )+)([0-9]+)\.,?(?: {AND} | {OR} | samt )([0-9]+)\.{NO_WORD})",
          "tavriltags:RO|tavriltags:RO|tavriltags:RO")
          .overwrite(),
      tag(R"((?<![{L}0-9-])([0-9]+)\.\(?(?: {TO} | {AND} | {OR} | samt |-| - )([0-9]+)\.{NO_WORD})",
          "tavriltags:RO|tavriltags:RO")
          .overwrite(),
      tag(R"(([0-9]+)\. ([{U}][{l}]+)(?![{L}0-9]))", "tavriltags:RO").overwrite().when([](const Hit& hit) {
        // A capital behind the dot may begin a sentence, so in this rule nothing but a month or a
        // word for a century makes the number an ordinal.
        return hit.is_key("monthDict", 2) || hit.has(2, "{CENTURY}");
      }),
      tag(R"(\b[Dd]en ([0-9]+)\.(?![{L}0-9]))", "tavriltags:RO").overwrite().when([](const Hit& hit) {
        return !is_year(hit, 1);
      }),
      tag(R"((?<![{L}0-9-])([0-9]+)\. (?i:{COUNTED})\b)", "tavriltags:RO").overwrite(),

      // "3.-klasse"
      groups(R"((?i)(?<![{L}0-9-])([0-9]+)(\.-)([{l}]+)(?![{L}0-9]))", {1, R"({ordinal:\1})"},
             {2, " HYPHENSIGN "})
          .when([](const Hit& hit) { return !hit.is_key("monthDict", 3); }),

      // "Han kom. 3. mann", "i 3. etasje"
      tag(R"((?<![{L}0-9\./;\:-])([{L}]+)\. ([0-9]+)\.(?![{L}0-9]))", "|tavriltags:RO")
          .overwrite()
          .when(is_last_word),
      tag(R"((?<![{L}0-9-])(?:[{L}]+) ([0-9]+)\. (?:[{l}]+)(?![{L}0-9]))", "tavriltags:RO").overwrite(),
  };
  // Inside a marked sentence the dot is not needed to find the end, so it goes behind any tagged
  // number whatever follows.
  static constexpr Rule dots_in_ssml_sentence[] = {
      groups(R"((?<![{L}0-9-])([0-9]+)(\.)(?![{L}0-9]))", {2, ""}).when(is_ordinal<1>),
  };
  // Here the dot may be the end of a sentence as well. It is dropped when the sentence goes on,
  // behind an opening quote or bracket, and when a second dot before the line break remains to
  // close the sentence. The last rule covers the end of the text and punctuation, but leaves the
  // dot before a capital, a digit or a line break.
  static constexpr Rule dots[] = {
      define("TO", ""),
      group1(R"((?i)(?:! |\? |\. |: |; |, |\n|\A|^)[0-9]+(\. - )[0-9])", " {TO} "),
      define("NUMBER", R"((?<![{L}0-9-])([0-9]+)(\.))"),
      groups(R"({NUMBER}[,;]? +([{U}][{l}0-9]+|[{U}]\.[{U}]|[{l}]+)\b)", {2, ""}).when(goes_on),
      groups(R"(["'\(\{\[]([0-9]+)(\.))", {2, ""}).when(is_ordinal<1>),
      groups(R"({NUMBER}\.\n)", {2, ""}).when(is_ordinal<1>),
      groups(R"({NUMBER}(?!( ?[{U}0-9\n]|[{L}0-9])))", {2, ""}).when(is_ordinal<1>),
  };
  // The tags must be set first, because the tables for dots test them.
  text = run<marks>(std::move(text), words().others);
  return text.in_ssml_sentence() ? run<dots_in_ssml_sentence>(std::move(text))
                                 : run<dots>(std::move(text), words().others);
}

}  // namespace vxtts
