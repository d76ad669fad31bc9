// Delivers a sentence: its audio as the synthesis thread produces it, and its events between.
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <stdexcept>
#include <string>

#include "audio/audiooutput.h"
#include "audio/voiceaudio.h"
#include "engine/events.h"
#include "engine/synthesisjob.h"
#include "engine/voicedata.h"
#include "engine/wordevents.h"
#include "phonemizer/ttsdictdb.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/syntworker.h"

namespace vxtts {
namespace {

using Type = SentenceEvent::Type;
using Origin = SentenceEvent::Origin;

// Unlike other negative statuses, this one does not make fail_on_status throw. Output ends early,
// the events left are still sent, and run decides at its end whether that counts as an error.
constexpr int32_t queue_closed = -112;
// In seconds. speak_break cuts longer breaks to one hour, which also bounds the sample count
// computed from them.
constexpr float longest_break = 3600.0f;
constexpr size_t silence_block = 4410;
constexpr int32_t silence_phoneme = -2;

// The result points into the given string, so that string must outlive every use of the pointer.
const char* text_or_null(const std::string& text) {
  return text.empty() ? nullptr : text.c_str();
}

class SentenceOutput {
 public:
  SentenceOutput(TtsInstance& instance, SentenceResult& sentence, ReportedState& reported);
  void run();

 private:
  using Events = std::list<SentenceEvent>;

  SourceRange source_range() const;

  std::optional<int64_t> event_position(const SentenceEvent& event) const;
  int64_t end_of_word_before(int32_t word) const;
  int64_t phone_start(int32_t word, int32_t phoneme) const;
  void warn_past_end(int64_t position) const;

  void output_audio(std::optional<int64_t> until, bool waits_for_event);
  void fetch_block(bool waits_for_event);
  void fail_on_status();
  void play(const int16_t* samples, size_t count, const ProsodyFactors& factors, bool fixed);

  void dispatch(const SentenceEvent& event);
  void speak_break(const SentenceEvent& event);
  void speak_audio(const SentenceEvent& event);
  void change_prosody(const SentenceEvent& event);
  void report_emphasis(const SentenceEvent& event);
  void report_position(const SentenceEvent& viseme, SourceRange source);
  void report_silence(SourceRange source);
  // The details are locals of the calling methods and hold pointers into the event, so they are
  // valid only until dispatch_event returns.
  void send(uint32_t type, SourceRange source, const void* detail = nullptr) {
    if (wanted_ & type) dispatch_event(instance_, make_event(instance_, type, source, detail));
  }
  void trace_event(const SentenceEvent& event, int64_t position) const;
  void trace_words() const;

  TtsInstance& instance_;
  SentenceResult& sentence_;
  ReportedState& reported_;
  const VoiceData& voice_;
  SyntWorker& worker_;
  const int32_t voice_rate_;
  const int32_t word_count_;
  int32_t debug_level_;
  uint32_t wanted_;
  std::string viseme_alphabet_;

