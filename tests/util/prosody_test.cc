/*
 * Checks how the attributes of a prosody element change the factors for pitch, rate and volume. A
 * test sets a factor, lets parse() read one attribute and compares the factor afterwards, so
 * relative values show what they start from and unusable ones that they change nothing. Named
 * levels come from the table of scales passed in, which one test replaces to show which entry is
 * used.
 */
#include "util/prosody.h"

#include <gtest/gtest.h>

#include <limits>

namespace vxtts {
namespace {

struct Case {
  const char* text;
  float before;
  float after;
};

TEST(Prosody, Pitch) {
  // A signed value works on the factor before, a plain number sets it: "+12st" doubles, "120"
  // gives 1.2 whatever was there. Results stay within 0 and the largest float, also where 0 meets
  // an overflowing factor.
  const Case cases[] = {
      {"", 1.3f, 1.3f},      {"+10%", 1, 1.1f},     {"-50%", 1, 0.5f},
      {"+12st", 1, 2},       {"-12st", 1, 0.5f},    {"x-high", 1, 1.4f},
      {"120", 1.5f, 1.2f},   {"+20Hz", 1.5f, 1.5f}, {"50%", 1.5f, 1.5f},
      {"200Hz", 1.5f, 1.5f}, {"-200%", 1, 0},       {"loud", 1.5f, 1.5f},
      {"default", 1.5f, 1},  {"+1e99st", 0, 0},     {"+1e99st", 1, std::numeric_limits<float>::max()},
  };
  for (const Case& c : cases) {
    SpeechtextProsody prosody;
    prosody.pitch = c.before;
    // The attributes come in the order of debug_text(): cont, dur, pit, ran, rat, vol. Empty ones
    // leave their factors alone.
    prosody.parse(1, "", "", c.text, "", "", "", prosody_scales, false);
    EXPECT_FLOAT_EQ(prosody.pitch, c.after) << c.text;
  }
}

TEST(Prosody, Rate) {
  struct RateCase : Case {
    float after_ssml10;
  };
  // "150%" sets the rate to 1.5, but under SSML 1.0 it is an increase by 150%: 2 + 2 * 1.5 = 5.
  const RateCase cases[] = {
      {{"150%", 2, 1.5f}, 5}, {{"+50%", 2, 3}, 3},         {{"-150%", 2, 2}, 2}, {{"2", 3, 2}, 2},
      {{"-0.5", 1, 0}, 0},    {{"x-fast", 3, 1.4f}, 1.4f}, {{"high", 3, 3}, 3},  {{"%", 3, 3}, 3},
  };
  for (const RateCase& c : cases) {
    for (bool ssml10 : {false, true}) {
      SpeechtextProsody prosody;
      prosody.rate = c.before;
      prosody.parse(1, "", "", "", "", c.text, "", prosody_scales, ssml10);
      EXPECT_FLOAT_EQ(prosody.rate, ssml10 ? c.after_ssml10 : c.after) << c.text;
    }
  }
}

TEST(Prosody, Volume) {
  // Decibels multiply: "+6dB" is 10^(6/20) = 1.995, and twice that is 3.99.
  const Case cases[] = {
      {"+6dB", 2, 3.990525f}, {"-6dB", 1, 0.5011872f}, {"+10", 1, 1.1f}, {"+10%", 1, 1.1f}, {"50", 2, 0.5f},
      {"silent", 1, 0},       {"loud", 1, 1.5f},       {"-300", 1, 0},   {"x-fast", 3, 3},
  };
  for (const Case& c : cases) {
    SpeechtextProsody prosody;
    prosody.volume = c.before;
    prosody.parse(1, "", "", "", "", "", c.text, prosody_scales, false);
    EXPECT_FLOAT_EQ(prosody.volume, c.after) << c.text;
  }
}

TEST(Prosody, LevelsComeFromTheGivenScales) {
  ProsodyScales scales = prosody_scales;
  scales[0] = 2;
  scales[5] = 3;
  scales[6] = 4;
  scales[12] = 5;
  SpeechtextProsody prosody;
  prosody.parse(7, "", "", "x-high", "", "default", "default", scales, false);
  EXPECT_FLOAT_EQ(prosody.pitch, 3);
  EXPECT_EQ(prosody.debug_text(), "[7]cont=,dur=,pit=x-high,ran=,rat=default,vol=default");
  // Takes the default levels, entries 0, 6 and 12, and drops the attributes read before, so that
  // debug_text() has none to show.
  prosody.set_scale(0, scales);
  EXPECT_FLOAT_EQ(prosody.pitch, 2);
  EXPECT_FLOAT_EQ(prosody.rate, 4);
  EXPECT_FLOAT_EQ(prosody.volume, 5);
  EXPECT_EQ(prosody.debug_text(), "-");
}

TEST(Prosody, AudioSpeedAndLevel) {
  EXPECT_FLOAT_EQ(percent_to_factor("50%"), 0.5f);
  EXPECT_FLOAT_EQ(percent_to_factor("0%"), 1);
  EXPECT_FLOAT_EQ(percent_to_factor("fast"), 1);
  EXPECT_FLOAT_EQ(db_to_factor("+6dB").value(), 1.9952623f);
  EXPECT_FLOAT_EQ(db_to_factor("-6dB").value(), 0.5011872f);
  // The sign is required; without it there is no value, where percent_to_factor() falls back to 1.
  EXPECT_FALSE(db_to_factor("6dB"));
  EXPECT_FALSE(db_to_factor(""));
}

}  // namespace
}  // namespace vxtts
