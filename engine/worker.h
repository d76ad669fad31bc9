#pragma once

#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <mutex>

namespace vxtts {

enum class WorkerState : uint32_t { failed = 0, created = 1, ready = 2, stopped = 3, working = 4 };

// The base of the long-lived worker threads: a state that the worker and its owner hand back and forth.
// Derived classes start and join the thread, and give the states their meaning. `failed` and `stopped` are
// final. A thread that needs both a worker's lock and the instance's takes the worker's first.
class VXTTSWorker {
 public:
  virtual ~VXTTSWorker() = default;
  VXTTSWorker(const VXTTSWorker&) = delete;
  VXTTSWorker& operator=(const VXTTSWorker&) = delete;

  // False when the worker doesn't run, was in a final state or is now. Wakes the waiting threads when the
  // state changes, or always with `force`.
  bool set_state(WorkerState state, bool force = false);

  // Returns when the worker is in the wanted state or in a final one, and says in which; `failed` when it
  // doesn't run.
  WorkerState wait_for_state(WorkerState wanted);

  // Guards the state and the derived class's shared fields.
  std::unique_lock<std::mutex> lock() { return std::unique_lock(mutex_); }

  // Wakes the waiting threads. The caller usually holds the lock.
  void signal() { condition_.notify_all(); }

  // Waits once for a wake-up and gives the state then; the caller checks its own conditions again.
  WorkerState wait_for_change(std::unique_lock<std::mutex>& lock);

 protected:
  VXTTSWorker() = default;

  // Whether the thread exists. Set just before it is created, and cleared when that fails.
  std::atomic<bool> running_ = false;
  WorkerState state_ = WorkerState::created;

 private:
  std::mutex mutex_;
  std::condition_variable condition_;
};

}  // namespace vxtts
