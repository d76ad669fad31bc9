// Turns normalised speech text into sentences of words and events, on the presegmenter thread.
#pragma once

#include <cstdint>
#include <functional>
#include <list>
#include <memory>
#include <string>

#include "engine/instance.h"
#include "engine/sentence.h"
#include "util/speechtext.h"

namespace vxtts {

class LexiconEntry;

// Text is added piece by piece; each finished sentence goes to `deliver`. A word, and a sentence, may go on
// from one piece to the next.
class SentenceBuilder {
 public:
  using Deliver = std::function<void(std::unique_ptr<SentenceResult>)>;

  // The instance outlives the builder and has a loaded voice whenever text is added.
  SentenceBuilder(TtsInstance& instance, std::string base_uri, Deliver deliver);

  // Takes over what the host may have changed since the last piece.
  void update_settings();

  void add(const Speechtext& piece);

  // Ends the last word and delivers the last sentence.
  void finish();

 private:
  // The scope of markup, by its number, that is in force, and the last one that was dealt with.
  struct Scope {
    uint32_t number = 0;
    uint32_t handled = 0;
  };

  struct Word {
    std::string text;
    int32_t graphemes = 0;
    SourceRange source;
    std::string tags;              // in force at the first grapheme, as are
    std::string voice_parameters;  // these
  };

  void on_text(std::string_view text);
  void on_text_attrs(const SpeechtextTextAttrs& attrs);
  void on_event(const SpeechtextAttrs& attrs);

  void on_character(char16_t character, std::string_view bytes, bool& source_merged);
  void on_punctuation(char16_t character);
  void append_to_word(std::string_view bytes, bool& source_merged);

  void begin_audio(const SpeechtextTextAttrs& attrs);
  void begin_transcription(const SpeechtextTextAttrs& attrs);
  void report_transcription_problems(const std::list<std::string>& problems);

  void finish_word();
  void add_word(SentenceWord word);
  void end_sentence();
  void flush_sentence();
  bool break_up_overlong_sentence();

  SentenceEvent& add_event(SentenceEvent event);
  void add_break(int32_t strength, float time, SourceRange source);
  void add_markup_break(const SpeechtextBreak& attrs);
  void trace_break(const SentenceEvent& event) const;
  void add_prosody_event(const SpeechtextProsody& prosody, const std::string& emphasis);
  void add_failure(uint32_t category, int32_t code, int32_t argument, std::string message);

  TtsInstance& instance_;
  const std::string base_uri_;
  const Deliver deliver_;
  int32_t debug_level_ = 0;
  std::string audio_folder_;
  PauseLengths pauses_;

  // In force at the current place of the text.
  SpeechtextProsody prosody_;
  std::string emphasis_;
  SourceRange source_;
  std::string word_tags_;
  std::string voice_parameters_;
  uint32_t token_ = 0;  // inside a token the text is one word
  Scope audio_;
  bool audio_queued_ = false;  // the scope's sound plays in place of its text
  Scope transcription_;
  bool transcription_valid_ = false;  // it is spoken in place of its text

  std::string pending_bytes_;  // of a character that the end of a run has cut off
  Word word_;
  std::list<SentenceWord> words_;
  std::list<SentenceEvent> events_;
};

}  // namespace vxtts
