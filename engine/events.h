// The way of events to the host's callback.
#pragma once

#include <cstdint>
#include <string>

#include "engine/sentence.h"
#include "engine/voiceselection.h"
#include "vxtts.h"

namespace vxtts {

// An event at the place that the delivered audio has reached.
TtsEvent make_event(const TtsInstance& instance, uint32_t type, SourceRange source,
                    const void* detail = nullptr);

// Calls the event callback; waits while the instance is paused, and drops the event after a stop request. The
// caller has checked the mask and that there is a callback.
void dispatch_event(TtsInstance& instance, const TtsEvent& event);

// The events that the host wants to see; 0 without a callback.
uint32_t wanted_events(TtsInstance& instance);

// Sends a failure event if the host wants to see those.
void report_failure(TtsInstance& instance, const FailureDetail& failure, SourceRange source = {});

// Sends the failure event of a voice that the text asked for and can't have.
void report_voice_failure(TtsInstance& instance, const std::string& language, const VoiceSelection& voice,
                          int32_t code);

// Valid as long as the language and the selection are.
VoiceDescription describe_voice(const std::string& language, const VoiceSelection& voice);

}  // namespace vxtts
