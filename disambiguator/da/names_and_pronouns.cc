/*
 * Gives roles to ambiguous Danish words with one table of patterns, which goes from names and
 * interjections over numbers, "et" and "en" to "anden" and other pronouns. Where fixed neighbours
 * settle the reading, the pattern is enough. Where the kind of neighbour matters, a condition
 * reads the tags that word already has, so the text must carry tags when it arrives. This part
 * works on the joined expressions, and read_small_words continues with its result.
 */
#include "disambiguator/da/disambiguator_da.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

Speechtext disambiguator_da::read_names_and_pronouns(Speechtext text) const {
  // The array is static and constexpr because it is passed as a template argument. Tags are
  // matched to groups by their place between the bars: "tavriltags:FOR|tavriltags:FOR" serves
  // groups 1 and 2, and a leading bar leaves group 1 as it is. Patterns heed capitals unless they
  // say (?i), which is how the name "Hans" differs from "hans". The long list of names wants a
  // space in front, so the first word of a text, capitalised anyway, is not taken for a name by
  // that row.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // Names and interjections
      tag("(?<= "
          ")(Als?|Ers?|Freds?|Groves?|Hallens?|Hans|Lysts?|Løbers?|Maltes?|Marchers?|Nice|Bens?|Pers?|Mors|"
          "Persons?|Led|Lilles?|Knagen|Anse|Bader|Betak|Bilde|Bjerget|Bladet|Brænder|Bryder|Byder|Daler|Ejer|"
          "Faster|Fries|Funder|Gad|Hilde|Holde|Koster|Liver|Male|Nol|Observer|Overdrev|Parker|Pierce|Scan|"
          "Servet|Smed|Springer|Stork|Tage|Terp|True|Undset|Vadet|Vie|Arge|Basic|Berlingske|Digital|Egal|"
          "Fashionable|Fin|Gold|Gul|Helt|Hult|International|Lilla|Marin|Milde|Royal|Sankt|Svart|Urban|Violet|"
          "Rene|Give|Eget|Beder|En|Lov|Idol|Mobile|Di|Jersey|David|Danner|Grove|Avis){E}",
          "tavriltags:PM"),
      tag("{B}(Karls?|Nobels?|Pentagons?|Mads){E}", "tavriltags:PM"),
      tag("(?<![/{L}0-9-])(Ha|Ad|Føj|Hu|Jo|Kling|Brillant|Nå|Næ|Tys|Øv|Hov)!", "tavriltags:IN"),
      tag("(?<![/{L}0-9-])(Hov),{E}", "tavriltags:IN"),
      tag("(?<![/{L}0-9-])(?i)(ha ha( ha)*){E}", "tavriltags:IN"),
      tag("(?<![/{L}0-9-])(?i)hej (hu){E}", "tavriltags:IN"),
      tag("(?<![/{L}0-9-])(?i)(hu hu( hu)*){E}", "tavriltags:IN"),
      tag("(?<![/{L}0-9-])(?i)(hov hov( hov)*){E}", "tavriltags:IN"),
      tag("{B}(Ville) de [{U}][{l}]+{E}", "tavriltags:FOR"),
      tag("{B}(?i)(Real) (Madrids?){E}", "tavriltags:FOR|tavriltags:FOR"),
      tag("{B}(Master) (?:of|thesis){E}", "tavriltags:FOR"),
      tag("{B}(?i)submitted (by)(?![{L}0-9])", "tavriltags:lang_en"),
      tag("{B}(New) York{E}", "tavriltags:PM2"),
      tag("{B}(?i)(?:op|ned) (til){E}", "tavriltags:PP").overwrite(),
      tag("{B}(?i)(til) (?:venstre|højre){E}", "tavriltags:PP").overwrite(),
      tag("{B}(til) ([{L}]+){E}", "tavriltags:PP").overwrite().when([](const Hit& hit) {
        // The pattern accepts any word behind "til"; only this tag narrows it down.
        return has_tag(hit, 2, "TOP");
      }),
      tag("{B}fra ([{L}]+) (til) ([{L}]+){E}", "|tavriltags:PP").overwrite().when([](const Hit& hit) {
        // Both ends of the range must be of one kind, noun to noun or number to number; a mixed
        // pair is left to other rows.
        return (first_tag_is(hit, 1, "NN") && first_tag_is(hit, 3, "NN")) ||
               (first_tag_is(hit, 1, "JJ") && first_tag_is(hit, 3, "JJ")) ||
               (first_tag_is(hit, 1, "RG") && first_tag_is(hit, 3, "RG"));
      }),
      tag("{B}([{U}][{l}]+) ([{U}][{l}]+){E}", "tavriltags:PM2").overwrite().when([](const Hit& hit) {
        // The tag goes to the first of the two names only, as in "Anders Jensen", where "Anders"
        // gets it and "Jensen" stays as it was.
        return first_tag_is(hit, 1, "PM") && first_tag_is(hit, 2, "PM");
      }),

      // Numbers, "et" and "en"
      // "fire og tyve" that is a number
      tag("{B}(?i)(fire|otte) og ([{L}]+){E}", "tavriltags:RG2").overwrite().when([](const Hit& hit) {
        // Danish says the unit before the ten, so "fire og tyve" is 24 and "fire og tyvende" 24th.
        // The list admits only tens, and the role is needed as well because "tyve" can also mean
        // thieves.
        return hit.has(2,
                       "^(tyve|tredive|fyrre|halvtreds|tres|halvfjerds|firs|halvfems|tyvende|tredivte|"
                       "fyrrende|halvtredsende|tressende|halvfjerdsende|firsende|halvfemsende)$") &&
               (hit.has_role(2, "tavriltags:RG") || hit.has_role(2, "tavriltags:RO"));
      }),
      tag("(?<= )(I){E}", "tavriltags:PN"),
      tag("{B}(?i)(?:nummer|paragraf|stykke|punktum|punkt|fase|afdeling|sektion|trin|præmis|komma|billede|"
          "figur|illustration|tabel|skema|kvart i|kvart over|halv|övning|kvotienten|lig med|klokken|tusinde? "
          "og|hundrede og) (et){E}",
          "tavriltags:RG,PS")
          .overwrite(),
      tag("{B}(?i)(et) "
          "(fra|i|uden|som|om|der|med|af|enkelt|endeligt|til|og|punktum|komma|tusinde?|hundrede|eller|års?|"
          "sted|ad gangen|[{L}0-9]+ ad gangen|[{L}0-9]+ per|divideret med|multipliceret|fra hvert?|[{L}0-9]+ "
          "fra hvert?|for hvert?|[{L}0-9]+ for hvert?|er sikkert){E}",
          "tavriltags:RG,PS")
          .overwrite(),
      tag(R"({B}(?i)(et)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:PS"),
      tag("{B}(et) ([{L}]+){E}", "tavriltags:PS").overwrite().when([](const Hit& hit) {
        // Before a verb "et" cannot be the article of a following noun.
        return first_tag_is(hit, 2, "VB");
      }),
      tag("{B}(?i)(?:på|endnu) (en) (gang){E}", "tavriltags:RG"),
      tag("{B}(?i)(en) (procent|sølle|i|uden|som|der|med|af|endelig|til|og|punktum|komma|eller|ad "
          "gangen|[{L}0-9]+ ad gangen|gang om|gang hver|gang var|gang for|gang dagligt|[{L}0-9]+ "
          "per|per|million|billion|trillion|milliard|etage op|etage ned|ting er sikkert?|sag er sikker|gangs "
          "skyld|fra hvert?|[{L}0-9]+ fra hvert?|for hvert?|[{L}0-9]+ for hvert?){E}",
          "tavriltags:RG"),
      tag("{B}(?i)(?:|punktum|lig med|hundrede og|tusind og) (en){E}", "tavriltags:RG"),
      tag("{B}(en) (?:mod|til) ([{L}]+){E}", "tavriltags:RG").when([](const Hit& hit) {
        // For odds and ranges such as "en mod ti": a number on the far side makes "en" a number
        // too.
        return first_tag_is(hit, 2, "RG");
      }),
      tag("{B}([{L}]+) (?:mod|til) (en){E}", "|tavriltags:RG").when([](const Hit& hit) {
        // The same with the sides exchanged, as in "ti mod en".
        return first_tag_is(hit, 1, "RG");
      }),
      tag("{B}(en) ([{L}]+){E}", "tavriltags:PS").when([](const Hit& hit) {
        // Unlike its counterpart for "et", this row has no overwrite, so an "en" that a row above
        // has made a number stays one.
        return first_tag_is(hit, 2, "VB");
      }),

      // "man", "Hans", "få" and foreign names
      tag("(?:hestens|hests|løvens|løves) (man){E}", "tavriltags:NN"),
      tag("^(Man) (?:til|frem){E}", "tavriltags:VB"),
      tag("(?:og|,) (man) (?:til|frem){E}", "tavriltags:VB"),
      tag("{B}(?:[{U}][{l}]+) (Man){E}", "tavriltags:PM"),
      tag(R"({B}(?:[Hh]r\.|[Hh]erre|[Ff]ru|[Ff]røken) (Man){E})", "tavriltags:PM"),
      tag("{B}(Hans)(?= ([Kk]ongelige|[Mm]ajestæt))", "tavriltags:PN"),
      tag("{B}(Hans)(?= [{U}])", "tavriltags:PM"),
      tag("{B}(?i)må og (få){E}", "tavriltags:NN,PS").overwrite(),
      tag("{B}([{L}]+) (få) ([{L}]+){E}", "|tavriltags:JJ,PS").overwrite().when([](const Hit& hit) {
        // Tells "få" as few from "få" as get. "De få gange" passes by its first word, and "har få
        // venner" because a verb stands before and a noun behind. "Vil få penge" fails, since
        // after "vil" the word is itself the verb.
        return first_tag_is(hit, 3, "NN") &&
               (hit.has(1, "^(de|nogle|for)$") || (first_tag_is(hit, 1, "VB") && !hit.has(1, "^(vil)$")));
      }),
      tag("{B}(La|[AaEe]l|[Vv]an|[Dd]on) ([{U}][{l}]+){E}", "tavriltags:PM").when([](const Hit& hit) {
        // "Al" and "el" are also ordinary Danish words, for all and electricity, so a capital
        // behind them is not enough and the next word must be a name.
        return is_name(hit, 2);
      }),
      tag("{B}[aàá] (la){E}", "tavriltags:PM"),
      tag("{B}del (Sol){E}", "tavriltags:PM"),
      tag("{B}(?i)(app stores?|play stores?|velonotic personals?|itunes match|quorl generators?|android "
          "markets?|tea party|darth vaders?|by pass|general manager|jolm trevik){E}",
          "tavriltags:lang_en"),
      tag("{B}(Staten Islands?){E}", "tavriltags:lang_en"),
      tag("{B}(?i)pico (de) gallo{E}", "tavriltags:FOR"),
      tag("{B}[{U}][{l}]+ (Lite){E}", "tavriltags:lang_en"),

      // "anden", pronouns
      tag("{B}(?i)(anden) "
          "(?:påskedag|[Jj]anuar|[Ff]ebruar|[Mm]arts|[Aa]pril|[Mm]aj|[Jj]uni|[Jj]uli|[Aa]ugust|[Ss]eptember|["
          "Oo]ktober|[Nn]ovember|[Dd]ecember|klasse|parket|[Vv]erdenskrig|halvleg|akt|runde|sal){E}",
          "tavriltags:RO"),
      tag("{B}(?i)af (anden) rang{E}", "tavriltags:RO").overwrite(),
      tag("{B}(?i)for (anden) gang{E}", "tavriltags:RO").overwrite(),
      tag("{B}(?i)i (anden) række{E}", "tavriltags:RO").overwrite(),
      tag("{B}(?i)en (?:eller|og) (anden){E}", "tavriltags:PN").overwrite(),
      tag("{B}(?i)den ene efter den (anden){E}", "tavriltags:PN").overwrite(),
      tag("{B}(?i)fra (?:ende|tid) til (anden){E}", "tavriltags:PN").overwrite(),
      tag("{B}(?i)på (anden) hånd{E}", "tavriltags:PN").overwrite(),
      tag("{B}(?i)(?:den|hver|i|ingen) (anden){E}", "tavriltags:PN").overwrite(),
      tag("{B}(?i)(?:den|hans|hendes|deres|en|helt) (anden) ([{L}]+){E}", "tavriltags:PN")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "NN"); }),
      tag("^(Anden){E}", "tavriltags:NN"),
      tag("{B}(?i)([{L}]+) (anden) ([{L}]+){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // Before a verb "anden" can be the duck, as in "og anden svømmer". The excluded words in
        // front, such as "hver" and "den", point to the other readings.
        return first_tag_is(hit, 3, "VB") && !hit.has(1, "^(en|den|på|til|hver|ingen)$");
      }),
      tag("{B}([{L}]+) og (jeg){E}", "|tavriltags:FULL").when([](const Hit& hit) {
        // The tag is given as a pattern, so one test covers both "Peter og jeg" and "du og jeg".
        return first_tag_is(hit, 1, "(PM|PN)");
      }),
      tag("{B}(?i)(giver) (en|én|et){E}", "tavriltags:FULL"),
      tag("^(De[nm]){E}", "tavriltags:FULL"),
      tag("{B}(?:[{L}]+), (de[nm]){E}", "tavriltags:FULL"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
