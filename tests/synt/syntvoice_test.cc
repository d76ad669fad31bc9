/*
 * Builds small voices in a temporary folder and checks what SyntVoice makes of them. The first
 * test sets tables and a list of forbidden units and compares the loaded fields with them. The
 * second takes a voice apart file by file and checks how each loss is reported. The last needs no
 * files, as the two level setters work on a voice that hasn't been loaded.
 */
#include "synt/syntvoice.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "tests/testing/testdatabase.h"
#include "tools/voicebuilder/voicebuilder.h"

namespace vxtts {
namespace {

using testing::ElementsAre;

// A second of noise with three units.
Recordings make_recordings() {
  Recordings recordings;
  recordings.units.resize(3);
  // The factor shares no divisor with 4000, so the samples run through all values from -2000 to
  // 1999 before they repeat. The largest product, 47999 * 7919, still fits an int.
  for (int i = 0; i < 48000; ++i) recordings.samples.push_back(static_cast<int16_t>(i * 7919 % 4000 - 2000));
  return recordings;
}

TEST(SyntVoice, LoadsWhatItsMakersSet) {
  const TemporaryFolder folder;
  // The empty list under {4722, 1} makes no opening, so the one under {4722, 2} becomes
  // openings[1], and of its 8 and 9 only the 8 is kept as a unit.
  write_voice(folder.path(), "made", make_recordings(),
              {{{2001}, {7, 99}},
               {{4716}, {11}},
               {{4719}, {1}},
               {{4722}, {3}},
               {{4722, 0}, {130, 131, 1, 5, 6}},
               {{4722, 1}, {}},
               {{4722, 2}, {140, 0, 8, 9}},
               {{1001}, {130, 5000, -1}},
               {{1002}, {131}}});
  // The list comes back sorted. "7x" counts as 7, while 0, -3 and "none" are dropped. The 5 ends a
  // line of more than 100 characters and would turn up if that line were read in pieces. The last
  // 2 counts without a newline. The temporary stream closes at the end of the statement, so load
  // finds the whole text.
  std::ofstream(folder.path("made.forbid")) << "12\n 7x\n0\n-3\nnone" << std::string(100, ' ') << "5\n2";

  SyntVoice voice(folder.path());
  ASSERT_EQ(voice.load("made"), 0);
  EXPECT_EQ(voice.unit_count(), 3);
  EXPECT_EQ(voice.rule_set, 11);
  EXPECT_TRUE(voice.minor_breaks_phrase);
  EXPECT_EQ(voice.f0_tolerance, 7);
  // No table written above holds a 20.
  EXPECT_EQ(voice.link_bonus, 20);
  EXPECT_THAT(voice.forbidden_units, ElementsAre(2, 7, 12));

  ASSERT_EQ(voice.openings.size(), 2u);
  EXPECT_THAT(voice.openings[0].phones, ElementsAre(130, 131));
  EXPECT_TRUE(voice.openings[0].before_break);
  EXPECT_THAT(voice.openings[0].units, ElementsAre(5, 6));
  EXPECT_THAT(voice.openings[1].units, ElementsAre(8));

  // 5000 and -1 stand in the table of nuclei too, but must not be taken for phones.
  for (const int32_t phone : {-1, 0, 130, 131, 299, 300, 5000}) {
    EXPECT_EQ(voice.is_nucleus(phone), phone == 130) << phone;
    EXPECT_EQ(voice.is_closure(phone), phone == 131) << phone;
  }

  ASSERT_EQ(voice.join_window.size(), 240u);
  EXPECT_NEAR(voice.join_window[0], 0.000629, 1e-6);
  EXPECT_NEAR(voice.join_window[120], 0.1596, 1e-4);
  EXPECT_NEAR(voice.join_window[239], 0.99997, 1e-5);
}

TEST(SyntVoice, SaysWhatIsMissing) {
  const TemporaryFolder folder;
  write_voice(folder.path(), "made", make_recordings(), {});
  // Each call loads with a fresh voice, while the damage to the folder adds up. With the .fon
  // already gone, a bad .opu still gives -108, and a missing .udb gives -103 with all three gone,
  // so the order of the checks matters here.
  const auto load = [&] { return SyntVoice(folder.path()).load("made"); };
  EXPECT_EQ(load(), 0);
  std::filesystem::remove(folder.path("made.fon"));
  EXPECT_THROW(load(), std::runtime_error);
  std::ofstream(folder.path("made.opu")) << "no recordings";
  EXPECT_EQ(load(), -108);
  std::filesystem::remove(folder.path("made.opu"));
  EXPECT_EQ(load(), -108);
  std::filesystem::remove(folder.path("made.udb"));
  EXPECT_EQ(load(), -103);
}

TEST(SyntVoice, FollowsTheLevels) {
  SyntVoice voice("");
  // The cases sit on both sides of each step: the breadth changes between 20 and 21, chunked
  // output between 49 and 50.
  const struct {
    int32_t level;
    int32_t breadth;
    bool chunked;
  } cases[] = {{0, 50, false}, {20, 50, false}, {21, 160, false}, {49, 160, false}, {50, 160, true}};
  for (const auto& c : cases) {
    voice.set_quality(c.level);
    voice.set_responsiveness(c.level);
    EXPECT_EQ(voice.search_breadth, c.breadth) << c.level;
    EXPECT_EQ(voice.chunked_output, c.chunked) << c.level;
  }
}

}  // namespace
}  // namespace vxtts
