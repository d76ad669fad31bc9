/*
 * Mends the grammar of text whose numbers are already words: articles and plurals that do not
 * agree, a colon between two number words, a doubled "den". It is one table of rules, and the
 * helpers decide from dictionaries and word tags whether a match may be changed.
 */
#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {
namespace {

bool is_number_word(const Hit& hit, int group) {
  return hit.in().dict("numDict").contains_value(hit.text(group));
}
// BIG_NUMBERS is a fragment of the rule table, so this test is false for any word until the
// language fills it in.
bool is_magnitude(const Hit& hit, int group) {
  return hit.has(group, "^(?:{BIG_NUMBERS})$");
}

// At least one side must be a plain number word; two magnitudes around a colon are left as they
// are.
bool are_number_words(const Hit& hit) {
  return (is_number_word(hit, 2) && (is_number_word(hit, 3) || is_magnitude(hit, 3))) ||
         (is_magnitude(hit, 2) && is_number_word(hit, 3));
}

// Group 2 is the word behind "en halv". The decimal words are ruled out first, since there "halv"
// has no noun to agree with.
bool is_neuter_noun(const Hit& hit) {
  return !hit.has(2, "^(?:{POINT}|komma)$") && !hit.in().is_function_word(hit.text(2)) &&
         hit.in().word_has_tag(hit.text(2), "NEU");
}

}  // namespace

Speechtext normalizer_scandinavian::final_cleanup(Speechtext text) const {
  // The lookbehind for "komma" keeps the article rules away from a "ett" that is a decimal digit.
  // For "ett tredjedelar" the article becomes "en" and the plural ending is cut, which gives "en
  // tredjedel".
  static constexpr Rule rules[] = {
      define("BIG_NUMBERS", "(?!)"),
      define("POINT", ""),
      define("PLURAL_OF_PART", "(?!)"),
      define("HALF_OF_NEUTER", ""),

      // "tre:två"
      groups("(([{L}]+):([{L}]+))", {1, R"(\2 kolon \3)"}).when(are_number_words),

      // "ett tredjedelar", "ett miljoner", "per kronor"
      groups(R"((?i)(?<!komma)(\A|\n| |^)(en|ett?) [{L}]+del({PLURAL_OF_PART})(?![{L}0-9]))", {2, "en"},
             {3, ""}),
      groups(R"((?i)(?<!komma)(\A|\n| |^)(en|ett?) ({K:cleanupDict})(?![{L}0-9]))", {2, "en"},
             {3, R"({cleanupDict:\3})"}),
      groups("(?<![{L}0-9])per ([{L}]*)({K:cleanupDict})(?![{L}0-9])", {2, R"({cleanupDict:\2})"}),

      // "en halv år"
      groups(R"((?i)(?<![{L}0-9,\.-])(en halv) ([{L}]+)(?![{L}0-9-]))", {1, "{HALF_OF_NEUTER}"})
          .when(is_neuter_noun),

      // "den den", "tog - fly"
      group1("(?<![{L}])(?i)den[:;]? (den)(?![{L}0-9])", ""),
      group1("[{L}]( - )[{L}]", ", "),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
