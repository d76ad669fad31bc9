/*
 * Turns Roman numerals in German text into ordinals or plain numbers, depending on the words
 * around them. A ruler's name gives an ordinal with an article, a numeral with a dot between words
 * gives a bare ordinal, and a noun or heading gives a number. The names and titles are defined as
 * fragments at the top of the table, and the conditions in front of it sort out letters that
 * merely look like numerals.
 */
#include "normalizer/common/roman_numerals.h"

#include "normalizer/de/inflection.h"
#include "normalizer/de/normalizer_de.h"
#include "normalizer/de/regnal_names.h"

namespace vxtts {
namespace {

// "XIV", but not "D" or "XV".
bool is_regnal_number(const Hit& hit, int numeral) {
  // Refuses a lone C, D, L or M and pairs without an I, such as "XX" or "CD". A lone I, V or X can
  // pass, and so can "II", "IX" or longer numerals like "XVI", if they are well formed.
  return !hit.has(numeral, "(^[DCLM]$|^[XVLCDM][XVLCDM]$)") && !is_malformed_numeral(hit, numeral);
}

bool is_number_behind_noun(const Hit& hit) {
  // The word in front has to be recognised as a noun: if no stem is found, this rule leaves the
  // letters as they are.
  return !is_initials(hit, 2) && !is_malformed_numeral(hit, 2) &&
         !german_noun_stem(hit.in(), hit.speech(1)).empty();
}

// The ending goes to the ordinal's words later.
void read_dative(Hit& hit, const char* article) {
  // NUMERAL keeps its leading blank outside the group, so the article can be put right behind the
  // name: "Karl V" becomes "Karl dem", the ordinal and the marker for the dative "n".
  hit.put(2, Speechtext(article) + numeral_ordinal(hit, 2) + " ADDCHARn");
}

}  // namespace

Speechtext normalizer_de::expand_roman_numerals(Speechtext text) const {
  // The dative rules must stand before the nominative ones, which would also match "Karl V" inside
  // "mit Kaiser Karl V" and write "der" for "dem". Once a numeral is replaced, the later rules no
  // longer find it. The dot in "Ludwig XIV. war" goes first, because it would otherwise remain
  // behind the ordinal in mid-sentence.
  static constexpr Rule rules[] = {
      define("MEN", regnal_men),
      define("WOMEN", regnal_women),
      define("TITLES_OF_MEN", titles_of_men),
      define("TITLES_OF_WOMEN", titles_of_women),
      define("NUMERAL", R"( ([IVXLCDM]+)(?![{L}0-9\$£€-]))"),

      // "Ludwig XIV. war"
      group1(R"(\b(?:{MEN}|{WOMEN})'? [IVXLCDM]+(\.)(?= [{l}]))", ""),

      // "von Königin Elisabeth II", "mit Kaiser Karl V", "Ludwig XIV", "Katharina II"
      visit(R"(\b(?:[Vv]on|[Mm]it|[Uu]nter) (?:(?:{TITLES_OF_WOMEN}) )?((?:{WOMEN})'?){NUMERAL})",
            [](Hit& hit) { read_dative(hit, "der "); })
          .when([](const Hit& hit) { return is_regnal_number(hit, 2); }),
      visit(R"(\b(?:[Vv]on|[Mm]it|[Uu]nter) (?:(?:{TITLES_OF_MEN}) )?((?:{MEN})'?){NUMERAL})",
            [](Hit& hit) { read_dative(hit, "dem "); })
          .when([](const Hit& hit) { return is_regnal_number(hit, 2); }),
      visit(R"(\b((?:{MEN})'?){NUMERAL})",
            [](Hit& hit) { hit.put(2, Speechtext("der ") + numeral_ordinal(hit, 2)); })
          .when([](const Hit& hit) { return is_regnal_number(hit, 2); }),
      visit(R"(\b((?:{WOMEN})'?){NUMERAL})",
            [](Hit& hit) { hit.put(2, Speechtext("die ") + numeral_ordinal(hit, 2)); })
          .when([](const Hit& hit) { return is_regnal_number(hit, 2); }),

      // "im XIX. jahrhundertealten", "Kapitel XII"
      visit(R"((?<![{L}0-9\./;\:])(?:[{L}]+) ([IVXLCDM]+)\. (?:[{l}]+)(?![{L}0-9\$£€-]))",
            [](Hit& hit) { hit.put(1, numeral_ordinal(hit, 1)); })
          .when([](const Hit& hit) { return is_regnal_number(hit, 1); }),
      visit(R"((?<![{L}0-9\./;\:])([{U}][{l}]+) ([IVXLCDM]+)(?![{L}0-9\$£€]))",
            [](Hit& hit) { hit.put(2, numeral_value(hit, 2)); })
          .when(is_number_behind_noun),

      define("HEADING",
             "[Tt]eil|[Ss]ektion|[Nn]ummer|[Aa]usgabe|[Pp]aragraph|[Pp]aragraf|[Ss]eite|[Kk]apitel|[Aa]kt|["
             "Ss]zene|[Jj]ahr|[Bb]ild|[Aa]bschnitt|[Kk]olumne|[Ii]llustration|[Vv]ersion|[Aa]bteilung|[Kk]"
             "lasse|[Pp]unkt|[A]bsatz"),
      group1(R"(\b(?:{HEADING}) (I)\b)", "Eins"),
      group1(R"(\b(?:{HEADING}) (II)\b)", "Zwei"),
      group1(R"(\b(?:{HEADING}) (III)\b)", "Drei"),
      group1(R"(\b(?:[Nn]ummer|[Vv]olume)(\.? I)\b)", " 1"),
      group1(R"(\b(?:[Nn]ummer|[Vv]olume)(\.? +II)\b)", " 2"),
      group1(R"(\b(?:[Nn]ummer|[Vv]olume)(\.? +III)\b)", " 3"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
