/*
 * Runs the stages of unit selection one by one on voices made by hand: finding candidates, pricing
 * them, pruning, searching a path and refining it. Most tests let record() turn a sentence into
 * units that fit it exactly, then spoil a few of them and look at what changes. Selected prepares
 * a sentence for a voice, and the tests fill in candidates or a path themselves where an earlier
 * stage would have done so. Each phone has two positions, one for each half, and the records begin
 * with two silent units, so position t fits unit t / 2 + 2.
 */
#include "synt/unitselection.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "tests/testing/handmadevoice.h"

namespace vxtts {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int32_t A = 201, E = 202, T = 221, K = 222;
const VoiceTables vowels = {{{1001}, {A, E}}, {{1006}, {T, K}}};

std::vector<int32_t> units_of(const std::vector<UnitCandidate>& candidates) {
  std::vector<int32_t> units;
  for (const UnitCandidate& candidate : candidates) units.push_back(candidate.unit);
  return units;
}

// The records of somebody who spoke the sentence, between two of silence.
std::vector<SyntUnit> record(const std::vector<TestWord>& words) {
  // Computing targets takes a loaded voice. One with a single blank unit is enough, and being
  // static it is written to disk once.
  static HandMadeVoice mute(std::vector<SyntUnit>(1), vowels);
  SyntSentence sentence(static_cast<int32_t>(words.size()));
  fill_sentence(sentence, words);
  compute_synt_targets(mute.voice, sentence);
  // Silence on both sides means that looking at the neighbours of the first or last phone stays
  // inside the records. Five phones give nine units, with the phones at 2 to 6.
  std::vector<SyntUnit> units(2);
  for (const SyntTarget& target : sentence.targets) {
    SyntUnit unit = unit_of(target.keptPhone);
    unit.unitStress = static_cast<int8_t>(target.keptStress);
    unit.unitPosInPhrase = static_cast<uint8_t>(target.posInPhrase);
    unit.unitPosInSyll = static_cast<uint8_t>(target.posInSyll);
    unit.unitSyllPosInPhrase = static_cast<uint8_t>(target.syllPosInPhrase);
    unit.unitSyllPosInWord = static_cast<uint8_t>(target.syllPosInWord);
    unit.unitBoundaryTone = static_cast<uint8_t>(target.boundaryTone);
    unit.unitSentenceType = 5;
    // With this link, add_link_costs adds nothing to the price of an unchanged record.
    unit.link = 'Q';
    units.push_back(unit);
  }
  units.resize(units.size() + 2);
  return units;
}

struct Selected {
  Selected(SyntVoice& voice, const std::vector<TestWord>& words)
      : sentence(static_cast<int32_t>(words.size())) {
    fill_sentence(sentence, words);
    compute_synt_targets(voice, sentence);
    // The selection is built from a sentence whose targets are computed, so it can't be made in
    // the initializer list. The optional puts it off until then.
    selection.emplace(voice, sentence);
    // Windows include both ends.
    all = {0, selection->size() - 1};
  }

