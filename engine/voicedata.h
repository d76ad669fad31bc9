// The loaded data of one voice: everything between a text and its samples.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "phonemizer/phonememap.h"

struct TtsInstance;

namespace vxtts {

class normalizer_general;
class disambiguator_general;
class ttsdictdb;
class SyntVoice;
class SyntWorker;

struct VoiceData {
  VoiceData();
  ~VoiceData();

  std::string name;      // empty when nothing is loaded
  std::string language;  // the locale of the data
  std::string gender;
  std::string phoneme_alphabet;
  // The synthesis worker has a thread that reads the voice, so it goes first.
  std::unique_ptr<SyntVoice> synt_voice;
  std::unique_ptr<SyntWorker> synt_worker;
  std::unique_ptr<ttsdictdb> language_db;
  std::unique_ptr<disambiguator_general> disambiguator;
  std::unique_ptr<normalizer_general> normalizer;
  PhonemeMap alphabet_map;
  std::string error;  // why the last load failed

  // Releases everything but the alphabet map and the error.
  void reset();

  // The versions that the data's makers gave them; 0 when nothing is loaded.
  uint32_t language_version() const;
  uint32_t voice_version() const;
};

struct VoiceLoadRequest {
  std::string dicts_folder;
  std::string audio_folder;
  std::string locale;
  std::string voice_name;
  std::string gender;
  std::string phoneme_alphabet;
  int32_t quality_level = 100;
  int32_t responsiveness_level = 0;
};

// Returns a status; on failure the data are reset and `error` says why. Data of another version are refused,
// unless `version_ok` is given: it then tells whether the version is right.
int32_t load_voice(VoiceData& data, const VoiceLoadRequest& request, bool* version_ok);

// For the job thread: puts another voice in the place of the loaded one. With `lenient`, data of another
// version load too. On failure the loaded voice stays and `error` says why.
int32_t switch_voice(TtsInstance& instance, const VoiceLoadRequest& request, bool lenient,
                     std::string& error);

// Loads the instance's selected voice and installs it if the instance is still idle and the selection the
// same.
int32_t prepare_voice(TtsInstance& instance);

}  // namespace vxtts
