#include "engine/pauses.h"

namespace vxtts {

float pause_for_strength(const PauseLengths& pauses, uint32_t strength) {
  switch (strength) {
    case kBreakNone:
      return pauses.strength_none;
    case kBreakNoLiaison:
      return pauses.strength_no_liaison;
    case kBreakXWeak:
      return pauses.strength_x_weak;
    case kBreakWeak:
      return pauses.strength_weak;
    case kBreakMedium:
      return pauses.strength_medium;
    case kBreakStrong:
      return pauses.strength_strong;
    case kBreakXStrong:
      return pauses.strength_x_strong;
    default:
      return -1.0f;
  }
}

const char* break_strength_name(uint32_t strength) {
  static constexpr const char* kNames[] = {"none",   "no-liaison", "x-weak",  "weak",
                                           "medium", "strong",     "x-strong"};
  return strength <= kBreakXStrong ? kNames[strength] : "undefined";
}

}  // namespace vxtts
