// What it costs that a recorded unit differs from its target.
#include <algorithm>
#include <optional>

#include "synt/phonetests.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitselection.h"
#include "synt/unitset.h"

namespace vxtts {
namespace {

// Weights are added to a candidate's cost when a feature disagrees with the target.
// `context_class_weight` counts once for each differing class, and `accent_weight` can count
// twice.
constexpr float phrase_pos_weight = 20;
constexpr float foreign_weight = 30;
constexpr float word_edge_weight = 20;
constexpr float phrase_end_weight = 20;
constexpr float phrase_end_medial_weight = 8;
constexpr float syll_pos_weight = 25;
constexpr float syll_edge_weight = 20;
constexpr float funcwrd_weight = 20;
constexpr float tone_weight = 30;
constexpr float continuation_weight = 5;
constexpr float syll_phrase_weight = 4;
constexpr float pos_in_syll_weight = 2;
constexpr float monosyllable_weight = 1;
constexpr float link_weight = 20;
constexpr float sentence_type_weight = 25;
constexpr float lookahead_weight = 20;
constexpr float lookahead144_weight = 20;
constexpr float lookback132_weight = 20;
constexpr float context_class_weight = 3;
constexpr float spell_out_weight = 21;
constexpr float accent_weight = 6;
constexpr float unaccented_weight = 2;

constexpr int32_t outside = 100;  // instead of a phone beyond the phrase

// Half-units 2k and 2k+1 are the halves of target k: 6 and 7 both belong to target 3.
constexpr bool is_first_half(int32_t half_unit) {
  return half_unit % 2 == 0;
}

// Bit 16 is ignored, so a recorded 22 compares as 6.
constexpr int sentence_type(const SyntUnit& unit) {
  return unit.unitSentenceType & ~16;
}

// Each round clears the lowest set bit, so binary 1011 takes three rounds.
int count_bits(uint64_t bits) {
  int count = 0;
  for (; bits; bits &= bits - 1) ++count;
  return count;
}

// Holds no results of its own: the methods are const, yet they raise the costs in the selection's
// candidate lists through a reference. The window includes both of its ends.
class TargetCosts {
 public:
  TargetCosts(UnitSelection& selection, UnitWindow window)
      : voice_(selection.voice),
        sentence_(selection.sentence),
        candidates_(selection.candidates),
        count_(selection.size()),
        window_(window),
        rule_set_(voice_.rule_set) {}

  // Only first halves are charged here. Second halves get these costs when `add_context_costs`
  // copies the lists, so this pass has to come before that one; the same holds for
  // `add_link_costs`.
  void add_position_costs() const {
    for_first_halves(window_.from, window_.to, [&](int32_t t) {
      for (UnitCandidate& candidate : candidates_[t]) candidate.cost += position_cost(candidate.unit, t);
    });
  }

  void add_syllable_position_costs() const {
    for (int32_t t = window_.from; t <= window_.to; ++t) {
      for (UnitCandidate& candidate : candidates_[t])
        candidate.cost += syllable_position_cost(candidate.unit, t);
    }
  }

  void add_context_costs() const {
    for (int32_t t = window_.from; t < window_.to; ++t) {
      // Whatever the second half's list held is replaced, so both halves start from the same units
      // and costs. The loop stops before `to` to keep t + 1 inside the window. The second loop
      // must follow, as it charges each half separately.
      if (is_first_half(t)) candidates_[t + 1] = candidates_[t];
    }
    for (int32_t t = window_.from; t <= window_.to; ++t) {
      add_neighbour_costs(t);
      for (UnitCandidate& candidate : candidates_[t]) candidate.cost += accent_cost(candidate.unit, t);
    }
  }

  void add_link_costs() const {
    add_broken_links();
    add_sentence_type_costs();
    for_first_halves(window_.from, window_.to, [&](int32_t t) {
      for (UnitCandidate& candidate : candidates_[t])
        candidate.cost += distant_context_cost(candidate.unit, t);
    });
  }

 private:
  const SyntUnit& unit(int64_t number) const { return voice_.unit(number); }
  const SyntTarget& target(int32_t half_unit) const { return sentence_.targets[half_unit / 2]; }
  const SyntWord& word(int32_t half_unit) const { return sentence_.w[target(half_unit).word]; }
  bool is_last_word(int32_t half_unit) const {
    return target(half_unit).word == static_cast<int32_t>(sentence_.w.size()) - 1;
  }
  int32_t phone_at(int32_t half_unit) const { return target(half_unit).keptPhone; }

