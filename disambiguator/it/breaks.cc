/*
 * Sets commas where Italian speech pauses, softens the commas of lists, and marks small words that
 * must not run into the next one. insert_prosodic_breaks sends the text through clauses, phrases
 * and fixed expressions, then through its own table. The order matters, because the list rules at
 * the end look for the comma before "e" that the clause rules put in. Each stage is a table of
 * patterns, many with a condition that weighs the tags of the matched words.
 */
#include "disambiguator/commas.h"
#include "disambiguator/it/disambiguator_it.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// "due e tre"
bool is_before_number(const Hit& hit) {
  // Group 2 must be the word behind "e", as it is in the three clause rules that ask. In "due e
  // tre" it is "tre", and a number there keeps the words joined.
  return hit.in().dict("numDict").contains_value(hit.text(2));
}

// Whether a word can't belong to the phrase before it.
template <int word>
bool begins_phrase(const Hit& hit) {
  // The template argument is the group right behind the empty one that takes the comma. An
  // adjective there could still describe the noun before it, as could a PM word, so neither counts
  // as a new beginning.
  return !has_tag(hit, word, "(JJ|PM)") && !hit.in().is_function_word(hit.text(word));
}

Speechtext part_clauses(const LanguageRules& language, Speechtext text) {
  // In "mele, pere, arance e kiwi" the empty group sits between "arance" and " e", which gives
  // "mele, pere, arance, e kiwi". BEFORE demands three words ahead of "e", so short pairs stay
  // whole, and it captures just the third. Groups 2 and 3 are thus the words behind "e".
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'’/_-]+"),
      define("END", "(?![{L}0-9/’_-])"),

      // "mele, pere, arance e kiwi" gets its last comma.
      group1("{WORD} {WORD}, {WORD}, {WORD}() (?:ed?|o){END}", ","),
      group1("{WORD}, {WORD}, {WORD}() (?:ed?|o){END}", ","),

      // An "e" between words of different kinds joins clauses.
      define("BEFORE", "{WORD} {WORD} ([{l}'’/_-]+)"),
      visit("{BEFORE} ed? ([{l}]+) ([{l}]+)", add_comma).when([](const Hit& hit) {
        // The second word behind "e" is checked too: in "il pane e il vino" it is a noun, so "e"
        // joins two things and no comma is due.
        return !is_before_number(hit) && first_tag_is(hit, 1, "NN") && !has_tag(hit, 2, "(JJ|NN)") &&
               !has_tag(hit, 3, "NN");
      }),
      visit("{BEFORE} ed? ([{l}]+)", add_comma).when([](const Hit& hit) {
        // With one word in view, a word whose first tag is DT is held back, since a noun may
        // follow it.
        return !is_before_number(hit) && first_tag_is(hit, 1, "NN") && !has_tag(hit, 2, "NN") &&
               !first_tag_is(hit, 2, "DT");
      }),
      visit("{BEFORE} ed? ([{l}]+)", add_comma).when([](const Hit& hit) {
        // Two verbs around "e" share a clause, as in "ama cantare e ballare", and stay together.
        return !is_before_number(hit) && first_tag_is(hit, 1, "VB") && !has_tag(hit, 2, "VB");
      }),
      visit("(?<![{L}0-9'’/_-]){WORD} ({WORD}) (?:ma|eppure) {WORD}(?!([{L}0-9/_-]|[:'][{L}]))", add_comma),
  };
  return language.run<rules>(std::move(text));
}

// "Con la mia vecchia macchina andiamo": the phrase that a preposition opens ends before another word.
Speechtext part_phrases(const LanguageRules& language, Speechtext text) {
  // The number beside the comma is the index of the empty group, which counts like any other. A
  // bracket added to or taken from a pattern shifts that index, the groups in the condition and
  // the argument of begins_phrase together. In "per mia cara madre cucino" the groups are per,
  // cara, madre, the empty one and cucino, so the comma lands before "cucino" if the tags are PP,
  // JJ and NN.
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'’/_-]+"),
      define("SMALL", "[{l}'’/_-]+"),
      define("B", "(?<![{L}0-9'’/_-])"),
      define("E", "(?![{L}0-9/_-])"),
      define("MY", "(?:mi[oae]|miei|tu[oae]|tuoi|su[oae]|suoi|nostr[ieoa]|vostr[oaie]|loro)"),
      groups("{B}({WORD}) {MY} ({WORD}) ({SMALL})() ({WORD}){E}", {4, ","}).when([](const Hit& hit) {
        return has_tag(hit, 1, "PP") && has_tag(hit, 2, "NN") && has_tag(hit, 3, "(JJ|PM)") &&
               begins_phrase<5>(hit);
      }),
      groups("{B}({WORD}) {MY} ({WORD}) ({WORD})() ({SMALL}){E}", {4, ","}).when([](const Hit& hit) {
        return first_tag_is(hit, 1, "PP") && first_tag_is(hit, 2, "JJ") && first_tag_is(hit, 3, "NN") &&
               begins_phrase<5>(hit);
      }),
      groups("{B}({WORD}) ({WORD}) ({SMALL})() ({WORD}) {WORD}{E}", {4, ","}).when([](const Hit& hit) {
        // No possessive confirms the phrase here, so first tags are required, and the pattern
        // wants one more word behind group 5 so that a lone last word is not cut off.
        return first_tag_is(hit, 1, "PP") && first_tag_is(hit, 2, "NN") && first_tag_is(hit, 3, "(JJ|PM)") &&
               begins_phrase<5>(hit);
      }),
      groups("{B}({WORD}) {MY} ({WORD})() ({SMALL}) {WORD}{E}", {3, ","}).when([](const Hit& hit) {
        return has_tag(hit, 1, "PP") && has_tag(hit, 2, "NN") && begins_phrase<4>(hit);
      }),
      groups("{B}({WORD}) ({WORD}) ({WORD})() ({SMALL}) {WORD}{E}", {4, ","}).when([](const Hit& hit) {
        // These two words keep the comma out even when the tags fit, so expressions built with
        // them stay in one piece.
        return first_tag_is(hit, 1, "PP") && first_tag_is(hit, 2, "JJ") && has_tag(hit, 3, "NN") &&
               begins_phrase<5>(hit) && !hit.has(3, "^[Pp]acchetti$") && !hit.has(5, "^[Ii]nternet$");
      }),
  };
  return language.run<rules>(std::move(text));
}

