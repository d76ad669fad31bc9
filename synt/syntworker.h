#pragma once

#include <cstdint>
#include <memory>
#include <thread>

#include "engine/worker.h"

namespace vxtts {

class AudioQueue;
class SyntVoice;
struct SyntSentence;

// The synthesis thread of one loaded voice. For each sentence its owner calls `set_sentence`, fills in
// `sentence()`, calls `reset_synthesis_time` and `start_synthesis`, and takes the audio from the queue until
// that ends, which it does after a failure too. Then it cancels the queue and waits until the worker is ready
// again.
class SyntWorker : public VXTTSWorker {
 public:
  // The voice outlives the worker.
  explicit SyntWorker(SyntVoice& voice);
  // Waits for a sentence in progress; cancel its queue to end it early.
  ~SyntWorker() override;

  // False when no thread could be started.
  bool start();

  // Both wait until the worker is ready, and return false when it never will be. The queue outlives the run.
  bool set_sentence(AudioQueue& queue, int32_t word_count);
  bool start_synthesis();

  // Belongs to the owner while the worker is ready.
  SyntSentence& sentence() { return *sentence_; }

  // The time that successful runs took since the last reset, in ticks of 100 ns.
  void reset_synthesis_time();
  uint64_t get_synthesis_time();

 private:
  void run();
  int32_t synthesize();

  SyntVoice& voice_;
  std::unique_ptr<SyntSentence> sentence_;
  AudioQueue* queue_ = nullptr;
  std::thread thread_;
  uint64_t synthesis_time_ = 0;
};

}  // namespace vxtts
