/*
 * Turns digits with an ordinal ending or role into Italian ordinal words. mark_ending first writes
 * a role out as an ending, numbers of 13 digits and more are then cut down to their last digit,
 * and read_ordinal_number spells what remains. The first two rules leave text for the third, so
 * the order matters.
 */
#include "normalizer/common/ordinals.h"

#include "normalizer/common/number_words.h"
#include "normalizer/it/normalizer_it.h"

namespace vxtts {
namespace {

// "3" and "i" give "terzi", "21" and "a" "ventunesima".
void read_ordinal_number(Hit& hit, std::string_view ending) {
  const std::string_view digits = hit.text(2);
  std::string words = hit.value("ordinalDict", 2).text();
  if (words.empty()) {
    words = read_number(hit.in<normalizer_it>(), digits);
    // "ventitré" and "ventisei" keep their last vowel.
    const bool keeps_vowel = digits.size() > 1 && (digits.back() == '3' || digits.back() == '6');
    // "ventuno" loses its last vowel here and becomes "ventunesimo" in the next step.
    if (!keeps_vowel) words.pop_back();
    words += "esimo";
  }
  // Either way the words end in the masculine "o" here, which gives way to the wanted ending.
  words.pop_back();
  hit.put(1, tagged_as_ordinal(words + std::string(ending), hit[1]));
}

void mark_ending(Hit& hit) {
  const bool is_feminine = hit.has_role(1, "tavriltags:F"), is_plural = hit.has_role(1, "tavriltags:PLU");
  // The colon form is what the later rule matches: a 4 with the roles RO and PLU becomes "4:i".
  hit.put(2, is_feminine ? is_plural ? ":e" : ":a" : is_plural ? ":i" : ":o");
}

}  // namespace

Speechtext normalizer_it::normalize_ordinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit(R"((?<![{L}0-9])(\d{1,12})()(?![{L}0-9ºª]|[\.,/-][{L}0-9ºª]))", mark_ending)
          .when([](const Hit& hit) { return hit.has_role(1, "tavriltags:RO"); }),

      // Of a very long number, only the last digit is read as an ordinal.
      visit(R"((?<![{L}0-9])(\d{12,})\d[\.:]?([ºªoa]|i|e)(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_it>().say_digits(hit[1]) + " "); }),

      // "3o", "21:a", "100 esimo"
      visit(R"((?<![{L}0-9])((\d{1,12}):?([aoei]?))(?![{L}0-9]))",
            [](Hit& hit) { read_ordinal_number(hit, hit.text(3).empty() ? "o" : hit.text(3)); })
          .when([](const Hit& hit) {
            // The ending is optional in the pattern, so a bare "100" matches too and is left alone
            // unless it is marked as an ordinal.
            return !hit.text(3).empty() || hit.is_read_as(2, "ordinal") || hit.has_role(2, "tavriltags:RO");
          }),
      visit(R"((?<![{L}0-9])((\d{1,12})[ -]esim([aoei]))(?![{L}0-9]))",
            [](Hit& hit) { read_ordinal_number(hit, hit.text(3)); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