  template <typename Function>
  static void for_first_halves(int32_t from, int32_t to, Function function) {
    // An odd start is rounded up to the next first half: from 5, the first call is for 6.
    for (int32_t t = from + from % 2; t <= to; t += 2) function(t);
  }

  // The first record from a unit on that passes the test; one of silence when none does.
  template <typename Test>
  int64_t find_record(int64_t from, Test test) const {
    // A start before the recordings is moved to 0. Without a match the result is the unit count,
    // for which `unit` returns silence, so callers can read it and its neighbours unchecked.
    int64_t number = std::max<int64_t>(from, 0);
    while (number < voice_.unit_count() && !test(unit(number))) ++number;
    return number;
  }

  // ---- Positions ----

  float position_cost(int32_t number, int32_t t) const {
    const SyntUnit& u = unit(number);
    const SyntTarget& wanted = target(t);
    float cost = 0;
    // A phone that is alone in its phrase accepts units from every phrase position here, though
    // `syllable_position_cost` does not make that exception.
    if (wanted.posInPhrase != place_alone && wanted.posInPhrase != u.unitPosInPhrase)
      cost += phrase_pos_weight;
    const bool is_foreign = u.unitFlags & 4;
    if (!wanted.keptForeignwrd && is_foreign) cost += foreign_weight;
    // A foreign unit in a native word costs under every rule set. The reverse costs only under
    // rule set 3, and only for phones 149 and 127.
    if (wanted.keptForeignwrd && !is_foreign && rule_set_ == 3 && (u.phone == 149 || u.phone == 127))
      cost += foreign_weight;
    if (wanted.word > 1 && u.unitFlags2 & 64 && (rule_set_ == 1 || rule_set_ == 8 || rule_set_ == 11))
      cost += foreign_weight;
    if (wanted.indexInWord > 0 && u.edgeKind == 2) cost += word_edge_weight;
    if (wanted.keptSpellOut != u.unitSpellOut) cost += spell_out_weight;
    return cost + phrase_end_cost(number, t) + syllable_in_word_cost(number, wanted) +
           phone_in_syllable_cost(u, wanted) +
           (wanted.keptFuncwrd != (u.unitFlags & 1) ? funcwrd_weight : 0) + tone_cost(number, t);
  }

  float phrase_end_cost(int32_t number, int32_t t) const {
    const SyntUnit& u = unit(number);
    const int32_t wanted = target(t).syllPosInPhrase;
    // A target outside the last syllable is charged only for a unit from a last one, and a target
    // alone in its phrase not even for that.
    if (wanted != place_last)
      return (wanted == place_first || wanted == place_inside) && u.unitSyllPosInPhrase == place_last
                 ? phrase_end_weight
                 : 0;
    float cost = 0;
    if (u.unitSyllPosInPhrase == place_first) cost += phrase_end_weight;
    // For a target in the last syllable, a unit from inside a phrase costs 8, or 20 under rule set
    // 11, where it is as bad as one from the first syllable.
    if (u.unitSyllPosInPhrase == place_inside)
      cost += rule_set_ == 11 ? phrase_end_weight : phrase_end_medial_weight;
    if (rule_set_ == 11 && u.unitSyllPosInPhrase == place_last) {
      const SyntWord& own = word(t);
      // The search starts at the unit itself, so its own tone counts if it has one. A recording
      // that goes on to a final tone is charged where the word's last phone wants a continuation.
      const int64_t toned =
          find_record(number, [](const SyntUnit& r) { return r.unitBoundaryTone != no_tone; });
      if (own.targets[own.phoneCount - 1].boundaryTone == continuation_tone &&
          unit(toned).unitBoundaryTone == final_tone) {
        cost += phrase_end_weight;
      }
    }
    if (rule_set_ == 8) {
      // Walks to the last phone of the phrase-final syllable, two half-units at a time, but not
      // beyond the window, so the tone is read from the last such target inside it.
      int32_t last = t;
      while (last + 2 <= window_.to && target(last + 2).syllPosInPhrase == place_last) last += 2;
      if (target(last).boundaryTone == final_tone) {
        const int64_t end =
            find_record(number, [](const SyntUnit& r) { return r.unitPosInPhrase == place_last; });
        if (unit(end - 1).unitBoundaryTone != final_tone) cost += phrase_end_weight;
      }
    }
    return cost;
  }

