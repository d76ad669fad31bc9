/*
 * Runs the last wording repairs on text whose numbers are already words. Endings are glued on
 * first, then "eins", adjectives and ordinals are made to agree with their nouns. The fixed
 * patterns for ratios, units and doubled words come last.
 */
#include "normalizer/de/agreement.h"
#include "normalizer/de/normalizer_de.h"

namespace vxtts {
namespace {

bool is_number_word(const Hit& hit, int group) {
  return hit.in().dict("numDict").contains_value(hit.text(group));
}
bool is_magnitude(const Hit& hit, int group) {
  return hit.has(group, "^(Hundert|Tausend|Millionen|Milliarden|Billionen|Trillionen)$");
}

// At least one side has to be a value of numDict, so a colon between two ordinary words is left
// alone.
bool are_number_words(const Hit& hit) {
  return (is_number_word(hit, 2) && (is_number_word(hit, 3) || is_magnitude(hit, 3))) ||
         (is_magnitude(hit, 2) && is_number_word(hit, 3));
}

}  // namespace

Speechtext normalizer_de::final_cleanup(Speechtext text) const {
  // Endings that no step has joined to their words.
  static constexpr Rule endings[] = {whole(" *ADDCHAR:? *", "")};
  static constexpr Rule rules[] = {
      // "drei:zwei"
      groups("(([{L}]+):([{L}]+))", {1, R"(\2 zu \3)"}).when(are_number_words),

      // "eins Tage", "eine Stunden", "pro Sekunden"
      groups(R"((?i)(?<!komma)( |^|\n)ein(s?) ({K:cleanupDict})(?![{L}0-9]))", {2, ""},
             {3, R"({cleanupDict:\3})"}),
      groups(R"((?i)(?<!komma)( |^|\n)eine ({K:cleanupDict})(?![{L}0-9]))", {2, R"({cleanupDict:\2})"}),
      groups("(?<![{L}0-9])(?:per|pro) (?:[{L}]{5,})?({K:cleanupDict})(?![{L}0-9])",
             {1, R"({cleanupDict:\1})"}),

      // "der der Mann", "sieben Uhr Uhr", "eine Uhr", "eins zu ein"
      group1("(?<![{L}])(?i)der[:;]?( der)(?![{L}0-9])", ""),
      group1("(?<![{L}])(?i)(Uhr[:;]? )Uhr(?![{L}0-9])", ""),
      group1("[{L}]( - )[{L}]", ", "),
      group1("(?<![{L}])(?i)ein(e) Uhr(?![{L}0-9])", ""),
      group1("(?<![{L}])(?i)eins zu ein()(?![{L}0-9])", "s"),
  };
  // The marker has to go before the agreement steps, which look at whole words: "vierte ADDCHARl"
  // becomes "viertel".
  text = inflect_one(*this, run<endings>(std::move(text)));
  // Adjectives go first because the ordinal rules copy the r or s of a neighbouring adjective.
  text = inflect_ordinals(*this, inflect_adjectives(*this, std::move(text)));
  return run<rules>(std::move(text));
}

}  // namespace vxtts
