// The first search: one unit for each half-unit, so that targets and joins cost least together.
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <iterator>

#include "synt/phonetests.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitselection.h"

namespace vxtts {
namespace {

constexpr float join_weight = 50;
constexpr float target_weight = 0.1f;
constexpr float inner_mark_weight = 10;
constexpr int spectral_order = 5;

constexpr float no_path = 1e35f;

constexpr bool is_first_half(int32_t half_unit) {
  return half_unit % 2 == 0;
}

// Small steps of F0 aren't heard, wide ones weigh ten times as much.
float f0_distance(int a, int b) {
  if (a == 0 || b == 0) return 0;
  const int difference = std::abs(a - b);
  return static_cast<float>(difference > 16 ? difference * 70 : difference > 1 ? difference * 7 : 0);
}

class PathSearch {
 public:
  explicit PathSearch(UnitSelection& selection)
      : voice_(selection.voice),
        targets_(selection.sentence.targets),
        candidates_(selection.candidates),
        steps_(selection.steps) {}

  void start() {
    steps_[0].clear();
    for (const UnitCandidate& candidate : candidates_[0])
      steps_[0].push_back({-1, static_cast<float>(unit(candidate.unit).penalty)});
  }

  void extend(int32_t t) {
    between_phones_ = is_first_half(t);
    joins_matter_ = !between_phones_ || target(t).posInPhrase == place_inside ||
                    target(t - 2).posInPhrase == place_inside;
    rank_sources(t - 1);
    steps_[t].clear();
    for (const UnitCandidate& candidate : candidates_[t]) steps_[t].push_back(best_step(candidate));
  }

  void trace(int32_t end, std::vector<int32_t>& path) const {
    const auto cheaper = [](const PathStep& a, const PathStep& b) { return a.cost < b.cost; };
    const std::vector<PathStep>& last = steps_[end];
    auto index = static_cast<int32_t>(std::min_element(last.begin(), last.end(), cheaper) - last.begin());
    for (int32_t t = end; t >= 0; --t) {
      path[t] = candidates_[t][index].unit;
      index = steps_[t][index].previous;
    }
  }

 private:
  // What a cut sees of a unit on one of its sides.
  struct Edge {
    int32_t unit;
    std::array<int16_t, spectral_order> spectrum;
    uint8_t f0;
    uint8_t phone;
    uint8_t other_phone;  // recorded across the cut
    uint8_t place;        // in the phrase
    bool leads_in;        // here or across the cut
  };

  // A candidate of the half-unit before, with the best path to it.
  struct Source {
    float cost;
    int32_t index;
    Edge edge;
  };

  const SyntUnit& unit(int32_t number) const { return voice_.unit(number); }
  const SyntTarget& target(int32_t half_unit) const { return targets_[half_unit / 2]; }

  static Edge make_edge(int32_t number, const SyntUnit& u, const int8_t (&spectrum)[spectral_order],
                        uint8_t f0, uint8_t other_phone, bool leads_in) {
    Edge edge = {number, {}, f0, u.phone, other_phone, u.unitPosInPhrase, leads_in};
    std::copy(std::begin(spectrum), std::end(spectrum), edge.spectrum.begin());
    return edge;
  }

  Edge end_of(int32_t number) const {
    const SyntUnit& u = unit(number);
    const SyntUnit& next = unit(number + 1);
    return between_phones_ ? make_edge(number, u, u.specEnd, u.f0End, next.phone, next.innerMark != 0)
                           : make_edge(number, u, u.specMid, u.f0Mid, next.phone, next.innerMark != 0);
  }

  Edge start_of(int32_t number) const {
    const SyntUnit& u = unit(number);
    const uint8_t before = unit(number - 1).phone;
    return between_phones_ ? make_edge(number, u, u.specStart, u.f0Start, before, u.innerMark != 0)
                           : make_edge(number, u, u.specMid, u.f0Mid, before, u.innerMark != 0);
  }

