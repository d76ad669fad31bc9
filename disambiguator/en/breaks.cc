#include "disambiguator/commas.h"
#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// "two and three", "ten kilometers and more": the words around the "and" of a number or a measure belong
// together.
bool joins_numbers(const Hit& hit) {
  return hit.has_role(1, "tavriltags_internal:X_UNIT") || hit.has_role(1, "tavriltags:RG") ||
         hit.has_role(1, "tavriltags:RO") || hit.has_role(2, "tavriltags:RG") ||
         hit.has_role(2, "tavriltags:RO");
}

}  // namespace

Speechtext disambiguator_en::insert_prosodic_breaks(Speechtext text) const {
  static constexpr Rule clauses[] = {
      // "tea, coffee, milk and sugar" gets its last comma.
      whole(R"(([{L}0-9'/_-]+ [{L}0-9'/_-]+, [{L}0-9'/_-]+, [{L}0-9'/_-]+)( (?:and|or))(?![{L}0-9/_-]))",
            R"(\1,\2)"),
      whole("([{L}0-9'/_-]+, [{L}0-9'/_-]+, [{L}0-9'/_-]+)( (?:and|or))(?![{L}0-9/_-])", R"(\1,\2)"),

      // An "and" between a noun and a word of another kind joins clauses.
      visit("[{L}0-9'/_-]+ [{L}0-9'/_-]+ ([{l}]+) and ([{l}]+) ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && hit.text(2) != "or" && first_tag_is(hit, 1, "NN") &&
               !first_tag_is(hit, 2, "(JJ|NN)") && !first_tag_is(hit, 3, "NN");
      }),
      visit("[{L}0-9'/_-]+ [{L}0-9'/_-]+ ([{l}]+) and ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && hit.text(2) != "or" && first_tag_is(hit, 1, "NN") &&
               !first_tag_is(hit, 2, "NN");
      }),
      // So does one between a verb and a word that can't be one.
      visit("[{L}0-9'/_-]+ [{L}0-9'/_-]+ ([{l}]+) and ([{l}]+)", add_comma).when([](const Hit& hit) {
        return !joins_numbers(hit) && hit.text(2) != "or" && first_tag_is(hit, 1, "VB") &&
               !has_tag(hit, 2, "VB");
      }),
  };
  static constexpr Rule lists[] = {
      visit("([{L}0-9'/_-]+, [{L}0-9'/_-]+( [{L}0-9'/_-]+)?,( [{L}0-9'/_-]+,)+)(?![{L}0-9/_-])",
            delimit_list),
      visit(R"((([{L}0-9'/_-]+, )+[{L}0-9'/_-]+( [{L}0-9'/_-]+)?, [{L}0-9'/_-]+) (and|or)(?![{L}0-9/_-]))",
            delimit_list),
      // "with friends, with family, with love"
      visit(
          R"((?<![{L}0-9'/_-])(?i)((to|our|their|the|at|with|without) [{L}0-9'/_-]+( [{L}0-9'/_-]+)?,( \2 [{L}0-9'/_-]+( [{L}0-9'/_-]+)?,)+)(?![{L}0-9/_-]))",
          delimit_list),
      tag("[{L}0-9'/_-]+(,) (and|or)(?![{L}0-9/_-])", list_delimiter),
  };
  return run<lists>(insert_speed_bumps(run<clauses>(std::move(text))));
}

}  // namespace vxtts
