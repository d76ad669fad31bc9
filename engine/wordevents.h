// The events that every word brings, without any markup: of the word itself, its emphasis and its visemes.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/sentence.h"

namespace vxtts {

class ttsdictdb;

inline bool is_phone(const PhonemeRecord& phoneme) {
  return phoneme.id > last_boundary;
}

struct VisemeMap {
  const ttsdictdb& language_db;
  const std::string& alphabet;

  // The symbols for a phoneme and for the stress of its syllable; nothing when the phoneme is passed over.
  std::optional<SentenceEvent> event(int32_t phoneme, int32_t stress) const;
};

// Puts those that are wanted (a mask of VXTTS_EVENT_) among the sentence's events.
void add_word_events(SentenceResult& sentence, uint32_t wanted, const VisemeMap& visemes,
                     int32_t debug_level);

}  // namespace vxtts
