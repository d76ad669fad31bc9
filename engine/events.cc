/*
 * Builds the events of a running text and hands them to the host's callback. Each event carries
 * the source range and the amount of audio delivered so far. Delivery waits while the instance is
 * paused and is dropped when it is stopping. The failure reports first check that the host wants
 * them, then build their details on the stack, so the pointers in such an event are good only
 * during the callback.
 */
#include "engine/events.h"

#include <algorithm>
#include <mutex>

#include "audio/audiooutput.h"
#include "engine/instance.h"
#include "util/platform.h"

namespace vxtts {
namespace {

// The pointer is borrowed from the string, which must outlive its use.
const char* text_or_null(const std::string& text) {
  return text.empty() ? nullptr : text.c_str();
}

}  // namespace

// Reads the audio position from `audio_output`, which must exist. `detail` is stored as a pointer
// and not copied. For null it points to a static zero, so the host can read it even after this
// function returns.
TtsEvent make_event(const TtsInstance& instance, uint32_t type, SourceRange source, const void* detail) {
  static constexpr uint64_t no_detail = 0;
  TtsEvent event{};
  event.type = type;
  event.index1 = source.from;
  event.index2 = source.to;
  event.audio_bytes = static_cast<uint32_t>(instance.audio_output->delivered_bytes());
  event.audio_ms = instance.audio_output->delivered_milliseconds();
  event.detail = detail ? detail : &no_detail;
  event.record_version = 1;
  return event;
}

void dispatch_event(TtsInstance& instance, const TtsEvent& event) {
  {
    // The lock ends with this block, so the callback may itself make calls that take the mutex.
    // The time spent in the callback is counted separately.
    std::unique_lock lock(instance.mutex);
    instance.state_cond.wait(lock, [&] { return instance.state != VXTTS_STATE_PAUSED; });
    if (instance.state == VXTTS_STATE_STOPPING) return;
  }
  // The callback can't change while a text runs, so it is read without the lock.
  const int64_t start = wall_clock_ticks();
  instance.event_callback(&instance, &event, instance.event_user_data);
  add_elapsed_time(instance.time_counters.callbacks, start);
}

uint32_t wanted_events(TtsInstance& instance) {
  std::lock_guard lock(instance.mutex);
  // Without a callback the mask is 0, so callers need only test the bit of their event.
  return instance.event_callback ? instance.event_mask : 0;
}

void report_failure(TtsInstance& instance, const FailureDetail& failure, SourceRange source) {
  if (!(wanted_events(instance) & VXTTS_EVENT_FAILURE)) return;
  dispatch_event(instance, make_event(instance, VXTTS_EVENT_FAILURE, source, &failure));
}

// The description borrows the strings of both arguments; empty ones become null.
VoiceDescription describe_voice(const std::string& language, const VoiceSelection& voice) {
  return {text_or_null(language), text_or_null(voice.name), text_or_null(voice.gender), voice.age,
          voice.variant};
}

void report_voice_failure(TtsInstance& instance, const std::string& language, const VoiceSelection& voice,
                          int32_t code) {
  std::string message = "Language not specified";
  if (!language.empty()) {
    // The language is quoted only if it is printable ASCII. "sv-SE" gives: Language "sv-SE" not
    // installed. With a control character in it, the name is left out: Language not installed.
    const bool printable =
        std::all_of(language.begin(), language.end(), [](char c) { return c >= 0x20 && c <= 0x7E; });
    message = "Language " + (printable ? "\"" + language + "\" " : "");
    message += code == VXTTS_E_LANGUAGE_NOT_INSTALLED   ? "not installed"
               : code == VXTTS_E_ALPHABET_NOT_SUPPORTED ? "does not support the selected phoneme alphabet"
                                                        : "not available";
  }
  const VoiceDescription description = describe_voice(language, voice);
  // A code that isn't negative is reported as -1, so the event carries a failure status in any
  // case.
  report_failure(instance, {2, code < 0 ? code : -1, -1, message.c_str(), &description});
}

}  // namespace vxtts
