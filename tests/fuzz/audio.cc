// Plays damaged audio files. The first byte of the input chooses the reader.
#include <fstream>

#include "audio/audiooutput.h"
#include "audio/voiceaudio.h"
#include "audio/voiceaudiooggopus.h"
#include "engine/instance.h"
#include "tests/testing/testdatabase.h"

using namespace vxtts;

namespace {

// One instance serves all inputs, so its state is set anew each time. The error is ignored: a
// damaged file may fail, but must not crash.
void play(VoiceAudio& reader, const ProsodyFactors& factors) {
  static TtsInstance instance("");
  instance.state = VXTTS_STATE_SPEAKING;
  int32_t error = 0;
  output_audio_resource(instance, reader, factors, error);
  instance.audio_output->flush();
  if (reader.seek(1, SEEK_SET)) reader.tell();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const TemporaryFolder folder;
  if (size == 0) return 0;
  const int kind = data[0] % 4;
  // The two low bits choose the reader and the next four the factor, from 0.25 to 4. A first byte
  // of 13 means "a.au" (13 % 4 = 1) and a factor of 1 (13 / 4 = 3).
  const float factor = 0.25f * static_cast<float>(1 + data[0] / 4 % 16);
  const std::string path = folder.path(kind == 0   ? "a.wav"
                                       : kind == 1 ? "a.au"
                                       : kind == 2 ? "a.s2"
                                                   : "a.opu");
  std::ofstream(path, std::ios::binary).write(reinterpret_cast<const char*>(data) + 1, size - 1);
  if (kind == 3) {
    VoiceAudioOggOpus reader;
    if (reader.open(path)) play(reader, {factor, 1, factor});
  } else if (const auto reader = open_voice_audio(path)) {
    play(*reader, {factor, 1, factor});
  }
  return 0;
}