// "Ogni due settimane vado", "Resto a casa perché piove", "due anni fa"
Speechtext part_expressions(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'’/_-]+"),
      define("B", "(?<![{L}0-9'’/_-])"),
      define("E", "(?![{L}0-9/_-])"),
      define("DAYS", "lunedì|martedì|mercoledì|giovedì|venerdì|sabato|domenica"),
      define("HALF", "mattina|pomeriggio|sera|notte"),
      groups("{B}[Oo]gni ({WORD}) (?:settimane|giorni|secondi|ore|minuti|mesi|anni)() ({WORD}) {WORD}{E}",
             {2, ","})
          .when([](const Hit& hit) {
            const bool is_number =
                hit.in().dict("numDict").contains_value(hit.text(1)) || hit.has_role(1, "tavriltags:RG");
            // An adjective behind the time word still describes it, as in "ogni due mesi estivi".
            // A verb may follow: "Ogni due settimane vado al mare" gets its comma before "vado".
            return is_number && !hit.in().is_function_word(hit.text(3)) && !has_tag(hit, 3, "JJ");
          }),
      groups("{B}[Oo]gni (?i)(?:{DAYS}) (?:{HALF})() ({WORD}) {WORD}{E}", {1, ","}).when([](const Hit& hit) {
        return !has_tag(hit, 2, "JJ") && !hit.in().is_function_word(hit.text(2));
      }),
      visit("{B}({WORD}) (?:mentre|perch[èé]|poich[èé]|sebbene|tranne) {WORD} "
            "{WORD}(?!([{L}0-9/_-]|[:'][{L}]))",
            add_comma)
          .when(
              [](const Hit& hit) { return !has_tag(hit, 1, "(KN|D)") && !hit.has(1, "^([eE]cco|[Ss]ia)$"); }),
      groups("{B}[Oo]gni (?i)(?:settimana|giorno|secondo|ora|minuto|mese|anno|{HALF}|{DAYS})() ({WORD}) "
             "{WORD}{E}",
             {1, ","})
          .when([](const Hit& hit) {
            // Verbs are barred here as well, since the time word may be their subject: a comma in
            // "ogni giorno porta gioia" would part the two.
            return !has_tag(hit, 2, "(JJ|VB)") && !hit.in().is_function_word(hit.text(2));
          }),
      group1("{B}(?:settiman[ae]|giorn[oi]|second[oi]|or[ae]|minut[oi]|mes[ei]|ann[oi]|tempo) "
             "f[aà]'?()(?!([{L}0-9/_-]|[:'][{L}]|[\\.,;:!\\?\\)]|$))",
             ","),
      groups("{B}(?:[Aa]d|[Pp]er) esempio() ([{l}'’/_-]+) [{l}'’/_-]+{E}", {1, ","}).when([](const Hit& hit) {
        return !hit.in().is_function_word(hit.text(2));
      }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext disambiguator_it::insert_prosodic_breaks(Speechtext text) const {
  // With the comma from part_clauses in place, "mele, pere, arance," fits the first list rule. The
  // break for articles and pronouns has a time of 0 ms, so it stops the liaison without adding a
  // pause. Before "Dio" no break is set, so "di Dio" keeps its liaison.
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'’/_-]+"),
      define("END", "(?![{L}0-9/’_-])"),

      // The commas of lists pause less.
      visit("({WORD}, {WORD}( {WORD})?,( {WORD},)+){END}", delimit_list),
      visit("(({WORD}, )+{WORD}( {WORD})?, {WORD}) (ed?|o){END}", delimit_list),
      visit("({WORD}, {WORD},) (?:ed?|o){END}", delimit_list),
      tag("{WORD}(,) (?:ed?|o){END}", list_delimiter),

      // Articles and pronouns are not bound to the word behind them.
      group1("(?<![{L}0-9'’/_-])(?i)(?:la|le|li|lo|il|i|gli|di|ne|ci|mi|ti|si|vi)()"
             "(?!([{L}0-9/'’_-]|[:'’][{L}]| [Dd]io\\b))",
             R"(\{break:strength=no-liaison time=0ms\})"),
  };
  return run<rules>(part_expressions(*this, part_phrases(*this, part_clauses(*this, std::move(text)))));
}

}  // namespace vxtts
