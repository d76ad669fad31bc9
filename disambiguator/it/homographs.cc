/*
 * Picks the reading of Italian words that are written alike but differ in use, such as "ancora",
 * "botti" or "subito". Rules for single words run first and look at the neighbours or at a topic
 * word nearby. Words that belong to a whole class of homographs are then read by
 * read_word_classes. Since the first fitting rule decides, the place of a rule in the table is
 * part of its meaning.
 */
#include "disambiguator/it/disambiguator_it.h"
#include "disambiguator/topics.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

Speechtext disambiguator_it::disambiguate_homographs(Speechtext text) const {
  // The inner call runs first, so a rule written for one word takes precedence over the broad
  // tables for its class.
  return read_word_classes(read_single_words(std::move(text)));
}

// Of two rules that fit a word, the first decides.
Speechtext disambiguator_it::read_single_words(Speechtext text) const {
  // A name holds until it is defined again. WORD and TOPIC change before each use of NEAR_TOPIC,
  // and WORD is then set back to the general pattern; a rule put in between would match just
  // "console", "principi" or "retina". TO5 allows up to five words between two others: in "la nave
  // getta l'ancora" there are two, "getta" and "l", so "ancora" becomes a noun. Tags are split by
  // bars in the order of the groups, so a leading bar leaves group 1 as it is.
  static constexpr Rule rules[] = {
      // A word beside another, and a word with a few others between
      define("B", "(?<![{L}0-9'’/_-])"),
      define("E", R"((?![\/{L}0-9']))"),
      define("S", R"((?<![{L}\.0-9\:-])(?i))"),
      define("Z", "(?![/{L}0-9])"),
      define("TO1", "[^/{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,1}"),
      define("TO2", "[^/{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,2}"),
      define("TO5", "[^/{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,5}"),
      define("TO6", "[^/{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}"),
      define("NEAR_TOPIC", near_topic),
      define("WORD", "[{L}0-9'’/_-]+"),
      define("HAVE",
             "h[oa]i?|abbia(?:mo|te|no)?|ave(?:te|sti|mmo|ste)|hanno|avev[aio]|aveva(?:mo|te|no)|ebb[ei]|"
             "ebbero"),

      tag("{B}({WORD}) (?i)(adulteri){E}", "|tavriltags:JJ").when(wordtests::first<1, wordtests::NN>),
      tag("(?<![{L}0-9'/_-])(Alessia|Messi|Botti|Piombino)(?!([{L}0-9/_-]|[:'][{L}]))", "tavriltags:PM"),

      // "la nave getta l'ancora", "arbitri della chiesa", "gli assicurati"
      define("SEA", "fondo|barca|nave|mare"),
      tag("{S}(ancora){TO5}(?:{SEA}){Z}", "tavriltags:NN"),
      tag("{S}(?:{SEA}|butta(?:te|re)?){TO5}(ancora){Z}", "tavriltags:NN"),
      define("CHURCH", "islamic[ioa]|islamiche|cattolic[aoi]|cattoliche|chiesa"),
      tag("{S}(arbitri){TO6}(?:{CHURCH}){Z}", "tavriltags:NN2"),
      tag("{S}(?:{CHURCH}){TO6}(arbitri){Z}", "tavriltags:NN2"),
      tag("{S}(?:gli|i){TO2}(assicurati){Z}", "tavriltags:NN"),
      tag("{B}(?i)tanti (auguri){E}", "tavriltags:NN"),
      tag("{B}(?i)pro (capite){E}", "tavriltags:NN"),
      tag("{B}[Ii]n (?i)(balia){E}", "tavriltags:NN2"),
      tag("{B}in ({WORD}) (?i)(balia){E}", "|tavriltags:NN2").overwrite().when([](const Hit& hit) {
        // Group 1 is the word between "in" and "balia". It must be an adjective or a determiner,
        // and the new tag may replace one that "balia" already has.
        return has_tag(hit, 1, "(JJ|D)");
      }),

      // "i botti di capodanno", "le botti di vino"
      define("BANG", "rumore|serie|fuochi|esplosion[ie]|capodanno|colpi"),
      define("WINE", "vin[oi]|cantina|legno"),
      tag("{S}(?:gli|i|alcuni|dei|nei|coi|altri){TO2}(botti){Z}", "tavriltags:M"),
      tag("{S}(?:le|alcune|delle|nelle|altre|in){TO2}(botti){Z}", "tavriltags:F"),
      tag("{S}(botti){TO5}(?:{WINE}){Z}", "tavriltags:F"),
      tag("{S}(botti){TO5}(?:{BANG}){Z}", "tavriltags:M"),
      tag("{S}(?:{BANG}){TO5}(botti){Z}", "tavriltags:M"),
      tag("{S}(?:{WINE}){TO5}(botti){Z}", "tavriltags:F"),

      // "gli errori capitano", "un uomo colto", "colto sul fatto"
      tag("{B}(?:Do|Re|Mi|Fa|Sol|La|Si) (cantino){E}", "tavriltags:JJ"),
      tag("{B}(?i)({WORD}) (capitano){E}", "|tavriltags:P3_IP").overwrite().when([](const Hit& hit) {
        // A plural word ahead, as in "gli errori capitano", or an adverb, as in "spesso capitano",
        // points to the verb. After "il" neither test holds, and the rank is left alone.
        return has_tag(hit, 1, "(PLU|AB)");
      }),
      tag("{B}(?i)(capitano) ({WORD}){E}", "tavriltags:P3_IP").overwrite().when([](const Hit& hit) {
        // A plural behind the word can be its subject, as in "capitano cose strane". "dei" is
        // plural too but follows the noun in "il capitano dei carabinieri", so it is ruled out.
        return has_tag(hit, 2, "PLU") && hit.text(2) != "dei";
      }),
      tag("{S}(colto){TO2}(?:da|in flagrante|sul fatto){Z}", "tavriltags:PR"),
      tag("{S}(?:è|er(?:a|o|ano|avate|avamo)|sono|si(?:amo|ete)|sei){TO2}(colto){Z}", "tavriltags:JJ"),
      tag("{S}(?:{HAVE}|venn(?:i|e|ero)|veni(?:sti|ste|mmo)|fost[ei]|fu(?:i|mmo|rono)?){TO2}(colto){Z}",
          "tavriltags:PR"),

      // "console e videogiochi", "corresse veloce", "gli dei", "le file"
      define("WORD", "console"),
      define("TOPIC",
             "[Nn]intendo|portatile|cartucce|game|videogame|videogioco|videogiochi|joystick|pulsant[ie]|"
             "playstation|PS[1324]?|Wii|internet|online|giocare|gioch?[oai]|giochiamo|account|memory "
             "card|USB|cav[oi]|HDMI|VR|PC|computer|cuffie|headphones|headset|kinect|GB|dreamcast|SEGA|"
             "hardware|DJ|VJ|disco|CD|bran[oi]|tracks?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "[{L}0-9'’/_-]+"),
      define("FAST", "veloce|tanto|forte|verso|a|dietro"),
      tag("{S}(corresse){TO2}(?:{FAST}){Z}", "tavriltags:S3_CI"),
      tag("{S}(corressi){TO2}(?:{FAST}){Z}", "tavriltags:S1_CI"),
      tag("{S}(corressero){TO2}(?:{FAST}){Z}", "tavriltags:P3_CI"),
      tag("{S}(?:gli|i|degli|agli|questi|quegli){TO2}(dei){Z}", "tavriltags:NN"),
      tag("{B}(?i)({WORD}e) (file){E}", "|tavriltags:PLU").when([](const Hit& hit) {
        // The word in -e has to be an article or the like. A noun such as "nome" in "nome file"
        // also ends in -e but does not make "file" the Italian plural.
        return has_tag(hit, 1, "(PLU|F)") && !first_tag_is(hit, 1, "NN");
      }),
      tag("{S}patate{TO1}(lesse){Z}", "tavriltags:JJ"),
      tag("{S}(?:uccelli|stormi|volatili){TO2}(migratori){Z}", "tavriltags:NN"),
      tag("{S}(?:flussi|voli|fenomeni){TO1}(migratori){Z}", "tavriltags:JJ"),
      tag("{B}(Omero){E}", "tavriltags:PM"),

      // "i principi della fisica", "il regno dei principi"
      define("WORD", "principi"),
      define("TOPIC",
             "[Cc]ostituzionali|[Ss]anciti|generici|attivi|efficaci|additivi|componenti|cardine|fondamentali|"
             "illustrati|supremi|filosofici|fisic[ai]|chimic[ia]|morali|ingegneristici|preparati|espressi|"
             "biomeccanici|scientifici|enunciati|[Cc]ostituzione|morale|etica"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("TOPIC",
             "principe|principess[ae]|re|regin[ae]|favol[ae]|fiab[ae]|[Cc]'era una "
             "volta|reame|matrimonio|regno|elettori"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "retina"),
      define("TOPIC", "parrucca|capelli|piatti|pulire|lavare|detersivo|lavastoviglie|pentol[ae]"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "[{L}0-9'’/_-]+"),

      // "protesi verso", "in seguito", "seguito a", "a tutto spiano", "lo stanzino"
      tag("{B}(?i)(protesi) verso{E}", "tavriltags:PR"),
      tag("{B}(?i)({WORD}o) (protesi){E}", "|tavriltags:PR").when(wordtests::any<1, wordtests::NN>),
      tag("{B}(?i)(?:in|un|di) (seguito){E}", "tavriltags:NN"),
      tag("{B}(?i)(seguit[aoi]) (?:a|ad){E}", "tavriltags:!PR"),
      tag("{B}(?i)(seguito) (?:un|uno|il|lo|da|in|con|su|per|dallo|nello|sullo|[dns][aeu][li]|col){E}",
          "tavriltags:PR"),
      tag("{S}(seguito){TO6}(?:istruzioni|indicazioni){Z}", "tavriltags:PR"),
      tag("{S}(?:istruzioni|indicazioni){TO6}(seguire){Z}", "tavriltags:PR"),
      tag("{B}(?i)(?:mezzo|tutto|uno|nello|dello|dallo|sullo) (spiano){E}", "tavriltags:NN"),
      tag("{B}(?i)(?:[nd]?[ea]llo|sullo|lo|uno) (stanzino){E}", "tavriltags:M"),
      tag("{B}(?i)({WORD}o) (stanzino){E}", "|tavriltags:M").when([](const Hit& hit) {
        // Covers what the list of articles above misses, such as "piccolo stanzino". A possible
        // noun in -o is refused, as it need not belong to the same phrase.
        return has_tag(hit, 1, "(SIN|M|D|PN)") && !has_tag(hit, 1, "NN");
      }),

      // "ha subito un danno", "ha subito detto", "dopo subito"
      tag("{B}(?i)(?:{HAVE}) (subito) ({WORD}){E}", "tavriltags:VB").when([](const Hit& hit) {
        // What follows "subito" settles it. In "ha subito un danno" the article opens an object,
        // so "subito" is the verb.
        return has_tag(hit, 2, "(ART|D)");
      }),
      tag("{B}(?i)(?:{HAVE}) (subito) ({WORD}){E}", "tavriltags:AB").when([](const Hit& hit) {
        // In "ha subito detto" the participle belongs to the auxiliary, which leaves "subito" as
        // the adverb. The general rule below must come after these two, because it fits both
        // cases.
        return has_tag(hit, 2, "PR");
      }),
      tag("{B}(?:{HAVE}) (subito){E}", "tavriltags:!AB"),
      tag("{S}(?:dopo|in seguito){TO2}(subito){Z}", "tavriltags:VB"),

      // "le tendine", "tenere presente", "sono tenere", "da leggere"
      tag("{B}(?i)(?:[nd]?[ea]lle|sulle|le) (tendine){E}", "tavriltags:F"),
      tag("{B}(?i)({WORD}e) (tendine){E}", "|tavriltags:F").when([](const Hit& hit) {
        // The same idea as for "stanzino", with feminine plural words in -e, as in "belle
        // tendine".
        return has_tag(hit, 1, "(PLU|F|D|PN)") && !has_tag(hit, 1, "NN");
      }),
      define("LIGHT", "tenere|leggere"),
      tag("{B}(?i)(tenere) (?:a mente|presente|in|){E}", "tavriltags:VB"),
      tag("{B}(?i)(?:[nd]?[ea]lle|sulle|le|sono|erano|state) ({LIGHT}){E}", "tavriltags:JJ"),
      tag("{B}(?i)(?:d[ia]|a|per) ({LIGHT}) ({WORD}){E}", "tavriltags:VB").when([](const Hit& hit) {
        // "da leggere subito" is a verb. With a possible noun behind, the word may be an
        // adjective, as in "di leggere piume", so the choice is left to the later rules.
        return !has_tag(hit, 2, "NN");
      }),
      tag("{B}(?i)({LIGHT}) ({WORD}){E}", "tavriltags:VB").when([](const Hit& hit) {
        // An object or complement begins behind the word, as in "leggere il libro". The rule for
        // "sono" and "le" stands above, so "sono leggere di natura" has its adjective by then.
        return has_tag(hit, 2, "(ART|D|PP|JJ)");
      }),
      tag("{B}(?i)({WORD}) ({LIGHT}){E}", "|tavriltags:JJ").when(wordtests::any<1, wordtests::NN>),

      // "il termite", "un tortore", "il turbine", "la vicaria"
      tag("{B}(?i)(?:un|il|[dn]?[ae]l|sul|col) (termite|tortore|turbine){E}", "tavriltags:M"),
      define("PRISON", "tortur[ea]|carcere|prigione"),
      tag("{S}(tortore){TO6}(?:{PRISON}){Z}", "tavriltags:SIN"),
      tag("{S}(?:{PRISON}){TO6}(tortore){Z}", "tavriltags:SIN"),
      tag("{B}(?i)(?:una|la|[nd]?[ae]lla|sulla|) (vicaria){E}", "tavriltags:NN"),
      tag("{B}(?i)({WORD}) (vicaria){E}", "|tavriltags:NN").when(wordtests::any<1, wordtests::JJ>),
      tag("{S}(vicaria){TO6}(?:re|regina|regno){Z}", "tavriltags:NN2"),
      tag("{S}(?:re|regina|regno){TO6}(vicaria){Z}", "tavriltags:JJ"),
      tag("{B}(?i)({WORD}) (vicaria){E}", "|tavriltags:JJ").when(wordtests::any<1, wordtests::NN>),
  };
  // Rank shows in "è colto da malore": the rule that looks for "da" comes before the one for "è"
  // and makes "colto" a participle, while plain "è colto" becomes an adjective. Likewise "la
  // vicaria" is a noun before the words "re" and "regno" are considered.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
