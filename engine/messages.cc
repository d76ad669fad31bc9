/*
 * Keeps the latest outcome message in two places, the calling thread's record and the instance,
 * and turns status codes into text. A message about an instance goes to both. A thread that asks
 * gets its own message if that concerns the same instance, and otherwise a copy of the instance's
 * latest. The thread records need no lock, but the instance's message is guarded by its mutex.
 */
#include "engine/messages.h"

#include <algorithm>
#include <iterator>
#include <mutex>

#include "engine/instance.h"

namespace vxtts {
namespace {

struct ThreadMessageRecord {
  const TtsInstance* instance = nullptr;  // the one that the message concerns; never dereferenced
  std::string message;
  // A copy is needed because another thread may replace the instance's message as soon as the lock
  // is released.
  std::string instance_message;  // keeps what vxttsGetErrorMessage returned
};

ThreadMessageRecord& thread_record() {
  thread_local ThreadMessageRecord record;
  return record;
}

struct CodeText {
  int32_t code;
  const char* text;
};

// Codes without a row, such as -3, get a general text by their range.
constexpr CodeText code_texts[] = {
    {-1, "Invalid language code"},
    {-2, "Language not installed"},
    {-4, "Invalid phoneme alphabet name"},
    {-5, "Phoneme alphabet not supported"},
    {-6, "Provided value outside range"},
    {-7, "SSML parse error"},
    {-8, "Invalid voice name"},
    {-9, "Voice not installed"},
    {-16, "Invalid type for parameter"},
    {-17, "Invalid TTS instance"},
    {-18, "The provided text format is not supported"},
    {-19, "Invalid argument"},
    {-21, "Lexicon load error"},
    {-101, "TTS instance busy"},
    {-102, "Operation not possible in the current TTS state"},
    {-103, "Operation requires support for threads"},
    {-104, "Operation timed out"},
    {-120, "File format error in resource referenced by text"},
    {-121, "Resource referenced by text is forbidden by current settings"},
    {-122, "Resource referenced by text was not found"},
    {-123, "Error reading from resource referenced by text"},
    {-124, "Resource referenced by text is not available"},
    {-130, "No language has been set"},
    {-201, "Unexpected internal threading/synchronization error, TTS engine state may be corrupt"},
    {-202, "Unexpected failure in text-to-speech engine or corrupt/missing/incompatible language/voice data"},
    {-203, "Language/voice file(s) not compatible with this TTS engine version"},
};

}  // namespace

void set_thread_message(std::string message) {
  auto& record = thread_record();
  // With no instance noted, a later question about a particular instance gets that instance's own
  // message instead.
  record.instance = nullptr;
  record.message = std::move(message);
}

void set_message(TtsInstance& instance, std::string message) {
  auto& record = thread_record();
  record.instance = &instance;
  record.message = message;
  instance.message = std::move(message);
}

// Would deadlock if the caller already held the mutex.
void set_message_locking(TtsInstance& instance, std::string message) {
  std::lock_guard lock(instance.mutex);
  set_message(instance, std::move(message));
}

void clear_thread_message() {
  // Also ends the life of a text that vxttsGetErrorMessage returned to this thread earlier.
  thread_record() = {};
}

}  // namespace vxtts

const char* vxttsGetErrorMessage(TtsInstance* instance) try {
  auto& record = vxtts::thread_record();
  // Null asks for the thread's last message, whatever it concerned. This path takes no lock.
  if (!instance || instance == record.instance) return record.message.c_str();
  std::lock_guard lock(instance->mutex);
  record.instance_message = instance->message;
  return record.instance_message.c_str();
} catch (...) {
  return "No error message";
}

const char* vxttsGetErrorCodeString(int32_t code) {
  // Calls may return positive values such as lexicon ids, so everything from 0 up is a success.
  if (code >= 0) return "Success";
  const auto found = std::find_if(std::begin(vxtts::code_texts), std::end(vxtts::code_texts),
                                  [code](const auto& row) { return row.code == code; });
  if (found != std::end(vxtts::code_texts)) return found->text;
  // The ranges are tested from the top down: -3 is a parameter error, -150 an operation error,
  // -250 an internal one, and -301 is unknown.
  if (code >= -100) return "Unknown parameter error";
  if (code >= -200) return "Unknown operation error";
  if (code >= -300) return "Unknown internal error";
  return "Unknown error code";
}
