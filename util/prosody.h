// The values of the markup's prosody and audio elements as factors.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace vxtts {

// The factors of the named levels: pitch (default, x-low to x-high), rate (default, x-slow to x-fast) and
// volume (default, silent, x-soft to x-loud).
using ProsodyScales = std::array<float, 19>;
inline constexpr ProsodyScales prosody_scales = {
    1.0f, 0.6f, 0.8f, 1.0f, 1.2f, 1.4f,        // pitch
    1.0f, 0.6f, 0.8f, 1.0f, 1.2f, 1.4f,        // rate
    1.0f, 0.0f, 0.2f, 0.5f, 1.0f, 1.5f, 2.0f,  // volume
};

// The prosody in force: three factors, 1 being neutral, and the texts of the element they come from.
struct SpeechtextProsody {
  uint32_t number = 0;  // of the element, 0 outside any
  std::string contour;
  std::string duration;
  float pitch = prosody_scales[0];
  std::string pitch_text;
  std::string range;
  float rate = prosody_scales[6];
  std::string rate_text;
  float volume = prosody_scales[12];
  std::string volume_text;

  // Takes the attributes of an element inside the scope that this record describes. SSML 1.0 reads unsigned
  // percentages of the rate as changes.
  void parse(uint32_t number, std::string_view contour, std::string_view duration, std::string_view pitch,
             std::string_view range, std::string_view rate, std::string_view volume,
             const ProsodyScales& scales, bool ssml10);
  // The default levels, without texts.
  void set_scale(uint32_t number, const ProsodyScales& scales);

  std::string debug_text() const;
};

bool operator==(const SpeechtextProsody& a, const SpeechtextProsody& b);
inline bool operator!=(const SpeechtextProsody& a, const SpeechtextProsody& b) {
  return !(a == b);
}

// The speed of an audio element; 1 for what is no positive percentage.
float percent_to_factor(std::string_view text);
// The sound level of an audio element. Nothing for an unsigned value, which changes nothing.
std::optional<float> db_to_factor(std::string_view text);

}  // namespace vxtts
