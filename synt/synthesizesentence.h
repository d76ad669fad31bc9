#pragma once

#include <cstdint>

namespace vxtts {

struct SyntRunContext;

// How the synthesis of a sentence can fail.
enum SynthesisFailure : int32_t {
  kMissingPhoneSet = -101,
  kRecordingsTooShort = -110,
  kRecordingsUnreachable = -111,
  kQueueCancelled = -112,
  kSynthesisException = -200,
};

// Speaks a filled sentence into the run's queue, on the synthesis thread. Returns 0 when all of it was
// output, otherwise a SynthesisFailure. Damaged voice tables throw.
int32_t synthesize_sentence(SyntRunContext& run);

}  // namespace vxtts
