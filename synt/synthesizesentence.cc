/*
 * Speaks a sentence in chunks, while the units for the rest of it are still being chosen. Once the
 * targets are computed, three fronts move through the half-units, two for each phone: the look-up
 * of candidates is furthest ahead, the search for a path follows, and the output comes last. Each
 * round of the loop outputs one chunk and first moves the other two as far as that chunk needs. A
 * failure of the look-up or the output ends the run with its code.
 */
#include "synt/synthesizesentence.h"

#include <algorithm>
#include <vector>

#include "audio/audioqueue.h"
#include "synt/syntruncontext.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitoutput.h"
#include "synt/unitselection.h"

namespace vxtts {
namespace {

using Opening = SyntVoice::Opening;

// In half-units. The units of a chunk depend on what follows it, so the search runs ahead of the output, and
// the look-up ahead of the search.
constexpr int32_t first_chunk = 10;
constexpr int32_t later_chunk = 20;
constexpr int32_t search_ahead = 4;
constexpr int32_t lookup_ahead = 6;

// Rule set 1 has a variant of phone 157 that stands before phone 149, in the same syllable or the next.
void choose_phone_variants(SyntSentence& sentence) {
  for (SyntWord& word : sentence.w) {
    std::vector<int32_t>& phones = word.phone;
    for (size_t i = 0; i + 1 < phones.size(); ++i) {
      // One boundary between the two phones is stepped over; a second one, or the end of the word,
      // rules the variant out.
      const size_t next = phones[i + 1] == syllable_boundary ? i + 2 : i + 1;
      if (phones[i] == 157 && next < phones.size() && phones[next] == 149) phones[i] = 143;
    }
  }
}

// The break level behind each phone's word, as the job gave it.
std::vector<int32_t> breaks_of_phones(const SyntSentence& sentence) {
  std::vector<int32_t> breaks;
  for (const SyntWord& word : sentence.w) {
    // Counts the same phones as the targets do, so that breaks[i] belongs to targets[i].
    const auto phones =
        std::count_if(word.phone.begin(), word.phone.end(), [](int32_t id) { return id > last_boundary; });
    breaks.insert(breaks.end(), phones, word.wordDelimited);
  }
  return breaks;
}

const Opening* find_opening(const SyntVoice& voice, const SyntSentence& sentence,
                            const std::vector<int32_t>& breaks) {
  const auto matches = [&](const Opening& opening) {
    const size_t count = opening.phones.size();
    return count <= sentence.targets.size() && (breaks[count - 1] != 0) == opening.before_break &&
           std::equal(opening.phones.begin(), opening.phones.end(), sentence.targets.begin(),
                      [](int32_t phone, const SyntTarget& target) { return phone == target.keptPhone; });
  };
  const auto found = std::find_if(voice.openings.begin(), voice.openings.end(), matches);
  return found == voice.openings.end() ? nullptr : &*found;
}

// Both ends of a window belong to it. Each unit of an opening becomes the single candidate of
// every second half-unit, at no cost, and the look-up starts behind them: after three units from 0
// it starts at 6.
int32_t look_up_units(UnitSelection& selection, UnitWindow window, const Opening* opening) {
  UnitWindow unknown = window;
  if (opening) {
    for (const int32_t unit : opening->units) {
      selection.candidates[unknown.from] = {{unit, 0.0f}};
      unknown.from += 2;
    }
  }
  if (unknown.from <= unknown.to) {
    if (const int32_t failure = find_unit_candidates(selection, unknown)) return failure;
  }
  add_position_costs(selection, window);
  return 0;
}

void search(UnitSelection& selection, UnitWindow window) {
  add_link_costs(selection, window);
  add_context_costs(selection, window);
  add_syllable_position_costs(selection, window);
  // The costs have to be added by now, and the path below runs through the candidates that are
  // left.
  prune_candidates(selection, window);
  find_unit_path(selection, window);
  select_units(selection, window.to);
}

}  // namespace

int32_t synthesize_sentence(SyntRunContext& run) {
  SyntVoice& voice = run.voice;
  SyntSentence& sentence = run.sentence;
  voice.trim_table_cache();
  // The targets copy the phone ids, so the variants have to be chosen first.
  if (voice.rule_set == 1) choose_phone_variants(sentence);
  // Taken before the targets are computed, since that can turn a break level of 1 into 0.
  const std::vector<int32_t> breaks = breaks_of_phones(sentence);
  compute_synt_targets(voice, sentence);

  UnitSelection selection(voice, sentence);
  const int32_t count = selection.size();
  const Opening* opening = voice.chunked_output ? find_opening(voice, sentence, breaks) : nullptr;
  // Without chunked output the loop runs once, over the whole sentence.
  int32_t chunk = count;
  if (voice.chunked_output && count > 0) {
    const int32_t opened = opening ? 2 * static_cast<int32_t>(opening->phones.size()) : first_chunk;
    // The first chunk holds at least the whole first word: with 7 phones and no opening it is
    // max(14, 10) = 14 half-units.
    chunk = std::max(2 * sentence.w[0].phoneCount, opened);
  }

  // Words without phones are complete from the start.
  if (count == 0) run.queue->set_position(sentence.w.size());
  int32_t looked_up = 0, searched = 0, output = 0;
  while (output < count) {
    const int32_t end = std::min(output + chunk, count);
    const int32_t search_end = std::min(end + search_ahead, count);
    const int32_t lookup_end = std::min(end + lookup_ahead, count);
    // Near the end there may be nothing left to look up or search. With 12 half-units and a first
    // chunk of 10, the first round handles all 12 and the second just outputs the last 2.
    if (looked_up < lookup_end) {
      if (const int32_t failure = look_up_units(selection, {looked_up, lookup_end - 1}, opening))
        return failure;
    }
    if (searched < search_end) search(selection, {searched, search_end - 1});
    if (const int32_t failure = output_units(run, selection.refined, end - 1)) return failure;
    // Its units belong to the start of the first window; later windows must not get them again.
    opening = nullptr;
    looked_up = lookup_end;
    searched = search_end;
    output = end;
    chunk = later_chunk;
  }
  return 0;
}

}  // namespace vxtts
