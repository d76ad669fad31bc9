// The events between the words of a sentence, before its audio exists.
#include "engine/sentence.h"

#include <gtest/gtest.h>

namespace vxtts {
namespace {

using Type = SentenceEvent::Type;
using Origin = SentenceEvent::Origin;

// A strength or time of -1 means that the markup didn't give it, and that it is left to the
// merging to fill in.
SentenceEvent pause(Origin origin, int32_t strength, float time, SourceRange source = {}) {
  SentenceEvent event(Type::pause, origin);
  event.strength = strength;
  event.time = time;
  event.source = source;
  return event;
}

TEST(SentenceEvents, HaveTheirPlaceOnAPhoneme) {
  SentenceWord word;
  word.graphemes = 6;
  // Six graphemes share four phonemes, so a place inside the word is scaled by 4/6 and rounded
  // down: grapheme 3 falls on phoneme 2, and grapheme 5 on phoneme 3.
  word.pronunciation = PhonemeGraph(PhonemeList(4, PhonemeRecord(101, 0)));
  // A word without a pronunciation has no phoneme to hold an event, so grapheme 2 in it moves on
  // to the start of the next word, while grapheme 0 stays.
  SentenceWord silent;
  silent.graphemes = 3;
  const std::list<SentenceWord> words{word, silent, word};
  const struct {
    int32_t word, grapheme;
    int32_t expected_word, expected_phoneme;
  } cases[] = {{0, 0, 0, 0}, {0, 3, 0, 2}, {0, 5, 0, 3}, {0, 6, 1, 0}, {1, 0, 1, 0},
               {1, 2, 2, 0}, {2, 6, 3, 0}, {3, 4, 3, 0}, {9, 0, 3, 0}};
  // A place at the end of a word becomes the start of the next: word 0, grapheme 6 is word 1,
  // phoneme 0. Whatever lies behind the last word ends at word 3, the number of words, even if the
  // event named word 9.
  for (const auto& c : cases) {
    std::list<SentenceEvent> events{SentenceEvent(Type::mark, Origin::markup, c.word)};
    events.front().grapheme = c.grapheme;
    place_events_on_words(words, events, 0);
    EXPECT_EQ(events.front().word, c.expected_word) << c.word << ' ' << c.grapheme;
    EXPECT_EQ(events.front().phoneme, c.expected_phoneme) << c.word << ' ' << c.grapheme;
  }
}

TEST(SentenceEvents, OneBreakIsLeftAtAPlace) {
  const PauseLengths pauses;
  // Markup without values raises the neighbour by one step, from weak to medium or from strong to
  // x_strong, in either order. A time longer than the new step needs is kept, such as the 2
  // seconds. Markup with values wins even when it is shorter. Between two automatic breaks,
  // strength and time are taken separately: strong with 0.2 and medium with 0.5 give strong with
  // 0.5.
  const struct {
    const char* what;
    std::list<SentenceEvent> events;
    int32_t strength;
    float time;
    Origin origin;
  } cases[] = {
      {"markup strengthens",
       {pause(Origin::automatic, break_weak, 0.2f), pause(Origin::markup, -1, -1)},
       break_medium,
       0.7f,
       Origin::markup},
      {"markup strengthens what follows",
       {pause(Origin::markup, -1, -1), pause(Origin::automatic, break_strong, 2)},
       break_x_strong,
       2,
       Origin::markup},
      {"markup decides",
       {pause(Origin::automatic, break_strong, 0.7f), pause(Origin::markup, break_weak, 0.1f)},
       break_weak,
       0.1f,
       Origin::markup},
      {"the longer of two",
       {pause(Origin::automatic, break_strong, 0.2f), pause(Origin::automatic, break_medium, 0.5f)},
       break_strong,
       0.5f,
       Origin::automatic},
      {"across prosody",
       {pause(Origin::automatic, break_weak, 0.2f), SentenceEvent(Type::prosody),
        pause(Origin::automatic, break_weak, 0.2f)},
       break_weak,
       0.2f,
       Origin::automatic},
      {"nothing is known of it", {pause(Origin::markup, -1, -1)}, break_medium, 0.7f, Origin::markup},
  };
  // Taken by value, since merging changes the list and the table is constant.
  for (auto c : cases) {
    deduplicate_breaks(c.events, pauses, 0);
    // Prosody events don't part two breaks and stay in the list, so they are taken out before the
    // breaks are counted.
    c.events.remove_if([](const SentenceEvent& event) { return event.type != Type::pause; });
    ASSERT_EQ(c.events.size(), 1u) << c.what;
    EXPECT_EQ(c.events.front().strength, c.strength) << c.what;
    EXPECT_FLOAT_EQ(c.events.front().time, c.time) << c.what;
    EXPECT_EQ(c.events.front().origin, c.origin) << c.what;
  }

  // A mark reports a point in time, so merging the breaks around it would move it. All three
  // events must remain.
  std::list<SentenceEvent> parted{pause(Origin::automatic, break_weak, 0.2f), SentenceEvent(Type::mark),
                                  pause(Origin::automatic, break_weak, 0.2f)};
  deduplicate_breaks(parted, pauses, 0);
  EXPECT_EQ(parted.size(), 3u) << "a mark stays between its breaks";
}

}  // namespace
}  // namespace vxtts
