#pragma once

#include <cstddef>
#include <cstdint>
#include <unordered_map>
#include <vector>

namespace vxtts {

class VoiceAudio;

// Short stretches of recordings, kept decoded. Each is decoded from its own first sample, so that it sounds
// the same whatever was read before it.
class SegmentCache {
 public:
  explicit SegmentCache(VoiceAudio& recordings) : recordings_(recordings) {}

  // The samples from `start` on, at least `count` of them; null when they can't be read, and fewer when the
  // recordings end too soon. Valid until the next call.
  const std::vector<int16_t>* find(int64_t start, size_t count);

 private:
  using Segments = std::unordered_map<int64_t, std::vector<int16_t>>;

  VoiceAudio& recordings_;
  // What was not used for a while goes with the older half.
  Segments recent_;
  Segments older_;
  size_t recent_size_ = 0;
};

}  // namespace vxtts
