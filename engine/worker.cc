/*
 * Keeps a worker's state under its mutex and wakes waiting threads through one condition variable,
 * so a woken thread has to check what it was woken for.
 */
#include "engine/worker.h"

namespace vxtts {
namespace {

constexpr bool is_final(WorkerState state) {
  return state == WorkerState::failed || state == WorkerState::stopped;
}

}  // namespace

bool VXTTSWorker::set_state(WorkerState state, bool force) {
  if (!running_) return false;
  const auto guard = lock();
  // A final state is never overwritten: a stopped worker that is set to ready stays stopped, and
  // the call returns false.
  const bool may_change = !is_final(state_);
  const bool changes = state_ != state;
  if (may_change) state_ = state;
  if (changes || force) signal();
  return may_change && !is_final(state);
}

WorkerState VXTTSWorker::wait_for_state(WorkerState wanted) {
  if (!running_) return WorkerState::failed;
  auto guard = lock();
  condition_.wait(guard, [&] { return state_ == wanted || is_final(state_); });
  return state_;
}

WorkerState VXTTSWorker::wait_for_change(std::unique_lock<std::mutex>& lock) {
  condition_.wait(lock);
  return state_;
}

}  // namespace vxtts
