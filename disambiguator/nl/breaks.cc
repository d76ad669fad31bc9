#include "disambiguator/commas.h"
#include "disambiguator/nl/disambiguator_nl.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

bool is_number(const Hit& hit, int word) {
  return hit.has_role(word, "tavriltags:RG") || hit.has_role(word, "tavriltags:RG2");
}

// "honderd en tien"
bool is_before_number(const Hit& hit) {
  return hit.in().dict("numDict").contains_value(hit.text(2));
}

}  // namespace

Speechtext disambiguator_nl::insert_prosodic_breaks(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'/_-]+"),

      // "Hij at, waarna hij sliep", "het huis in de stad waarin hij woont"
      group1("(?<=[{L}0-9])() waarna ", ","),
      group1("(?:[{L}0-9]+ ){3}[{L}0-9]+() "
             "waar(?:aan|bij|door|in|langs|mee|naar|onder|op|over|tegen|toe|tussen|uit|van|vandaan|voor) ",
             ","),

      // "appels, peren, druiven en kiwi's" gets its last comma.
      visit("{WORD}, {WORD}, ({WORD}) (?:en|of)(?![{L}0-9/_-])", add_comma).when([](const Hit& hit) {
        return !is_number(hit, 1);
      }),

      // An "en" between words of different kinds joins clauses.
      visit("{WORD} {WORD} ([{l}]+) en ([{l}]+) ({WORD})", add_comma).when([](const Hit& hit) {
        return !is_before_number(hit) && first_tag_is(hit, 1, "NN") && !first_tag_is(hit, 2, "(JJ|NN)") &&
               !first_tag_is(hit, 3, "NN") && !is_number(hit, 1) && !is_number(hit, 2);
      }),
      visit("{WORD} {WORD} ([{l}]+) en ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !is_before_number(hit) && first_tag_is(hit, 1, "NN") && !first_tag_is(hit, 2, "NN");
      }),
      visit("{WORD} {WORD} ([{l}]+) en ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !is_before_number(hit) && first_tag_is(hit, 1, "VB") && !first_tag_is(hit, 2, "VB");
      }),

      // Telephone numbers
      groups("(?<![{L}])({V:numDict})( )(?![{L}0-9])", {2, ", "}).when([](const Hit& hit) {
        return hit.has_role(1, "tavriltags:TELNUM");
      }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
