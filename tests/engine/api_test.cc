// The calls that need no language data.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <memory>
#include <string>
#include <thread>

#include "engine/instance.h"
#include "tests/testing/testdatabase.h"
#include "vxtts.h"

namespace vxtts {
namespace {

// Lets the smart pointer end an instance through the C call. A unique_ptr doesn't call its deleter
// when it holds null.
struct Free {
  void operator()(TtsInstance* tts) const { vxttsFree(tts); }
};
using Instance = std::unique_ptr<TtsInstance, Free>;

// With an instance this reads the instance's message, with null the one of the calling thread. The
// tests rely on that difference to see where a call left its text.
std::string message(TtsInstance* tts) {
  return vxttsGetErrorMessage(tts);
}

TEST(Api, NewInstanceHasItsDefaults) {
  // A null folder and an empty one must both lead to the same default folder.
  for (const char* folder : {static_cast<const char*>(nullptr), ""}) {
    const Instance tts(vxttsInit(folder));
    EXPECT_EQ(message(tts.get()), "Initialized OK");
    EXPECT_EQ(tts->dicts_folder, "\\Program Files\\Tavril-TTS\\data");
    EXPECT_EQ(vxttsGetState(tts.get()), VXTTS_STATE_IDLE);
    float value = 0;
    EXPECT_EQ(vxttsGetVolume(tts.get(), &value), 0);
    EXPECT_EQ(value, 40.0f);
    EXPECT_EQ(vxttsGetSampleRate(tts.get(), &value), 0);
    EXPECT_EQ(value, 22050.0f);
  }
  EXPECT_EQ(vxttsGetRuntimeVersion(), 66051);
}

TEST(Api, CodesHaveTexts) {
  // A positive code such as 5 still reads as success. -20, -150 and -250 get three different
  // general texts, and -301 gets yet another.
  const struct {
    int32_t code;
    const char* text;
  } cases[] = {{5, "Success"},
               {-2, "Language not installed"},
               {-20, "Unknown parameter error"},
               {-150, "Unknown operation error"},
               {-250, "Unknown internal error"},
               {-301, "Unknown error code"}};
  for (const auto& [code, text] : cases) EXPECT_STREQ(vxttsGetErrorCodeString(code), text) << code;
}

// An error from the null instance or from a rejected pitch goes to the calling thread, and the
// instance keeps "Initialized OK". A setting that succeeds writes to the instance, where other
// threads can read it.
TEST(Api, MessagesBelongToThreadsAndInstances) {
  const Instance tts(vxttsInit("x"));
  EXPECT_EQ(vxttsSetPitch(nullptr, 1), VXTTS_E_INVALID_INSTANCE);
  EXPECT_EQ(message(nullptr), "vxttsSetPitch() called on NULL instance");
  EXPECT_EQ(vxttsSetPitch(tts.get(), -1), VXTTS_E_OUT_OF_RANGE);
  EXPECT_EQ(message(nullptr), "Pitch setting may not be negative");
  EXPECT_EQ(message(tts.get()), "Initialized OK");
  // A new thread starts with an empty message, whatever the main thread has met. Joining at once
  // makes sure the tempo is set before the main thread reads the instance's message.
  std::thread([&] {
    EXPECT_EQ(message(nullptr), "");
    vxttsSetSpeed(tts.get(), 50);
  }).join();
  EXPECT_EQ(message(tts.get()), "Tempo set");
  // Freeing null counts as success and also clears the thread's message, which still held the
  // pitch error until here.
  EXPECT_EQ(vxttsFree(nullptr), 0);
  EXPECT_EQ(message(nullptr), "");
}

TEST(Api, ParametersAreChecked) {
  const Instance tts(vxttsInit("x"));
  const int32_t numbers[] = {-1, 0, 100, 350, 30000};
  // Numbers are handed over by address, so the array has to outlive the calls in the loop.
  const auto *minus_one = &numbers[0], *zero = &numbers[1], *hundred = &numbers[2], *pause = &numbers[3],
             *huge = &numbers[4];
  // The rows share one instance and their order matters. Some rejected values leave the message of
  // the row before: -1 for parameter 8 returns -6, yet "Pause length set" still stands from the
  // 350 that was accepted. For type 5 the pointer itself is the value, null for off and anything
  // else for on.
  const struct {
    uint32_t parameter, type;
    const void* value;
    int32_t status;
    const char* message;
  } cases[] = {
      {1, 1, minus_one, -6, "Initialized OK"},
      {1, 1, hundred, 0, "TTS quality level set"},
      {1, 4, "9", -16, "Invalid type for this parameter"},
      {4, 2, hundred, -16, "Event mask can only be set to int value"},
      {5, 5, nullptr, 0, "Text position tracking disabled"},
      {16, 5, "", 0, "Text positions include markup"},
      {8, 1, pause, 0, "Pause length set"},
      {8, 1, minus_one, -6, "Pause length set"},
      {17, 1, hundred, -16, "Unknown parameterName"},
      {100, 1, zero, -6, "Pitch setting may not be zero or negative"},
      {115, 2, hundred, 0, "Rate level set"},
      {122, 1, huge, 0, "Volume level set, limited to max"},
      {123, 1, zero, 0, "Volume level set"},
      {131, 1, pause, 0, "Volume level set"},
      {133, 1, pause, -16, "Unknown parameterName"},
      {160, 4, "file:/a/", 0, "URI base set"},
      {171, 5, "", 0, "URI file settings set"},
      {174, 5, "", -16, "Unknown parameterName"},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(vxttsSetParameter(tts.get(), c.parameter, c.type, c.value), c.status) << c.parameter;
    EXPECT_EQ(message(tts.get()), c.message) << c.parameter;
  }
  // The accepted values are stored in other units or within limits: a pause of 350 milliseconds
  // becomes 0.35 seconds, 30000 is cut to 250, and 350 becomes the factor 3.5. The later -1 for
  // the pause must not have changed it.
  EXPECT_FLOAT_EQ(tts->pause_lengths.general_pause_1, 0.35f);
  EXPECT_FLOAT_EQ(tts->prosody_levels[14], 250.0f);
  EXPECT_FLOAT_EQ(tts->emphasis_factors[0][0], 3.5f);
  EXPECT_EQ(tts->uri_file_settings, uri_reserved | uri_absolute_paths);
}

// An idle instance can't be paused. Waiting for the state it already has succeeds even with a
// limit of 0, while waiting for speech that nobody started runs into its limit of 5 milliseconds.
TEST(Api, StatesOfAnIdleInstance) {
  const Instance tts(vxttsInit("x"));
  EXPECT_EQ(vxttsSetState(tts.get(), VXTTS_STATE_IDLE), 0);
  EXPECT_EQ(vxttsSetState(tts.get(), VXTTS_STATE_PAUSED), VXTTS_E_STATE);
  EXPECT_EQ(vxttsWaitState(tts.get(), VXTTS_STATE_IDLE, 0), 0);
  EXPECT_EQ(vxttsWaitState(tts.get(), VXTTS_STATE_SPEAKING, 5), VXTTS_E_TIMEOUT);
  // Formats are matched with their case, so "TEXT" fails where "text" passes. Format and text are
  // checked before the language: only the last call, with both in order, gets as far as the
  // missing language.
  EXPECT_EQ(vxttsSynthesize(tts.get(), "a", "TEXT"), VXTTS_E_TEXT_FORMAT);
  EXPECT_EQ(vxttsSynthesize(tts.get(), "a", nullptr), VXTTS_E_TEXT_FORMAT);
  EXPECT_EQ(vxttsSynthesize(tts.get(), nullptr, "ssml"), VXTTS_E_INVALID_ARGUMENT);
  EXPECT_EQ(vxttsSynthesize(tts.get(), "a", "text"), VXTTS_E_NO_LANGUAGE);
  EXPECT_EQ(message(tts.get()), "Language not set");
}

class VoiceSelectionTest : public testing::Test {
 protected:
  void install(std::initializer_list<const char*> voices) {
    // The file name alone makes a voice count as installed. The stream is a temporary, so each
    // file is written and closed before the next one.
    for (const char* voice : voices) std::ofstream(folder_.path() + "/" + voice + ".db") << "not a database";
  }
  // Selects without loading, since the databases are none.
  std::string select(const char* language, const char* name, const char* gender) {
    // The folder and the language come before the voice, since the voice is searched for among the
    // files there and by that language. A language that is refused ends the selection with its
    // code and message.
    vxttsSetDictsdir(tts_.get(), folder_.path().c_str());
    const int32_t status = vxttsSetLanguage(tts_.get(), language);
    if (status < 0) return std::to_string(status) + " " + message(tts_.get());
    const int32_t selected =
        name ? vxttsSetVoiceByName(tts_.get(), name) : vxttsSetVoiceByGender(tts_.get(), gender);
    // VXTTS_E_FAILURE is the wanted result here: the voice was found and only loading its file
    // failed, so the instance already holds the choice. Another code means that the search itself
    // failed, as with "-9 Voice not installed" for Halvorn.
    if (selected != VXTTS_E_FAILURE) return std::to_string(selected) + " " + message(tts_.get());
    return tts_->voice.name + " " + tts_->voice_language + " " + tts_->voice.gender;
  }

