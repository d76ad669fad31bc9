/*
 * Replaces full-width and half-width characters by their entries in a dictionary, and fraction
 * characters by digits with a slash. A blank on either side is taken along, so "2 ½ cups" becomes
 * "2 1/2 cups" without double blanks.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext unify_widths(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      groups("([！-･￠￡￥￦])", {1, R"({halfAndFullWidthCharacters:\1})"}),

      // "2½" becomes "2 1/2".
      whole(" ?½ ?", " 1/2 "),
      whole(" ?¼ ?", " 1/4 "),
      whole(" ?¾ ?", " 3/4 "),
      whole(" ?⅓ ?", " 1/3 "),
      whole(" ?⅔ ?", " 2/3 "),
      whole(" ?⅕ ?", " 1/5 "),
      whole(" ?⅖ ?", " 2/5 "),
      whole(" ?⅗ ?", " 3/5 "),
      whole(" ?⅘ ?", " 4/5 "),
      whole(" ?⅙ ?", " 1/6 "),
      whole(" ?⅚ ?", " 5/6 "),
      whole(" ?⅛ ?", " 1/8 "),
      whole(" ?⅜ ?", " 3/8 "),
      whole(" ?⅝ ?", " 5/8 "),
      whole(" ?⅞ ?", " 7/8 "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
