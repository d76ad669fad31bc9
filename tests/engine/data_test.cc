// Data files that are missing, damaged or of another version.
#include <gtest/gtest.h>

#include "dictdb/dbdict.h"
#include "phonemizer/languagedata.h"
#include "phonemizer/ttsdictdb.h"
#include "tests/engine/speakinghost.h"

namespace vxtts {
namespace {

namespace fs = std::filesystem;

// A folder with the shared data, of which a test may spoil its own copy.
class DataFiles {
 public:
  // Copies the whole shared folder, so a test can damage files without touching what other tests
  // load.
  DataFiles() {
    for (const auto& file : fs::directory_iterator(EngineData::shared().folder()))
      restore(file.path().filename());
  }
  const std::string& folder() const { return folder_.path(); }
  std::string path(const fs::path& name) const { return folder_.path(name.string()); }
  // Overwriting must be allowed, because a spoiled file is usually still in place; only after a
  // removal is the name free. The method is const since it changes the disk and not the object.
  void restore(const fs::path& name) const {
    fs::copy_file(EngineData::shared().folder() / name, path(name), fs::copy_options::overwrite_existing);
  }

 private:
  TemporaryFolder folder_;
};

void remove(const std::string& path) {
  fs::remove(path);
}
// Opening the stream for writing empties the file first, so nothing of the old content is left
// behind the text.
void fill_with_text(const std::string& path) {
  std::ofstream(path) << "This is no data file.";
}
// Cuts off the end and keeps the start, so the file still begins like a database and the damage
// shows only further in.
void halve(const std::string& path) {
  fs::resize_file(path, fs::file_size(path) / 2);
}
// Changes nothing but the stored format version, so the content stays readable and only the
// version check can object. The file is closed on return, before an engine opens it.
void make_newer(const std::string& path) {
  DBDictFile file(path, VXDBMode::read_write);
  DBDict(&file, "ttsdictdbmeta").store("ttsdictdbFormatVersion", 2);
}

TEST(Data, WhatCannotBeLoadedIsReported) {
  const DataFiles data;
  // The host is declared after the data and so is destroyed first, while its files still exist.
  SpeakingHost host(0xFFFF, data.folder());
  const struct {
    const char* file;
    void (*spoil)(const std::string&);
    int32_t status;
    const char* message;
  } cases[] = {
      {"Quorvin.db", remove, VXTTS_E_LANGUAGE_NOT_INSTALLED, "Language not installed"},
      {"Quorvin.db", fill_with_text, VXTTS_E_FAILURE, "Failed to load language/voice data"},
      {"Quorvin.db", make_newer, VXTTS_E_VERSION, "Language/voice data of incompatible version"},
      {"en_us.db", remove, VXTTS_E_FAILURE, "Failed to load language/voice data"},
      {"en_us.db", fill_with_text, VXTTS_E_FAILURE, "Failed to load language/voice data"},
      {"en_us.db", halve, VXTTS_E_FAILURE, "Failed to load language/voice data"},
      {"en_us.db", make_newer, VXTTS_E_VERSION, "Language/voice data of incompatible version"},
      {"Quorvin.udb", remove, VXTTS_E_FAILURE, "Failed to load language/voice data"},
      {"Quorvin.fon", fill_with_text, VXTTS_E_FAILURE, "Failed to load language/voice data"},
      {"Quorvin.opu", remove, VXTTS_E_FAILURE, "Failed to load language/voice data"},
  };
  // Each round spoils one file, tries to load, and restores it, so no case sees the damage of
  // another. One host goes through them all, which also shows that a failed load doesn't hinder
  // the next.
  for (const auto& c : cases) {
    c.spoil(data.path(c.file));
    EXPECT_EQ(host.choose_voice(), c.status) << c.file;
    EXPECT_EQ(host.message(), c.message) << c.file;
    // After a failed load the instance must refuse to speak and say why, rather than work with
    // half of its data.
    EXPECT_LT(host.speak("hello"), 0) << c.file;
    EXPECT_NE(host.message(), "") << c.file;
    data.restore(c.file);
  }
  // With everything restored, the same host must load and speak, so none of the failures has left
  // a trace in it.
  ASSERT_EQ(host.choose_voice(), 0) << host.message();
  EXPECT_EQ(host.speak("hello"), 0) << host.message();
  EXPECT_FALSE(host.samples.empty());
}

TEST(Data, OfAnotherVersionLoadsForDevelopers) {
  const DataFiles data;
  make_newer(data.path("en_us.db"));
  SpeakingHost host(0, data.folder());
  // The level must be set before the voice is chosen, because the version is checked while
  // loading. With it the mismatch is only a warning, where the test above gets VXTTS_E_VERSION.
  vxttsSetDebuglevel(host.tts(), 1);
  testing::internal::CaptureStderr();
  EXPECT_EQ(host.choose_voice(), 0) << host.message();
  // Capturing has to begin before the voice is loaded, and fetching the text also ends it.
  EXPECT_NE(testing::internal::GetCapturedStderr().find("WARNING: VOICE DATA VERSION MISMATCH\n"),
            std::string::npos);
}

TEST(Data, ResponsiveEnginesNeedThePronunciationModel) {
  SpeakingHost host;
  const int32_t level = 60;
  // This setting alone makes loading fail: a host with the same shared data and the default level
  // loads in the other tests.
  vxttsSetParameter(host.tts(), VXTTS_PARAM_RESPONSIVENESS, VXTTS_TYPE_INT, &level);
  EXPECT_EQ(host.choose_voice(), VXTTS_E_FAILURE);
}

TEST(Data, AnAlphabetIsLookedForWhenATextStarts) {
  SpeakingHost host;
  ASSERT_EQ(host.choose_voice(), 0);
  // The unknown name isn't noticed here, though the voice is already loaded. The next text fails
  // with a status, a message and one failure event that names the language. Setting a known
  // alphabet is then enough to speak again, without loading anew.
  vxttsSetPhonemeAlphabet(host.tts(), "runes");
  EXPECT_EQ(host.speak("hello"), VXTTS_E_ALPHABET_NOT_SUPPORTED);
  EXPECT_EQ(host.message(), "Cannot load phoneme alphabet for the current voice");
  ASSERT_EQ(host.of_type(VXTTS_EVENT_FAILURE).size(), 1u);
  EXPECT_EQ(host.of_type(VXTTS_EVENT_FAILURE)[0].detail,
            "Language \"en_us\" does not support the selected phoneme alphabet");
  vxttsSetPhonemeAlphabet(host.tts(), "x-sampa");
  EXPECT_EQ(host.speak("hello"), 0) << host.message();
}

TEST(Data, VisemesFollowTheirPhones) {
  const DataFiles data;
  {
    ttsdictdb database("en_us", data.path("en_us.db"), VXDBMode::read_write);
    ASSERT_TRUE(create_viseme_mapping(
        database, "lips",
        {{237, true, ""}, {210, false, "open"}, {216, false, "round"}, {-2, false, "shut"}}));
  }
  SpeakingHost host(VXTTS_EVENT_POSITION | VXTTS_EVENT_WORD, data.folder());
  // The alphabet is named before the voice is chosen, so it is known when the data is loaded.
  vxttsSetParameter(host.tts(), VXTTS_PARAM_VISEME_ALPHABET, VXTTS_TYPE_STRING, "lips");
  ASSERT_EQ(host.choose_voice(), 0) << host.message();
  ASSERT_EQ(host.speak("hello"), 0) << host.message();
  std::string visemes;
  for (const SpeakingHost::Event& event : host.of_type(VXTTS_EVENT_POSITION)) visemes += event.detail + " ";
  // The L has no symbol of its own.
  EXPECT_EQ(visemes, "lips:open lips: lips:round lips:shut ");
  const auto events = host.of_type(VXTTS_EVENT_POSITION);
  // The first viseme belongs to the sound after the H and therefore can't stand at sample 0.
  EXPECT_GT(events[0].sample, 0u) << "behind the H";
  EXPECT_LT(events[1].sample, events[2].sample);
  EXPECT_LT(events[2].sample, events[3].sample);
}

}  // namespace
}  // namespace vxtts
