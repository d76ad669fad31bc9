// Calls the public interface in any order, with any texts and values, as a careless host would. Reads the
// data that the ordinary build has made, from the folder that VXTTS_DATA names or else from "build":
//   build-fuzz/bin/fuzz_api -close_fd_mask=2 -max_total_time=600 -fork=8 -dict=tests/fuzz/ssml.dict
#include <chrono>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <limits>
#include <string>
#include <thread>

#include <unistd.h>

#include "vxtts.h"

namespace {

// Decisions, taken from the input until it ends.
class Source {
 public:
  // Keeps pointers only, so the input must outlive the source.
  Source(const uint8_t* data, size_t size) : data_(data), end_(data + size) {}

  bool is_at_end() const { return data_ == end_; }
  // Takes two bytes, the high one first, and reduces them to a value below the limit, which must
  // not be 0. Bytes 1 and 44 make 300, which a limit of 16 turns into 12. Bytes behind the end
  // count as 0, so a decision can be made even when the input runs out.
  uint32_t number(uint32_t limit) {
    uint32_t value = 0;
    for (int i = 0; i < 2; ++i) value = value << 8 | (is_at_end() ? 0 : *data_++);
    return value % limit;
  }
  // Up to a byte 0, as C strings are.
  std::string text() {
    const uint8_t* const start = data_;
    while (!is_at_end() && *data_) ++data_;
    std::string result(start, data_);
    // Skips the ending 0, so that the next decision starts behind it.
    if (!is_at_end()) ++data_;
    return result;
  }
  float real() {
    using Limits = std::numeric_limits<float>;
    static constexpr float extremes[] = {0, 1e-30f, 1e30f, Limits::infinity(), Limits::quiet_NaN()};
    const uint32_t value = number(1010);
    // Values 0 to 4 pick an extreme; 5 to 1009 become the whole numbers -5 to 999.
    return value < std::size(extremes) ? extremes[value] : static_cast<float>(value) - 10;
  }
  // The array's size is deduced, so a null entry is a choice like the others and reaches the
  // interface as a null pointer.
  template <size_t size>
  const char* one_of(const char* const (&choices)[size]) {
    return choices[number(size)];
  }

