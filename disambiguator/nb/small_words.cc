/*
 * Reads Norwegian names, foreign expressions and short words such as "en", "for", "til" and "lyst"
 * by the words next to them. A single ordered table does the work: a narrow rule stands above a
 * broad one for the same word, and rules marked overwrite may replace a tag that is already there.
 * Conditions on the tags of neighbours decide where the spelling alone is not enough.
 */
#include "disambiguator/nb/disambiguator_nb.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

Speechtext disambiguator_nb::read_small_words(Speechtext text) const {
  // Tags are split by bars, one field for each group, and an empty field leaves its group alone:
  // in "et stort kors" the two leading bars skip "et" and "stort" so that the noun tag reaches
  // "kors". In "Karis hit" the genitive s lies outside group 1, so the name test sees "Kari". The
  // rule for "Ale" behind a capitalised word must precede the one for "Ale" alone, or "en Pale
  // Ale" would get the tag of a name.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // Proper names and weekday names
      tag("{B}(SAS){E}", "tavriltags:PM"),
      tag("(?<= )(Delta|Dans|Bens?|Synes|Hørtes?|Lindas?|Viste|Manner|Åmot|Ante|Brunes|Hennes){E}",
          "tavriltags:PM"),
      tag("{B}(Nobel|Polens?|Toms?|Rosas?|Pers?|Mats|Urbans?){E}", "tavriltags:PM"),
      tag("{B}(?i)(?:Märth?a) (Louise){E}", "tavriltags:PM2"),
      tag(R"((?<![/{L}0-9-])([Mm]andag|[Tt]irsdag|[Oo]nsdag|[Tt]orsdag|[Ff]redag|[Ll]ørdag|[Ss]øndag)(?= \(|:|;|\.|,|!|\?|$))",
          "tavriltags:FULL"),

      // Nouns after an article or a possessive word, and after a name in the genitive
      tag("{B}(?i)(?:en|min|din|hans|hennes|deres|vår) (essens|hit|planet|akter|potet|manet|kult){E}",
          "tavriltags:NN,SIN,IND"),
      tag("{B}(?:en|min|din|hans|hennes|deres|vår) ([{L}]+) (essens|hit|planet|akter|manet|potet|kult){E}",
          "|tavriltags:NN,SIN,IND")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("{B}([{U}][{l}]+)s "
          "(hit|essens|planet|akter|potet|manet|kult|tapet|men|kors|mens|delta|allting|positiv|hurra){E}",
          "|tavriltags:NN,SIN,IND")
          .when([](const Hit& hit) { return is_name(hit, 1); }),
      tag("{B}(?i)(?:et|mitt|ditt|vårt|hans|hennes|deres) "
          "(tapet|men|kors|delta|allting|positiv|hurra|under){E}",
          "tavriltags:NN,NEU,SIN,IND"),
      tag("{B}(et|mitt|ditt|vårt|hans|hennes|deres) ([{L}]+) "
          "(tapet|men|kors|delta|allting|positiv|hurra|under){E}",
          "||tavriltags:NN,NEU,SIN,IND")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "JJ"); }),

      // Foreign words and names
      tag("{B}(Ville) de [{U}][{l}]+{E}", "tavriltags:FOR"),
      tag("{B}(?i)(Real) (Madrids?){E}", "tavriltags:FOR|tavriltags:FOR"),
      tag("{B}(Master) (?:of|thesis){E}", "tavriltags:FOR"),
      tag(R"((?<!\n)[{U}][{l}]+ (Ale)(?!([{L}0-9/_-]|:[{L}]| [{U}])))", "tavriltags:FOR"),
      tag("{B}(Ale){E}", "tavriltags:PM"),
      tag("{B}(?i)submitted (by)(?![{L}0-9])", "tavriltags:lang_en"),
      tag("{B}(?i)(?:fra og) (til){E}", "tavriltags:PS").overwrite(),
      tag("{B}(?i)(til) (?:og) (med|fra){E}", "tavriltags:PS|tavriltags:PS").overwrite(),
      tag("{B}(?i)(?:er|vare?|blev|blir?) (til) (for){E}", "tavriltags:PS").overwrite(),
      tag(R"({B}(?i)(til)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:PS").overwrite(),
      tag("{B}(?i)(?:for) (få){E}", "tavriltags:PS").overwrite(),

      // fred and lyst
      tag("{B}(?i)i (fred){E}", "tavriltags:NN2"),
      tag("{B}(?i)(?:har?|hatt|får?|fått|fikk|hadde) (?:ikke )?(lyst) (?:til|å){E}", "tavriltags:NN"),
      tag("{B}([{L}]+) ([{L}]+) (lyst) (?:til|å){E}", "||tavriltags:NN").when([](const Hit& hit) {
        // Two word orders lead here. In "har Kari lyst til" group 1 is the verb and group 2 the
        // subject. In "har Kari alltid lyst til" the match begins at "Kari", so group 1 is the
        // subject and group 2 the adverb, and the verb is not looked at.
        return (has_tag(hit, 2, "(NN|PM|PN)") && hit.has(1, "^(?i)(har?|hatt|får?|fått|fikk|hadde)$")) ||
               (has_tag(hit, 1, "(NN|PM|PN)") && has_tag(hit, 2, "AB"));
      }),

      // en in counting contexts
      tag("{B}(?i)(?:på|med) (en) (gang){E}", "tavriltags:RG"),
      tag("{B}(?i)(en) (prosent|fra|i|utan|som|med|mer|av|eneste|til|og|punktum|komma|eller|om "
          "gangen|[{L}0-9]+ om gangen|gang til|[{L}0-9]+ per|million|billion|trillion|milliard|ting om "
          "gangen|gang om gangen){E}",
          "tavriltags:RG"),
      tag("{B}(?i)(?:opp til|punktum|lika med|var og|komma) (en){E}", "tavriltags:RG"),
      tag("{B}(?i)(en) (?:og|strek|komma|plus|minus|ganger) (en){E}", "tavriltags:RG|tavriltags:RG"),
      tag(R"({B}(?i)(en)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:RG"),

      // et and for
      tag("{B}(?i)(et) (mat){E}", "tavriltags:VB"),
      tag("{B}(et) ([{L}]+){E}", "tavriltags:VB").when([](const Hit& hit) { return has_tag(hit, 2, "DEF"); }),
      tag("{B}([{L}]+) (for){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // A genitive needs something that it owns, so "for" behind "jakkens" is read as a noun.
        return first_tag_is(hit, 1, "NN") && has_tag(hit, 1, "GEN");
      }),
      tag("{B}([{L}]+) (for) ([{L}]+){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // In "har for i jakken" a preposition follows at once, so "for" cannot be a preposition
        // with an object of its own and is taken as the object of the verb.
        return first_tag_is(hit, 1, "VB") && first_tag_is(hit, 3, "PP");
      }),
      tag("{B}([{L}]+) (for) ([{L}]+) ([{L}]+){E}", "|tavriltags:VB").when([](const Hit& hit) {
        // Here "for" is a verb of motion: in "bilen for ut av veien" the noun is its subject and
        // "ut" the adverb. Phrases such as "for blant annet" have the same tags, so either of the
        // two word tests is enough to keep them out. The fourth group exists for that check, which
        // means that a fourth word must be present.
        return first_tag_is(hit, 1, "NN") && first_tag_is(hit, 3, "(PP|AB)") &&
               !hit.has(3, "^(?i)(blant|till)$") && !hit.has(4, "^(?i)(annet|eksempel)$");
      }),
      tag("{B}([{L}]+) som (for){E}", "|tavriltags:VB").when([](const Hit& hit) {
        // "som" opens a relative clause about the noun, and in "mannen som for" the clause still
        // needs its verb.
        return first_tag_is(hit, 1, "NN");
      }),

      // hurra, neimen, livs and a clause-final i
      tag("{B}(?i)(?:å|kan|kunne|må) (hurra){E}", "tavriltags:VB"),
      tag("{B}(?i)(hurra) for{E}", "tavriltags:VB"),
      tag("{B}(?i)(neimen)!{E}", "tavriltags:IN"),
      tag("{B}(?i)(livs) levende{E}", "tavriltags:NN2").overwrite(),
      tag(R"({B}(i)(?:[,\.!?;:]|\z|\n|$))", "tavriltags:FULL"),

      // anga before a pronoun
      tag("{B}(anga) (seg|meg|deg|oss|dere|ham|henne|at){E}", "tavriltags:VB2"),
      tag("{B}(anga) ([{L}]+) (seg|meg|deg|oss|dere|ham|henne|at) {E}", "tavriltags:VB2")
          .when([](const Hit& hit) { return has_tag(hit, 2, "(PN|NN|PM)"); }),

      // Name particles and foreign expressions
      tag("{B}(?i)tour (de){E}", "tavriltags:PM"),
      tag("{B}([Dd]el|De|La|[AaEe]l|[Vv]an|[Dd]on) ([{U}][{l}]+){E}", "tavriltags:PM")
          .when([](const Hit& hit) { return is_name(hit, 2); }),
      tag("{B}[aàá] (la){E}", "tavriltags:PM"),
      tag("{B}del (Sol){E}", "tavriltags:PM"),
      tag("{B}(?i)(app stores?|play stores?|zuzozuzuzad personals?|itunes match|daisy generators?|android "
          "markets?|tea party|darth vaders?|by pass|general manager|jolm trevik){E}",
          "tavriltags:lang_en"),
      tag("{B}(Staten Islands?){E}", "tavriltags:lang_en"),
      tag("{B}(?i)pico (de) gallo{E}", "tavriltags:FOR"),
  };
  // disambiguate_homographs joins expressions before this call and reads verbs, nouns and word
  // classes after it, so tags set here come ahead of those passes.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
