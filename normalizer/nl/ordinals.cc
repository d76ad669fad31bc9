/*
 * Reads Dutch ordinals, from digits with an ending such as "5e" or from bare digits that are
 * marked as ordinals, and tags the resulting words.
 */
#include "normalizer/common/ordinals.h"

#include "normalizer/common/number_words.h"
#include "normalizer/nl/normalizer_nl.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "twintig" gives "twintigste", "tweeëntwintig" "tweeëntwintigste", "honderdvijf" "honderdvijfde".
void read_ordinal_number(Hit& hit) {
  // Leading zeros go but the last digit stays, so "007" is looked up as "7" and "0" remains "0".
  static constexpr Rule rules[] = {whole("^0+(?=[0-9])", "")};
  const std::string digits = hit.in().run<rules>(hit.speech(2)).text();
  std::string words = hit.in().dict("ordinalDict").lookup_str(digits);
  if (words.empty()) {
    words = read_number(hit.in<normalizer_nl>(), digits);
    // Covers numbers that ordinalDict lacks, by the last letter of their reading.
    words += has_suffix(words, "g") || has_suffix(words, "d") ? "ste" : "de";
  }
  if (has_suffix(hit.text(1), "s")) words += 's';
  hit.put(1, tagged_as_ordinal(std::move(words), hit[1]));
}

}  // namespace

Speechtext normalizer_nl::normalize_ordinals(Speechtext text) const {
  // The blank put behind the long head sets its last digit apart, so that the second rule can then
  // match it with its ending.
  static constexpr Rule rules[] = {
      // Of a very long number, only the last digit is read as an ordinal.
      visit(R"((?<![{L}0-9])(\d{12,})\d:?es?(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_nl>().say_digits(hit[1]) + " "); }),
      visit(R"((?<![{L}0-9])((\d{1,12}):?(e?s?))(?![{L}0-9]))", read_ordinal_number).when([](const Hit& hit) {
        return !hit.text(3).empty() || hit.is_read_as(2, "ordinal") || hit.has_role(2, "tavriltags:RO");
      }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
