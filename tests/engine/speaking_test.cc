// A text's whole way, from the call to the callbacks.
#include <gtest/gtest.h>

#include <atomic>
#include <cstdlib>
#include <limits>
#include <thread>

#include "tests/engine/speakinghost.h"

namespace vxtts {
namespace {

// A single sample beyond 1000 of the possible 32767 is enough, so silence and faint noise don't
// count as speech. An empty list isn't audible.
bool is_audible(const std::vector<int16_t>& samples) {
  for (const int16_t sample : samples) {
    if (std::abs(sample) > 1000) return true;
  }
  return false;
}

TEST(Speaking, WordsAreHeardAndReported) {
  SpeakingHost host;
  ASSERT_EQ(host.choose_voice(), 0) << host.message();
  // For a bool any pointer that isn't null means on, whatever it points to.
  vxttsSetParameter(host.tts(), VXTTS_PARAM_TEXT_POSITIONS, VXTTS_TYPE_BOOL, "");
  ASSERT_EQ(host.speak("Hello, lo hello."), 0) << host.message();
  EXPECT_EQ(host.message(), "Success");
  EXPECT_TRUE(is_audible(host.samples));
  // At 22050 samples a second the three words must take between one and five seconds, which
  // catches lost words as well as runaway lengths.
  EXPECT_GT(host.samples.size(), 22050u);
  EXPECT_LT(host.samples.size(), 5 * 22050u);

  const auto words = host.of_type(VXTTS_EVENT_WORD);
  ASSERT_EQ(words.size(), 3u);
  // Positions count from the start of the text: "Hello, " takes seven characters, so "lo" begins
  // at 7 and the last word at 10.
  EXPECT_EQ(words[0].from, 0);
  EXPECT_EQ(words[1].from, 7);
  EXPECT_EQ(words[2].from, 10);
  EXPECT_EQ(words[0].sample, 0u);
  EXPECT_LT(words[0].sample, words[1].sample);
  EXPECT_LT(words[1].sample, words[2].sample);
  ASSERT_FALSE(host.events.empty());
  EXPECT_EQ(host.events.front().type, uint32_t{VXTTS_EVENT_TEXT_START});
  EXPECT_EQ(host.events.back().type, uint32_t{VXTTS_EVENT_TEXT_END});
}

TEST(Speaking, MarkupGivesMarksBreaksAndProsody) {
  SpeakingHost host;
  ASSERT_EQ(host.choose_voice(), 0) << host.message();
  ASSERT_EQ(host.speak(R"(<speak version="1.1" xml:lang="en-US">Hello<mark name="a"/><break time="2s"/> )"
                       R"(<prosody rate="50%">lo</prosody><mark name="b"/></speak>)",
                       "ssml"),
            0)
      << host.message();
  const auto marks = host.of_type(VXTTS_EVENT_MARK);
  ASSERT_EQ(marks.size(), 2u);
  EXPECT_EQ(marks[0].detail + marks[1].detail, "ab");
  // The break lies between the two marks, so they are at least two seconds apart, or 44100
  // samples. Its event gives the length as milliseconds in text, "2000" for "2s".
  EXPECT_GE(marks[1].sample, marks[0].sample + 2 * 22050);
  ASSERT_FALSE(host.of_type(VXTTS_EVENT_BREAK).empty());
  EXPECT_EQ(host.of_type(VXTTS_EVENT_BREAK)[0].detail, "2000");
  EXPECT_GE(host.of_type(VXTTS_EVENT_PROSODY).size(), 2u);
}

// One host takes all the texts in turn, so each success after a failure also shows that the
// instance is usable again. Events and samples are those of the latest text only, which is why
// index 0 is the new failure each time.
TEST(Speaking, FailuresHaveStatusAndMessage) {
  SpeakingHost host;
  ASSERT_EQ(host.choose_voice(), 0);
  EXPECT_EQ(host.speak("<speak>Hello", "ssml"), VXTTS_E_FAILURE);
  // Searching backwards from position 0 can only match at the start, so this checks the beginning
  // of the message and leaves the parser's own words open.
  EXPECT_EQ(host.message().rfind("Error parsing SSML: ", 0), 0u) << host.message();
  EXPECT_EQ(host.speak(R"(<speak xml:lang="sv-SE">Hello</speak>)", "ssml"), VXTTS_E_LANGUAGE_NOT_INSTALLED);
  ASSERT_EQ(host.of_type(VXTTS_EVENT_FAILURE).size(), 1u);
  EXPECT_EQ(host.of_type(VXTTS_EVENT_FAILURE)[0].detail, "Language \"sv-SE\" not installed");
  // The hex escape ends at the "l", which is no hex digit, so the text holds the single byte FF.
  // It is reported by an event, but the text is spoken and the status stays 0.
  EXPECT_EQ(host.speak("Hel\xFFlo"), 0);
  EXPECT_EQ(host.of_type(VXTTS_EVENT_FAILURE)[0].detail, "Invalid UTF-8 detected in TTS input text");
  EXPECT_EQ(host.speak(""), 0);
  EXPECT_TRUE(host.samples.empty());
  EXPECT_EQ(host.speak("Hello"), 0);
  EXPECT_TRUE(is_audible(host.samples));
}

TEST(Speaking, TempoChangesTheLength) {
  SpeakingHost host(0);
  ASSERT_EQ(host.choose_voice(), 0);
  ASSERT_EQ(host.speak("hello hello hello"), 0);
  // Kept as a number, because the next text replaces the samples.
  const double normal = static_cast<double>(host.samples.size());
  vxttsSetSpeed(host.tts(), 200);
  ASSERT_EQ(host.speak("hello hello hello"), 0);
  // Double tempo should halve the length. The margin is a fifth of the expected value: 40000
  // samples must become 20000, give or take 4000.
  EXPECT_NEAR(static_cast<double>(host.samples.size()), normal / 2, normal / 10);
}

TEST(Speaking, EventsStandWhereTheirAudioIs) {
  SpeakingHost host;
  ASSERT_EQ(host.choose_voice(), 0) << host.message();
  // Puts marks, breaks, a volume change and an audio file that can't be had next to words, so that
  // each kind of event has to keep its place among the others.
  ASSERT_EQ(host.speak("<speak xml:lang='en-US'><mark name='a'/>Hello: hello, <break time='500ms'/>lo"
                       "<mark name='b'/><prosody volume='50%'> hello</prosody><audio src='ftp:x'>lo</audio>."
                       "<mark name='c'/></speak>",
                       "ssml"),
            0)
      << host.message();
  std::string order;
  size_t delivered = 0;
  for (const SpeakingHost::Event& event : host.events) {
    // Events must arrive in the order of their audio; several may share one sample.
    EXPECT_GE(event.sample, delivered);
    delivered = event.sample;
    switch (event.type) {
      case VXTTS_EVENT_WORD:
        order += " word";
        break;
      case VXTTS_EVENT_MARK:
      case VXTTS_EVENT_BREAK:
        order += " " + event.detail;
        break;
      case VXTTS_EVENT_FAILURE:
        order += " failure";
        break;
    }
  }
  // The comma and the break of 500 milliseconds next to it give one break, with the length from
  // the markup. The two 700s at the end stay apart because mark c stands between them. The audio
  // fails, and the word inside its element is spoken instead.
  EXPECT_EQ(order, " a word 200 word 500 word b word failure word 700 c 700");

  const auto words = host.of_type(VXTTS_EVENT_WORD);
  const auto marks = host.of_type(VXTTS_EVENT_MARK);
  const auto breaks = host.of_type(VXTTS_EVENT_BREAK);
  // The event of a break stands where its silence begins, so the next word comes 0.2 * 22050 =
  // 4410 samples later. The margin of 2 allows for rounding.
  EXPECT_NEAR(words[1].sample, breaks[0].sample + 0.2 * 22050, 2) << "a word begins behind the pause";
  EXPECT_NEAR(words[2].sample, breaks[1].sample + 0.5 * 22050, 2);
  // No pause lies between mark b and the word behind it, so both must have exactly the same
  // sample.
  EXPECT_EQ(words[3].sample, marks[1].sample);
  EXPECT_NEAR(marks[2].sample, breaks[2].sample + 0.7 * 22050, 2);
}

TEST(Speaking, EventsCountTheirOwnText) {
  SpeakingHost host;
  ASSERT_EQ(host.choose_voice(), 0);
  // The second round is the one that counts: its failure must be at 0 milliseconds again, and not
  // behind the audio of the first text.
  for (int text = 0; text < 2; ++text) {
    ASSERT_EQ(host.speak("Hel\xFFlo"), 0);
    ASSERT_EQ(host.of_type(VXTTS_EVENT_FAILURE).size(), 1u);
    EXPECT_EQ(host.of_type(VXTTS_EVENT_FAILURE)[0].milliseconds, 0);
  }
}

TEST(Speaking, ExtremeSettingsAreLimited) {
  SpeakingHost host;
  ASSERT_EQ(host.choose_voice(), 0);
  constexpr float infinity = std::numeric_limits<float>::infinity();
  // The setters accept infinity, so the limits have to take effect when the text is spoken.
  // Together with a rate and pitch of 0% the text must still come to an end and give samples.
  ASSERT_EQ(vxttsSetSpeed(host.tts(), infinity), 0);
  ASSERT_EQ(vxttsSetPitch(host.tts(), infinity), 0);
  EXPECT_EQ(host.speak("<speak xml:lang='en-US'><prosody rate='0%' pitch='0%'>lo</prosody></speak>", "ssml"),
            0);
  EXPECT_FALSE(host.samples.empty());
}

TEST(Speaking, PausesResumesAndStops) {
  SpeakingHost host;
  ASSERT_EQ(host.choose_voice(), 0);
  std::string text;
  // The 600 words keep the engine at work while the calls below are made; a short text could be
  // finished before them.
  for (int i = 0; i < 200; ++i) text += "Hello hello hello. ";
  ASSERT_EQ(vxttsSynthesizeAsync(host.tts(), text.c_str(), "text"), 0);
  EXPECT_EQ(vxttsSynthesizeAsync(host.tts(), "lo", "text"), VXTTS_E_BUSY);
  // A speaking instance isn't freed, so the pointer stays valid for the calls that follow.
  EXPECT_EQ(vxttsFree(host.tts()), VXTTS_E_BUSY);
  EXPECT_EQ(vxttsSetState(host.tts(), VXTTS_STATE_PAUSED), VXTTS_STATE_PAUSED);
  // A paused text can't reach its end, so waiting for idle must run into the limit.
  EXPECT_EQ(vxttsWaitState(host.tts(), VXTTS_STATE_IDLE, 20), VXTTS_E_TIMEOUT);
  EXPECT_EQ(vxttsSetState(host.tts(), VXTTS_STATE_SPEAKING), VXTTS_STATE_SPEAKING);
  EXPECT_EQ(vxttsSetState(host.tts(), VXTTS_STATE_STOPPING), VXTTS_STATE_STOPPING);
  // Stopping can't be taken back: resuming is refused until the instance is idle. The wait of -1
  // has no limit.
  EXPECT_EQ(vxttsSetState(host.tts(), VXTTS_STATE_SPEAKING), VXTTS_E_STATE);
  EXPECT_EQ(vxttsWaitState(host.tts(), VXTTS_STATE_IDLE, -1), 0);
  // A text that was stopped doesn't report its end, so a host must not wait for that event.
  EXPECT_TRUE(host.of_type(VXTTS_EVENT_TEXT_END).empty());
}

TEST(Speaking, VersionsOfTheData) {
  SpeakingHost host;
  uint32_t language = 0, voice = 0;
  // Null names stand for the current choice, which doesn't exist yet. With names given, the
  // versions can be read without loading a voice first.
  EXPECT_EQ(vxttsGetLanguageVoiceVersion(host.tts(), nullptr, nullptr, &language, &voice), VXTTS_E_STATE);
  EXPECT_EQ(vxttsGetLanguageVoiceVersion(host.tts(), "en_us", "Quorvin", &language, &voice), 0)
      << host.message();
  EXPECT_EQ(language, 1u);
  EXPECT_EQ(voice, 1u);
  EXPECT_EQ(vxttsGetLanguageVoiceVersion(host.tts(), "sv_se", nullptr, &language, &voice),
            VXTTS_E_LANGUAGE_NOT_INSTALLED);
}

// What a host may call while a text is spoken.
void call_something(TtsInstance* tts, unsigned choice) {
  // Results are ignored, because whether a call is refused depends on the moment it hits.
  const std::string& folder = EngineData::shared().folder();
  uint32_t version;
  switch (choice) {
    case 0:
      vxttsSetSpeed(tts, 300);
      break;
    case 1:
      vxttsSetAudiodir(tts, folder.c_str());
      vxttsSetDictsdir(tts, folder.c_str());
      break;
    case 2:
      vxttsSetPhonemeAlphabet(tts, "x-sampa");
      break;
    case 3:
      vxttsGetLanguageVoiceVersion(tts, nullptr, nullptr, &version, nullptr);
      break;
    case 4:
      vxttsSetVoiceByName(tts, "Quorvin");
      break;
    case 5:
      vxttsTimeacctLog(tts, nullptr);
      break;
    default:
      constexpr uint32_t states[] = {VXTTS_STATE_PAUSED, VXTTS_STATE_SPEAKING, VXTTS_STATE_SPEAKING,
                                     VXTTS_STATE_STOPPING};
      // Choices 6 to 13 end here: 6 gives speaking, 7 stopping, 8 paused, and so on. Of these
      // eight choices four resume, two pause and two stop, so most texts get on.
      vxttsSetState(tts, states[choice % 4]);
  }
}

// Hosts on several threads, each steering its instance at random moments. With --gtest_repeat it is a test of
// endurance for the builds with sanitisers.
TEST(Speaking, ManyInstancesAtOnce) {
  // Called before the threads start, so they find the shared data in place.
  EngineData::shared();
  // Static, so the count goes on when the tests are repeated in one process: the first run has the
  // seeds 0 to 7, the next 8 to 15, and each takes other paths.
  static std::atomic<unsigned> run = 0;
  std::vector<std::thread> hosts;
  for (unsigned i = 0; i < 8; ++i) {
    hosts.emplace_back([state = run++]() mutable {
      // A small generator for each thread, which needs no lock and gives the same numbers for the
      // same seed. Unsigned overflow wraps by definition. The high bits are used, as the low ones
      // repeat soon: seed 1 becomes 1103527590, shifted 16838, and with a limit of 3000 gives
      // 1838.
      const auto random = [&state](unsigned limit) {
        state = state * 1103515245 + 12345;
        return (state >> 16) % limit;
      };
      SpeakingHost host;
      // A failed assertion leaves only this lambda, so the other hosts carry on and the joins
      // below still work.
      ASSERT_EQ(host.choose_voice(), 0);
      for (int text = 0; text < 6; ++text) {
        ASSERT_EQ(vxttsSynthesizeAsync(host.tts(), "Hello, lo. Hello hello! Lo.", "text"), 0);
        for (int step = 0; step < 6; ++step) {
          std::this_thread::sleep_for(std::chrono::microseconds(random(3000)));
          call_something(host.tts(), random(14));
        }
        // The last random call may have paused the text, which would then never become idle. If it
        // is stopping or already done, the refusal does no harm.
        vxttsSetState(host.tts(), VXTTS_STATE_SPEAKING);
        // The instance must be idle before the next round, or the new text would be refused as
        // busy. The limit of a minute turns a deadlock into a failure instead of a test that
        // hangs.
        ASSERT_EQ(vxttsWaitState(host.tts(), VXTTS_STATE_IDLE, 60000), 0);
      }
    });
  }
  // A thread that is destroyed without being joined would end the whole program.
  for (std::thread& host : hosts) host.join();
}

}  // namespace
}  // namespace vxtts