  SyntSentence sentence;
  std::optional<UnitSelection> selection;
  UnitWindow all;
};

TEST(UnitCandidates, DecisionTreesAskAboutTheContext) {
  VoiceTables tables = vowels;
  tables[{1100}] = {T};
  // Keys end in the kind of node, 1 for a question and 2 for a list of units, and its number. A
  // question starts with the nodes to go to on yes and on no.
  tables[{4711, A, 0, 1, 0}] = {1, 2, 3, 0, 1100};  // is the next phone in the set?
  tables[{4711, A, 0, 2, 1}] = {10};
  tables[{4711, A, 0, 1, 2}] = {3, 4, 13, place_alone, 0};  // is the syllable the whole phrase?
  tables[{4711, A, 0, 2, 3}] = {11};
  tables[{4711, A, 0, 2, 4}] = {12, 13};
  tables[{4711, E, 0, 1, 0}] = {1, 1, 3, 0, 1101};  // a set that the voice lacks
  tables[{4711, K, 0, 1, 0}] = {0, 0, 3, 0, 1100};  // round and round
  HandMadeVoice made(std::vector<SyntUnit>(20), tables);

  // A before T answers yes at node 0 and ends at node 1 with unit 10. A before K goes to node 2,
  // where a lone syllable leads to 11 and a phrase of two syllables to 12 and 13. The missing set
  // is an error that leaves no candidates. The tree of K leads back to its own start; the search
  // must end there, without candidates but also without an error.
  const struct {
    std::vector<int32_t> phones;
    std::vector<int32_t> units;  // for the first phone
    int32_t status = 0;
  } cases[] = {
      {{A, T}, {10}}, {{A, K}, {11}}, {{A, K, 99, K, A}, {12, 13}}, {{E, T}, {}, -101}, {{K, A}, {}},
  };
  for (const auto& c : cases) {
    Selected s(made.voice, {{c.phones, 5}});
    EXPECT_EQ(find_unit_candidates(*s.selection, s.all), c.status);
    EXPECT_EQ(units_of(s.selection->candidates[0]), c.units);
  }
}

TEST(UnitCandidates, RecordsBesideThoseOfTheNeighboursAreCandidates) {
  const std::vector<TestWord> words = {{{T, A, K, 99, T, E}, 5}};
  VoiceTables tables = vowels;
  tables[{4711, K, 0, 2, 0}] = {4};  // the third phone's record
  HandMadeVoice made(record(words), tables);
  Selected s(made.voice, words);
  ASSERT_EQ(find_unit_candidates(*s.selection, s.all), 0);
  // Only K has a tree, and it yields unit 4. The other phones get the records at the same distance
  // from it: T two places before gets 2, E two places behind gets 6.
  for (int32_t phone = 0; phone < 5; ++phone)
    EXPECT_THAT(units_of(s.selection->candidates[2 * phone]), ElementsAre(phone + 2)) << phone;

  // A phone outside the window takes none.
  Selected part(made.voice, words);
  // Positions 4 to 7 are the third and fourth phones, so the second and fifth, at 2 and 8, stay
  // empty although their records lie next to candidates.
  ASSERT_EQ(find_unit_candidates(*part.selection, {4, 7}), 0);
  EXPECT_THAT(part.selection->candidates[2], IsEmpty());
  EXPECT_THAT(part.selection->candidates[8], IsEmpty());
}

TEST(UnitCandidates, ForbiddenUnitsGoUnlessNothingElseIsThere) {
  VoiceTables tables = vowels;
  tables[{4711, A, 0, 2, 0}] = {5, 6, 7};
  tables[{4711, E, 0, 2, 0}] = {6};
  HandMadeVoice made(std::vector<SyntUnit>(20), tables);
  made.voice.forbidden_units = {5, 6, 7};
  Selected s(made.voice, {{{A, T, E}, 5}});
  ASSERT_EQ(find_unit_candidates(*s.selection, s.all), 0);
  // All three units of A are forbidden, and the last of them stays rather than none. E has a
  // single unit, which stays for the same reason.
  EXPECT_THAT(units_of(s.selection->candidates[0]), ElementsAre(7));
  EXPECT_THAT(units_of(s.selection->candidates[4]), ElementsAre(6));
}

TEST(TargetCosts, EachDifferenceHasItsPrice) {
  // Each case changes the record of one phone, or of a neighbour, in a recording of the sentence itself.
  const std::vector<TestWord> words = {{{T, A, K, 99, T, E}, 5}};
  const struct {
    const char* what;
    int32_t phone;  // whose candidate is looked at
    int32_t changed;
    void (*change)(SyntUnit&);
    float cost;  // added to the first half
    int32_t rule_set = 0;
  } cases[] = {
      {"nothing", 2, 2, [](SyntUnit&) {}, 0},
      {"place in the phrase", 0, 0, [](SyntUnit& u) { u.unitPosInPhrase = place_last; }, 20 + 20},
      {"foreign", 2, 2, [](SyntUnit& u) { u.unitFlags = 4; }, 30},
      {"function word", 2, 2, [](SyntUnit& u) { u.unitFlags = 1; }, 20},
      {"only at word edges", 2, 2, [](SyntUnit& u) { u.edgeKind = 2; }, 20 + 25},
      {"spelled out", 2, 2, [](SyntUnit& u) { u.unitSpellOut = 1; }, 21},
      {"phrase end", 0, 0, [](SyntUnit& u) { u.unitSyllPosInPhrase = place_last; }, 20 + 4},
      {"before the phrase end", 4, 4, [](SyntUnit& u) { u.unitSyllPosInPhrase = place_inside; }, 8 + 4},
      {"before the phrase end, rule set 11", 4, 4, [](SyntUnit& u) { u.unitSyllPosInPhrase = place_inside; },
       20 + 4, 11},
      {"syllable in the word", 4, 4, [](SyntUnit& u) { u.unitSyllPosInWord = place_first; }, 25},
      {"phone in the syllable", 3, 3, [](SyntUnit& u) { u.unitPosInSyll = place_inside; }, 20 + 2},
      {"tone", 4, 4, [](SyntUnit& u) { u.unitBoundaryTone = no_tone; }, 30},
      {"question", 4, 4, [](SyntUnit& u) { u.unitSentenceType = 6; }, 25},
      {"accent", 2, 2, [](SyntUnit& u) { u.accent = 'I'; }, 6},
      {"accent of another kind", 2, 2, [](SyntUnit& u) { u.accent = 'H'; }, 2},
      {"linked to a record that is no candidate", 2, 2, [](SyntUnit& u) { u.link = 'S'; }, 20},
      // T and K differ in one class as neighbours, the set of T alone.
      {"another phone before", 1, 0, [](SyntUnit& u) { u.phone = K; }, 3},
      {"another phone behind", 1, 2, [](SyntUnit& u) { u.phone = T; }, 3},
  };
  // One copy of the sentence for each case, nine units apart, all in one voice. That saves writing
  // a voice per case.
  std::vector<SyntUnit> units;
  const std::vector<SyntUnit> sentence = record(words);
  for (const auto& c : cases) {
    units.insert(units.end(), sentence.begin(), sentence.end());
    // The copy just added starts at size - 9. Behind its two silent units, the change to phone 2
    // of the first copy hits unit 4.
    c.change(units[units.size() - sentence.size() + 2 + c.changed]);
  }
  VoiceTables tables = vowels;
  // T and K are both in the set 1006, so this one is what tells them apart as neighbours.
  tables[{1010}] = {T};
  HandMadeVoice made(units, tables);
  int32_t first = 2;
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    made.voice.rule_set = c.rule_set;
    Selected s(made.voice, words);
    for (int32_t phone = 0; phone < 5; ++phone) {
      // Usually every phone gets its own record as candidate. In the case of the broken link only
      // the examined phone does, so the record it is linked to is missing from the candidates.
      if (phone == c.phone || units[first + c.phone].link == 'Q')
        s.selection->candidates[2 * phone] = {{first + phone, 0.0f}};
    }
    // Each function adds to the cost, which starts at 0, so sums such as 20 + 4 come from several
    // of them or from several rules.
    add_position_costs(*s.selection, s.all);
    add_link_costs(*s.selection, s.all);
    add_context_costs(*s.selection, s.all);
    add_syllable_position_costs(*s.selection, s.all);
    // Prices are whole numbers, which a float holds exactly, so no tolerance is needed.
    EXPECT_EQ(s.selection->candidates[2 * c.phone][0].cost, c.cost);
    first += static_cast<int32_t>(sentence.size());
  }
}

