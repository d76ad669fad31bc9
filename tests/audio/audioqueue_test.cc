/*
 * Drives an AudioQueue through pushes, pops and both ways of ending it, first on one thread and
 * then with a separate producer. A window of three gains makes the queue hold back the last three
 * samples, because only the next push tells whether they are mixed with new ones or passed on
 * unchanged. finish() releases what is held back, while cancel() discards what is queued. In the
 * threaded tests the producer pushes while the test's own thread waits and pops.
 */
#include "audio/audioqueue.h"

#include <gmock/gmock.h>

#include <numeric>
#include <thread>

namespace vxtts {
namespace {

using testing::ElementsAre;
using Samples = std::vector<int16_t>;

std::unique_ptr<SampleBuffer> piece(const Samples& samples) {
  auto buffer = std::make_unique<SampleBuffer>(samples.size());
  std::copy(samples.begin(), samples.end(), buffer->data());
  return buffer;
}

// Relies on pop() returning null instead of blocking when nothing is ready, since most callers
// push on the same thread. Samples still held back are not included.
Samples take_all(AudioQueue& queue) {
  Samples all;
  while (const auto buffer = queue.pop())
    all.insert(all.end(), buffer->data(), buffer->data() + buffer->size());
  return all;
}

class AudioQueueTest : public testing::Test {
 protected:
  AudioQueueTest() { queue.set_crossfade_window({0.25f, 0.5f, 0.75f}); }
  AudioQueue queue;
};

TEST_F(AudioQueueTest, JoinsPieces) {
  struct Join {
    const char* what;
    Samples first, second;
    bool crossfade, fadeout;
    Samples joined;
  };
  // The new sample is weighted by the gain and the old one by the remainder: 100 * 0.75 + 200 *
  // 0.25 = 125. Where fewer than three samples were held back, the missing ones count as silence,
  // so 200 * 0.5 gives 100. Held-back samples beyond the end of a shorter second piece are
  // dropped. Fading out applies 0.75, 0.5 and 0.25 to the last three samples; a piece of two gets
  // only 0.75 and 0.5.
  const Join joins[] = {
      {"plain", {1, 2, 3, 4, 5}, {6, 7, 8, 9}, false, false, {1, 2, 3, 4, 5, 6, 7, 8, 9}},
      {"faded over the end of the first",
       {80, 100, 100, 100},
       {200, 200, 200, 40},
       true,
       false,
       {80, 125, 150, 175, 40}},
      {"a first piece that was held back whole",
       {100},
       {200, 200, 200, 40},
       true,
       false,
       {125, 100, 150, 40}},
      {"a second piece shorter than what was held back", {100, 100, 100}, {200}, true, false, {125}},
      {"negative samples, towards zero", {-1, -1, -1}, {-2, -2, -2}, true, false, {-1, -1, -1}},
      {"fading out", {1}, {100, 100, 100, 100}, false, true, {1, 100, 75, 50, 25}},
      {"fading out a short piece", {1}, {100, 100}, false, true, {1, 75, 50}},
  };
  for (const Join& join : joins) {
    SCOPED_TRACE(join.what);
    // Each row needs a new queue, because a finished one refuses further pushes.
    AudioQueue queue;
    queue.set_crossfade_window({0.25f, 0.5f, 0.75f});
    EXPECT_TRUE(queue.push(piece(join.first), false, false));
    EXPECT_TRUE(queue.push(piece(join.second), join.crossfade, join.fadeout));
    // Checked before finish(), so the count has to include the samples still held back.
    EXPECT_EQ(queue.queued_count(), join.joined.size());
    queue.finish();
    EXPECT_EQ(take_all(queue), join.joined);
  }
}

TEST_F(AudioQueueTest, ReleasesTheHeldBackEndAfterItsBlockWasTaken) {
  queue.push(piece({1, 2, 3, 4, 5}), false, false);
  EXPECT_THAT(take_all(queue), ElementsAre(1, 2));
  queue.push(piece({6, 7, 8, 9}), false, false);
  EXPECT_THAT(take_all(queue), ElementsAre(3, 4, 5, 6));
  queue.finish();
  EXPECT_THAT(take_all(queue), ElementsAre(7, 8, 9));
}

TEST_F(AudioQueueTest, KeepsTheWindowWhileSamplesAreHeldBack) {
  queue.push(piece({8, 8, 8}), false, false);
  queue.set_crossfade_window({});
  // If the empty window had taken effect at once, nothing would be held back and all six samples
  // would come out.
  queue.push(piece({8, 8, 8}), false, false);
  EXPECT_THAT(take_all(queue), ElementsAre(8, 8, 8));
}

TEST_F(AudioQueueTest, EndsByFinishOrCancel) {
  uint64_t position = 0;
  int32_t status = 0;
  queue.push(piece({1, 2, 3, 4}), false, false);
  queue.set_status(-110);
  queue.finish();
  EXPECT_FALSE(queue.push(piece({5}), false, false));
  // After finish() the wait still succeeds as long as samples are left; it fails once they have
  // been taken.
  EXPECT_TRUE(queue.wait(position, status, false));
  EXPECT_EQ(status, -110);
  EXPECT_EQ(take_all(queue).size(), 4u);
  EXPECT_FALSE(queue.wait(position, status, false));

  AudioQueue cancelled;
  cancelled.push(piece({1, 2, 3, 4}), false, false);
  cancelled.cancel();
  EXPECT_FALSE(cancelled.set_position(1));
  EXPECT_FALSE(cancelled.push(piece({5}), false, false));
  cancelled.finish();
  EXPECT_EQ(cancelled.pop(), nullptr);
}

// The consumer wants a word whose audio lies beyond the limit: the producer must get there although nobody
// takes samples.
TEST_F(AudioQueueTest, WaitingForAWordLiftsTheLimit) {
  constexpr uint64_t words = 2000;
  queue.set_limit(4);
  std::thread producer([&] {
    for (uint64_t word = 1; word <= words; ++word) {
      queue.push(piece({1, 2, 3, 4, 5}), word % 2 == 0, word % 3 == 0);
      queue.set_position(word);
    }
    queue.finish();
  });
  uint64_t position = 0;
  int32_t status = 0;
  uint64_t taken = 0;
  // The last step asks for word 2002, which is capped at 2000. Taking at most three buffers per
  // step lets a backlog build up.
  for (uint64_t wanted = 7; position < words; wanted += 7) {
    while (position < std::min(wanted, words)) ASSERT_TRUE(queue.wait(position, status, true));
    for (int i = 0; i < 3; ++i) {
      if (const auto buffer = queue.pop()) taken += buffer->size();
    }
  }
  while (queue.wait(position, status, false)) taken += take_all(queue).size();
  producer.join();
  // queued_count() is a running total that pop() does not lower, so it must equal everything
  // taken.
  EXPECT_EQ(taken, queue.queued_count());
}

TEST_F(AudioQueueTest, LimitHoldsTheProducerBack) {
  queue.set_limit(1000);
  std::thread producer([&] {
    while (queue.push(piece(Samples(100)), false, false)) {
    }
  });
  uint64_t position = 0;
  int32_t status = 0;
  for (int i = 0; i < 500; ++i) {
    ASSERT_TRUE(queue.wait(position, status, false));
    // Before round i, i buffers have been popped, so the total may grow by 100 per round; in round
    // 0 it must stay below 1200.
    EXPECT_LT(queue.queued_count(), 100u * (i + 1) + 1100);
    queue.pop();
  }
  // Must come before join(): only a cancelled queue makes push() return false and ends the
  // producer's loop.
  queue.cancel();
  producer.join();
}

}  // namespace
}  // namespace vxtts
