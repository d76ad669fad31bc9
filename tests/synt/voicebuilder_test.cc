/*
 * Checks the sound of the generated recordings and how they survive being written to a voice. The
 * first two tests generate a phone alone, take the spectrum at its middle and look at where the
 * energy lies: vowels need peaks near their formants, and S needs most of its energy high up. The
 * last one writes a voice, loads it, reads a piece from the middle and compares it with the
 * original wave.
 */
#include "tools/voicebuilder/voicebuilder.h"

#include <gtest/gtest.h>

#include <cmath>
#include <complex>

#include "tests/testing/minivoice.h"

namespace vxtts {
namespace {

constexpr double sample_rate = 48000;
// One step is 48000 / 2048, about 23.4 Hz, which limits how exactly a peak can be placed.
constexpr int frame = 2048;

// The strength of the frequencies around the position, in steps of sample_rate / frame.
std::vector<double> spectrum(const std::vector<int16_t>& samples, int64_t position) {
  // A plain Fourier sum, slow but free of dependencies. The upper half of the frequencies would
  // mirror the lower for real samples. The position is the centre of the frame, so 1024 samples
  // must exist on either side of it.
  std::vector<double> levels(frame / 2);
  for (int k = 0; k < frame / 2; ++k) {
    const std::complex<double> step = std::polar(1.0, -2 * M_PI * k / frame);
    std::complex<double> turn = 1, sum = 0;
    for (int i = 0; i < frame; ++i, turn *= step) {
      // Fades the frame at both ends. A hard cut would spread loud frequencies over the whole
      // spectrum and blur the shares measured below.
      const double window = 0.5 - 0.5 * std::cos(2 * M_PI * i / frame);
      sum += turn * window * static_cast<double>(samples[position - frame / 2 + i]);
    }
    levels[k] = std::abs(sum);
  }
  return levels;
}

double strongest_between(const std::vector<double>& levels, double low, double high) {
  const auto at = [&](double frequency) {
    // Rounds to the nearest step: 150 Hz is 6.4 steps and becomes level 6. The level at the upper
    // bound isn't searched.
    return levels.begin() + std::lround(frequency * frame / sample_rate);
  };
  return (std::max_element(at(low), at(high)) - levels.begin()) * sample_rate / frame;
}

// Of the phone spoken alone.
std::vector<double> middle_spectrum(const GeneratedPhone& phone) {
  const Recordings recordings = generate_recordings({phone});
  const SyntUnit& unit = recordings.units[units_by_phone(recordings.units)[phone.id][0]];
  // Units count their samples at 22050 a second and the recordings at 48000, so positions must be
  // converted.
  return spectrum(recordings.samples, std::lround((unit.start + unit.middle) * sample_rate / 22050));
}

TEST(VoiceBuilder, VowelsResonateWhereTheirFormantsAre) {
  for (const GeneratedPhone& vowel : english_phones()) {
    if (vowel.kind != PhoneKind::vowel) continue;
    const std::vector<double> levels = middle_spectrum(vowel);
    const auto [first, second, third] = vowel.middle;
    // Half way between two formants separates their peaks. With formants at 500 and 1500, the
    // first would be sought from 150 up to 1000.
    const double between = 0.5 * (first + second);
    // Only multiples of the pitch can be loud.
    EXPECT_NEAR(strongest_between(levels, 150, between), first, 90) << vowel.name;
    EXPECT_NEAR(strongest_between(levels, between, 0.5 * (second + third)), second, 120) << vowel.name;
  }
}

TEST(VoiceBuilder, HissIsHigh) {
  const auto high_share = [](const std::vector<double>& levels) {
    double low = 0, high = 0;
    // Squares give energy. Level 170 lies at 3984 Hz and counts as low, 171 at 4008 as high.
    for (size_t k = 0; k < levels.size(); ++k)
      (k * sample_rate / frame > 4000 ? high : low) += levels[k] * levels[k];
    return high / (low + high);
  };
  const std::vector<GeneratedPhone> phones = phones_named({"AA", "S"});
  EXPECT_LT(high_share(middle_spectrum(phones[0])), 0.01);
  EXPECT_GT(high_share(middle_spectrum(phones[1])), 0.7);
}

// A cut inside a phone must be found at the same place of the wave in every recording.
TEST(VoiceBuilder, RecordingsComeBackAtTheirPositions) {
  const std::vector<GeneratedPhone> phones = phones_named({"AX", "L"});
  const Recordings recordings = generate_recordings(phones);
  const TemporaryFolder folder;
  write_voice(folder.path(), "two", recordings, {});
  SyntVoice voice(folder.path());
  ASSERT_EQ(voice.load("two"), 0);
  EXPECT_EQ(voice.unit_count(), static_cast<int32_t>(recordings.units.size()));

  // Far enough from the start for the shifts below, which reach three samples to either side.
  const int64_t start = 20000;
  std::vector<int16_t> decoded(4800);
  ASSERT_TRUE(voice.recordings().seek(start, SEEK_SET));
  ASSERT_EQ(voice.recordings().read(decoded.data(), decoded.size()), decoded.size());
  const auto similarity = [&](int64_t shift) {
    double product = 0, first = 0, second = 0;
    for (size_t i = 0; i < decoded.size(); ++i) {
      const double original = recordings.samples[start + shift + i];
      product += original * decoded[i];
      first += original * original;
      second += 1.0 * decoded[i] * decoded[i];
    }
    // Dividing by both energies makes a wave of the same shape score 1 whatever its loudness, so
    // the score measures position and shape. It needn't reach 1, since the stored recordings
    // needn't be exact.
    return product / std::sqrt(first * second);
  };
  EXPECT_GT(similarity(0), 0.95);
  // A score above 0.95 alone could hide a small offset in a slow wave. Being better than three
  // samples earlier or later shows that the position is right.
  EXPECT_GT(similarity(0), similarity(-3));
  EXPECT_GT(similarity(0), similarity(3));
}

}  // namespace
}  // namespace vxtts
