// The second search: the runs of the first path grow along the recordings into tracks, and the best way over
// the tracks is taken.
#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <optional>

#include "synt/phonetests.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitselection.h"

namespace vxtts {
namespace {

// Replaces the path of the first search by one that keeps to neighbouring recordings where it can.
// The path up to `end_` is split into tracks wherever it jumps, and each track then grows in both
// directions as long as the recorded neighbours fit the targets. Tracks may overlap after that, so
// `search` finds the cheapest way from track to track and writes it to `refined_`, which `correct`
// then edits in place. `path_` is only read, and stays the measure of context while the tracks
// grow.
constexpr float f0_join_weight = 10;
// Differences of logarithmic F0 above which a join is heard, and heard badly.
constexpr float f0_audible = 0.011550839356623117f;
constexpr float f0_disturbing = 0.115508391845022f;

constexpr int shortest_half = 500;  // samples of a unit's half that joins well in its middle

// The natural logarithm of the F0 that a unit's byte stands for, 0 when it has none.
const std::array<float, 256>& log_f0_table() {
  // Built once, on the first call. `Refinement` keeps a reference to it, so it must outlive every
  // sentence.
  static const std::array<float, 256> table = [] {
    std::array<float, 256> values{};
    // One step of the byte is 0.007, so byte 100 gives about 4.794. Two bytes of difference
    // (0.014) already exceed `f0_audible`, and 17 bytes (0.119) exceed `f0_disturbing`.
    for (int byte = 1; byte < 256; ++byte) values[byte] = static_cast<float>(byte * 0.007 + 4.0943445622221);
    return values;
  }();
  return table;
}

constexpr bool is_first_half(int32_t half_unit) {
  return half_unit % 2 == 0;
}

// A stretch of the recordings beside the sentence.
struct Track {
  int32_t begin = 0;           // its first half-unit
  std::vector<int32_t> units;  // a unit for each half-unit from there on

  // One past the last half-unit: a track that begins at 4 with three units ends at 7.
  int32_t end() const { return begin + static_cast<int32_t>(units.size()); }
};

// Serves one call of `run`, as `tracks_` is never emptied. It holds references into the selection,
// which must outlive it.
class Refinement {
 public:
  // `count_` is declared before `end_` and is therefore set when `end_` is clamped to the last
  // half-unit.
  Refinement(UnitSelection& selection, int32_t end)
      : voice_(selection.voice),
        sentence_(selection.sentence),
        path_(selection.path),
        refined_(selection.refined),
        count_(selection.size()),
        end_(std::min(end, count_ - 1)),
        log_f0_(log_f0_table()) {}

  void run() {
    find_accent_start();
    find_tracks();
    for (Track& track : tracks_) {
      // Both sides are grown before the track changes, because each starts from the track's
      // present ends.
      const std::vector<int32_t> before = grow_backwards(track);
      const std::vector<int32_t> after = grow_forwards(track);
      track.begin -= static_cast<int32_t>(before.size());
      // The units before the track come nearest first, so they go in reversed. With a begin of 6
      // and {41, 40} taken, the track begins at 4 with 40, 41.
      track.units.insert(track.units.begin(), before.rbegin(), before.rend());
      track.units.insert(track.units.end(), after.begin(), after.end());
    }
    search();
    correct();
  }

 private:
  const SyntUnit& unit(int32_t number) const { return voice_.unit(number); }
  int32_t phone_of(int32_t number) const { return unit(number).phone; }
  // Both halves of a phone share one target.
  const SyntTarget& target(int32_t half_unit) const { return sentence_.targets[half_unit / 2]; }
  const SyntWord& word(int32_t half_unit) const { return sentence_.w[target(half_unit).word]; }

  // The last stressed syllable carries the sentence's melody.
  void find_accent_start() {
    // The scan runs backwards and meets a phone's second half first, so for phone 5
    // `accent_start_` becomes 11. Without a stressed syllable it stays 0, and the sentence type is
    // then tested from the start.
    for (int32_t t = count_ - 1; t >= 0; --t) {
      if (target(t).posInSyll != place_first || target(t).syllStress < 1) continue;
      accent_start_ = t;
      return;
    }
  }

