/*
 * Builds small WAV, AU and headerless sound files byte by byte, opens them through
 * open_voice_audio() and compares the decoded 16-bit mono samples, the seek positions or the errno
 * of a refusal. The helpers nest: le16 and le32 make fields, chunk wraps a body, and fmt, wav and
 * au assemble headers whose fields may contradict each other on purpose. The fixture writes the
 * bytes to a temporary folder and reads the samples back in small blocks.
 */
#include "audio/voiceaudio.h"

#include <gtest/gtest.h>

#include <cerrno>
#include <fstream>

#include "audio/voiceaudiooggopus.h"
#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

std::string le16(uint32_t n) {
  return {static_cast<char>(n), static_cast<char>(n >> 8)};
}
std::string le32(uint32_t n) {
  return le16(n) + le16(n >> 16);
}
std::string be32(uint32_t n) {
  const std::string bytes = le32(n);
  return {bytes.rbegin(), bytes.rend()};
}
// The size field counts the body without the zero byte that pads an odd body to an even length.
std::string chunk(const std::string& id, const std::string& body) {
  return id + le32(body.size()) + body + std::string(body.size() % 2, '\0');
}
// The byte rate is written as 0, so the tests also show that decoding does not depend on it.
std::string fmt(int tag, int channels, int bits, int frame_size, int rate = 8000) {
  return chunk("fmt ", le16(tag) + le16(channels) + le32(rate) + le32(0) + le16(frame_size) + le16(bits));
}
std::string wav(const std::string& chunks) {
  return chunk("RIFF", "WAVE" + chunks);
}
// Six fields of 4 bytes plus the 4 bytes of "note" make the data start at offset 28. The size is
// passed separately from the data so that the two can disagree.
std::string au(int encoding, int channels, const std::string& data, uint32_t size, int rate = 8000) {
  return ".snd" + be32(28) + be32(size) + be32(encoding) + be32(rate) + be32(channels) + "note" + data;
}

class VoiceAudioTest : public testing::Test {
 protected:
  std::string write(const std::string& name, const std::string& content) {
    const std::string path = folder_.path(name);
    // The temporary stream is closed at the end of this statement, so the content is on file
    // before the path is returned.
    std::ofstream(path, std::ios::binary) << content;
    return path;
  }

  static std::vector<int16_t> read_all(VoiceAudio& reader) {
    // A block of three samples makes longer inputs take several reads; a read of 0 ends the loop
    // and must coincide with eof().
    std::vector<int16_t> all, block(3);
    while (const size_t count = reader.read(block.data(), block.size()))
      all.insert(all.end(), block.begin(), block.begin() + count);
    EXPECT_TRUE(reader.eof());
    return all;
  }

  TemporaryFolder folder_;
};

TEST_F(VoiceAudioTest, DecodesEveryEncoding) {
  const std::string four("\x01\x02\x03\x84", 4);
  struct Case {
    const char* what;
    std::string name, content;
    std::vector<int16_t> samples;
  };
  // Little-endian 03 84 is 0x8403, or -0x7BFD as a signed sample, and an incomplete last sample is
  // dropped. An 8-bit byte b becomes (b - 128) * 256 + 128, so 0xFF gives 32640. Stereo is
  // averaged: 0x0102 and 0x0384 give 0x0243. Of 24 bits in 4 bytes, 01 02 03 84, the upper two of
  // the three sample bytes remain, 0x0302. An AU size of UINT32_MAX means up to the end of the
  // file, while a real size hides the data behind it.
  const Case cases[] = {
      {"plain", "x.s2", four + "\x7F", {0x0201, -0x7BFD}},
      {"WAV", "x.WAV", wav(fmt(1, 1, 16, 2) + chunk("data", four)), {0x0201, -0x7BFD}},
      {"data after a chunk of odd size, and more behind it",
       "x.wav",
       wav(chunk("LIST", "odd") + fmt(1, 1, 16, 2) + chunk("data", four) + "rest"),
       {0x0201, -0x7BFD}},
      {"8 bits", "x.wav", wav(fmt(1, 1, 8, 1) + chunk("data", "\x80\xFF")), {128, 32640}},
      {"8 bits, stereo", "x.wav", wav(fmt(1, 2, 8, 2) + chunk("data", std::string("\0\xFF", 2))), {0}},
      {"12 bits", "x.wav", wav(fmt(1, 1, 12, 2) + chunk("data", four)), {0x0201, -0x7BFD}},
      {"24 bits, padded to 4 bytes", "x.wav", wav(fmt(1, 1, 24, 4) + chunk("data", four)), {0x0302}},
      {"A-law", "x.wav", wav(fmt(6, 1, 8, 1) + chunk("data", "\xAA\x2A\xD5\x55")), {32256, -32256, 8, -8}},
      {"mu-law",
       "x.wav",
       wav(fmt(7, 1, 8, 1) + chunk("data", std::string("\x80\x00\xFF\x7E", 4))),
       {32124, -32124, 0, -8}},
      {"no data", "x.wav", wav(fmt(1, 1, 16, 2)), {}},
      {"data cut short", "x.wav", wav(fmt(1, 1, 16, 2) + "data" + le32(100) + four), {0x0201, -0x7BFD}},
      {"AU to the end of the file", "x.au", au(3, 1, four, UINT32_MAX), {0x0102, 0x0384}},
      {"AU with a size, stereo", "x.snd", au(3, 2, four + four, 4), {0x0243}},
      {"AU, 32 bits", "x.au", au(5, 1, four, 4), {0x0102}},
      {"AU, mu-law", "x.au", au(1, 1, "\x80", 1), {32124}},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    const auto reader = open_voice_audio(write(c.name, c.content));
    ASSERT_TRUE(reader) << errno;
    // Headerless .s2 data carries no rate, so the reader has to supply 22050 itself.
    EXPECT_EQ(reader->sample_rate(), c.name == "x.s2" ? 22050 : 8000);
    EXPECT_EQ(read_all(*reader), c.samples);
  }
}

