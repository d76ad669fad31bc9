// The calls that speak a text and steer it.
#include <chrono>
#include <cstring>
#include <optional>
#include <thread>

#include "audio/audiooutput.h"
#include "engine/apicall.h"
#include "engine/synthesisjob.h"

namespace vxtts {
namespace {

// Matches case-sensitively and on the whole word. Null and unknown names both give an empty
// optional, which begin_text turns into VXTTS_E_TEXT_FORMAT.
std::optional<TextFormat> text_format(const char* name) {
  if (!name) return {};
  if (!std::strcmp(name, "text")) return TextFormat::text;
  if (!std::strcmp(name, "ssml")) return TextFormat::ssml;
  if (!std::strcmp(name, "autossml")) return TextFormat::autossml;
  return {};
}

// Wakes every waiter, not just one, because threads in vxttsWaitState may be waiting for different
// masks and each has to test its own.
void set_state(TtsInstance& tts, uint32_t state) {
  tts.state = state;
  tts.state_cond.notify_all();
}

// Checks the arguments and takes the instance for the text: a status.
int32_t begin_text(TtsInstance& tts, const char* text, const std::optional<TextFormat>& format) {
  if (!format) {
    set_message_locking(tts, "Invalid text format specified");
    return VXTTS_E_TEXT_FORMAT;
  }
  // The test for idle and the change to speaking share one lock. Of two calls that arrive
  // together, one gets the instance and the other gets VXTTS_E_BUSY.
  std::lock_guard lock(tts.mutex);
  if (!text) return outcome(tts, VXTTS_E_INVALID_ARGUMENT, "No text specified");
  // Only plain text is turned away without a language; SSML can name its own.
  if (*format == TextFormat::text && tts.language.empty()) {
    return outcome(tts, VXTTS_E_NO_LANGUAGE, "Language not set");
  }
  if (tts.state != VXTTS_STATE_IDLE) return outcome(tts, VXTTS_E_BUSY, "TTS instance busy");
  set_state(tts, VXTTS_STATE_SPEAKING);
  return 0;
}

// Undoes begin_text when no job will run. Normally run_synthesis_job sets the state back to idle;
// without this the instance would stay busy for good.
int32_t give_up(TtsInstance& tts, int32_t status, const char* message) {
  std::lock_guard lock(tts.mutex);
  set_state(tts, VXTTS_STATE_IDLE);
  return outcome(tts, status, message);
}

constexpr char synthesis_calls[] = "vxttsSynthesize()/vxttsSynthesizeAsync";

}  // namespace
}  // namespace vxtts

using namespace vxtts;

int32_t vxttsSynthesize(TtsInstance* instance, const char* text, const char* format) {
  return api_call(instance, synthesis_calls, [&](TtsInstance& tts) {
    const std::optional<TextFormat> text_kind = text_format(format);
    const int32_t status = begin_text(tts, text, text_kind);
    // The optional is dereferenced only after begin_text has succeeded, which it never does for an
    // empty one.
    return status < 0 ? status : run_synthesis_job(tts, text, *text_kind, false);
  });
}

// A result of 0 means only that the thread has started. How the job went is left in
// last_async_result, and its end can be awaited with vxttsWaitState on the idle state.
int32_t vxttsSynthesizeAsync(TtsInstance* instance, const char* text, const char* format) {
  return api_call(instance, synthesis_calls, [&](TtsInstance& tts) -> int32_t {
    const std::optional<TextFormat> text_kind = text_format(format);
    const int32_t status = begin_text(tts, text, text_kind);
    if (status < 0) return status;
    try {
      // The job may end, and the host free the instance, before the thread's creation returns.
      std::string copy = text;
      set_message_locking(tts, "Starting asynchronous TTS operation");
      // The thread owns its copy of the text, since the caller's pointer need not outlive this
      // call. It holds the instance by reference, so the host must keep that until the state is
      // idle again.
      std::thread([&tts, copy = std::move(copy), kind = *text_kind] {
        run_synthesis_job(tts, copy, kind, true);
      }).detach();
      return 0;
    } catch (const std::system_error&) {
      return give_up(tts, VXTTS_E_THREADING, "TTS thread creation error");
    } catch (...) {
      return give_up(tts, VXTTS_E_FAILURE, "Failed to set up parameters for async thread");
    }
  });
}