  // Members are destroyed in reverse order, so the instance is freed before its folder goes.
  TemporaryFolder folder_;
  const Instance tts_{vxttsInit("x")};
};

TEST_F(VoiceSelectionTest, TheBestInstalledVoiceIsChosen) {
  install({"Quorvin", "Quennith", "Perrith", "Lunessa"});
  EXPECT_EQ(select("en_us", nullptr, "Male"), "Quorvin en_us male");
  // The language is matched despite the hyphen, the capitals and the space at its end, and "f" is
  // enough for female.
  EXPECT_EQ(select("en-US ", nullptr, "f"), "Quennith en_us female");
  // A name is matched without regard to case and to the "-test" behind it. It may also lead to a
  // voice of a related language, here en_gb for the wanted en_us.
  EXPECT_EQ(select("en_us", "PERRITH-test", nullptr), "Perrith en_gb female");
  EXPECT_EQ(select("en", nullptr, "male"), "Quorvin en_us male");
  EXPECT_EQ(select("en_us", "Halvorn", nullptr), "-9 Voice not installed, or doesn't support this language");
  EXPECT_EQ(select("en_us", nullptr, "neutral"),
            "-9 No installed voice with the selected language and gender");
  EXPECT_EQ(select("es_us", nullptr, "f"), "-2 Language not installed");
  EXPECT_EQ(select("", nullptr, "f"), "-1 No language specified");
}

}  // namespace
}  // namespace vxtts
