#pragma once

#include <cstdint>
#include <vector>

namespace vxtts {

struct SyntRunContext;

// Plays the units of the half-units up to `end`, included, that were not played yet: reads them from the
// voice's recordings, joins them and pushes them into the run's queue. Before that the phones know their
// place in the audio, and the queue's position counts the words that are complete. `path` has a unit for
// every half-unit. Returns 0 or a SynthesisFailure.
int32_t output_units(SyntRunContext& run, const std::vector<int32_t>& path, int32_t end);

}  // namespace vxtts
