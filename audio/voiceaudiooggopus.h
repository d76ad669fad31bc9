#pragma once

#include <memory>
#include <string>

#include "audio/voiceaudio.h"

struct OggOpusFile;

namespace vxtts {

class RandomAccessFile;

// Every byte of a voice's recordings (".opu") is stored combined with this one by exclusive or.
constexpr unsigned char recording_mask = 0x6B;

// A voice's recordings: a mono Ogg Opus stream under the mask. Samples after a seek differ slightly from
// those that decoding onward would give.
class VoiceAudioOggOpus : public VoiceAudio {
 public:
  VoiceAudioOggOpus();
  ~VoiceAudioOggOpus() override;

  bool open(const std::string& path) override;
  void close() override;
  int32_t sample_rate() const override { return 48000; }
  size_t read(int16_t* samples, size_t frames) override;
  // Not from the end.
  bool seek(int64_t frames, int whence) override;
  int64_t tell() override;

 private:
  friend struct OpusCallbacks;
  struct DecoderCloser {
    void operator()(OggOpusFile* decoder) const;
  };

  bool fail_with(int64_t decoder_error);

  std::shared_ptr<RandomAccessFile> file_;
  int64_t position_ = 0;  // of the next byte that the decoder reads
  std::unique_ptr<OggOpusFile, DecoderCloser> decoder_;
};

}  // namespace vxtts