  void find_tracks() {
    for (int32_t t = 0; t <= end_; ++t) {
      // Steps of 0 to 2 continue a track, where 2 leaves out one record, such as a pause. The -1
      // at the start forces a first track, so `back()` has something to give. The path 10, 10, 11,
      // 11, 40 makes two tracks, beginning at 0 and at 4.
      const int32_t step = t > 0 ? path_[t] - path_[t - 1] : -1;
      if (step < 0 || step > 2) tracks_.push_back({t, {}});
      tracks_.back().units.push_back(path_[t]);
    }
  }

  // ---- Growing ----

  // The tried record, or the one behind a pause in the recordings, when it has the wanted phone.
  std::optional<int32_t> match_phone(int32_t tried, int32_t t, int32_t skip) const {
    const int32_t phone = target(t).keptPhone;
    if (phone_of(tried) == phone) return tried;
    // `skip` points in the direction of growth, and 0 forbids skipping. If record 50 is a pause
    // and `skip` is 1, record 51 is taken when it has the wanted phone.
    if (skip != 0 && phone_of(tried) == 0 && phone_of(tried + skip) == phone) return tried + skip;
    return {};
  }

  bool fits_position(const SyntUnit& u, int32_t t) const {
    const SyntTarget& wanted = target(t);
    // The foreign mark counts one way only: a unit with flag 4 needs a foreign target, but a unit
    // without it passes for both. The accent matters only in words marked as stressed.
    return u.unitPosInSyll == wanted.posInSyll && (u.unitFlags & 1) == wanted.keptFuncwrd &&
           u.unitPosInPhrase == wanted.posInPhrase && (wanted.keptForeignwrd || !(u.unitFlags & 4)) &&
           (word(t).prosodyFlag != ProsodyFlag::stressed || u.accent == 'I');
  }

  bool agrees_in_phrase(int32_t number, int32_t t) const {
    return unit(number).unitSyllPosInPhrase == target(t).syllPosInPhrase;
  }

  bool classes_agree(int32_t a, int32_t b, uint64_t classes) const {
    // The exclusive or leaves the classes in which the phones differ. Masks 0110 and 0100 differ
    // in 0010, so they agree unless `classes` asks for that bit.
    return ((voice_.phone_classes(phone_of(a)) ^ voice_.phone_classes(phone_of(b))) & classes) == 0;
  }

  // Only spelled-out targets tolerate a different stress, and never where 2 or 3 is wanted. A
  // wanted 0 then accepts a 1, but not a 2 or 3.
  bool stress_fits_backwards(const SyntUnit& u, int32_t t) const {
    const int32_t wanted = target(t).syllStress;
    if (u.unitStress == wanted) return true;
    if (wanted == 2 || wanted == 3 || !target(t).keptSpellOut) return false;
    return wanted != 0 || (u.unitStress != 2 && u.unitStress != 3);
  }

  // Needs `t` above 0, as it reads the path before it. The unit's recorded predecessor is compared
  // with the one that the first search chose.
  bool fits_left_context(int32_t number, int32_t t) const {
    if (voice_.forbidden_units.count(number)) return false;
    const int32_t phone = phone_of(number);
    // Nothing is asked of the context when a pause comes before the unit, when the first path
    // already broke the context at this place, or when the phone is steady.
    if (phone_of(number - 1) == 0 || phone_of(path_[t] - 1) != phone_of(path_[t - 1]) ||
        is_steady_phone(phone)) {
      return true;
    }
    if ((phone == 104 || phone == 105) && target(t).syllPosInWord == place_first &&
        target(t).posInSyll == place_first)
      return true;
    return classes_agree(number - 1, path_[t - 1], left_class_bits);
  }

