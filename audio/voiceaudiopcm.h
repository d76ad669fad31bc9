#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "audio/voiceaudio.h"

namespace vxtts {

class RandomAccessFile;

// Uncompressed audio; by itself a file without header, 16-bit little-endian mono at 22050 Hz. The channels of
// a frame are averaged.
class VoiceAudioPCM : public VoiceAudio {
 public:
  VoiceAudioPCM();
  ~VoiceAudioPCM() override;

  bool open(const std::string& path) override;
  void close() override;
  int32_t sample_rate() const override { return rate_; }
  size_t read(int16_t* samples, size_t frames) override;
  bool seek(int64_t frames, int whence) override;
  int64_t tell() override;

 protected:
  enum class Encoding { a_law, mu_law, signed_big_endian, signed_little_endian, unsigned_bytes };

  // Reads the header: sets the fields below and returns 0, or returns the errno value to fail with.
  virtual int read_header();

  bool read_exactly(void* buffer, uint32_t size, int64_t offset) const;

  Encoding encoding_ = Encoding::signed_little_endian;
  int32_t rate_ = 22050;
  uint32_t channels_ = 1;
  uint32_t bytes_per_sample_ = 2;
  uint32_t frame_size_ = 2;  // with any padding
  int64_t data_start_ = 0;
  int64_t data_end_ = -1;  // -1: the end of the file

 private:
  bool is_valid() const;
  int16_t decode(const uint8_t* sample) const;
  int16_t decode_frame(const uint8_t* frame) const;
  // Whole frames read at the current position, which moves on.
  size_t read_frames(void* buffer, size_t frames);

  std::shared_ptr<RandomAccessFile> file_;
  int64_t position_ = 0;  // in bytes
  std::vector<uint8_t> scratch_;
};

// RIFF/WAVE.
class VoiceAudioWav : public VoiceAudioPCM {
 protected:
  int read_header() override;
};

// The ".au" and ".snd" files of Sun.
class VoiceAudioAu : public VoiceAudioPCM {
 protected:
  int read_header() override;
};

}  // namespace vxtts
