/*
 * Gives roles to small, frequent Swedish words such as "till", "ett", "en", "man" and "få", whose
 * reading depends on the words and punctuation around them. One constant table holds a row for
 * each context: a pattern, the roles for its groups and, in some rows, a condition on the hit. The
 * four helpers are such conditions. Three of them look up a neighbouring word, by lexicon tag or
 * by its spelling, and the fourth looks at a role already in the text. The text is moved through
 * the table once, so roles set before this call and by earlier rows can matter to later ones.
 */
#include "disambiguator/sv/disambiguator_sv.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

using namespace wordtests;

// Asks for a role that the text already carries, not for a lexicon tag. The row for "ett" uses it
// where no letter, digit, slash, underscore or hyphen follows, so an "ett" without one of these
// three number roles is left alone there.
bool is_number(const Hit& hit) {
  return hit.has_role(1, "tavriltags:RG") || hit.has_role(1, "tavriltags:RG2") ||
         hit.has_role(1, "tavriltags:TELNUM");
}

// "en gammal man", but "enda man".
bool is_described_man(const Hit& hit) {
  // Group 1 is the word before "man". Only its first tag counts, so a word that is an adjective
  // just in a rarer reading doesn't pass. "enda" is turned down in any case of its letters.
  return first_tag_is(hit, 1, "JJ") && !hit.has(1, "^(?i)enda$");
}

// "få se", "få hjälp": the word behind it has the stress.
bool is_auxiliary(const Hit& hit) {
  // Group 2 is the word behind "få". Any verb reading is enough, and the list adds words that need
  // no verb reading, such as "jobb" in "få jobb". The list is matched whole and in lower case.
  return has_tag(hit, 2, "VB") ||
         hit.has(2,
                 "^(fart|möjlighet|kontakt|fram|tillbaka|tips|pengarna "
                 "tillbaka|in|ut|grepp|syn|ut|sparken|erbjudande|jobb|hem|stopp|ro|med|plats|barn|ner|"
                 "tillfälle|i uppdrag|till|rätt|tillgång|igång|lån|ordning|avdrag|svar)$");
}

// Group 1 is the word before "ovan", and any of its readings may be the pronoun, noun or number.
// "en" is excluded because "en ovan" can begin a phrase with the adjective, as in "en ovan
// förare".
bool is_above(const Hit& hit) {
  return has_tag(hit, 1, "(PN|NN|RG)") && !hit.has(1, "^[Ee]n$");
}

}  // namespace

