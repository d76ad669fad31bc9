#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "audio/audiooutput.h"

struct sonicStreamStruct;

namespace vxtts {

// The output stage over the Sonic library. One stream serves while nothing but the volume changes; a new one
// begins after the old one's remainder was delivered.
class AudioOutput_Sonic : public AudioOutput {
 public:
  AudioOutput_Sonic(int32_t input_rate, int32_t output_rate, TimeCounters& counters);
  ~AudioOutput_Sonic() override;

  void process(const int16_t* samples, size_t count) override;
  void flush() override;
  void discard() override;

 private:
  struct Settings {
    int32_t input_rate = 0;
    int32_t output_rate = 0;
    float speed = 1.0f;
    float pitch = 1.0f;

    bool operator==(const Settings& o) const {
      return input_rate == o.input_rate && output_rate == o.output_rate && speed == o.speed &&
             pitch == o.pitch;
    }
  };
  struct StreamCloser {
    void operator()(sonicStreamStruct* stream) const;
  };

  void create_stream(const Settings& settings);
  void drain();

  std::unique_ptr<sonicStreamStruct, StreamCloser> stream_;
  Settings applied_;  // to the stream
  std::vector<int16_t> work_;
};

}  // namespace vxtts
