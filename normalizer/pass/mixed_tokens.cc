/*
 * Handles tokens in which letters and digits are glued together. One pass spells out those that
 * change between digits and letters repeatedly, and the other sets a blank between a key of abrCSN
 * and its number.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext spell_mixed_tokens(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "A4B5C" is spelled; "1h45min" and "10x15x20" are times and dimensions.
      visit(R"((?<![{L}0-9\.:-])([{L}0-9]*[0-9]+[{L}]+[0-9]+[{L}]+[{L}0-9]*)(?![{L}0-9²³]|[\./:-][{L}0-9]))",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_general>().spell_characters(hit.speech(1))); })
          .when([](const Hit& hit) {
            // Times may also have days and seconds, as in "2d3h15m", and dimensions may end in a
            // unit, as in "10x15cm".
            return !hit.has(
                1, "^(?i)([0-9]+d)?[0-9]+h[0-9]+m(in|n)?([0-9]+s(ec|ek)?)?$|^[0-9]+(x[0-9]+)+[{L}]*$");
          }),
  };
  return language.run<rules>(std::move(text));
}

Speechtext space_abbreviated_numbers(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "S12" becomes "S 12".
      group1(R"((?<![{L}/\.0-9:-])(?:{K:abrCSN})()\d+(?!/))", " "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
