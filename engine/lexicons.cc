// The calls that load and unload a host's own lexicons.
#include <algorithm>

#include "engine/apicall.h"
#include "phonemizer/userlexicon.h"

using namespace vxtts;

// Returns the new lexicon's id, which is above 0, or a negative status.
int32_t vxttsLoadLexiconFromFile(TtsInstance* instance, const char* path, uint32_t stage) {
  return api_call(instance, "vxttsLoadLexicon", [&](TtsInstance& tts) -> int32_t {
    // Checked before the lock is taken, because set_message_locking takes the same mutex, which
    // isn't recursive.
    if (stage != 0 && stage != 100) {
      set_message_locking(tts, "Cannot load a lexicon at this stage");
      return VXTTS_E_INVALID_ARGUMENT;
    }
    std::lock_guard lock(tts.mutex);
    if (tts.state != VXTTS_STATE_IDLE) {
      return outcome(tts, VXTTS_E_BUSY, "Lexicon can not be loaded while an instance is busy");
    }
    // The new id is one above the highest in use, and 1 for the first. With 1 and 2 loaded,
    // unloading 1 makes the next id 3, but unloading 2 makes it 2 again.
    int32_t highest = 0;
    for (const auto& slot : tts.user_lexicons) {
      if (slot.stage == static_cast<int32_t>(stage)) {
        return outcome(tts, VXTTS_E_LEXICON, "Cannot load multiple lexicons to the same stage");
      }
      highest = std::max(highest, slot.id);
    }
    int error = 0;
    auto lexicon = load_user_lexicon(path ? path : "", &error);
    if (!lexicon) {
      return outcome(tts, VXTTS_E_LEXICON, "Lexicon could not be loaded: " + user_lexicon_error_text(error));
    }
    // A lexicon that fails here is freed on return and never reaches the list.
    if (const std::string problem = check_user_lexicon_rules(*lexicon); !problem.empty()) {
      return outcome(tts, VXTTS_E_LEXICON, "Cannot run lexicon rule: " + problem);
    }
    sort_user_lexicon_rules(*lexicon);
    tts.user_lexicons.push_back({highest + 1, static_cast<int32_t>(stage), std::move(lexicon)});
    return outcome(tts, highest + 1, "Lexicon loaded");
  });
}

int32_t vxttsUnloadLexicon(TtsInstance* instance, int32_t id) {
  return locked_call(instance, "vxttsUnloadLexicon", [&](TtsInstance& tts) -> int32_t {
    // A running text walks the slots without the lock, so none may vanish before the instance is
    // idle.
    if (tts.state != VXTTS_STATE_IDLE) {
      return outcome(tts, VXTTS_E_BUSY, "Cannot unload lexicon from busy instance");
    }
    auto& slots = tts.user_lexicons;
    const auto slot = std::find_if(slots.begin(), slots.end(), [id](const auto& s) { return s.id == id; });
    if (slot == slots.end()) {
      return outcome(tts, VXTTS_E_INVALID_ARGUMENT, "Cannot unload lexicon that is not loaded");
    }
    // Frees the lexicon too; the other slots keep their ids.
    slots.erase(slot);
    return outcome(tts, 0, "Lexicon unloaded");
  });
}
