/*
 * Checks how the worker's states change and how waiting threads learn of it, without starting the
 * worker's own thread. A small subclass sets the running flag by hand and exposes the state, while
 * std::async supplies the second thread where a test needs one to wait or to wake.
 */
#include "engine/worker.h"

#include <gtest/gtest.h>

#include <future>

namespace vxtts {
namespace {

class Worker : public VXTTSWorker {
 public:
  explicit Worker(bool running = true) { running_ = running; }
  WorkerState state() const { return state_; }
};

TEST(Worker, KeepsItsStateWithoutAThread) {
  Worker worker(false);
  EXPECT_FALSE(worker.set_state(WorkerState::ready));
  EXPECT_EQ(worker.state(), WorkerState::created);
  EXPECT_EQ(worker.wait_for_state(WorkerState::created), WorkerState::failed);
}

TEST(Worker, KeepsFinalStates) {
  for (WorkerState final_state : {WorkerState::stopped, WorkerState::failed}) {
    Worker worker;
    EXPECT_TRUE(worker.set_state(WorkerState::ready));
    EXPECT_FALSE(worker.set_state(final_state));
    // Even a forced change must not leave a final state.
    EXPECT_FALSE(worker.set_state(WorkerState::working, true));
    EXPECT_EQ(worker.wait_for_state(WorkerState::ready), final_state);
  }
}

TEST(Worker, WaitingEndsWithTheWantedOrAFinalState) {
  for (WorkerState result : {WorkerState::working, WorkerState::failed}) {
    Worker worker;
    auto waiting =
        std::async(std::launch::async, [&] { return worker.wait_for_state(WorkerState::working); });
    // Passing through ready must not end the wait for working.
    worker.set_state(WorkerState::ready);
    worker.set_state(result);
    EXPECT_EQ(waiting.get(), result);
  }
}

TEST(Worker, ForceWakesWithoutAChange) {
  Worker worker;
  // Taken before the waking thread starts, so that the wake-up cannot come before the wait.
  auto lock = worker.lock();
  auto waking = std::async(std::launch::async, [&] { return worker.set_state(WorkerState::created, true); });
  EXPECT_EQ(worker.wait_for_change(lock), WorkerState::created);
  EXPECT_TRUE(waking.get());
}

}  // namespace
}  // namespace vxtts