  // The candidates of a half-unit, the cheapest paths first.
  void rank_sources(int32_t t) {
    sources_.clear();
    for (size_t i = 0; i < candidates_[t].size(); ++i)
      sources_.push_back({steps_[t][i].cost, static_cast<int32_t>(i), end_of(candidates_[t][i].unit)});
    std::stable_sort(sources_.begin(), sources_.end(),
                     [](const Source& a, const Source& b) { return a.cost < b.cost; });
  }

  // Whether the second unit goes on where the first ends, or is its other half.
  bool continues(const Edge& from, const Edge& to) const {
    const int32_t step = to.unit - from.unit;
    return step == 1 || (step == 0 && !between_phones_) || (step == 2 && to.other_phone == 0);
  }

  float continuation_cost(const Edge& from, const Edge& to) const {
    if (from.phone == to.phone && is_steady_phone(to.phone)) return -10;
    if (from.unit == to.unit) return -0.01f;
    return unit(from.unit).links_to_next() && unit(to.unit).links_to_previous() ? -voice_.link_bonus : 0.0f;
  }

  // Never negative.
  float cut_cost(const Edge& from, const Edge& to) const {
    float cost = 0;
    if (from.place != place_last || to.place != place_first) {
      int spectrum = 0;
      for (int i = 0; i < spectral_order; ++i) {
        const int difference = to.spectrum[i] - from.spectrum[i];
        spectrum += difference * difference;
      }
      const float f0 = between_phones_ && from.place == place_last ? 0 : f0_distance(to.f0, from.f0);
      cost = std::sqrt(0.04f * static_cast<float>(spectrum) + f0 * f0);
    }
    return from.leads_in != to.leads_in ? cost + inner_mark_weight : cost;
  }

  // Whether a unit was recorded beside another phone than the one it is to be joined to.
  bool is_misplaced(const Edge& from, const Edge& to) const {
    return between_phones_ && joins_matter_ &&
           ((from.other_phone != 0 && from.other_phone != to.phone) ||
            (to.other_phone != 0 && to.other_phone != from.phone));
  }

  PathStep best_step(const UnitCandidate& candidate) const {
    const Edge to = start_of(candidate.unit);
    const auto penalty = static_cast<float>(unit(candidate.unit).penalty);
    const float target_cost = target_weight * candidate.cost;
    PathStep best = {-1, no_path};
    // Among equal paths the earliest source counts.
    const auto is_better = [&](float cost, const Source& source) {
      return cost < best.cost || (cost == best.cost && source.index < best.previous);
    };
    const auto try_source = [&](const Source& source, float join) {
      const float cost = join * join_weight + (source.cost + penalty) + target_cost;
      if (is_better(cost, source)) best = {source.index, cost};
    };
    for (const Source& source : sources_) {
      if (!continues(source.edge, to)) continue;
      const float join = joins_matter_ ? continuation_cost(source.edge, to) : 0;
      try_source(source, is_misplaced(source.edge, to) ? join * 10 + 10 : join);
    }
    // Only continuations can cost less than nothing, so the search ends at the first source that is too
    // expensive by itself; and most cuts are known to cost too much before their cost is computed.
    for (const Source& source : sources_) {
      const float least = source.cost + penalty;
      if (least + target_cost > best.cost) break;
      const bool misplaced = is_misplaced(source.edge, to);
      if (!is_better((misplaced ? 10 * join_weight + least : least) + target_cost, source) ||
          continues(source.edge, to))
        continue;
      const float join = joins_matter_ ? cut_cost(source.edge, to) : 0;
      try_source(source, misplaced ? join * 10 + 10 : join);
    }
    return best;
  }

  const SyntVoice& voice_;
  const std::vector<SyntTarget>& targets_;
  const std::vector<std::vector<UnitCandidate>>& candidates_;
  std::vector<std::vector<PathStep>>& steps_;
  // Of the half-unit that the paths are being extended to.
  std::vector<Source> sources_;
  bool between_phones_ = false;
  bool joins_matter_ = true;
};

// Moves cuts to where the recordings go on naturally.
class PathSmoother {
 public:
  PathSmoother(UnitSelection& selection, int32_t end)
      : voice_(selection.voice), targets_(selection.sentence.targets), path_(selection.path), end_(end) {}

