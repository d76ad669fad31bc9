#include "disambiguator/commas.h"
#include "disambiguator/scandinavian/disambiguator_scandinavian.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// "fem kroner og femti øre": numbers and measures belong together.
bool joins_numbers(const Hit& hit) {
  return hit.has_role(2, "tavriltags:RG") || hit.has_role(2, "tavriltags:RO") ||
         hit.in().dict("currDict").contains_value(hit.text(1)) ||
         hit.in().dict("cleanupDict").contains_value(hit.text(1));
}

}  // namespace

Speechtext disambiguator_scandinavian::insert_prosodic_breaks(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'/_-]+"),
      define("END", "(?![{L}0-9/_-])"),

      // "te, kaffe, melk og vann" gets its last comma.
      group1("{WORD} {WORD}, {WORD}, {WORD}() (?:og|eller){END}", ","),
      group1("{WORD}, {WORD}, {WORD}() (?:og|eller){END}", ","),

      // An "og" between words of different kinds joins clauses.
      visit("{WORD} {WORD} ([{l}]+) (og) ([{l}]+) ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && first_tag_is(hit, 1, "NN") && !first_tag_is(hit, 3, "(JJ|NN)") &&
               !first_tag_is(hit, 4, "NN");
      }),
      visit("{WORD} {WORD} ([{l}]+) (og) ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && first_tag_is(hit, 1, "NN") && !first_tag_is(hit, 3, "NN");
      }),
      visit("{WORD} {WORD} ([{l}]+) (og) ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && first_tag_is(hit, 1, "VB") && !first_tag_is(hit, 3, "VB");
      }),

      // The commas of lists
      visit("({WORD}, {WORD}( {WORD})?,( {WORD},)+){END}", delimit_list),
      visit("(({WORD}, )+{WORD}( {WORD})?, {WORD}) (og|eller){END}", delimit_list),
      tag("{WORD}(,) (og|eller){END}", list_delimiter),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
