#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace vxtts {

struct SyntRunContext;

// Plays the chosen units of the half-units up to `end` (exclusive) that were not played yet: reads them from
// the voice's recordings, joins them and pushes them into the run's queue. `phones` has an id for every phone
// of the sentence, `path` a unit for every half-unit; what was played once is not read again. Returns 0 or a
// code of synthesize_sentence. The queue is finished after the last half-unit and after a failure.
int32_t output_units(SyntRunContext& run, size_t end, const std::vector<int32_t>& phones,
                     const std::vector<int32_t>& path);

}  // namespace vxtts
