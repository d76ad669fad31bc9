/*
 * Settles how Norwegian words with one spelling and several readings are spoken, by adding a
 * tavriltags role to the word once its surroundings decide the matter. The evidence comes in three
 * kinds: fixed neighbouring words written into the pattern, word-class tags of neighbours tested
 * in a when condition, and topic words found near the word. One table holds the rows, and a single
 * run applies it to the text. The word classes of the neighbours must already be in the text by
 * then, because the conditions read them.
 */
#include "disambiguator/nb/disambiguator_nb.h"
#include "disambiguator/topics.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// "en død", "den død", "hans død"
bool stands_before_noun(const Hit& hit) {
  // The exclusion of "var" and "vart" comes first and beats the other tests, so "var død" is
  // refused even if "var" also carries a JJ or DT tag. After that, one of three signs is enough: a
  // listed article or possessive, an adjective as first tag, or a DT tag in some position. "hans
  // død" passes through the list.
  return !hit.has(1, "^(?i)vart?$") && (hit.has(1, "^(?i)(en|min|din|sin|hennes|hans|vår|deres)$") ||
                                        first_tag_is(hit, 1, "JJ") || has_tag(hit, 1, "DT"));
}

}  // namespace

// Roles are matched to capture groups by position, so a leading "|" leaves group 1 untagged and
// marks group 2. WORD and TOPIC start as "(?!)", a pattern that cannot match, and are redefined
// directly above each NEAR_TOPIC row. Keep those three entries together, since the same word can
// appear twice with different topics: "kanon" gets NN1 near "artilleri" but NN2 near "kirken".
// NEAR_TOPIC rows name their role twice, once for each of two groups.
Speechtext disambiguator_nb::read_verbs_and_nouns(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),
      define("NEAR_TOPIC", near_topic),
      define("WORD", "(?!)"),
      define("TOPIC", "(?!)"),

      // ferde, tomme, øst, havs and råd
      tag("{B}(?i)å (?:ikke )?(ferde){E}", "tavriltags:VB"),
      tag("{B}(?i)(?:e[ni]) (tomme){E}", "tavriltags:NN"),
      tag("{B}(?i)(?:e[ni]) (?:romersk|engelsk|halv|kvart) (tomme){E}", "tavriltags:NN"),
      tag("{B}(?i)(øst) og vest{E}", "tavriltags:NN"),
      tag("{B}(?i)(øst) for{E}", "tavriltags:AB"),
      tag("{B}(?i)([{L}]+) (øst){E}", "|tavriltags:AB").when([](const Hit& hit) {
        // A PP tag on the preceding word is enough even if it is not its first tag, so "mot øst"
        // qualifies without a list of prepositions.
        return has_tag(hit, 1, "PP");
      }),
      tag("{B}(?i)til (havs){E}", "tavriltags:AB"),
      tag("{B}([{L}]+) (havs){E}", "|tavriltags:AB").when([](const Hit& hit) {
        // The row above settles "til havs" by wording alone; here the tag of the preceding word
        // lets other prepositions count too.
        return has_tag(hit, 1, "PP");
      }),
      tag("{B}(?i)å (?:ikke )?ha (råd){E}", "tavriltags:NN2"),
      tag("{B}(?i)(?:har|hatt) (?:ikke |dårlig )?(råd){E}", "tavriltags:NN2"),
      tag("{B}(?i)(?:ikke )?(?:har|hatt) (råd){E}", "tavriltags:NN2"),
      tag("{B}(?i)ingen annen (råd){E}", "tavriltags:NN2"),
      tag("{B}(?i)(sp[ie]lte?s?) inn{E}", "tavriltags:VB1"),
      define("WORD", "sp[ie]lte?s?"),
      define("TOPIC",
             "musikk|band|bandet|melodi(?:e[nr])?|studio|album(?:e[nt])?|konsert(?:e[nr])?|instrument(?:e[rt]"
             ")?|(?:[{L}]+)?film|(?:[{L}]+)?filme[nr]|teatern?|rolle[nr]?|hovedrolle[nr]?|skuespillere?n?|"
             "lag(?:e[tn])?|divisjon|match(?:e[rn])?|finale[rn]?|turnering(?:e[nr])?"),
      tag("{NEAR_TOPIC}", "tavriltags:VB1|tavriltags:VB1"),
      tag("{B}(?i)(sp[ie]lte?s?) (tid(en)?|ut){E}", "tavriltags:VB2"),
      define("WORD", "sp[ie]lte?s?"),
      define("TOPIC", "vann(?:et)?|melk(?:en)?|søl[et]?|søler?|sølte"),
      tag("{NEAR_TOPIC}", "tavriltags:VB2|tavriltags:VB2"),
      define("WORD", "seksten"),
      define("TOPIC",
             "prim|primen|ters|tersen|kvint|kvinten|septim|septimen|oktav|oktaven|tonintervall|diatoniske?|"
             "tonart|tonarten"),
      tag("{NEAR_TOPIC}", "tavriltags:NN|tavriltags:NN"),
      define("WORD", "kvarter"),
      define("TOPIC",
             "prim|prime[nr]|ters|terse[nr]|kvint|kvinte[nr]|septim|septime[nr]|oktav|oktave[nr]|"
             "tonintervall|diatoniske?|tonart|tonarten"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      // tomt and its inflected forms
      tag("{B}(?i)(?:på|kjøpe|kjøptes?|kjøpt|selg[es]?|solgt|eier|hele) (tomtene?s?|tomters?){E}",
          "tavriltags:NN1"),
      define("WORD", "tomtens?"),
      define("TOPIC",
             "nisser?|nissenes?|nisse[ns]?|julenisse[ns]?|julenissers?|julenissenes?|julegaver?|julegavernes?"
             "|slede|jul|julas?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "tomt"),
      define("TOPIC",
             "kjøper?|kjøpte|kjøpt|selge|solgte|solgt|eie[rt]?|tre|busker|buskas|plantasjer?|rabatt|"
             "blomsterbed|blomster|hus|eiendom|(?:andels)?leilighet"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      tag("{B}(?i)(?:står?|stått|sto|det|er|var|bliver?|blev|blitt) (tomt){E}", "tavriltags:JJ"),
      tag("{B}(?i)(?:hus|eiendom|(?:andels)?leilighet|villa) (?:og|eller|med) (tomt){E}", "tavriltags:NN1"),
      tag("{B}(?i)(?:e[ni]|[mds]in|deres|vår) (tomt){E}", "tavriltags:NN1"),
      tag("{B}(?:e[ni]|[mds]in|deres|vår) ([{L}]+) (tomt){E}", "|tavriltags:NN1").when([](const Hit& hit) {
        // The pattern accepts any word in the middle, so this test does the real work. In "en stor
        // tomt" group 1 is "stor", an adjective, and "tomt" becomes a noun; in "en flaske tomt"
        // the middle word is a noun and "tomt" is left alone.
        return first_tag_is(hit, 1, "JJ");
      }),

      // kanon, sel and sake by context words
      define("WORD", "kanons?"),
      define("TOPIC",
             "våpens?|granat|granater|skudd|artilleri|batteri|luftvern|avfyr[et]|skyter?|krigs?|krigets?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "kanons?"),
      define("TOPIC",
             "litteraturen|teksts?|tekste[nr]|dokument(?:er)?|skrifts?|skriftene?|bok|bøker|bokruller?|"
             "synges?|kors?|katolske?|kristne?|islamske?|jødiske?|buddhistiske?|ortodokse?|hebraiske?|"
             "kristendommens?|jødedommens?|islams?|buddhismen?|kirken?|moské|Bibelen|evangelier?|gamle "
             "testamente|nye testamente"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "selens?|selenes?"),
      define("TOPIC",
             "hest|heste[nr]|hestene|okse[nr]|oksene|overall|overalle[rn]|overallene|ryggsekk|ryggsekke[nr]|"
             "ryggsekkene|bukse[nr]|buksa|buksene|kjole[nr]|kjolene|shorts|shortse[rn]|shortsene"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "selens?|selenes?"),
      define("TOPIC",
             "seldyr|seldyre[tn]|seldyra|seldyrene|pattedyr|pattedyre[tn]|pattedyra|pattedyrene|sjøpattedyr|"
             "sjøpattedyre[tn]|sjøpattedyra|sjøpattedyrene|spekk|spekket|spekka|seljakt|seljakte[nr]|"
             "seljaktene|harpun|harpune[rn]|harpunene|drivis|drivise[rn]|Grønland|øresel|øresele[rn]|"
             "øreselene|[kh]valross|[kh]valrosse[nr]|[kh]valrossene|Arktis|Antarktis|hakapik|weddellsel|"
             "weddellsele[nr]|weddellselene|sjøløve[nr]|sjøløvene"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "sakens?"),
      define("TOPIC", "Japans?|Japanske?|drikkings?|drikke|seremoniell|seremoni|sprits?|ris|sushi|vins?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      // koste
      tag(R"((?<![{L}\.0-9\:-])(?i)(koster?) av(?![/{L}0-9]))", "tavriltags:VB2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(koste) seg(?![/{L}0-9]))", "tavriltags:VB3"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:satt|lå) og (koste)(?![/{L}0-9]))", "tavriltags:VB3"),

      // lekte, ringer, rekt, sporte and sport
      tag("{B}(?i)å (?:ikke )?(lekte){E}", "tavriltags:VB2"),
      tag("{B}(?:en|ei|min|din|deres|vår) ([{L}]+) (lekte){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // Keeps the verb out: "min bror lekte" fits the pattern as well, but "bror" is a noun, so
        // only phrases like "en god lekte" get the noun role.
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?i)(ringer) seg{E}", "tavriltags:VB2"),
      tag("{B}(ringer) inn ([{L}]+){E}", "tavriltags:VB2").when([](const Hit& hit) {
        // Group 2 is captured just for this test and gets no role. "ringer inn jula" has a noun
        // there, so "ringer" takes VB2.
        return first_tag_is(hit, 2, "NN");
      }),
      tag("{B}(?i)(rekt) opp{E}", "tavriltags:VB2"),
      tag("{B}(?i)å (sporte){E}", "tavriltags:INF"),
      tag("{B}(?i)(?:hadde|har) (sport){E}", "tavriltags:PF"),
      tag("{B}(?:hadde|har) ([{L}]+) (sport){E}", "|tavriltags:PF").when([](const Hit& hit) {
        // An adverb may stand between the auxiliary and its participle, as in "har aldri sport".
        // With an adjective there, "sport" may be the noun and stays untagged.
        return first_tag_is(hit, 1, "AB");
      }),

      // hit and død
      tag("{B}([{L}]+) (hit){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // "velkommen" can count as an adjective, which would turn "velkommen hit" into a noun
        // phrase, hence the exception. "en hit" and "stor hit" pass.
        return (first_tag_is(hit, 1, "JJ") || has_tag(hit, 1, "DT")) && !hit.has(1, "^(?i)velkommen$");
      }),
      tag("{B}(?i)liv og (død){E}", "tavriltags:NN"),
      tag(R"({B}([{L}]+) (død)\.{E})", "|tavriltags:NN").when([](const Hit& hit) {
        // The full stop in the pattern means no noun can follow within the phrase, so the
        // preceding word decides alone.
        return stands_before_noun(hit);
      }),
      tag("{B}([{L}]+) (død) ([{L}]+){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // With a word after it, "død" may be an adjective. "en død mann" is refused because group
        // 3 is a noun, while "hans død kom" is accepted.
        return stands_before_noun(hit) && !first_tag_is(hit, 3, "NN");
      }),

      // fort, live, egne, løpet, Lite and gir
      tag("{B}(?i)(?:ett?|mitt|ditt|hans|hennes|vårt|deres) (fort){E}", "tavriltags:NN"),
      tag("{B}(?i)(?:ett?|mitt|ditt|hans|hennes|vårt|deres) ([{L}]+) (fort){E}", "|tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("{B}(?i)(?:til|i) (live){E}", "tavriltags:NN"),
      tag("{B}(?i)(live) opp{E}", "tavriltags:VB"),
      tag("{B}(?i)(egne) (?:seg|deg|meg|dere|oss){E}", "tavriltags:VB"),
      tag("{B}(?i)i (løpet) av{E}", "tavriltags:JJ"),
      tag("{B}[{U}][{l}]+ (Lite){E}", "tavriltags:lang_en"),
      tag("{B}(?i)(?:en|et|å skifte|i) (gir){E}", "tavriltags:NN"),
      tag("{B}(?i)(?:en|et) ([{L}]+) (gir){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // Separates "et høyt gir" from "en venn gir", where the middle word is a noun and "gir" is
        // its verb.
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?i)(?:med|i) ([{L}]+) (gir){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // Cardinal and ordinal numbers both count, as in "med fem gir" and "i tredje gir". Without
        // the test, "i dag gir" would also become a noun.
        return first_tag_is(hit, 1, "(RG|RO)");
      }),

      // men and man
      tag("{B}(?i)om og (men){E}", "tavriltags:FULL"),
      tag("{B}(?i)(?:få varige?|uten) (men){E}", "tavriltags:NN"),
      tag("{B}([{L}]+) (men){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // Two conjunctions seldom stand side by side, so "men" after "og" is taken as the noun, as
        // in "skader og men".
        return first_tag_is(hit, 1, "KN");
      }),
      tag("{B}([{L}]+) (man){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // The singular requirement belongs to the adjective alone; "en", "ei" or a genitive such
        // as "hestens" is sufficient by itself.
        return (first_tag_is(hit, 1, "JJ") && has_tag(hit, 1, "SIN")) || hit.has(1, "^(?i)e[ni]$") ||
               has_tag(hit, 1, "GEN");
      }),
      tag("{B}([{L}]+) (man) ([{L}]+){E}", "|tavriltags:VB").when([](const Hit& hit) {
        // A verb before "man" points to the pronoun, so "kan man ikke" is refused although "ikke"
        // is an adverb. "fram" and "til" are listed by name so that they count whatever their
        // first tag is.
        return !first_tag_is(hit, 1, "VB") && (first_tag_is(hit, 3, "AB") || hit.has(3, "^(?i)(fram|til)$"));
      }),

      // rast
      tag("{B}(?i)(?:har|hadde) (rast) (sammen|ned|nedover|mot|ut|rundt){E}", "tavriltags:VB"),
      tag("{B}(?i)(?:kamp|kampene?|kamper|storm|stormene?|stormer|krig|krigene?|kriger|strid|stridene?|"
          "strider) (?:har|hadde) (rast){E}",
          "tavriltags:VB"),
      tag("{B}(rast) fra ([{L}]+){E}", "tavriltags:VB").when([](const Hit& hit) {
        // A noun directly after "fra" must be definite, as in "rast fra taket". The next row takes
        // the indefinite case, where an article comes between.
        return first_tag_is(hit, 2, "NN") && has_tag(hit, 2, "DEF");
      }),
      tag("{B}(rast) fra ([{L}]+) ([{L}]+){E}", "tavriltags:VB").when([](const Hit& hit) {
        // The article fills group 2, so the noun is checked in group 3: "rast fra et tak".
        return hit.has(2, "^(?i)(et|en|ei)$") && first_tag_is(hit, 3, "NN");
      }),

      // om, words after an article, så and å
      tag("{B}([{L}]+) (om) ([{L}]+){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // "en om dagen" must keep its preposition. It does, because "dagen" is neither a verb nor
        // "som".
        return hit.has(1, "^(?i)en$") && (first_tag_is(hit, 3, "VB") || hit.has(3, "^(?i)som$"));
      }),
      tag("{B}(?i)(?:e[nti]) (rant|gant|grynt|spant|svint|alt) ([{L}]+){E}", "tavriltags:PF")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "NN"); }),
      tag("{B}(?i)å (så){E}", "tavriltags:VB"),
      tag("{B}([{L}]+) (så) ([{L}]+){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // The verb after "så" is what marks the noun. In "en så stor" an adjective follows, so the
        // adverb is left as it is.
        return hit.has(1, "^(?i)e[ni]$") && first_tag_is(hit, 3, "VB");
      }),
      tag("{B}([{L}]+) (å) ([{L}]+){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // An adjective before "å" is also common with the infinitive marker, as in "lett å lese".
        // An INF tag on group 3, even a secondary one, therefore blocks the noun reading.
        return (hit.has(1, "^(?i)(e[ni]|denne|den)$") || first_tag_is(hit, 1, "JJ")) &&
               !has_tag(hit, 3, "INF");
      }),
  };
  // The table is passed as a template argument, which requires static storage and a constant
  // value, so rules has to stay static constexpr.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
