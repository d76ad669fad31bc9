// The voices and languages that the engine knows, and the search for one that is installed.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace vxtts {

struct CatalogueVoice {
  const char* aliases;  // separated by commas; the first names the voice and its files
  char gender;          // 'f' or 'm'
  const char* locale;
  int32_t variant;

  std::string name() const;
};

// "EN-us " becomes "en_us".
std::string normalize_language_code(std::string_view code);

// "male", "female", "neutral" or "", by the first letter of a word.
std::string gender_word(std::string_view gender);

enum class LanguageMatch { exact, prefix };

// The format version that the databases of a language must have; -1 when the language isn't supported.
int32_t supported_language_version(std::string_view code, LanguageMatch match);

enum VoiceSearchFlags : uint32_t {
  language_required = 0x01,
  gender_required = 0x10,
  name_required = 0x20,
  presence_only = 0x100,  // any acceptable voice will do
};

struct FoundVoice {
  int32_t status;  // 0, or VXTTS_E_LANGUAGE_NOT_INSTALLED or VXTTS_E_VOICE_NOT_INSTALLED
  const CatalogueVoice* voice = nullptr;  // null unless the status is 0
  std::string locale;                     // of the voice; empty when the language did not match
};

// A voice is installed when its database lies in the folder. Diagnostics go to stderr from debug level 2 on.
FoundVoice find_voice(const std::string& dicts_folder, int32_t debug_level, std::string_view name,
                      std::string_view gender, std::string_view language, uint32_t flags);

}  // namespace vxtts
