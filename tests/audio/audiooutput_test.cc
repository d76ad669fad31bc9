#include "audio/audiooutput.h"

#include <gmock/gmock.h>

#include <cerrno>
#include <cmath>
#include <functional>
#include <thread>

#include "audio/voiceaudio.h"
#include "engine/instance.h"

namespace vxtts {
namespace {

using testing::ElementsAre;

// An output that only notes what it is to play.
class RecordingOutput : public AudioOutput {
 public:
  explicit RecordingOutput(TtsInstance& instance) : AudioOutput(22050, 22050, instance.time_counters) {}
  void process(const int16_t*, size_t count) override {
    pieces.push_back(count);
    // The base class's settings are copied with each piece, so a test sees those of the last one.
    speed = speed_;
    pitch = pitch_;
    volume = volume_;
    if (on_piece) on_piece();
  }
  void flush() override {}
  void discard() override { discarded = true; }

  std::vector<size_t> pieces;
  float speed = 0, pitch = 0, volume = 0;
  bool discarded = false;
  // Runs inside `process`, which lets a test change the instance's state between two pieces.
  std::function<void()> on_piece;
};

class OutputSamplesTest : public testing::Test {
 protected:
  OutputSamplesTest() {
    auto owned = std::make_unique<RecordingOutput>(instance);
    // The plain pointer is taken before the ownership moves to the instance, which then keeps the
    // output alive for the test.
    output = owned.get();
    instance.audio_output = std::move(owned);
    instance.state = VXTTS_STATE_SPEAKING;
  }

  TtsInstance instance{"folder"};
  RecordingOutput* output;
};

TEST_F(OutputSamplesTest, CutsAudioIntoPiecesOfATenthOfASecond) {
  struct Case {
    size_t count;
    float speed;
    std::vector<size_t> pieces;
  };
  // A tenth of a second is 2205 samples here, and twice as many at speed 2. A rest shorter than
  // two pieces is expected whole: 3000 stays uncut, and 5000 leaves 2795.
  const Case cases[] = {
      {0, 1, {}},
      {3000, 1, {3000}},
      {5000, 1, {2205, 2795}},
      {3000, 0.01f, {1024, 1976}},  // as slow as it gets
      {9000, 2, {4410, 4590}},
  };
  const std::vector<int16_t> samples(9000);
  for (const Case& c : cases) {
    output->pieces.clear();
    EXPECT_TRUE(output_samples(instance, samples.data(), c.count, 22050, {c.speed, 1, 1}));
    EXPECT_EQ(output->pieces, c.pieces);
  }
}

TEST_F(OutputSamplesTest, CombinesTheInstanceWithTheFactors) {
  const int16_t samples[10] = {};
  instance.speed = 150;
  instance.pitch = 50;
  instance.volume = 40;
  // The factors stand for speed, volume and pitch, and the instance's values are percentages: 150%
  // of 2 is 3, 40% of 1.5 is 0.6 and 50% of 3 is 1.5.
  output_samples(instance, samples, 10, 22050, {2, 1.5f, 3});
  EXPECT_FLOAT_EQ(output->speed, 3);
  EXPECT_FLOAT_EQ(output->volume, 0.6f);
  EXPECT_FLOAT_EQ(output->pitch, 1.5f);

  instance.volume = 100;
  // With the last argument true, the instance's speed of 150 is left out and the factor 2 stands
  // alone. The pitch factor of 100 is held at 8.
  output_samples(instance, samples, 10, 22050, {2, 1.5f, 100}, true);
  EXPECT_FLOAT_EQ(output->speed, 2);
  EXPECT_FLOAT_EQ(output->volume, 1);  // never amplified
  EXPECT_FLOAT_EQ(output->pitch, 8);
}

TEST_F(OutputSamplesTest, StopsAndPausesBetweenPieces) {
  const std::vector<int16_t> samples(9000);
  // Stops after the first piece, so the other samples must not arrive and the output must be told
  // to discard.
  output->on_piece = [&] { instance.state = VXTTS_STATE_STOPPING; };
  EXPECT_FALSE(output_samples(instance, samples.data(), samples.size(), 22050, {}));
  EXPECT_THAT(output->pieces, ElementsAre(2205));
  EXPECT_TRUE(output->discarded);

  // Without this the hook would stop the second playback too.
  output->on_piece = nullptr;
  instance.state = VXTTS_STATE_PAUSED;
  std::thread host([&] {
    // The state changes under the mutex, so a player between its check and its wait can't miss the
    // notification.
    const std::lock_guard lock(instance.mutex);
    // Still the one piece from above: nothing was played during the pause.
    EXPECT_EQ(output->pieces.size(), 1u);
    instance.state = VXTTS_STATE_SPEAKING;
    instance.state_cond.notify_all();
  });
  EXPECT_TRUE(output_samples(instance, samples.data(), 10, 22050, {}));
  host.join();
  EXPECT_THAT(output->pieces, ElementsAre(2205, 10));
}

// Delivers some frames, then ends or fails.
class ShortReader : public VoiceAudio {
 public:
  ShortReader(size_t frames, int error) : frames_(frames), final_error_(error) {}
  bool open(const std::string&) override { return true; }
  void close() override {}
  int32_t sample_rate() const override { return 8000; }
  size_t read(int16_t* samples, size_t frames) override {
    const size_t count = std::min(frames, frames_);
    std::fill_n(samples, count, int16_t{0});
    frames_ -= count;
    // The end shows only on a read that delivers nothing, whereas a final error is reported from
    // the first read on, together with its frames.
    eof_ = count == 0 && final_error_ == 0;
    error_ = final_error_;
    return count;
  }
  bool seek(int64_t, int) override { return false; }
  int64_t tell() override { return 0; }

