/*
 * Decides between the readings of French homographs by tagging the one that the neighbours
 * suggest. Rows for single words such as "un", "vers", "Damas" and "plus" run first, then those
 * for families of words that share an ending. Where a pattern isn't enough, a row also asks for
 * the lexicon tags of a neighbour.
 */
#include "disambiguator/fr/disambiguator_fr.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

// Of two rules that fit a word, the first decides.
Speechtext disambiguator_fr::disambiguate_homographs(Speechtext text) const {
  // The two passes have no target word in common, so a row in one doesn't compete with a row in
  // the other.
  return read_word_families(read_phrases(std::move(text)));
}

Speechtext disambiguator_fr::read_phrases(Speechtext text) const {
  using namespace wordtests;
  // The order of the rows for "plus" counts. In "le plus grand" the adjective behind it gives AB;
  // if that row came later, the one for "le plus" would give NN. "de plus de" precedes "de plus"
  // for the same reason. B lets a straight apostrophe stand before the word, so that "l'un des" is
  // found. P shuts it out, so the row for "a plus de" doesn't start inside "n'a plus de". The row
  // for "vers" at a pause overwrites a tag that is already there.
  static constexpr Rule rules[] = {
      define("B", "(?<![/{L}0-9’-])"),
      define("E", word_end),
      define("PAUSE", R"((?:(:|;|\.|,|!|\?|$|\z|\n)))"),

      // "l'Est", "Chut!"
      tag("(?<= )(Est){E}", "tavriltags:NN"),
      tag("(?<![{L}0-9/_-])(Chut){E}", "tavriltags:IN"),
      tag("(?<![{L}0-9/_-])(?i)(chut){PAUSE}", "tavriltags:IN"),
      tag("(?<![{L}0-9/_-])(?i)chut, (chut){E}", "tavriltags:IN"),

      // "l'un des", "vingt et un"
      tag("{B}(?i)(un) (?:des?|et|ou|à|sur|dans|en|pour|chez|sous|[{L}0-9]+ème){E}", "tavriltags:PN"),
      tag("{B}(?i)(?:de) (un){E}", "tavriltags:RG"),
      tag("(?<![{L}0-9/_-])(?i)(un){PAUSE}", "tavriltags:RG"),
      tag("{B}(?i)(?:vingt|trente|[{L}0-9]+ante|mille|cent) et (un){E}", "tavriltags:RG"),

      // "en vers.", "les vers"
      tag(R"((?<![{L}0-9'/_-])(?i)(vers)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:NN").overwrite(),
      tag("{B}([{L}0-9'’/_-]+) (vers){E}", "|tavriltags:NN").when(any<1, DT>),

      // Places
      tag("{B}(?i)(las) (?:vegas){E}", "tavriltags:PM"),
      tag("{B}(?i)(los) (?:angeles){E}", "tavriltags:PM"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(Damas)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(capitale|Syrie))(?![/{L}0-9]))",
          "tavriltags:PM2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:capitale|Syrie)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(Damas)(?![/{L}0-9]))",
          "tavriltags:PM2"),

      // "il convient", "ils convient", "je lis", "en fait"
      define("PRONOUN", "(?: (?:ne|nous|vous|lui|leur|me|te))?"),
      tag("{B}(?i)(?:il|elle){PRONOUN} (convient){E}", "tavriltags:VB1"),
      tag("{B}(?i)(?:ils|elles){PRONOUN} (convient){E}", "tavriltags:VB2"),
      tag("{B}(?i)(?:je|te)(?: (?:ne|nous|vous|lui|leur|me|te|qui|les?|la))? (lis){E}", "tavriltags:VB"),
      tag("{B}(?i)(?:de|en|au) (fait){E}", "tavriltags:NN2"),

      // "le plus grand", "il n'a plus de", "deux plus deux", "de plus."
      define("P", "(?<![/{L}0-9'’-])"),
      define("NUMBER", R"((?:\d+|{V:numDict}))"),
      tag("{B}(?i)(?:[dl]e) (plus) ([{L}]+){E}", "tavriltags:AB").when(any<2, JJ>),
      tag("{P}(?i)(?:n'a) (plus) (?:de){E}", "tavriltags:AB"),
      tag("{P}(?i)(?:de) (plus) (?:de){E}", "tavriltags:AB"),
      tag("{P}(?i){NUMBER} (plus) {NUMBER}{E}", "tavriltags:NN"),
      tag(R"~({P}(?i)(?:\n|\A|[,\.!?;"'\)\]\}:] )([Pp]lus){E})~", "tavriltags:NN"),
      tag("{P}(?i)(plus) (?:que|ou moins){E}", "tavriltags:NN"),
      tag("{P}(?i)(?:savoir|de|le|bien|encore|un vrai|signe) (plus){E}", "tavriltags:NN"),
      tag("{P}(?i)(?:en|un|de) (plus){PAUSE}", "tavriltags:NN"),
      tag("{P}(?i)a (plus) de ([{L}]+){E}", "tavriltags:NN").when(any<2, NN>),
      tag("{B}(?i)il (pressent){E}", "tavriltags:VB2"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
