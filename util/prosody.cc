/*
 * Turns the attribute texts of prosody and audio elements into factors. SpeechtextProsody::parse
 * keeps the texts and hands each one that isn't empty for pitch, rate or volume to its parser,
 * along with the factor in force. Relative values build on that factor, absolute ones replace it,
 * and to_factor cuts the result to what a float holds, never below 0. Named levels are looked up
 * in a ProsodyScales, where pitch starts at 0, rate at 6 and volume at 12.
 */
#include "util/prosody.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <tuple>

#include "util/characters.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// The order of the names in these tables must be that of the factors in ProsodyScales. "loud" is
// at 5 among the volumes, so it takes entry 12 + 5, which is 1.5 in prosody_scales.
constexpr std::string_view pitch_levels[] = {"default", "x-low", "low", "medium", "high", "x-high"};
constexpr std::string_view rate_levels[] = {"default", "x-slow", "slow", "medium", "fast", "x-fast"};
constexpr std::string_view volume_levels[] = {"default", "silent", "x-soft", "soft",
                                              "medium",  "loud",   "x-loud"};

// Needs a text that isn't empty; callers test that first.
constexpr bool is_signed(std::string_view text) {
  return text[0] == '+' || text[0] == '-';
}

float to_single(double value) {
  constexpr double limit = std::numeric_limits<float>::max();
  // Converting a double beyond the range of float is undefined, so it is clamped before the cast.
  return static_cast<float>(std::clamp(value, -limit, limit));
}

float to_factor(double value) {
  return value > 0 ? to_single(value) : 0.0f;
}

// The factor of a named level; `scale` points to the first of its kind.
template <size_t Count>
std::optional<double> level(std::string_view text, const std::string_view (&names)[Count],
                            const float* scale) {
  const auto name = std::find(std::begin(names), std::end(names), text);
  if (name == std::end(names)) return std::nullopt;
  return scale[name - std::begin(names)];
}

double decibels(double value) {
  // The constant is the natural logarithm of 10 in single precision, so this is 10 to the power of
  // value / 20: 20 dB give 10, -20 dB give 0.1.
  return std::exp(to_single(value) / 20.0 * 2.3025851249694824);
}

double parse_pitch(std::string_view text, double current, const ProsodyScales& scales) {
  if (is_signed(text)) {
    const double number = to_single(parse_number(text));
    // "+50%" on a factor of 1.2 gives 1.8. Twelve semitones are an octave, so "+12st" doubles the
    // factor. A signed value with another unit changes nothing.
    if (has_suffix(text, "%")) return current + current * number / 100;
    if (has_suffix(text, "st")) return current * std::exp2(number / 12);
    return current;
  }
  if (const auto factor = level(text, pitch_levels, &scales[0])) return *factor;
  // An unsigned number counts only without a unit: "120" gives 1.2, while "120%" keeps the current
  // factor.
  const bool plain_number = text.find_first_not_of(".0123456789") == std::string_view::npos;
  return plain_number ? parse_number(text) / 100 : current;
}

double parse_rate(std::string_view text, double current, const ProsodyScales& scales, bool ssml10) {
  if (!is_signed(text) && !is_ascii_digit(text[0]))
    return level(text, rate_levels, &scales[6]).value_or(current);
  const double number = parse_number(text);
  // Without "%" the number is the factor itself, whatever was in force.
  if (!has_suffix(text, "%")) return number;
  // Outside SSML 1.0, "80%" is the factor 0.8.
  if (!ssml10 && !is_signed(text)) return number / 100;
  // "+20%" on a factor of 1.5 gives 1.8, and in SSML 1.0 "20%" does the same. A change of -100% or
  // below is ignored.
  const double change = (number + 100) / 100;
  return change > 0 ? current * change : current;
}

double parse_volume(std::string_view text, double current, const ProsodyScales& scales) {
  if (is_signed(text)) {
    const double number = parse_number(text);
    // "+10" adds 0.1 to the factor, whereas a value in dB multiplies it.
    return has_suffix(text, "dB") ? current * decibels(number) : current + number / 100;
  }
  if (is_ascii_digit(text[0])) return parse_number(text) / 100;
  return level(text, volume_levels, &scales[12]).value_or(current);
}

}  // namespace

void SpeechtextProsody::parse(uint32_t new_number, std::string_view new_contour,
                              std::string_view new_duration, std::string_view new_pitch,
                              std::string_view new_range, std::string_view new_rate,
                              std::string_view new_volume, const ProsodyScales& scales, bool ssml10) {
  // All texts are replaced, even by empty ones, but an empty text leaves its factor as inherited
  // from the enclosing scope.
  number = new_number;
  contour = new_contour;
  duration = new_duration;
  pitch_text = new_pitch;
  range = new_range;
  rate_text = new_rate;
  volume_text = new_volume;
  if (!new_pitch.empty()) pitch = to_factor(parse_pitch(new_pitch, pitch, scales));
  if (!new_rate.empty()) rate = to_factor(parse_rate(new_rate, rate, scales, ssml10));
  if (!new_volume.empty()) volume = to_factor(parse_volume(new_volume, volume, scales));
}

void SpeechtextProsody::set_scale(uint32_t new_number, const ProsodyScales& scales) {
  number = new_number;
  pitch_text.clear();
  rate_text.clear();
  volume_text.clear();
  pitch = scales[0];
  rate = scales[6];
  volume = scales[12];
}

std::string SpeechtextProsody::debug_text() const {
  if (number == 0) return "-";
  std::string text = "[" + std::to_string(number) + "]";
  if (contour.empty() && duration.empty() && range.empty() && pitch_text == "default" &&
      rate_text == "default" && volume_text == "default") {
    return text + "default";
  }
  return text + "cont=" + contour + ",dur=" + duration + ",pit=" + pitch_text + ",ran=" + range +
         ",rat=" + rate_text + ",vol=" + volume_text;
}

bool operator==(const SpeechtextProsody& a, const SpeechtextProsody& b) {
  const auto fields = [](const SpeechtextProsody& p) {
    // Factors are compared exactly, and records with equal factors still differ if their numbers
    // or texts do.
    return std::tie(p.number, p.pitch, p.rate, p.volume, p.contour, p.duration, p.pitch_text, p.range,
                    p.rate_text, p.volume_text);
  };
  return fields(a) == fields(b);
}

float percent_to_factor(std::string_view text) {
  // "150%" gives 1.5. The unit is not looked at.
  const float factor = to_single(parse_number(text) * 0.01);
  return factor > 0 ? factor : 1.0f;
}

std::optional<float> db_to_factor(std::string_view text) {
  if (text.empty() || !is_signed(text)) return std::nullopt;
  // The sign is cut off here and put back below, so "-6dB" and "-6" both give about 0.5.
  const double level = parse_number(text.substr(1));
  return to_factor(decibels(text[0] == '-' ? -level : level));
}

}  // namespace vxtts
