/*
 * Chooses between noun, verb and adjective for words that can be more than one of them, going by
 * the words around. A row holds a pattern for the word itself, the tag to give and the conditions
 * on its neighbours, where -1 is the word before and 1 the word behind. An empty pattern fits any
 * word. Rows are ranked from special to broad, and read_word_classes applies the tables to the
 * classes in a fixed order.
 */
#include "disambiguator/it/disambiguator_it.h"
#include "disambiguator/wordclasses.h"

namespace vxtts {
namespace {

using namespace wordclasses;

constexpr char imperative[] = "tavriltags:VB,IMP", participle[] = "tavriltags:PR";

// Compared with the tags of a neighbour, while the two lists below are compared with the word
// itself.
constexpr char determiner[] = "(PP|D|DT|ART)";
// The bracketed parts build the joined forms: "della", "sugli", "nel", "ai". Bare "lo", "la", "le"
// and "gli" are left out, because they can also be pronouns and have rows of their own in the
// tables.
constexpr char prepositions_and_articles[] =
    "un|uno|una|il|i|d[ia]|a|in|con|su|per|[dns]?[aeu][gl]l[iaeo]|[dns]?[aeu]l|[dns]?[aeu]i|col";
// "non" is listed because it stands before a verb just as these pronouns do.
constexpr char pronouns[] =
    "mi|ti|ci|si|vi|li|gli|le|non|io|tu|egli|lui|lei|ella|noi|voi|essi|esse|esso|essa";

// "parla tu", "sono andate"
constexpr Reading verb_forms[] = {
    {"", imperative, {is(1, "tu")}},
    {"[ae]nte$", "tavriltags:NS_PP", {first(-1, "VB")}},
    {"[ae]nti$", "tavriltags:NP_PP", {first(-1, "VB")}},
    {"t[oaei]$", participle, {first(-1, "VB")}},
    {"", imperative, {first(-1, "IN"), none(-1, "VB")}},
    {"", VB, {first(-1, "AB")}},
    {"", imperative, {is(-1, "tu")}},
};

// "il più rosso"
constexpr Reading superlatives[] = {{"", JJ, {is(-2, "il?|l[ae]"), is(-1, "più|meno")}}};

// The rows for "lo", "la" and "le" use the spelling rules of the article. Italian says "il porto",
// so in "lo porto" the "lo" is a pronoun and "porto" a verb. "la" before a vowel, or before a word
// in -o or -i, is taken as a pronoun in the same way. The broad rows at the end catch what is left
// and would hide special ones placed below them.
constexpr Reading nouns_and_verbs[] = {
    {"", VB, {missing(-1)}},

    // "il lavoro che", "la vecchia porta", "fa un lavoro"
    {"", NN, {first(-1, determiner), first(1, "PN"), first(2, "VB")}},
    {"", NN, {exists(-2), first(-1, determiner), none(-1, "PN"), exists(1)}},
    {"", NN, {first(-2, determiner), first(-1, "(JJ|PN)"), none(1, "(D|ART)")}},
    {"", NN, {first(-2, determiner), first(-1, "(JJ|D|RG)"), first(1, "VB")}},

    // "la porta di casa", "apre porta", "come parte"
    {"", NN, {is(-1, "lo|gli|l[ae]"), is(1, "di|de[li]|dell[ae]|degli")}},
    {"(?<!t[aeio])$", NN, {first(-1, "VB"), none(-1, "(RG|JJ|PN)"), exists(1)}},
    {"", NN, {first(-1, determiner), first(1, "VB")}},
    {"", NN, {any(-2, "PR"), is(-1, "come")}},
    {"", NN, {any(-2, "(ART|D)"), first(-1, "JJ")}},

    // "porto il libro", "io porto", "un porto"
    {"", VB, {any(1, "(ART|D)"), is_not(1, "di|dei|del|della|dello|degli")}},
    {"", VB, {is(-1, "mi|ti|ci|si|vi|li|non|io|tu|egli|lui|lei|ella|noi|voi|essi|esse|esso|essa")}},
    {"", NN, {is(-1, prepositions_and_articles)}},
    {"^(?!gn|ps|x|i[aeou])(?i)[bcdflmnqrtvgpyi]", VB, {is(-1, "lo|gli")}},
    {"(?i)[ea]$", VB, {is(-1, "lo|gli")}},
    {"(?i)(^[aeoui]|[oi]$)", VB, {is(-1, "la")}},
    {"^(?i)[aeoui].+e$", NN, {is(-1, "le")}},
    {"t[aeio]$", VB, {any(-1, "VB")}},
    {"", "tavriltags:VB,P3_IP", {first(-1, "NN"), any(-1, "PLU")}},
    {"", VB, {ends(-1, "[,;:]\\)*")}},
    {"", NN, {any(-1, "(ART|D)")}},
    {"", VB, {first(-1, "(NN|AB)")}},
};

// In "il giovane straniero" both words are homographs. "giovane" has "il" before it and a
// homograph behind, so it is the noun; "straniero" has "il" two words back and a homograph before
// it, so it is the adjective.
constexpr Reading nouns_and_adjectives[] = {
    // "il giovane parla", "il giovane straniero"
    {"", NN, {any(-1, "(PP|D|ART)"), first_not(1, "NN")}},
    {"", NN, {any(-1, "(PP|D|ART)"), homograph(1)}},
    {"", JJ, {any(-2, "(PP|D|ART)"), homograph(-1)}},

    // "un vino rosso", "due giovani", "il rosso."
    {"", NN, {first(1, "JJ")}},
    {"", JJ, {first(-1, "(NN|AB)")}},
    {"", NN, {any(-1, "(JJ|RG)")}},
    {"", NN, {any(-1, "(PP|D|ART)"), missing(1)}},
};

// With a pronoun ahead the ending gives the person: "io porto" is S1_IP, "mi porta" S3_IP. With no
// word ahead, or after a comma, the form is taken as an imperative.
constexpr Reading verbs[] = {
    // "Andate!", "io porto", "per andare"
    {"", "tavriltags:IMP", {missing(-1)}},
    {"to$", "tavriltags:S1_IP", {is(-1, pronouns)}},
    {"ta$", "tavriltags:S3_IP", {is(-1, pronouns)}},
    {"ti$", "tavriltags:S2_IP", {is(-1, pronouns)}},
    {"[aei]re$", "tavriltags:INF", {is(-1, "d[ia]|a|in|per|tra|fra")}},
    {"", "tavriltags:IMP", {first(-1, "IN"), none(-1, "VB"), is_not(-1, pronouns)}},
    {"", "tavriltags:IMP", {ends(-1, "[,;:]\\)*")}},
};

// The tests on "lo" and "la" resemble those for nouns and verbs but yield the adjective here. The
// row that finds a verb two words back must stay above the one for a lone adverb: "è molto stanco"
// fits both, and the second would make "stanco" a verb.
constexpr Reading verbs_and_adjectives[] = {
    // "che libero", "il bicchiere vuoto è", "è molto stanco"
    {"", VB, {is(-1, "che|nonostante")}},
    {"", JJ, {first(-2, determiner), first(-1, "NN"), first(1, "(VB|PN)")}},
    {"", NN, {is(-2, prepositions_and_articles), first(-1, "AB")}},
    {"", JJ, {any(-2, "PR"), is(-1, "come")}},
    {"", JJ, {any(-2, "VB"), any(-1, "AB")}},

    // "libero subito", "un libero", "lo stanco", "mi stanco"
    {"", VB, {first(1, "AB")}},
    {"", JJ, {is(-1, prepositions_and_articles)}},
    {"", VB, {first(-1, "AB")}},
    {"[ea]$", JJ, {is(-1, "lo|gli")}},
    {"^(?!gn|ps|i[aeou])[bcdflmnqrtvgpyi]", JJ, {is(-1, "lo|gli")}},
    {"([oi]$|^[aeoui])", JJ, {is(-1, "la")}},
    {"^[aeoui].*e$", JJ, {is(-1, "le")}},
    {"t[aeio]$", JJ, {any(-1, "VB")}},
    {"", VB, {is(-1, "mi|ti|le|gli|ci|vi|si")}},
};

}  // namespace

// A word of several classes has the reading that comes first.
Speechtext disambiguator_it::read_word_classes(Speechtext text) const {
  // Superlatives go first for both classes with adjectives. Otherwise "il più stanco" could meet
  // the row in verbs_and_adjectives that makes a noun of a word behind an article and an adverb.
  text = read_classes(*this, std::move(text), "word homoNJ", superlatives);
  text = read_classes(*this, std::move(text), "word homoVJ", superlatives);
  // The special verb forms precede both tables with broader verb rows, so a word behind "tu" is an
  // imperative before the rows for pronouns are tried.
  text = read_classes(*this, std::move(text), "word homoNV", verb_forms);
  text = read_classes(*this, std::move(text), "word homoVV", verb_forms);
  text = read_classes(*this, std::move(text), "word homoNV", nouns_and_verbs);
  text = read_classes(*this, std::move(text), "word homoNJ", nouns_and_adjectives);
  text = read_classes(*this, std::move(text), "word homoVV", verbs);
  return read_classes(*this, std::move(text), "word homoVJ", verbs_and_adjectives);
}

}  // namespace vxtts
