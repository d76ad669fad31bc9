/*
 * Adds finer grammatical roles to Norwegian words whose form is ambiguous: number, case,
 * definiteness, mood and, for a few words, the word class itself. Most rows pair a pattern with a
 * test on the tags of the captured words, while one row hands its match to a function that picks
 * between definite and indefinite. Some rows build on others, above all the present-tense row,
 * which looks for an imperative role set earlier in the same table. The rows must therefore keep
 * their order.
 */
#include "disambiguator/nb/disambiguator_nb.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// The ending alone would let in nouns such as "baker", and the tag alone would let in other verb
// forms, so both are required. A secondary VB tag is enough. Both the rows that set the imperative
// and the one that turns it back to present tense depend on this test, which keeps them in step.
bool is_verb_in_er(const Hit& hit) {
  return hit.has(1, "er$") && has_tag(hit, 1, "VB");
}
// The possessives are listed by name so that they count even without a DT tag. Case is ignored
// there, so "Min" at the start of a sentence works too.
bool is_determined(const Hit& hit) {
  return has_tag(hit, 1, "DT") || hit.has(1, "^(?i)(min|din|hans|hennes|deres|vår)$");
}

// "så planet", "i essens", "en planet", "den nova"
void read_form(Hit& hit) {
  // The comparison with "i" is exact, so a capital "I" goes on to the tag tests below. A word that
  // is first of all a verb, like "så" in "så planet", leads to the definite form.
  if (first_tag_is(hit, 1, "VB") || hit.text(1) == "i") {
    hit.tag(2, "tavriltags:NN,DEF");
  } else if (has_tag(hit, 1, "VB")) {
    // Here VB is a secondary tag, so the word before is itself ambiguous and no form is chosen.
    // This check must follow the one for the first tag, or it would catch those words too.
    return;
  } else if ((has_tag(hit, 1, "IND") && !has_tag(hit, 1, "DEF")) || has_tag(hit, 1, "PS")) {
    // "en planet" is indefinite. A PS tag is sufficient alone, even next to DEF, because this
    // branch is tried before the definite one.
    hit.tag(2, "tavriltags:NN,IND");
  } else if (!has_tag(hit, 1, "IND") && has_tag(hit, 1, "DEF")) {
    // "den nova" is definite. A word with both IND and DEF, or with neither and no PS, adds no
    // role.
    hit.tag(2, "tavriltags:NN,DEF");
  }
}

}  // namespace