  // A unit whose syllable is a word of its own fits every wanted place. For a target inside a word
  // or alone, a first or last syllable costs only where `edgeKind` is set, on the unit itself or
  // on the record after it respectively. Units with a spell-out value, and targets after a part
  // boundary, are exempt.
  float syllable_in_word_cost(int32_t number, const SyntTarget& wanted) const {
    const SyntUnit& u = unit(number);
    if (wanted.boundaryBefore == part_boundary || u.unitSpellOut) return 0;
    const int place = u.unitSyllPosInWord;
    bool differs;
    if (wanted.syllPosInWord == place_last) {
      differs = place == place_first;
    } else if (wanted.syllPosInWord == place_first) {
      differs = place == place_inside || place == place_last;
    } else {
      differs = (place == place_first && u.edgeKind) || (place == place_last && unit(number + 1).edgeKind);
    }
    return differs ? syll_pos_weight : 0;
  }

  // For a target that doesn't begin its syllable, the two charges can add up: a unit that begins
  // its syllable, lies in a word's first syllable and has an `edgeKind` costs 20 + 25 = 45.
  static float phone_in_syllable_cost(const SyntUnit& u, const SyntTarget& wanted) {
    const int place = u.unitPosInSyll;
    if (wanted.posInSyll == place_first || wanted.posInSyll == place_alone)
      return place == place_inside || place == place_last ? syll_edge_weight : 0;
    return (place == place_first ? syll_edge_weight : 0) +
           (u.unitSyllPosInWord == place_first && u.edgeKind ? syll_pos_weight : 0);
  }

  float tone_cost(int32_t number, int32_t t) const {
    const SyntUnit& u = unit(number);
    const int32_t wanted = target(t).boundaryTone;
    const bool ends_question = u.unitBoundaryTone == question_tone;
    bool is_question = sentence_type(u) == 6;
    float cost = 0;
    if (is_question && ends_question && word(t).wordDelimited == 4) {
      cost += sentence_type_weight;
      // From here on the unit counts as a statement, which under rule set 2 also skips the checks
      // below.
      is_question = false;
    }
    if (rule_set_ != 2 || is_question) {
      // Some endings serve where the sentence goes on.
      if (wanted == continuation_tone) {
        // These early returns leave out both the pause cost and the tone mismatch. Under rule set
        // 1, a final tone where a continuation is wanted costs 5 instead of 30 or more; under rule
        // set 3 it falls through to the full charges.
        if (ends_question && rule_set_ != 2) return cost;
        if (u.unitBoundaryTone == final_tone && (rule_set_ < 2 || rule_set_ > 5))
          return cost + continuation_weight;
      }
      cost += pause_cost(number, t);
    }
    // Phones of a syllable's onset are not held to the boundary tone.
    return target(t).syllPart != syllable_onset && wanted != u.unitBoundaryTone ? cost + tone_weight : cost;
  }

  // What follows the utterance that a unit was recorded in.
  float pause_cost(int32_t number, int32_t t) const {
    if (rule_set_ != 1 && rule_set_ != 3 && rule_set_ != 8 && rule_set_ != 11) return 0;
    const int64_t pause = find_record(number, [](const SyntUnit& r) { return r.phone == 0; });
    // Two silent records in a row make a long pause. Past the end of the recordings `unit` returns
    // silence, so the last utterance also counts as followed by one.
    const bool is_long = unit(pause + 1).phone == 0;
    // The last word wants a unit recorded before a long pause. Earlier words are charged for one
    // only if they are delimited and the recording ended on a final tone.
    if (is_last_word(t)) return is_long ? 0 : tone_weight;
    const bool ends_falling = unit(pause - 1).unitBoundaryTone == final_tone;
    return word(t).wordDelimited != 0 && is_long && ends_falling ? tone_weight : 0;
  }

  float syllable_position_cost(int32_t number, int32_t t) const {
    const SyntUnit& u = unit(number);
    const SyntTarget& wanted = target(t);
    float cost = 0;
    // A target alone in its phrase accepts first and last syllables, and is charged only for a
    // unit from inside a phrase.
    if (u.unitSyllPosInPhrase != wanted.syllPosInPhrase &&
        (wanted.syllPosInPhrase != place_alone || u.unitSyllPosInPhrase == place_inside)) {
      cost += syll_phrase_weight;
    }
    if (wanted.posInSyll == place_alone ? u.unitPosInSyll == place_inside
                                        : u.unitPosInSyll != wanted.posInSyll)
      cost += pos_in_syll_weight;
    if (!wanted.keptSpellOut && u.unitMonosyllabic == 1 && !wanted.monosyllabic) cost += monosyllable_weight;
    // A lead-in at the matching edge, on the unit itself at a phrase start or on the next record
    // at a phrase end, excuses a wrong phrase position. Without it the mismatch is charged again
    // on top of `position_cost`, 20 each time.
    const bool leads_in = wanted.posInPhrase == place_last
                              ? unit(number + 1).innerMark != 0
                              : wanted.posInPhrase == place_first && u.innerMark != 0;
    if (wanted.posInPhrase != u.unitPosInPhrase && !leads_in) cost += phrase_pos_weight;
    return cost;
  }

