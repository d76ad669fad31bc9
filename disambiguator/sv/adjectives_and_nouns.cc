/*
 * Decides whether words such as "kort", "modern" or "planet" are nouns or adjectives here, and
 * whether some of the nouns are definite. This is the last pass of disambiguate_homographs, so a
 * tag from an earlier pass stands unless a row overwrites it. Some rows name the words of a phrase
 * outright. The others accept a wide range of neighbours and leave the decision to a test on the
 * tags of those neighbours, given through when.
 */
#include "disambiguator/sv/disambiguator_sv.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

using namespace wordtests;

// The list is anchored at its start only, so it tests how the word before "kort" begins: "spelar"
// fits through "spela" and "osäkert" through "o?säk". It is case-sensitive, so a capitalised
// "Spela" has to qualify by its tags.
bool is_a_card(const Hit& hit) {
  return has_tag(hit, 1, "(RO|PS)") || hit.has(1, "^(spela|stark|hög|o?säk|o?skriv|stark|ta|tog|skicka)");
}

// "i planet", "dessa planet": definite or not by the word before it.
bool is_object(const Hit& hit) {
  // Only the first tag counts, so a word that is a verb in a later reading doesn't fit. The
  // comparison with "i" is exact, and a capital "I" fails.
  return first_tag_is(hit, 1, "VB") || hit.text(1) == "i";
}
// A verb reading in any position rules the word out. One that is tagged both IND and DEF tells
// nothing and fails, unless it is also PS: an owner is enough by itself, as the noun behind it is
// tagged IND.
bool is_behind_indefinite(const Hit& hit) {
  return !has_tag(hit, 1, "VB") &&
         ((has_tag(hit, 1, "IND") && !has_tag(hit, 1, "DEF")) || has_tag(hit, 1, "PS"));
}
// Any IND reading rules the word out, so one with both IND and DEF leaves the noun undecided here
// as well. A word with PS and DEF passes this test too, but the row for is_behind_indefinite
// stands earlier and has decided by then.
bool is_behind_definite(const Hit& hit) {
  return !has_tag(hit, 1, "(VB|IND)") && has_tag(hit, 1, "DEF");
}

}  // namespace

