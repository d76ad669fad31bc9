/*
 * Cuts a list of phonemes into syllables by inserting boundary phonemes, and puts the stress of a
 * syllable on its first phoneme. Boundaries are found as indices into the unchanged list, from
 * nucleus to nucleus; then a new list is built with them and idle ones are dropped. Stress moves
 * last, since it depends on where the boundaries are. Joining two lists uses the same search for
 * an onset, but only around the seam.
 */
#include "phonemizer/syllables.h"

#include <algorithm>
#include <iterator>

#include "phonemizer/phonemeseqmap.h"

namespace vxtts {
namespace {

// No syllable of any language begins with more phonemes; it bounds the search in endless transcriptions.
constexpr size_t longest_onset = 16;

constexpr std::string_view onsets_dict = "phonemeseqmap syll_init_ccluster";

// Where the syllable begins whose first nucleus is at or behind `end`: as far towards `first` as the phonemes
// between are a legal onset.
size_t onset_start(const DBDict& onsets, const PhonemeList& phonemes, size_t first, size_t end) {
  // The inner min keeps the subtraction from wrapping below zero when end is under 16. Candidates
  // go from long to short, so the first hit is the longest legal onset; without a hit start
  // reaches end and the onset is empty.
  size_t start = std::max(first, end - std::min(end, longest_onset));
  while (start != end &&
         !phonemeseqmap_lookup(onsets, phonemes.begin() + start, phonemes.begin() + end, nullptr)) {
    ++start;
  }
  return start;
}

// The phonemes before which a syllable begins, in order.
std::vector<size_t> find_boundaries(const DBDict& nuclei, const DBDict& semivowels, const DBDict& onsets,
                                    const PhonemeList& phonemes) {
  std::vector<size_t> boundaries;
  const auto next_nucleus = [&](size_t from) {
    while (from < phonemes.size() && !nuclei.contains(phonemes[from].id)) ++from;
    return from;
  };
  size_t nucleus = next_nucleus(0);
  while (nucleus < phonemes.size()) {
    const size_t next = next_nucleus(nucleus + 1);
    if (next == phonemes.size()) break;
    size_t end = next;
    while (end > nucleus + 1 && semivowels.contains(phonemes[end].id)) --end;
    const size_t start = onset_start(onsets, phonemes, nucleus, end);
    boundaries.push_back(start);
    // In C V C C V the nuclei are 1 and 4. If 2 and 3 are a legal onset but 1 to 3 are not, the
    // boundary is 2 and the search resumes at 3, which finds 4. It resumes behind the old nucleus
    // in either case, so the loop moves on.
    nucleus = next_nucleus(start == end ? end : start + 1);
  }
  return boundaries;
}

// Boundaries with a nucleus on their left side stay, one between any two nuclei.
void drop_idle_boundaries(const DBDict& nuclei, PhonemeList& phonemes) {
  bool nucleus_seen = false;
  // The test changes nucleus_seen, so it must run once for each phoneme, in order. Of two
  // boundaries in a row the second goes.
  const auto is_idle = [&](const PhonemeRecord& phoneme) {
    if (nuclei.contains(phoneme.id)) {
      nucleus_seen = true;
    } else if (is_boundary(phoneme.id)) {
      return !std::exchange(nucleus_seen, false);
    }
    return false;
  };
  PhonemeList kept;
  kept.reserve(phonemes.size());
  for (PhonemeRecord& phoneme : phonemes) {
    if (!is_idle(phoneme)) kept.push_back(std::move(phoneme));
  }
  phonemes = std::move(kept);
}

bool is_syllable_boundary(const PhonemeRecord& phoneme) {
  return phoneme.id == syllable_boundary;
}

}  // namespace

void syllabify(const ttsdictdb& database, PhonemeList& phonemes, bool redo) {
  const DBDict& nuclei = database.phoneme_class("nucleus");
  const DBDict& onsets = database.dicts().find(onsets_dict);
  if (nuclei.is_null() || onsets.is_null()) return;

  if (redo) {
    phonemes.erase(std::remove_if(phonemes.begin(), phonemes.end(), is_syllable_boundary), phonemes.end());
  } else if (std::any_of(phonemes.begin(), phonemes.end(), is_syllable_boundary)) {
    move_stress_to_syllable_start(phonemes);
    return;
  }

  const std::vector<size_t> boundaries =
      find_boundaries(nuclei, database.phoneme_class("nonsylvow"), onsets, phonemes);
  PhonemeList result;
  result.reserve(phonemes.size() + boundaries.size());
  auto boundary = boundaries.begin();
  for (size_t i = 0; i < phonemes.size(); ++i) {
    // The same index can come twice when nuclei stand side by side; drop_idle_boundaries then
    // removes the extra boundary.
    for (; boundary != boundaries.end() && *boundary == i; ++boundary) result.emplace_back(syllable_boundary);
    result.push_back(std::move(phonemes[i]));
  }
  phonemes = std::move(result);
  drop_idle_boundaries(nuclei, phonemes);
  move_stress_to_syllable_start(phonemes);
}

void append_with_syllable_boundary(const ttsdictdb& database, PhonemeList& first, const PhonemeList& second) {
  if (first.empty()) {
    first = second;
    return;
  }
  const DBDict& consonants = database.phoneme_class("consonants");
  const auto is_consonant = [&](size_t i) { return consonants.contains(first[i].id); };

  // The consonants at the end of the first list, where boundaries have no meaning any more.
  size_t cluster = first.size() - 1;
  // [k a s | t] loses its boundary and cluster ends at the s. With [r a] added, nucleus is the new
  // a, and if s t r is a legal onset the boundary goes before the s.
  while (cluster > 0) {
    if (!is_consonant(cluster)) {
      if (!is_boundary(first[cluster].id)) break;
      first.erase(first.begin() + cluster);
    }
    --cluster;
  }
  while (cluster < first.size() - 1 && !is_consonant(cluster)) ++cluster;

  first.insert(first.end(), second.begin(), second.end());
  size_t nucleus = cluster + 1;
  while (nucleus < first.size() && is_consonant(nucleus)) ++nucleus;
  // A second list of consonants alone stays in the last syllable, without a boundary.
  if (nucleus >= first.size()) return;
  const size_t start = onset_start(database.dicts().find(onsets_dict), first, cluster, nucleus);
  first.insert(first.begin() + start, PhonemeRecord(syllable_boundary));
  move_stress_to_syllable_start(first);
}

void move_stress_to_syllable_start(PhonemeList& phonemes) {
  // Stresses of 0 1 | 0 3 become 1 0 | 3 0.
  size_t start = 0;
  for (size_t i = 1; i < phonemes.size(); ++i) {
    if (is_boundary(phonemes[i - 1].id)) {
      start = i;
    } else if (phonemes[i].stress != 0) {
      phonemes[start].stress = std::max(phonemes[start].stress, phonemes[i].stress);
      phonemes[i].stress = 0;
    }
  }
}

}  // namespace vxtts
