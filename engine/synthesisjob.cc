/*
 * Takes one text from the host's string to delivered audio and events, on the calling thread.
 * speak_text reads the text and applies the first lexicon stage, synthesize_text copies the
 * settings and prepares the input, and SentenceLoop then serves the presegmenter thread, loading
 * voices and speaking sentences in the order they arrive. Failures travel upwards as an Outcome,
 * with exceptions converted on the way. run_synthesis_job is the single exit: it stores the result
 * and makes the instance idle. Fields that the host may change during a job are read under the
 * instance's mutex, which is released before the long steps.
 */
#include "engine/synthesisjob.h"

#include <exception>
#include <stdexcept>

#include "audio/audiooutput.h"
#include "engine/events.h"
#include "engine/messages.h"
#include "engine/presegmenterworker.h"
#include "engine/voicedata.h"
#include "synt/syntworker.h"
#include "util/platform.h"

namespace vxtts {
namespace {

using Worker = SpeakFromPresegmenterWorker;
using Outcome = Worker::Outcome;

// The consumer of the presegmenter thread's sentences.
class SentenceLoop {
 public:
  SentenceLoop(TtsInstance& instance, PresegmenterInput& input)
      : instance_(instance), worker_(instance, input) {}

  Outcome run();

 private:
  bool stop_requested() const;
  int32_t change_voice();
  void announce_voice();
  Outcome speak(SentenceResult& sentence);

