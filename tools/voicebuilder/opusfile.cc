/*
 * Encodes mono samples with Opus and packs them into an Ogg stream held in memory. The encoder's
 * lookahead ties the parts together: it goes into the header as the number of samples to skip, and
 * it lengthens the stream so that the last samples still come out. Two header pages come first,
 * then the audio packets, and the bytes are masked at the very end.
 */
#include "tools/voicebuilder/opusfile.h"

#include <ogg/ogg.h>
#include <opus.h>

#include <algorithm>
#include <array>
#include <memory>
#include <stdexcept>
#include <string_view>

#include "audio/voiceaudiooggopus.h"

namespace vxtts {
namespace {

constexpr int sample_rate = 48000;
constexpr int packet_samples = sample_rate / 50;
constexpr int page_packets = 10;  // short pages make seeking cheap
constexpr int bits_per_second = 32000;

void append_little_endian(std::string& out, uint32_t value, int bytes) {
  // Lowest byte first: 48000 is 0xBB80 and becomes 80 BB 00 00. At most four bytes, since a shift
  // by 32 is undefined.
  for (int i = 0; i < bytes; ++i) out += static_cast<char>(value >> (8 * i));
}

class OggStream {
 public:
  OggStream() { ogg_stream_init(&stream_, 1); }
  ~OggStream() { ogg_stream_clear(&stream_); }
  // The stream owns buffers that the destructor frees, so a copy would free them twice.
  OggStream(const OggStream&) = delete;
  OggStream& operator=(const OggStream&) = delete;

  // `position` counts the samples up to the packet's end.
  void add(std::string_view data, int64_t position = 0, bool is_last = false) {
    ogg_packet packet{};
    packet.packet = reinterpret_cast<unsigned char*>(const_cast<char*>(data.data()));
    packet.bytes = static_cast<long>(data.size());
    packet.b_o_s = packets_ == 0;
    packet.e_o_s = is_last;
    packet.granulepos = position;
    packet.packetno = packets_++;
    // libogg copies the packet's bytes, so the caller can use its buffer again right away.
    ogg_stream_packetin(&stream_, &packet);
  }

  void end_page() {
    ogg_page page;
    // Writes out all packets that wait, full page or not, and does nothing when there are none. A
    // page points into the stream's own memory, so it is copied before the next call.
    while (ogg_stream_flush(&stream_, &page)) {
      out_.append(reinterpret_cast<char*>(page.header), page.header_len);
      out_.append(reinterpret_cast<char*>(page.body), page.body_len);
    }
  }

  std::string finish() { return std::move(out_); }

 private:
  ogg_stream_state stream_;
  int64_t packets_ = 0;
  std::string out_;
};

struct EncoderCloser {
  void operator()(OpusEncoder* encoder) const { opus_encoder_destroy(encoder); }
};
using Encoder = std::unique_ptr<OpusEncoder, EncoderCloser>;

Encoder make_encoder() {
  int error = OPUS_OK;
  Encoder encoder(opus_encoder_create(sample_rate, 1, OPUS_APPLICATION_AUDIO, &error));
  if (!encoder) throw std::runtime_error(opus_strerror(error));
  opus_encoder_ctl(encoder.get(), OPUS_SET_BITRATE(bits_per_second));
  opus_encoder_ctl(encoder.get(), OPUS_SET_COMPLEXITY(5));
  // The output stage lowers the sample rate without a filter: what lies above 12 kHz would come back as
  // noise.
  opus_encoder_ctl(encoder.get(), OPUS_SET_MAX_BANDWIDTH(OPUS_BANDWIDTH_SUPERWIDEBAND));
  return encoder;
}

void add_headers(OggStream& stream, int32_t lookahead) {
  std::string head = "OpusHead";
  append_little_endian(head, 1, 1);  // version
  append_little_endian(head, 1, 1);  // channels
  append_little_endian(head, lookahead, 2);
  append_little_endian(head, sample_rate, 4);
  append_little_endian(head, 0, 3);  // gain and channel mapping
  stream.add(head);
  // Ogg Opus wants the first header alone on its page, and the audio to begin on a new page after
  // the second one.
  stream.end_page();

  std::string tags = "OpusTags";
  append_little_endian(tags, 0, 4);  // length of the vendor's name
  append_little_endian(tags, 0, 4);  // number of comments
  stream.add(tags);
  stream.end_page();
}

}  // namespace

std::string encode_recordings(const std::vector<int16_t>& samples) {
  const Encoder encoder = make_encoder();
  opus_int32 lookahead = 0;
  opus_encoder_ctl(encoder.get(), OPUS_GET_LOOKAHEAD(&lookahead));
  OggStream stream;
  add_headers(stream, lookahead);

  // Example: 48000 samples and a lookahead of 312 make 48312, which takes 51 packets of 960. The
  // last one is marked with 48312 instead of 48960, so a decoder that skips 312 samples gets
  // exactly 48000.
  const size_t total = samples.size() + lookahead;
  std::array<int16_t, packet_samples> frame;
  std::array<unsigned char, 4000> buffer;
  int packets = 0;
  for (size_t position = 0; position < total;) {
    const size_t start = std::min(position, samples.size());
    const size_t end = std::min(position + frame.size(), samples.size());
    // Fills up with silence what the samples don't cover. Past their end start equals end, and the
    // whole frame is silent.
    std::fill(std::copy(samples.begin() + start, samples.begin() + end, frame.begin()), frame.end(), 0);
    const int size = opus_encode(encoder.get(), frame.data(), packet_samples, buffer.data(), buffer.size());
    if (size < 0) throw std::runtime_error(opus_strerror(size));
    position += frame.size();
    const bool is_last = position >= total;
    stream.add({reinterpret_cast<char*>(buffer.data()), static_cast<size_t>(size)}, std::min(position, total),
               is_last);
    if (++packets % page_packets == 0 || is_last) stream.end_page();
  }

  std::string file = stream.finish();
  // Comes after the pages' checksums were computed, so a reader must undo the mask before it
  // parses the pages. Applying the same mask again does that.
  for (char& byte : file) byte = static_cast<char>(byte ^ recording_mask);
  return file;
}

}  // namespace vxtts
