#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>

namespace vxtts {

// The sample rates that can be played, in Hz.
constexpr int32_t min_sample_rate = 1000;
constexpr int32_t max_sample_rate = 768000;

// A reader of an audio file as 16-bit mono samples. Nothing throws: operations return false or fewer frames,
// and `error` then holds an errno value. One thread at a time uses a reader; readers of the same path share
// the open file.
class VoiceAudio {
 public:
  virtual ~VoiceAudio() = default;
  VoiceAudio(const VoiceAudio&) = delete;
  VoiceAudio& operator=(const VoiceAudio&) = delete;

  virtual bool open(const std::string& path) = 0;
  virtual void close() = 0;

  // In Hz.
  virtual int32_t sample_rate() const = 0;

  // Returns fewer frames than asked for only at the end of the data (`eof`) or after a failure (`error`).
  virtual size_t read(int16_t* samples, size_t frames) = 0;

  // Positions are in frames; whence is SEEK_SET, SEEK_CUR or, where the format allows it, SEEK_END.
  virtual bool seek(int64_t frames, int whence) = 0;
  // The next frame, -1 on failure.
  virtual int64_t tell() = 0;

  bool eof() const { return eof_; }
  int error() const { return error_; }

 protected:
  VoiceAudio() = default;

  bool fail(int error) {
    error_ = error;
    return false;
  }

  int error_ = 0;
  bool eof_ = false;
};

// The reader for an audio file, by its MIME type if there is one ("audio/wav; codec=1"), otherwise by the
// extension of its name. Null with errno set when the file can't be read or no reader knows the type.
std::unique_ptr<VoiceAudio> open_voice_audio(const std::string& path, const std::string& mime = {});

}  // namespace vxtts
