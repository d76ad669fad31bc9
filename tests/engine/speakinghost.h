// A host with an engine that can say "hello", and a record of all that the engine delivered.
#pragma once

#include <filesystem>
#include <fstream>
#include <memory>
#include <mutex>
#include <sstream>
#include <string>
#include <vector>

#include "dictdb/databasebuilder.h"
#include "tests/testing/minivoice.h"
#include "vxtts.h"

namespace vxtts {

// The English data with a lexicon that knows how "hello" and "lo" sound, and the four-phone voice as
// "Quorvin".
class EngineData {
 public:
  // Each source file is added under its bare file name, the lexicon after them, and only then is
  // the database written. The voice goes into the same folder, so that one path can serve the
  // engine for both its dictionaries and its audio.
  EngineData() {
    DatabaseBuilder builder;
    for (const auto& file : std::filesystem::directory_iterator(VXTTS_DATA_SOURCES "/en_us")) {
      std::ifstream source(file.path());
      std::stringstream text;
      text << source.rdbuf();
      builder.add(text.str(), file.path().filename().string());
    }
    // The transcriptions use four sounds, h, ə, l and oʊ, and the voice below is built from the
    // matching phones HH, AX, L and OW. A word added here with another sound would have no phone
    // in the voice.
    builder.add(R"(@@ word full | lexicon
hello	/UH/		h ə . ˈl oʊ
lo	/UH/		ˈl oʊ
)");
    builder.write(folder_.path("en_us.db"));
    build_voice(folder_.path(), "Quorvin", phones_named({"HH", "AX", "L", "OW"}));
  }

  const std::string& folder() const { return folder_.path(); }

  // Made once for all tests of a program.
  static const EngineData& shared() {
    // Built by the first call, which C++ makes thread-safe, and kept until the program ends, so
    // references to the folder stay valid throughout the tests.
    static const EngineData data;
    return data;
  }

 private:
  TemporaryFolder folder_;
};

class SpeakingHost {
 public:
  // The callbacks receive this object's address, so a host must stay where it was constructed. The
  // shared data is built only if no folder is given.
  explicit SpeakingHost(uint32_t events = 0xFFFF, const std::string& folder = EngineData::shared().folder())
      : tts_(vxttsInit("none")) {
    vxttsSetDictsdir(tts(), folder.c_str());
    vxttsSetAudiodir(tts(), folder.c_str());
    // The parameter is passed by address as VXTTS_TYPE_INT, so the mask goes into an int32_t
    // first.
    const int32_t mask = static_cast<int32_t>(events);
    vxttsSetParameter(tts(), VXTTS_PARAM_EVENT_MASK, VXTTS_TYPE_INT, &mask);
    vxttsSetAudioCallback(tts(), on_audio, this);
    vxttsSetEventCallback(tts(), on_event, this);
  }

  TtsInstance* tts() const { return tts_.get(); }
  // Chooses the language and the voice; a status.
  int32_t choose_voice() {
    // A failed language ends the choice, and its status is returned without trying the voice.
    const int32_t status = vxttsSetLanguage(tts(), "en_us");
    return status < 0 ? status : vxttsSetVoiceByName(tts(), "Quorvin");
  }
  // Clears the records before the engine can call back, so that afterwards they hold this call's
  // output alone.
  int32_t speak(const std::string& text, const char* format = "text") {
    samples.clear();
    events.clear();
    return vxttsSynthesize(tts(), text.c_str(), format);
  }
  std::string message() const { return vxttsGetErrorMessage(tts()); }

  struct Event {
    uint32_t type;
    int32_t from, to;
    size_t sample;  // so many were delivered before it
    int32_t milliseconds;
    // A mark's name, a failure's message, a break's duration or a position's phoneme and viseme;
    // empty for other types.
    std::string detail;
  };
  std::vector<Event> of_type(uint32_t type) const {
    std::vector<Event> found;
    for (const Event& event : events) {
      if (event.type == type) found.push_back(event);
    }
    return found;
  }

  std::vector<int16_t> samples;
  std::vector<Event> events;

 private:
  struct Free {
    void operator()(TtsInstance* instance) const { vxttsFree(instance); }
  };

  static void on_audio(TtsInstance*, const int16_t* samples, size_t size, void* user_data) {
    auto& host = *static_cast<SpeakingHost*>(user_data);
    // The size counts bytes: 320 bytes append 160 samples.
    host.samples.insert(host.samples.end(), samples, samples + size / sizeof(int16_t));
  }

  static void on_event(TtsInstance*, const TtsEvent* event, void* user_data) {
    auto& host = *static_cast<SpeakingHost*>(user_data);
    std::string detail;
    if (event->type == VXTTS_EVENT_MARK) detail = static_cast<const MarkDetail*>(event->detail)->name;
    if (event->type == VXTTS_EVENT_FAILURE)
      detail = static_cast<const FailureDetail*>(event->detail)->message;
    if (event->type == VXTTS_EVENT_POSITION) {
      const auto& position = *static_cast<const PositionDetail*>(event->detail);
      // Either pointer may be null. Phoneme "h" with viseme "k" gives "h:k", and a viseme alone
      // gives "k".
      if (position.phoneme) detail = std::string(position.phoneme) + ":";
      if (position.viseme1) detail += position.viseme1;
    }
    if (event->type == VXTTS_EVENT_BREAK) {
      detail = std::to_string(static_cast<const BreakDetail*>(event->detail)->duration);
    }
    host.events.push_back(
        {event->type, event->index1, event->index2, host.samples.size(), event->audio_ms, detail});
  }

  // Declared last and so destroyed first: samples and events still exist if a callback comes while
  // the instance is freed.
  std::unique_ptr<TtsInstance, Free> tts_;
};

}  // namespace vxtts