  void run() {
    for (int32_t t = 1; t < end_; t += 2) smooth_border(t);
    for (int32_t t = 2; t < end_ - 1; t += 2) take_from_neighbours(t);
    for (int32_t t = 1; t < end_; ++t) follow_link_forwards(t);
    for (int32_t t = end_ - 2; t >= 0; --t) follow_link_backwards(t);
  }

 private:
  const SyntUnit& unit(int32_t number) const { return voice_.unit(number); }
  const SyntUnit& unit_at(int32_t t) const { return unit(path_[t]); }

  bool are_alike(int32_t a, int32_t b) const {
    return unit(a).phone == unit(b).phone && unit(a).unitStress == unit(b).unitStress;
  }

  // Between the second half of a phone, at t, and the next phone.
  void smooth_border(int32_t t) {
    const int32_t next = path_[t + 1];
    const bool expects_mark = unit(path_[t] + 1).innerMark != 0;
    const bool has_mark = unit(next).innerMark != 0;
    if (expects_mark != has_mark) {
      const int32_t current = path_[t];
      const bool same_place = has_mark || unit(next - 1).unitPosInSyll == unit(current).unitPosInSyll;
      if (are_alike(next - 1, current) && same_place) {
        path_[t] = next - 1;
      } else if (are_alike(next, current + 1) &&
                 !(has_mark && (is_phone_144(unit(current).phone) || is_phone_144(unit(next).phone)))) {
        path_[t + 1] = current + 1;
      }
    }
    const char link = static_cast<char>(unit_at(t).link);
    if ((link == 'Q' || link == 'R') && unit_at(t + 1).links_to_previous() &&
        are_alike(path_[t + 1] - 1, path_[t]) && !targets_[t / 2].keptSpellOut) {
      path_[t] = path_[t + 1] - 1;
    }
    const char new_link = static_cast<char>(unit_at(t).link);
    if (unit_at(t - 1).links_to_next() && (new_link == 'Q' || new_link == 'S') &&
        are_alike(path_[t - 1] + 1, path_[t])) {
      path_[t] = path_[t - 1];
    }
  }

  // A phone joined on all sides is taken from the recordings that go on from its neighbours.
  void take_from_neighbours(int32_t t) {
    const int32_t before = path_[t - 1], first = path_[t], second = path_[t + 1], after = path_[t + 2];
    if (first == before + 1 || second == after - 1 || second == first + 1) return;
    const SyntUnit& from_before = unit(before + 1);
    const SyntUnit& from_after = unit(after - 1);
    if (unit(first).unitPosInPhrase == from_before.unitPosInPhrase &&
        unit(second).unitPosInPhrase == from_after.unitPosInPhrase && unit(before + 2).edgeKind != 2 &&
        from_after.edgeKind == 0 && (unit(before).links_to_next() || unit(after).links_to_previous()) &&
        are_alike(first, before + 1) && are_alike(second, after - 1) && !is_phone_144(unit(first).phone) &&
        !is_phone_144(unit(second).phone)) {
      path_[t] = before + 1;
      path_[t + 1] = after - 1;
    }
  }

  void follow_link_forwards(int32_t t) {
    if (!unit_at(t - 1).links_to_next()) return;
    const int32_t linked = is_first_half(t) ? path_[t - 1] + 1 : path_[t - 1];
    if (unit_at(t).phone == unit(linked).phone) path_[t] = linked;
  }

  void follow_link_backwards(int32_t t) {
    if (!unit_at(t + 1).links_to_previous()) return;
    const int32_t linked = is_first_half(t) ? path_[t + 1] : path_[t + 1] - 1;
    if (unit_at(t).phone == unit(linked).phone) path_[t] = linked;
  }

  const SyntVoice& voice_;
  const std::vector<SyntTarget>& targets_;
  std::vector<int32_t>& path_;
  const int32_t end_;
};

}  // namespace

void find_unit_path(UnitSelection& selection, UnitWindow window) {
  PathSearch search(selection);
  if (window.from == 0) search.start();
  for (int32_t t = std::max(window.from, 1); t <= window.to; ++t) search.extend(t);
  search.trace(window.to, selection.path);
  PathSmoother(selection, window.to).run();
}

}  // namespace vxtts