  // The units before the track, nearest first.
  std::vector<int32_t> grow_backwards(const Track& track) const {
    std::vector<int32_t> taken;
    const int32_t first = track.units.front();
    const bool keep_phrase = agrees_in_phrase(first, track.begin);
    // A track that begins with a first half continues into the previous record; one that begins
    // with a second half still lacks the first half of the same record.
    int32_t tried = is_first_half(track.begin) ? first - 1 : first;
    int32_t t = track.begin - 1;
    for (; t >= 0; --t) {
      const std::optional<int32_t> found = match_phone(tried, t, -1);
      if (!found || !stress_fits_backwards(unit(*found), t) || !fits_position(unit(*found), t)) break;
      if (keep_phrase && !agrees_in_phrase(*found, t)) break;
      // The left neighbour matters only at a first half, and half-unit 0 has none.
      if (is_first_half(t) && t > 0 && !fits_left_context(*found, t)) break;
      taken.push_back(*found);
      tried = is_first_half(t) ? *found - 1 : *found;
    }
    if (!taken.empty()) {
      const SyntUnit& last = unit(taken.back());
      // `t` is now the half-unit that failed, so `t + 1` is the last one taken. It is given back
      // if the cut would fall before a unit linked to its predecessor, or through the middle of
      // phone 144.
      if (is_first_half(t + 1) ? last.links_to_previous() : is_phone_144(last.phone)) taken.pop_back();
    }
    return taken;
  }

  // The choice isn't symmetric. A unit with a continuation tone passes for every target, while one
  // with a final tone is refused where no tone or a question is wanted. Onsets pass with any tone.
  bool tone_fits(const SyntUnit& u, int32_t t) const {
    if (target(t).syllPart == syllable_onset) return true;
    const int32_t tone = u.unitBoundaryTone;
    switch (target(t).boundaryTone) {
      case no_tone:
        return tone != question_tone && tone != final_tone;
      case question_tone:
        return tone != final_tone;
      case final_tone:
        return tone != no_tone && tone != question_tone;
      case continuation_tone:
        return tone != final_tone || voice_.rule_set == 2;
      default:
        return true;
    }
  }

  // The mirror of `fits_left_context`. It reads `path_[t + 1]`, so it must not be called for the
  // last half-unit.
  bool fits_right_context(int32_t number, int32_t t) const {
    if (voice_.forbidden_units.count(number)) return false;
    const int32_t next = phone_of(number + 1);
    const int32_t chosen = path_[t + 1];
    return next == 0 || phone_of(path_[t] + 1) != phone_of(chosen) || is_steady_phone(phone_of(number)) ||
           classes_agree(number + 1, chosen, right_class_bits) ||
           (next >= 101 && next <= 111 && unit(chosen).innerMark != 0);
  }

  // `alone` tells that the track has grown by one unit at most.
  bool fits_forwards(int32_t number, int32_t t, bool keep_phrase, bool alone) const {
    const SyntUnit& u = unit(number);
    const SyntTarget& wanted = target(t);
    const int32_t stress = wanted.syllStress;
    // A different stress is let through only in the sentence's last phone, at the first two units
    // of the growth, and not where 0 or 2 is wanted. With 20 half-units that means 18 and 19.
    if (u.unitStress != stress && (stress == 0 || stress == 2 || t < count_ - 2 || !alone)) return false;
    if (!fits_position(u, t)) return false;
    // Bit 16 of the unit's sentence type is ignored, so 17 matches a word of type 1. From the
    // accent on the types must agree, except at the very last half-unit of a short growth.
    if (t >= accent_start_ && (u.unitSentenceType & ~16) != word(t).sentenceType &&
        (t < count_ - 1 || !alone)) {
      return false;
    }
    if (keep_phrase) {
      if (wanted.syllPosInWord == place_last && !agrees_in_phrase(number, t)) return false;
      if (wanted.syllPosInPhrase == place_inside && u.unitSyllPosInPhrase == place_last) return false;
    }
    if (!tone_fits(u, t)) return false;
    // Asked even when `keep_phrase` is false: the end of a phrase needs a unit recorded at such an
    // end, unless the word is spelled out.
    if (wanted.syllPosInPhrase == place_last && u.unitSyllPosInPhrase != place_last && !wanted.keptSpellOut)
      return false;
    // The right neighbour matters only at a second half. The test for the last half-unit must come
    // first, since no path follows it.
    return is_first_half(t) || t == count_ - 1 || fits_right_context(number, t);
  }

