#include "normalizer/common/ordinals.h"

#include "normalizer/scandinavian/normalizer_scandinavian.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "hundra" gives "hundrade", "tusen" "tusende", "miljoner" "miljonte".
std::string ordinal_of_hundreds(std::string cardinal) {
  if (has_suffix(cardinal, "er")) return cardinal.replace(cardinal.size() - 2, 2, "te");
  if (has_suffix(cardinal, "en") || has_suffix(cardinal, "dra") || has_suffix(cardinal, "dre"))
    cardinal += "de";
  return cardinal;
}

void read_ordinal_number(Hit& hit) {
  const std::string_view ending = hit.text(3);
  if (ending.empty() && !hit[2].has_role("tavriltags:RO") && !hit[1].say_as_is("ordinal")) return;
  std::string words = read_ordinal(hit.in<normalizer_scandinavian>(), hit[2], ordinal_of_hundreds);
  if (words.empty()) return;
  // "1:e" is "förste", "1:a" "första".
  if (ending == "e" && words.back() == 'a') words.back() = 'e';
  if (has_suffix(hit.text(1), "s")) words += 's';
  hit.put(1, tagged_as_ordinal(std::move(words), hit[1]));
}

}  // namespace

Speechtext normalizer_scandinavian::normalize_ordinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ENDINGS_OF_ORDINALS", ""),

      // Of a very long number, only the last digit is read as an ordinal.
      visit(R"((?<![{L}0-9])(\d{12,})\d:?[ae]s?(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_scandinavian>().say_digits(hit[1]) + " "); }),

      // "1:a", "3e", "5:es"
      visit(R"((?<![{L}0-9])((\d{1,12}):?({ENDINGS_OF_ORDINALS}))(?![{L}0-9]))", read_ordinal_number),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
