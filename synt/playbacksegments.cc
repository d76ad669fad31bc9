/*
 * Turns the half-units of a path that are still to be played into sample ranges of the recordings,
 * and notes where each phone lies in the audio. Two half-units make a phone, the even index its
 * first half and the odd one its second, so half-unit 7 belongs to target 3. A builder starts
 * behind what was played and extends each segment while the recordings run on. The audio position
 * and the need for a crossfade pass from one segment to the next, so segments are built in order
 * and a builder serves for one build.
 */
#include "synt/playbacksegments.h"

#include <algorithm>
#include <cmath>

#include "synt/syntruncontext.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"

namespace vxtts {
namespace {

constexpr double unit_rate = 22050;
constexpr int32_t longest_lead_in = 2000;

constexpr bool is_first_half(int32_t half_unit) {
  return half_unit % 2 == 0;
}

class SegmentBuilder {
 public:
  SegmentBuilder(const SyntRunContext& run, const std::vector<int32_t>& path, int32_t end, int64_t position)
      : voice_(run.voice),
        sentence_(run.sentence),
        path_(path),
        frontier_(static_cast<int32_t>(run.played.size())),
        end_(end),
        rate_ratio_(run.voice.sample_rate() / unit_rate),
        position_(position) {
    // The first segment joins audio that was played earlier, so the last unit played decides
    // whether it is faded in. With nothing played there is nothing to join.
    if (frontier_ > 0) crossfade_ = needs_crossfade(run.played.back(), frontier_ - 1);
  }

  std::vector<PlaybackSegment> build() {
    std::vector<PlaybackSegment> segments;
    // add_segment moves on by at least one half-unit, which ends the loop. A frontier beyond `end`
    // gives no segments.
    for (int32_t next = frontier_; next <= end_;) next = add_segment(segments, next);
    return segments;
  }

 private:
  struct Span {
    int64_t start;
    int64_t end;
    int64_t length() const { return end - start; }
  };

  // A position within a unit, in samples of the recordings.
  int64_t place(const SyntUnit& unit, int32_t offset) const {
    // Edges are rounded from their absolute positions, not from lengths, so the end of one span
    // and the start of an adjoining one come out equal and their lengths can be added up.
    return std::llrint((int64_t{unit.start} + offset) * rate_ratio_);
  }

  Span half_span(int32_t half_unit) const {
    const SyntUnit& unit = voice_.unit(path_[half_unit]);
    const int64_t middle = place(unit, unit.middle);
    return is_first_half(half_unit) ? Span{place(unit, 0), middle} : Span{middle, place(unit, unit.length)};
  }

  const SyntTarget& target(int32_t half_unit) const { return sentence_.targets[half_unit / 2]; }

  bool ends_delimited_word(int32_t half_unit) const {
    const SyntTarget& phone = target(half_unit);
    const SyntWord& word = sentence_.w[phone.word];
    return !is_first_half(half_unit) && phone.indexInWord == word.phoneCount - 1 && word.wordDelimited != 0;
  }

  // Whether what follows a half-unit has to be faded into it.
  bool needs_crossfade(int32_t unit, int32_t half_unit) const {
    const size_t next = half_unit + 1;
    return next < path_.size() && path_[next] != unit + 1 && !ends_delimited_word(half_unit);
  }

  bool continues(int32_t half_unit) const {
    // The half-unit behind is read without a check, so this one must not be the last of the path.
    // add_segment asks only below end_.
    const int32_t unit = path_[half_unit];
    const int32_t next = path_[half_unit + 1];
    if (is_first_half(half_unit)) return next == unit;
    // A unit of edge kind 1 or 2 has to begin a segment even where it follows in the recordings,
    // since lead_in() is applied only to a segment's first half-unit.
    const int edge = voice_.unit(next).edgeKind;
    return next == unit + 1 && edge != 1 && edge != 2;
  }

  // Some phones are recorded with a lead-in, which is heard where nothing else precedes them.
  int64_t lead_in(int32_t half_unit) const {
    const SyntUnit& unit = voice_.unit(path_[half_unit]);
    const bool is_heard =
        unit.edgeKind == 1 || (unit.edgeKind == 2 && target(half_unit).syllPosInWord == place_first);
    if (unit.innerMark == 0 || !is_heard) return 0;
    return unit.innerMark < longest_lead_in ? place(unit, unit.innerMark) - place(unit, 0) : longest_lead_in;
  }

  void advance(int32_t half_unit, int64_t samples) {
    position_ += samples;
    // A phone gets its times once its second half is placed. It starts where the phone before it
    // ended, so that one must be done already.
    if (is_first_half(half_unit)) return;
    SyntTarget& phone = sentence_.targets[half_unit / 2];
    phone.outStart = half_unit > 1 ? sentence_.targets[half_unit / 2 - 1].outEnd : 0;
    phone.outEnd = std::max(phone.outStart, position_);
  }

  // Returns the half-unit behind the segment.
  int32_t add_segment(std::vector<PlaybackSegment>& segments, const int32_t first) {
    Span span = half_span(first);
    if (is_first_half(first)) {
      const int64_t led_in = lead_in(first);
      // The window before has played one sample more than its last unit holds.
      const int64_t played = first == frontier_ && first > 0 ? 1 : 0;
      // A lead-in moves the start back, though not before sample 0 of the recordings. Without one,
      // the sample that was already played is skipped.
      span.start += led_in > 0 ? -std::min(led_in, span.start) : played;
      span.end += played;
    }
    const int64_t first_end = span.end;
    // One sample more than the span holds, to agree with segment.count. Halves at 1000 to 1400 and
    // 1400 to 1900 move the position by 401 + 500, and the count is 901.
    advance(first, span.length() + 1);

    int32_t last = first;
    int64_t last_length = span.length();
    while (last < end_ && continues(last)) {
      ++last;
      last_length = half_span(last).length();
      span.end += last_length;
      advance(last, last_length);
    }

    PlaybackSegment segment;
    segment.crossfade = crossfade_;
    // The samples for the fade overlap what precedes them, so they are added after advance() and
    // do not move the position.
    if (crossfade_ && span.start >= voice_.frame_step) span.start -= voice_.frame_step;
    segment.start = span.start;
    segment.count = span.length() + 1;
    segment.word_end = ends_delimited_word(last);
    if (last + 1 < static_cast<int32_t>(path_.size())) {
      const int64_t shortest = 2 * voice_.frame_step;
      // Includes a lead-in and the samples for the fade. With a frame step of 100, a length of 402
      // passes the test below (201 > 200) and 401 does not.
      const int64_t first_length = first_end - span.start;
      if (is_first_half(first) && voice_.is_closure(target(first).keptPhone) && first_length / 2 > shortest)
        segment.strong_dip = first_length;
      if (is_first_half(last) && voice_.is_closure(target(last).keptPhone) && last_length / 2 > shortest &&
          segment.count > shortest)
        segment.weak_dip = last_length;
    }
    segments.push_back(segment);
    crossfade_ = needs_crossfade(path_[last], last);
    return last + 1;
  }

  const SyntVoice& voice_;
  SyntSentence& sentence_;
  const std::vector<int32_t>& path_;
  const int32_t frontier_;
  const int32_t end_;
  const double rate_ratio_;
  int64_t position_;
  bool crossfade_ = false;
};

}  // namespace

std::vector<PlaybackSegment> build_playback_segments(const SyntRunContext& run,
                                                     const std::vector<int32_t>& path, int32_t end,
                                                     int64_t position) {
  return SegmentBuilder(run, path, end, position).build();
}

}  // namespace vxtts