 private:
  const uint8_t* data_;
  const uint8_t* end_;
};

// A plan for one state change from within a callback. A count of 0 means that there is none.
struct Host {
  uint32_t calls_until_action;
  uint32_t action;
};

void act(TtsInstance* tts, Host* host) {
  // Audio and event callbacks share the count. With 3, the third callback sets the state; the
  // count then stays at 0, so it happens once.
  if (host->calls_until_action > 0 && --host->calls_until_action == 0) vxttsSetState(tts, host->action);
}
void on_audio(TtsInstance* tts, const int16_t* samples, size_t size, void* host) {
  // The volatile copy forces a read of the last sample, so that a sanitizer notices a buffer
  // shorter than its stated size. The size is in bytes, and an empty buffer is not read.
  volatile int16_t last = size ? samples[size / 2 - 1] : 0;
  (void)last;
  act(tts, static_cast<Host*>(host));
}
void on_event(TtsInstance* tts, const TtsEvent* event, void* host) {
  if (event->type == VXTTS_EVENT_FAILURE && !static_cast<const FailureDetail*>(event->detail)->message)
    std::abort();
  act(tts, static_cast<Host*>(host));
}

// Types and values need not fit the parameter. The number runs from -100 to 65435, and types
// without a branch below pass null.
void set_parameter(TtsInstance* tts, Source& source) {
  const uint32_t parameter = source.number(180);
  const uint32_t type = source.number(7);
  const std::string text = source.text();
  const int32_t number = static_cast<int32_t>(source.number(65536)) - 100;
  const void* value = nullptr;
  if (type == VXTTS_TYPE_INT || type == VXTTS_TYPE_UINT) value = &number;
  if (type == VXTTS_TYPE_STRING) value = text.c_str();
  // For a bool the pointer itself is the value: any address that isn't null means true, and the
  // instance is one at hand.
  if (type == VXTTS_TYPE_BOOL) value = source.number(2) ? tts : nullptr;
  vxttsSetParameter(tts, parameter, type, value);
}

void load_lexicon(TtsInstance* tts, Source& source) {
  // The process number keeps parallel fuzzing processes from overwriting each other's file.
  const std::string path =
      (std::filesystem::temp_directory_path() / ("fuzz_api." + std::to_string(getpid()))).string();
  // The temporary stream closes at the end of this statement, so the lexicon is complete before it
  // is loaded.
  std::ofstream(path) << source.text();
  const int32_t id = vxttsLoadLexiconFromFile(tts, path.c_str(), source.number(2) * 100);
  if (id > 0 && source.number(2)) vxttsUnloadLexicon(tts, id);
  std::filesystem::remove(path);
}

void call(TtsInstance* tts, Source& source, Host& host) {
  static constexpr const char* languages[] = {"en_us", "en-GB", "en", "sv_se", "de_de", "xx", "", nullptr};
  static constexpr const char* voices[] = {"Quorvin", "Perrith", "Nobody", "", nullptr};
  static constexpr const char* alphabets[] = {"ipa", "x-sampa", "runes", "", nullptr};
  static constexpr const char* formats[] = {"text", "ssml", "autossml", "html", nullptr};
  // Numbers 14 and 15 both reach the default branch, so speaking synchronously comes up twice as
  // often as any other single call.
  switch (source.number(16)) {
    case 0:
      vxttsSetLanguage(tts, source.one_of(languages));
      break;
    case 1:
      vxttsSetVoiceByName(tts, source.one_of(voices));
      break;
    case 2:
      vxttsSetVoiceByGender(tts, source.number(2) ? "male" : source.text().c_str());
      break;
    case 3:
      set_parameter(tts, source);
      break;
    case 4:
      vxttsSetPitch(tts, source.real());
      break;
    case 5:
      vxttsSetSpeed(tts, source.real());
      break;
    case 6:
      vxttsSetVolume(tts, source.real() / 4);
      break;
    case 7:
      // The largest product, 49989 * 40000 = 1999560000, still fits an int.
      vxttsSetSampleRate(tts, (static_cast<int>(source.number(50000)) - 10) * (source.number(2) ? 1 : 40000));
      break;
    case 8:
      load_lexicon(tts, source);
      break;
    case 9:
      vxttsSetState(tts, source.number(17));
      break;
    case 10:
      vxttsWaitState(tts, source.number(17), static_cast<int32_t>(source.number(5)));
      break;
    case 11: {
      // Set before speaking starts, since the callbacks read it. The action is one of the bits 1,
      // 2, 4 and 8.
      host = {source.number(50), 1u << source.number(4)};
      const std::string text = source.text();
      vxttsSynthesizeAsync(tts, text.c_str(), source.one_of(formats));
      break;
    }
    case 12:
      vxttsSetPhonemeAlphabet(tts, source.one_of(alphabets));
      break;
    case 13:
      vxttsGetLanguageVoiceVersion(tts, source.one_of(languages), source.one_of(voices), nullptr, nullptr);
      break;
    default: {
      // Nobody could end a pause here.
      host = {source.number(50), VXTTS_STATE_STOPPING};
      const std::string text = source.text();
      vxttsSynthesize(tts, text.c_str(), source.one_of(formats));
    }
  }
  // Whatever the call did, there must be a message to read, even if it is empty.
  if (!vxttsGetErrorMessage(tts)) std::abort();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const char* const folder = std::getenv("VXTTS_DATA");
  TtsInstance* const tts = vxttsInit(folder ? folder : "build");
  Source source(data, size);
  Host host = {};
  vxttsSetAudioCallback(tts, on_audio, &host);
  vxttsSetEventCallback(tts, on_event, &host);
  const int32_t all_events = 0xFFFF;
  vxttsSetParameter(tts, VXTTS_PARAM_EVENT_MASK, VXTTS_TYPE_INT, &all_events);
  // Without its data the engine could test little, so this ends the run with the reason instead of
  // carrying on.
  if (vxttsSetLanguage(tts, "en_us") < 0 || vxttsSetVoiceByName(tts, "Quorvin") < 0) {
    std::fprintf(stderr, "%s\n", vxttsGetErrorMessage(tts));
    std::abort();
  }
  while (!source.is_at_end()) call(tts, source, host);

  // Asynchronous speech may still be running. The callbacks use the local host, so the engine must
  // be stopped and freed before this function returns; one that doesn't become idle in time counts
  // as a failure.
  vxttsSetState(tts, VXTTS_STATE_STOPPING);
  if (vxttsWaitState(tts, VXTTS_STATE_IDLE, 10000) != 0) std::abort();
  // The engine's thread may still be on its way out.
  while (vxttsFree(tts) == VXTTS_E_BUSY) std::this_thread::yield();
  return 0;
}