  // ---- Neighbours ----

  void add_neighbour_costs(int32_t t) const {
    const int32_t place = target(t).posInPhrase;
    // Where neither this phone nor the one before lies inside a phrase, as where one phrase ends
    // and the next begins, the first half is not compared. The second half still is.
    if (is_first_half(t) && t > 0 && place != place_inside && target(t - 2).posInPhrase != place_inside)
      return;
    const bool has_left = t >= 2 && place != place_first && place != place_alone;
    const bool has_right = t < count_ - 2 && place != place_last && place != place_alone;
    const int32_t left = has_left ? phone_at(t - 2) : outside;
    const int32_t right = has_right ? phone_at(t + 2) : outside;
    const uint64_t left_classes = voice_.phone_classes(left);
    const uint64_t right_classes = voice_.phone_classes(right);
    // A closure to the right is not compared, whatever was recorded there.
    const bool right_matters = right != outside && !voice_.is_closure(right);
    for (UnitCandidate& candidate : candidates_[t]) {
      int differences = 0;
      const int before = unit(candidate.unit - 1).phone;
      const int after = unit(candidate.unit + 1).phone;
      // The mask keeps only the bits for this side of the joint, so a set listed for both sides
      // counts once. A neighbour that differs in four left classes costs 4 * 3 = 12; the same
      // phone costs nothing.
      if (left != outside && before != left)
        differences += count_bits((voice_.phone_classes(before) ^ left_classes) & left_class_bits);
      if (right_matters && after != right)
        differences += count_bits((voice_.phone_classes(after) ^ right_classes) & right_class_bits);
      candidate.cost += static_cast<float>(differences) * context_class_weight;
    }
  }

  // A stressed word charges 'H' 6 + 6 = 12, other letters 6 and 'I' nothing. An unstressed word
  // charges only 'I', with 12. Where stress is unknown, 'I' costs 6 and 'H' 2, the latter not in
  // function words.
  float accent_cost(int32_t number, int32_t t) const {
    const char accent = static_cast<char>(unit(number).accent);
    float cost = 0;
    switch (word(t).prosodyFlag) {
      case ProsodyFlag::unknown:
        if (accent == 'I') cost += accent_weight;
        if (accent == 'H' && !target(t).keptFuncwrd) cost += unaccented_weight;
        break;
      case ProsodyFlag::unstressed:
        if (accent == 'I') cost += 2 * accent_weight;
        break;
      case ProsodyFlag::stressed:
        if (accent != 'I') cost += accent_weight;
        if (accent == 'H') cost += accent_weight;
        break;
    }
    return cost;
  }

  // ---- Links and distant context ----

  void add_broken_links() const {
    UnitSet previous(voice_.unit_count()), next(voice_.unit_count());
    // The bounds leave out the first and last phones, which lack a neighbour on one side. With 10
    // half-units, t runs from 2 to 6 and t + 2 reaches 8 at most.
    for_first_halves(std::max(window_.from, 2), std::min(window_.to, count_ - 3), [&](int32_t t) {
      previous.assign(candidates_[t - 2]);
      next.assign(candidates_[t + 2]);
      for (UnitCandidate& candidate : candidates_[t]) {
        const SyntUnit& u = unit(candidate.unit);
        // A link is broken when the linked record isn't even a candidate for the neighbouring
        // phone, so the two can't be chosen together. A unit linked both ways pays 40 if both are
        // absent.
        if (u.links_to_previous() && !previous.contains(candidate.unit - 1)) candidate.cost += link_weight;
        if (u.links_to_next() && !next.contains(candidate.unit + 1)) candidate.cost += link_weight;
      }
    });
  }

  // From the last stressed phone on, questions and statements differ.
  void add_sentence_type_costs() const {
    // The scan goes backwards and stops at the last phone with syllable stress 2 or 3. If there is
    // none, or under rule set 18, only the last phone is checked.
    int32_t start = count_ - 2;
    if (rule_set_ != 18) {
      for (int32_t t = count_ - 2; t >= 0; t -= 2) {
        if (target(t).syllStress != 2 && target(t).syllStress != 3) continue;
        start = t;
        break;
      }
    }
    for_first_halves(std::max(start, window_.from), window_.to, [&](int32_t t) {
      const int32_t wanted = word(t).sentenceType;
      for (UnitCandidate& candidate : candidates_[t]) {
        const SyntUnit& u = unit(candidate.unit);
        // Only nuclei are compared. A unit with a question tone passes for a question even if its
        // recorded sentence type differs.
        if (voice_.is_nucleus(u.phone) && wanted != sentence_type(u) &&
            !(wanted == 6 && u.unitBoundaryTone == question_tone)) {
          candidate.cost += sentence_type_weight;
        }
      }
    });
  }

