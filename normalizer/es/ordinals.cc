/*
 * Turns numbers that are written or tagged as ordinals into Spanish words. mark_ending first gives
 * a tagged number a written ending behind a colon, so read_ordinal_number can take gender and
 * number from the ending alone.
 */
#include "normalizer/common/ordinals.h"

#include "normalizer/common/number_words.h"
#include "normalizer/es/normalizer_es.h"

namespace vxtts {
namespace {

// "3er" is "tercer", "3ª" "tercera", "3os" "terceros".
void read_ordinal_number(Hit& hit) {
  static constexpr Rule rules[] = {whole("^0(?=[0-9]$)", "")};
  const std::string digits = hit.in().run<rules>(hit.speech(2)).text();
  const std::string_view ending = hit.text(3);
  std::string words = hit.in().dict("ordinalDict").lookup_str(digits);
  // Without an entry in ordinalDict the cardinal is used, and the ending has no effect.
  if (words.empty()) {
    words = read_number(hit.in<normalizer_es>(), digits);
  } else {
    // The code takes the entry to end in "o". "tercero" loses it for "er" and swaps it for "a"
    // with "ª"; "as" then adds the "s" and gives "terceras".
    if (hit.has(3, "[ªa]|er")) words.pop_back();
    if (hit.has(3, "[ªa]")) words += 'a';
    if (!ending.empty() && ending.back() == 's') words += 's';
  }
  hit.put(1, tagged_as_ordinal(std::move(words), hit[1]));
}

void mark_ending(Hit& hit) {
  const bool is_plural = hit.has_role(1, "tavriltags:PLU");
  if (hit.has_role(1, "tavriltags:F")) {
    hit.put(2, is_plural ? ":as" : ":a");
  } else if (is_plural) {
    hit.put(2, ":os");
  } else {
    // 1, 3, 21 and 23 get the short form used before a noun, "3:er" for "tercer". The role SIN
    // asks for the full form instead, "3:o" for "tercero".
    hit.put(2, hit.has(1, "^([13]|21|23)$") && !hit.has_role(1, "tavriltags:SIN") ? ":er" : ":o");
  }
}

}  // namespace

Speechtext normalizer_es::normalize_ordinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit(R"((?<![{L}0-9])(\d{1,12})()(?![{L}0-9ºª]|[\.:,/-][{L}0-9ºª]))", mark_ending)
          .when([](const Hit& hit) { return hit.has_role(1, "tavriltags:RO"); }),

      // Of a very long number, only the last digit is read as an ordinal.
      visit(R"((?<![{L}0-9])(\d{12,})\d[\.:]?([ºªoa]|er|os|as)(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_es>().say_digits(hit[1]) + " "); }),

      visit(R"((?<![{L}0-9])((\d{1,12})[\.:]?([ºªoa]|er|os|as)?)(?![{L}0-9]))", read_ordinal_number)
          .when([](const Hit& hit) {
            // A plain number matches the pattern too, as its ending is optional, so it needs a
            // role or reading as an ordinal.
            return !hit.text(3).empty() || hit.is_read_as(2, "ordinal") || hit.has_role(2, "tavriltags:RO");
          }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
