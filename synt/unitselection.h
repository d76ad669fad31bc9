// Choosing a recorded unit for every half of every phone of a sentence.
#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace vxtts {

class SyntVoice;
struct SyntSentence;

// A recorded unit that may be played for a half-unit, and how badly it fits.
struct UnitCandidate {
  int32_t unit;
  float cost;
};

// What a list of candidates holds at most, and one more.
constexpr size_t max_candidates = 1000;

// A candidate as the end of the best path to it.
struct PathStep {
  int32_t previous;  // index into the half-unit before, -1 at the start
  float cost;
};

// Half-units `from` to `to`, both included.
struct UnitWindow {
  int32_t from;
  int32_t to;
};

// The state of the selection for one sentence. Phone k has the half-units 2k and 2k + 1. The stages work on
// one window after another; each takes the window's half-units as the stage before left them.
struct UnitSelection {
  UnitSelection(SyntVoice& voice, SyntSentence& sentence);

  int32_t size() const { return static_cast<int32_t>(candidates.size()); }

  SyntVoice& voice;
  SyntSentence& sentence;
  std::vector<std::vector<UnitCandidate>> candidates;  // per half-unit, as are the others
  std::vector<std::vector<PathStep>> steps;
  std::vector<int32_t> path;     // what the first search chose
  std::vector<int32_t> refined;  // what is to be played
};

// Fills in the sentence's targets.
void compute_synt_targets(const SyntVoice& voice, SyntSentence& sentence);

// Lists the units for each phone, in its first half. Returns 0, or -101 when the voice lacks a phone set that
// one of its decision trees asks for.
int32_t find_unit_candidates(UnitSelection& selection, UnitWindow window);

// Add the costs of what doesn't fit the targets. `add_context_costs` also lists the units for the second
// halves.
void add_position_costs(UnitSelection& selection, UnitWindow window);
void add_link_costs(UnitSelection& selection, UnitWindow window);
void add_context_costs(UnitSelection& selection, UnitWindow window);
void add_syllable_position_costs(UnitSelection& selection, UnitWindow window);

// Leaves the best candidates of each half-unit, and always one.
void prune_candidates(UnitSelection& selection, UnitWindow window);

// Finds the path of the least cost from the sentence's start to the window's end.
void find_unit_path(UnitSelection& selection, UnitWindow window);

// Refines the path up to `end`, included: prefers long stretches of the recordings.
void select_units(UnitSelection& selection, int32_t end);

}  // namespace vxtts
