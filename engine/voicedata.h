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

  std::string name;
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

  // The versions that the data's makers gave them.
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

// Loads into new data, which are of no use after a failure: a status, and why it failed. Data of another
// version are refused; where they may load all the same, `version_ok` is given and tells whether the version
// is right.
int32_t load_voice(VoiceData& data, const VoiceLoadRequest& request, bool* version_ok, std::string& error);

// For the job thread: puts another voice in the place of the loaded one. With `lenient`, data of another
// version load too, with a warning. On failure the loaded voice stays and `error` says why.
int32_t switch_voice(TtsInstance& instance, const VoiceLoadRequest& request, bool lenient,
                     std::string& error);

// Loads the instance's selected voice and installs it if the instance is still idle and the selection the
// same.
int32_t prepare_voice(TtsInstance& instance);

}  // namespace vxtts
