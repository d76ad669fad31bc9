#pragma once

#include <cstdint>

namespace vxtts {

class AudioQueue;
class SyntVoice;
struct SyntSentence;

// One run of the synthesiser over one sentence.
struct SyntRunContext {
  SyntRunContext(SyntVoice& voice, SyntSentence& sentence, AudioQueue& queue)
      : voice(voice), sentence(sentence), queue(&queue) {}
  // Finishes the queue, so that its consumer never waits for ever.
  ~SyntRunContext();
  SyntRunContext(const SyntRunContext&) = delete;
  SyntRunContext& operator=(const SyntRunContext&) = delete;

  SyntVoice& voice;
  SyntSentence& sentence;
  AudioQueue* queue;  // null once it is finished

  // How far the output has come.
  int32_t output_frontier = 0;  // the next half-unit to play
  int32_t last_unit = -1;       // played for the half-unit before it
};

// Ends the sentence's audio. The consumer learns of a negative status, unless it cancelled the queue itself.
void finish_run_queue(SyntRunContext& run, int32_t status = 0);

}  // namespace vxtts