  TtsInstance& instance_;
  Worker worker_;
  Worker::VoiceRequest voice_;  // what speaks now
  // Compared with voice_ before each sentence, so that a voice is announced once and not per
  // sentence.
  VoiceSelection announced_voice_;
  // Carried from one sentence to the next: prepare_for_synt reads the break before the sentence
  // and leaves the one behind it.
  int32_t break_level_ = break_strong;
  // Lives as long as the loop, so that output_sentence knows across sentences what the host was
  // last told.
  ReportedState reported_;
};

bool SentenceLoop::stop_requested() const {
  std::lock_guard lock(instance_.mutex);
  return instance_.state == VXTTS_STATE_STOPPING;
}

// Handles one piece of news at a time until the worker finishes, something fails or the host asks
// for a stop. The stop is tested between pieces of news; within a sentence output_sentence looks
// for it.
Outcome SentenceLoop::run() {
  if (!worker_.start()) {
    const Outcome outcome = worker_.outcome();
    // A worker that didn't start may still have a status that isn't negative. It is replaced, or
    // the job would pass for a success.
    return outcome.status < 0 ? outcome : Outcome{VXTTS_E_THREADING, ""};
  }
  while (!stop_requested()) {
    switch (worker_.wait_for_news()) {
      case Worker::News::failed:
      case Worker::News::finished:
        return worker_.outcome();
      case Worker::News::voice_change:
        if (const int32_t status = change_voice(); status < 0) return {status, worker_.outcome().message};
        break;
      case Worker::News::sentence: {
        // Owned here until speak has returned; the synthesis thread uses the sentence in the
        // meantime.
        const std::unique_ptr<SentenceResult> sentence = worker_.pop_sentence();
        Outcome outcome = speak(*sentence);
        if (outcome.status < 0) return outcome;
        break;
      }
    }
  }
  // A stop isn't an error: the default outcome is the one that also stands for success, so the
  // text's end event is still sent.
  return {};
}

// Loads the voice that the presegmenter thread waits for. Returns a status.
int32_t SentenceLoop::change_voice() {
  voice_ = worker_.voice_request();
  int32_t status = voice_.status;
  // A negative status means that the search already failed. Loading is skipped, but the failure is
  // still reported below.
  if (status >= 0) {
    VoiceLoadRequest request;
    bool lenient;
    {
      // The settings are copied under the mutex and the voice is loaded without it, so that
      // loading doesn't hold up the host's other calls.
      std::lock_guard lock(instance_.mutex);
      request = {instance_.dicts_folder,  instance_.audio_folder,        voice_.found_language,
                 voice_.found_voice.name, voice_.found_voice.gender,     instance_.phoneme_alphabet,
                 instance_.quality_level, instance_.responsiveness_level};
      lenient = instance_.debug_level >= 1;
    }
    std::string error;
    status = switch_voice(instance_, request, lenient, error);
    // Only the text of the error is stored in the worker, from where run() fetches it; the status
    // goes back as the return value.
    if (status < 0) worker_.set_outcome(0, std::move(error));
  }
  if (status < 0) report_voice_failure(instance_, voice_.language, voice_.voice, status);
  if (status >= 0) worker_.answer_voice_request(status);
  return status;
}

// Called from speak and not from change_voice, so a voice that is replaced before it has spoken a
// sentence is never announced.
void SentenceLoop::announce_voice() {
  if (voice_.found_voice == announced_voice_) return;
  // Remembered even when the host doesn't want the event, so the comparison above keeps to what
  // was really spoken.
  announced_voice_ = voice_.found_voice;
  if (!(wanted_events(instance_) & VXTTS_EVENT_VOICE_CHANGE)) return;
  const VoiceChangeDetail detail{describe_voice(voice_.language, voice_.voice),
                                 describe_voice(voice_.found_language, voice_.found_voice)};
  dispatch_event(instance_, make_event(instance_, VXTTS_EVENT_VOICE_CHANGE, {}, &detail));
}

// Prepares the sentence, which starts the synthesis thread on it, and then delivers its audio and
// events. Both steps run through attempt, so their exceptions come back as a status.
Outcome SentenceLoop::speak(SentenceResult& sentence) {
  // However this ends, the synthesis thread must have left the sentence before that goes.
  struct Release {
    TtsInstance& instance;
    SentenceResult& sentence;
    ~Release() {
      // Cancelled before the wait, so that after a stop or a failure the thread needn't produce
      // audio that nobody will take.
      sentence.audio.cancel();
      if (instance.voice_data && instance.voice_data->synt_worker) {
        instance.voice_data->synt_worker->wait_for_state(WorkerState::ready);
      }
    }
  } release{instance_, sentence};

  // Turns an exception into VXTTS_E_FAILURE. A runtime_error adds its own text behind a colon;
  // anything else leaves just the failure text.
  const auto attempt = [](const std::string& failure, auto&& step) -> Outcome {
    try {
      step();
      return {};
    } catch (const std::runtime_error& e) {
      return {VXTTS_E_FAILURE, failure + ": " + e.what()};
    } catch (...) {
      return {VXTTS_E_FAILURE, failure};
    }
  };
  announce_voice();
  Outcome outcome = attempt("Unexpected internal error preparing sentence",
                            [&] { prepare_for_synt(instance_, sentence, break_level_); });
  if (outcome.status < 0) return outcome;
  return attempt("Unexpected internal error emitting sentence",
                 [&] { output_sentence(instance_, sentence, reported_); });
}

void log_times(const TtsInstance& instance, std::FILE* log) {
  // Ticks are 100 ns long, so 25,000,000 of them print as 2.50s.
  const auto seconds = [](uint64_t ticks) { return static_cast<float>(ticks) / 10'000'000.0f; };
  const TimeCounters& times = instance.time_counters;
  std::fprintf(log, "text %.1fkiB ps %.2fs nm %.2fs da %.2fs ph %.2fs sy %.2fs pp %.2fs cb %.2fs\n",
               static_cast<float>(instance.text_length) / 1024.0f, seconds(times.presegmentation),
               seconds(times.normalisation), seconds(times.disambiguation), seconds(times.phonemisation),
               seconds(times.synthesis), seconds(times.audio_output), seconds(times.callbacks));
  std::fflush(log);
}

Outcome synthesize_text(TtsInstance& instance, const Speechtext& text, TextFormat format,
                        bool track_positions) {
  instance.text_length = text.size();
  instance.time_counters = {};
  JobSettings settings;
  {
    std::lock_guard lock(instance.mutex);
    // The voice's language goes before the general one, which is used only when the former is
    // empty.
    settings.language = instance.voice_language.empty() ? instance.language : instance.voice_language;
    settings.dicts_folder = instance.dicts_folder;
    settings.voice = instance.voice;
    settings.track_positions = track_positions;
    settings.positions_include_markup = instance.text_positions_include_markup;
    settings.sample_rate = instance.sample_rate;
  }
  // Read once, so that the start and end events of a text go by the same mask.
  const uint32_t events = wanted_events(instance);

  const int64_t start = wall_clock_ticks();
  const std::unique_ptr<PresegmenterInput> input = prepare_text(instance, text, format, settings);
  add_elapsed_time(instance.time_counters.presegmentation, start);

  instance.audio_output->set_output_rate(settings.sample_rate);
  if (events & VXTTS_EVENT_TEXT_START)
    dispatch_event(instance, make_event(instance, VXTTS_EVENT_TEXT_START, {}));

  // The loop is a temporary and is destroyed with its worker at the end of this statement, before
  // the flush and before the input it refers to.
  Outcome outcome = SentenceLoop(instance, *input).run();
  instance.audio_output->flush();
  if (outcome.status >= 0 && (events & VXTTS_EVENT_TEXT_END)) {
    dispatch_event(instance, make_event(instance, VXTTS_EVENT_TEXT_END, {}));
  }

  // Under the mutex, since the host may close the stream as soon as it has set another.
  std::lock_guard lock(instance.mutex);
  if (instance.timeacct_log) log_times(instance, instance.timeacct_log);
  return outcome;
}

Outcome speak_text(TtsInstance& instance, const std::string& text, TextFormat format) {
  // What the markup is reported for lies before the first sample.
  instance.audio_output->reset_delivered();
  uint32_t flags = 0;
  bool tracking;
  {
    std::lock_guard lock(instance.mutex);
    tracking = instance.text_position_tracking;
    bool lexicon_first = false;
    // Stage 0 lexicons are applied below, before the text is split. One such slot is enough to
    // choose the lexicon variant of the tracking flag.
    for (const UserLexiconSlot& slot : instance.user_lexicons) lexicon_first |= slot.stage == 0;
    if (tracking)
      flags |= lexicon_first ? uint32_t{track_positions_in_lexicon} : uint32_t{IntakeFlags::track_positions};
    if (instance.text_positions_include_markup) flags |= positions_include_markup;
  }
  Speechtext input;
  Outcome outcome;
  outcome.status = read_input_text(instance, text, format, flags, input, outcome.message);
  if (outcome.status < 0) return outcome;
  apply_lexicon_stage(instance, 0, input);
  return synthesize_text(instance, input, format, tracking);
}

}  // namespace

// No exception may leave here: on the detached thread of vxttsSynthesizeAsync it would end the
// process, and the instance would never become idle.
int32_t run_synthesis_job(TtsInstance& instance, const std::string& text, TextFormat format,
                          bool asynchronous) {
  Outcome outcome;
  try {
    outcome = speak_text(instance, text, format);
  } catch (const std::exception& e) {
    outcome = {VXTTS_E_FAILURE, e.what()};
  } catch (...) {
    outcome = {VXTTS_E_FAILURE, "Unhandled exception in TTS"};
  }
  if (outcome.message.empty()) outcome.message = outcome.status < 0 ? "Synthesis failure" : "Success";

  // State, message and result change under one lock, so a thread woken from vxttsWaitState finds
  // all of them in place.
  std::lock_guard lock(instance.mutex);
  instance.state = VXTTS_STATE_IDLE;
  set_message(instance, std::move(outcome.message));
  if (asynchronous) instance.last_async_result = outcome.status;
  instance.state_cond.notify_all();
  return outcome.status;
}

}  // namespace vxtts