// Roles are separated by "|" and go to the groups in order. In "till och med" both captured words
// get one. In "gammal man" the list begins with "|", so the first group gets none and "man" gets
// the role. Some neighbours are captured only because a condition reads them by number, as
// `first<2, VB>` does, while others stand in "(?:...)". Adding or removing a group therefore
// shifts both the roles and the conditions of its row.
Speechtext disambiguator_sv::read_small_words(Speechtext text) const {
  // Static and constexpr because the table is a template argument of `run`. Row order matters. For
  // "för få jobb" the first "få" row sets PS, the second sets PU because "jobb" is in its list,
  // and the third sets PS again because of "för"; "få jobb" alone ends with PU. "Hans Majestät"
  // fits both "Hans" rows, so the PN row has to stay before the PM row, which doesn't overwrite.
  // Rows without "(?i)" depend on case: "Få" with a capital gets only what the case-blind rows
  // give.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // "och"
      tag(R"((?:\n|\A)(Och){E})", "tavriltags:KN2"),
      tag("{B}(?i)både (och){E}", "tavriltags:KN2"),
      tag("{B}(?i)(och) eller{E}", "tavriltags:KN2"),
      tag("(?i)(?:{V:numDict}|en) (och) ({V:numDict}|en)", "tavriltags:KN2"),

      // "jag"
      tag("{B}([Jj]ag) (?:och|eller|som|men){E}", "tavriltags:NN"),
      tag(R"({B}([Jj]ag)(?:[,\.!?;"'\)\]\}:]|\z|\n|$))", "tavriltags:NN"),

      // "till"
      tag("{B}(?i)(?:från och) (till){E}", "tavriltags:PS").overwrite(),
      tag("{B}(?i)(till) (?:och) (med|från){E}", "tavriltags:PS|tavriltags:PS").overwrite(),
      tag("{B}(?i)(?:är|vara?|blev|blir?) (till) (för){E}", "tavriltags:PS").overwrite(),
      tag("{B}(?i)(?:det får? inte) (gå) (till){E}", "tavriltags:PU|tavriltags:PS").overwrite(),
      tag("{B}(?i)(?:det inte) (gå) (till){E}", "tavriltags:PU|tavriltags:PS").overwrite(),
      tag("{B}(?i)(?:det inte får?) (gå) (till){E}", "tavriltags:PU|tavriltags:PS").overwrite(),
      tag(R"({B}(?i)(till)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:PS").overwrite(),

      // "ett"
      tag("{B}(?i)(?:nummer|paragraf|stycke|fas|klass|grupp|avdelning|sektion|steg|punkt|komma|bild|"
          "illustration|tabell|kvart i|kvart över|halv|division|övning|kvoten|lika med|klockan) (ett){E}",
          "tavriltags:PS")
          .overwrite(),
      tag("{B}(?i)(ett) "
          "(från|överallt|ynka|i|utan|som|med|av|enda|till|och|punkt|komma|tusen|hundra|eller|års?|ställe|i "
          "taget|[{L}0-9]+ i taget|[{L}0-9]+ per|delat med|multiplicerat|eftersom){E}",
          "tavriltags:PS")
          .overwrite(),
      tag(R"({B}(?i)(ett)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:PS").overwrite(),
      tag("{B}(?i)(ett)(?![{L}0-9/_-])", "tavriltags:PS").overwrite().when(is_number),
      tag("{B}(ett) ([{L}]+){E}", "tavriltags:PS").overwrite().when(first<2, VB>),

      // "var"
      tag("{B}(?i)(var) och (?:ens?|när){E}", "tavriltags:AB"),
      tag(R"({B}(?i)(var)\?)", "tavriltags:AB"),

      // "en"
      tag("{B}(?i)(?:på|med) (en) (gång){E}", "tavriltags:PS"),
      tag("{B}(?i)(en) (procent|från|överallt|ynka|i|utan|som|med|av|enda|till|och|punkt|komma|eller|års?|i "
          "taget|[{L}0-9]+ i taget|gång i|gång varit|gång var|gång för|gång hade|[{L}0-9]+ "
          "per|miljon|biljon|triljon|miljard|eftersom|våning upp|våning ner|sak i taget|sak åt gången|sak är "
          "säker|fot inne|gångs skull|gång om|gång blev){E}",
          "tavriltags:PS"),
      tag("{B}(?i)(?:upp till|punkt|lika med|var och) (en){E}", "tavriltags:PS"),
      tag(R"({B}(?i)(en)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:PS"),
      tag("{B}(en) ([{L}]+){E}", "tavriltags:PS").when(first<2, VB>),

      // "man"
      tag("{B}([{L}]+) (man){E}", "|tavriltags:PS").when(is_described_man),
      tag("(?:årig|misstänkt) (man){E}", "tavriltags:PS"),
      tag("{B}(?i)(man) (som){E}", "tavriltags:PS"),
      tag("{B}(?i)(?:en|din|min|hennes) (man){E}", "tavriltags:PS"),
      tag(R"({B}(?i)(man)(?:[\.,!\?;:]|\z|\n|$))", "tavriltags:PS"),

      // "Hans"
      tag("{B}(Hans)(?= ([Kk]ungliga|[Mm]ajestät))", "tavriltags:PN"),
      tag("{B}(Hans)(?= [{U}])", "tavriltags:PM"),

      // "hurra"
      tag("{B}(?i)(?:att|kan|kunde|kunna|ville?|vilja|ska|skulle|får?|fick|måste) (hurra){E}",
          "tavriltags:VB"),
      tag("{B}(?i)(hurra) för{E}", "tavriltags:VB"),

      // "Inger"
      tag("{B}(Inger) ([{U}][{l}]+){E}", "tavriltags:PM"),

      // "vars", "livs"
      tag("{B}(?i)jo ?(vars){E}", "tavriltags:IN"),
      tag("{B}(?i)(livs) levande{E}", "tavriltags:NN2").overwrite(),

      // "förstås"
      tag("{B}(?i)som [{L}]+ (förstås){E}", "tavriltags:VB"),
      tag("{B}(?i)som (förstås) med{E}", "tavriltags:VB"),
      tag("{B}(?i)(?:att|eller) (förstås){E}", "tavriltags:VB"),
      tag("{B}([{L}]+) (förstås) med{E}", "|tavriltags:VB").when(any<1, NN>),

      // "de"
      tag("{B}(?i)(de) [eä]{E}", "tavriltags:PN2"),

      // "förtryckta"
      tag("{B}(?i)(förtryckta) ((på "
          ")?(blankett|papper|deklaration|uppgift|belopp|meddelande|pressmeddelande|sida|sidor|pris|brev|"
          "påskbrev|julkort|vykort|klassificering|låtlistor|lista|listor))",
          "tavriltags:JJ2"),
      tag("{B}(?i)(?:blankett|papper|deklaration|uppgift|belopp|meddelande|pressmeddelande|sida|sidor|pris|"
          "brev|påskbrev|julkort|vykort|klassificering|låtlistor|lista|listor) (förtryckta){E}",
          "tavriltags:JJ2"),

      // "kredit"
      tag("{B}(?i)(kredit) och deb[ie]t{E}", "tavriltags:NN2"),
      tag("{B}(?i)deb[ie]t och (kredit){E}", "tavriltags:NN2"),

      // "få"
      tag("{B}(?i)(få){E}", "tavriltags:PS").overwrite(),
      tag("{B}(få) ([{L}]+){E}", "tavriltags:PU").overwrite().when(is_auxiliary),
      tag("{B}(?i)för (få){E}", "tavriltags:PS").overwrite(),

      // "i"
      tag(R"({B}(i)(?:[,\.!\?;:]|\z|\n|$))", "tavriltags:PS"),

      // "hänger"
      tag("{B}(hänger) (sig|mig|dig|oss|er) (åt|till){E}", "tavriltags:VB2"),
      tag("{B}(hänger) ([{L}]+) (sig|mig|dig|oss|er) (åt|till){E}", "tavriltags:VB2").when(any<2, PN>),

      // "ovan"
      tag("(?<=[{L}])(?:en|erna|et|ts|des?|[ai]t) (ovan){E}", "tavriltags:PP"),
      tag("{B}(?:bevisas?|bevisats?|bevisades?|konstateras?|konstaterats?|konstaterades?|jämförs?|jämförts?|"
          "jämfördes?|anges|angetts?|angivits?|angavs?|stå|presenterats?|presenterades?|visats?|visades?|"
          "beskrivna|beskrivits?|beskrevs?|som|här|nämnts?|nämndes?|enligt|se|de[tn]?|[0-9]+,?) (ovan){E}",
          "tavriltags:PP"),
      tag("{B}(ovan) (?:jord|nämnda){E}", "tavriltags:PP"),
      tag("{B}([{L}]+) (ovan){E}", "|tavriltags:NN").when(is_above),
      tag("{B}(ovan) ([{L}]+){E}", "tavriltags:AB").when(any<2, VB>),

      // "Don Pablo": small words of names
      tag("{B}(?i)tour (de){E}", "tavriltags:PM"),
      tag("{B}([Dd]el|De|La|[AaEe]l|[Vv]an|[Dd]on) ([{U}][{l}]+){E}", "tavriltags:PM").when(name<2>),
      tag("{B}[aàá] (la){E}", "tavriltags:PM"),
      tag("{B}del (Sol){E}", "tavriltags:PM"),
      tag("{B}([{L}]+) (Junior|Senior){E}", "|tavriltags:PM").when(name<1>),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
