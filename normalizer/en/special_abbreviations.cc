#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_special_abbreviations(Speechtext text) const {
  static constexpr Rule rules[] = {
      // The pass would set the ending of "21st" apart; it puts a colon for this mark when it is done.
      whole(R"((?<![{L}0-9])(\d+)(rd|st|th|nd)\b)", R"(\1 COLONTAGG \2)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