// The host can switch between speaking and paused, and from either to stopping. It can't set idle,
// nor call back a job that is already stopping. A change returns the new state as a positive
// number.
int32_t vxttsSetState(TtsInstance* instance, uint32_t state) {
  return locked_call(instance, "vxttsSetState", [&](TtsInstance& tts) -> int32_t {
    // Tested first, so that asking an idle instance for idle gives 0 and not VXTTS_E_STATE.
    if (state == tts.state) return outcome(tts, 0, "Requested state change to current state");
    const bool running = tts.state == VXTTS_STATE_PAUSED || tts.state == VXTTS_STATE_SPEAKING;
    const bool possible =
        state == VXTTS_STATE_PAUSED || state == VXTTS_STATE_SPEAKING || state == VXTTS_STATE_STOPPING;
    if (!running || !possible) return outcome(tts, VXTTS_E_STATE, "State change not allowed");
    set_state(tts, state);
    return outcome(tts, static_cast<int32_t>(state), "State changed");
  });
}

int32_t vxttsGetState(TtsInstance* instance) {
  return locked_call(instance, "vxttsGetState", [&](TtsInstance& tts) -> int32_t {
    if (!tts.state) return outcome(tts, VXTTS_E_THREADING, "Invalid TTS instance state");
    return outcome(tts, static_cast<int32_t>(tts.state), "Retrieved current TTS instance state");
  });
}

int32_t vxttsWaitState(TtsInstance* instance, uint32_t mask, int32_t timeout_ms) {
  return api_call(instance, "vxttsWaitState", [&](TtsInstance& tts) -> int32_t {
    // States are tested as bits, so a mask can name several at once. A mask of 0 matches none and
    // waits out the timeout.
    const auto reached = [&] { return (tts.state & mask) != 0; };
    // The lock is taken here because the wait has to release it while sleeping; otherwise the job
    // could never change the state.
    std::unique_lock lock(tts.mutex);
    if (timeout_ms < 0) {
      tts.state_cond.wait(lock, reached);
      return 0;
    }
    // The deadline is fixed once, so wake-ups for other states don't lengthen the wait. A timeout
    // of 0 tests the state and returns without sleeping.
    const auto deadline = std::chrono::system_clock::now() + std::chrono::milliseconds(timeout_ms);
    if (tts.state_cond.wait_until(lock, deadline, reached)) return 0;
    return outcome(tts, VXTTS_E_TIMEOUT, "Timeout waiting on TTS instance state");
  });
}

int32_t vxttsSetAudioCallback(TtsInstance* instance, vxttsAudioCallback callback, void* user_data) {
  return locked_call(instance, "vxttsAudioCallback", [&](TtsInstance& tts) -> int32_t {
    // Refused unless idle, so that a running job keeps the same callback and user data from start
    // to end.
    if (tts.state != VXTTS_STATE_IDLE) {
      return outcome(tts, VXTTS_E_BUSY, "Cannot set audio callback for a busy instance");
    }
    tts.audio_callback = callback;
    tts.audio_user_data = user_data;
    tts.audio_output->set_callback(callback, user_data, &tts);
    return outcome(tts, 0, callback ? "Audio callback set" : "Audio callback unset");
  });
}

int32_t vxttsSetEventCallback(TtsInstance* instance, vxttsEventCallback callback, void* user_data) {
  return locked_call(instance, "vxttsSetEventCallback", [&](TtsInstance& tts) -> int32_t {
    if (tts.state != VXTTS_STATE_IDLE) {
      return outcome(tts, VXTTS_E_BUSY, "Cannot set event callback for a busy instance");
    }
    tts.event_callback = callback;
    tts.event_user_data = user_data;
    return outcome(tts, 0, callback ? "Event callback set" : "Event callback unset");
  });
}
