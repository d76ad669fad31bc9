/*
 * Gives Danish words that can be read in more than one way a tag for word class, gender, number or
 * definiteness, judged by the words around them. The one public method runs a single ordered
 * table: a pattern finds the ambiguous word with its neighbours, an optional test accepts or
 * refuses the match by the neighbours' tags or spelling, and the tag string then gives tags to the
 * captured groups in order. An empty place before a bar, as in "|tavriltags:NN", leaves that group
 * untagged. Fixed phrases stand ahead of the wider patterns that could also fit them, so moving a
 * rule can change a reading.
 */
#include "disambiguator/da/disambiguator_da.h"
#include "disambiguator/topics.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// The anchors make this a test of the whole word. "denne" and "dette" are in the list while "den",
// "det" and "de" are not, so a rule that wants those has to name them in its own pattern.
bool is_determiner(const Hit& hit, int group) {
  return hit.has(group,
                 "^(en|et|min|mit|mine|din|dit|dine|sin|sit|sine|hans|hendes|denne|dette|deres|vor|vort)$");
}
// An ending in s covers "hans" and "deres" as well as nouns. "vor" and "vort" need their own
// branch because they show possession without an s. The spelling test knows nothing of word class,
// so callers check the first tag of the word before they ask.
bool is_genitive(const Hit& hit, int group) {
  return hit.has(group, "(?:s$|^vort?$)") || has_tag(hit, group, "GEN");
}

}  // namespace

