/*
 * Replaces abbreviations found in the dictionaries abrCI and abrCS by their entries there, tagged
 * X_UNIT; one pass ignores case, the other doesn't.
 */
#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::expand_case_insensitive_abbreviations(Speechtext text) const {
  static constexpr Rule rules[] = {
      groups(R"((?i)(?<![{L}0-9\.:-])({K:abrCI})(?!([{L}0-9]|['\./:-][{L}0-9])))",
             {1, R"({abrCI:\1|tavriltags_internal:X_UNIT})"})
          .unless_spelled(1),
  };
  return run<rules>(std::move(text));
}

// A following ² or ³ also blocks a match here, so the "m" of "m²" is left alone.
Speechtext normalizer_general::expand_case_sensitive_abbreviations(Speechtext text) const {
  static constexpr Rule rules[] = {
      groups(R"((?<![{L}0-9\.:-]|COLONTAGG )({K:abrCS})(?![{L}0-9²³]|['\./:-][{L}0-9]))",
             {1, R"({abrCS:\1|tavriltags_internal:X_UNIT})"})
          .unless_spelled(1),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
