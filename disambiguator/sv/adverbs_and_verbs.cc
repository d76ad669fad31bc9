/*
 * Picks the reading of adverbs such as "väl" and "därpå", and tells verbs from nouns in words such
 * as "kör", "format" and "dom". Each group of rows starts from fixed phrases or punctuation and
 * goes on to rows that look at the tags of a neighbour. Since the first row to tag a word decides,
 * the narrower contexts have to stay above the wider ones. The pass runs after read_phrases and
 * before read_adjectives_and_nouns, and keeps what was tagged before it.
 */
#include "disambiguator/sv/disambiguator_sv.h"
#include "disambiguator/wordtests.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

using namespace wordtests;

// In "dagen därpå" the noun in front selects AB1, as "strax" does in "strax därpå".
bool is_soon_after(const Hit& hit) {
  return first_tag_is(hit, 1, "NN") || hit.has(1, "^(?i)(strax|kort|snart)$");
}

// Only "när" directly before "väl" gives AB1. The row with this test must stay above the one with
// is_well, which would also accept "när" if its first tag is AB or KN, and would set AB2.
bool is_once(const Hit& hit) {
  return hit.has(1, "^(?i)(när)$");
}
// The words in the list qualify whatever their tags are; "hennes?" covers both "henne" and
// "hennes".
bool is_well(const Hit& hit) {
  return first_tag_is(hit, 1, "(JJ|AB|KN|PP|NN)") || hit.has(1, "^(?i)(hur|en|ett|honom|hennes?|hans)$");
}

// "rättens dom"
bool is_determined(const Hit& hit) {
  // A noun that ends in "s" is taken as a genitive, so what follows it is a noun. Other nouns
  // don't count here, since a verb may follow them.
  return first_tag_is(hit, 1, "(DT|PS|JJ)") || (first_tag_is(hit, 1, "NN") && has_suffix(hit.text(1), "s"));
}
// The counterpart of the genitive in is_determined: "bilen kör" makes "kör" a verb, while a noun
// in "s" before it leaves the word to other rows.
bool is_behind_subject(const Hit& hit) {
  return first_tag_is(hit, 1, "NN") && !has_suffix(hit.text(1), "s");
}

}  // namespace