  float distant_context_cost(int32_t number, int32_t t) const {
    float cost = 0;
    // t + 6, three phones ahead, must still exist: with 20 half-units, 12 is the last first half
    // that looks ahead.
    const bool looks_ahead = t < count_ - 6 && target(t).posInPhrase != place_last;
    // One-sided: a recorded 128 two or three phones ahead costs if the target has none there,
    // while a wanted 128 missing from the recording costs nothing. The test for phone 144 below
    // works in both directions, but only two phones ahead.
    if (looks_ahead && phone_at(t + 4) != 128 && phone_at(t + 6) != 128 &&
        (unit(number + 2).phone == 128 || unit(number + 3).phone == 128)) {
      cost += lookahead_weight;
    }
    if (rule_set_ == 15 && nucleus_classes_differ(number, t)) cost += lookahead_weight;
    if (looks_ahead && is_phone_144(unit(number + 2).phone) != is_phone_144(phone_at(t + 4)))
      cost += lookahead144_weight;
    if (rule_set_ != 3 && t >= 4 && number >= 2) cost += phone_132_cost(number, t);
    return cost;
  }

  // Vowels of two classes influence each other across syllables.
  bool nucleus_classes_differ(int32_t number, int32_t t) const {
    if (t < 4 || t > count_ - 6 || target(t).posInPhrase == place_last || !voice_.is_nucleus(phone_at(t)))
      return false;
    // The nearer phone decides, and the farther one counts only if the nearer is no nucleus. With
    // neither, the result is empty, and the comparison below charges nothing unless all four
    // results exist.
    const auto first_nucleus = [&](int32_t near, int32_t far) -> std::optional<bool> {
      if (voice_.is_nucleus(near)) return is_class_b_phone(near);
      if (voice_.is_nucleus(far)) return is_class_b_phone(far);
      return {};
    };
    const auto recorded_after = first_nucleus(unit(number + 2).phone, unit(number + 3).phone);
    const auto recorded_before = first_nucleus(unit(number - 2).phone, unit(number - 3).phone);
    // At t = count_ - 6 there is a phone two ahead but none three ahead, so 0 takes its place.
    const auto wanted_after = first_nucleus(phone_at(t + 4), t < count_ - 6 ? phone_at(t + 6) : 0);
    const auto wanted_before = first_nucleus(phone_at(t - 4), t >= 6 ? phone_at(t - 6) : 0);
    return recorded_after && recorded_before && wanted_after && wanted_before &&
           (recorded_after != wanted_after || recorded_before != wanted_before);
  }

  float phone_132_cost(int32_t number, int32_t t) const {
    const SyntUnit& before = unit(number - 2);
    const SyntTarget& wanted = target(t - 4);
    // Nothing is charged if the phone two back was recorded at the wanted place in its syllable.
    if (before.unitPosInSyll == wanted.posInSyll) return 0;
    const bool recorded = before.phone == 132 && voice_.is_closure(unit(number - 1).phone);
    const bool expected = wanted.keptPhone == 132 && voice_.is_closure(phone_at(t - 2));
    // Charged if just one side has phone 132 followed by a closure; with both or neither there is
    // no cost.
    return recorded != expected ? lookback132_weight : 0;
  }

  const SyntVoice& voice_;
  const SyntSentence& sentence_;
  std::vector<std::vector<UnitCandidate>>& candidates_;
  // In half-units, two for each target, so the last first half is at count_ - 2.
  const int32_t count_;
  const UnitWindow window_;
  const int32_t rule_set_;
};

}  // namespace

// The costs object lives for one call only, so the rule set and the number of half-units are read
// anew in each pass.
void add_position_costs(UnitSelection& selection, UnitWindow window) {
  TargetCosts(selection, window).add_position_costs();
}

void add_link_costs(UnitSelection& selection, UnitWindow window) {
  TargetCosts(selection, window).add_link_costs();
}

void add_context_costs(UnitSelection& selection, UnitWindow window) {
  TargetCosts(selection, window).add_context_costs();
}

// Charges both halves directly. Their targets are the same, so a unit gets the same cost in either
// half.
void add_syllable_position_costs(UnitSelection& selection, UnitWindow window) {
  TargetCosts(selection, window).add_syllable_position_costs();
}

}  // namespace vxtts
