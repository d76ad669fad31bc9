/*
 * Reads the 24-byte header of an AU file and fills in the layout by which the PCM reader decodes
 * the samples.
 */
#include <cerrno>

#include "audio/voiceaudiopcm.h"

namespace vxtts {
namespace {

uint32_t read_u32(const uint8_t* bytes) {
  return uint32_t{bytes[0]} << 24 | bytes[1] << 16 | bytes[2] << 8 | bytes[3];
}

}  // namespace

int VoiceAudioAu::read_header() {
  uint8_t header[24];
  if (!read_exactly(header, sizeof header, 0)) return EIO;
  if (read_u32(header) != 0x2E736E64) return EILSEQ;  // ".snd"

  data_start_ = read_u32(header + 4);
  const uint32_t size = read_u32(header + 8);
  // An unknown size leaves the end open, so reading goes on to the end of the file.
  data_end_ = size == UINT32_MAX ? -1 : data_start_ + size;

  const uint32_t encoding = read_u32(header + 12);
  switch (encoding) {
    case 1:
      encoding_ = Encoding::mu_law;
      bytes_per_sample_ = 1;
      break;
    case 2:
    case 3:
    case 4:
    case 5:
      encoding_ = Encoding::signed_big_endian;
      // Encoding 3 has 2 bytes, encoding 5 has 4.
      bytes_per_sample_ = encoding - 1;
      break;
    case 27:
      encoding_ = Encoding::a_law;
      bytes_per_sample_ = 1;
      break;
    default:
      return EILSEQ;
  }
  // A value beyond the signed range turns negative and fails `is_valid`.
  rate_ = static_cast<int32_t>(read_u32(header + 16));
  channels_ = read_u32(header + 20);
  frame_size_ = channels_ * bytes_per_sample_;
  return 0;
}

}  // namespace vxtts
