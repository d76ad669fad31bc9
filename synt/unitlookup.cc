// Which recorded units could speak each phone: those that the voice's tables name for it, and those that were
// recorded beside a candidate of a neighbour.
#include <algorithm>
#include <iterator>

#include "synt/synthesizesentence.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitselection.h"
#include "synt/unitset.h"

namespace vxtts {
namespace {

using Candidates = std::vector<UnitCandidate>;

enum TableKey : int32_t {
  tree_record = 4711,
  spell_out = 4713,
  neighbours = 4717,
  triphone = 4720,
  pentaphone = 4721,
};

// The second number after a tree's phone and stress.
enum TreeRecord : int32_t { node_record = 1, leaf_record = 2 };

constexpr size_t phone_string_limit = 501;
constexpr size_t context_limit = max_candidates - 9;
constexpr int32_t longest_phone_string = 10;

constexpr bool is_stressed(int32_t stress) {
  return stress == 2 || stress == 3;
}

// What the questions of decision trees ask about, by their type. The first six ask whether a phone is in a
// set.
using Feature = int32_t SyntTarget::*;
constexpr Feature question_features[] = {
    &SyntTarget::leftPhone3,
    &SyntTarget::leftPhone2,
    &SyntTarget::leftPhone1,
    &SyntTarget::rightPhone1,
    &SyntTarget::rightPhone2,
    &SyntTarget::rightPhone3,
    nullptr,
    &SyntTarget::syllPart,
    &SyntTarget::syllPosInWord,
    &SyntTarget::wordPosInSentence,
    nullptr,
    &SyntTarget::syllPosInSentence,
    &SyntTarget::wordPosInPhrase,
    &SyntTarget::syllPosInPhrase,
    &SyntTarget::phrasePosInSentence,
    &SyntTarget::nextSyllStress,
    &SyntTarget::next2SyllStress,
    &SyntTarget::prevSyllStress,
    &SyntTarget::prev2SyllStress,
    &SyntTarget::syllLength,
    &SyntTarget::nextSyllLength,
    &SyntTarget::next2SyllLength,
    &SyntTarget::prevSyllLength,
    &SyntTarget::prev2SyllLength,
    &SyntTarget::onsetLength,
    &SyntTarget::codaLength,
};
constexpr int32_t set_questions = 6;

Feature question_feature(int32_t type) {
  return type >= 0 && type < static_cast<int32_t>(std::size(question_features)) ? question_features[type]
                                                                                : nullptr;
}

class UnitLookup {
 public:
  UnitLookup(UnitSelection& selection, UnitWindow window)
      : voice_(selection.voice),
        sentence_(selection.sentence),
        candidates_(selection.candidates),
        first_phone_((window.from + 1) / 2),
        last_phone_(window.to / 2),
        listed_(selection.voice.unit_count()) {}

  int32_t run() {
    for (int32_t phone = first_phone_; phone <= last_phone_; ++phone) {
      candidates_[2 * phone].clear();
      if (const int32_t failure = look_up(phone)) return failure;
    }
    for (int32_t phone = first_phone_; phone <= last_phone_; ++phone) {
      SyntTarget& target = sentence_.targets[phone];
      target.syllStress = target.keptStress;
    }
    for (int32_t phone = std::max(first_phone_, 1); phone <= last_phone_; ++phone) add_successors(phone);
    for (int32_t phone = last_phone_ - 1; phone >= first_phone_; --phone) add_predecessors(phone);
    for (int32_t phone = first_phone_; phone <= last_phone_; ++phone)
      remove_forbidden(candidates_[2 * phone]);
    return 0;
  }

 private:
  // ---- Tables ----

  int32_t look_up(int32_t phone) {
    const SyntTarget& target = sentence_.targets[phone];
    Candidates& list = candidates_[2 * phone];
    if (target.keptSpellOut) {
      look_up_spelled_out(target, list);
    } else if (const int32_t failure = walk_tree(target, list)) {
      return failure;
    }
    const bool is_nucleus = target.syllPart == syllable_nucleus;
    if ((target.posInSyll == place_first || target.posInSyll == place_alone) && target.onsetLength > 0)
      look_up_string(phone, target.onsetLength, list);
    look_up_contexts(target, list);
    look_up_neighbours(phone, list);
    if (is_nucleus && target.codaLength >= 0) look_up_string(phone, target.codaLength, list);
    if (target.posInSyll == place_last && target.codaLength > 1)
      look_up_string(phone - target.codaLength + 1, target.codaLength - 1, list);
    return 0;
  }

