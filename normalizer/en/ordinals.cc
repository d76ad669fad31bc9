#include "normalizer/common/ordinals.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

void read_ordinal_number(Hit& hit) {
  const bool has_suffix = !hit[3].empty();
  if (!has_suffix && !hit[2].has_role("tavriltags:RO") && !hit[2].say_as_is("ordinal")) return;
  std::string words = read_ordinal(hit.in<normalizer_en>(), hit[2],
                                   [](std::string cardinal) { return std::move(cardinal) + "th"; });
  if (words.empty()) return;
  if (hit.text(1).back() == 's') words += 's';
  hit.put(1, tagged_as_ordinal(std::move(words), hit[1]));
}

}  // namespace

Speechtext normalizer_en::normalize_ordinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      // Of a very long number, only the last digit is read as an ordinal.
      visit(R"((?<![{L}0-9])(\d{12,})\d:?(rd|nd|st|th)s?(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_en>().say_digits(hit[1]) + " "); }),

      // "1st", "21:st", "4ths"
      visit(R"((?<![{L}0-9,\.])((\d{1,12}):?(rd|nd|st|th)?s?)(?![{L}0-9]))", read_ordinal_number),
  };
  return run<rules>(std::move(text));
}

// "21" becomes "21:st". The last digit alone decides: `normalize_ordinals` reads no more than the digits.
Speechtext normalizer_en::mark_ordinal(Speechtext number) const {
  number = drop_leading_zeros(*this, std::move(number));
  const char last = number.empty() ? '0' : number.text().back();
  return std::move(number) + (last == '1' ? ":st" : last == '2' ? ":nd" : last == '3' ? ":rd" : ":th");
}

}  // namespace vxtts
