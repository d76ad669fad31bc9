/*
 * Feeds samples to the instance's output stage in short pieces and looks up the host's current
 * settings before each one. A piece begins in `begin_piece`, which waits out a pause, reads the
 * settings under the instance's mutex and hands them to the output; `process` then converts the
 * samples and sends them through `deliver` to the callback. A stop is noticed between pieces and
 * discards what the output still holds. Neither playing function flushes at its end, so a
 * remainder may stay in the output for the samples that come next.
 */
#include "audio/audiooutput.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <vector>

#include "audio/sonicoutput.h"
#include "audio/voiceaudio.h"
#include "engine/instance.h"
#include "util/platform.h"

namespace vxtts {
namespace {

constexpr size_t shortest_piece = 1024;

// The least for no number, such as an endless speed times 0.
float limited(float value, float least, float most) {
  return std::fmin(std::fmax(value, least), most);
}

// The settings for the next piece of audio; nothing when the text is to stop.
std::optional<ProsodyFactors> wait_for_settings(TtsInstance& instance, const ProsodyFactors& factors,
                                                bool fixed) {
  ProsodyFactors settings;
  {
    std::unique_lock lock(instance.mutex);
    instance.state_cond.wait(lock, [&] { return instance.state != VXTTS_STATE_PAUSED; });
    if (instance.state == VXTTS_STATE_STOPPING) return {};
    if (!fixed) settings = {instance.speed * 0.01f, 0, instance.pitch * 0.01f};
    settings.volume = instance.volume * 0.01f;
  }
  settings.speed = limited(settings.speed * factors.speed, 0.1f, 10.0f);
  settings.volume = limited(settings.volume * factors.volume, 0.0f, 1.0f);
  settings.pitch = limited(settings.pitch * factors.pitch, 0.125f, 8.0f);
  return settings;
}

// Prepares the output for the next piece and returns its length, about 100 ms of what the host will hear, so
// that pauses, stops and new settings take effect soon. 0 when the text is to stop.
size_t begin_piece(TtsInstance& instance, int32_t rate, const ProsodyFactors& factors, bool fixed) {
  AudioOutput& output = *instance.audio_output;
  const std::optional<ProsodyFactors> settings = wait_for_settings(instance, factors, fixed);
  if (!settings) {
    output.discard();
    return 0;
  }
  output.set_input_rate(rate);
  output.set_speed(settings->speed);
  output.set_pitch(settings->pitch);
  output.set_volume(settings->volume);
  // Counted in input samples: at 22050 Hz and speed 2 it is 4410, which play in 100 ms.
  return std::max(static_cast<size_t>(settings->speed * static_cast<float>(rate) * 0.1f), shortest_piece);
}

}  // namespace

AudioOutput::AudioOutput(int32_t input_rate, int32_t output_rate, TimeCounters& counters)
    : input_rate_(input_rate), output_rate_(output_rate), counters_(counters) {}

void AudioOutput::set_callback(vxttsAudioCallback callback, void* user_data, TtsInstance* instance) {
  callback_ = callback;
  user_data_ = user_data;
  instance_ = instance;
}

int32_t AudioOutput::delivered_milliseconds() const {
  // Multiplying first keeps the fraction: 44100 bytes at 22050 Hz give 1000 ms.
  return static_cast<int32_t>(delivered_ * 1000 / sizeof(int16_t) / output_rate_);
}

void AudioOutput::deliver(const int16_t* samples, size_t count) {
  const size_t size = count * sizeof(int16_t);
  if (callback_) {
    const int64_t start = wall_clock_ticks();
    callback_(instance_, samples, size, user_data_);
    add_elapsed_time(counters_.callbacks, start);
  }
  delivered_ += size;
}

void init_audio_output(TtsInstance& instance) {
  // 22050 is just a start, since `begin_piece` sets the real input rate before samples arrive.
  instance.audio_output =
      std::make_unique<AudioOutput_Sonic>(22050, instance.sample_rate, instance.time_counters);
}

bool output_samples(TtsInstance& instance, const int16_t* samples, size_t count, int32_t rate,
                    const ProsodyFactors& factors, bool fixed) {
  while (count > 0) {
    size_t piece = begin_piece(instance, rate, factors, fixed);
    if (piece == 0) return false;
    // A rest too short for a piece of its own goes along: with a piece of 2205, 3000 samples go at
    // once, while 3300 leave 1095 for the next round.
    if (count < piece + shortest_piece) piece = count;
    instance.audio_output->process(samples, piece);
    samples += piece;
    count -= piece;
  }
  return true;
}

bool output_audio_resource(TtsInstance& instance, VoiceAudio& reader, const ProsodyFactors& factors,
                           int32_t& error) {
  error = 0;
  const int32_t rate = reader.sample_rate();
  std::vector<int16_t> buffer(rate / 8);
  while (const size_t piece = begin_piece(instance, rate, factors, true)) {
    // The piece may exceed the buffer: at 8000 Hz it is at least 1024 samples, but the buffer
    // holds 1000.
    const size_t count = reader.read(buffer.data(), std::min(piece, buffer.size()));
    if (count == 0) {
      // A failed read also returns true; the caller learns of it from `error`.
      if (!reader.eof()) error = reader.error();
      return true;
    }
    instance.audio_output->process(buffer.data(), count);
  }
  return false;
}

}  // namespace vxtts