Speechtext disambiguator_da::read_word_forms(Speechtext text) const {
  // The table is static because run takes it as a template argument. WORD and TOPIC start as
  // "(?!)", which matches nothing, and get real values just before the NEAR_TOPIC rule for
  // "tiere". FORMS is SHORT_FORMS plus six words. COMMON_FORMS leaves out "korset", "asen",
  // "lagen" and "ribben", which have rules with "et" further down, and "selen" and "acetylen",
  // which have a phrase of their own. A new noun has to go into the lists whose articles it takes.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),
      define("NEAR_TOPIC", near_topic),
      define("WORD", "(?!)"),
      define("TOPIC", "(?!)"),
      define("SHORT_FORMS",
             "(?:bi)?planet|ballet|børneballet|juleballet|skolebalett|korset|uret|acetylen|asen|banden|"
             "blinken|dunken|fablen|kimen|lagen|ribben|selen|summen|syren"),
      define("FORMS", "{SHORT_FORMS}|kredsen|larmen|rugen|knagen|ringen|vigen"),
      define("COMMON_FORMS",
             "(?:bi)?planet|ballet|børneballet|juleballet|skolebalett|uret|banden|blinken|fablen|kimen|"
             "summen|syren|kredsen|larmen|dunken|rugen|knagen|ringen|vigen"),

      // Prepositions that are adverbs
      tag("(?<= )(I){E}", "tavriltags:PN"),
      tag("{B}(?:kvart|fem minutter|ti minutter|tyve) (i){E}", "tavriltags:AB"),
      tag("{B}(?i)(fra|af) og (til){E}", "tavriltags:AB|tavriltags:AB"),
      tag("{B}(?i)(foran) for tværs{E}", "tavriltags:AB"),
      tag("{B}(?i)(?:det lange ben|et hestehoved) (foran){E}", "tavriltags:AB"),
      tag("{B}(?i)(til) og med{E}", "tavriltags:AB"),
      tag("{B}(?i)(?:bære|bar|båret) (?:[mds]ig) (ad){E}", "tavriltags:AB"),
      tag("{B}(i|af|foran|fra|til|ad) ([{L}]+){E}", "tavriltags:PP").when([](const Hit& hit) {
        // A noun, name or pronoun right after the word is its object, so in "fra byen" the word
        // "fra" is a preposition.
        return first_tag_is(hit, 2, "(NN|PM|PN)");
      }),
      tag("{B}(i|af|foran|fra|til|ad) ([{L}]+) ([{L}]+){E}", "tavriltags:PP").when([](const Hit& hit) {
        // Looks one word further for the noun: in "fra en by" group 2 is a determiner and group 3
        // a noun. An adjective in the middle does as well.
        return (first_tag_is(hit, 2, "JJ") || is_determiner(hit, 2)) && first_tag_is(hit, 3, "NN");
      }),
      tag("{B}([{L}]+) (i|af|foran|fra|til|ad) ([{L}]+){E}", "|tavriltags:AB").when([](const Hit& hit) {
        // After a verb the word is an adverb only if what follows cannot open a noun phrase. "går
        // i stykker" is refused here when "stykker" is tagged as a noun, and the preposition rules
        // above take it.
        return first_tag_is(hit, 1, "VB") && !is_determiner(hit, 3) &&
               !first_tag_is(hit, 3, "(NN|PM|PN|JJ|RG)");
      }),
      tag("{B}([{L}]+) ([{L}]+) (i|af|foran|fra|til|ad){E}", "||tavriltags:AB").when([](const Hit& hit) {
        // Here the object stands between verb and adverb, as in "tager frakken af". The word after
        // "af" is not looked at, which is why the rules that find an object behind the preposition
        // come earlier.
        return first_tag_is(hit, 1, "VB") && first_tag_is(hit, 2, "(NN|AB|PN|PM)");
      }),
      tag("{B}([{L}]+) ([{L}]+) ([{L}]+) (i|af|foran|fra|til|ad){E}", "|||tavriltags:AB")
          .when([](const Hit& hit) {
            // The same with an object of two words. "tager sin frakke af" passes because "sin" is
            // a determiner and "frakke" a noun. A noun in the middle must end in s, as a genitive
            // does.
            return first_tag_is(hit, 1, "VB") && first_tag_is(hit, 3, "NN") &&
                   ((first_tag_is(hit, 2, "NN") && hit.has(2, "s$")) || is_determiner(hit, 2) ||
                    first_tag_is(hit, 2, "JJ"));
          }),

      // Nouns in -er
      tag("{B}(?i)(?:en|den|min|din|vor) "
          "(master|golfer|laser|liner|passager|pointer|postejer|roer|timer|[a-zåæø]+handler){E}",
          "tavriltags:NN,SIN"),
      tag("{B}(?i)(?:min|din|vor) (racer|anklager|friser|maner|armes|roer|[a-zåæø]+handler){E}",
          "tavriltags:NN,SIN"),
      tag("{B}(?i)en (armes){E}", "tavriltags:NN,SIN"),
      tag("{B}(en|den) (racer|anklager|friser|maner|arme|roer|timer|[a-zåæø]+handler) ([{L}]+){E}",
          "|tavriltags:NN,SIN")
          .when([](const Hit& hit) {
            // These nouns are spelled like verb forms, so the next word decides. "den friser dig"
            // is refused because "dig" is an object, and a noun, name or adverb is refused too.
            // "som" is compared by its text and passes whatever its tag is.
            return hit.text(3) == "som" || first_tag_is(hit, 3, "VB") ||
                   !(first_tag_is(hit, 3, "(NN|PM|AB)") || hit.has(3, "^(mig|dig|dem|ham|hende|sig)$"));
          }),
      tag("{B}(en|den|min|din|vor) ([{L}]+) "
          "(master|golfer|laser|liner|passager|pointer|postejer|racer|trompeter|anklager|friser|arme|roer|"
          "timer|[a-zåæø]+handler){E}",
          "||tavriltags:NN,SIN")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "JJ"); }),

      // The gender of nouns, "så"
      tag("{B}(?i)et (under|bid|tråd){E}", "tavriltags:NN,NEU"),
      tag("{B}(?i)en (under|bid|tråd){E}", "tavriltags:NN,UTR"),
      tag("{B}d?et ([{L}]+) (under|bid|tråd){E}", "|tavriltags:NN,NEU").when([](const Hit& hit) {
        // "d?et" accepts both "et" and "det". The adjective has to be checked because the pattern
        // itself lets any word stand in between.
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}d?en ([{L}]+) (under|bid|tråd){E}", "|tavriltags:NN,UTR").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("^(Fordum|Tilstede|Før)[!.]$", "tavriltags:VB"),
      tag("{B}(?i)(?:i) (så) (fald|henseende|tilfælde){E}", "tavriltags:AB"),
      tag("{B}(?i)(?:og) (så) (fremdeles){E}", "tavriltags:AB"),
      tag("{B}(?i)(?:om jeg) (så) (må sige){E}", "tavriltags:AB"),
      tag("{B}(?i)(så) (at sige|det brager){E}", "tavriltags:AB"),
      tag("{B}(?i)(så) dagens lys{E}", "tavriltags:VB1"),
      tag("{B}(?i)(så) (ud){E}", "tavriltags:VB2"),
      tag("{B}(?i)([{L}]+) (så) ([{L}]+){E}", "|tavriltags:VB1").when([](const Hit& hit) {
        // "hun så ham" has a pronoun on both sides, which makes "så" a verb. "at" is accepted on
        // the left by its spelling. Phrases such as "så at sige" are tagged as adverbs above,
        // before this wide pattern is tried.
        return (first_tag_is(hit, 1, "(NN|PN)") || hit.text(1) == "at") && first_tag_is(hit, 3, "(NN|PN)");
      }),
      tag("{B}(?i)([{L}]+) (så) på{E}", "|tavriltags:VB1").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "(NN|PN)");
      }),
      tag("{B}(?i)(så) ([{L}]+) ud{E}", "tavriltags:VB2").when([](const Hit& hit) {
        // "så godt ud" gets VB2 like "så ud" above, while "så på" and "så dagens lys" get VB1. The
        // two tags keep the two verbs apart.
        return first_tag_is(hit, 2, "(JJ)");
      }),
      tag("^(Fordum|Tilstede) ([{L}]+)[^?]*$", "tavriltags:VB").when([](const Hit& hit) {
        // The pattern spans the whole text, and "[^?]*$" refuses a text with a question mark in
        // it.
        return first_tag_is(hit, 2, "(NN|PN|AB|DT)");
      }),

      // Nouns, verbs and adjectives by the words beside them
      tag("{B}(?i)(?:bundter) med (tiere){E}", "tavriltags:NN"),
      define("WORD", "tiere?"),
      define("TOPIC", "decimal|decimaler|tusinde|hundrede|millioner"),
      tag("{NEAR_TOPIC}", "tavriltags:NN|tavriltags:NN"),
      tag(R"((?<![{L}\.0-9\:-])(?i)en (bort|vante))", "tavriltags:NN"),
      tag("{B}(?:de )?([{L}]+) (tiere){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // The article is optional, so the adjective alone decides: "store tiere" passes just as
        // "de store tiere" does. The two rules that follow work the same way.
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?:det )?([{L}]+) (overhovedet){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?:en )?([{L}]+) (bort|vante){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?i)et (tog){E}", "tavriltags:NN"),
      tag("{B}(?i)en (have|skal){E}", "tavriltags:NN"),
      tag("{B}(?i)(?:en|min|din|hendes|hans|vor|vores|deres) (have){E}", "tavriltags:NN"),
      tag("{B}(?i)(check) in{E}", "tavriltags:VB"),
      tag(R"({B}(?i)(filet) af[\.,?!])", "tavriltags:VB"),
      tag("{B}(?i)(filet) (?:af) ([{L}]+){E}", "tavriltags:VB").when([](const Hit& hit) {
        // has_tag is used instead of first_tag_is, so one possible reading of the next word as
        // adjective, noun or determiner is enough to stop the verb reading.
        return !has_tag(hit, 2, "(JJ|NN|DT)");
      }),
      tag("{B}(?i)(?:den|en|min|din|hendes|hans|vor|vores|deres) ([{L}]+) (have){E}", "|tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("{B}(?i)(?:det|et|mit|dit|hendes|hans|vort|deres) ([{L}]+) (t[ao]g){E}", "|tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("{B}(?i)en ([{L}]+) (skal){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?i)(t[ao]g|skal|have) ([{L}]+){E}", "tavriltags:VB").when([](const Hit& hit) {
        // A noun after the word is taken as its object, as in "tog bussen". "et tog" and "en have"
        // match article rules higher up, which must stay there for the noun reading to win.
        return first_tag_is(hit, 2, "NN");
      }),
      tag("{B}(?i)(t[ao]g|skal|have) ([{L}]+) ([{L}]+){E}", "tavriltags:VB").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "AB") && first_tag_is(hit, 3, "NN");
      }),
      tag("{B}(?i)([{L}]+) (tog|skal|have){E}", "|tavriltags:VB").when([](const Hit& hit) {
        // A noun before the word is its subject, as in "manden skal". Nouns in -s are left out
        // because a genitive owns what follows: in "mandens have" the last word is no verb.
        return first_tag_is(hit, 1, "NN") && !hit.has(1, "s$");
      }),
      tag("{B}(?i)([{L}]+) (t[ao]g|skal|have){E}", "|tavriltags:NN").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "JJ");
      }),
      tag("{B}(?i)([{L}]+) (t[ao]g|skal){E}", "|tavriltags:NN").when([](const Hit& hit) {
        // "have" is missing from this pattern on purpose of the grammar: after another verb, as in
        // "vil have", it is normally an infinitive and not a noun.
        return first_tag_is(hit, 1, "VB");
      }),
      tag("{B}(?i)(tag) ([{L}]+) ([{L}]+){E}", "tavriltags:VB").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "DT") && first_tag_is(hit, 3, "NN");
      }),
      tag("{B}(?i)(?:den|det|de) (arme) ([{L}]+){E}", "tavriltags:JJ").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM)");
      }),
      tag("{B}(?i)(arme) ([{L}]+){E}", "tavriltags:JJ").when([](const Hit& hit) {
        // In "den arme mand" the earlier rule for singular nouns refuses "arme" because a noun
        // follows, and that leaves the word free to become an adjective here.
        return first_tag_is(hit, 2, "(NN|PM)");
      }),
      tag("{B}(?i)(?:en) (mat) ([{L}]+){E}", "tavriltags:JJ").when([](const Hit& hit) {
        return first_tag_is(hit, 2, "(NN|PM)");
      }),

      // Nouns in -en and -et with or without an article
      tag("{B}(?i)(?:en|denne) ({COMMON_FORMS}){E}", "tavriltags:NN,IND"),
      tag("{B}(?i)et (korset|asen|lagen|ribben){E}", "tavriltags:NN,IND"),
      tag("{B}(?i)inhold av (selen|acetylen){E}", "tavriltags:NN,IND"),
      tag("{B}(?i)([{L}]+) (ribben){E}", "|tavriltags:NN,IND").when([](const Hit& hit) {
        // A numeral calls for the indefinite form, as in "tre ribben".
        return first_tag_is(hit, 1, "RG");
      }),
      tag("{B}(?i)d?en ([{L}]+) ({COMMON_FORMS}){E}", "|tavriltags:NN,IND").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "(JJ|RO)");
      }),
      tag("{B}(?i)d?et ([{L}]+) (korset|asen|lagen|ribben){E}", "|tavriltags:NN,IND")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "(JJ|RO)"); }),
      tag("{B}(?i)([{L}]+) ({FORMS}){E}", "|tavriltags:NN,DEF").when([](const Hit& hit) {
        // With a preposition directly before it and no article, the ending is read as the definite
        // one, as in "i banden".
        return first_tag_is(hit, 1, "PP");
      }),
      tag("{B}(?i)([{L}]+) ({FORMS}){E}", "|tavriltags:NN,IND").when([](const Hit& hit) {
        // A genitive takes the place of the definite ending. In "byens ballet" group 1 is a noun
        // in -s, so "ballet" is indefinite. The next rule allows an adjective or ordinal in
        // between, as in "byens første ballet".
        return first_tag_is(hit, 1, "(NN|PN|PM)") && is_genitive(hit, 1);
      }),
      tag("{B}(?i)([{L}]+) ([{L}]+) ({FORMS}){E}", "||tavriltags:NN,IND").when([](const Hit& hit) {
        return first_tag_is(hit, 1, "(NN|PN|PM)") && is_genitive(hit, 1) && first_tag_is(hit, 2, "(JJ|RO)");
      }),
      tag("(?<![/{L}0-9-])(?i)([{L}0-9]+) ({FORMS}){E}", "|tavriltags:NN,DEF").when([](const Hit& hit) {
        // "i" is accepted by its spelling because rules at the top of the table can give it an
        // adverb or pronoun tag, and a test for the preposition tag would then miss it.
        return first_tag_is(hit, 1, "VB") || hit.has(1, "^i$");
      }),
      tag("{B}(?i)({SHORT_FORMS}) ([{L}]+){E}", "tavriltags:NN,DEF").when([](const Hit& hit) {
        // Uses the shorter list, so "kredsen", "larmen", "rugen", "knagen", "ringen" and "vigen"
        // are not decided by a following noun.
        return first_tag_is(hit, 2, "NN");
      }),
      tag("(?i)([{L}]+) (og|eller) ({FORMS}){E}", "||tavriltags:NN,IND").when([](const Hit& hit) {
        // The two joined nouns are taken to agree. If the first word can be both indefinite and
        // definite it proves nothing, and the second is left alone.
        return has_tag(hit, 1, "IND") && !has_tag(hit, 1, "DEF");
      }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
