/*
 * Translates break strengths into pause lengths in seconds and into their markup names.
 */
#include "engine/pauses.h"

namespace vxtts {

float pause_for_strength(const PauseLengths& pauses, uint32_t strength) {
  switch (strength) {
    case break_none:
      return pauses.strength_none;
    case break_no_liaison:
      return pauses.strength_no_liaison;
    case break_x_weak:
      return pauses.strength_x_weak;
    case break_weak:
      return pauses.strength_weak;
    case break_medium:
      return pauses.strength_medium;
    case break_strong:
      return pauses.strength_strong;
    case break_x_strong:
      return pauses.strength_x_strong;
    // break_unspecified, -1, arrives as the largest unsigned number and ends here too.
    default:
      return -1.0f;
  }
}

const char* break_strength_name(uint32_t strength) {
  // Indexed by BreakStrength, so the order must match the enumeration: 4 is "medium".
  static constexpr const char* names[] = {"none",   "no-liaison", "x-weak",  "weak",
                                          "medium", "strong",     "x-strong"};
  return strength <= break_x_strong ? names[strength] : "undefined";
}

}  // namespace vxtts
