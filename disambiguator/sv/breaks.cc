/*
 * Puts commas where speech should pause: before an "och" that joins clauses and before the last
 * item of a list. It then hands lists to delimit_list and tags the comma before "och" or "eller"
 * as a list delimiter. The rows that insert must run first, because later ones look for the commas
 * they add.
 */
#include "disambiguator/commas.h"
#include "disambiguator/sv/disambiguator_sv.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// "två och tre", "kronor och öre": numbers and measures belong together.
bool joins_numbers(const Hit& hit) {
  // Looks among the values of the dictionaries, not their keys. Either word may be a number, but a
  // currency or measure counts only as group 1, before "och".
  const DBDict& numbers = hit.in().dict("numDict");
  return numbers.contains_value(hit.text(1)) || numbers.contains_value(hit.text(2)) ||
         hit.in().dict("currDict").contains_value(hit.text(1)) ||
         hit.in().dict("cleanupDict").contains_value(hit.text(1));
}

}  // namespace

Speechtext disambiguator_sv::insert_prosodic_breaks(Speechtext text) const {
  // The empty group () marks where the comma goes. "te, kaffe, mjölk och socker" becomes "te,
  // kaffe, mjölk, och socker", and only then can "({WORD}, {WORD},) (och|eller)" find "kaffe,
  // mjölk,".
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'/_-]+"),

      // "te, kaffe, mjölk och socker" gets its last comma.
      group1("{WORD} {WORD}, {WORD}, {WORD}() (?:och|eller)(?![{L}0-9/_-])", ","),
      group1("{WORD}, {WORD}, {WORD}() (?:och|eller)(?![{L}0-9/_-])", ","),

      // An "och" between words of different kinds joins clauses.
      visit("{WORD} {WORD} ([{l}]+) och ([{l}]+) ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && first_tag_is(hit, 1, "NN") && !first_tag_is(hit, 2, "(JJ|NN)") &&
               !first_tag_is(hit, 3, "NN");
      }),
      visit("{WORD} {WORD} ([{l}]+) och ([{l}]+)", add_comma).when([](const Hit& hit) {
        // With no third word to look at, group 2 must be in the lexicon. An unknown word would
        // pass as no noun merely for lack of a tag.
        return !joins_numbers(hit) && first_tag_is(hit, 1, "NN") && hit.is_key("word full", 2) &&
               !first_tag_is(hit, 2, "NN");
      }),
      visit("{WORD} {WORD} ([{l}]+) och ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && first_tag_is(hit, 1, "VB") && !first_tag_is(hit, 2, "VB");
      }),
      visit("{WORD} {WORD} ([{l}]+) och ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && first_tag_is(hit, 1, "JJ") && !first_tag_is(hit, 2, "JJ");
      }),

      // The commas of lists
      visit("({WORD}, {WORD}( {WORD})?,( {WORD},)+)(?![{L}0-9/_-])", delimit_list),
      visit("(({WORD}, )+{WORD}( {WORD})?, {WORD}) (och|eller)(?![{L}0-9/_-])", delimit_list),
      visit(
          R"((?<![{L}0-9'/_-])(?i)((ej|till|våra?t?|dina?|deras|mina?|med) {WORD}( {WORD})?,( \2 {WORD}( {WORD})?,)+)(?![{L}0-9/_-]))",
          delimit_list),
      visit("({WORD}, {WORD},) (och|eller)(?![{L}0-9/_-])", delimit_list),
      tag("{WORD}(,) (och|eller)(?![{L}0-9/_-])", list_delimiter),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
