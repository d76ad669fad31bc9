/*
 * Tags French words that are a noun or adjective in one sentence and a verb in another, in three
 * families: "-er", "-tions" and "-ent". The first has a table to itself. The other two run rows of
 * their own and then share one for plural verbs, which gets their word list and the tags that
 * announce a noun. Visitors judge by one or two words before the target and leave it untagged if
 * these say nothing, so that a later row can decide.
 */
#include "disambiguator/fr/disambiguator_fr.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

using namespace wordtests;

constexpr char noun[] = "tavriltags:NN,JJ", verb[] = "tavriltags:VB";

constexpr char forms_of_be[] =
    "suis|est?|sommes|êtes|sont|étai[st]|étions|étiez|étaient|serai?s?|seron[st]|serez|fu[st]|fûmes|fûtes|"
    "furent|été";

bool is_form_of_be(const Hit& hit) {
  // BE is filled in from the table that is running, so each table whose visitors call this has to
  // define it, even if its rows don't use it.
  return hit.has(1, "^(?i)(?:{BE})$");
}

// "il est très fier", "il peut bien porter"
void read_behind_two_words(Hit& hit) {
  // In "est très fier" the groups are "est", "très" and "fier", which gives the noun and adjective
  // tags. Forms of "être" are tested first because they can be tagged as verbs too, and the second
  // branch would then read a verb.
  const bool is_behind_adverb = has_tag(hit, 2, "AB");
  if ((is_form_of_be(hit) || hit.has(1, "^(?i)être$")) && is_behind_adverb) {
    hit.tag(3, noun);
  } else if (has_tag(hit, 1, "VB") && (is_behind_adverb || hit.has(2, "^(?i)à$"))) {
    hit.tag(3, verb);
  }
}

void read_behind_word(Hit& hit) {
  // A word with tags of both kinds counts for the verb, as this branch comes first. An adverb
  // doesn't if the target can be an adjective, so "très fier" isn't read as a verb.
  if (has_tag(hit, 1, "(PP|PER|PM|VB)") || (has_tag(hit, 1, "AB") && !has_tag(hit, 2, "JJ"))) {
    hit.tag(2, verb);
  } else if (has_tag(hit, 1, "(DT|POS|NN)") || hit.has(1, "^(?i)(de|du|quel|cet|ce)$")) {
    hit.tag(2, noun);
  }
}

// "ils le content", "il est très content"
void read_plural_behind_two_words(Hit& hit) {
  // "ils le content" passes by its pronouns and becomes a verb. "est très content" fails that test
  // and gets the noun and adjective tags; it has to be caught before the test for auxiliaries,
  // which would make it a verb.
  const bool is_behind_adverb = has_tag(hit, 2, "AB");
  if (hit.has(1, "^(?i)(ils|elles|qui|ne|se|où|lesquelles)$") &&
      (is_behind_adverb || hit.has(2, "^(?i)(ne|les?|la|lui|en|y|te|vous|se|me)$"))) {
    hit.tag(3, verb);
  } else if (is_form_of_be(hit) && is_behind_adverb) {
    hit.tag(3, noun);
  } else if (has_tag(hit, 1, "AUX") && is_behind_adverb) {
    hit.tag(3, verb);
  }
}

// "le président", "les poules couvent"
void read_plural_behind_word(Hit& hit) {
  // The verbs here are plural forms, so a singular word right before the target speaks for the
  // noun.
  const bool is_singular = has_tag(hit, 1, "SIN");
  // The family's own list of tags is tested first: "le président" is a noun by the DT of "le".
  // "poules" in "les poules couvent" has none of those tags as a plain noun, isn't singular, ends
  // in "s" and is plural, so "couvent" becomes a verb.
  if (has_tag(hit, 1, hit.fill("{BEFORE_NOUN}")->text()) ||
      (is_singular &&
       (has_tag(hit, 1, "NN") ||
        hit.has(1, "^(?i)(notre|votre|leur|au|de|du|le|un|son|quel|cet|ce|être|était|été|soit|est)$")))) {
    hit.tag(2, noun);
  } else if ((has_tag(hit, 1, "(PER|PM)") && !has_tag(hit, 1, "POS")) ||
             (has_tag(hit, 1, "AB") && !has_tag(hit, 2, "JJ")) ||
             (hit.has(1, "s$") && has_tag(hit, 1, "NN") && has_tag(hit, 1, "PLU"))) {
    hit.tag(2, verb);
  }
}

