#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace vxtts {

class AudioQueue;
class SyntVoice;
struct SyntSentence;

// One run of the synthesiser over one sentence: what the output stage has to remember between its calls.
// Half-units are counted from 0; phone k has the half-units 2k and 2k + 1.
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

  std::vector<int32_t> unit_end_positions;  // output samples at the end of each half-unit
  std::vector<int32_t> phone_ids;           // of the phones copied so far
  std::vector<int32_t> chosen_units;        // of the half-units copied so far
  size_t copy_frontier = 0;                 // the next half-unit to copy
  size_t output_frontier = 0;               // the next half-unit to play
};

// Ends the sentence's audio, with a negative status when the synthesis failed.
void finish_run_queue(SyntRunContext& run, int32_t status = 0);

}  // namespace vxtts
