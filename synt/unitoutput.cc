#include "synt/unitoutput.h"

#include <algorithm>
#include <memory>

#include "audio/audioqueue.h"
#include "synt/playbacksegments.h"
#include "synt/synthesizesentence.h"
#include "synt/syntruncontext.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"

namespace vxtts {
namespace {

constexpr float strong_dip_gain = 0.3f;
constexpr float weak_dip_gain = 0.1f;

// Damps a region of a segment down to the gain, falling and rising along the window. The block holds the
// segment's samples from `offset` on.
void damp(SampleBuffer& block, int64_t offset, int64_t region, int64_t length, float gain,
          const std::vector<float>& window) {
  const auto ramp = static_cast<int64_t>(window.size());
  const int64_t from = std::max(region, offset);
  const int64_t to = std::min(region + length, offset + static_cast<int64_t>(block.size()));
  for (int64_t i = from; i < to; ++i) {
    const int64_t begun = i - region;
    const int64_t left = length - begun;
    float factor = gain;
    if (begun < ramp) {
      factor += (1 - window[begun]) * (1 - gain);
    } else if (left <= ramp) {
      factor += window[ramp - left] * (1 - gain);
    }
    int16_t& sample = block.data()[i - offset];
    sample = static_cast<int16_t>(sample * factor);
  }
}

// Short segments come out of the cache, longer ones straight from the recordings, which stand at the right
// place after the first block.
int32_t read_block(SyntVoice& voice, const PlaybackSegment& segment, int64_t offset, SampleBuffer& block) {
  if (static_cast<int64_t>(block.size()) == segment.count) {
    const std::vector<int16_t>* samples = voice.segments().find(segment.start, block.size());
    if (!samples) return recordings_unreachable;
    if (samples->size() < block.size()) return recordings_too_short;
    std::copy_n(samples->begin(), block.size(), block.data());
    return 0;
  }
  VoiceAudio& recordings = voice.recordings();
  if (offset == 0 && !recordings.seek(segment.start, SEEK_SET)) return recordings_unreachable;
  return recordings.read(block.data(), block.size()) == block.size() ? 0 : recordings_too_short;
}

int32_t play_segment(SyntVoice& voice, AudioQueue& queue, const PlaybackSegment& segment) {
  const int64_t full_block = voice.sample_rate();
  const int64_t shortest_faded = 2 * voice.frame_step;
  for (int64_t offset = 0; offset < segment.count;) {
    const int64_t left = segment.count - offset;
    const bool is_last = left <= full_block + shortest_faded;
    const int64_t size = is_last ? left : full_block;
    auto block = std::make_unique<SampleBuffer>(size);
    if (const int32_t failure = read_block(voice, segment, offset, *block)) return failure;
    damp(*block, offset, 0, segment.strong_dip, strong_dip_gain, voice.join_window);
    damp(*block, offset, segment.count - 1 - segment.weak_dip, segment.weak_dip, weak_dip_gain,
         voice.join_window);
    const bool crossfade = segment.crossfade && offset == 0 && size >= shortest_faded;
    if (!queue.push(std::move(block), crossfade, is_last && segment.word_end)) return queue_cancelled;
    offset += size;
  }
  return 0;
}

uint64_t count_complete_words(const SyntSentence& sentence, int32_t half_units) {
  uint64_t words = 0;
  int32_t end = 0;
  for (const SyntWord& word : sentence.w) {
    end += 2 * word.phoneCount;
    if (end > half_units) break;
    ++words;
  }
  return words;
}

}  // namespace

int32_t output_units(SyntRunContext& run, const std::vector<int32_t>& path, int32_t end) {
  const auto frontier = static_cast<int32_t>(run.played.size());
  if (frontier > end) return 0;
  AudioQueue& queue = *run.queue;
  if (frontier == 0) {
    queue.set_crossfade_window(run.voice.join_window);
    queue.set_limit(run.voice.sample_rate());
  }
  const std::vector<PlaybackSegment> segments =
      build_playback_segments(run, path, end, static_cast<int64_t>(queue.queued_count()));
  run.played.insert(run.played.end(), path.begin() + frontier, path.begin() + end + 1);
  if (!queue.set_position(count_complete_words(run.sentence, end + 1))) return queue_cancelled;
  for (const PlaybackSegment& segment : segments) {
    if (const int32_t failure = play_segment(run.voice, queue, segment)) return failure;
  }
  return 0;
}

}  // namespace vxtts