// Infinitives that are nouns from English too, and "fier"
Speechtext read_er(const LanguageRules& language, Speechtext text) {
  // Bars in a tag string skip groups, so "||tavriltags:VB" tags the third. The row for "est fier"
  // has to precede read_behind_word, which would take "est" for a verb and read "fier" as one too.
  // ENGLISH stands without "fier" in the rows that judge by the word behind: a verb there makes a
  // noun of "manager", and a determiner makes a verb of "porter".
  static constexpr Rule rules[] = {
      define("BE", forms_of_be),
      define("ENGLISH",
             "boxer|carter|challenger|chopper|corner|driver|ester|interviewer|manager|mixer|palmer|placer|"
             "pointer|porter|ranger|reporter|scanner|sprinter|supporter"),
      define("WORDS", "({ENGLISH}|fier)"),
      define("B", "(?<![/{L}0-9’-])"),
      define("E", "(?!([{L}0-9/'’_-]|[:'’][{L}]))"),
      define("ALONE", "(?<![/{L}0-9'-])"),
      define("END", "(?![/{L}0-9'-])"),

      tag("{B}(?i)(?:poste de|assistant) {WORDS}{E}", "tavriltags:NN"),
      tag("{B}(?i)(?:être|{BE}) (fier){E}", "tavriltags:JJ"),
      tag("{ALONE}(?i)([{L}]+) {WORDS} ([{L}]+){END}", "|tavriltags:NN,JJ")
          .when(both<any<1, NN>, any<3, VB>>),
      tag("(?i)([{L}0-9']+) (et|ou) {WORDS}{END}", "||tavriltags:VB").when(any<1, VB>),
      tag("{ALONE}(?i){WORDS} (et|ou) ([{L}0-9']+)", verb).when(any<3, NN>),
      visit("{ALONE}(?i)([{L}]+) ([{L}]+) {WORDS}{END}", read_behind_two_words),
      tag("(?<![/{L}0-9-])(?i)({ENGLISH}) ([{L}0-9']+){END}", noun).when(any<2, VB>),
      tag("(?<![/{L}0-9-])(?i)({ENGLISH}) ([{L}0-9']+){END}", verb).when([](const Hit& hit) {
        return has_tag(hit, 2, "(POS|DT)");
      }),
      tag("{B}(?i)(?:ils |elles |qui |ne |se |me |où |[nsm]'){WORDS}{E}", verb),
      visit("(?<![/{L}0-9-])(?i)([{L}0-9']+) {WORDS}{END}", read_behind_word),
  };
  return language.run<rules>(std::move(text));
}

// What the nouns in "-tions" and the words in "-ent" share
Speechtext read_plural_verbs(const LanguageRules& language, Speechtext text, const char* words,
                             const char* before_noun) {
  // WORDS and BEFORE_NOUN are placeholders that the run below replaces. BE serves only the
  // visitors. The row for "président président" names its word itself, so it already applies when
  // read_tions runs this table, before read_ent starts.
  static constexpr Rule rules[] = {
      define("WORDS", "(?!)"),
      define("BEFORE_NOUN", ""),
      define("BE", forms_of_be),
      define("END", "(?![/{L}0-9'-])"),
      visit("(?<![/{L}0-9'-])(?i)([{L}]+) ([{L}]+) ({WORDS}){END}", read_plural_behind_two_words),
      tag("(?<![/{L}0-9-])(?i)({WORDS}) ([{L}0-9']+){END}", noun).when(any<2, VB>),
      tag("(?<![/{L}0-9-])(?i)({WORDS}) ([{L}0-9']+){END}", verb).when([](const Hit& hit) {
        return has_tag(hit, 2, "POS");
      }),
      tag("(?<![/{L}0-9’-])(?i)président (président)(?![{L}0-9/'’_-])", verb),
      tag("(?<![/{L}0-9’-])(?i)(?:ils |elles |qui |ne |se |me |où |[nsm]')({WORDS})(?![{L}0-9/'’_-])", verb),
      visit("(?<![/{L}0-9-])(?i)([{L}0-9']+) ({WORDS}){END}", read_plural_behind_word),
  };
  return language.run<rules>(std::move(text), {{"WORDS", words}, {"BEFORE_NOUN", before_noun}});
}