  // The block being played; block_used_ counts the samples of it already played. Null means that
  // the next one has to be fetched.
  std::unique_ptr<SampleBuffer> block_;
  size_t block_used_ = 0;
  int64_t position_ = 0;      // samples of this sentence that were played, at the voice's rate
  uint64_t words_ready_ = 0;  // whose audio is complete
  int32_t status_ = 0;
  // No more audio will come. A block in hand may still have samples left, so the end of the
  // sentence is finished_ together with an empty block_.
  bool finished_;
  bool has_all_marks_ = false;  // the synthesiser says no more of words
  bool stopped_ = false;
  // The viseme event for silence, set only if position events are wanted.
  std::optional<SentenceEvent> silence_;
  bool silence_reported_ = false;
};

// The voice and its worker must be loaded, as both are dereferenced here. The members are
// initialised in the order of their declaration, so voice_ has to stay declared before worker_ and
// voice_rate_. A sentence without words starts as finished, because no synthesis was started for
// it.
SentenceOutput::SentenceOutput(TtsInstance& instance, SentenceResult& sentence, ReportedState& reported)
    : instance_(instance),
      sentence_(sentence),
      reported_(reported),
      voice_(*instance.voice_data),
      worker_(*voice_.synt_worker),
      voice_rate_(voice_.synt_voice->sample_rate()),
      word_count_(static_cast<int32_t>(sentence.words.size())),
      finished_(sentence.words.empty()) {
  // Copied once under the lock, so that a change by another thread cannot affect a sentence half
  // way. Without a callback the mask is 0 and send() drops every event.
  std::lock_guard lock(instance.mutex);
  debug_level_ = instance.debug_level;
  wanted_ = instance.event_callback ? instance.event_mask : 0;
  viseme_alphabet_ = instance.viseme_alphabet;
}

SourceRange SentenceOutput::source_range() const {
  SourceRange range;
  const auto include = [&range](const SourceRange& item) {
    if (item.from < 0 || item.to < 0) return;
    // A negative start means nothing was included yet; a plain minimum would keep it for good.
    range.from = range.from < 0 ? item.from : std::min(range.from, item.from);
    range.to = std::max(range.to, item.to);
  };
  for (const SentenceEvent& event : sentence_.events) include(event.source);
  for (const SentenceWord& word : sentence_.words) include(word.source);
  return range;
}

// ---- Where events belong in the audio ----

int64_t SentenceOutput::end_of_word_before(int32_t word) const {
  // Words without phones have no place in the audio, so the search goes back past them: if word 2
  // has none, the end before word 3 is the end of word 1. With no phones before it, the event
  // belongs at 0.
  for (int32_t i = std::min(word, word_count_) - 1; i >= 0; --i) {
    const SyntWord& w = worker_.sentence().w[i];
    if (w.phoneCount > 0) return w.phone_end(w.phoneCount - 1);
  }
  return 0;
}

// The word's audio must be complete, which event_position checks first. The phoneme index is
// turned into a phone index by counting the phones before it: in a list of phone, boundary, phone,
// phone, phoneme 2 has one phone before it and so is phone 1.
int64_t SentenceOutput::phone_start(int32_t word, int32_t phoneme) const {
  const SyntWord& w = worker_.sentence().w[word];
  // The audio has positions for phones only, not for the boundaries between syllables.
  const PhonemeList& phonemes = sentence_.phonemes[word];
  const size_t before = std::min<size_t>(std::max(phoneme, 0), phonemes.size());
  const int32_t phone =
      static_cast<int32_t>(std::count_if(phonemes.begin(), phonemes.begin() + before, is_phone));
  if (w.phoneCount <= 0) return end_of_word_before(word);
  // An index past the last phone gives the end of the word.
  return phone < w.phoneCount ? w.phone_start(phone) : w.phone_end(w.phoneCount - 1);
}

// Nothing while the audio of the event's word is not complete.
std::optional<int64_t> SentenceOutput::event_position(const SentenceEvent& event) const {
  if (word_count_ == 0) return 0;
  const int32_t ready = static_cast<int32_t>(words_ready_);
  // An event in front of a word needs only the words before it. With 3 words ready, which are
  // words 0 to 2, an event before word 3 already has its place at the end of word 2.
  if (event.word <= ready && event.phoneme < 1) return end_of_word_before(event.word);
  // Events after the last word have no word of their own to wait for, so they wait for the whole
  // sentence.
  if (event.word >= word_count_) {
    if (ready < word_count_) return {};
    return end_of_word_before(word_count_);
  }
  // A place inside a word needs that word's own phone times: with 3 words ready, phoneme 2 of word
  // 3 has none yet.
  if (event.word >= ready) return {};
  return phone_start(event.word, event.phoneme);
}

// Called just before an event is dispatched. Its position can lie ahead of position_ only when the
// audio ended before reaching it.
void SentenceOutput::warn_past_end(int64_t position) const {
  if (debug_level_ >= 1 && position > position_) {
    std::fprintf(stderr, "Warning: %s %lu samples past sentence end\n", "Event",
                 static_cast<unsigned long>(position - position_));
  }
}

// ---- Audio ----

void SentenceOutput::play(const int16_t* samples, size_t count, const ProsodyFactors& factors, bool fixed) {
  // A false result ends the delivery: run and speak_break test stopped_ before they play more.
  if (!output_samples(instance_, samples, count, voice_rate_, factors, fixed)) stopped_ = true;
}

void SentenceOutput::fail_on_status() {
  if (status_ >= 0) return;
  if (debug_level_ >= 1) {
    if (status_ == queue_closed) {
      std::fputs("Synt reported audioqueue closed\n", stderr);
    } else {
      std::fprintf(stderr, "Synt reported error code %d\n", status_);
    }
  }
  sentence_.audio.cancel();
  // The queue is cancelled for either kind of error, but a closed queue returns normally, so that
  // run can still send the remaining events.
  if (status_ != queue_closed) throw std::runtime_error("Synt internal error");
}

// Takes the next block, or waits for something new.
void SentenceOutput::fetch_block(bool waits_for_event) {
  block_ = sentence_.audio.pop();
  block_used_ = 0;
  if (block_) return;
  if (debug_level_ >= 2) {
    std::fprintf(stderr, "(Waiting on synt %s...)\n", waits_for_event ? "position/status update" : "audio");
  }
  const uint64_t ready = words_ready_;
  // False means that nothing more will come. After true the block is still null, and the next
  // round of the loop in run tries again with the new word count.
  if (!sentence_.audio.wait(words_ready_, status_, waits_for_event)) {
    finished_ = true;
    fail_on_status();
  }
  if (debug_level_ >= 2 && words_ready_ != ready) {
    std::fprintf(stderr, "(Synt indicates %zu words now available)\n", static_cast<size_t>(words_ready_));
  }
}

// Takes one step and returns, since each step may give the waiting event its position, and run has
// to look at that again before more is played.
void SentenceOutput::output_audio(std::optional<int64_t> until, bool waits_for_event) {
  // A block may reach beyond the event, so it isn't played before the event has its place.
  if (waits_for_event && !has_all_marks_) {
    // Once this is set, waiting for marks is pointless, so later calls go on to fetch and play
    // audio even for an event without a position.
    has_all_marks_ = !sentence_.audio.wait(words_ready_, status_, true);
    return;
  }
  if (!block_) {
    fetch_block(waits_for_event);
    return;
  }
  size_t count = block_->size() - block_used_;
  // Stops exactly at the event. With 800 samples left in the block, position_ at 5200 and the
  // event at 5500, 300 are played. The event must lie ahead of position_, as run ensures; a
  // negative difference would become a huge unsigned count.
  if (until) count = std::min<size_t>(count, static_cast<size_t>(*until - position_));
  // The factors are read for each piece, so a prosody event between two pieces of a block changes
  // the second one.
  play(block_->data() + block_used_, count, instance_.last_prosody_factors, false);
  // Only synthesised samples count here. Silence and audio files are left out, because event
  // positions refer to the synthesiser's audio alone.
  position_ += static_cast<int64_t>(count);
  block_used_ += count;
  if (block_used_ == block_->size()) block_.reset();
}

// ---- Events ----

void SentenceOutput::report_position(const SentenceEvent& event, SourceRange source) {
  const PositionDetail detail{text_or_null(event.viseme_alphabet), text_or_null(event.viseme1),
                              text_or_null(event.viseme2)};
  send(VXTTS_EVENT_POSITION, source, &detail);
}

// Sends the silence viseme once for a stretch of silence, however many breaks and audio files
// follow each other. The next real viseme, in dispatch, allows it again.
void SentenceOutput::report_silence(SourceRange source) {
  if (!silence_ || silence_reported_) return;
  report_position(*silence_, source);
  silence_reported_ = true;
}

void SentenceOutput::speak_break(const SentenceEvent& event) {
  const float time = std::min(event.time, longest_break);
  if (time > 0) report_silence(event.source);
  // Strengths without a name, among them break_no_liaison, are reported with a null name.
  const bool named =
      event.strength != break_no_liaison && event.strength >= 0 && event.strength <= break_x_strong;
  // Seconds become whole milliseconds: 0.25 gives 250.
  const BreakDetail detail{named ? break_strength_name(event.strength) : nullptr,
                           static_cast<int32_t>(std::round(time * 1000))};
  send(VXTTS_EVENT_BREAK, event.source, &detail);

  static constexpr int16_t silence[silence_block] = {};
  ProsodyFactors factors = instance_.last_prosody_factors;
  // A fixed break keeps its length whatever the speed, while a stretchable one follows the speed
  // now in force.
  if (!event.stretchable) factors.speed = 1.0f;
  // Half a second at 22050 Hz is 11025 samples, played as 4410, 4410 and 2205, so a stop takes
  // effect between pieces. The test for a positive time matters, as a negative float has no
  // defined conversion to size_t.
  size_t left = time > 0 ? static_cast<size_t>(time * static_cast<float>(voice_rate_)) : 0;
  while (left > 0 && !stopped_) {
    const size_t count = std::min(left, silence_block);
    play(silence, count, factors, !event.stretchable);
    left -= count;
  }
}

void SentenceOutput::speak_audio(const SentenceEvent& event) {
  if (!event.audio) return;
  report_silence(event.source);
  send(VXTTS_EVENT_AUDIO, event.source);
  int32_t error = 0;
  // Two separate results: false stops the delivery, while an error code leads to a failure event
  // and lets the sentence go on.
  if (!output_audio_resource(instance_, *event.audio, {event.rate, event.volume, event.pitch}, error)) {
    stopped_ = true;
  }
  if (!error) return;
  const bool damaged = error == EILSEQ;
  const FailureDetail detail{1, damaged ? VXTTS_E_RESOURCE_FORMAT : VXTTS_E_RESOURCE_READ, 500,
                             damaged        ? "Audio file format error"
                             : error == EIO ? "I/O error reading audio file"
                                            : "Error reading from audio file",
                             nullptr};
  send(VXTTS_EVENT_FAILURE, event.source, &detail);
}

// Compares in whole percent but applies the exact factors. If 100 was reported last, a pitch of
// 1.004 rounds to 100 and sends nothing, yet 1.004 is used for the audio that follows.
void SentenceOutput::change_prosody(const SentenceEvent& event) {
  const auto percent = [](float factor) { return std::round(factor * 100); };
  const ProsodyDetail detail{percent(event.pitch), percent(event.rate), percent(event.volume)};
  const bool changed =
      detail.pitch != reported_.pitch || detail.rate != reported_.rate || detail.volume != reported_.volume;
  if ((wanted_ & VXTTS_EVENT_PROSODY) && changed) {
    send(VXTTS_EVENT_PROSODY, {event.source.from, -1}, &detail);
    // Kept with the caller, so later sentences given the same object do not repeat a report. It
    // changes only when an event is really sent.
    reported_.pitch = detail.pitch;
    reported_.rate = detail.rate;
    reported_.volume = detail.volume;
  }
  // The order here is rate, volume, pitch, unlike that of ProsodyDetail. The factors live in the
  // instance and so stay in force after this sentence.
  instance_.last_prosody_factors = {event.rate, event.volume, event.pitch};
}

void SentenceOutput::report_emphasis(const SentenceEvent& event) {
  // An event without a level is reported as level 2.
  const EmphasisDetail detail{event.emphasis_level ? event.emphasis_level : 2};
  if (!(wanted_ & VXTTS_EVENT_EMPHASIS) || detail.level == reported_.emphasis) return;
  send(VXTTS_EVENT_EMPHASIS, {event.source.from, -1}, &detail);
  reported_.emphasis = detail.level;
}

void SentenceOutput::dispatch(const SentenceEvent& event) {
  switch (event.type) {
    case Type::mark: {
      const MarkDetail detail{event.name.c_str()};
      send(VXTTS_EVENT_MARK, event.source, &detail);
      break;
    }
    case Type::pause:
      speak_break(event);
      break;
    case Type::prosody:
      change_prosody(event);
      break;
    case Type::audio:
      speak_audio(event);
      break;
    case Type::word:
      send(VXTTS_EVENT_WORD, event.source);
      break;
    case Type::phoneme:
      break;
    case Type::viseme:
      report_position(event, event.source);
      // Speech has moved the mouth again, so the next silence needs its own report.
      silence_reported_ = false;
      break;
    case Type::emphasis:
      report_emphasis(event);
      break;
    case Type::failure: {
      const FailureDetail detail{event.category, event.code, event.argument, event.message.c_str(), nullptr};
      send(VXTTS_EVENT_FAILURE, event.source, &detail);
      break;
    }
  }
}

void SentenceOutput::trace_event(const SentenceEvent& event, int64_t position) const {
  if (debug_level_ < 2) return;
  std::fprintf(stderr, "Internal event (%s, %s) at %d", event_type_name(event.type),
               event_origin_name(event.origin), static_cast<int>(position));
  if (event.source.from >= 0 && event.source.to >= 0) {
    std::fprintf(stderr, " [%ld..%ld]", long{event.source.from}, long{event.source.to});
  } else if (event.source.from >= 0) {
    std::fprintf(stderr, " [%ld]", long{event.source.from});
  }
  if (event.type == Type::pause) {
    std::fprintf(stderr, " (duration %.3fs, %s)", event.time, event.stretchable ? "stretchable" : "fixed");
  }
  std::fputs("\n", stderr);
}

void SentenceOutput::trace_words() const {
  if (debug_level_ < 2) return;
  const int32_t ready = std::min(static_cast<int32_t>(words_ready_), word_count_);
  for (int32_t i = 0; i < ready; ++i) {
    const SyntWord& w = worker_.sentence().w[i];
    if (w.phoneCount <= 0) continue;
    std::fprintf(stderr, "Word %d: %6d ..%6d\n", i, static_cast<int>(w.phone_start(0)),
                 static_cast<int>(w.phone_end(w.phoneCount - 1)));
  }
  if (ready < word_count_) {
    std::fprintf(stderr, "Word %d..%d: (not available, stopping early)\n", ready, word_count_ - 1);
  }
}

void SentenceOutput::run() {
  // Sent before the word events are added, so its range comes from the events and words that
  // preparation left.
  send(VXTTS_EVENT_SENTENCE, source_range());
  const VisemeMap visemes{*voice_.language_db, viseme_alphabet_};
  // Must run before the iterator below is taken, since it adds to the list that the loop walks
  // through.
  add_word_events(sentence_, wanted_, visemes, debug_level_);
  if (wanted_ & VXTTS_EVENT_POSITION) silence_ = visemes.event(silence_phoneme, 0);

  Events& events = sentence_.events;
  auto event = events.begin();
  // Events can outlast the audio and audio can outlast the events; the loop ends when both are
  // used up or the output was stopped.
  while (!stopped_ && (block_ || !finished_ || event != events.end())) {
    if (event == events.end()) {
      output_audio({}, false);
      continue;
    }
    const std::optional<int64_t> position = event_position(*event);
    // All words should have been marked complete by now, so an event without a place means that
    // the synthesiser broke off. After a closed queue that is expected, and the event is sent at
    // the current position.
    if (!position && finished_ && !block_ && status_ != queue_closed) {
      throw std::runtime_error("Synt indicating completion before all words done");
    }
    const bool at_end = finished_ && !block_;
    if ((position && *position <= position_) || at_end) {
      if (position) warn_past_end(*position);
      trace_event(*event, position.value_or(position_));
      dispatch(*event++);
    } else {
      output_audio(position, !position);
    }
  }
  // Speech ends here, so the mouth is closed unless a break or audio file has already reported
  // silence.
  report_silence({});

  // A closed queue is an error too if the output itself was not stopped.
  if (status_ < 0 && !stopped_ && word_count_ > 0) {
    trace_words();
    throw std::runtime_error("Unable to use synt for voice: datadir \"" + instance_.audio_folder +
                             "\", basename \"" + voice_.name + "\" (error " + std::to_string(status_) +
                             ")\n");
  }
  trace_words();
  // prepare_for_synt resets the time only for sentences with words, so without this test an
  // earlier sentence's time would be added again.
  if (word_count_ > 0) instance_.time_counters.synthesis += worker_.get_synthesis_time();
}

}  // namespace

void output_sentence(TtsInstance& instance, SentenceResult& sentence, ReportedState& reported) {
  {
    // Released before the SentenceOutput is built, as its constructor locks the same mutex.
    std::lock_guard lock(instance.mutex);
    if (instance.state == VXTTS_STATE_STOPPING) return;
  }
  SentenceOutput(instance, sentence, reported).run();
}

}  // namespace vxtts
