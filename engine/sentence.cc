/*
 * Settles where the events of a sentence take effect and how long its pauses last.
 * place_events_on_words turns a position counted in graphemes into one counted in phonemes, or
 * moves the event to the start of the next word. deduplicate_breaks then joins the breaks that
 * ended up at the same place; it compares only word and phoneme, so it depends on events that have
 * been placed already. Both change the caller's list directly.
 */
#include "engine/sentence.h"

#include <algorithm>
#include <cmath>

#include "engine/trace.h"

namespace vxtts {
namespace {

// The strength of an automatic break and a markup break without a time of its own at the same place.
int32_t strengthened(int32_t automatic_strength) {
  // Anything up to weak is lifted to medium; above that the strength goes up one step, and
  // break_x_strong stays as it is.
  if (automatic_strength <= break_weak) return break_medium;
  return std::min<int32_t>(automatic_strength + 1, break_x_strong);
}

// `manual` comes from markup, `automatic` does not; the latter is about to go.
void absorb_automatic(SentenceEvent& manual, const SentenceEvent& automatic, const PauseLengths& pauses) {
  // A markup break with a length of its own wins outright and keeps its strength too.
  if (manual.time >= 0) return;
  manual.strength = strengthened(automatic.strength);
  // The automatic break's length is a lower limit: if the raised strength stands for 0.4 s and the
  // automatic break had 0.6 s, the result is 0.6 s.
  manual.time = std::fmax(pause_for_strength(pauses, manual.strength), automatic.time);
}

// Gives `kept` the longer time, the greater strength and the joined source. `kept` is the same
// object as `candidate` or `event`, so all values are worked out before the first one is written.
void join_breaks(SentenceEvent& kept, const SentenceEvent& candidate, const SentenceEvent& event) {
  const float time = std::fmax(candidate.time, event.time);
  const int32_t strength = std::max(candidate.strength, event.strength);
  const bool event_first = candidate.source.from < 0 || event.source.from <= candidate.source.from;
  const SourceRange source{event_first ? event.source.from : candidate.source.from,
                           std::max(candidate.source.to, event.source.to)};
  kept.time = time;
  kept.strength = strength;
  kept.source = source;
}

}  // namespace

void SourceRange::merge(const SourceRange& other) {
  if (other.from < 0) return;
  if (from < 0) {
    *this = other;
  } else if (other.from == other.to) {
    return;
  } else if (from == to) {
    *this = other;
  } else {
    // The gap between the two is included: {10, 14} and {20, 25} give {10, 25}. An empty {10, 10}
    // would have been replaced by {20, 25} instead of widened.
    from = std::min(from, other.from);
    to = std::max(to, other.to);
  }
}

const char* event_type_name(SentenceEvent::Type type) {
  // Indexed by the value of the enum, so the order must follow SentenceEvent::Type; a pause goes
  // by the name "break".
  static constexpr const char* names[] = {"mark",    "break",  "prosody",  "audio",  "word",
                                          "phoneme", "viseme", "emphasis", "failure"};
  return names[static_cast<int>(type)];
}

const char* event_origin_name(SentenceEvent::Origin origin) {
  static constexpr const char* names[] = {"none", "auto", "manual"};
  return names[static_cast<int>(origin)];
}

void place_events_on_words(const std::list<SentenceWord>& words, std::list<SentenceEvent>& events,
                           int32_t debug_level) {
  const Trace trace(debug_level >= 2);
  const int32_t count = static_cast<int32_t>(words.size());
  struct Lengths {
    int32_t graphemes, phonemes;
  };
  // The words are in a list, which has no access by index, so their lengths are collected once for
  // lookup by event.word.
  std::vector<Lengths> lengths;
  lengths.reserve(words.size());
  for (const SentenceWord& word : words) {
    lengths.push_back({word.graphemes, static_cast<int32_t>(word.pronunciation.get_phonemes().size())});
  }

  for (SentenceEvent& event : events) {
    const auto move_to = [&event](int32_t word) {
      event.word = word;
      event.phoneme = event.grapheme = 0;
    };
    // Also keeps the index into `lengths` below in range, and covers a sentence without words,
    // where count is 0.
    if (event.word >= count) {
      trace("Internal event in word %d (after sentence)\n", event.word);
      move_to(count);
      continue;
    }
    const auto [graphemes, phonemes] = lengths[event.word];
    trace("Internal event in word %d, grapheme %d (of %d)\n", event.word, event.grapheme, graphemes);
    const bool last = event.word + 1 == count;
    // There is no phoneme to point at inside such a word. An event at its very start may stay; one
    // further in moves on.
    if (phonemes == 0) {
      if (event.grapheme > 0 || event.phoneme > 0) {
        trace(last ? "Event in final empty word adjusted to end of sentence\n"
                   : "Event in empty word adjusted to start of next word\n");
        move_to(event.word + 1);
      }
    } else if (event.grapheme < graphemes || (graphemes == 0 && event.grapheme == 0)) {
      if (event.grapheme > 0 && event.phoneme == 0) {
        // Scales the position in proportion: grapheme 3 of 5 in a word of 4 phonemes gives 4 * 3 /
        // 5 = phoneme 2. The divisor can't be 0, because a word without graphemes gets here only
        // with event.grapheme at 0.
        event.phoneme = static_cast<int32_t>(
            std::min<int64_t>(int64_t{phonemes} * event.grapheme / graphemes, phonemes - 1));
        trace("Event at grapheme %d (of %d) adjusted to phoneme %d (of %d)\n", event.grapheme, graphemes,
              event.phoneme, phonemes);
      }
    } else {
      trace("Event at grapheme %d (of %d) adjusted to %s\n", event.grapheme, graphemes,
            last ? "sentence end" : "start of next word");
      // An event at grapheme 5 of a 5-grapheme word lies behind it. Moving it on gives it the same
      // place as events in front of the next word, so breaks from both sides can be joined.
      move_to(event.word + 1);
    }
  }
}

void deduplicate_breaks(std::list<SentenceEvent>& events, const PauseLengths& pauses, int32_t debug_level) {
  using Origin = SentenceEvent::Origin;
  using Type = SentenceEvent::Type;
  const Trace trace(debug_level >= 2);
  trace("Scanning internal events for break deduplication\n");

  const auto none = events.end();
  // The break that a following one may be joined with. Erasing from a std::list leaves the other
  // iterators valid, which the loop relies on.
  auto candidate = none;
  for (auto event = events.begin(); event != events.end();) {
    trace("Internal event type %s in word %d, grapheme %d\n", event_type_name(event->type), event->word,
          event->grapheme);
    if (event->type != Type::pause) {
      // Prosody and emphasis don't separate two breaks. Any other event does: break, mark, break
      // remains two breaks.
      const bool joinable = event->type == Type::prosody || event->type == Type::emphasis;
      if (!joinable) {
        candidate = none;
      } else if (candidate != none) {
        trace("(Might join breaks across this event)\n");
      }
      ++event;
      continue;
    }
    if (candidate == none || candidate->word != event->word || candidate->phoneme != event->phoneme) {
      candidate = event++;
      continue;
    }

    bool keep_candidate;
    if (candidate->origin == Origin::automatic && event->origin == Origin::markup) {
      trace(event->time < 0 ? "(Manual unspecified break strengthens present automatic break)\n"
                            : "(Manual break overrides present automatic break)\n");
      absorb_automatic(*event, *candidate, pauses);
      keep_candidate = false;
    } else if (candidate->origin == Origin::markup && event->origin == Origin::automatic) {
      trace(candidate->time < 0 ? "(Manual unspecified break strengthens automatic break)\n"
                                : "(Skipping automatic break where manual break present)\n");
      absorb_automatic(*candidate, *event, pauses);
      keep_candidate = true;
    } else {
      // The longer break survives, then the stronger, then the earlier. join_breaks evens out
      // time, strength and source, so the choice decides what is left: the position in the list
      // and whether the break is stretchable.
      keep_candidate = event->time == candidate->time ? event->strength <= candidate->strength
                                                      : event->time <= candidate->time;
      trace("Joining %s break %s\n", event->origin == Origin::markup ? "manual" : "automatic",
            keep_candidate ? "into previous break at same position"
                           : "with previous break at same position (removing previous)");
      join_breaks(keep_candidate ? *candidate : *event, *candidate, *event);
    }
    if (keep_candidate) {
      event = events.erase(event);
    } else {
      events.erase(candidate);
      // The survivor becomes the candidate, so a third break at the same place is joined with it
      // in turn.
      candidate = event++;
    }
  }

  trace("Scanning breaks again to resolve still underspecified breaks\n");
  // Has to wait until the joining is over, since a negative time is how absorb_automatic
  // recognises a markup break that is still open.
  for (SentenceEvent& event : events) {
    if (event.type != Type::pause || (event.strength >= 0 && event.time >= 0)) continue;
    // Strength comes first, because a missing time is derived from it. A break with only a time
    // becomes medium and keeps that time.
    if (event.strength < 0) event.strength = break_medium;
    if (event.time < 0) event.time = pause_for_strength(pauses, event.strength);
    trace("  Resolving underspecified break to %s, %.2fs\n", break_strength_name(event.strength), event.time);
  }
}

}  // namespace vxtts
