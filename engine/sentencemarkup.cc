// What markup does to the sentence in preparation: marks, breaks, prosody, sounds and transcriptions.
#include <algorithm>
#include <cstdio>

#include "engine/audioresource.h"
#include "engine/events.h"
#include "engine/sentencebuilder.h"
#include "engine/trace.h"
#include "engine/voicedata.h"
#include "phonemizer/transcription.h"
#include "util/platform.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

using Type = SentenceEvent::Type;
using Origin = SentenceEvent::Origin;

// A length of time as markup writes it, in seconds.
float seconds(const std::string& text) {
  const double value = parse_number(text);
  // "250ms" gives 0.25, while "1.5s" and a bare "1.5" both give 1.5. The test for npos has to come
  // first, since compare throws when the position is beyond the end.
  const size_t unit = text.find_first_not_of("+-.0123456789eE");
  return static_cast<float>(unit != std::string::npos && text.compare(unit, 2, "ms") == 0 ? value * 0.001
                                                                                          : value);
}

int32_t break_strength(const std::string& name) {
  // Tries the names that break_strength_name gives, so reading and logging share one spelling. An
  // empty or unknown name gives break_unspecified.
  for (int32_t strength = break_none; strength <= break_x_strong; ++strength) {
    if (name == break_strength_name(strength)) return strength;
  }
  return break_unspecified;
}

}  // namespace

void SentenceBuilder::on_event(const SpeechtextAttrs& attrs) {
  // Marks and breaks within a sound's scope go the same way as its text: the sound replaces them.
  if (audio_.number && audio_queued_) return;
  if (attrs.is_mark()) {
    const auto& mark = static_cast<const SpeechtextMark&>(attrs);
    SentenceEvent event(Type::mark, Origin::markup);
    const int32_t offset = static_cast<int32_t>(mark.source_offset);
    // A mark covers no text, so its source is an empty range at its offset.
    event.source = {offset, offset};
    event.name = mark.name;
    const SentenceEvent& added = add_event(std::move(event));
    if (debug_level_ >= 2) {
      std::fprintf(stderr, "Add mark \"%s\" at word %d grapheme %d\n", added.name.c_str(), added.word,
                   added.grapheme);
    }
  } else if (attrs.is_break()) {
    add_markup_break(static_cast<const SpeechtextBreak&>(attrs));
  }
}

void SentenceBuilder::add_markup_break(const SpeechtextBreak& attrs) {
  int32_t strength = break_strength(attrs.strength);
  float time = pause_for_strength(pauses_, strength);
  if (time < 0 && attrs.strength == "auto-sentence") {
    time = pauses_.general_pause_2;
    strength = break_strong;
  }
  // A written time replaces the one that follows from the strength, up to the limit: with a limit
  // of 5 s, "8s" gives 5 s. With neither, the time stays negative, which leaves the break open for
  // deduplicate_breaks to settle.
  if (!attrs.time.empty()) time = std::min(pauses_.pause_limit, seconds(attrs.time));

  // Number 0 is a break that the language's rules have put in.
  SentenceEvent event(Type::pause, attrs.number ? Origin::markup : Origin::automatic);
  const int32_t offset = static_cast<int32_t>(attrs.source_offset);
  event.source = {offset, offset};
  event.strength = strength;
  event.time = time;
  // A length that the markup spells out is not adapted to the speaking rate.
  event.stretchable = attrs.time.empty();
  trace_break(add_event(std::move(event)));
}

void SentenceBuilder::on_text_attrs(const SpeechtextTextAttrs& attrs) {
  source_ = {attrs.source.from, attrs.source.to};
  // Leaves prosody_ and emphasis_ untouched, so a change made inside the sound's scope is noticed
  // at the first attributes after it, if it still holds there.
  if (audio_.number && audio_queued_ && attrs.audio.number == audio_.number) return;

  if (attrs.prosody != prosody_ || attrs.emphasis != emphasis_) {
    add_prosody_event(attrs.prosody, attrs.emphasis);
    // Stored before anything below can flush, because flush_sentence opens the next sentence with
    // these values.
    prosody_ = attrs.prosody;
    emphasis_ = attrs.emphasis;
  }

  const uint32_t old_audio = std::exchange(audio_.number, attrs.audio.number);
  const uint32_t old_transcription = std::exchange(transcription_.number, attrs.transcription.number);
  // `handled` keeps a scope from starting twice: with the numbers 5, 0, 5 the second 5 differs
  // from the 0 before it but has been dealt with. The step to 0 does count as new, which ends the
  // word at the edge of the scope.
  const bool new_transcription =
      transcription_.number != old_transcription && transcription_.number != transcription_.handled;
  const bool new_audio = audio_.number != old_audio && audio_.number != audio_.handled;
  if (new_transcription || new_audio) finish_word();

  if (audio_.number && new_audio) {
    begin_audio(attrs);
    // The sound stands in for the text, so its token, role and voice parameters are not needed.
    if (audio_queued_) return;
  }
  if (transcription_.number) {
    if (new_transcription) {
      begin_transcription(attrs);
    } else if (transcription_valid_ && !words_.empty() &&
               words_.back().transcription == transcription_.number) {
      // A later run of the same transcription adds no word; it only widens the source of the one
      // that is there.
      words_.back().source.merge(source_);
    }
  }
  // Both edges of a token separate words, the step from 0 to its number as well as the step back.
  if (attrs.token.number != token_) {
    finish_word();
    // on_character doesn't try a cut inside a token, so the chance has to be taken before it
    // begins.
    break_up_overlong_sentence();
    token_ = attrs.token.number;
  }
  word_tags_ = attrs.token.role;
  voice_parameters_ = attrs.voiceparams;
}

