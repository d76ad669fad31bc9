// Instances come and go here; with them the calls that only set folders and diagnostics.
#include <algorithm>
#include <new>

#include "audio/audiooutput.h"
#include "engine/apicall.h"
#include "engine/voicedata.h"
#include "phonemizer/userlexicon.h"
#include "util/platform.h"
#include "util/prosody.h"

namespace {
constexpr char default_install_folder[] = "\\Program Files\\Tavril-TTS";
}

// A null or empty folder selects the default one. Dictionaries and audio files start out in the
// same data folder and can be set apart later.
TtsInstance::TtsInstance(const char* folder) {
  install_folder = folder && *folder ? folder : default_install_folder;
  dicts_folder = audio_folder = install_folder + "\\data";
  // The record gives these levels no initial values, so they must be filled here.
  std::copy(std::begin(vxtts::prosody_scales), std::end(vxtts::prosody_scales), prosody_levels.begin());
  vxtts::init_audio_output(*this);
}

// Defined here because the record only declares the types that its unique pointers own, and
// deleting them needs the full definitions.
TtsInstance::~TtsInstance() = default;

namespace vxtts {

void add_elapsed_time(uint64_t& counter, int64_t since) {
  // The wall clock can be set back. A stamp of 500 read at 400 then adds 0, where the bare cast
  // would add a huge unsigned number.
  counter += static_cast<uint64_t>(std::max<int64_t>(wall_clock_ticks() - since, 0));
}

}  // namespace vxtts

using namespace vxtts;

// No exception crosses the C interface: if anything throws, the half-made instance is freed and
// the host gets null.
TtsInstance* vxttsInit(const char* install_folder) try {
  auto instance = std::make_unique<TtsInstance>(install_folder);
  set_message(*instance, "Initialized OK");
  return instance.release();
} catch (...) {
  return nullptr;
}

// Freeing null succeeds. A busy instance is left intact, and the host must call again once it is
// idle.
int32_t vxttsFree(TtsInstance* instance) try {
  clear_thread_message();
  if (!instance) return 0;
  {
    std::lock_guard lock(instance->mutex);
    if (instance->state != VXTTS_STATE_IDLE) {
      return outcome(*instance, VXTTS_E_BUSY, "vxttsFree() called on a TTS instance which is in use");
    }
  }
  // Another thread that has come in meanwhile would be left with a freed instance.
  if (!instance->mutex.try_lock()) {
    set_message_locking(*instance, "vxttsFree() detected a conflicting operation");
    return VXTTS_E_BUSY;
  }
  // A mutex must not be destroyed while it is locked.
  instance->mutex.unlock();
  delete instance;
  return 0;
} catch (...) {
  return VXTTS_E_THREADING;
}

int32_t vxttsGetRuntimeVersion(void) {
  return 0x010203;
}

int32_t vxttsSetDictsdir(TtsInstance* instance, const char* folder) {
  return locked_call(instance, "vxttsSetDictsDir", [&](TtsInstance& tts) {
    // Null gives an empty path, not the default folder.
    tts.dicts_folder = folder ? folder : "";
    return outcome(tts, 0, "TTS dictionary directory set");
  });
}

int32_t vxttsSetAudiodir(TtsInstance* instance, const char* folder) {
  return locked_call(instance, "vxttsSetAudioDir", [&](TtsInstance& tts) {
    tts.audio_folder = folder ? folder : "";
    return outcome(tts, 0, "TTS audio directory set");
  });
}

int32_t vxttsSetDebuglevel(TtsInstance* instance, int level) {
  return locked_call(instance, "vxttsSetDebugLevel", [&](TtsInstance& tts) {
    tts.debug_level = level;
    return outcome(tts, 0, "TTS debug level set");
  });
}

void vxttsTimeacctLog(TtsInstance* instance, FILE* log) {
  locked_call(instance, "vxttsSetTimeacctLog", [&](TtsInstance& tts) {
    // The file stays the host's: it is only borrowed here, and null ends the logging.
    tts.timeacct_log = log;
    return outcome(tts, 0, log ? "Time accounting log file set" : "Time accounting log file unset");
  });
}
