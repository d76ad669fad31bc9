/*
 * Checks how a chosen path of recorded units is grouped into stretches of samples to play, and
 * that a recording which ends too soon is reported through the audio queue. The voice is made by
 * hand with known unit lengths, so each expected border can be worked out from an offset. A
 * sentence is filled first, then its targets are computed, and only then is a run context made
 * from it.
 */
#include "synt/playbacksegments.h"

#include <gtest/gtest.h>

#include <cmath>

#include "audio/audioqueue.h"
#include "synt/synthesizesentence.h"
#include "synt/syntruncontext.h"
#include "synt/unitoutput.h"
#include "tests/testing/handmadevoice.h"

namespace vxtts {
namespace {

constexpr int32_t P = 201, closure = 202;

// Unit k lies from 1000 x k to 1000 x (k + 1), but unit 5 reaches to 8000 and those behind it follow.
std::vector<SyntUnit> test_units() {
  std::vector<SyntUnit> units(12, unit_of(P));
  units[5].phone = closure;
  units[5].length = 3000;
  // This edge makes the lead-in row start early: 441 samples at 22050 Hz are 960 at 48000 Hz, the
  // amount taken off at(10000) there.
  units[8].edgeKind = 1;
  units[8].innerMark = 441;
  return units;
}

// The sample of an offset from unit 0.
int64_t at(int offset) {
  // Converts from the recording's 22050 Hz to the 48000 Hz of the output and rounds to the nearest
  // sample.
  return std::llrint((HandMadeVoice::first_sample + offset) * 48000 / 22050.0);
}

class PlaybackSegmentsTest : public testing::Test {
 protected:
  PlaybackSegmentsTest() : made_(test_units(), {{{1002}, {closure}}}) {}

  HandMadeVoice made_;
};

// A path has two units per phone, one for each half. In the join inside a phone, {2, 6} plays unit
// 2 from 2000 to 2500 and unit 6 from 8500 to 9000.
TEST_F(PlaybackSegmentsTest, GroupsUnitsThatFollowEachOther) {
  // A crossfaded segment starts this many samples early, 5 ms at 48000 Hz. Dips count from the
  // segment start, so they grow by the same amount.
  constexpr int64_t overlap = 240;
  struct Case {
    const char* what;
    std::vector<TestWord> words;
    std::vector<int32_t> played, path;
    std::vector<PlaybackSegment> segments;  // with the sample behind the last one for the count
  };
  const Case cases[] = {
      {"one run of records", {{{P, P, P}, 5}}, {}, {2, 2, 3, 3, 4, 4}, {{at(2000), at(5000), false, true}}},
      {"a join between phones",
       {{{P, P}}},
       {},
       {2, 2, 6, 6},
       {{at(2000), at(3000)}, {at(8000) - overlap, at(9000), true}}},
      {"a join inside a phone",
       {{{P}, 3}},
       {},
       {2, 6},
       {{at(2000), at(2500)}, {at(8500) - overlap, at(9000), true, true}}},
      {"a join after a break",
       {{{P}, 3}, {{P}}},
       {},
       {2, 2, 6, 6},
       {{at(2000), at(3000), false, true}, {at(8000), at(9000)}}},
      {"going on with the next window", {{{P, P}}}, {2, 2}, {2, 2, 3, 3}, {{at(3000) + 1, at(4000) + 1}}},
      {"a join between windows",
       {{{P, P}}},
       {2, 2},
       {2, 2, 7, 7},
       {{at(9000) + 1 - overlap, at(10000) + 1, true}}},
      {"a lead-in", {{{P, P}}}, {}, {7, 7, 8, 8}, {{at(9000), at(10000)}, {at(10000) - 960, at(11000)}}},
      {"closures",
       {{{closure, closure, P}}},
       {},
       {5, 5, 5, 3, 4, 4},
       {{at(5000), at(8000), false, false, at(6500) - at(5000)},
        {at(5000) - overlap, at(6500), true, false, at(6500) - at(5000) + overlap, at(6500) - at(5000)},
        {at(3500) - overlap, at(5000), true}}},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    SyntSentence sentence(static_cast<int32_t>(c.words.size()));
    fill_sentence(sentence, c.words);
    compute_synt_targets(made_.voice, sentence);
    AudioQueue queue;
    SyntRunContext run(made_.voice, sentence, queue);
    // Units already played come first in the path and yield no segment again. The window before
    // ended on at(3000), so the next one begins one sample later.
    run.played = c.played;
    const auto segments = build_playback_segments(run, c.path, static_cast<int32_t>(c.path.size()) - 1, 0);
    ASSERT_EQ(segments.size(), c.segments.size());
    for (size_t i = 0; i < segments.size(); ++i) {
      const PlaybackSegment &segment = segments[i], &expected = c.segments[i];
      EXPECT_EQ(segment.start, expected.start) << i;
      // The table holds a border here, not a count: a segment's count is one more than the
      // distance from its start to that border.
      EXPECT_EQ(segment.start + segment.count - 1, expected.count) << i;
      EXPECT_EQ(segment.crossfade, expected.crossfade) << i;
      EXPECT_EQ(segment.word_end, expected.word_end) << i;
      EXPECT_EQ(segment.strong_dip, expected.strong_dip) << i;
      EXPECT_EQ(segment.weak_dip, expected.weak_dip) << i;
    }
  }
}

// Damaged records must end in an error that the consumer learns of.
TEST_F(PlaybackSegmentsTest, ReportsRecordingsThatEndTooSoon) {
  std::vector<SyntUnit> units = test_units();
  // The last unit claims more samples than the recording has, and the path {11, 11} below plays
  // both of its halves.
  units.back().length = 65535;
  HandMadeVoice damaged(units, {}, -30000);
  SyntSentence sentence(1);
  fill_sentence(sentence, {{{P}}});
  compute_synt_targets(damaged.voice, sentence);
  AudioQueue queue;
  {
    SyntRunContext run(damaged.voice, sentence, queue);
    const int32_t status = output_units(run, {11, 11}, 1);
    EXPECT_EQ(status, recordings_too_short);
    // Hands the status to the queue. The consumer's variable starts at 0, so the error read below
    // can only have come from there.
    finish_run_queue(run, status);
  }
  uint64_t position = 0;
  int32_t status = 0;
  queue.wait(position, status, false);
  EXPECT_EQ(status, recordings_too_short);
}

}  // namespace
}  // namespace vxtts
