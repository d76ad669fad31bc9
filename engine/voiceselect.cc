// The calls that choose a language and a voice.
#include <string>
#include <utility>

#include "engine/apicall.h"
#include "engine/voicecatalogue.h"
#include "engine/voicedata.h"

namespace vxtts {
namespace {

// Stores the best voice for the instance's language. The caller holds the mutex.
int32_t select_voice(TtsInstance& tts, std::string_view name, std::string_view gender, uint32_t flags) {
  if (tts.language.empty()) return VXTTS_E_NO_LANGUAGE;
  const FoundVoice found = find_voice(tts.dicts_folder, tts.debug_level, name, gender, tts.language, flags);
  if (found.status < 0) return found.status;
  // With presence_only the search merely answers whether a voice exists; the stored selection
  // stays as it was.
  if (!(flags & presence_only)) {
    // The voice's own locale, which can be fuller than the language asked for: with "en" set it
    // may be "en_us". prepare_voice loads by it.
    tts.voice_language = found.locale;
    // The gender is a single char without a terminator, hence the view of length 1: 'f' becomes
    // "female".
    tts.voice = {-1, gender_word({&found.voice->gender, 1}), found.voice->name(), -1};
  }
  return found.status;
}

// What a selection call says when no voice was found.
struct SelectionMessages {
  const char* not_installed;
  const char* other;
};

// Selects under the mutex but loads after giving it up, since prepare_voice locks it itself and
// loading takes a while.
int32_t select_and_load(TtsInstance& tts, std::string_view name, std::string_view gender, uint32_t flags,
                        const SelectionMessages& messages) {
  {
    std::lock_guard lock(tts.mutex);
    const int32_t status = select_voice(tts, name, gender, flags);
    if (status < 0) {
      return outcome(tts, status,
                     status == VXTTS_E_NO_LANGUAGE           ? "Can't select voice when language is not set"
                     : status == VXTTS_E_VOICE_NOT_INSTALLED ? messages.not_installed
                                                             : messages.other);
    }
    set_message(tts, "TTS voice set");
  }
  // A voice that could not be loaded for another reason than its data stays selected; the next text tries
  // again.
  const int32_t loaded = prepare_voice(tts);
  // Statuses from -201 down to -300 are passed on as failures, such as VXTTS_E_FAILURE at -202.
  // VXTTS_E_BUSY at -101 or VXTTS_E_ALPHABET_NOT_SUPPORTED at -5 gives 0, as the selection has
  // been stored.
  if (loaded > VXTTS_E_THREADING || loaded < -300) return 0;
  set_message_locking(tts, loaded == VXTTS_E_VERSION ? "Language/voice data of incompatible version"
                                                     : "Failed to load language/voice data");
  return loaded;
}

}  // namespace
}  // namespace vxtts

using namespace vxtts;

int32_t vxttsSetLanguage(TtsInstance* instance, const char* language) {
  return locked_call(instance, "vxttsSetLanguage", [&](TtsInstance& tts) -> int32_t {
    // select_voice reads the language from the instance, so the new one is put there first and the
    // old one kept for a failure. NULL counts as empty.
    std::string previous = std::exchange(tts.language, language ? language : "");
    const int32_t status = select_voice(tts, "", "", presence_only | language_required);
    if (status >= 0) {
      const bool had_voice = !tts.voice.name.empty();
      // Both go together; prepare_voice then finds no selection and returns VXTTS_E_INVALID_VOICE
      // until a voice is chosen. Loaded data aren't touched.
      tts.voice_language.clear();
      tts.voice = {};
      return outcome(tts, status,
                     had_voice ? "TTS language set (clears previous voice selection)" : "TTS language set");
    }
    tts.language = std::move(previous);
    // For this call a missing language is a bad argument, so the status changes from -130 to -1.
    if (status == VXTTS_E_NO_LANGUAGE) return outcome(tts, VXTTS_E_INVALID_LANGUAGE, "No language specified");
    return outcome(
        tts, status,
        status == VXTTS_E_LANGUAGE_NOT_INSTALLED ? "Language not installed" : "Error setting TTS language");
  });
}

int32_t vxttsSetVoiceByName(TtsInstance* instance, const char* name) {
  // Not locked_call, because select_and_load takes the mutex itself.
  return api_call(instance, "vxttsSetVoiceByName", [&](TtsInstance& tts) {
    return select_and_load(
        tts, name ? name : "", "", name_required | language_required,
        {"Voice not installed, or doesn't support this language", "Error setting TTS voice by name"});
  });
}

int32_t vxttsSetVoiceByGender(TtsInstance* instance, const char* gender) {
  return api_call(instance, "vxttsSetVoiceByGender", [&](TtsInstance& tts) {
    return select_and_load(
        tts, "", gender ? gender : "", gender_required | language_required,
        {"No installed voice with the selected language and gender", "Error setting TTS voice by gender"});
  });
}

int32_t vxttsSetPhonemeAlphabet(TtsInstance* instance, const char* alphabet) {
  return locked_call(instance, "vxttsSetPhonemeAlphabet", [&](TtsInstance& tts) -> int32_t {
    if (!alphabet) return outcome(tts, VXTTS_E_INVALID_ALPHABET, "Phoneme alphabet may not be NULL");
    // Only stored: whether the language has the alphabet shows in load_alphabet, when a voice is
    // loaded or switched.
    tts.phoneme_alphabet = alphabet;
    return outcome(tts, 0, "Phoneme alphabet selected");
  });
}
