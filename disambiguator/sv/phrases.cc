/*
 * Settles homographs that a phrase or a nearby word gives away, from "ton" and "tomten" to "sen"
 * and "framför". The rows are grouped by word, and within a group the first that tags the word
 * decides, so their order is part of the rules. Three kinds of evidence are used: fixed
 * neighbours, typical words within a short distance, and the tags of the words beside it. The pass
 * runs after read_small_words, and the two passes behind it keep its tags unless they overwrite.
 * Tags such as NN1 and NN2 keep apart nouns that are spelled alike.
 */
#include "disambiguator/sv/disambiguator_sv.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

using namespace wordtests;

// Selects UTR for "ton", as in "en ton" or "hög ton"; the row below gives NEU after "ett" and
// numbers, as in "tre ton". An adjective reading in any position is enough, and since this row
// comes first, it also wins for a number that can be an adjective.
bool is_one_tone(const Hit& hit) {
  return has_tag(hit, 1, "JJ") || hit.has(1, "^[Ee]n$");
}

// The list is anchored at its end only, so that compound numbers fit by their last part:
// "tjugotre" through "tre" and "femhundra" through "hundra". A word with an RG tag needs no place
// in the list. The test serves both "tummen" and "bytes", so a change to it affects the two rows.
bool is_behind_number(const Hit& hit) {
  return has_tag(hit, 1, "RG") ||
         hit.has(1,
                 "(hundra|tusen|miljoner|biljoner|triljoner|två|tre|fyra|fem|sex|sju|åtta|nio|tio|elva|tolv|"
                 "tretton|fjorton|femton|sexton|sjutton|arton|nitton|tjugo)$");
}

// "en stor hit", but "välkommen hit".
bool is_a_hit(const Hit& hit) {
  // An adjective has to be the first reading, while DT may be any of them. "välkommen" is excluded
  // by name, in either case, because its tags could let it pass as an adjective. When the test
  // fails, as for the verb in "kom hit", this row leaves "hit" untagged.
  return (first_tag_is(hit, 1, "JJ") || has_tag(hit, 1, "DT")) && !hit.has(1, "^(?i)välkommen$");
}

// Looks at the word after "ålade". The row ignores case, but this pattern doesn't, so a capital
// still tells a name: "ålade Karin" fits, and so do "ålade att" and a following noun. A pronoun as
// in "ålade honom" fits only if its first tag is NN.
bool is_wailing(const Hit& hit) {
  return first_tag_is(hit, 2, "NN") || hit.has(2, "^(att|[{U}][{l}]+)$");
}

// "hon framför", "Anna framför"
bool has_subject(const Hit& hit) {
  // A pronoun or subject reading may stand in any position. Without one, a capital followed by
  // small letters is enough, which lets "Anna" count even if the lexicon lacks her name. The row
  // with this test comes after the one for any<1, VB>, so a capitalised word that can be a verb
  // has already made the next word a preposition, as in "Står framför".
  return has_tag(hit, 1, "(PN|SUB)") || hit.has(1, "^([{U}][{l}]+)$");
}

}  // namespace