TEST(CandidatePruning, KeepsTheCheapest) {
  std::vector<SyntUnit> units(300);
  // Units 0 to 99 have no pitch, so the cases that use them depend on cost alone. Those from 100
  // to 109 have 100, the rest 120.
  for (int i = 0; i < 300; ++i) units[i].f0Mid = i < 100 ? 0 : i < 110 ? 100 : 120;
  HandMadeVoice made(units, vowels);
  made.voice.search_breadth = 50;

  const auto candidates = [](int32_t first, std::vector<float> costs) {
    std::vector<UnitCandidate> list;
    for (const float cost : costs) list.push_back({first++, cost});
    return list;
  };
  // The best candidate moves to the front and the others keep their order: of the costs 30, 20, 25
  // and 90, unit 3 comes first, then 2 and 4, while 5 lies 70 above the best and goes. In the
  // pitch case the mean is (6 * 100 + 2 * 120) / 8 = 105; unit 111 goes, but 110 has the same
  // pitch and stays because its cost is 0. An empty list gets unit 1, so that there is something
  // to choose.
  const struct {
    std::vector<UnitCandidate> before;
    std::vector<int32_t> after;
  } cases[] = {
      {candidates(2, {0, 50}), {2}},
      {candidates(2, {50, 0, 0}), {3, 4}},
      {candidates(2, {30, 20, 25, 90}), {3, 2, 4}},
      // Far above the best, three are enough.
      {candidates(2, {0, 5, 25, 40, 50}), {2, 3, 4}},
      // The mean pitch is 105: the last two are much higher, but one fits perfectly.
      {candidates(104, {1, 1, 1, 1, 1, 1, 0, 1}), {110, 104, 105, 106, 107, 108, 109}},
      {{}, {1}},
  };
  for (const auto& c : cases) {
    Selected s(made.voice, {{{A}, 5}});
    s.selection->candidates[0] = c.before;
    prune_candidates(*s.selection, s.all);
    EXPECT_EQ(units_of(s.selection->candidates[0]), c.after);
  }
  Selected s(made.voice, {{{A}, 5}});
  // Equal costs and units without pitch give no other reason to drop any of the 90, so the search
  // breadth of 50 sets the limit.
  s.selection->candidates[0] = candidates(2, std::vector<float>(90, 20));
  prune_candidates(*s.selection, s.all);
  EXPECT_EQ(s.selection->candidates[0].size(), 50u);
}