// The nouns in -er are listed twice, once directly after the determiner and once with an adjective
// between, so a new noun belongs in both lists. The present-tense row overwrites an imperative
// when "så" follows after at most four further words. In "Kommer han, så går vi.", "Kommer" first
// becomes IMP because a pronoun follows; then "så" is found one word later and the role changes to
// PRS.
Speechtext disambiguator_nb::read_word_forms(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // Nouns in -er after a singular determiner or possessive
      tag("{B}(?i)(?:en|et|min|mitt|din|ditt|sin|sitt|vårt?|ert?|denne|dette) "
          "([a-zåæø]+bokhandlers?|baksters?|blomsters?|[a-zåæø]+handlers?|fighters?|frisers?|gallers?|"
          "handlers?|heders?|ilders?|jegers?|kammers?|klammers?|klavers?|klinkers?|koblers?|koggers?|kvekers?"
          "|leders|lekters?|makkers?|maners?|maurers?|morters?|mudders?|mutters?|nevers?|panters?|passasjers?"
          "|pendlers?|pioners?|plasters?|pullers?|raksters?|reksters?|saksers?|seders?|seiers?|silders?|"
          "sladders?|slummer|snekkers?|spikers?|styvers?|sutters?|svindlers?|synders?|tapers?|tapes?|tynners?"
          "|tyrkers?|tømmers?|varslers?|ånders?){E}",
          "tavriltags:NN,SIN"),
      tag("{B}(en|et|min|mitt|din|ditt|sin|sitt|vårt?|ert?|denne|dette) ([{L}]+) "
          "([a-zåæø]+bokhandlers?|baksters?|blomsters?|[a-zåæø]+handlers?|fighters?|frisers?|gallers?|"
          "handlers?|heders?|ilders?|jegers?|kammers?|klammers?|klavers?|klinkers?|koblers?|koggers?|kvekers?"
          "|leders|lekters?|makkers?|maners?|maurers?|morters?|mudders?|mutters?|nevers?|panters?|passasjers?"
          "|pendlers?|pioners?|plasters?|pullers?|raksters?|reksters?|saksers?|seders?|seiers?|silders?|"
          "sladders?|slummer|snekkers?|spikers?|styvers?|sutters?|svindlers?|synders?|tapers?|tapes?|tynners?"
          "|tyrkers?|tømmers?|varslers?|ånders?){E}",
          "||tavriltags:NN,SIN")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "JJ"); }),

      // The words leder, rokka, trossa and tippa after a plural determiner
      tag("{B}(?i)(?:mine|dine|sine|våre|ere|disse|flere) (leders?|rokka|trossa|tippa){E}",
          "tavriltags:NN,PLU"),
      tag("{B}(mine|dine|sine|våre|ere|disse|flere|deres|mange) ([{L}]+) (leders?|rokka|trossa|tippa){E}",
          "||tavriltags:NN,PLU")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "JJ") && has_tag(hit, 2, "PLU"); }),

      // The words struts, boks, kors and lens
      tag(R"({B}(?i)(struts|boks|kors)(?= \(|:|;|\.|,|!|\?|$))", "tavriltags:NN,NOM"),
      tag("{B}(?i)et (lens){E}", "tavriltags:NN,NOM"),
      tag("{B}(?i)(?:slå|pumpe) (lens){E}", "tavriltags:NN,NOM"),
      tag("{B}(?i)(struts|boks|kors) ([{L}]+){E}", "tavriltags:NN,NOM").when([](const Hit& hit) {
        // Before a noun or an adjective these words in -s could be genitives, so they are marked
        // nominative just when something else follows, as in "kors av".
        return !first_tag_is(hit, 2, "NN") && !first_tag_is(hit, 2, "JJ");
      }),
      tag("{B}(lens) ([{L}]+){E}", "tavriltags:NN,GEN").when([](const Hit& hit) {
        // The reverse of the test above: a following noun or adjective is what makes "lens" a
        // genitive.
        return first_tag_is(hit, 2, "NN") || first_tag_is(hit, 2, "JJ");
      }),

      // An imperative, if the sentence is no question
      tag("^([{L}]+)[!.]$", "tavriltags:IMP").when([](const Hit& hit) {
        // With no neighbour to consult, the word itself has to decide. The pattern demands "!" or
        // ".", so "Kommer?" does not get this far.
        return is_verb_in_er(hit) || hit.has(1, "^(?:seg|sin|et)$");
      }),
      tag("^([{L}]+) ([{L}]+)[^?]*$", "tavriltags:IMP").when([](const Hit& hit) {
        return is_verb_in_er(hit) && first_tag_is(hit, 2, "(NN|PN|AB|DT)");
      }),
      tag("^(?i)(seg|sin|et) ([{L}]+)[^?]*$", "tavriltags:IMP").when([](const Hit& hit) {
        // Nouns are left out here, unlike in the row above, because "Et hus" and "Sin bil" begin
        // with an article or a possessive.
        return first_tag_is(hit, 2, "(PN|AB|DT)");
      }),
      tag("^([{L}]+)[^/{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,4}så(?![/{L}0-9])", "tavriltags:PRS")
          .overwrite()
          .when([](const Hit& hit) { return is_verb_in_er(hit) && hit.has_role(1, "tavriltags:IMP"); }),
      tag(R"({B}(?i)(gled) (?:dere|deg)(?= \(|:|;|\.|,|!|$))", "tavriltags:IMP"),

      // The words bor and lekte
      tag("{B}(?i)([{L}]+) (?:en|min|din|deres|vår|hennes|hans|sin) (bor){E}", "|tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "VB"); }),
      tag("{B}(?i)(?:en|min|din|deres|vår|hennes|hans) (bor) ([{L}]+){E}", "tavriltags:NN")
          .when([](const Hit& hit) { return !has_tag(hit, 2, "(PP|AB)"); }),
      tag("{B}(?i)([{L}]+) (bor){E}", "|tavriltags:VB").when([](const Hit& hit) {
        // "mannen bor" gives the verb. A word in -s may be a genitive, as in "mannens bor", where
        // "bor" is a thing owned.
        return first_tag_is(hit, 1, "NN") && !hit.has(1, "s$");
      }),
      tag("{B}(?i)([{L}]+) (lekte|bor){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?i)(lekte|bor) ([{L}]+){E}", "tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "VB");
      }),

      // The words vekt, hest, malt and fallen
      tag("{B}(?i)([{L}]+) ([{L}]+) ([{L}]+) (vekt|hest|malt){E}", "|||tavriltags:NN")
          .when([](const Hit& hit) {
            // Handles an adverb before the adjective, as in "en svært tung vekt"; the word to tag
            // is then group 4.
            return has_tag(hit, 1, "DT") && first_tag_is(hit, 2, "AB") && first_tag_is(hit, 3, "JJ");
          }),
      tag("{B}(?i)([{L}]+) ([{L}]+) (vekt|hest|malt){E}", "||tavriltags:NN").when([](const Hit& hit) {
        // The same phrase without the adverb, now also after a possessive: "hans tunge vekt".
        return is_determined(hit) && first_tag_is(hit, 2, "JJ");
      }),
      tag("{B}(?i)([{L}]+) (vekt|hest|malt) ([{L}]+){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // A preposition or verb afterwards shows that the noun phrase is complete, as in "hans
        // vekt er".
        return is_determined(hit) && first_tag_is(hit, 3, "(PP|VB)");
      }),
      tag("{B}(?i)([{L}]+) (vekt|hest|fallen|malt) ([{L}]+){E}", "|tavriltags:JJ").when([](const Hit& hit) {
        // A noun afterwards means the word describes it: in "en malt vegg", "malt" becomes an
        // adjective.
        return first_tag_is(hit, 1, "DT") && first_tag_is(hit, 3, "NN");
      }),
      tag("{B}(?i)(vekt|hest|fallen|malt) ([{L}]+){E}", "tavriltags:JJ").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "NN");
      }),
      tag("{B}(?i)(var|er) ([{L}]+) (vekt|hest|fallen){E}", "||tavriltags:JJ").when([](const Hit& hit) {
        return has_tag(hit, 1, "(JJ|AB)");
      }),
      tag("{B}(?i)([{L}]+) (vekt|hest|fallen|malt){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ") || has_tag(hit, 1, "PP");
      }),
      tag("{B}(?i)(?i)(e[ni]) (vekt|hest) ([{L}]+){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // "en vekt som" is a noun, but with a noun in group 3 the word could be an adjective and
        // is left to other rows.
        return !first_tag_is(hit, 3, "NN");
      }),
      tag("{B}(?i)et (vekt|hest|malt){E}", "tavriltags:JJ").overwrite(),

      // The words essens, planet, snøras, karens, nova and raja
      tag("{B}(?i)dette (planet){E}", "tavriltags:DEF"),
      tag("{B}(?i)denne (essens|karens|nova){E}", "tavriltags:DEF"),
      tag("{B}(?i)e[nt] ([{L}]+) (essens|planet|snøras|karens|nova|raja){E}", "|tavriltags:NN,IND")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("{B}(?i)([{L}]+) (essens|planet|karens|nova|raja){E}", "|tavriltags:NN,DEF")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "PP"); }),
      visit("(?<![/{L}0-9-])(?i)([{L}0-9]+) (essens|planet|karens|nova|raja){E}", read_form),
      tag("{B}(?i)(essens|snøras|karens) ([{L}]+){E}", "tavriltags:NN,DEF").when([](const Hit& hit) {
        // The three words in this pattern all end in -s and can be read as genitives of a definite
        // form when a noun follows.
        return first_tag_is(hit, 2, "NN");
      }),
      tag("(?i)([{L}]+) (og|eller) (essens|planet|snøras|karens|nova|raja){E}", "||tavriltags:NN,IND")
          .when([](const Hit& hit) { return has_tag(hit, 1, "IND") && !has_tag(hit, 1, "DEF"); }),

  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
