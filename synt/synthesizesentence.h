#pragma once

#include <cstdint>

namespace vxtts {

struct SyntRunContext;

// Speaks a filled sentence into the run's queue, on the synthesis thread. Returns 0 when all of it was
// output, otherwise a negative code: -101 a phone set is missing, -110 the recordings ended too soon, -111
// they can't be reached, -112 the queue was cancelled. Damaged voice tables throw.
int32_t synthesize_sentence(SyntRunContext& run);

}  // namespace vxtts