  // Puts the units that are new in front of the list, as long as that holds fewer than `limit`.
  template <typename Test>
  void prepend(const IntegerList& units, size_t limit, Candidates& list, Test test) {
    if (units.empty()) return;
    listed_.assign(list);
    Candidates taken;
    for (const int32_t unit : units) {
      if (list.size() + taken.size() >= limit) break;
      if (test(unit) && listed_.insert(unit)) taken.push_back({unit, 0});
    }
    list.insert(list.begin(), taken.begin(), taken.end());
  }
  void prepend(const IntegerList& units, size_t limit, Candidates& list) {
    prepend(units, limit, list, [](int32_t) { return true; });
  }

  void look_up_spelled_out(const SyntTarget& target, Candidates& list) {
    prepend(voice_.lookup({spell_out, target.keptPhone}), max_candidates, list, [&](int32_t unit) {
      if (target.syllPart != syllable_nucleus) return true;
      const int recorded = voice_.unit(unit).unitStress;
      return is_stressed(target.syllStress) ? recorded != 0
                                            : target.syllStress != 0 || !is_stressed(recorded);
    });
  }

  int32_t walk_tree(const SyntTarget& target, Candidates& list) {
    IntegerList key = {tree_record, target.keptPhone, target.syllStress, leaf_record, 0};
    for (;;) {
      key[3] = leaf_record;
      const IntegerList& leaf = voice_.lookup(key);
      if (!leaf.empty()) {
        for (const int32_t unit : leaf) {
          if (list.size() == max_candidates - 1) break;
          if (unit >= 0 && unit < voice_.unit_count()) list.push_back({unit, 0});
        }
        return 0;
      }
      key[3] = node_record;
      const IntegerList node = voice_.lookup(key);
      if (node.size() < 5) return 0;
      const Feature feature = question_feature(node[2]);
      if (!feature) return 0;
      bool answer = target.*feature == node[3];
      if (node[2] < set_questions) {
        const IntegerList& set = voice_.lookup({node[4]});
        if (set.empty()) return missing_phone_set;
        answer = std::find(set.begin(), set.end(), target.*feature) != set.end();
      }
      const int32_t next = node[answer ? 0 : 1];
      if (next <= key[4]) return 0;  // a damaged tree could lead round and round
      key[4] = next;
    }
  }

  // Units recorded in the same run of phones, `more` of them after the first.
  void look_up_string(int32_t first, int32_t more, Candidates& list) {
    const int32_t last = first + more;
    if (more >= longest_phone_string || first < 0 || last >= static_cast<int32_t>(sentence_.targets.size()))
      return;
    const SyntTarget& target = sentence_.targets[first];
    if (target.word != sentence_.targets[last].word || target.syllStress < 0 || target.syllStress > 3) return;
    IntegerList key;
    for (int32_t phone = first; phone <= last; ++phone) key.push_back(sentence_.targets[phone].keptPhone);
    key.push_back(target.syllStress);
    key.push_back(target.boundaryTone == continuation_tone ? question_tone : target.boundaryTone);
    prepend(voice_.lookup(key), phone_string_limit, list);
  }

  static uint32_t packed(int32_t neighbour) { return neighbour == -1 ? 0 : neighbour; }

  void look_up_contexts(const SyntTarget& target, Candidates& list) {
    const uint32_t inner =
        ((uint32_t(target.keptStress) * 256 + target.keptPhone) * 256 + packed(target.leftPhone1)) * 256 +
        packed(target.rightPhone1);
    const uint32_t outer = packed(target.leftPhone2) * 256 + packed(target.rightPhone2);
    const IntegerList places = {target.posInSyll == place_last || target.posInSyll == place_alone,
                                target.syllPosInPhrase,
                                target.keptFuncwrd,
                                target.posInSyll,
                                target.boundaryTone,
                                target.syllPosInWord};
    IntegerList key = {pentaphone, static_cast<int32_t>(inner), static_cast<int32_t>(outer)};
    key.insert(key.end(), places.begin(), places.end());
    prepend(voice_.lookup(key), context_limit, list);
    key[0] = triphone;
    key.erase(key.begin() + 2);
    prepend(voice_.lookup(key), context_limit, list);
  }

