// The call that tells the versions of the languages' and voices' data.
#include <exception>

#include "engine/apicall.h"
#include "engine/voicecatalogue.h"
#include "engine/voicedata.h"

namespace vxtts {
namespace {

// Zero stands for a version that isn't known; the exported call checks for it.
struct Versions {
  uint32_t language = 0;
  uint32_t voice = 0;
};

// Turns an exception from the data into the status the caller chose. Both versions are read before
// the assignment, so a throw leaves `versions` as it was.
int32_t read_versions(const VoiceData& data, Versions& versions, int32_t status_of_failure) {
  try {
    versions = {data.language_version(), data.voice_version()};
    return 0;
  } catch (const std::exception&) {
    return status_of_failure;
  }
}

// Holds the mutex for the whole read, since the voice data belongs to the instance. Without a
// loaded voice the result is VXTTS_E_STATE.
int32_t versions_of_loaded_voice(TtsInstance& tts, Versions& versions) {
  std::lock_guard lock(tts.mutex);
  return tts.voice_data ? read_versions(*tts.voice_data, versions, VXTTS_E_VERSION) : VXTTS_E_STATE;
}

// Loads the voice for the time of the call.
int32_t versions_of_installed_voice(TtsInstance& tts, const char* language, const char* voice,
                                    Versions& versions) {
  VoiceLoadRequest request;
  {
    // The lock covers the search and the copying of settings into the request. It ends before the
    // load, so other calls on the instance needn't wait for that.
    std::lock_guard lock(tts.mutex);
    // With a voice name, both language and name must match. With only a language, the name is left
    // open. With only a voice, the instance's current language is used.
    const uint32_t flags = voice ? language_required | name_required : unsigned{language_required};
    const FoundVoice found = find_voice(tts.dicts_folder, tts.debug_level, voice ? voice : "", "",
                                        language ? language : tts.language, flags);
    if (found.status < 0) return found.status;
    request.dicts_folder = tts.dicts_folder;
    request.audio_folder = tts.audio_folder;
    request.locale = found.locale;
    request.voice_name = found.voice->name();
    request.gender = std::string(1, found.voice->gender);
    request.quality_level = tts.quality_level;
  }
  VoiceData data;
  std::string error;
  const int32_t status = load_voice(data, request, nullptr, error);
  return status < 0 ? status : read_versions(data, versions, VXTTS_E_FAILURE);
}

// The text for the instance's message. A load that fails with a status not listed here gets the
// general sentence.
const char* describe_failure(int32_t status) {
  switch (status) {
    case VXTTS_E_STATE:
      return "No current voice";
    case VXTTS_E_INVALID_LANGUAGE:
      return "Language not specified";
    case VXTTS_E_LANGUAGE_NOT_INSTALLED:
      return "Language not installed";
    case VXTTS_E_VOICE_NOT_INSTALLED:
      return "Voice not installed, or doesn't support this language";
    case VXTTS_E_VERSION:
      return "Language/voice data of incompatible version";
    default:
      return "Versions could not be retrieved";
  }
}

}  // namespace
}  // namespace vxtts

using namespace vxtts;

int32_t vxttsGetLanguageVoiceVersion(TtsInstance* instance, const char* language, const char* voice,
                                     uint32_t* language_version, uint32_t* voice_version) {
  // Uses `api_call` and not `locked_call` because the helpers lock the mutex themselves; holding
  // it already would lock it twice.
  return api_call(instance, "vxttsGetLanguageVoiceVersion", [&](TtsInstance& tts) -> int32_t {
    Versions versions;
    int32_t status = language || voice ? versions_of_installed_voice(tts, language, voice, versions)
                                       : versions_of_loaded_voice(tts, versions);
    // Only versions the caller asked for count as missing. With a null `voice_version`, a voice
    // version of 0 is no failure.
    const bool missing = (language_version && !versions.language) || (voice_version && !versions.voice);
    // An earlier failure keeps its own status, although the versions are zero then too.
    if (status >= 0 && missing) status = VXTTS_E_VERSION;
    std::lock_guard lock(tts.mutex);
    // On failure the call returns before writing to the caller's variables.
    if (status < 0) return outcome(tts, status, describe_failure(status));
    if (language_version) *language_version = versions.language;
    if (voice_version) *voice_version = versions.voice;
    return outcome(tts, 0, "Versions retrieved");
  });
}
