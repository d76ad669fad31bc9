#include "normalizer/common/ordinals.h"

#include "normalizer/common/number_words.h"
#include "normalizer/de/normalizer_de.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "ein Hundert" gives "ein Hundertste", "zwei Millionen" "zwei Millionste".
std::string ordinal_of_hundreds(std::string cardinal) {
  if (has_suffix(cardinal, "en")) cardinal.resize(cardinal.size() - 2);
  return cardinal + "ste";
}

// "5te", or digits that are marked as an ordinal.
bool is_ordinal(const Hit& hit, int digits, int ending) {
  return hit.has(ending, "[{L}]") || hit[digits].has_role("tavriltags:RO") ||
         hit[digits].say_as_is("ordinal");
}

void read_ordinal_number(Hit& hit) {
  const normalizer_de& language = hit.in<normalizer_de>();
  // "ein und zwanzig"
  const std::string cardinal = read_number(language, hit.text(2));
  std::string words =
      has_suffix(cardinal, "ig") ? cardinal + "ste" : read_ordinal(language, hit[2], ordinal_of_hundreds);
  if (words.empty()) return;
  if (has_suffix(hit.text(1), "s")) words += 's';
  hit.put(1, tagged_as_ordinal(std::move(words), hit[1]));
}

}  // namespace

Speechtext normalizer_de::normalize_ordinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      // Of a very long number, only the last digit is read as an ordinal.
      visit(R"((?<![{L}0-9])(\d{12,})\d(:?t?e[nsr]?)?(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_de>().say_digits(hit[1]) + " "); })
          .when([](const Hit& hit) { return is_ordinal(hit, 1, 2); }),

      // "5te", "3tes". The ending that the context asks for comes last of all.
      visit(R"((?<![{L}0-9])((\d{1,12}):?s?(te)?[nrs]?)(?![{L}0-9]))", read_ordinal_number)
          .when([](const Hit& hit) { return is_ordinal(hit, 2, 3); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