  std::vector<int32_t> grow_forwards(const Track& track) const {
    std::vector<int32_t> taken;
    const int32_t begin = track.end();
    if (begin >= count_) return taken;
    const int32_t last = track.units.back();
    const bool keep_phrase = agrees_in_phrase(last, begin);
    // An even begin opens a new phone and needs the next record; an odd one completes the phone
    // with the same record.
    int32_t tried = is_first_half(begin) ? last + 1 : last;
    int32_t t = begin;
    for (; t < count_; ++t) {
      // No pause is skipped at the last half-unit.
      const std::optional<int32_t> found = match_phone(tried, t, t < count_ - 1 ? 1 : 0);
      if (!found || !fits_forwards(*found, t, keep_phrase, taken.size() <= 1)) break;
      taken.push_back(*found);
      tried = is_first_half(t) ? *found : *found + 1;
    }
    // `t` is the first half-unit not taken. The last unit is given back if the cut would split
    // phone 144 or part a unit from the one it links to, but not when the growth has reached the
    // sentence's last phone.
    if (t < count_ - 2 && !taken.empty()) {
      const SyntUnit& end = unit(taken.back());
      if (is_first_half(t - 1) ? is_phone_144(end.phone) : end.links_to_next()) taken.pop_back();
    }
    return taken;
  }

  // ---- Searching ----

  float f0_cost(const SyntUnit& from, const SyntUnit& to, bool between_phones) const {
    if (between_phones && from.unitPosInPhrase == place_last) return 100;
    const uint8_t from_byte = between_phones ? from.f0End : from.f0Mid;
    const uint8_t to_byte = between_phones ? to.f0Start : to.f0Mid;
    if (from_byte == 0 || to_byte == 0) return 100;
    const float a = log_f0_[to_byte], b = log_f0_[from_byte];
    float difference = std::abs(a - b);
    if (difference > f0_disturbing) {
      difference = std::abs(a * 10000 - b * 10000);
    } else if (difference > f0_audible) {
      difference = std::abs(a * 1000 - b * 1000);
    }
    return difference * f0_join_weight + 100;
  }

  // Between units that don't follow each other in the recordings.
  float cut_cost(int32_t from_number, int32_t to_number, int32_t t) const {
    const SyntUnit& from = unit(from_number);
    const SyntUnit& to = unit(to_number);
    const SyntUnit& after_from = unit(from_number + 1);
    const bool between_phones = is_first_half(t);
    float cost = f0_cost(from, to, between_phones);
    if (to.links_to_previous() || from.link == 'S' || after_from.edgeKind == 1) cost += 3;
    if (between_phones) {
      const int32_t before_to = phone_of(to_number - 1);
      // The recorded neighbours of both units should be the phones being joined; a pause there is
      // no objection. A cost of 100 becomes 1100 otherwise.
      if ((after_from.phone != 0 && after_from.phone != to.phone) ||
          (before_to != 0 && before_to != from.phone)) {
        cost = cost * 10 + 100;
      }
    }
    // Replaces everything added so far, so it must stay behind the F0 and context costs and before
    // the additions below.
    if (target(t).keptSpellOut) cost = 10;
    if (between_phones) {
      // Inside a phone the cut runs through the middles. A first unit of 1200 samples with its
      // middle at 800 leaves 400, which is under `shortest_half` and costs 100 more.
      if (to.innerMark == 0 && after_from.innerMark != 0) cost += 10;
    } else if (from.length - from.middle < shortest_half || to.middle < shortest_half) {
      cost += 100;
    }
    return cost;
  }

