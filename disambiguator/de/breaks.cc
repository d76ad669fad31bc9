#include "disambiguator/commas.h"
#include "disambiguator/de/disambiguator_de.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// "ein und zwanzig"
bool is_before_number(const Hit& hit) {
  return hit.in().dict("numDict").contains_value(hit.text(2));
}

bool joins_clauses(const Hit& hit) {
  if (is_before_number(hit)) return false;
  for (const char* tag : {"NN", "VB", "AB"}) {
    if (first_tag_is(hit, 1, tag)) return !first_tag_is(hit, 2, tag);
  }
  return false;
}

}  // namespace

Speechtext disambiguator_de::insert_prosodic_breaks(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("WORD", "[{L}0-9'/_-]+"),

      // "Tee, Kaffee, Milch und Zucker" gets its last comma.
      group1("{WORD} {WORD}, {WORD}, {WORD}() (?:und|oder)(?![{L}0-9/_-])", ","),
      group1("{WORD}, {WORD}, {WORD}() (?:und|oder)(?![{L}0-9/_-])", ","),

      // An "und" between words of different kinds joins clauses.
      visit("{WORD} {WORD} ([{l}]+) und ([{l}]+) ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !is_before_number(hit) && first_tag_is(hit, 1, "NN") && !first_tag_is(hit, 2, "(JJ|NN)") &&
               !first_tag_is(hit, 3, "NN");
      }),
      visit("{WORD} {WORD} ([{l}]+) und ([{l}]+)", add_comma).when(joins_clauses),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