void SentenceBuilder::begin_audio(const SpeechtextTextAttrs& attrs) {
  AudioResource resource =
      open_audio_resource({base_uri_, audio_folder_, instance_.voice_data ? instance_.voice_data->name : "",
                           instance_.uri_file_settings},
                          attrs.audio.src);
  // Set even when opening fails, so the same scope is not tried again.
  audio_.handled = audio_.number;
  // Without a reader the scope's text is spoken as usual, after a failure event. This has to be
  // read before the reader is moved into the event below.
  audio_queued_ = resource.reader != nullptr;
  if (!audio_queued_) {
    add_failure(0, resource.code, resource.argument, resource.message);
    return;
  }
  SentenceEvent event(Type::audio, Origin::markup);
  event.strength = break_no_liaison;
  // One factor drives both, so a sound played at double speed also has its pitch factor doubled.
  event.pitch = event.rate = attrs.audio.speed;
  event.volume = attrs.audio.sound_level;
  event.audio = std::move(resource.reader);
  const SentenceEvent& added = add_event(std::move(event));
  if (debug_level_ >= 2) {
    std::fprintf(stderr, "Add audio at word %d grapheme %d\n", added.word, added.grapheme);
  }
}

void SentenceBuilder::begin_transcription(const SpeechtextTextAttrs& attrs) {
  finish_word();
  const int64_t start = wall_clock_ticks();
  const Transcription result =
      parse_transcription(*instance_.voice_data->language_db, attrs.transcription.alphabet,
                          attrs.transcription.ph, attrs.transcription.phattrs);
  add_elapsed_time(instance_.time_counters.phonemisation, start);
  transcription_.handled = transcription_.number;
  // Some problems are tolerated as long as they don't outnumber the phonemes: 2 with 6 phonemes
  // pass, 3 with 2 don't. An invalid transcription leaves the text to be spoken normally; a valid
  // but empty one silences it.
  transcription_valid_ = result.messages.empty() || result.messages.size() <= result.phonemes.size();
  // Reported before the word is added, so that the failures are placed in front of it.
  report_transcription_problems(result.messages);

  if (result.phonemes.empty() || !transcription_valid_) {
    if (debug_level_ >= 1) {
      print_row("(transcr.)", transcription_valid_ ? "(transcr. empty)" : "(transcr. error)", "");
    }
    return;
  }
  if (debug_level_ >= 1) {
    print_row("(transcr.)", instance_.voice_data->alphabet_map.phonemes_to_text(result.phonemes), "");
  }
  SentenceWord word;
  word.text = "(transcribed)";
  word.pronunciation = PhonemeGraph(result.phonemes);
  word.function_word = result.flags & 1;
  word.source = source_;
  // The link by which add_event and on_text_attrs recognise this word while the scope's text goes
  // by.
  word.transcription = transcription_.number;
  word.voice_parameters = attrs.voiceparams;
  add_word(std::move(word));
}

void SentenceBuilder::report_transcription_problems(const std::list<std::string>& problems) {
  // Failure events are added only when the host has asked for them.
  if (problems.empty() || !(wanted_events(instance_) & VXTTS_EVENT_FAILURE)) return;
  for (const std::string& problem : problems) {
    // The kind of problem is told from the start of its message, so these prefixes must match the
    // wording that parse_transcription uses.
    if (starts_with(problem, "Invalid transcription alphabet")) {
      add_failure(8, VXTTS_E_INVALID_ALPHABET, -1, problem);
    } else if (starts_with(problem, "Unknown transcription alphabet")) {
      add_failure(8, VXTTS_E_ALPHABET_NOT_SUPPORTED, -1, problem);
    } else {
      add_failure(10, VXTTS_E_OUT_OF_RANGE, -1, problem);
    }
  }
}

void SentenceBuilder::add_prosody_event(const SpeechtextProsody& prosody, const std::string& emphasis) {
  static constexpr const char* emphasis_levels[] = {"reduced", "moderate", "strong"};
  SentenceEvent event(Type::prosody);
  event.pitch = prosody.pitch;
  event.rate = prosody.rate;
  event.volume = prosody.volume;
  event.contour = prosody.contour;
  event.duration = seconds(prosody.duration);
  event.range = prosody.range;
  for (size_t level = 0; level < 3; ++level) {
    // The names follow the order of emphasis_factors. Any other name, or none, leaves the
    // prosody's own factors alone; a match multiplies them, so a rate of 1.2 and a factor of 0.9
    // give 1.08.
    if (emphasis != emphasis_levels[level]) continue;
    const auto& [pitch, rate, volume] = instance_.emphasis_factors[level];
    event.pitch *= pitch;
    event.rate *= rate;
    event.volume *= volume;
  }
  const SentenceEvent& added = add_event(std::move(event));
  if (debug_level_ >= 2) {
    // A list of one means that this is the event that opens the sentence.
    std::fprintf(stderr, "Add %sprosody at word %d grapheme %d\n", events_.size() == 1 ? "default " : "",
                 added.word, added.grapheme);
  }
}

void SentenceBuilder::add_failure(uint32_t category, int32_t code, int32_t argument, std::string message) {
  SentenceEvent event(Type::failure);
  // An empty range at the end of the current source, as a failure covers no text itself.
  event.source = {source_.to, source_.to};
  event.category = category;
  event.code = code;
  event.argument = argument;
  event.message = std::move(message);
  const SentenceEvent& added = add_event(std::move(event));
  if (debug_level_ >= 2) {
    std::fprintf(stderr, "Add failure (type %d, status %d, http %d) at word %d grapheme %d\n",
                 static_cast<int>(category), code, argument, added.word, added.grapheme);
  }
}

}  // namespace vxtts