Speechtext disambiguator_sv::read_adjectives_and_nouns(Speechtext text) const {
  // The fields between the bars belong to the groups in order, and an empty one leaves its group
  // alone. In "ett mycket bra kort", if "ett" can be DT, "mycket" is AB first and "bra" is JJ
  // first, "|||tavriltags:NN" passes over these three and tags "kort".
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // "kort"
      tag(R"({B}(?i)(?:ett) (kort)(?:(:|;|\.|,|!|\?|$|\z|\n)))", "tavriltags:NN"),
      tag("{B}(?i)(?:inom|så|för|hållas|hölls|helt|som|blev|blir?|är|vara?|d?en|denna) (kort){E}",
          "tavriltags:JJ"),
      tag("{B}(?i)(kort) (((och|eller) lång )?(sikt|tid)){E}", "tavriltags:JJ"),
      tag("{B}([{L}]+) (kort){E}", "|tavriltags:NN").when(is_a_card),
      tag("{B}(?i)(?:spela|skriv|ta|tog|skicka)(?:[{L}]+) (?:ett|flera|några|många|massor "
          "av|hundratals|två|tre|fyra|fem|sex|sju|åtta|nio|tio) (kort){E}",
          "tavriltags:NN"),
      tag("{B}(?i)(?:spela|skriv|ta|tog|skicka) (?:ett|flera|några|många|massor "
          "av|hundratals|två|tre|fyra|fem|sex|sju|åtta|nio|tio) (kort){E}",
          "tavriltags:NN"),

      // An adjective before a noun, a noun behind an adjective
      tag("{B}(?i)([{L}]+) ([{L}]+) ([{L}]+) (kort|fint|kolugn|tomt|frikativa|fasad|malt){E}",
          "|||tavriltags:NN")
          .when(both<any<1, DT>, both<first<2, AB>, first<3, JJ>>>),
      tag("{B}(?i)([{L}]+) ([{L}]+) (kort|fint|kolugn|tomt|frikativa|fasad|malt){E}", "||tavriltags:NN")
          .when(both<any<1, DT>, first<2, JJ>>),
      tag("{B}(?i)([{L}]+) (kort|fint|kolugn|tomt|frikativa|fasad|malt) ([{L}]+){E}", "|tavriltags:NN")
          .when(both<any<1, DT>, first<3, PP>>),
      tag("{B}(?i)([{L}]+) "
          "(modern|kort|slutet|vaken|fint|tomt|slagen|knuten|given|frikativa|fången|fallen|biten|malt) "
          "([{L}]+){E}",
          "|tavriltags:JJ")
          .when(both<first<1, DT>, first<3, NN>>),
      tag("{B}(?i)(modern|kort|slutet|vaken|fint|tomt|slagen|knuten|given|frikativa|fången|fallen|biten|malt)"
          " ([{L}]+){E}",
          "tavriltags:JJ")
          .when(first<2, NN>),
      tag("{B}(?i)(var|är) ([{L}]+) "
          "(modern|kort|slutet|vaken|fint|tomt|slagen|knuten|given|frikativa|fången|fallen|biten){E}",
          "||tavriltags:JJ")
          .when(any<1, AB_JJ>),
      tag("{B}(?i)(modern) ([{L}]+){E}", "tavriltags:NN").when(any<2, VB>),
      tag("{B}(?i)([{L}]+) "
          "(modern|kort|slutet|vaken|fint|tomt|slagen|knuten|given|frikativa|fången|fallen|biten|malt){E}",
          "|tavriltags:NN")
          .when(either<first<1, JJ>, any<1, PP>>),
      tag("{B}(?i)(modern|kort|slutet|vaken|fint|tomt|slagen|knuten|given|frikativa|fången|fallen|biten) "
          "([{L}]+){E}",
          "tavriltags:JJ")
          .when(first<2, NN>),
      tag("{B}(?i)(?i)(en) (fint|kolugn|tomt|frikativa|fasad) ([{L}]+){E}", "|tavriltags:NN")
          .when(either<no<first<3, NN>>, any<1, PC>>),
      tag("{B}(?i)ett (slutet|fint|tomt|malt){E}", "tavriltags:JJ").overwrite(),

      // Phrases
      tag("{B}(?i)de[nt]? [dh]är "
          "(essens|kön|värdens?|varan|orden|släkten|divan|planet|selen|banan|fasan|demon){E}",
          "tavriltags:NN,DEF"),
      tag("{B}(?i)sopa (banan){E}", "tavriltags:NN,DEF"),
      tag("{B}(?i)i (kön){E}", "tavriltags:NN,DEF"),
      tag("{B}(?i)(?:byta|byter|bytte?s?|ändra[rts]?|ändrades?|uppges?|uppgavs?|uppgivits?|ange[sr]?|angavs?|"
          "angivits?|angivas?|angetts?|problematisera[trs]?|problematiserades?|studera[rts]?|studerades?|"
          "demonstrera[rts]?|demonstrerades?|olika|samma|motsatt) (kön){E}",
          "tavriltags:NN,IND"),

      // The words beside it tell.
      tag("{B}(?i)en ([{L}]+) (essens|orden|släkten|divan|planet|banan|demon){E}", "|tavriltags:NN,IND")
          .when(first<1, JJ>),
      tag("{B}(?i)([{L}]+) (essens|orden|släkten|divan|planet|banan|demon){E}", "|tavriltags:NN,DEF")
          .when(first<1, PP>),
      tag("(?<![/{L}0-9-])(?i)([{L}0-9]+) "
          "(essens|kön|värdens?|varan|orden|släkten|divan|planet|selen|banan|demon){E}",
          "|tavriltags:NN,DEF")
          .when(is_object),
      tag("(?<![/{L}0-9-])(?i)([{L}0-9]+) "
          "(essens|kön|värdens?|varan|orden|släkten|divan|planet|selen|banan|demon){E}",
          "|tavriltags:NN,IND")
          .when(is_behind_indefinite),
      tag("(?<![/{L}0-9-])(?i)([{L}0-9]+) "
          "(essens|kön|värdens?|varan|orden|släkten|divan|planet|selen|banan|demon){E}",
          "|tavriltags:NN,DEF")
          .when(is_behind_definite),
      tag("{B}(?i)(essens|kön|värdens?|varan|orden|släkten|divan|planet|selen|banan|fasan|demon) ([{L}]+){E}",
          "tavriltags:NN,DEF")
          .when(first<2, NN>),
      tag("(?i)([{L}]+) (och|eller) "
          "(essens|kön|värdens?|varan|orden|släkten|divan|planet|selen|banan|fasan|demon){E}",
          "||tavriltags:NN,IND")
          .when(both<any<1, IND>, no<any<1, DEF>>>),
  };
  // Rows with overwrite correct earlier passes. In "ett tomt hus", read_phrases has made "tomt" a
  // noun because "hus" is near; the row for "ett" with "tomt" then sets JJ. Without overwrite the
  // noun would stay.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
