// The record behind the handle that hosts hold.
#pragma once

#include <array>
#include <condition_variable>
#include <cstdint>
#include <cstdio>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/pauses.h"
#include "engine/voiceselection.h"
#include "vxtts.h"

namespace vxtts {

class AudioOutput;
struct VoiceData;
struct UserLexicon;

// Where the time of a text went, in ticks of 100 ns.
struct TimeCounters {
  uint64_t callbacks = 0;
  uint64_t disambiguation = 0;
  uint64_t normalisation = 0;
  uint64_t phonemisation = 0;
  uint64_t audio_output = 0;
  uint64_t presegmentation = 0;  // with the reading of markup
  uint64_t synthesis = 0;
};

// Adds the wall-clock time since the stamp (wall_clock_ticks) to a counter.
void add_elapsed_time(uint64_t& counter, int64_t since);

struct UserLexiconSlot {
  int32_t id;
  int32_t stage;  // 0: the text as it was handed over, 100: without its markup
  std::unique_ptr<UserLexicon> lexicon;
};

struct ProsodyFactors {
  float speed = 1.0f;
  float volume = 1.0f;
  float pitch = 1.0f;
};

constexpr uint32_t uri_files = 1, uri_absolute_paths = 2, uri_folders = 4, uri_reserved = 8;

}  // namespace vxtts

// `mutex` guards every field but the time counters, which belong to the threads of the running text. It is
// never held during a host callback, a voice load or a thread join.
struct TtsInstance {
  explicit TtsInstance(const char* folder);
  ~TtsInstance();
  TtsInstance(const TtsInstance&) = delete;
  TtsInstance& operator=(const TtsInstance&) = delete;

  std::mutex mutex;
  std::condition_variable state_cond;  // notified at every change of `state`
  uint32_t state = VXTTS_STATE_IDLE;

  int32_t last_async_result = VXTTS_E_STATE;
  std::string message;

  std::string install_folder;
  std::string dicts_folder;
  std::string audio_folder;

  std::string language;        // as the host gave it
  std::string voice_language;  // the locale of the selected voice
  vxtts::VoiceSelection voice;
  std::string phoneme_alphabet = "ipa";
  std::string viseme_alphabet;

  float speed = 100.0f;  // percent, as is pitch
  float pitch = 100.0f;
  float volume = 40.0f;  // 0 to 100
  int32_t sample_rate = 22050;
  int32_t quality_level = 100;
  int32_t responsiveness_level = 0;
  bool text_position_tracking = false;
  bool text_positions_include_markup = false;
  vxtts::PauseLengths pause_lengths;
  // Reduced, moderate and strong emphasis, each pitch, rate and volume.
  std::array<std::array<float, 3>, 3> emphasis_factors{{{1, 1, 1}, {1, 1, 1}, {1, 1, 1}}};
  std::array<float, 19> prosody_levels;  // in the order of prosody_scales
  std::string uri_base;
  uint32_t uri_file_settings = vxtts::uri_reserved;

  vxttsAudioCallback audio_callback = nullptr;
  void* audio_user_data = nullptr;
  vxttsEventCallback event_callback = nullptr;
  void* event_user_data = nullptr;
  uint32_t event_mask = VXTTS_EVENT_FAILURE | VXTTS_EVENT_MARK;

  int32_t debug_level = 0;
  std::FILE* timeacct_log = nullptr;  // the host's
  uint64_t text_length = 0;
  vxtts::TimeCounters time_counters;

  std::vector<vxtts::UserLexiconSlot> user_lexicons;
  std::unique_ptr<vxtts::AudioOutput> audio_output;
  vxtts::ProsodyFactors last_prosody_factors;  // of the markup in force, applied to all audio
  std::unique_ptr<vxtts::VoiceData> voice_data;
};
