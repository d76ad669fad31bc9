// Where a word isn't bound to the one before it. A break without a pause stands there.
#include "disambiguator/fr/disambiguator_fr.h"
#include "disambiguator/wordtests.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// The rows in part_words write this break as text, so a change here has to be made in their BREAK
// too.
const SpeechtextBreak no_liaison(0, "no-liaison", "0ms");

// A word and the tags of its most frequent reading.
class Word {
 public:
  // Keeps a reference to the match, which has to outlive this object. Only the lexicon gets the
  // spelling with "oe"; looks() and text() see the word as written. In is(), the slashes make a
  // tag match as a whole with at most one digit, so "VB" fits "/VB2/" but not "/VBX/".
  Word(const LanguageRules& language, const match& word)
      : language_(language), word_(word), tags_(language.main_tags(spelled_out(word.text()))) {}

  // Whether it has one of the tags, a pattern.
  bool is(const char* tags) const { return language_.finds("/(?:" + std::string(tags) + ")[0-9]?/", tags_); }
  bool looks(const char* pattern) const { return language_.finds(pattern, word_.text()); }
  bool has_role(const char* role) const { return word_.has_role(role); }
  bool is_short() const { return word_.length() <= 7; }
  std::string_view text() const { return word_.text(); }

 private:
  // The lexicon writes "œ" as two letters.
  static std::string spelled_out(std::string_view word) {
    std::string result(word);
    for (const std::string_view ligature : {"œ", "Œ"}) {
      // The loop ends because the replacement contains no ligature. A capital one becomes small
      // letters as well.
      for (size_t at; (at = result.find(ligature)) != std::string::npos;)
        result.replace(at, ligature.size(), "oe");
    }
    return result;
  }

  const LanguageRules& language_;
  const match& word_;
  std::string tags_;
};

// Whether the end of a word is heard at the beginning of the next. The first condition that fits decides.
bool are_bound(const LanguageRules& language, const Word& first, const Word& second) {
  // The refusals come first, so no condition further down can bind these words again.
  if (language.dict("liaisonstopwordset").contains(second.text())) return false;
  if (first.looks("^([Ss]elon|[Vv]ers|[Ee]nvers|[Ee]t)$") || second.is("FOR")) return false;
  // "en Espagne" is still bound, because mark_liaisons has tagged the name and part_neighbours
  // doesn't ask here. The condition for "en" and "est" below is left with names that don't start
  // with a capital and a small letter, such as those all in capitals.
  if (second.is("PM") && second.looks("^[{U}][{l}]")) return false;

  const bool is_infinitive = second.is("VB") && second.looks("er$");
  // "ils ont", "nous aider"
  if (first.is("PER") && second.is("VB|AUX")) return true;
  if (first.is("NN") && first.is("PLU") && second.is("JJ") && second.is("PLU")) return true;
  if (first.is("AB") && first.is_short() && second.is("JJ|DT")) return true;
  if (first.is("AUX|REL") && second.is("PER")) return true;
  if (first.is("PER") && second.looks("^(en|y)$")) return true;
  if ((first.is("PN|PP|RG|JJ") || first.has_role("tavriltags:RG")) && second.is("NN")) return true;
  if (first.is("PN|AB") && first.is_short() && second.is("PN|DT|VB")) return true;
  // A second word that can be an auxiliary itself doesn't count here.
  if (first.is("AUX|PP") && second.is("VB") && !second.is("AUX")) return true;
  if (first.is("AUX") && second.is("AB|DT|JJ|NN")) return true;
  if (first.looks("^[Pp]lus$") && second.is("AB|JJ")) return true;
  if (first.looks("^[Cc]hez$") && second.is("PER")) return true;
  if (first.looks("^([Ee]n|[Ee]st)$") && second.is("PM")) return true;
  if (first.looks("^([Ss]ans|[Dd]ès)$") && (second.is("AUX") || second.looks("^(en|y|à|une?)$"))) return true;
  if (first.looks("^([Pp]eut|[Pp]euvent)$") && (second.is("AB") || is_infinitive)) return true;
  // A determiner that was tagged as a number, like "un" in "vingt et un", isn't bound to what
  // follows.
  return first.is("DT|DEM") && !first.has_role("tavriltags:RG");
}

