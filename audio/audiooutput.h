#pragma once

#include <cstddef>
#include <cstdint>

#include "vxtts.h"

namespace vxtts {

class VoiceAudio;
struct ProsodyFactors;
struct TimeCounters;

// Brings audio to the host's sample rate, tempo, pitch and volume and hands it to the host's callback. Only
// the job thread uses it.
class AudioOutput {
 public:
  // The counters outlive the output.
  AudioOutput(int32_t input_rate, int32_t output_rate, TimeCounters& counters);
  virtual ~AudioOutput() = default;
  AudioOutput(const AudioOutput&) = delete;
  AudioOutput& operator=(const AudioOutput&) = delete;

  virtual void process(const int16_t* samples, size_t count) = 0;
  // Delivers what the processing still holds.
  virtual void flush() = 0;
  // Forgets it instead.
  virtual void discard() = 0;

  void set_callback(vxttsAudioCallback callback, void* user_data, TtsInstance* instance);

  // In Hz.
  void set_input_rate(int32_t rate) { input_rate_ = rate; }
  void set_output_rate(int32_t rate) { output_rate_ = rate; }

  // Factors, 1 being the audio as it is.
  void set_speed(float speed) { speed_ = speed; }
  void set_pitch(float pitch) { pitch_ = pitch; }
  void set_volume(float volume) { volume_ = volume; }

  // What was delivered since the last reset, also without a callback; event positions are counted in it.
  uint64_t delivered_bytes() const { return delivered_; }
  int32_t delivered_milliseconds() const;
  void reset_delivered() { delivered_ = 0; }

 protected:
  void deliver(const int16_t* samples, size_t count);

  int32_t input_rate_;
  int32_t output_rate_;
  float speed_ = 1.0f;
  float pitch_ = 1.0f;
  float volume_ = 1.0f;
  TimeCounters& counters_;

 private:
  vxttsAudioCallback callback_ = nullptr;
  void* user_data_ = nullptr;
  TtsInstance* instance_ = nullptr;
  uint64_t delivered_ = 0;
};

// Gives a new instance its output.
void init_audio_output(TtsInstance& instance);

// Plays samples of the given rate with the instance's speed, pitch and volume, each times its factor. Waits
// while the instance is paused. False when a stop request ended it. With `fixed` the instance's speed and
// pitch don't apply.
bool output_samples(TtsInstance& instance, const int16_t* samples, size_t count, int32_t rate,
                    const ProsodyFactors& factors, bool fixed = false);

// Plays all that the reader still delivers, with the instance's volume but not its speed and pitch. `error`
// becomes 0 or the errno value of what ended the audio early.
bool output_audio_resource(TtsInstance& instance, VoiceAudio& reader, const ProsodyFactors& factors,
                           int32_t& error);

}  // namespace vxtts
