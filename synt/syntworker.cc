/*
 * Runs sentence synthesis on a thread of its own, handing over between owner and thread through
 * the worker states. The thread announces that it is ready, sleeps until the owner sets it
 * working, synthesises into the queue and then announces itself ready again. The sentence and
 * queue pointers have no lock; waiting for the ready state is what keeps both sides from using
 * them at once.
 */
#include "synt/syntworker.h"

#include <algorithm>
#include <system_error>

#include "audio/audioqueue.h"
#include "synt/synthesizesentence.h"
#include "synt/syntruncontext.h"
#include "synt/syntsentence.h"
#include "util/platform.h"

namespace vxtts {

SyntWorker::SyntWorker(SyntVoice& voice) : voice_(voice), sentence_(std::make_unique<SyntSentence>()) {}

SyntWorker::~SyntWorker() {
  if (!thread_.joinable()) return;
  set_state(WorkerState::stopped, true);
  thread_.join();
}

bool SyntWorker::start() {
  if (running_) return true;
  running_ = true;
  try {
    thread_ = std::thread(&SyntWorker::run, this);
  } catch (const std::system_error&) {
    running_ = false;
  }
  return running_;
}

bool SyntWorker::set_sentence(AudioQueue& queue, int32_t word_count) {
  if (wait_for_state(WorkerState::ready) != WorkerState::ready) return false;
  queue_ = &queue;
  sentence_ = std::make_unique<SyntSentence>(word_count);
  return true;
}

bool SyntWorker::start_synthesis() {
  return wait_for_state(WorkerState::ready) == WorkerState::ready && set_state(WorkerState::working);
}

void SyntWorker::reset_synthesis_time() {
  const auto guard = lock();
  synthesis_time_ = 0;
}

uint64_t SyntWorker::get_synthesis_time() {
  const auto guard = lock();
  return synthesis_time_;
}

void SyntWorker::run() {
  while (set_state(WorkerState::ready) && wait_for_state(WorkerState::working) == WorkerState::working) {
    const int64_t start = wall_clock_ticks();
    // A failed run adds no time, but `continue` still evaluates the loop condition, which makes
    // the worker ready again.
    if (synthesize() != 0) continue;
    const auto guard = lock();
    synthesis_time_ += std::max<int64_t>(wall_clock_ticks() - start, 0);
  }
}

int32_t SyntWorker::synthesize() {
  SyntRunContext run(voice_, *sentence_, *queue_);
  int32_t status;
  try {
    status = synthesize_sentence(run);
  } catch (...) {
    // An exception leaving the thread's function would end the process, so it becomes a status,
    // and the queue is finished either way.
    status = synthesis_exception;
  }
  finish_run_queue(run, status);
  return status;
}

}  // namespace vxtts
