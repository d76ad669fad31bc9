#include "disambiguator/topics.h"
#include "disambiguator/da/disambiguator_da.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

Speechtext disambiguator_da::read_by_topic(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),
      define("NEAR_TOPIC", near_topic),
      define("WORD", "(?!)"),
      define("TOPIC", "(?!)"),

      // Verbs and adverbs
      tag("{B}(?i)(koster?|kostede) (?:penge|liv){E}", "tavriltags:VB1"),
      tag("{B}(?i)(koster?|kostede) rundt{E}", "tavriltags:VB2"),
      tag("{B}(?i)(koster?|kostede) ([{L}]+) ([{L}]+){E}", "tavriltags:VB1").when([](const Hit& hit) {
        return (first_tag_is(hit, 2, "JJ") && hit.has(3, "^(liv|penge)$")) ||
               (first_tag_is(hit, 2, "(NN|PM|PN)") && hit.has(3, "^livet$"));
      }),
      tag("{B}(?i)(koster?) ([{L}]+){E}", "tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "VB");
      }),
      tag("{B}(?i)([{L}]+) (koster?){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?i)(koster?|kostede) ([{L}]+) i ([{L}]+){E}", "tavriltags:VB2").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM|PN)") && first_tag_is(hit, 3, "(NN|PM|PN)");
      }),
      tag(R"((?<![/{L}0-9-])(endnu)(?= \(|:|;|\.|,|!|\?|$))", "tavriltags:AB2"),
      tag("{B}(?i)(sørge[rt]?) for{E}", "tavriltags:VB2"),
      tag("{B}(?i)(når) som helst{E}", "tavriltags:AB"),
      tag("{B}(?i)(når) (frem|at){E}", "tavriltags:VB"),
      tag(R"({B}(?i)([{L}]+) (når|ved)[\.,?!])", "|tavriltags:VB").when([](const Hit& hit) {
        return !first_tag_is(hit, 1, "VB");
      }),
      tag("{B}(?i)(var) (dig|din mund){E}", "tavriltags:VB2"),
      tag("{B}(?i)(?:blive|blev|bliver|blevet) (var){E}", "tavriltags:JJ"),
      tag("{B}(?i)(slås) (med|om|for|mod){E}", "tavriltags:VB1"),
      tag("{B}(?i)(slås) (fast|sammen|til|fra|op|ned|i stykker|ihjel|itu){E}", "tavriltags:VB2"),
      tag("{B}(?i)(?:æg|ægget|æggene) (slås){E}", "tavriltags:VB2"),
      tag("{B}(?i)(?:får?|fået|fik) (nys) (om){E}", "tavriltags:NN1"),
      tag("{B}(?i)(?:et) (nys){E}", "tavriltags:NN2"),
      tag("{B}(?:et) ([{L}]+) (nys){E}", "|tavriltags:NN2").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "(JJ)");
      }),
      tag("{B}(?i)i ny og (næ){E}", "tavriltags:NN"),
      tag("{B}(?i)(røret) (om|omkring){E}", "tavriltags:NN2"),
      tag("{B}(?i)sove (rusen) ud{E}", "tavriltags:NN1"),

      // Nouns by their topic
      define("WORD", "rusen"),
      define("TOPIC",
             "fisk|fiskene?|ål|ålene?|fisker?|fiskeren?|fiskerne|lystfisker|lystfiskeren?|lystfiskerne|fange["
             "rt]?|fangede|garn|garnet|garnene|gedde[rn]?|gedderne|fiskekrog|fiskekrogen?|fiskekrogene|"
             "aborre[nr]?|aborrerne"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)(kost) og logi{E}", "tavriltags:NN1"),
      tag("{B}(?i)(?:fuld|naturlig|fiberrig|varieret|alsidig|sund|flydende|daglige?) (kost){E}",
          "tavriltags:NN1"),
      tag("{B}(?:have|har|havde) ([{L}]+) på (kost){E}", "|tavriltags:NN1").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "(NN|PM|PN)");
      }),
      define("WORD", "kost|kostens?"),
      define("TOPIC",
             "føde|fødevarer?|kulhydrate[rt]|kulhydraterne|protein|proteine[rt]|fedt?|fedte[rt]|fiberrig|"
             "kulhydratrig|proteinrig|mad|frugt|grønt|sund"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "kost|kostens?"),
      define("TOPIC",
             "skaft|skafte[rt]|børste|feje|gulvskrubbe|gulv|gulvet?|gulvene|støvsuger|husholdningsformål|"
             "buket|krans|blomster"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)(?:én|et par) på (skallen){E}", "tavriltags:NN1"),
      tag("{B}(?:nikke|nikker|nikkede) ([{L}]+) (skallen){E}", "|tavriltags:NN2").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "(PM|PN)");
      }),
      tag("{B}(?i)(fars) og mors{E}", "tavriltags:NN,GEN"),
      tag("{B}(?i)mors og (fars){E}", "tavriltags:NN,GEN"),
      tag("{B}(?i)(fars) ([{L}]+){E}", "tavriltags:NN,GEN").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM|JJ)");
      }),
      tag("{B}(?i)([{L}]+) (fars){E}", "|tavriltags:NN,GEN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "(PM|PN)");
      }),
      tag("{B}(?i)([{L}]+) (fars) ([{L}]+){E}", "|tavriltags:NN,NOM").when([](const Hit& hit) {
        return hit.has(1, "^(en)$") && !first_tag_is(hit, 3, "(NN|PM|JJ)");
      }),
      tag("{B}(?i)d?en ([{L}]+) (fars) ([{L}]+){E}", "|tavriltags:NN,NOM").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ") && !first_tag_is(hit, 3, "(NN|PM|JJ)");
      }),
      tag("{B}(?i)slinger i (valsen){E}", "tavriltags:NN2"),
      define("WORD", "valsen"),
      define("TOPIC",
             "dans|dansen?|dansene|spille[rt]?|spillede|musik|musikken|trippende|sagte|stille|polka|polkae["
             "nr]|polkaerne|engelsk|kursus|kurse[rt]|kurserne|komponere[rt]?|komponerede|tango|tangoe[nr]|"
             "tangoerne|takt|takte[rn]s?|takterne|foxtrot|foxtrotte[rn]|foxtrotterne|quickstep|quicksteppe["
             "rn]|quickstepperne|fransk|wienervalse?|wienervalsene?|trefjerdedelstakt|trefjerdedelstakten|"
             "pardanse?|pardansene?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)(?:oppgive|se i|i) (ånden){E}", "tavriltags:NN1"),
      tag("{B}(?i)(ånden) i flasken{E}", "tavriltags:NN1"),
      define("WORD", "ånden"),
      define("TOPIC", "mund|tænder"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "bønnens?"),
      define("TOPIC",
             "bøn|fortsætter?|fortsatte|fortsat|bliver? hørt|blev hørt|blevet "
             "hørt|lede[str]?|ledte?|lyde|jesus|gud|siger?|sagde|sagt|beder?|bad|bedte?|profet|profete[nr]|"
             "profeterne|deltage[rt]?|deltog|jomfru maria|opfyldte?|helgen|helgene[nr]|helgenerne"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "bønnens?"),
      define("TOPIC",
             "bønne|ærte?|ærte[nr]|ærterne|vækst|vækste[nr]|væksterne|plante[rnt]?|planterne|plantede|lise|"
             "grønt?sag|grønt?sage[nr]|grønt?sagerne|kartoffel"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "flisen"),
      define("TOPIC",
             "opvarmning|opvarmninge[nr]|opvarmningerne|afbrænding|afbrændinge[nr]|afbrændingerne|havebrug|"
             "havebruget|planter|bunke|savsmuld|beplantning|kraftværk|kraftværke[rt]|kraftværkerne|brændet?|"
             "jorde?|jordene?|brændselsanlæg"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "musens?"),
      define("TOPIC",
             "kunstner|kunstneren?|kunstnerne|digter|digteren?|digterne|inspiration|inspiratione[nr]|"
             "inspirationerne|inspirationskilde[nr]?|inspirationskilderne|designer|designeren?|designerne"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)(?:ved|bære|for|af) (tanken) om{E}", "tavriltags:NN1"),
      tag("{B}(?i)det var (tanken),? at{E}", "tavriltags:NN1"),
      tag("{B}(?i)(tanken) var,? at{E}", "tavriltags:NN1"),
      define("WORD", "tankens?"),
      define("TOPIC", "tænkte?|tænke?|forstår?|forstået|forstod"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "tankens?"),
      define("TOPIC",
             "brændstof|brændstoffe[tr]|brændstofferne|bil|bile[nr]|bilerne|benzin|benzinen|gyllen?|"
             "servicestation|servicestatione[nr]|servicestationerne|diesel|diesele[nr]|diesle[nr]|dieselerne|"
             "dieslerne|olie[nr]?|olierne"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "tankens?"),
      define("TOPIC",
             "militær[et]?|larvefødder|larvefødderne|kampvogne?|kampvognene?|panservogne?|panservognene?|"
             "kanon|kanone[nr]|kanonerne|pansret|pansrede"),
      tag("{NEAR_TOPIC}", "tavriltags:NN3|tavriltags:NN3"),
      define("WORD", "kanons?"),
      define("TOPIC",
             "våpens?|våbne[rt]s?|våbnenes?|granat|granate[nr]|skud|skuddene|skuddet|artilleri|affyre[rt]|"
             "affyrede|affyring|skydning|skydninge[rn]|skydningerne|skyder?|skød|skudt|krigs?|krigen?s?|"
             "krigenes?|maskin"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "kanons?"),
      define("TOPIC",
             "litterature[nr]|litteratur|litteraturerne|teksts?|tekste[nr]|teksterne|dokument "
             "|dokumente[nr]|dokumenterne|skrifts?|skrifternes?|skrifte[tnr]s?|bog|bøger|bøgerne|bogrulle[rn]"
             "?|bogrullerne|synges?|kors|korset|korsene|katolske?|kristent?|kristne|islamiske?|jødiske?|"
             "buddhistiske?|ortodoks[et]?|hebraiske?|hebræiske?|kristendommens?|kristendom|jødedommens?|"
             "jødedom|islams?|buddhismen?|kirken?|moské|bibelen|bibel|biblen|bibler|biblerne|evangelier?|"
             "evangelie[tr]|evangelierne|evangelium|gamle testamente|nye testamente"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)(?:lange|stå i|forrest i|bagest i) (køer){E}", "tavriltags:NN1"),
      tag("{B}(?i)(køer) af mennesker{E}", "tavriltags:NN1"),
      define("WORD", "køer"),
      define("TOPIC",
             "køretid|brændstof|brændstoffe[tr]|brændstofferne|bil|bile[nr]|bilerne|kasse[nr]?|kasserne|"
             "billard"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "køer"),
      define("TOPIC",
             "mælk|mælken|mælke[rt]?|mælkede|stalde?|staldene?|kælvende|drægtige?|kvier?|mælkeproduktion|"
             "race[rn]?|racerne|tyre?|tyrene?|kreatur|kreature[nr]|kreaturene|kreaturhold|kreaturholdet|"
             "kreaturholdene|kvæghold|kvægholdet|kvægholdene|dyreavl(?:en)?|dyret|dyrene|kalve?|kalvene?|"
             "kvæg|kvæget|tamkvæg|tamkvæget|stude?|studene?|okse[nr]?|okserne"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)faste (baller){E}", "tavriltags:NN1"),
      define("WORD", "baller|ballerne"),
      define("TOPIC",
             "bryster|lår|maver|runde|hofter|fitness|træning|øvelser?|bagdel|ømme|ryg|lænd|halm|papir|pap|"
             "traktor|presse"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "baller|ballerne"),
      define("TOPIC",
             "fest|feste[nr]|festerne|kjole[nr]?|kjolerne|musik|musikken|gallamiddage?|gallamiddagene?|galla|"
             "sammenkomst|sammenkomster|middage|middagene"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)(?:god|bedre|daglig|) (service){E}", "tavriltags:NN1"),
      define("WORD", "service"),
      define("TOPIC",
             "skinnende|måltid|mad|kaffekande|bestik|bestikket|bestikkene|tallerken|tallerkene[nr]|"
             "tallerkenerne|tallerknen|tallerkner|tallerknerne|glas|glasset|glasserne|kop|koppe[nr]|kopperne|"
             "beskidt|spisetel"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)(?:ugler|fundet) i (mosen){E}", "tavriltags:NN2"),
      define("WORD", "mosen"),
      define("TOPIC",
             "opskrift|opskrifte[rn]|opskrifterne|kartoffel|kartofle[nr]|æble[tr]?|æblerne|koge|kogt|spiser?|"
             "spiste?|mad|konsistens|konsistense[nr]|konsistenserne|fad|gratinere[ts]?|smage?|smagene?|skrab|"
             "bland|rør|krydret|pisk|hæld|sukker"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "mosen"),
      define("TOPIC", "tørveholm|grave|vegetation|jagt|tørvegrave?|tørvegravene?|udkanten|gennem"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      define("WORD", "drive"),
      define("TOPIC", "sne(?:en)?|vinter(?:en)?|vintre(?:ne)?|sand(?:et)?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN1|tavriltags:NN1"),
      define("WORD", "drive"),
      define("TOPIC",
             "computer(?:ne)?|computeren?|golf(?:en)?|golfer(?:ne)?|golferen?|golfkølle[nr]?|golfkøllerne|"
             "golfbolde?|golfboldene?|backspin|Fairway|Green|Pitchfork|Rough|sport(?:en)?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),
      tag("{B}(?i)(?:den røde|i en tynd) (tråd){E}", "tavriltags:NN,UTR"),
      tag("{B}(?i)i (tråd) med{E}", "tavriltags:NN,UTR"),
      define("WORD", "tråd"),
      define("TOPIC",
             "sy[rs]?|sye[rst]|syede|kjole[nr]?|kjolerne|tøj|tøje[tr]|tøjerne|nederdele?|nederdelene?|jakke["
             "nr]?|jakkerne|bluse[nr]?|bluserne|skjorte[nr]?|skjorterne|bukser(?:ne)?|nåle?|nålene?|pude[nr]?"
             "|puderne|skrædder(?:ne)?|skrædderen?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN,UTR|tavriltags:NN,UTR"),
      define("WORD", "tråd"),
      define("TOPIC",
             "cykel|cykle[nr]|cyklerne|cykelkørsel|cykelkørsle[nr]|cykelkørslerne|paradekørsel|paradekørsle["
             "nr]|paradekørslerne|gruppekørsel|gruppekørsle[nr]|gruppekørslerne|landevejskørsel|"
             "landevejskørsle[nr]|landevejskørslerne|terrænkørsel|terrænkørsle[nr]|terrænkørslerne|"
             "bjergkørsel|bjergkørsle[nr]|bjergkørslerne"),
      tag("{NEAR_TOPIC}", "tavriltags:NN,NEU|tavriltags:NN,NEU"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
