/*
 * Decodes an Ogg Opus file by letting opusfile read it through three callbacks. They work on the
 * reader's `file_` and `position_`, a byte offset, and undo the mask on the way in, while `read`,
 * `seek` and `tell` count in decoded frames. `open` has to succeed before these are used, as they
 * pass `decoder_` on without a test. Decoder errors are turned into errno values and kept in
 * `error_`.
 */
#include "audio/voiceaudiooggopus.h"

#include <opusfile.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>

#include "dictdb/loader.h"

namespace vxtts {
namespace {

int errno_of(int64_t decoder_error) {
  switch (decoder_error) {
    case OP_EREAD:
      return EIO;
    case OP_EIMPL:
      return ENOTSUP;
    case OP_ENOTFORMAT:
    case OP_EBADHEADER:
    case OP_EVERSION:
    case OP_EBADPACKET:
    case OP_EBADLINK:
    case OP_EBADTIMESTAMP:
      return EILSEQ;
    default:
      return EFAULT;
  }
}

}  // namespace

// What the decoder reads through. It goes by the results alone, and seeks only where it may.
struct OpusCallbacks {
  static VoiceAudioOggOpus& reader(void* stream) { return *static_cast<VoiceAudioOggOpus*>(stream); }

  // Whole reads or none: a short one counts as the end of the data.
  static int read(void* stream, unsigned char* buffer, int size) {
    VoiceAudioOggOpus& self = reader(stream);
    const int64_t got = self.file_->read_at(buffer, size, self.position_);
    if (got < 0) return -1;
    if (got < size) return 0;
    // The same mask serves at any offset, so a seek needs no extra care here.
    std::for_each(buffer, buffer + size, [](unsigned char& byte) { byte ^= recording_mask; });
    self.position_ += size;
    return size;
  }

  static int seek(void* stream, opus_int64 offset, int whence) {
    VoiceAudioOggOpus& self = reader(stream);
    if (whence == SEEK_CUR) {
      offset += self.position_;
    } else if (whence == SEEK_END) {
      const int64_t size = self.file_->size();
      if (size < 0) return -1;
      offset += size;
    }
    if (offset < 0) return -1;
    self.position_ = offset;
    return 0;
  }

  static opus_int64 tell(void* stream) { return reader(stream).position_; }
};

void VoiceAudioOggOpus::DecoderCloser::operator()(OggOpusFile* decoder) const {
  op_free(decoder);
}

VoiceAudioOggOpus::VoiceAudioOggOpus() = default;
VoiceAudioOggOpus::~VoiceAudioOggOpus() = default;

bool VoiceAudioOggOpus::open(const std::string& path) {
  close();
  file_ = RandomAccessFileLoader::instance().acquire(path, 0);
  if (!file_) return fail(errno);
  // Without a close callback the decoder leaves the file alone; `close` releases it.
  constexpr OpusFileCallbacks callbacks = {OpusCallbacks::read, OpusCallbacks::seek, OpusCallbacks::tell,
                                           nullptr};
  int decoder_error = 0;
  decoder_.reset(op_open_callbacks(this, &callbacks, nullptr, 0, &decoder_error));
  if (!decoder_) {
    close();
    return fail_with(decoder_error);
  }
  // Dither adds noise, with which repeated decoding of the same audio could differ.
  op_set_dither_enabled(decoder_.get(), 0);
  return true;
}

void VoiceAudioOggOpus::close() {
  // The decoder goes first, since its callbacks use the file.
  decoder_.reset();
  file_.reset();
  position_ = 0;
}

size_t VoiceAudioOggOpus::read(int16_t* samples, size_t frames) {
  eof_ = false;
  size_t done = 0;
  while (done < frames) {
    // One call may return less than asked, hence the loop; the cap keeps the count within an int.
    const int wanted = static_cast<int>(std::min<size_t>(frames - done, 1 << 20));
    const int got = op_read(decoder_.get(), samples + done, wanted, nullptr);
    // A gap in the stream is skipped and decoding goes on behind it.
    if (got == OP_HOLE) continue;
    if (got < 0) {
      fail_with(got);
      break;
    }
    if (got == 0) {
      eof_ = true;
      break;
    }
    done += got;
  }
  return done;
}

bool VoiceAudioOggOpus::seek(int64_t frames, int whence) {
  if (whence == SEEK_CUR) {
    // The decoder seeks to absolute positions, so the current one is added.
    const int64_t current = tell();
    if (current < 0) return false;
    frames += current;
  } else if (whence != SEEK_SET) {
    return fail(ENOTSUP);
  }
  const int result = op_pcm_seek(decoder_.get(), frames);
  return result == 0 || fail_with(result);
}

int64_t VoiceAudioOggOpus::tell() {
  const int64_t position = op_pcm_tell(decoder_.get());
  if (position < 0) fail_with(position);
  return position < 0 ? -1 : position;
}

bool VoiceAudioOggOpus::fail_with(int64_t decoder_error) {
  return fail(errno_of(decoder_error));
}

}  // namespace vxtts
