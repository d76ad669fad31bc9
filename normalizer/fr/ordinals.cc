/*
 * Turns digits with an ordinal ending, such as "21e", or digits marked as ordinals into French
 * words. normalize_ordinals first takes the front digits off very long numbers, so that
 * read_ordinal_number gets at most twelve digits.
 */
#include "normalizer/common/ordinals.h"

#include "normalizer/common/number_words.h"
#include "normalizer/fr/normalizer_fr.h"
#include "normalizer/fr/patterns.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "deux cent" gives "deux centième", "deux mille" "deux millième".
std::string ordinal_of_hundreds(std::string cardinal) {
  // "mille" has to lose its "e" before "ième", while "cent" stays whole. The cardinal must not be
  // empty, as pop_back needs a last character.
  if (!has_suffix(cardinal, "t")) cardinal.pop_back();
  return cardinal + "ième";
}

void read_ordinal_number(Hit& hit) {
  const std::string_view digits = hit.text(2), ending = hit.text(3);
  std::string words;
  if (digits == "1") {
    const bool is_feminine = hit.has(3, "(?i)^è?res?$");
    words = is_feminine ? "première" : "premier";
  } else {
    words = read_ordinal(hit.in<normalizer_fr>(), hit[2], ordinal_of_hundreds);
  }
  // Without words nothing is put, and the digits stay as they were written.
  if (words.empty()) return;
  // The plural of the ending is carried over: "1ers" gives "premiers".
  if (has_suffix(ending, "s") || has_suffix(ending, "S")) words += 's';
  hit.put(1, tagged_as_ordinal(std::move(words), hit[1]));
}

}  // namespace

Speechtext normalizer_fr::normalize_ordinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ENDING", french_ordinal_endings),

      // Of a very long number, only the last digit is read as an ordinal.
      visit(R"((?<![{L}0-9])(\d{12,})\d:?({ENDING})(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_fr>().say_digits(hit[1]) + " "); }),

      // "2nde", "1er", "21e"
      whole("(?<![{L}0-9])2:?n?d(e?s?)(?![{L}0-9])", R"(second\1)"),
      visit(R"((?<![{L}0-9])((\d{1,12}):?({ENDING})?)(?![{L}0-9]))", read_ordinal_number)
          .when([](const Hit& hit) {
            // The ending is optional in the pattern, so bare digits come here too. They need a
            // mark, such as the role that mark_ordinal sets.
            return hit.has(3, "[{L}]") || hit.is_read_as(2, "ordinal") || hit.has_role(2, "tavriltags:RO");
          }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
