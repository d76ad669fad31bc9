#include "disambiguator/da/disambiguator_da.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

Speechtext disambiguator_da::read_small_words(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // "men", "tusinde", "diske"
      tag(R"({B}(?i)(?:får?|fik) (men)( for livet|[\?"\)\]\}]){E})", "tavriltags:NN2"),
      tag(R"({B}(?i)(?:får?|fik) varige (men)[\.,?!])", "tavriltags:NN2"),
      tag("{B}varige (men) ([{L}]+){E}", "tavriltags:NN2").when([](const Hit& hit) {
        return !first_tag_is(hit, 2, "JJ");
      }),
      tag("{B}([{L}]+) (men){E}", "|tavriltags:NN2").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "KN");
      }),
      tag("{B}(?i)for (tusinde) gang{E}", "tavriltags:RO"),
      tag("{B}(?i)(?:den) (tusinde){E}", "tavriltags:RO"),
      tag("{B}(?i)(disket?) op med{E}", "tavriltags:VB1"),
      tag("{B}(?i)(?:blev|bliver?|blevet) (disket?) (?:for|i){E}", "tavriltags:VB2"),
      tag("{B}(?i)af (diske){E}", "tavriltags:NN"),
      tag("{B}(disket?) ([{L}]+) for{E}", "tavriltags:VB2").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM|PN)");
      }),
      tag("{B}(diske) ([{L}]+){E}", "tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "VB");
      }),
      tag("{B}(diske) og ([{L}]+){E}", "tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "NN");
      }),
      tag("{B}([{L}]+) og (diske){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "NN");
      }),
      tag("{B}([{L}]+) (diske){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "(JJ|PP)") || (first_tag_is(hit, 1, "NN") && hit.has(1, "s$"));
      }),

      // "lyst"
      tag("{B}(?i)i (lyst) og nød{E}", "tavriltags:NN"),
      tag("{B}(?i)(?:seksuel|tid og|hjertens|kødets|kødelig) (lyst){E}", "tavriltags:NN"),
      tag("{B}(?i)(?:have|havde|har|haft) (lyst) til{E}", "tavriltags:NN"),
      tag("{B}(?i)(?:var|er) (lyst){E}", "tavriltags:JJ"),
      tag("{B}(?i)at (lyste){E}", "tavriltags:VB2"),
      tag("^(Lyst)!{E}", "tavriltags:VB2"),
      tag("{B}(?:have|havde|har|haft) ([{L}]+) (lyst) (?:for|til){E}", "|tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "(JJ|PM|PN)"); }),
      tag("{B}(?:en|min|din|sin|hendes|hans|deres|vor|et) (lyst) ([{L}]+){E}", "tavriltags:AB")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "(JJ|NN)"); }),
      tag("{B}(?:en|min|din|sin|hendes|hans|deres|vor|et) (lyst) [{L}]+{E}", "tavriltags:NN"),
      tag("{B}(?:en|min|din|sin|hendes|hans|deres|vor|den) ([{L}]+) (lyst) ([{L}]+){E}", "|tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ") && !first_tag_is(hit, 3, "NN"); }),
      tag("{B}(?:har|have|havde) (lyst) ([{L}]+){E}", "tavriltags:VB1").when([](const Hit& hit) {
        return !(hit.has(2, "^(til|at)$"));
      }),
      tag("{B}at ([{L}]+) (lyste){E}", "|tavriltags:VB2").when([](const Hit& hit) {
        return !(first_tag_is(hit, 1, "AB"));
      }),

      // "kurer", "server" and short words
      tag("{B}(?i)(kurer)-? og ekspres[a-zåæø]+{E}", "tavriltags:NN"),
      tag("^(Kurer)[!.]$", "tavriltags:VB,IMP"),
      tag("^(Kurer) ([{L}]+)[^?]*$", "tavriltags:VB,IMP").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PN|AB|DT)");
      }),
      tag("{B}([{L}]+) (kurer){E}", "|tavriltags:VB,PRS").when([](const Hit& hit) {
        return (first_tag_is(hit, 1, "NN") && !hit.has(1, "s$")) ||
               hit.has(1, "^(jeg|du|hun|han|de|i|vi|den|det|som)$");
      }),
      tag("{B}(?i)(?:en|min|din|sin) (server){E}", "tavriltags:NN,SIN"),
      tag("{B}(?i)(?:flere|disse|to|tre|fire|fem|seks|syv|åtte|ni|ti|mine|dine|sine) (server){E}",
          "tavriltags:NN,PLU"),
      tag("^(Server)[!.]$", "tavriltags:VB,IMP"),
      tag("{B}(?:en|min|din|sin) ([{L}]+) (server){E}", "|tavriltags:NN,SIN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?:flere|disse|to|tre|fire|fem|seks|syv|åtte|ni|ti|mine|dine|sine) ([{L}]+) (server){E}",
          "|tavriltags:NN,PLU")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("^(Server) ([{L}]+)[^?]*$", "tavriltags:VB,IMP").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PN|AB|DT|JJ)");
      }),
      tag("{B}([{L}]+) (server){E}", "|tavriltags:VB,PRS").when([](const Hit& hit) {
        return (first_tag_is(hit, 1, "NN") && !hit.has(1, "s$")) ||
               hit.has(1, "^(jeg|du|hun|han|de|i|vi|den|det|som)$");
      }),
      tag(R"((?<![/{L}0-9-])(hvorfor)(?=\.|,|!|\?|$))", "tavriltags:AB2"),
      tag("{B}(?i)(?:hvem|hvad) og (hvorfor){E}", "tavriltags:AB2"),
      tag("{B}(?i)(?:kan|kunne|kunnet) (lide){E}", "tavriltags:VB2"),
      tag("{B}(?i)på (gled){E}", "tavriltags:NN"),
      tag("{B}(?i)(?:i|mod|gennem) (smøgen){E}", "tavriltags:NN2"),
      tag("{B}(?i)(?:i|til) (live){E}", "tavriltags:NN"),
      tag("{B}(?i)(live) op{E}", "tavriltags:VB"),
      tag("{B}(live) ([{L}]+) op{E}", "tavriltags:VB").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(JJ|PM|PM|NN|AB)");
      }),
      tag("{B}(live) ([{L}]+) ([{L}]+) op{E}", "tavriltags:VB").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(PM|PM|NN)") && first_tag_is(hit, 3, "(JJ|AB)");
      }),

      // "lad" and "lade"
      tag("{B}(?i)et (lad){E}", "tavriltags:NN"),
      tag("{B}(?i)en (lader?){E}", "tavriltags:NN"),
      tag("{B}(?i)(?:samle|samler|samlede|sanke|sanker) i (lade){E}", "tavriltags:NN"),
      tag("{B}(?i)(lades?) (?:ude|i fred|som om|som ingenting|til){E}", "tavriltags:VB1"),
      tag("{B}(?i)(lader?) med{E}", "tavriltags:VB2"),
      tag("{B}(?i)(lade[rs]?) op{E}", "tavriltags:VB2"),
      tag("{B}(?i)(lader) (til at|som om){E}", "tavriltags:VB3"),
      tag("{B}en (lad) ([{L}]+){E}", "tavriltags:JJ").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "NN");
      }),
      tag("{B}(?:et ([{L}]+) (lad)|en ([{L}]+) (lader?)){E}", "|tavriltags:NN||tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, hit[1].empty() ? 3 : 1, "JJ"); }),
      tag("{B}(?i)en (lades) ([{L}]+){E}", "tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "NN");
      }),
      tag("{B}(?i)den (lade) ([{L}]+) ([{L}]+){E}", "tavriltags:JJ").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "NN") && !first_tag_is(hit, 3, "VB");
      }),
      tag("{B}(?i)(lad|lader?) ([{L}]+) (?:ikke )?([{L}]+){E}", "tavriltags:VB1").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM|PN)") && first_tag_is(hit, 3, "VB");
      }),
      tag("{B}(?i)(lad|lader?) ([{L}]+) ([{L}]+) ([{L}]+){E}", "tavriltags:VB1").when([](const Hit& hit) {
        return (first_tag_is(hit, 2, "JJ") || hit.has(2, "^ikke$") ||
                (first_tag_is(hit, 2, "NN") && hit.has(2, "s$"))) &&
               first_tag_is(hit, 3, "(NN|PM|PN)") && first_tag_is(hit, 4, "VB");
      }),
      tag("{B}(?i)(lade[rs]?) ([{L}]+){E}", "tavriltags:VB1").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "VB");
      }),
      tag("{B}(?i)(lad|lader) ([{L}]+) ([{L}]+){E}", "tavriltags:VB2").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "NN") && !first_tag_is(hit, 3, "VB");
      }),
      tag("{B}(?i)([{L}]+) (lades) ([{L}]+){E}", "|tavriltags:VB2").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "NN") && !first_tag_is(hit, 3, "VB");
      }),

      // "bed"
      tag("{B}(?i)(?:et|mit|dit|sit|er|vort|deres) (bed){E}", "tavriltags:NN"),
      tag("{B}(?i)(bed) til (?:[Gg]ud|[Aa]llah){E}", "tavriltags:VB,IMP"),
      tag("{B}(?i)(bed) en bøn{E}", "tavriltags:VB,IMP"),
      tag("{B}(?i)(bed) om{E}", "tavriltags:VB,IMP"),
      tag("{B}(?i)(bed) (?:i|af|på|merke i){E}", "tavriltags:VB,PRT"),
      tag("{B}(?i)(?:et|mit|dit|sit|er|vort|deres) ([{L}]+) (bed){E}", "|tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("{B}(?i)(bed) (?:en|de) ([{L}]+) (?:bøn|om){E}", "tavriltags:VB,IMP").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "JJ");
      }),
      tag("{B}(?i)(bed) ([{L}]+) (?:ud|hjem){E}", "tavriltags:VB,IMP").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM|PN)");
      }),
      tag("{B}(?i)(bed) ([{L}]+) om{E}", "tavriltags:VB,IMP").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM|PN)");
      }),
      tag("{B}(?i)([{L}]+) (bed) ([{L}]+){E}", "|tavriltags:VB,PRT").when([](const Hit& hit) {
        return (first_tag_is(hit, 1, "(NN|PM|PN)") || hit.has(1, "^og$")) &&
               first_tag_is(hit, 3, "(NN|PM|PN)");
      }),
      tag("{B}(?i)(bed) ([{L}]+) ([{L}]+) ([{L}]+){E}", "tavriltags:VB,PRT").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM|PN)") && first_tag_is(hit, 3, "(NN|PM|PN)") &&
               !hit.has(4, "^(om|at)$");
      }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
