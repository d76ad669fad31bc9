#pragma once

#include <cstdint>

namespace vxtts {

struct SyntRunContext;

// How the synthesis of a sentence can fail.
enum SynthesisFailure : int32_t {
  missing_phone_set = -101,
  recordings_too_short = -110,
  recordings_unreachable = -111,
  queue_cancelled = -112,
  synthesis_exception = -200,
};

// Speaks a filled sentence into the run's queue, on the synthesis thread. Returns 0 when all of it was
// output, otherwise a SynthesisFailure. Damaged voice tables throw.
int32_t synthesize_sentence(SyntRunContext& run);

}  // namespace vxtts
