/*
 * Builds the data of a voice from a language database, a voice database and recorded audio, and
 * puts it in place of an instance's loaded voice. load_all fills a fresh VoiceData; its steps
 * throw a LoadFailure, which attempt turns into a status and a message. switch_voice and
 * prepare_voice load aside and swap the finished data in under the instance's mutex, so a failed
 * load leaves the old voice. prepare_voice works from a copy of the settings and has to check them
 * again before the swap.
 */
#include "engine/voicedata.h"

#include <cstdio>
#include <mutex>
#include <stdexcept>

#include "disambiguator/disambiguator_general.h"
#include "engine/apicall.h"
#include "engine/voicecatalogue.h"
#include "normalizer/normalizer_general.h"
#include "phonemizer/ttsdictdb.h"
#include "synt/syntvoice.h"
#include "synt/syntworker.h"

namespace vxtts {
namespace {

constexpr char wrong_version[] = "Language/voice data of incompatible version";
constexpr char version_warning[] = "WARNING: VOICE DATA VERSION MISMATCH\n";

struct LoadFailure {
  int32_t status;
  std::string error;
};

// The model is tried at each level, but a failure counts from 51 on: at 50 the load goes on
// without it.
void load_pronunciation_model(ttsdictdb& db, int32_t responsiveness, const std::string& locale) {
  // A responsive engine needs the model; otherwise words that no lexicon lists may go without it.
  if (!db.load_fst() && responsiveness > 50)
    throw LoadFailure{VXTTS_E_FAILURE, "Cannot load FST for " + locale};
}

// Needs language_db. The name is stored after the map, so when phoneme_map throws, the old map and
// the old name still belong together.
void load_alphabet(VoiceData& data, const std::string& alphabet) {
  try {
    data.alphabet_map = data.language_db->phoneme_map(alphabet);
    data.phoneme_alphabet = alphabet;
  } catch (const std::exception&) {
    throw LoadFailure{VXTTS_E_ALPHABET_NOT_SUPPORTED, "Cannot load phoneme alphabet for the current voice"};
  }
}

void load_all(VoiceData& data, const VoiceLoadRequest& request, bool* version_ok) {
  const int32_t expected = supported_language_version(request.locale, LanguageMatch::prefix);
  // Without version_ok the first mismatch throws. With it the results are and-ed and loading goes
  // on: a wrong language database followed by a right voice database still ends as false.
  const auto check_version = [&](bool of_voice) {
    const bool ok = data.language_db->format_version(of_voice) == expected;
    if (version_ok) {
      *version_ok = *version_ok && ok;
    } else if (!ok) {
      throw LoadFailure{VXTTS_E_VERSION, wrong_version};
    }
  };
  if (version_ok) *version_ok = true;

  const std::string folder = request.dicts_folder + "\\";
  data.language_db = std::make_unique<ttsdictdb>(request.locale, folder + request.locale + ".db");
  check_version(false);

  data.normalizer = create_normalizer(request.locale, request.dicts_folder);
  data.disambiguator = create_disambiguator(request.locale, request.dicts_folder);
  if (!data.normalizer || !data.disambiguator) {
    throw LoadFailure{VXTTS_E_FAILURE, "Language \"" + request.locale + "\" not supported by lib"};
  }
  load_alphabet(data, request.phoneme_alphabet);

  const std::string voice_db = folder + request.voice_name + ".db";
  if (!data.language_db->set_override_db(voice_db)) {
    throw LoadFailure{VXTTS_E_FAILURE, "Cannot load voice database " + voice_db};
  }
  // Has to follow set_override_db, as it asks for the format of the voice database and no longer
  // for the language's.
  check_version(true);
  load_pronunciation_model(*data.language_db, request.responsiveness_level, request.locale);

  data.synt_voice = std::make_unique<SyntVoice>(request.audio_folder);
  if (data.synt_voice->load(request.voice_name) != 0) {
    throw LoadFailure{VXTTS_E_FAILURE, "Cannot load voice audio metadata"};
  }
  data.synt_voice->set_quality(request.quality_level);
  data.synt_voice->set_responsiveness(request.responsiveness_level);
  // The worker's thread reads the voice, so the voice is loaded and its levels are set before the
  // start.
  data.synt_worker = std::make_unique<SyntWorker>(*data.synt_voice);
  if (!data.synt_worker->start()) throw LoadFailure{VXTTS_E_FAILURE, "Cannot start synt worker thread"};

  data.language = request.locale;
  data.name = request.voice_name;
  data.gender = request.gender;
}

// Runs a step of loading: a status, and why it failed.
template <class Step>
int32_t attempt(std::string& error, Step&& step) {
  try {
    step();
    return 0;
  } catch (LoadFailure& failure) {
    error = std::move(failure.error);
    return failure.status;
  } catch (const std::exception& e) {
    error = e.what();
  } catch (...) {
    error = "Unexpected error loading voice";
  }
  return VXTTS_E_FAILURE;
}

}  // namespace

// Defined here, where the classes behind the unique_ptr members are complete; the header only
// declares them, and deleting needs the full type.
VoiceData::VoiceData() = default;
VoiceData::~VoiceData() = default;

// Needs loaded data, since language_db is null until load_all has made it. This is the user
// version, not the format version that check_version compares.
uint32_t VoiceData::language_version() const {
  return static_cast<uint32_t>(language_db->user_version());
}

uint32_t VoiceData::voice_version() const {
  return static_cast<uint32_t>(language_db->user_version(true));
}

int32_t load_voice(VoiceData& data, const VoiceLoadRequest& request, bool* version_ok, std::string& error) {
  return attempt(error, [&] {
    if (request.locale.empty()) throw LoadFailure{VXTTS_E_INVALID_LANGUAGE, "Language code missing"};
    if (request.voice_name.empty()) throw LoadFailure{VXTTS_E_INVALID_VOICE, "Voice name missing"};
    load_all(data, request, version_ok);
  });
}

int32_t switch_voice(TtsInstance& tts, const VoiceLoadRequest& request, bool lenient, std::string& error) {
  VoiceData* const loaded = tts.voice_data.get();
  if (loaded && loaded->language == request.locale && loaded->name == request.voice_name) {
    if (loaded->phoneme_alphabet == request.phoneme_alphabet) return 0;
    // Only the threads of the running text use the alphabet.
    return attempt(error, [&] { load_alphabet(*loaded, request.phoneme_alphabet); });
  }
  // Declared before the lock and so destroyed after it: once swapped, the old voice dies with the
  // mutex already free.
  auto data = std::make_unique<VoiceData>();
  bool version_ok = true;
  const int32_t status = load_voice(*data, request, lenient ? &version_ok : nullptr, error);
  if (status < 0) return status;
  if (!version_ok) std::fputs(version_warning, stderr);
  // Another thread may be reading the old voice's versions under the mutex. It goes after the unlock, since
  // that joins its thread.
  std::lock_guard lock(tts.mutex);
  std::swap(tts.voice_data, data);
  return 0;
}

int32_t prepare_voice(TtsInstance& tts) {
  VoiceLoadRequest request;
  std::string loaded_language, loaded_name;
  int32_t debug_level;
  uint32_t state;
  {
    std::lock_guard lock(tts.mutex);
    state = tts.state;
    debug_level = tts.debug_level;
    // The values go into VoiceLoadRequest by position, so their order must be that of its fields;
    // two swapped strings would still compile.
    request = {tts.dicts_folder, tts.audio_folder,     tts.voice_language, tts.voice.name,
               tts.voice.gender, tts.phoneme_alphabet, tts.quality_level,  tts.responsiveness_level};
    if (tts.voice_data) {
      loaded_language = tts.voice_data->language;
      loaded_name = tts.voice_data->name;
    }
  }
  const bool debug = debug_level >= 2;
  if (request.locale.empty() || request.voice_name.empty()) {
    if (debug) std::fputs("prepare_voice(): No voice selected\n", stderr);
    return VXTTS_E_INVALID_VOICE;
  }
  // Comes before the state check, so a voice that is already loaded is a success even while the
  // instance speaks. A different phoneme alphabet isn't looked at here; switch_voice handles that.
  if (loaded_language == request.locale && loaded_name == request.voice_name) {
    if (debug) std::fputs("prepare_voice(): Voice already loaded, no action\n", stderr);
    return 0;
  }
  if (state != VXTTS_STATE_IDLE) {
    if (debug) std::fputs("prepare_voice(): Instance busy, no action\n", stderr);
    return VXTTS_E_BUSY;
  }

  auto data = std::make_unique<VoiceData>();
  bool version_ok = true;
  std::string error;
  // From debug level 1 on the pointer is given, which makes load_all accept other versions; at 0
  // they are refused with VXTTS_E_VERSION.
  const int32_t status = load_voice(*data, request, debug_level >= 1 ? &version_ok : nullptr, error);
  if (status < 0) {
    if (debug) std::fprintf(stderr, "prepare_voice(): Unable to load voice: %s\n", error.c_str());
    return status;
  }
  if (!version_ok) std::fputs(version_warning, stderr);

  {
    std::lock_guard lock(tts.mutex);
    // The mutex was free during the load, so state, language and name are compared again. If one
    // differs, the new data are dropped at return and the old voice stays.
    if (tts.state == VXTTS_STATE_IDLE && tts.voice_language == request.locale &&
        tts.voice.name == request.voice_name) {
      std::swap(tts.voice_data, data);
      if (debug) {
        std::fprintf(stderr, "prepare_voice(): Voice loaded: %s(%s %s)\n", request.voice_name.c_str(),
                     request.locale.c_str(), request.gender.c_str());
      }
      // The previous voice, now in `data`, goes after the unlock: that joins its thread.
      return 0;
    }
  }
  if (debug)
    std::fputs("prepare_voice(): Voice state or settings changed while loading, leave as-is\n", stderr);
  return VXTTS_E_BUSY;
}

}  // namespace vxtts