 private:
  size_t frames_;
  int final_error_;
};

TEST_F(OutputSamplesTest, PlaysAReaderToItsEnd) {
  instance.speed = 300;
  for (const int final_error : {0, EIO}) {
    output->pieces.clear();
    ShortReader reader(2500, final_error);
    // Neither expected value, so the test fails if the call leaves it untouched.
    int32_t error = -1;
    EXPECT_TRUE(output_audio_resource(instance, reader, {}, error));
    EXPECT_EQ(error, final_error);
    // All 2500 frames are expected even when the reader reports an error.
    EXPECT_THAT(output->pieces, ElementsAre(1000, 1000, 500));
    // The instance's speed of 300 must not affect a resource.
    EXPECT_FLOAT_EQ(output->speed, 1);
  }
}

// Collects everything the instance's own output delivers. The fixture passes itself to the
// callback as user data.
class SonicOutputTest : public testing::Test {
 protected:
  SonicOutputTest() {
    instance.audio_output->set_callback(
        [](TtsInstance*, const int16_t* samples, size_t size, void* self) {
          auto& heard = static_cast<SonicOutputTest*>(self)->heard;
          EXPECT_LE(size, 16384u);
          // The size counts bytes, two to a sample.
          heard.insert(heard.end(), samples, samples + size / 2);
        },
        this, &instance);
  }

  static std::vector<int16_t> tone(size_t count, double hertz, double rate) {
    std::vector<int16_t> samples(count);
    for (size_t i = 0; i < count; ++i)
      samples[i] = static_cast<int16_t>(10000 * std::sin(6.283185307 * hertz / rate * i));
    return samples;
  }

  // The frequency of a tone, by its rising zero crossings.
  static double hertz(const std::vector<int16_t>& samples, double rate) {
    int crossings = 0;
    // A tone rises through zero once in each period, so two seconds with 400 crossings make 200
    // Hz.
    for (size_t i = 1; i < samples.size(); ++i) crossings += samples[i - 1] < 0 && samples[i] >= 0;
    return crossings * rate / samples.size();
  }

  TtsInstance instance{"folder"};
  std::vector<int16_t> heard;
};

TEST_F(SonicOutputTest, ChangesRateTempoPitchAndVolume) {
  const auto samples = tone(96000, 200, 48000);
  struct Case {
    int32_t rate;
    float speed, pitch, volume;
    double seconds, hertz, peak;
  };
  // The input is two seconds of 200 Hz at 48000 samples per second. Speed 2 halves the duration
  // and keeps the frequency; pitch 1.5 raises it to 300 Hz and keeps the duration.
  const Case cases[] = {
      {22050, 1, 1, 1, 2, 200, 10000},
      {48000, 1, 1, 0.5f, 2, 200, 5000},
      {8000, 2, 1, 1, 1, 200, 10000},
      {22050, 1, 1.5f, 1, 2, 300, 10000},
  };
  AudioOutput& output = *instance.audio_output;
  for (const Case& c : cases) {
    SCOPED_TRACE(testing::Message() << c.rate << " " << c.speed << " " << c.pitch);
    heard.clear();
    // The delivered amounts add up over calls, and the checks below look at one case only.
    output.reset_delivered();
    output.set_output_rate(c.rate);
    output.set_input_rate(48000);
    output.set_speed(c.speed);
    output.set_pitch(c.pitch);
    output.set_volume(c.volume);
    output.process(samples.data(), samples.size());
    // Brings out what the stream still holds, without which the duration would fall short.
    output.flush();
    EXPECT_NEAR(heard.size() / double(c.rate), c.seconds, 0.03);
    EXPECT_NEAR(hertz(heard, c.rate), c.hertz, 5);
    EXPECT_NEAR(*std::max_element(heard.begin(), heard.end()), c.peak, c.peak * 0.03);
    EXPECT_EQ(output.delivered_bytes(), heard.size() * 2);
    EXPECT_EQ(output.delivered_milliseconds(), static_cast<int32_t>(heard.size() * 1000 / c.rate));
  }
}

TEST_F(SonicOutputTest, KeepsTheStreamWhenOnlyTheVolumeChanges) {
  const auto samples = tone(2000, 200, 22050);
  AudioOutput& output = *instance.audio_output;
  output.set_speed(1.5f);
  output.process(samples.data(), samples.size());
  const size_t before = heard.size();
  // At speed 1.5 the 2000 samples should make about 1333.
  ASSERT_LT(before, 1300u);  // the stream holds some back
  output.set_volume(0.0f);
  output.process(samples.data(), 1);
  // One more sample brings nothing out, so the new volume didn't flush the stream. A new pitch
  // does, as the last check shows.
  EXPECT_EQ(heard.size(), before);
  output.set_pitch(2);
  output.process(samples.data(), 1);
  EXPECT_GT(heard.size(), before);
}

TEST_F(SonicOutputTest, RefusesARateThatSonicCannotMake) {
  const int16_t samples[4000] = {};
  // Setting the rate must not throw yet; the error is expected from `process`.
  instance.audio_output->set_output_rate(2000000000);
  EXPECT_THROW(instance.audio_output->process(samples, 4000), std::runtime_error);
}

}  // namespace
}  // namespace vxtts
