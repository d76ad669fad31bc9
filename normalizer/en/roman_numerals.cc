/*
 * Turns Roman numerals into ordinals after a person's name and into plain numbers after a heading
 * such as "Chapter". The name rules run first and are the stricter ones, since a capitalised word
 * followed by capitals need not be a ruler.
 */
#include "normalizer/common/roman_numerals.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

bool is_regnal(const Hit& hit, int name, int numeral) {
  // "DVD" consists of numeral letters only, so it is refused by name.
  return hit.in().is_proper_name(hit.text(name)) && !is_initials(hit, numeral) &&
         hit.text(numeral) != "DVD" && !is_malformed_numeral(hit, numeral);
}

}  // namespace

Speechtext normalizer_en::expand_roman_numerals(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "Henry VIII's", "Henry VIII"
      visit(R"(\b(([{U}][{l}]+) ([IVXLCDM]+)[']?s)(?![{L}0-9\$£€]))",
            [](Hit& hit) { hit.put(1, hit.speech(2) + " the " + numeral_ordinal(hit, 3) + "s"); })
          .when([](const Hit& hit) { return is_regnal(hit, 2, 3); }),
      visit(R"(\b([{U}][{l}]+) ([IVXLCDM]+)(?![{L}0-9\$£€]))",
            [](Hit& hit) { hit.put(2, Speechtext("the ") + numeral_ordinal(hit, 2)); })
          .when([](const Hit& hit) { return is_regnal(hit, 1, 2); }),

      // "Chapter IV"
      visit(
          R"(\b([Pp]art|[Ss]ession|[Ss]ection|[Nn]umber|[Ww]ar|[Pp]hase|[Vv]olume|[Pp]aragraph|[Gg]roup|[Rr]egion|[Cc]hapter|[Tt]ype|[Ss]tage|[Aa]ppendix|[Cc]lass) ([IVXLCDM]+)(?![{L}0-9\$£€]))",
          [](Hit& hit) { hit.put(2, numeral_value(hit, 2)); })
          .when([](const Hit& hit) { return !is_initials(hit, 2) && !is_malformed_numeral(hit, 2); }),

      // "Part I", "Level II", "Volume. I"
      define(
          "HEADING",
          R"([Rr]un|[Pp]art|[Ss]ession|[Ss]ection|[Ww]ar|[Pp]hase|[Pp]aragraph|[Gg]roup|[Rr]egion|[Cc]hapter|[Tt]ype|[Ss]tage|[Aa]ppendix|[Cc]lass|[Ll]evel|[Tt]opics?)"),
      whole(R"(\b({HEADING}) I\b)", R"(\1 1)"),
      whole(R"(\b({HEADING}) II\b)", R"(\1 2)"),
      whole(R"(\b({HEADING}) III\b)", R"(\1 3)"),
      whole(R"(\b([Nn]umber|[Vv]olume)\.? I\b)", R"(\1 1)"),
      whole(R"(\b([Nn]umber|[Vv]olume)\.?  II\b)", R"(\1 2)"),
      whole(R"(\b([Nn]umber|[Vv]olume)\.?  III\b)", R"(\1 3)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