// Pairs each word with the one before it. The empty group stands before an elided article, so in
// "l'eau" the break would go before "l'" while the test looks at "eau".
Speechtext part_neighbours(const LanguageRules& language, const Speechtext& text) {
  const RE& words = language.pattern(
      R"((?<![{L}0-9\(\[\{'’/_-])()(?:[{L}0-9]+')?([{L}0-9'’/_-]+)([\)\]\}!\?\.,;:]?)(?!([{L}0-9/'’_-]|[:'’][{L}])))");
  SpeechtextEditList edits;
  match rest(text), start, word, mark, previous;
  for (bool is_behind_word = false; words.find_and_consume(rest, start, word, mark);
       is_behind_word = mark.empty(), previous = word) {
    // The first word has nothing before it, and a mark behind the previous word parts the two
    // already. The loop's last clause still runs, so this word becomes the previous one.
    if (!is_behind_word) continue;
    // A liaison tag spares the word the test, unless the previous word forbids binding to its
    // right. Then the test decides.
    if (word.has_role("tavriltags:LIAISON") && !previous.has_role("tavriltags:NOLIAISONR")) continue;
    if (!are_bound(language, Word(language, previous), Word(language, word)))
      edits.emplace_back(text, start, Speechtext() + no_liaison);
  }
  // Edits are collected and applied together, because their places refer to the text as it was
  // during the search.
  return edits.empty() ? text : apply_edits(text, edits);
}

// "parlez-vous anglais", but "vous aider"
void part_behind_pronoun(Hit& hit) {
  const Word verb(hit.in(), hit[1]), next(hit.in(), hit[4]);
  const bool is_infinitive = next.is("VB") && next.looks("(er|re)$");
  // Group 3 is the empty place behind the pronoun. An infinitive there belongs with the pronoun as
  // its object, so it stays bound.
  if (verb.is("VB|PP") && !is_infinitive && !next.has_role("tavriltags:LIAISON,NOLIAISONR"))
    hit.put(3, Speechtext() + no_liaison);
}

}  // namespace

Speechtext disambiguator_fr::part_words(Speechtext text) const {
  // The first row puts a break into "sommes tous prêts", although mark_liaisons ties "tous" to
  // such a consonant. The last one parts "est" from any word before it but "on".
  static constexpr Rule phrases[] = {
      define("B", word_start),
      define("E", word_end),
      define("BREAK", R"(\{break:strength=no-liaison time=0ms\})"),
      visit("{B}(?i)(?:sommes|sont|êtes) tous() ([qrtpsdfgjklzcvbnm][{l}'’/_-]+){E}",
            [](Hit& hit) { hit.put(1, Speechtext() + no_liaison); })
          .when([](const Hit& hit) { return has_tag(hit, 2, "(AB|JJ)"); }),
      group1("{B}(?i)(?:et|ceux|alors)(){E}", "{BREAK}"),
      group1("{B}(?i)plus du tout(){E}", "{BREAK}"),
      group1("{B}(?i)produit() intérieur{E}", "{BREAK}"),
      group1("{B}(?i)chaud() au coeur{E}", "{BREAK}"),
      group1("{B}(?i)ou non(){E}", "{BREAK}"),
      group1("{B}(?![Oo]n )[{L}0-9’/_-]+ ()est{E}", "{BREAK}"),
  };
  static constexpr Rule pronouns[] = {
      define("E", word_end),
      visit("(?<![{L}0-9/'’_-])(?:[{L}0-9]+')?([{L}0-9’/_-]+) ([vn]ous) ()(?:[{L}0-9]+')?([{L}0-9'’/_-]+){E}",
            part_behind_pronoun),
  };
  // Fixed phrases come first, then all pairs of neighbours, and last what follows "nous" or "vous"
  // behind a verb.
  return run<pronouns>(part_neighbours(*this, run<phrases>(std::move(text))));
}

}  // namespace vxtts
