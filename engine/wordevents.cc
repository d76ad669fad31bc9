/*
 * Adds word, emphasis and viseme events to a sentence's event list while keeping it in order of
 * word and phoneme. add_word_events goes through words and list in one pass with a cursor that
 * only moves forward; new events go in before it, and add_visemes continues from a copy of it
 * within the word. This needs a list that is already ordered and a phoneme list for each word.
 */
#include "engine/wordevents.h"

#include "engine/trace.h"
#include "phonemizer/ttsdictdb.h"
#include "vxtts.h"

namespace vxtts {
namespace {

using Type = SentenceEvent::Type;
using Origin = SentenceEvent::Origin;
using Events = std::list<SentenceEvent>;

void add_visemes(Events& events, Events::iterator cursor, const SentenceWord& word, int32_t index,
                 const PhonemeList& phonemes, const VisemeMap& visemes) {
  // Index of the syllable's first phone, whose stress serves the whole syllable. A boundary at
  // index 2 makes it 3.
  size_t syllable = 0;
  for (size_t i = 0; i < phonemes.size(); ++i) {
    if (!is_phone(phonemes[i])) {
      syllable = i + 1;
      continue;
    }
    std::optional<SentenceEvent> event = visemes.event(phonemes[i].id, phonemes[syllable].stress);
    if (!event) continue;
    event->word = index;
    event->phoneme = static_cast<int32_t>(i);
    event->source = word.source;
    while (cursor != events.end() && cursor->word == index && cursor->phoneme <= event->phoneme) ++cursor;
    // Goes behind older events at the same phoneme. The cursor stays behind the new event, so the
    // next viseme follows it.
    events.insert(cursor, std::move(*event));
  }
}

}  // namespace

std::optional<SentenceEvent> VisemeMap::event(int32_t phoneme, int32_t stress) const {
  ttsdictdb::Viseme symbols = language_db.map_viseme({phoneme, stress}, alphabet);
  if (symbols.epsilon) return {};
  SentenceEvent event(Type::viseme, Origin::automatic);
  event.viseme_alphabet = alphabet;
  event.viseme1 = std::move(symbols.second);
  event.viseme2 = std::move(symbols.first);
  return event;
}

void add_word_events(SentenceResult& sentence, uint32_t wanted, const VisemeMap& visemes,
                     int32_t debug_level) {
  if (!(wanted & (VXTTS_EVENT_WORD | VXTTS_EVENT_EMPHASIS | VXTTS_EVENT_POSITION))) return;
  const Trace trace(debug_level >= 2);
  Events& events = sentence.events;
  auto cursor = events.begin();
  // Word levels are 1 or 2, so 0 makes the first word bring an emphasis event; later words bring
  // one when the level changes.
  int32_t index = 0, level = 0;
  for (const SentenceWord& word : sentence.words) {
    // Behind what stands before the word, such as its pause.
    while (cursor != events.end() &&
           (cursor->word < index || (cursor->word == index && cursor->phoneme < 1))) {
      ++cursor;
    }
    const int32_t word_level = word.function_word ? 1 : 2;
    if ((wanted & VXTTS_EVENT_EMPHASIS) && word_level != level) {
      SentenceEvent event(Type::emphasis, Origin::automatic, index);
      event.source.from = word.source.from;
      event.emphasis_level = level = word_level;
      trace("Adding emphasis %d event, position: [%ld]\n", level, long{word.source.from});
      events.insert(cursor, std::move(event));
    }
    if (wanted & VXTTS_EVENT_WORD) {
      SentenceEvent event(Type::word, Origin::automatic, index);
      event.source = word.source;
      trace("Adding word %d event, positions: [%ld..%ld]\n", index, long{word.source.from},
            long{word.source.to});
      events.insert(cursor, std::move(event));
    }
    if (wanted & VXTTS_EVENT_POSITION) {
      // The cursor is passed by value. Visemes that end up ahead of it carry this word's index, so
      // the loop above skips them at the next word.
      add_visemes(events, cursor, word, index, sentence.phonemes[index], visemes);
    }
    ++index;
  }
}

}  // namespace vxtts