TEST(CandidatePruning, LinkedStretchesAreTakenWholeOrNotAtAll) {
  const std::vector<TestWord> words = {{{T, A, K, 99, T, E}, 5}};
  std::vector<SyntUnit> units = record(words);
  units[3].link = 'S';  // from the second phone
  units[4].link = 'T';
  units[5].link = 'R';  // to the fourth
  HandMadeVoice made(units, vowels);

  Selected fitting(made.voice, words);
  // One candidate from the middle of the stretch is enough: units 3, 4 and 5 must then appear at
  // both halves of their phones, including those whose lists were empty.
  fitting.selection->candidates[4] = {{4, 7.0f}};
  prune_candidates(*fitting.selection, fitting.all);
  for (const int32_t t : {2, 3, 5, 6, 7})
    EXPECT_THAT(units_of(fitting.selection->candidates[t]), ElementsAre(t / 2 + 2)) << t;

  // The fourth phone is now K, but unit 5 was recorded as T. The stretch can't be completed, so
  // its units 3 and 4 go as well, though they cost nothing.
  Selected other(made.voice, {{{T, A, K, 99, K, E}, 5}});
  other.selection->candidates[2] = {{9, 0.0f}, {3, 0.0f}};
  other.selection->candidates[4] = {{4, 0.0f}, {9, 0.0f}};
  prune_candidates(*other.selection, other.all);
  EXPECT_THAT(units_of(other.selection->candidates[2]), ElementsAre(9));
  EXPECT_THAT(units_of(other.selection->candidates[4]), ElementsAre(9));
}

TEST(UnitPath, PrefersWhatWasRecordedTogether) {
  // The sentence was recorded twice, the second time with another voice.
  const std::vector<TestWord> words = {{{T, A, K, 99, T, E}, 5}};
  std::vector<SyntUnit> units = record(words);
  const auto second = static_cast<int32_t>(units.size());
  const std::vector<SyntUnit> again = units;
  units.insert(units.end(), again.begin(), again.end());
  // Every spectrum of the second recording is moved away from the first, so a change between the
  // two has to be paid for.
  for (size_t i = second; i < units.size(); ++i)
    units[i].specStart[0] = units[i].specMid[0] = units[i].specEnd[0] = 50;
  HandMadeVoice made(units, vowels);
  Selected s(made.voice, words);
  for (int32_t t = 0; t < s.selection->size(); ++t) {
    const int32_t unit = t / 2 + 2;
    s.selection->candidates[t] = {{unit, 0.0f}, {unit + second, 0.0f}};
  }
  // The last phone is much better in the second recording.
  s.selection->candidates[8][0].cost = 100;
  // The path could start in the first recording and change before the last phone. It must stay in
  // the second from the start, as nothing there costs more and no change is needed.
  find_unit_path(*s.selection, s.all);
  for (int32_t t = 0; t < s.selection->size(); ++t) EXPECT_EQ(s.selection->path[t], t / 2 + 2 + second) << t;

  // Of equal paths the first one is taken.
  s.selection->candidates[8][0].cost = 0;
  // Now each recording is free from end to end, and the result depends on the order of the
  // candidates.
  find_unit_path(*s.selection, s.all);
  EXPECT_EQ(s.selection->path[0], 2);
}

TEST(UnitRefinement, StretchesGrowAlongTheRecordings) {
  const std::vector<TestWord> words = {{{T, A, K, 99, T, E}, 5}};
  std::vector<SyntUnit> units = record(words);
  const auto second = static_cast<int32_t>(units.size());
  const std::vector<SyntUnit> again = units;
  units.insert(units.end(), again.begin(), again.end());

  // The first path changes to the second recording behind the third phone, which there is no need for.
  const auto refine = [&](const std::vector<SyntUnit>& records) {
    // The records are written into a new voice on each call, so changes to units between the calls
    // take effect.
    HandMadeVoice made(records, vowels);
    Selected s(made.voice, words);
    // Units 2 to 4 for the first three phones, then 14 and 15 from the second recording, which
    // starts at 9.
    for (int32_t t = 0; t < s.selection->size(); ++t) s.selection->path[t] = t / 2 + 2 + (t < 6 ? 0 : second);
    select_units(*s.selection, s.all.to);
    return s.selection->refined;
  };
  EXPECT_THAT(refine(units), ElementsAre(2, 2, 3, 3, 4, 4, 5, 5, 6, 6));

  // When the first recording doesn't fit up to the end, the second is taken from the start, if it can be.
  units[6].unitStress = 2;
  // The last phone of the sentence has stress 0, so unit 6 no longer fits it. The second recording
  // fits throughout.
  EXPECT_THAT(refine(units), ElementsAre(11, 11, 12, 12, 13, 13, 14, 14, 15, 15));
  units[second + 2].unitStress = 2;
  // With unit 11 spoiled too, neither recording covers the sentence. The first is kept for as long
  // as it fits, and the change moves from behind the third phone to behind the fourth.
  EXPECT_THAT(refine(units), ElementsAre(2, 2, 3, 3, 4, 4, 5, 5, 15, 15));
}

}  // namespace
}  // namespace vxtts
