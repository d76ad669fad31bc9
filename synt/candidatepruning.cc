// Leaves few candidates for the search, and completes or removes stretches of recordings that belong
// together.
#include <algorithm>
#include <cmath>

#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitselection.h"

namespace vxtts {
namespace {

using Candidates = std::vector<UnitCandidate>;

constexpr int fewest_voiced = 6;  // for a mean F0
// The unit that fills a list in the window which would otherwise stay empty.
constexpr int32_t placeholder = 1;

// Removes candidates whose F0 lies at least f0_tolerance above the mean of the voiced ones. An F0
// of 0 counts as unvoiced and stays out of the mean, and a candidate with cost 0 stays whatever
// its F0.
void remove_high_voices(const SyntVoice& voice, Candidates& candidates) {
  int voiced = 0, sum = 0;
  for (const UnitCandidate& candidate : candidates) {
    const int f0 = voice.unit(candidate.unit).f0Mid;
    voiced += f0 != 0;
    sum += f0;
  }
  if (voiced < fewest_voiced) return;
  const auto is_too_high = [&](const UnitCandidate& candidate) {
    // Scaled by the voiced count to avoid a division. With an F0 of 100 five times and 160 once,
    // sum is 660 and the 160 gives 960 - 660 = 300, so a tolerance of 50 (6 * 50) just removes it.
    const int above_mean = voice.unit(candidate.unit).f0Mid * voiced - sum;
    return candidate.cost != 0 &&
           static_cast<float>(voiced) * voice.f0_tolerance <= static_cast<float>(above_mean);
  };
  candidates.erase(std::remove_if(candidates.begin(), candidates.end(), is_too_high), candidates.end());
}

// The threshold rises in whole steps until enough candidates lie under it.
void keep_cheapest(Candidates& candidates, size_t breadth) {
  // A lone candidate must not go on: with cost 1.5 the threshold would stop at 1 and drop it.
  if (candidates.size() < 2) return;
  std::vector<float> costs;
  for (const UnitCandidate& candidate : candidates) costs.push_back(candidate.cost);
  std::sort(costs.begin(), costs.end());
  const float lowest = std::min(std::trunc(costs[0]), 1000.0f);
  float threshold = lowest;
  size_t count = 0;
  for (;; ++threshold) {
    while (count < costs.size() && costs[count] <= threshold) ++count;
    // Costs 3.2, 3.9, 5.5, 30 and 40 with breadth 10 stop at threshold 24, 21 above the lowest,
    // and three candidates stay.
    if (count + 1 >= costs.size() || count >= breadth || (count > 2 && threshold - lowest > 20)) break;
  }
  // Candidates at exactly the lowest whole cost go first, because the cut to breadth goes by
  // position, not by cost. With costs 2.5, 2.7, 2 and breadth 2, the 2 would otherwise be lost.
  const auto middle = std::stable_partition(candidates.begin(), candidates.end(),
                                            [&](const UnitCandidate& c) { return c.cost == lowest; });
  const auto end =
      std::remove_if(middle, candidates.end(), [&](const UnitCandidate& c) { return c.cost > threshold; });
  candidates.erase(end, candidates.end());
  if (candidates.size() > breadth) candidates.resize(breadth);
}

// Stretches of linked records: the first links to the next, the last back, those between both ways.
class LinkedStretches {
 public:
  LinkedStretches(UnitSelection& selection, UnitWindow window)
      : voice_(selection.voice),
        targets_(selection.sentence.targets),
        candidates_(selection.candidates),
        first_phone_(window.from / 2),
        last_phone_(std::min(window.to / 2, selection.size() / 2 - 2)) {}

  void settle(int32_t phone) {
    // A copy, because settling a stretch adds to and removes from this very list.
    const Candidates started_with = candidates_[2 * phone];
    for (const UnitCandidate& candidate : started_with) {
      if (voice_.unit(candidate.unit).links_to_next()) settle(phone, candidate.unit);
    }
  }