Speechtext disambiguator_sv::read_phrases(Speechtext text) const {
  // The long patterns come in pairs, for a typical word after and before the homograph, with at
  // most six words in between. In "fasan med ris och kött" three words separate "fasan" from
  // "kött", so it becomes NN,IND. Punctuation and line breaks count as gaps, so the search can
  // cross the end of a sentence. Fixed neighbours stand above such a pair where they should win:
  // in "julens nisse på tomten" the row for "på" sets NN1 before "nisse" can set NN2. A word added
  // to one half of a pair usually belongs in the other as well.
  static constexpr Rule rules[] =
      {
          define("B", word_start),
          define("E", word_end),

          // English names and phrases
          tag("{B}(?i)(app stores?|play stores?|zuzozuzuzad personals?|itunes match|daisy "
              "generators?|android markets?|tea party|darth vaders?|by pass|general manager|jolm trevik){E}",
              "tavriltags:lang_en"),
          tag("{B}(Staten Islands?){E}", "tavriltags:lang_en"),

          // Fixed phrases
          tag("{B}(?i)långt (gången){E}", "tavriltags:PC"),
          tag("{B}(?i)(?:hårt|helt och) (hållet){E}", "tavriltags:PC"),
          tag("{B}(?i)(stört) omöjligt?{E}", "tavriltags:AB"),
          tag("{B}(?i)på (stört){E}", "tavriltags:AB"),
          tag("{B}(?i)pico (de) gallo{E}", "tavriltags:FOR"),

          // "ton"
          tag("{B}([{L}]+) (ton){E}", "|tavriltags:NN,UTR").when(is_one_tone),
          tag("{B}(?:{V:numDict}|hundra|tusen|miljoner|miljarder|biljoner|triljoner|ett) (ton){E}",
              "tavriltags:NN,NEU"),

          // "stycken"
          tag("{B}(?:{V:numDict}|hundra|tusen|miljoner|miljarder|biljoner|triljoner|en|ett) (stycken){E}",
              "tavriltags:NN2"),

          // "bete"
          tag("{B}(?i)(bete) ([mds]ig|oss|er){E}", "tavriltags:VB"),

          // "öst", "väst"
          tag("{B}(?i)(öst) och (väst){E}", "tavriltags:NN|tavriltags:NN"),
          tag("{B}([{L}]+) (öst|väst){E}", "|tavriltags:NN").when(any<1, PP>),

          // "al"
          tag(R"((?<![{L}\.0-9\:-])(?i)(al)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(skogsmarks?|lövskogens?|boks?|björks?|björkars?|björkens?|eks?|ekars?|ekens?|avenbok|blandlövskogs?|skogs?|inplantera[dt]s?))(?![/{L}0-9]))",
              "tavriltags:NN"),
          tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:skogsmarks?|lövskogens?|boks?|björks?|björkars?|björkens?|eks?|ekars?|ekens?|avenbok|blandlövskogs?|skogs?|inplantera[dt]s?)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(al)(?![/{L}0-9]))",
              "tavriltags:NN"),

          // "fasan"
          tag(R"((?<![{L}\.0-9\:-])(?i)(fasan)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(hönsfågels?|fågels?|fåglar|stek[ta]?|stektes?|kött|gås|vilt|jaktvilt|klappjakt|ripa|älgstek|älgfilé|renstek|delikatess|delikatessdisks?|delikatessdiskens?|delikatessdiskars?|phasianus|colchicus|versicolor|tupps?|tuppars?|tuppens?|halsring|halsringars?|halsringens?|övergump|tarsens?|tars|tarsars?|fjädertoffs|fjädertoffsar|fasaneris?|fasanerie[rt]|häckningsperiod|häckningsperiode[rn]))(?![/{L}0-9]))",
              "tavriltags:NN,IND"),
          tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:hönsfågels?|fågels?|fåglar|stek[ta]?|stektes?|kött|gås|vilt|jaktvilt|klappjakt|ripa|älgstek|älgfilé|renstek|delikatess|delikatessdisks?|delikatessdiskens?|delikatessdiskars?|phasianus|colchicus|versicolor|tupps?|tuppars?|tuppens?|halsring|halsringars?|halsringens?|övergump|tarsens?|tars|tarsars?|fjädertoffs|fjädertoffsar|fasaneris?|fasanerie[rt]|häckningsperiod|häckningsperiode[rn])(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(fasan)(?![/{L}0-9]))",
              "tavriltags:NN,IND"),

          // "tomten", "tomtens"
          tag("{B}(?i)(?:på|köpas?|köptes?|köpt|sälj[as]?|såldes?|sålt|förvärva[trs]?|äg[ast]|äger|ägdes?|"
              "hela|aktuella) (tomtens?){E}",
              "tavriltags:NN1"),
          tag(R"((?<![{L}\.0-9\:-])(?i)(tomtens?)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(alvs?|alvens?|alvers?|alvernas?|tomtars?|tomtarnas?|nisse|nissens?|nissarnas?|tomtenisse[ns]?|tomtenissars?|tomtenissarnas?|risgrynsgröt|risgrynsgrötens?|julklapp|julklappar|julklapparna|släde[ns]?|rudolfs?|renar|renarna|rydberg|viktor rydberg|jul|julens?|julars?|julaftons?|julaftonens?))(?![/{L}0-9]))",
              "tavriltags:NN2"),
          tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:alvs?|alvens?|alvers?|alvernas?|tomtars?|tomtarnas?|nisse|nissens?|nissarnas?|tomtenisse[ns]?|tomtenissars?|tomtenissarnas?|risgrynsgröt|risgrynsgrötens?|julklapp|julklappar|julklapparna|släde[ns]?|rudolfs?|renar|renarna|rydberg|viktor rydberg|jul|julens?|julars?|julaftons?|julaftonens?)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(tomtens?)(?![/{L}0-9]))",
              "tavriltags:NN2"),

          // "tomt"
          tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:köpa|köpte|köpt|sälja|sålde|sålt|förvärva[tr]?|äg[at]|äger|ägde|aktuell|häck|träd|buskar|buskage|plantage|rabatt|blommor|hus|fastighet|lägenhet|bostadsrätt|hyr[as]?)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(tomt)(?![/{L}0-9]))",
              "tavriltags:NN"),
          tag(R"((?<![{L}\.0-9\:-])(?i)(tomt)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(köpa|köpte|köpt|sälja|sålde|sålt|förvärva[tr]?|äg[at]|äger|ägde|aktuell|häck|träd|buskar|buskage|plantage|rabatt|blommor|hus|fastighet|lägenhet|bostadsrätt|hyr[as]?))(?![/{L}0-9]))",
              "tavriltags:NN"),
          tag("{B}(?i)(?:står?|stått|stod|det|är|var|bli|blev) (tomt){E}", "tavriltags:JJ"),
          tag("{B}(?i)(?:hus|fastighet|lägenhet|bostadsrätt|villa) (?:och|eller|med) (tomt){E}",
              "tavriltags:NN"),
          tag("{B}(?i)(?:en|[mds]in|deras|våran|eran) (tomt){E}", "tavriltags:NN"),

          // "saken", "sakens"
          tag(R"((?<![{L}\.0-9\:-])(?i)(sakens?)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(Japans?|Japanska?|dricka?s?|drycks?|ceremoniell|ceremoni|sprits?|ris|sushi|vins?))(?![/{L}0-9]))",
              "tavriltags:NN2"),
          tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:Japans?|Japanska?|dricka?s?|drycks?|ceremoniell|ceremoni|sprits?|ris|sushi|vins?)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(sakens?)(?![/{L}0-9]))",
              "tavriltags:NN2"),

          // "halt"
          tag("{B}(?i)(halt) av{E}", "tavriltags:NN"),
          tag("{B}(?i)(?:hög|högre|högsta?|låg|lägre|lägsta?|varierande|rätt|fel|tillåten|tillåtna) "
              "(halt){E}",
              "tavriltags:NN"),
          tag("{B}(?i)(?:(?:göra?|gjorde|gjort)(?: (?:de|dom|dem|jag|du|ni|vi|hon|han|det))?) (halt){E}",
              "tavriltags:NN"),
          tag("{B}(?i)(?:(?:är|vara?|blir?|blev|vansinnigt|väldigt|mycket|alltid|aldrig|inte|ofta|lite|"
              "ganska)(?: det)?) (halt){E}",
              "tavriltags:JJ2"),
          tag(R"((?<![{L}\.0-9\:-])(?i)(halt)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(underlag|väglag|väg|vägens?|vägars?|vägarnas?|köra|bils?|bilars?|bilens?|däck|däckens?|fäste|halkan?|is|isigt|bilkrock|krocks?|krockens?|krockars?|startar?|bromsar?|tåg|tågens?|trafik|trafikens?|trafikstopp|slaskigt|regnigt|snöigt|snö|kallt))(?![/{L}0-9]))",
              "tavriltags:JJ2"),
          tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:underlag|väglag|väg|vägens?|vägars?|vägarnas?|köra|bils?|bilars?|bilens?|däck|däckens?|fäste|halkan?|is|isigt|bilkrock|krocks?|krockens?|krockars?|startar?|bromsar?|tåg|tågens?|trafik|trafikens?|trafikstopp|slaskigt|regnigt|snöigt|snö|kallt)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(halt)(?![/{L}0-9]))",
              "tavriltags:JJ2"),

          // "stegen"
          tag("{B}(?i)den(?: [dh]är)? (stegen){E}", "tavriltags:NN,SIN"),
          tag("{B}(?i)de(?: [dh]är)? (stegen){E}", "tavriltags:NN,PLU"),
          tag("{B}(?i)(?:ställa? upp|från|upp på|ner på|upp ?för|ner ?för) (stegen){E}", "tavriltags:NN,SIN"),
          tag("{B}(?i)(?:klättra[rt]?|klättrade|kliva|klev|kliver|går?|gick|gått) (?:av|på) (stegen){E}",
              "tavriltags:NN,SIN"),

          // "brons"
          tag("{B}(?i)(brons) ([{L}]+){E}", "tavriltags:NN,GEN,DEF").when(first<2, NN>),

          // "tummen", "tummens"
          tag("([{L}]+) (tummens?){E}", "|tavriltags:NN,NEU").when(is_behind_number),

          // "byte", "bytes"
          tag("{B}[Ee]n (byte){E}", "tavriltags:NN,UTR"),
          tag("{B}([{L}]+) (bytes){E}", "|tavriltags:NN,UTR").when(is_behind_number),

          // "hit"
          tag("{B}([{L}]+) (hit){E}", "|tavriltags:NN").when(is_a_hit),

          // "ålade"
          tag("{B}(?i)(ålade) ([{L}]+){E}", "tavriltags:VB1").when(is_wailing),

          // "litet"
          tag("{B}(?i)(?:ett|tänk|så) (litet){E}", "tavriltags:JJ"),
          tag("{B}(?i)(?:ett) ([{L}]+) (litet){E}", "|tavriltags:JJ").when(first<1, AB_JJ>),
          tag("{B}(?i)(?:som) (litet) ([{L}]+){E}", "tavriltags:JJ").when(first<2, NN>),

          // "sen"
          tag("{B}(?i)(sen) anmälan{E}", "tavriltags:JJ"),
          tag("{B}(?i)(?:först|för|länge|ända) (sen){E}", "tavriltags:AB"),
          tag("{B}(?i)(?:(?:är|vara?|varit|blir?|blev|en)(?: (?:han|hon|jag|den))?(?: "
              "(?:inte|alltid|ofta|aldrig|väldigt|mycket|lite))?) (sen){E}",
              "tavriltags:JJ"),
          tag("{B}([{L}]+) ([{L}]+) (sen){E}", "||tavriltags:JJ").when(both<first<1, VB>, first<2, AB>>),
          tag("{B}([{L}]+) (sen) ([{L}]+){E}", "|tavriltags:JJ").when(both<no<first<1, VB>>, first<3, NN>>),
          tag("{B}(?i)(sen) ([{L}]+){E}", "tavriltags:AB").when(any<2, PC_VB_AB_KN_PN>),
          tag("{B}([{L}]+) (sen){E}", "|tavriltags:AB").when(first<1, JJ_VB>),
          tag("{B}([{L}]+) (sen){E}", "|tavriltags:JJ").when(first<1, AB>),

          // "fort"
          tag("{B}[Ee]tt (fort){E}", "tavriltags:NN"),

          // "Lite"
          tag("{B}[{U}][{l}]+ (Lite){E}", "tavriltags:lang_en"),

          // "efterhand"
          tag("{B}(?i)i (efterhand){E}", "tavriltags:NN"),

          // "hävda", "anrika"
          tag("{B}(?i)(?:att|kan|kunna|kunde|vill|ville) (hävda|anrika){E}", "tavriltags:VB"),
          tag("{B}(?i)(hävda) (att|sig|mig|oss|dig){E}", "tavriltags:VB"),
          tag("{B}(?i)(?:är|blir?) (hävda|anrika){E}", "tavriltags:JJ"),

          // "framför", "uppför", "utför", "inför"
          tag("{B}(?i)(framför) (allt|mig|sig|oss|dig){E}", "tavriltags:PP"),
          tag("{B}(?i)(uppför) (mig|sig|oss|dig){E}", "tavriltags:VB"),
          tag("(?i)(?:orkestern?|bandet|sångaren?|sångerskan|hon|han|denn[ae]|detta|det|den) (framför){E}",
              "tavriltags:VB"),
          tag("{B}([{L}]+) (framför|utför|uppför|inför){E}", "|tavriltags:PP").when(any<1, VB>),
          tag("{B}([{L}]+) (framför|utför|uppför|inför){E}", "|tavriltags:VB").when(has_subject),
          tag("{B}([{L}]+) (framför|utför|uppför|inför) ([{L}]+) ([{L}]+){E}", "|tavriltags:VB")
              .when(both<any<1, NN>, both<any<3, JJ>, any<4, NN>>>),
          tag("{B}([{L}]+) (framför|utför|uppför|inför) ([{L}]+){E}", "|tavriltags:VB")
              .when(both<any<1, NN>, any<3, NN>>),

          // "anden"
          tag("{B}(?i)(?:i|heliga) (anden){E}", "tavriltags:NN1"),
          tag("{B}(?i)(anden)( (i|ur) flaskan){E}", "tavriltags:NN1"),

          // "men"
          tag("{B}(?i)(?:bestående|drabbat?s? av psykiska) (men){E}", "tavriltags:NN"),
          tag(R"({B}(?i)(men)( för livet|[\?"\)\]\}]){E})", "tavriltags:NN"),
          tag("{B}([{L}]+) (men){E}", "|tavriltags:NN").when(first<1, KN>),
      };
  // The rows for "sen" show why phrases precede tags. "är sen" and "är han inte sen" get JJ from
  // the phrase row; further down, a verb directly before "sen" gives AB, which would take "är sen"
  // if it came first. For "framför" a verb in front means a preposition, as in "står framför".
  // After that, a subject makes it a verb, and so does a noun in front with an object behind: in
  // "kören framför ny musik" the tags NN, JJ and NN around it lead to VB.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
