/*
 * Tags names, exclamations, foreign words and the nouns that an article or owner in front gives
 * away. It is the first tagging pass of disambiguate_homographs, right after join_expressions, so
 * its tags take precedence over those of later passes unless a row there overwrites. Most rows
 * rely on the spelling alone; only the genitive of a name needs a look into the lexicon.
 */
#include "disambiguator/sv/disambiguator_sv.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

using namespace wordtests;

// "Karins planet": a noun behind a name's genitive.
bool is_behind_genitive(const Hit& hit) {
  // In "Karins planet" group 1 is "Karins" and group 2 "Karin". The name must be known without its
  // "s"; the form with "s" must be tagged PM or be missing from the lexicon, so that an ordinary
  // word that merely ends in "s" doesn't count.
  return is_name(hit, 2) && (has_tag(hit, 1, "PM") || !hit.is_key("word full", 1));
}

}  // namespace

Speechtext disambiguator_sv::read_names_and_nouns(Speechtext text) const {
  // Names such as "Hans" and "Sedan" need a blank in front, so at the very start of a text or line
  // they are left alone, where the capital proves nothing. "hov" and "matris" stand in both noun
  // rows: "en" gives them UTR and "ett" NEU.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // Names
      tag("{B}(SAS){E}", "tavriltags:PM"),
      tag("(?<= )(Ingers?|Hop|Hans|Delta|Sedan|Mellerstas?|Nice|Dans|Villes?|Olivers?|Bens?){E}",
          "tavriltags:PM"),
      tag("{B}(Karls?|Nobel|Eons?|Polens?|Israels?|Japans?|Albans?|Toms?|Pentagons?|Seans?|Rosas?|Pärs?|"
          "Kistas?|Ystads?|Gripens?|Mats){E}",
          "tavriltags:PM"),
      tag("(?<![/{L}0-9-])(Ivar[ -]Los){E}", "tavriltags:PM,GEN"),

      // Exclamations
      tag("(?<![/{L}0-9-])(Ha|Mors|Halt)!", "tavriltags:IN"),
      tag("(?<![/{L}0-9-])(?i)(ha ha( ha)*){E}", "tavriltags:IN"),

      // What stands behind an article or an owner is a noun.
      tag("{B}(?i)(?:en|denna|hans|hennes|deras|vår|min|din) "
          "(ens?|alger|hit|min|dom|essens|orden|divan|planet|banan|fasan|demon|matris|byte|foton|hov|roller|"
          "master|akter|poster|praktiker|tekniker|kör|drogs?|rest|väst|kola|bärs|syntes|frikativa|lans|lov|"
          "jons?|kille|gods|legat|förlåt|resurs|sports?|logiker|läns|hop|ale){E}",
          "tavriltags:NN,UTR,SIN,IND"),
      tag("{B}(([{U}][{l}]+)s) "
          "(ens?|alger|hit|min|dom|essens|orden|divan|planet|banan|fasan|demon|matris|byte|foton|hov|roller|"
          "master|akter|poster|praktiker|tekniker|kör|drogs?|rest|väst|kola|bärs|syntes|frikativa|lans|lov|"
          "jons?|kille|gods|legat|förlåt|resurs|sports?|logiker|läns|hop|ale){E}",
          "||tavriltags:NN,UTR,SIN,IND")
          .when(is_behind_genitive),
      tag("{B}(?i)(?:ett|detta) "
          "(men|kön|matris|hov|kors|mens|delta|snöras|formats?|lans|allting|lov|hot|gods|positiv|förlåt|"
          "resurs|läns|förleds?|hurra|fan){E}",
          "tavriltags:NN,NEU,SIN,IND"),

      // Words of other languages
      tag("{B}(Ville) de [{U}][{l}]+{E}", "tavriltags:FOR"),
      tag("{B}(?i)(Real) (Madrids?){E}", "tavriltags:FOR|tavriltags:FOR"),
      tag("{B}[{U}][{l}]+ (Roads?){E}", "tavriltags:lang_en"),
      tag("{B}(Master) (?:of|thesis){E}", "tavriltags:FOR"),
      tag("{B}(?:stort) (fan){E}", "tavriltags:NN"),
      tag(R"((?<!\n)[{U}][{l}]+ (Ale)(?!([{L}0-9/_-]|:[{L}]| [{U}])))", "tavriltags:FOR"),
      tag("{B}(Ale){E}", "tavriltags:PM"),
      tag("{B}(?i)submitted (by)(?![{L}0-9])", "tavriltags:lang_en"),

      // "vad"
      tag("{B}(?i)(vad) (?:inneb[äa]r|som helst|betyder|betydde){E}", "tavriltags:NN,PS").overwrite(),
      tag("{B}(?i)vem (?:gör|eller) (vad){E}", "tavriltags:NN,PS").overwrite(),
      tag("{B}(?i)(?:ett|slå[r]|slagit) (vad){E}", "tavriltags:NN,PS").overwrite(),
      tag(R"({B}(?i)(vad)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:NN,PS").overwrite(),
      tag("{B}(Vad){E}", "tavriltags:NN,PS").overwrite(),
      tag("(?i), (vad){E}", "tavriltags:NN,PS").overwrite(),
      tag(R"({B}(va)\?)", "tavriltags:IN").overwrite(),
  };
  // Order matters for "Ale": in "Pale Ale" the row with a capitalised word in front sets FOR, and
  // the plain row below it gives PM only to those that are left. The rows for "vad" overwrite, so
  // they hold whatever tag the word had.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
