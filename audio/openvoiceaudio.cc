/*
 * Picks a reader by MIME type or else by file name extension, opens it and reports failure through
 * `errno`.
 */
#include <cerrno>

#include "audio/voiceaudiopcm.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

std::string extension_of(const std::string& path) {
  // Separators are searched too, so the dot in "a.b/c" doesn't pass for the start of an extension.
  const size_t dot = path.find_last_of(".\\/:");
  return dot == std::string::npos || path[dot] != '.' ? "" : lowercase(path.substr(dot + 1));
}

std::unique_ptr<VoiceAudio> make_reader(const std::string& path, const std::string& mime) {
  // Parameters are cut off; without a semicolon the whole string is kept.
  const std::string type = lowercase(mime.substr(0, mime.find(';')));
  if (type == "audio/basic" || type == "audio/x-au") return std::make_unique<VoiceAudioAu>();
  if (type == "audio/wav" || type == "audio/x-wav") return std::make_unique<VoiceAudioWav>();

  // An unknown MIME type also ends up here.
  const std::string extension = extension_of(path);
  if (extension == "au" || extension == "snd") return std::make_unique<VoiceAudioAu>();
  if (extension == "wav") return std::make_unique<VoiceAudioWav>();
  if (extension == "s2") return std::make_unique<VoiceAudioPCM>();
  return nullptr;
}

}  // namespace

std::unique_ptr<VoiceAudio> open_voice_audio(const std::string& path, const std::string& mime) {
  std::unique_ptr<VoiceAudio> reader = make_reader(path, mime);
  if (!reader) {
    errno = EINVAL;
  } else if (!reader->open(path)) {
    // Saved first, because destroying the reader may change `errno`.
    const int error = reader->error();
    reader.reset();
    errno = error;
  }
  return reader;
}

}  // namespace vxtts
