/*
 * Turns the Unicode characters for Roman numerals into ordinary numbers. A run of them is first
 * spelled in Latin letters and then converted as a whole, so "ⅩⅣ" goes by way of "XIV" to 14.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext unify_roman_characters(const normalizer_general& language, Speechtext text) {
  // This table must cover all characters that the run pattern below accepts, or one of them would
  // reach roman_to_number unconverted.
  static constexpr Rule letters[] = {
      whole("[Ⅰⅰ]", "I"),  whole("[Ⅱⅱ]", "II"),  whole("[Ⅲⅲ]", "III"), whole("[Ⅳⅳ]", "IV"),
      whole("[Ⅴⅴ]", "V"),  whole("[Ⅵⅵ]", "VI"),  whole("[Ⅶⅶ]", "VII"), whole("[Ⅷⅷ]", "VIII"),
      whole("[Ⅸⅸ]", "IX"), whole("[Ⅹⅹ]", "X"),   whole("[Ⅺⅺ]", "XI"),  whole("[Ⅻⅻ]", "XII"),
      whole("[Ⅼⅼ]", "L"),  whole("[ⅭⅽↃↄ]", "C"), whole("[Ⅾⅾ]", "D"),   whole("[Ⅿⅿↀ]", "M"),
  };
  static constexpr Rule rules[] = {
      // "ⅩⅣ" is one number.
      visit("([Ⅰ-ⅿↀↃↄ]+)",
            [](Hit& hit) {
              const auto& normalizer = hit.in<normalizer_general>();
              hit.put(1, normalizer.roman_to_number(normalizer.run<letters>(hit.speech(1))));
            }),
      whole("ↁ", "5000"),
      whole("ↂ", "10000"),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
