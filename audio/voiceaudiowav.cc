/*
 * Reads the header of a RIFF/WAVE file for the PCM reader. It walks the chunks until it has found
 * both the format and the data, then sets the fields by which the base class finds and decodes
 * samples. Failures come back as errno values, and some fields may have changed by then.
 */
#include <cerrno>
#include <cstring>
#include <optional>

#include "audio/voiceaudiopcm.h"

namespace vxtts {
namespace {

uint32_t read_u16(const uint8_t* bytes) {
  return bytes[0] | bytes[1] << 8;
}
uint32_t read_u32(const uint8_t* bytes) {
  // Both halves are unsigned, so a high byte of 0x80 or more is not shifted into a sign bit.
  return read_u16(bytes) | read_u16(bytes + 2) << 16;
}

bool has_tag(const uint8_t* bytes, const char* tag) {
  return std::memcmp(bytes, tag, 4) == 0;
}

struct Chunk {
  int64_t start = 0;
  uint32_t size = 0;
};

}  // namespace

int VoiceAudioWav::read_header() {
  uint8_t header[16];
  if (!read_exactly(header, 12, 0) || !has_tag(header, "RIFF") || !has_tag(header + 8, "WAVE")) return EPERM;
  const int64_t end = int64_t{read_u32(header + 4)} + 8;

  std::optional<Chunk> format, data;
  for (int64_t next = 12; next < end && !(format && data);) {
    if (!read_exactly(header, 8, next)) return EPERM;
    const Chunk chunk = {next + 8, read_u32(header + 4)};
    if (has_tag(header, "fmt ")) format = chunk;
    if (has_tag(header, "data")) data = chunk;
    // Chunks are padded to an even length: one at 12 with 5 bytes has its content at 20 and the
    // next header at 26.
    next = chunk.start + chunk.size + chunk.size % 2;
  }
  if (!format || format->size < 16 || !read_exactly(header, 16, format->start)) return EPERM;

  const uint32_t bits = read_u16(header + 14);
  if (bits < 8) return EILSEQ;
  switch (read_u16(header)) {
    case 1:
      encoding_ = bits == 8 ? Encoding::unsigned_bytes : Encoding::signed_little_endian;
      break;
    case 6:
      encoding_ = Encoding::a_law;
      break;
    case 7:
      encoding_ = Encoding::mu_law;
      break;
    default:
      return EPERM;
  }
  channels_ = read_u16(header + 2);
  rate_ = static_cast<int32_t>(read_u32(header + 4));
  frame_size_ = read_u16(header + 12);
  bytes_per_sample_ = (bits + 7) / 8;
  if (frame_size_ < channels_ * bytes_per_sample_) return EPERM;

  // Without a data chunk the range is empty, 0 to 0; -1 would mean the end of the file.
  data_start_ = data ? data->start : 0;
  data_end_ = data ? data->start + data->size : 0;
  return 0;
}

}  // namespace vxtts