Speechtext disambiguator_sv::read_adverbs_and_verbs(Speechtext text) const {
  // For "leder" and the like, the rows for a verb come before those for a noun. In "stora leder"
  // the adjective gives NN, but if a word follows whose first tag is NN, the verb row above has
  // already decided for VB. "slits" and "malt" are missing from the verb rows on purpose of the
  // table's outcome: they can only become nouns here.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // "ändå"
      tag(R"({B}(ändå)([,\.!\?;:"\)\]\}]|\z|\n|$))", "tavriltags:AB2"),

      // "därpå"
      tag("{B}(Därpå|(,|[Mm]en|[Oo]ch) (därpå)){E}", "tavriltags:AB2"),
      tag("{B}([{L}]+) (därpå){E}", "|tavriltags:AB1").when(is_soon_after),
      tag("{B}(därpå) ([{L}]+){E}", "tavriltags:AB2").when(first<2, JJ_PC>),

      // "därtill"
      tag("{B}([{L}]+) (därtill){E}", "|tavriltags:AB2").when(first<1, NN>),

      // "väl"
      tag(R"((?i)(?:^|\n|, |{B}(?:en|ett|mycket|hur|lite) )(väl)(?![{L}0-9\.:-]))", "tavriltags:AB2"),
      tag(R"({B}(?i)mena(?:[rst]|de) (väl)(\?|,|\.|!))", "tavriltags:AB2"),
      tag(R"({B}(?i)(väl)\?)", "tavriltags:AB2"),
      tag(R"({B}(?i)(väl) medvet(en|na) [^\?]+(?:[\.!,;:]|\z|\n|$){E})", "tavriltags:AB2"),
      tag("{B}(?i)(?:står?|stod|stått) [mds]ig (väl){E}", "tavriltags:AB2"),
      tag("{B}(?i)(?:tag|tog|tas|tagit|tar) (väl) hand om{E}", "tavriltags:AB2"),
      tag("{B}(?i)(?:[mds]ig|oss|er) (väl) i tal{E}", "tavriltags:AB2"),
      tag("{B}(?i)när (?:de[ntm]|dom|jag|[nv]i|du|h[ao]n) (väl){E}", "tavriltags:AB2"),
      tag("{B}([{L}]+) (väl){E}", "|tavriltags:AB1").when(is_once),
      tag("{B}([{L}]+) (väl){E}", "|tavriltags:AB2").when(is_well),

      // "roller", "master", "akter", "poster"
      tag("{B}(?i)(?:en|den|min|din|vår) (roller|master|akter|poster){E}", "tavriltags:NN,SIN"),
      tag("{B}(en|den|min|din|vår) ([{L}]+) (roller|master|akter|poster){E}", "||tavriltags:NN,SIN")
          .when(first<2, JJ>),

      // "min", "dom", "eder"
      tag("{B}(?i)(min|dom|eder) ([{L}]+){E}", "tavriltags:PN").when(first<2, NN>),
      tag("{B}(?i)(?:fällande|uppmärksammad) (dom){E}", "tavriltags:NN"),
      tag("{B}(?i)(dom) (?:(?:i målet )?(?:avkunnades|avkunnat?s)){E}", "tavriltags:NN"),
      tag("{B}([{L}]+) (min|dom|eder){E}", "|tavriltags:NN").when(is_determined),

      // "format" and the like in phrases
      tag("{B}(?i)(?:dessa|följande) (format){E}", "tavriltags:NN"),
      // Not before another word: there the lexicon's first reading holds.
      tag("{B}(?i)(?:att|skall) (delta)(?!([{L}0-9/_ -]|[:'][{L}]))", "tavriltags:VB"),
      tag("{B}(?i)(?:ett|själv) (kör){E}", "tavriltags:VB"),
      tag("{B}(?i)i (kör){E}", "tavriltags:NN"),
      tag("{B}(?i)ett (delta|snöras){E}", "tavriltags:NN"),
      tag("{B}(?i)en (drog|rest|skjuts|bärs|slits|malt){E}", "tavriltags:NN"),
      tag("{B}(?i)(leder|kör|fördelar|brister|drog|format|rest|öst|kola) (allt|mig|sig|oss|dig){E}",
          "tavriltags:VB"),

      // "kör", "format", "rest": noun or verb by their neighbours
      tag("{B}(?i)(leder|kör|fördelar|brister|drog|snöras|format|rest|skjuts|öst|kola|bärs) ([{L}]+){E}",
          "tavriltags:VB")
          .when(first<2, NN>),
      tag("{B}(?i)(leder|kör|fördelar|brister|drog|snöras|format|rest|skjuts|öst|kola|bärs) ([{L}]+) "
          "([{L}]+){E}",
          "tavriltags:VB")
          .when(both<first<2, AB>, first<3, NN>>),
      tag("{B}(?i)([{L}]+) (leder|kör|fördelar|brister|drog|snöras|format|rest|skjuts|öst|kola|bärs){E}",
          "|tavriltags:VB")
          .when(is_behind_subject),
      tag("{B}(?i)([{L}]+) "
          "(leder|kör|fördelar|brister|drog|snöras|format|rest|skjuts|öst|kola|bärs|slits|malt){E}",
          "|tavriltags:NN")
          .when(first<1, JJ>),
      tag("{B}(?i)(leder|kör|fördelar|brister|drog|snöras|format|rest|skjuts|öst|kola|bärs|slits|malt) "
          "([{L}]+){E}",
          "tavriltags:NN")
          .when(first<2, VB>),

      // "taget"
      tag("{B}(?i)(?:huvud|praktiskt|hela|överhuvud|strängt|vara?|är|som|bokstavligt) (taget){E}",
          "tavriltags:JJ"),
      tag("{B}(?i)(taget) om{E}", "tavriltags:NN"),
      tag("{B}(?i)(?:i|första|släppa?|släppte?|släpper) (taget){E}", "tavriltags:NN"),
      tag("{B}(?i)(släppa?|släppte?|släpper) ([{L}]+) (taget){E}", "||tavriltags:NN").when(first<2, AB>),

      // "given"
      tag("{B}(?i)(?:(?:ta[rs]|tog) (?:någon|[md]ig|h[ao]n|honom|henne|den) för) (given){E}",
          "tavriltags:JJ"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
