/*
 * Runs samples through a Sonic stream that is made on demand and delivers what comes out.
 * `process` replaces the stream when a rate, the speed or the pitch has changed, writes the
 * samples and then drains what is ready; Sonic may keep some back until more arrive or `flush`
 * forces them out. The time spent in Sonic is counted apart from the time in the host's callback.
 */
#include "audio/sonicoutput.h"

#include <sonic.h>

#include <new>
#include <stdexcept>

#include "audio/voiceaudio.h"
#include "engine/instance.h"
#include "util/platform.h"

namespace vxtts {
namespace {

constexpr int block_size = 8192;

}  // namespace

void AudioOutput_Sonic::StreamCloser::operator()(sonicStreamStruct* stream) const {
  sonicDestroyStream(stream);
}

AudioOutput_Sonic::AudioOutput_Sonic(int32_t input_rate, int32_t output_rate, TimeCounters& counters)
    : AudioOutput(input_rate, output_rate, counters), work_(block_size) {}

AudioOutput_Sonic::~AudioOutput_Sonic() = default;

void AudioOutput_Sonic::process(const int16_t* samples, size_t count) {
  if (count == 0) return;
  const Settings wanted = {input_rate_, output_rate_, speed_, pitch_};
  if (stream_ && !(applied_ == wanted)) {
    // The old remainder must leave under its old settings, before its stream goes.
    flush();
    discard();
  }
  const int64_t start = wall_clock_ticks();
  if (!stream_) create_stream(wanted);
  // Set on each call, as the volume is not among the settings that call for a new stream.
  sonicSetVolume(stream_.get(), volume_);
  // Sonic only reads the samples, whatever its signature says.
  if (!sonicWriteShortToStream(stream_.get(), const_cast<int16_t*>(samples), static_cast<int>(count)))
    throw std::bad_alloc();
  add_elapsed_time(counters_.audio_output, start);
  drain();
}

void AudioOutput_Sonic::flush() {
  if (!stream_) return;
  const int64_t start = wall_clock_ticks();
  sonicFlushStream(stream_.get());
  add_elapsed_time(counters_.audio_output, start);
  drain();
}

void AudioOutput_Sonic::discard() {
  stream_.reset();
}

void AudioOutput_Sonic::create_stream(const Settings& settings) {
  // Beyond these rates Sonic's arithmetic overflows, and it ends the process.
  if (settings.output_rate > max_sample_rate) throw std::runtime_error("Sample rate too high");
  stream_.reset(sonicCreateStream(settings.input_rate, 1));
  if (!stream_) throw std::bad_alloc();
  sonicSetSpeed(stream_.get(), settings.speed);
  sonicSetPitch(stream_.get(), settings.pitch);
  // Sonic's rate does the resampling: 22050 Hz to 44100 Hz gives 0.5, hence twice as many samples.
  sonicSetRate(stream_.get(),
               static_cast<float>(settings.input_rate) / static_cast<float>(settings.output_rate));
  applied_ = settings;
}

void AudioOutput_Sonic::drain() {
  for (;;) {
    const int64_t start = wall_clock_ticks();
    const int count = sonicReadShortFromStream(stream_.get(), work_.data(), block_size);
    add_elapsed_time(counters_.audio_output, start);
    if (count <= 0) return;
    deliver(work_.data(), count);
  }
}

}  // namespace vxtts
