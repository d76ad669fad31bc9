/*
 * Reads uncompressed and G.711 audio as 16-bit mono. `open` takes the layout from `read_header`
 * and accepts it only if `is_valid` agrees; the later divisions and buffer sizes rest on that
 * check. `position_` is a byte offset in the file, which `read` advances by whole frames and which
 * `seek` and `tell` convert to and from frames counted from `data_start_`. A negative `data_end_`
 * means that the audio runs to the end of the file.
 */
#include "audio/voiceaudiopcm.h"

#include <algorithm>
#include <cerrno>
#include <cstdio>

#include "audio/g711.h"
#include "dictdb/loader.h"

namespace vxtts {
namespace {

constexpr uint32_t scratch_size = 1 << 16;

}  // namespace

VoiceAudioPCM::VoiceAudioPCM() = default;
VoiceAudioPCM::~VoiceAudioPCM() = default;

bool VoiceAudioPCM::open(const std::string& path) {
  file_ = RandomAccessFileLoader::instance().acquire(path, 0);
  if (!file_) return fail(errno);
  int error = read_header();
  if (error == 0 && !is_valid()) error = EILSEQ;
  if (error != 0) {
    close();
    return fail(error);
  }
  position_ = data_start_;
  return true;
}

void VoiceAudioPCM::close() {
  file_.reset();
}

int VoiceAudioPCM::read_header() {
  return 0;
}

// Whether the audio can be decoded and played at all.
bool VoiceAudioPCM::is_valid() const {
  // Together the tests put `frame_size_` above 0 and within the scratch buffer; otherwise `read`
  // could divide by zero or ask for 0 frames without end. The 64-bit product keeps a huge channel
  // count from wrapping round to a small one.
  const bool is_g711 = encoding_ == Encoding::a_law || encoding_ == Encoding::mu_law;
  return rate_ >= min_sample_rate && rate_ <= max_sample_rate && channels_ > 0 && bytes_per_sample_ > 0 &&
         (!is_g711 || bytes_per_sample_ == 1) && frame_size_ <= scratch_size &&
         uint64_t{channels_} * bytes_per_sample_ <= frame_size_;
}

bool VoiceAudioPCM::read_exactly(void* buffer, uint32_t size, int64_t offset) const {
  return file_->read_at(buffer, size, offset) == size;
}

size_t VoiceAudioPCM::read_frames(void* buffer, size_t frames) {
  const int64_t got = file_->read_at(buffer, static_cast<uint32_t>(frames * frame_size_), position_);
  if (got < 0) {
    fail(errno);
    return 0;
  }
  // Of a broken last frame nothing is used: 10 bytes of 4-byte frames give 2 frames and move the
  // position by 8.
  const size_t whole = static_cast<size_t>(got) / frame_size_;
  if (whole < frames) eof_ = true;
  position_ += static_cast<int64_t>(whole * frame_size_);
  return whole;
}

size_t VoiceAudioPCM::read(int16_t* samples, size_t frames) {
  eof_ = false;
  if (!file_) {
    fail(EBADF);
    return 0;
  }
  if (data_end_ >= 0) {
    const int64_t left = std::max<int64_t>(data_end_ - position_, 0) / frame_size_;
    if (left == 0) eof_ = true;
    frames = std::min<uint64_t>(frames, left);
  }
  // Such samples go straight into the caller's buffer.
  const bool is_plain = encoding_ == Encoding::signed_little_endian && channels_ == 1 && frame_size_ == 2;
  size_t done = 0;
  while (done < frames) {
    const size_t wanted = std::min<size_t>(frames - done, scratch_size / frame_size_);
    size_t got;
    if (is_plain) {
      got = read_frames(samples + done, wanted);
    } else {
      scratch_.resize(scratch_size);
      got = read_frames(scratch_.data(), wanted);
      for (size_t i = 0; i < got; ++i) samples[done + i] = decode_frame(&scratch_[i * frame_size_]);
    }
    done += got;
    if (got < wanted) break;
  }
  return done;
}

int16_t VoiceAudioPCM::decode_frame(const uint8_t* frame) const {
  int64_t sum = 0;
  for (uint32_t i = 0; i < channels_; ++i) sum += decode(frame + i * bytes_per_sample_);
  // The channels are averaged: 1000 and -500 give 250. The signed 64-bit sum keeps its sign in the
  // division by an unsigned count.
  return static_cast<int16_t>(sum / channels_);
}

// Of wide samples the two most significant bytes count.
int16_t VoiceAudioPCM::decode(const uint8_t* sample) const {
  const uint8_t* last = sample + bytes_per_sample_ - 1;
  switch (encoding_) {
    case Encoding::a_law:
      return decode_a_law(*sample);
    case Encoding::mu_law:
      return decode_mu_law(*sample);
    case Encoding::unsigned_bytes:
      // The added 128 is half a step: 0 gives -32640 and 255 gives 32640.
      return static_cast<int16_t>((*sample - 128) * 256 + 128);
    case Encoding::signed_big_endian:
      return static_cast<int16_t>(sample[0] << 8 | (bytes_per_sample_ > 1 ? sample[1] : 128));
    case Encoding::signed_little_endian:
      // The top bytes come last: 56 34 12, in hex, gives 0x1234.
      return static_cast<int16_t>(last[0] << 8 | (bytes_per_sample_ > 1 ? last[-1] : 128));
  }
  return 0;
}

bool VoiceAudioPCM::seek(int64_t frames, int whence) {
  if (!file_) return fail(EBADF);
  const int64_t end = data_end_ >= 0 ? data_end_ : file_->size();
  const int64_t from = whence == SEEK_SET ? data_start_ : whence == SEEK_CUR ? position_ : end;
  const int64_t target = from + frames * frame_size_;
  // `from` is negative when the file's size can't be had.
  if (from < 0 || target < data_start_) return fail(EINVAL);
  position_ = target;
  return true;
}

int64_t VoiceAudioPCM::tell() {
  return (position_ - data_start_) / frame_size_;
}

}  // namespace vxtts
