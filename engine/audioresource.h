// The sounds that markup names.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "audio/voiceaudio.h"

namespace vxtts {

// Where sounds are looked for, and what a text may reach.
struct AudioResourceContext {
  std::string base_uri;
  std::string audio_folder;
  std::string voice_name;
  uint32_t uri_file_settings;
};

struct AudioResource {
  std::unique_ptr<VoiceAudio> reader;  // null when the sound can't be had; then the rest says why
  int32_t code = 0;
  int32_t argument = 200;
  const char* message = "";
};

// A source is a "file:" reference, or the bare name of a sound of the voice or of all voices.
AudioResource open_audio_resource(const AudioResourceContext& context, const std::string& source);

// Whether the settings forbid markup to use the reference; as the base of others with `as_base`.
bool uri_forbidden(const std::string& base, const std::string& reference, bool as_base, uint32_t settings);

}  // namespace vxtts
