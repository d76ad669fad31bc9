// A prepared sentence on its way from the presegmenter thread to the job thread: its words, and the events
// between and inside them.
#pragma once

#include <cstdint>
#include <list>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "audio/audioqueue.h"
#include "engine/pauses.h"
#include "phonemizer/phoneme.h"
#include "synt/phonemegraph.h"

namespace vxtts {

class VoiceAudio;

// A range of bytes of the host's text; -1 when there is none.
struct SourceRange {
  int32_t from = -1;
  int32_t to = -1;

  bool known() const { return from >= 0; }
  // The smallest range that holds both. An empty range changes nothing, unless there is no other.
  void merge(const SourceRange& other);
};

struct SentenceWord {
  std::string text;
  int32_t graphemes = 0;
  std::string tags;  // of the lexicon entry, "/NN/SG/"
  PhonemeGraph pronunciation;
  bool function_word = false;
  bool question = false;  // a question mark follows
  ProsodyFlag prosody_flag = ProsodyFlag::unknown;
  int32_t break_after = break_unspecified;
  int32_t emphasis = 0;  // as the synthesiser counts it: 0 unset, 1 none, 2 reduced, 3 moderate, 4 strong
  SourceRange source;
  uint32_t transcription = 0;  // the number of the markup's transcription that gave the word
  std::string voice_parameters;
};

struct SentenceEvent {
  enum class Type { mark, pause, prosody, audio, word, phoneme, viseme, emphasis, failure };
  enum class Origin { none, automatic, markup };

  explicit SentenceEvent(Type type, Origin origin = Origin::none, int32_t word = 0)
      : type(type), origin(origin), word(word) {}

  Type type;
  Origin origin;

  // The place: a word (the count of words for the place after the last one), and a phoneme and grapheme in
  // it.
  int32_t word;
  int32_t phoneme = 0;
  int32_t grapheme = 0;
  SourceRange source;

  std::string name;  // of a mark

  int32_t strength = break_unspecified;  // of a break
  float time = 0;                        // of a break, in seconds; negative when not given
  bool stretchable = false;              // a break whose length follows the speaking rate

  // Factors of prosody and audio.
  float pitch = 1;
  float rate = 1;
  float volume = 1;
  std::string contour;
  float duration = 0;
  std::string range;

  std::shared_ptr<VoiceAudio> audio;

  // Of a viseme: the name of the mapping and the symbols it gives.
  std::string viseme_alphabet;
  std::string viseme1;  // either may be empty
  std::string viseme2;

  int32_t emphasis_level = 0;

  // Of a failure.
  uint32_t category = 0;
  int32_t code = 0;
  int32_t argument = 0;
  std::string message;
};

const char* event_type_name(SentenceEvent::Type type);
const char* event_origin_name(SentenceEvent::Origin origin);

struct SentenceResult {
  std::list<SentenceWord> words;
  std::list<SentenceEvent> events;
  std::vector<PhonemeList> phonemes;  // of each word; the job thread fills them
  AudioQueue audio;
};

// Gives every event its place on a phoneme; events behind their word go to the start of the next.
void place_events_on_words(const std::list<SentenceWord>& words, std::list<SentenceEvent>& events,
                           int32_t debug_level);

// Leaves one break at each place, with its strength and length settled.
void deduplicate_breaks(std::list<SentenceEvent>& events, const PauseLengths& pauses, int32_t debug_level);

}  // namespace vxtts
