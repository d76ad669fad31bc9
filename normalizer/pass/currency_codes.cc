/*
 * Puts a blank between a number and the currency it touches, whichever of the two comes first.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext place_currency_codes(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "USD5" becomes "USD 5"; "$5" stays.
      groups(R"((?<![{L}0-9])(?i)(({K:currDict})(\.?[0-9])))", {1, R"(\2 \3)"}).when([](const Hit& hit) {
        // One character other than a Latin letter in the key is enough to leave the text as it is.
        return hit.has(2, "^[a-zA-Z]+$");
      }),
      groups("(?<![{L}0-9])(?i)(([0-9]+)({K:currDict}))(?![{L}0-9])", {1, R"(\2 \3)"}),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
