// The lengths of pauses and the names of the markup's break strengths.
#pragma once

#include <cstdint>

namespace vxtts {

// Seconds. The order is that of the numbered parameters that set them.
struct PauseLengths {
  float general_pause_1 = 0.2f;  // after a comma and the like
  float general_pause_2 = 0.7f;  // after a sentence
  float strength_none = 0.0f;
  float strength_no_liaison = 0.1f;
  float strength_x_weak = 0.2f;
  float strength_weak = 0.4f;
  float strength_medium = 0.7f;
  float strength_strong = 0.9f;
  float strength_x_strong = 1.1f;
  float pause_limit = 60.0f;  // the longest pause that markup may ask for
};

enum BreakStrength : int32_t {
  break_unspecified = -1,
  break_none = 0,
  break_no_liaison = 1,
  break_x_weak = 2,
  break_weak = 3,
  break_medium = 4,
  break_strong = 5,
  break_x_strong = 6,
};

// -1.0 for a strength above the last.
float pause_for_strength(const PauseLengths& pauses, uint32_t strength);

// "undefined" for a strength above the last.
const char* break_strength_name(uint32_t strength);

}  // namespace vxtts
