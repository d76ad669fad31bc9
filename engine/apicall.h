// The frame of every exported call: no exception reaches the host, and a NULL instance is refused.
#pragma once

#include <mutex>
#include <new>
#include <string>
#include <system_error>

#include "engine/instance.h"
#include "engine/messages.h"

namespace vxtts {

// Runs `body(instance)` without the instance's mutex.
template <class Body>
int32_t api_call(TtsInstance* instance, const char* name, Body&& body) noexcept {
  try {
    if (!instance) {
      set_thread_message(std::string(name) + "() called on NULL instance");
      return VXTTS_E_INVALID_INSTANCE;
    }
    return body(*instance);
  } catch (const std::system_error&) {
    return VXTTS_E_THREADING;
  } catch (const std::bad_alloc&) {
    return VXTTS_E_FAILURE;
  } catch (const std::exception& e) {
    set_thread_message(e.what());
    return VXTTS_E_FAILURE;
  } catch (...) {
    return VXTTS_E_FAILURE;
  }
}

// Runs `body(instance)` under the instance's mutex.
template <class Body>
int32_t locked_call(TtsInstance* instance, const char* name, Body&& body) noexcept {
  return api_call(instance, name, [&](TtsInstance& tts) {
    std::lock_guard lock(tts.mutex);
    return body(tts);
  });
}

// For use under the mutex: records the message and returns the status.
inline int32_t outcome(TtsInstance& instance, int32_t status, std::string message) {
  set_message(instance, std::move(message));
  return status;
}

}  // namespace vxtts