  void look_up_neighbours(int32_t phone, Candidates& list) {
    if (phone == 0 || phone + 1 == static_cast<int32_t>(sentence_.targets.size())) return;
    const SyntTarget& target = sentence_.targets[phone];
    const SyntTarget& before = sentence_.targets[phone - 1];
    const SyntTarget& after = sentence_.targets[phone + 1];
    const bool at_boundary = target.boundaryBefore != 0 || after.word != target.word;
    const int32_t place = target.indexInWord == 0 ? before.syllPosInPhrase : target.syllPosInPhrase;
    prepend(voice_.lookup({neighbours, target.keptPhone, target.keptStress, before.keptPhone, after.keptPhone,
                           at_boundary, place}),
            context_limit, list);
  }

  // ---- Neighbours in the recordings ----

  bool fits(const SyntUnit& unit, const SyntTarget& target) const {
    return unit.phone == target.keptPhone && unit.unitSpellOut == target.keptSpellOut &&
           (target.keptForeignwrd || !(unit.unitFlags & 4)) && unit.unitPosInPhrase == target.posInPhrase &&
           unit.unitSyllPosInPhrase == target.syllPosInPhrase && (unit.edgeKind != 2 || voice_.rule_set == 2);
  }

  void put_in_front(Candidates& found, Candidates& list) {
    const size_t room = max_candidates - 1 - std::min(list.size(), max_candidates - 1);
    if (found.size() > room) found.resize(room);
    list.insert(list.begin(), found.begin(), found.end());
  }

  void add_successors(int32_t phone) {
    const SyntTarget& target = sentence_.targets[phone];
    Candidates& list = candidates_[2 * phone];
    const bool any_stress = target.keptStress == 0 && target.keptSpellOut && voice_.rule_set != 2;
    Candidates found;
    listed_.assign(list);
    for (const UnitCandidate& candidate : candidates_[2 * phone - 2]) {
      const SyntUnit& unit = voice_.unit(candidate.unit + 1);
      if (fits(unit, target) && (any_stress || unit.unitStress == target.keptStress) &&
          (unit.unitSpellOut == 1 || unit.unitPosInSyll == target.posInSyll) &&
          listed_.insert(candidate.unit + 1)) {
        found.push_back({candidate.unit + 1, 0});
      }
    }
    put_in_front(found, list);
  }

  void add_predecessors(int32_t phone) {
    const SyntTarget& target = sentence_.targets[phone];
    Candidates& list = candidates_[2 * phone];
    Candidates found;
    listed_.assign(list);
    for (const UnitCandidate& candidate : candidates_[2 * phone + 2]) {
      const SyntUnit& unit = voice_.unit(candidate.unit - 1);
      const bool stress_fits = target.keptSpellOut ? target.keptStress == 0 && voice_.rule_set != 2
                                                   : unit.unitStress == target.keptStress;
      if (!fits(unit, target) || !stress_fits || unit.unitPosInSyll != target.posInSyll) continue;
      if (unit.edgeKind != 2 && voice_.rule_set != 2 && target.boundaryTone == continuation_tone &&
          unit.unitBoundaryTone != question_tone) {
        break;
      }
      if (listed_.insert(candidate.unit - 1)) found.push_back({candidate.unit - 1, 0});
    }
    put_in_front(found, list);
  }

  // The last unit stays in any case.
  void remove_forbidden(Candidates& list) const {
    if (voice_.forbidden_units.empty()) return;
    for (size_t i = 0; i < list.size() && list.size() > 1;) {
      if (voice_.forbidden_units.count(list[i].unit)) {
        list.erase(list.begin() + i);
      } else {
        ++i;
      }
    }
  }

  SyntVoice& voice_;
  SyntSentence& sentence_;
  std::vector<Candidates>& candidates_;  // of the phones: their first halves
  const int32_t first_phone_;
  const int32_t last_phone_;
  UnitSet listed_;
};

}  // namespace

int32_t find_unit_candidates(UnitSelection& selection, UnitWindow window) {
  return UnitLookup(selection, window).run();
}

}  // namespace vxtts