  float join_cost(int32_t from_number, int32_t to_number, int32_t t) const {
    const int32_t from = phone_of(from_number);
    const int32_t to = phone_of(to_number);
    const int32_t step = to_number - from_number;
    float cost;
    if (step < 0 || step > 2) {
      cost = cut_cost(from_number, to_number, t);
    } else if ((from == to && is_steady_phone(to)) || (voice_.rule_set == 3 && to == 193 && from == 149)) {
      // Negative, so the search is drawn to such runs.
      cost = -1200;
    } else {
      cost = 3;
    }
    // Inside a phone there is no context to test; an unbroken run costs 12 here.
    if (!is_first_half(t)) return cost * 4;
    if (target(t - 1).posInPhrase == place_last) return 0;
    cost *= target(t).syllPart == syllable_onset && to == 104 ? 0.25f : 4.0f;
    // Also tested for small steps. Step 1 passes both tests, whereas a step of 2 over a pause
    // between two other phones costs 4012.
    if (from != phone_of(to_number - 1)) cost += 2000;
    if (phone_of(from_number + 1) != to) cost += 2000;
    return cost;
  }

  // A track at one half-unit, with the best way to it.
  struct Stop {
    int32_t unit;
    float cost;
    // Index into the stops of the half-unit before, not a track number; -1 until a way is found.
    int32_t previous;
  };

  // Each half-unit up to `end_` has at least one stop, because the tracks covered the whole path
  // before they grew.
  void search() {
    std::vector<std::vector<Stop>> stops(end_ + 1);
    for (const Track& track : tracks_) {
      // Tracks may have grown past `end_`, where there are no stops.
      const int32_t end = std::min(track.end(), end_ + 1);
      for (int32_t t = track.begin; t < end; ++t) stops[t].push_back({track.units[t - track.begin], 0, -1});
    }
    for (int32_t t = 1; t <= end_; ++t) {
      const std::vector<Stop>& before = stops[t - 1];
      for (Stop& stop : stops[t]) {
        stop.cost = 1e35f;
        for (size_t i = 0; i < before.size(); ++i) {
          const float cost = before[i].cost + join_cost(before[i].unit, stop.unit, t);
          // At equal cost the earlier track wins.
          if (cost >= stop.cost) continue;
          stop.cost = cost;
          stop.previous = static_cast<int32_t>(i);
        }
      }
    }
    const auto cheaper = [](const Stop& a, const Stop& b) { return a.cost < b.cost; };
    const Stop* stop = &*std::min_element(stops[end_].begin(), stops[end_].end(), cheaper);
    for (int32_t t = end_;; --t) {
      refined_[t] = stop->unit;
      // Must come before the step back, as the stops at 0 have no previous one.
      if (t == 0) break;
      stop = &stops[t - 1][stop->previous];
    }
  }

  // ---- Corrections of the chosen path ----

  int32_t phone_at(int32_t t) const { return phone_of(refined_[t]); }

  // Whether the halves of a phone come from different recordings of it.
  bool is_split(int32_t first_half) const { return refined_[first_half] != refined_[first_half + 1]; }
  bool is_split_phone(int32_t first_half, int32_t phone) const {
    return is_split(first_half) && phone_at(first_half) == phone && phone_at(first_half + 1) == phone;
  }

  // The order matters: every pass reads `refined_` as the passes before it, and its own earlier
  // steps, left it.
  void correct() {
    if (voice_.rule_set == 1) follow_phone_149();
    if (voice_.rule_set == 3) {
      keep_halves_together();
      correct_phones_149_and_150();
      unite_phones_of_rule_set_3();
    }
    if (voice_.rule_set == 1) unite_phones_of_rule_set_1();
    if (end_ > 3) unite_nuclei();
  }

  void follow_phone_149() {
    for (int32_t t = 0; t <= end_ - 3; t += 2) {
      const int32_t first = refined_[t], second = refined_[t + 1];
      // When just one of the two recordings is followed by phone 149, the second half decides,
      // since it is the one that meets the next phone.
      if (is_split(t) && voice_.is_nucleus(phone_at(t)) &&
          (phone_of(first + 1) == 149) != (phone_of(second + 1) == 149)) {
        refined_[t] = second;
      }
    }
  }