TEST_F(VoiceAudioTest, RefusesWhatItCannotPlay) {
  struct Case {
    std::string name, content;
    int error;
  };
  // The extension must come from the last path component, so "folder.wav/x" has none. Two 16-bit
  // channels do not fit a frame of 2 bytes. With 0x40000001 channels of 4 bytes each, a frame size
  // computed in 32 bits would wrap round to 4 and look valid.
  const Case cases[] = {
      {"x.mp3", "", EINVAL},
      {"folder.wav/x", "", EINVAL},
      {"x.wav", "RIFF", EPERM},
      {"x.wav", wav(chunk("fmt ", std::string(14, '\1'))), EPERM},
      {"x.wav", wav(fmt(85, 1, 16, 2)), EPERM},
      {"x.wav", wav(fmt(1, 2, 16, 2)), EPERM},
      {"x.wav", wav(fmt(1, 0, 16, 2)), EILSEQ},
      {"x.wav", wav(fmt(1, 1, 7, 1)), EILSEQ},
      {"x.wav", wav(fmt(1, 1, 16, 2, 0)), EILSEQ},
      {"x.wav", wav(fmt(6, 1, 16, 2)), EILSEQ},
      {"x.au", ".snd", EIO},
      {"x.au", au(6, 1, "", 0), EILSEQ},
      {"x.au", au(3, 0, "", 0), EILSEQ},
      {"x.au", au(5, 0x40000001, "", 0), EILSEQ},
      {"x.opu", "no recordings", EINVAL},
  };
  for (const Case& c : cases) {
    // Cleared so that an error left by the previous row cannot satisfy the check.
    errno = 0;
    // The one name beginning with 'f' lies in a folder that does not exist, so it is passed on
    // without being written.
    EXPECT_FALSE(open_voice_audio(c.name[0] == 'f' ? c.name : write(c.name, c.content)));
    EXPECT_EQ(errno, c.error) << c.name;
  }
  EXPECT_FALSE(open_voice_audio(folder_.path("absent.wav")));
  EXPECT_EQ(errno, ENOENT);
}

TEST_F(VoiceAudioTest, MimeTypeComesBeforeTheExtension) {
  // WAV content under an .au name: it opens only if the given type decides. The type is matched
  // without regard to case or to the parameter after the semicolon.
  const std::string path = write("sound.au", wav(fmt(1, 1, 16, 2) + chunk("data", "ab")));
  EXPECT_FALSE(open_voice_audio(path, "audio/flac"));
  EXPECT_TRUE(open_voice_audio(path, "Audio/X-WAV; codec=1"));
}

TEST_F(VoiceAudioTest, Seeks) {
  // Four stereo frames, "aa" to "dd"; the size of 8 leaves "ee" outside, which is why seeking to
  // one before the end finds 'd'. Positions count frames, not bytes.
  const auto reader = open_voice_audio(write("x.au", au(2, 2, "aabbccddee", 8)));
  ASSERT_TRUE(reader);
  const auto next = [&] {
    int16_t sample = 0;
    reader->read(&sample, 1);
    // The shift recovers the original 8-bit value from the upper byte of the sample.
    return sample >> 8;
  };
  EXPECT_TRUE(reader->seek(2, SEEK_SET));
  EXPECT_EQ(next(), 'c');
  EXPECT_EQ(reader->tell(), 3);
  EXPECT_TRUE(reader->seek(-2, SEEK_CUR));
  EXPECT_EQ(next(), 'b');
  EXPECT_TRUE(reader->seek(-1, SEEK_END));
  EXPECT_EQ(next(), 'd');
  EXPECT_FALSE(reader->seek(-1, SEEK_SET));
}

TEST_F(VoiceAudioTest, RecordingsThatAreNoOpusFail) {
  VoiceAudioOggOpus reader;
  EXPECT_FALSE(reader.open(write("x.opu", std::string(5000, 'x'))));
  EXPECT_EQ(reader.error(), EILSEQ);
  // The same reader is opened again after a failure, and its error must be replaced by the new
  // one.
  EXPECT_FALSE(reader.open(folder_.path("absent.opu")));
  EXPECT_EQ(reader.error(), ENOENT);
}

}  // namespace
}  // namespace vxtts
