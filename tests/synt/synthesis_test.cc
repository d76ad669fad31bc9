/*
 * Runs whole sentences through synthesis with a small computed voice, once by way of the worker
 * and otherwise by calling the synthesis directly. The audio queue links both sides: synthesis
 * fills it, and take_all() empties it until the queue reports its end, along with the status and
 * the number of words spoken. The tests then compare the sound with the sentence's targets and the
 * played units with its phones.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <thread>

#include "audio/audioqueue.h"
#include "synt/synthesizesentence.h"
#include "synt/syntruncontext.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/syntworker.h"
#include "tests/testing/handmadevoice.h"
#include "tests/testing/minivoice.h"

namespace vxtts {
namespace {

constexpr int32_t HH = 237, AX = 210, L = 241, OW = 216;

struct Spoken {
  std::vector<int16_t> samples;
  int32_t status = 0;
  uint64_t words = 0;
};

// Takes the blocks that are ready, then waits for more. The loop ends when wait() returns false,
// and by then it has filled in the final word count and status.
Spoken take_all(AudioQueue& queue) {
  Spoken spoken;
  do {
    while (const auto block = queue.pop())
      spoken.samples.insert(spoken.samples.end(), block->data(), block->data() + block->size());
  } while (queue.wait(spoken.words, spoken.status, false));
  return spoken;
}

class SynthesisTest : public testing::Test {
 protected:
  // The voice files are made once for all tests of the suite, while each test loads its own
  // `voice` from them and may change its settings freely.
  static void SetUpTestSuite() { files_ = new MiniVoice; }
  static void TearDownTestSuite() { delete files_; }

  SynthesisTest() : voice(files_->folder()) {
    // GoogleTest's ASSERT macros cannot be used in a constructor, so a failed load throws.
    if (voice.load(files_->name()) != 0) throw std::runtime_error("no voice");
  }

  static MiniVoice* files_;
  SyntVoice voice;
};
MiniVoice* SynthesisTest::files_;

// The 99 inside a word is no phone and gets no target: the first word has four phones.
const std::vector<TestWord> hello_hello = {{{HH, AX, 99, L, OW}, 3}, {{HH, AX, 99, L, OW}}, {{L, OW}, 5}};

TEST_F(SynthesisTest, SpeaksASentence) {
  for (const int responsiveness : {0, 100}) {
    for (const int quality : {10, 100}) {
      SCOPED_TRACE(testing::Message() << responsiveness << " " << quality);
      SyntWorker worker(voice);
      ASSERT_TRUE(worker.start());
      AudioQueue queue;
      ASSERT_TRUE(worker.set_sentence(queue, 3));
      voice.set_quality(quality);
      voice.set_responsiveness(responsiveness);
      fill_sentence(worker.sentence(), hello_hello);
      worker.reset_synthesis_time();
      ASSERT_TRUE(worker.start_synthesis());
      const Spoken spoken = take_all(queue);
      EXPECT_EQ(spoken.status, 0);
      EXPECT_EQ(spoken.words, 3u);
      const double seconds = spoken.samples.size() / 48000.0;
      EXPECT_GT(seconds, 0.5);
      EXPECT_LT(seconds, 2.0);
      double energy = 0;
      for (const double sample : spoken.samples) energy += sample * sample;
      // The root mean square tells real sound from silence of the right length.
      EXPECT_GT(std::sqrt(energy / spoken.samples.size()), 500);

      // The end of the queue does not mean that the worker is done. It has to be ready before its
      // time and targets are read here, and before the queue, declared after the worker, is
      // destroyed first.
      ASSERT_EQ(worker.wait_for_state(WorkerState::ready), WorkerState::ready);
      EXPECT_GT(worker.get_synthesis_time(), 0u);
      int64_t position = 0;
      for (const SyntTarget& phone : worker.sentence().targets) {
        // The targets must follow each other without a gap, each longer than 1000 samples, and
        // together cover the audio to within 2 samples.
        EXPECT_EQ(phone.outStart, position);
        EXPECT_GT(phone.outEnd, position + 1000);
        position = phone.outEnd;
      }
      EXPECT_NEAR(position, spoken.samples.size(), 2);
    }
  }
}

// Inside a word the computed voice has a recording of every border between two phones.
TEST_F(SynthesisTest, TakesTheBordersInsideWordsFromOneRecording) {
  for (const int level : {10, 100}) {
    voice.set_quality(level);
    voice.set_responsiveness(level);
    SyntSentence sentence(2);
    fill_sentence(sentence, {{{HH, AX, 99, L, OW}}, {{L, AX, L, OW}, 5}});
    AudioQueue queue;
    // The sound is of no interest here, but the queue is emptied while this thread synthesizes.
    std::thread consumer([&] { take_all(queue); });
    {
      SyntRunContext run(voice, sentence, queue);
      EXPECT_EQ(synthesize_sentence(run), 0);
      // Eight phones with two units each.
      ASSERT_EQ(run.played.size(), 16u);
      // An odd index is the second half of a phone, and the next index is the first half of the
      // phone after it. Index 7 is left out because it lies between the two words. Border 5
      // belongs to target 5 / 2 = 2, the L of the first word.
      for (const size_t border : {1, 3, 5, 9, 11, 13}) {
        // Neighbouring unit numbers mean that the recording runs on across the border.
        EXPECT_EQ(run.played[border + 1], run.played[border] + 1) << level << " " << border;
        EXPECT_EQ(voice.unit(run.played[border]).phone, sentence.targets[border / 2].keptPhone);
      }
    }
    consumer.join();
  }
}

// Neither an empty word nor one holding just 99 gives sound, yet both are counted as spoken, so a
// consumer that follows the words reaches the end.
TEST_F(SynthesisTest, EndsWordsWithoutPhones) {
  SyntSentence sentence(2);
  fill_sentence(sentence, {{{}}, {{99}}});
  AudioQueue queue;
  {
    SyntRunContext run(voice, sentence, queue);
    EXPECT_EQ(synthesize_sentence(run), 0);
  }
  const Spoken spoken = take_all(queue);
  EXPECT_TRUE(spoken.samples.empty());
  EXPECT_EQ(spoken.words, 2u);
}

TEST_F(SynthesisTest, StopsWhenTheQueueIsCancelled) {
  SyntSentence sentence(3);
  fill_sentence(sentence, hello_hello);
  AudioQueue queue;
  // Cancelled before synthesis begins, so no consumer is needed and the call has to return with
  // this status by itself.
  queue.cancel();
  SyntRunContext run(voice, sentence, queue);
  EXPECT_EQ(synthesize_sentence(run), queue_cancelled);
}

}  // namespace
}  // namespace vxtts
