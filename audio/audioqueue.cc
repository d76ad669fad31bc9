/*
 * Passes blocks of samples from a producer to a consumer and joins neighbouring pieces on the way.
 * `push` first settles the end held back from the previous piece, by merging it into the new one
 * or releasing it, then fades the new end out or holds it back in turn. `cancel` and `finish` end
 * the waiting on both sides. One mutex guards the state and one condition variable serves both
 * directions, hence `notify_all`; the private helpers expect the lock to be held.
 */
#include "audio/audioqueue.h"

#include <algorithm>

namespace vxtts {

void AudioQueue::set_crossfade_window(const std::vector<float>& window) {
  const std::lock_guard lock(mutex_);
  // A held tail was cut to the old window's length; resizing `tail_` now could lose part of it.
  if (held_ > 0) return;
  window_ = window;
  tail_.resize(window.size());
}

void AudioQueue::set_limit(uint64_t samples) {
  const std::lock_guard lock(mutex_);
  limit_ = samples;
  changed_.notify_all();
}

uint64_t AudioQueue::queued_count() const {
  const std::lock_guard lock(mutex_);
  return queued_;
}

bool AudioQueue::set_position(uint64_t position) {
  const std::lock_guard lock(mutex_);
  if (position != position_) {
    position_ = position;
    changed_.notify_all();
  }
  return !cancelled_;
}

void AudioQueue::set_status(int32_t status) {
  const std::lock_guard lock(mutex_);
  status_ = status;
  changed_.notify_all();
}

bool AudioQueue::push(std::unique_ptr<SampleBuffer> piece, bool crossfade, bool fadeout) {
  std::unique_lock lock(mutex_);
  changed_.wait(lock, [&] { return cancelled_ || finished_ || mark_waiters_ > 0 || !is_full(); });
  if (cancelled_ || finished_) return false;

  if (crossfade) {
    merge_tail(*piece);
  } else {
    flush_tail();
  }
  queued_ += piece->size();
  if (fadeout) {
    fade_out(*piece);
  } else {
    hold_tail_back(*piece);
  }
  if (!piece->empty()) {
    append(std::move(piece));
    tail_follows_last_buffer_ = held_ > 0;
  }
  return true;
}

void AudioQueue::finish() {
  const std::lock_guard lock(mutex_);
  if (finished_) return;
  flush_tail();
  finished_ = true;
  changed_.notify_all();
}

bool AudioQueue::wait(uint64_t& position, int32_t& status, bool for_mark) {
  std::unique_lock lock(mutex_);
  if (for_mark) {
    ++mark_waiters_;
    changed_.notify_all();  // the producer may already be asleep on the limit
  }
  // Compared with the caller's copies, so that a change made before the call isn't missed.
  const auto mark_changed = [&] { return position != position_ || status != status_; };
  const auto has_audio = [&] { return !for_mark && !buffers_.empty(); };
  changed_.wait(lock, [&] { return mark_changed() || has_audio() || cancelled_ || finished_; });
  if (for_mark) --mark_waiters_;

  const bool more = mark_changed() || has_audio();
  position = position_;
  status = status_;
  return more;
}

std::unique_ptr<SampleBuffer> AudioQueue::pop() {
  const std::lock_guard lock(mutex_);
  if (buffers_.empty()) return nullptr;
  auto buffer = std::move(buffers_.front());
  buffers_.pop_front();
  taken_ += buffer->size();
  // The block that the tail could be joined to has left the queue, so `flush_tail` must copy the
  // tail instead.
  if (buffers_.empty()) tail_follows_last_buffer_ = false;
  if (!is_full()) changed_.notify_all();
  return buffer;
}

void AudioQueue::cancel() {
  const std::lock_guard lock(mutex_);
  cancelled_ = true;
  changed_.notify_all();
}

// With a window of 100 and a limit of 50, it takes 101 waiting samples to be full.
bool AudioQueue::is_full() const {
  // A tail alone must never block the producer: only the next piece can release it.
  return limit_ > 0 && queued_ - taken_ >= std::max<uint64_t>(window_.size() + 1, limit_);
}

void AudioQueue::append(std::unique_ptr<SampleBuffer> piece) {
  buffers_.push_back(std::move(piece));
  changed_.notify_all();
}

// Fades the piece in, over the tail as far as that reaches. What is left of the tail is dropped.
void AudioQueue::merge_tail(SampleBuffer& piece) {
  int16_t* samples = piece.data();
  const size_t faded = std::min(piece.size(), window_.size());
  const size_t merged = std::min(faded, held_);
  for (size_t i = 0; i < merged; ++i) {
    const float rising = window_[i] * samples[i];
    samples[i] = static_cast<int16_t>((1.0 - window_[i]) * tail_[i] + rising);
  }
  for (size_t i = merged; i < faded; ++i) samples[i] = static_cast<int16_t>(samples[i] * window_[i]);
  // The overlap now counts with the new piece: pieces of 1000 and 800 samples with a fade of 100
  // make 1700.
  queued_ -= held_;
  held_ = 0;
}

void AudioQueue::fade_out(SampleBuffer& piece) const {
  const size_t faded = std::min(piece.size(), window_.size());
  int16_t* samples = piece.data() + piece.size() - faded;
  for (size_t i = 0; i < faded; ++i) {
    // The window runs backwards: weights of 0, 0.5 and 1 multiply the last three samples by 1, 0.5
    // and 0.
    samples[i] = static_cast<int16_t>(samples[i] * window_[window_.size() - 1 - i]);
  }
}

void AudioQueue::hold_tail_back(SampleBuffer& piece) {
  held_ = std::min(piece.size(), window_.size());
  std::copy_n(piece.data() + piece.size() - held_, held_, tail_.begin());
  piece.trim_end(held_);
  tail_follows_last_buffer_ = false;
}

void AudioQueue::flush_tail() {
  if (cancelled_) {
    // Reached through `finish`, since `push` returns early once the queue is cancelled.
    buffers_.clear();
  } else if (held_ > 0 && tail_follows_last_buffer_) {
    // The tail's samples still lie behind the trimmed end of that block, so growing it restores
    // them without a copy.
    buffers_.back()->extend_end(held_);
  } else if (held_ > 0) {
    auto buffer = std::make_unique<SampleBuffer>(held_);
    std::copy_n(tail_.begin(), held_, buffer->data());
    append(std::move(buffer));
  }
  held_ = 0;
}

}  // namespace vxtts
