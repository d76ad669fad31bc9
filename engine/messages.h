// Outcome messages: one for each calling thread, one for each instance.
#pragma once

#include <string>

struct TtsInstance;

namespace vxtts {

// Records a message for the calling thread that concerns no instance.
void set_thread_message(std::string message);

// Records a message for the calling thread and the instance, whose mutex the caller holds.
void set_message(TtsInstance& instance, std::string message);

// The same; takes the instance's mutex.
void set_message_locking(TtsInstance& instance, std::string message);

// Drops the calling thread's message.
void clear_thread_message();

}  // namespace vxtts
