#include "disambiguator/commas.h"
#include "disambiguator/es/disambiguator_es.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// "treinta y dos"
bool joins_numbers(const Hit& hit) {
  return hit.has_role(2, "tavriltags:RG") || hit.in().dict("numDict").contains_value(hit.text(3));
}

// The word before "y" is of a kind that the one behind it can't be.
template <const auto& tag>
bool joins_clauses(const Hit& hit) {
  return !joins_numbers(hit) && has_tag(hit, 1, tag) && !has_tag(hit, 3, tag);
}

}  // namespace

Speechtext disambiguator_es::insert_prosodic_breaks(Speechtext text) const {
  using namespace wordtests;
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'’/_-]+"),
      define("END", "(?![{L}0-9/’_-])"),

      // "manzanas, peras, naranjas y kiwis" gets its last comma.
      group1("{WORD} {WORD}, {WORD}, {WORD}() (?:y|o){END}", ","),
      group1("{WORD}, {WORD}, {WORD}() (?:y|o){END}", ","),

      // A "y" between words of different kinds joins clauses.
      define("BEFORE", "{WORD} {WORD} ([{L}'’/_-]+)"),
      visit("{BEFORE} (y) ([{l}]+) ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && has_tag(hit, 1, "NN") && !has_tag(hit, 3, "(JJ|NN)") &&
               !has_tag(hit, 4, "NN");
      }),
      visit("{BEFORE} (y) ([{l}]+)", add_comma).when(joins_clauses<NN>),
      visit("{BEFORE} (y) ([{l}]+)", add_comma).when(joins_clauses<VB>),
      visit("{BEFORE} (y) ([{l}]+)", add_comma).when(joins_clauses<JJ>),

      // A long sentence pauses before a clause.
      groups("(?:{WORD} ){5,}([{L}'’/_-]+)() (?:que|donde|para|pero) [{l}]+(?: {WORD}){4,}", {2, ","})
          .when([](const Hit& hit) { return has_tag(hit, 1, "(JJ|NN)"); }),

      // The commas of lists pause less.
      visit("({WORD}, {WORD}( {WORD})?,( {WORD},)+){END}", delimit_list),
      visit("(({WORD}, )+{WORD}( {WORD})?, {WORD}) (y|o){END}", delimit_list),
      visit("({WORD}, {WORD},) (?:y|o){END}", delimit_list),
      tag("{WORD}(,) (?:y|o){END}", list_delimiter),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