 private:
  // Complete means that the end of the stretch was reached, mismatch that a unit before it doesn't
  // fit its target. Undecided, at the edge of the window or where the links break off, changes
  // nothing.
  enum class Walk { complete, mismatch, undecided };

  bool matches(int32_t unit, int32_t phone) const {
    const SyntUnit& u = voice_.unit(unit);
    const SyntTarget& wanted = targets_[phone];
    return u.phone == wanted.keptPhone && u.unitStress == wanted.syllStress &&
           u.unitPosInPhrase == wanted.posInPhrase;
  }

  // Each moves `phone` to the last one that matched.
  Walk walk_forwards(int32_t& phone, int32_t offset) const {
    while (phone < last_phone_) {
      if (!matches(phone + 1 + offset, phone + 1)) return Walk::mismatch;
      ++phone;
      const SyntUnit& u = voice_.unit(phone + offset);
      if (u.link == 'R') return Walk::complete;
      if (!u.links_to_next()) return Walk::undecided;
    }
    return Walk::undecided;
  }

  Walk walk_backwards(int32_t& phone, int32_t offset) const {
    while (phone > first_phone_) {
      if (!matches(phone - 1 + offset, phone - 1)) return Walk::mismatch;
      --phone;
      const SyntUnit& u = voice_.unit(phone + offset);
      if (u.link == 'S') return Walk::complete;
      if (!u.links_to_previous()) return Walk::undecided;
    }
    return Walk::undecided;
  }

  void settle(int32_t phone, int32_t unit) {
    // Unit 500 at phone 12 gives 488, so phone 13 needs unit 501.
    const int32_t offset = unit - phone;  // the same all along the stretch
    int32_t first = phone, last = phone;
    Walk result = walk_forwards(last, offset);
    if (result == Walk::complete && voice_.unit(unit).link == 'T') result = walk_backwards(first, offset);
    if (result == Walk::undecided) return;
    // Both halves of each phone get the unit or lose it. After a mismatch the range covers just
    // the phones that had matched, the starting one included.
    for (int32_t k = first; k <= last; ++k) {
      for (Candidates* list : {&candidates_[2 * k], &candidates_[2 * k + 1]}) {
        if (result == Walk::complete) {
          add(*list, k + offset);
        } else {
          remove(*list, k + offset);
        }
      }
    }
  }

  static Candidates::iterator find(Candidates& list, int32_t unit) {
    return std::find_if(list.begin(), list.end(), [&](const UnitCandidate& c) { return c.unit == unit; });
  }

  // Added units cost 0 and may take a list beyond the search breadth, but not beyond
  // max_candidates - 1.
  static void add(Candidates& list, int32_t unit) {
    if (list.size() < max_candidates - 1 && find(list, unit) == list.end()) list.push_back({unit, 0});
  }

  // The last candidate of a list stays, even if its stretch doesn't fit.
  static void remove(Candidates& list, int32_t unit) {
    const auto found = find(list, unit);
    if (found != list.end() && list.size() > 1) list.erase(found);
  }

  const SyntVoice& voice_;
  const std::vector<SyntTarget>& targets_;
  std::vector<Candidates>& candidates_;
  const int32_t first_phone_;
  const int32_t last_phone_;  // where a stretch can end
};

}  // namespace

// All lists are pruned before stretches are settled, so units added to complete a stretch aren't
// pruned away again.
void prune_candidates(UnitSelection& selection, UnitWindow window) {
  for (int32_t t = window.from; t <= window.to; ++t) {
    remove_high_voices(selection.voice, selection.candidates[t]);
    keep_cheapest(selection.candidates[t], selection.voice.search_breadth);
  }
  LinkedStretches stretches(selection, window);
  // Rounds up, so a window from 5 starts with phone 3, whose first half lies inside; a walk
  // backwards can still reach phone 2.
  for (int32_t phone = (window.from + 1) / 2; 2 * phone <= window.to; ++phone) stretches.settle(phone);
  for (int32_t t = window.from; t <= window.to; ++t) {
    if (selection.candidates[t].empty()) selection.candidates[t] = {{placeholder, 0}};
  }
}

}  // namespace vxtts