// "nous portions", "les portions"
Speechtext read_tions(const LanguageRules& language, Speechtext text) {
  static constexpr char words[] =
      "acceptions|actions|adoptions|affections|contractions|éditions|exceptions|exécutions|inspections|"
      "intentions|interceptions|inventions|mentions|notions|objections|options|portions|prospections|rations|"
      "relations|sélections";
  // "nous portions" and "nous les portions" have to be settled before the shared rows, where the
  // article in the second would announce a noun.
  static constexpr Rule rules[] = {
      define("WORDS", words),
      define("B", "(?<![/{L}0-9’-])"),
      define("E", "(?!([{L}0-9/'’_-]|[:'’][{L}]))"),
      tag("{B}(?i)(?:nous|qui) ({WORDS}){E}", verb),
      tag("{B}(?i)nous (?:ne|les?|la|lui|en|y|te|vous|nous) ({WORDS}){E}", verb),
      tag("(?i)([{L}0-9']+) (et|ou) ({WORDS})(?![/{L}0-9'-])", "||tavriltags:VB").when(any<1, VB>),
      tag("(?<![/{L}0-9'-])(?i)({WORDS}) (et|ou) ([{L}0-9']+)", verb).when(any<3, VB>),
  };
  // RG and JJ are in this list but not in that of read_ent, so "deux portions" is a noun by its
  // number.
  return read_plural_verbs(language, language.run<rules>(std::move(text)), words, "(PP|AUX|VB|DT|POS|RG|JJ)");
}

// "ils président", "le président"
Speechtext read_ent(const LanguageRules& language, Speechtext text) {
  static constexpr char words[] =
      "affluent|confluent|content|convergent|couvent|coïncident|divergent|émergent|équivalent|évident|"
      "excellent|expédient|ferment|influent|insolent|négligent|parent|président|résident|somnelent|talent|"
      "urgent|violent";
  // In "homme violent crie" the noun before and the verb behind leave the middle word to be an
  // adjective, so it gets the noun and adjective tags.
  static constexpr Rule rules[] = {
      define("WORDS", words),
      tag("(?<![/{L}0-9'-])(?i)([{L}]+) ({WORDS}) ([{L}]+)(?![/{L}0-9'-])", "|tavriltags:NN,JJ")
          .when(both<any<1, NN>, any<3, VB>>),
      tag("(?i)([{L}0-9']+) (et|ou) ({WORDS})(?![/{L}0-9'-])", "||tavriltags:NN,JJ").when(any<1, NN>),
      tag("(?<![/{L}0-9'-])(?i)({WORDS}) (et|ou) ([{L}0-9']+)", noun).when(any<3, VB>),
  };
  return read_plural_verbs(language, language.run<rules>(std::move(text)), words, "(PP|AUX|VB|DT|POS)");
}

}  // namespace

Speechtext disambiguator_fr::read_word_families(Speechtext text) const {
  // The innermost call runs first: "-er", then "-tions", then "-ent". The three word lists share
  // no word.
  return read_ent(*this, read_tions(*this, read_er(*this, std::move(text))));
}

}  // namespace vxtts
