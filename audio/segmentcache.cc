/*
 * Looks a segment up in two maps and decodes it on a miss. A segment found in the older map moves
 * to the recent one; when that one would grow beyond `half_limit`, it replaces the older map,
 * whose contents are dropped.
 */
#include "audio/segmentcache.h"

#include <cstdio>
#include <utility>

#include "audio/voiceaudio.h"

namespace vxtts {
namespace {

constexpr size_t half_limit = 4 << 20;  // samples

}  // namespace

const std::vector<int16_t>* SegmentCache::find(int64_t start, size_t count) {
  const auto known = recent_.find(start);
  if (known != recent_.end() && known->second.size() >= count) return &known->second;

  std::vector<int16_t> samples;
  if (const auto old = older_.find(start); old != older_.end()) samples = std::move(old->second);
  if (samples.size() < count) {
    if (!recordings_.seek(start, SEEK_SET)) return nullptr;
    samples.resize(count);
    // Cut to what was really read.
    samples.resize(recordings_.read(samples.data(), count));
  }
  if (recent_size_ + samples.size() > half_limit) {
    older_ = std::exchange(recent_, {});
    recent_size_ = 0;
  }
  recent_size_ += samples.size();
  return &(recent_[start] = std::move(samples));
}

}  // namespace vxtts
