// Speaks one text on the calling thread.
#pragma once

#include <cstdint>
#include <string>

#include "engine/instance.h"
#include "engine/intake.h"
#include "engine/sentence.h"

namespace vxtts {

// The instance's state is "speaking" when the job begins, and idle when it returns; after that the job no
// longer touches the instance, which its host may free at once.
int32_t run_synthesis_job(TtsInstance& instance, const std::string& text, TextFormat format,
                          bool asynchronous);

// What events have told the host last.
struct ReportedState {
  float pitch = 0;  // percent, as are the others
  float rate = 0;
  float volume = 0;
  int32_t emphasis = 0;
};

// Makes the sentence ready for the synthesis thread and starts that. The break level before the sentence
// becomes the one behind it. Throws std::runtime_error.
void prepare_for_synt(TtsInstance& instance, SentenceResult& sentence, int32_t& break_level);

// Delivers the sentence's audio, and each event when the audio has reached it. Returns early after a stop
// request. Throws std::runtime_error when the synthesis fails.
void output_sentence(TtsInstance& instance, SentenceResult& sentence, ReportedState& reported);

}  // namespace vxtts
