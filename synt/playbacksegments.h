#pragma once

#include <cstdint>
#include <vector>

namespace vxtts {

struct SyntRunContext;

// A contiguous piece of the recordings to play, in samples at their rate.
struct PlaybackSegment {
  int64_t start = 0;
  int64_t count = 0;
  bool crossfade = false;  // into what precedes it
  bool word_end = false;   // a break follows
  // Lengths of closures at its start and its end that are to be damped, 0 for none.
  int64_t strong_dip = 0;
  int64_t weak_dip = 0;
};

// Groups the half-units that were not played yet, up to `end`, included, into stretches that follow each
// other in the recordings. Writes where each phone lies in the sentence's audio, of which `position` samples
// exist.
std::vector<PlaybackSegment> build_playback_segments(const SyntRunContext& run,
                                                     const std::vector<int32_t>& path, int32_t end,
                                                     int64_t position);

}  // namespace vxtts
