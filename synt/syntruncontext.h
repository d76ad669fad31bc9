#pragma once

#include <cstdint>
#include <vector>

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

  std::vector<int32_t> played;  // a unit for each half-unit that was output
};

// Ends the sentence's audio. The consumer learns of a negative status, unless it cancelled the queue itself.
void finish_run_queue(SyntRunContext& run, int32_t status = 0);

}  // namespace vxtts
