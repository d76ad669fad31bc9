#pragma once

#include <condition_variable>
#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <vector>

#include "audio/samplebuffer.h"

namespace vxtts {

// The way of one sentence's audio from the synthesis thread, the only producer, to the job thread, the only
// consumer. Beside the samples it carries a mark: how many words are complete, and a status.
class AudioQueue {
 public:
  AudioQueue() = default;
  AudioQueue(const AudioQueue&) = delete;
  AudioQueue& operator=(const AudioQueue&) = delete;

  // ---- Producer ----

  // The weights of cross-fades, rising from 0 to 1. Without effect while the end of a piece is held back for
  // the next cross-fade.
  void set_crossfade_window(const std::vector<float>& window);

  // `push` waits while so many samples are not yet taken; 0 lifts the limit.
  void set_limit(uint64_t samples);

  // The samples entered so far, each cross-fade counted once.
  uint64_t queued_count() const;

  // The words that are complete. False when the queue is cancelled.
  bool set_position(uint64_t position);

  // The code of a failed synthesis, negative; to be set before `finish`.
  void set_status(int32_t status);

  // Fades the piece into the one before it, or lets it fade out at its end. False when the queue is cancelled
  // or finished and the piece was dropped.
  bool push(std::unique_ptr<SampleBuffer> piece, bool crossfade, bool fadeout);

  // No more pieces follow. May be called again.
  void finish();

  // ---- Consumer ----

  // Waits until there is audio, or the mark differs from the caller's copies, which it then updates. With
  // `for_mark` only the mark counts, and the limit is lifted meanwhile so that the producer can reach it.
  // False when nothing more will come.
  bool wait(uint64_t& position, int32_t& status, bool for_mark);

  // The next block, or null when none is ready.
  std::unique_ptr<SampleBuffer> pop();

  // Tells the producer to stop. May be called again.
  void cancel();

 private:
  bool is_full() const;
  void append(std::unique_ptr<SampleBuffer> piece);
  void merge_tail(SampleBuffer& piece);
  void fade_out(SampleBuffer& piece) const;
  void hold_tail_back(SampleBuffer& piece);
  void flush_tail();

  mutable std::mutex mutex_;
  std::condition_variable changed_;
  std::deque<std::unique_ptr<SampleBuffer>> buffers_;
  std::vector<float> window_;
  std::vector<int16_t> tail_;  // the end of the last piece, held back for a cross-fade
  size_t held_ = 0;
  bool tail_follows_last_buffer_ = false;
  uint64_t queued_ = 0;  // with the tail
  uint64_t taken_ = 0;
  uint64_t limit_ = 0;
  uint64_t position_ = 0;
  int32_t status_ = 0;
  int mark_waiters_ = 0;
  bool cancelled_ = false;
  bool finished_ = false;
};

}  // namespace vxtts