  void keep_halves_together() {
    for (int32_t t = 2; t <= end_ - 1; t += 2) {
      const int32_t second = refined_[t + 1];
      const float difference = log_f0_[unit(refined_[t]).f0Start] - log_f0_[unit(second).f0Start];
      // The first half gives way if the second's record follows the wanted phone and starts within
      // one F0 byte of it. Two units without F0 count as equal.
      if (is_split(t) && phone_of(second - 1) == target(t - 1).keptPhone && std::abs(difference) < f0_audible)
        refined_[t] = second;
    }
    for (int32_t t = 1; t <= end_ - 1; t += 2) {
      const int32_t first = refined_[t - 1];
      // What is still split takes the first half's record, if the wanted next phone follows it in
      // the recordings.
      if (is_split(t - 1) && phone_of(first + 1) == target(t + 1).keptPhone) refined_[t] = first;
    }
  }

  void correct_phones_149_and_150() {
    for (int32_t t = 1; t <= end_; ++t) {
      const int32_t next = refined_[t - 1] + 1;
      if (phone_at(t - 1) != 149 || phone_at(t) != 193 || refined_[t] == next || phone_of(next) != 193)
        continue;
      // Phone 193 is replaced by the one recorded right behind this 149, in both halves, so that
      // the pair is played unbroken.
      refined_[t] = next;
      if (t < end_) refined_[t + 1] = next;
    }
    // Starts at 4 because it looks back to `t - 3`. Of two phones 150 in a row, the first one's
    // second half moves to the record of the next, if it agrees with neither side.
    for (int32_t t = 4; t <= end_; t += 2) {
      const int32_t before = refined_[t - 1];
      if (phone_at(t - 1) == 150 && phone_at(t) == 150 && before != refined_[t] &&
          before != refined_[t - 2] && phone_of(before - 1) == phone_at(t - 3)) {
        refined_[t - 1] = refined_[t];
      }
    }
  }

  void unite_phones_of_rule_set_3() {
    for (int32_t t = 2; t <= end_ - 2; t += 2) {
      // These phones take the record of their second half, but 127 before a nucleus takes that of
      // its first.
      if (is_split_phone(t, 144) || is_split_phone(t, 149) || is_split_phone(t, 187)) {
        refined_[t] = refined_[t + 1];
      } else if (is_split_phone(t, 127) && voice_.is_nucleus(phone_at(t + 2))) {
        refined_[t + 1] = refined_[t];
      }
    }
  }

  void unite_phones_of_rule_set_1() {
    for (int32_t t = 2; t <= end_ - 2; t += 2) {
      if (is_split_phone(t, 144) ||
          (is_split_phone(t, 164) && phone_of(refined_[t + 1] - 1) == phone_at(t - 1))) {
        refined_[t] = refined_[t + 1];
      }
    }
  }

  void unite_nuclei() {
    // `t` is a second half, and `t - 2` belongs to the phone before. Starting at 3 keeps that
    // inside the sentence.
    for (int32_t t = 3; t <= end_ - 1; t += 2) {
      const int32_t second = refined_[t];
      if (is_split(t - 1) && phone_of(second - 1) == phone_at(t - 2) && voice_.is_nucleus(phone_of(second)))
        refined_[t - 1] = second;
    }
  }

  const SyntVoice& voice_;
  const SyntSentence& sentence_;
  const std::vector<int32_t>& path_;
  std::vector<int32_t>& refined_;
  const int32_t count_;
  const int32_t end_;
  const std::array<float, 256>& log_f0_;
  int32_t accent_start_ = 0;
  std::vector<Track> tracks_;
};

}  // namespace

// Each call starts again at half-unit 0, so a later call with a larger `end` may also change what
// an earlier one chose.
void select_units(UnitSelection& selection, int32_t end) {
  Refinement(selection, end).run();
}

}  // namespace vxtts
