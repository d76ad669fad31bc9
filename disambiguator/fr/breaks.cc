/*
 * Prepares French text for its pauses and for the binding of words. Commas come first, at the end
 * of lists and before an "et" that joins clauses. Then words that are bound to the one before them
 * get a liaison tag, and part_words puts breaks without a pause between neighbours that aren't
 * bound. The order matters, because part_words reads the liaison tags and doesn't pair words
 * across a punctuation mark.
 */
#include "disambiguator/commas.h"
#include "disambiguator/fr/disambiguator_fr.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

constexpr char liaison[] = "tavriltags:LIAISON";

// "deux et trois"
bool is_before_number(const Hit& hit) {
  // Group 2 has to be the word behind "et" in the rows that use this. In "deux et trois" it is
  // "trois", and no comma is added.
  return hit.in().dict("numDict").contains_value(hit.text(2));
}

}  // namespace

Speechtext disambiguator_fr::insert_prosodic_breaks(Speechtext text) const {
  return part_words(mark_liaisons(add_commas(std::move(text))));
}

Speechtext disambiguator_fr::add_commas(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'’/_-]+"),
      define("END", "(?![{L}0-9/’_-])"),

      // "thé, café, lait et sucre" gets its last comma.
      group1("{WORD} {WORD}, {WORD}, {WORD}() (?:et|ou){END}", ","),
      group1("{WORD}, {WORD}, {WORD}() (?:et|ou){END}", ","),

      // An "et" between words of different kinds joins clauses.
      define("BEFORE", "{WORD} {WORD} ([{l}'’/_-]+)"),
      visit("{BEFORE} et ([{l}]+) ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !is_before_number(hit) && has_tag(hit, 1, "NN") && !has_tag(hit, 2, "(JJ|NN|DT)") &&
               !has_tag(hit, 3, "NN");
      }),
      visit("{BEFORE} et ([{l}]+)", add_comma).when([](const Hit& hit) {
        // A determiner keeps the comma away too, since it can begin another noun phrase that
        // belongs to the same list.
        return !is_before_number(hit) && has_tag(hit, 1, "NN") && !has_tag(hit, 2, "(NN|DT)");
      }),
      visit("{BEFORE} et ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !is_before_number(hit) && has_tag(hit, 1, "VB") && !has_tag(hit, 2, "VB");
      }),
      visit("{BEFORE} et ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !is_before_number(hit) && has_tag(hit, 1, "JJ") && !has_tag(hit, 2, "JJ");
      }),
  };
  return run<rules>(std::move(text));
}

Speechtext disambiguator_fr::mark_liaisons(Speechtext text) const {
  // The tag goes to the second word of a pair, the one that gets bound, and not to the word before
  // it. "huit cents" gets RG besides, by which are_bound later ties "cents" to a noun behind it.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // Fixed phrases
      tag("{B}(?i)tous ([rtpsdfgjklzbnm][{L}0-9'’/_-]+){E}", liaison),
      tag("{B}(?i)de temps (en) temps{E}", liaison),
      tag("{B}(?i)de plus (en) plus{E}", liaison),
      tag("{B}(?i)nuit (et) jour{E}", liaison),
      tag("{B}(?i)Mesdames (et) Messieurs{E}", liaison),
      tag("{B}(?i)quand (est_ce){E}", liaison),
      tag("{B}(?i)(?:peuvent|peut) (être){E}", liaison),
      tag("{B}(?i)mais (aussi){E}", liaison),
      tag("{B}(?i)tout (autant|à fait){E}", liaison),
      tag("{B}(?i)d'ores (et) déjà{E}", liaison),
      tag("{B}(?i)(?:mis|met) (en){E}", liaison),
      tag("{B}(?i)(?:dans|chez) (une?){E}", liaison),
      tag("{B}(?i)un (euro){E}", liaison),
      tag("{B}(?i)eux (aussi){E}", liaison),
      tag("{B}(?i)quelques (une?s?){E}", liaison),
      tag("{B}(?i)huit (cents?){E}", "tavriltags:RG,LIAISON"),
      tag("{B}[Ss]aint ([{U}][{l}]+){E}", liaison),
      tag("{B}[Bb]uenos ([Aa]ires){E}", liaison),

      // "en Espagne", "dix livres"
      tag("{B}(?i)(?:est|en) ([{U}][{l}][{L}0-9'’/_-]+){E}", liaison).when(wordtests::name<1>),
      tag("{B}(?i)(?:[{L}0-9'’/_-]*(?:huit|[sd]ix)) ([qrtpsdfgjklzcbnm][{L}0-9'’/_-]+){E}", liaison)
          .when([](const Hit& hit) { return has_tag(hit, 1, "(NN|RG)"); }),

      // "de haut à bas", "mot à mot", "ils vont à"
      tag("{B}(?i)haut (à) bas{E}", liaison),
      tag("{B}(?i)tout (à) (?:coup|l'heure){E}", liaison),
      visit(R"((?<![/{L}0-9'’-])(?i)([{L}0-9’/_-]+) (à) \1{E})", [](Hit& hit) { hit.tag(2, liaison); }),
      visit("(?<![/{L}0-9’-])([{L}0-9’/_-]+) (à){E}", [](Hit& hit) { hit.tag(2, liaison); })
          .when([](const Hit& hit) {
            // The endings count only for a word tagged as a verb, so "parlait à" is bound and a
            // mere noun in "-et" isn't. The listed words, such as "vont" or "quant", need no tag.
            return (has_tag(hit, 1, "VB") && hit.has(1, "([aei]nt|[ie]t|ais)$")) ||
                   hit.has(1,
                           "^(?i)(sommes|est|êtes|mis|mît|met|rend|sont|vont|vaut|ont|eut|veut|puis|mais|"
                           "rien|pas|quant)$");
          }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
