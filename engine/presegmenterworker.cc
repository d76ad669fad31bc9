/*
 * Cuts, normalises and disambiguates the text on a thread of its own, ahead of the job thread that
 * takes the finished sentences. The job thread calls start(), then acts on wait_for_news() by
 * popping a sentence or answering a voice request, until the news is that the work has finished or
 * failed. Sentences, requests, answers and the outcome are shared under one lock, and both sides
 * signal their changes. The queue is short, so this thread waits when the job thread falls behind.
 */
#include "engine/presegmenterworker.h"

#include <exception>

#include "disambiguator/disambiguator_general.h"
#include "engine/instance.h"
#include "engine/sentencebuilder.h"
#include "engine/voicedata.h"
#include "normalizer/normalizer_general.h"
#include "util/platform.h"

namespace vxtts {
namespace {

// So many finished sentences may wait for the job thread.
constexpr size_t max_waiting_sentences = 3;

}  // namespace

SpeakFromPresegmenterWorker::SpeakFromPresegmenterWorker(TtsInstance& instance, PresegmenterInput& input)
    : instance_(instance), input_(input) {}

// The stop must come before the join: a worker that waits for room or for a voice gives up only
// when the state is no longer working.
SpeakFromPresegmenterWorker::~SpeakFromPresegmenterWorker() {
  if (!thread_.joinable()) return;
  set_state(WorkerState::stopped, true);
  thread_.join();
}

// True only if the thread was created, finished its setup and was then set to work.
bool SpeakFromPresegmenterWorker::start() {
  running_ = true;
  try {
    thread_ = std::thread([this] { run(); });
  } catch (const std::system_error&) {
    // Keeps the return below from waiting for a thread that doesn't exist.
    running_ = false;
  }
  return running_ && wait_for_state(WorkerState::ready) == WorkerState::ready &&
         set_state(WorkerState::working);
}

SpeakFromPresegmenterWorker::News SpeakFromPresegmenterWorker::wait_for_news() {
  std::unique_lock guard = lock();
  while (state_ == WorkerState::working) {
    // The order matters. A failure goes first; waiting sentences go before a voice change, as they
    // were made for the old voice; the end comes last, when the queue is empty.
    if (outcome_.status < 0) return News::failed;
    if (!sentences_.empty()) return News::sentence;
    if (voice_requested_) return News::voice_change;
    if (done_) return News::finished;
    wait_for_change(guard);
  }
  return outcome_.status < 0 ? News::failed : News::finished;
}

std::unique_ptr<SentenceResult> SpeakFromPresegmenterWorker::pop_sentence() {
  const auto guard = lock();
  if (sentences_.empty()) return nullptr;
  std::unique_ptr<SentenceResult> sentence = std::move(sentences_.front());
  sentences_.pop_front();
  // Wakes a push_sentence that waits for room.
  signal();
  return sentence;
}

void SpeakFromPresegmenterWorker::push_sentence(std::unique_ptr<SentenceResult> sentence) {
  std::unique_lock guard = lock();
  while (state_ == WorkerState::working && sentences_.size() >= max_waiting_sentences) wait_for_change(guard);
  sentences_.push_back(std::move(sentence));
  signal();
}

SpeakFromPresegmenterWorker::VoiceRequest SpeakFromPresegmenterWorker::voice_request() {
  const auto guard = lock();
  return request_;
}

void SpeakFromPresegmenterWorker::answer_voice_request(int32_t status) {
  const auto guard = lock();
  // Set together with the flag under one lock, so the worker can't wake to an old answer.
  request_answer_ = status;
  voice_requested_ = false;
  signal();
}

// Asks the job thread for the voice in `request_`; true when it speaks now.
bool SpeakFromPresegmenterWorker::request_voice_change() {
  // The caller has filled `request_` already. A stop or failure while waiting counts as a refusal.
  std::unique_lock guard = lock();
  if (outcome_.status < 0) return false;
  voice_requested_ = true;
  signal();
  while (voice_requested_) {
    if (state_ != WorkerState::working || outcome_.status < 0) return false;
    wait_for_change(guard);
  }
  return request_answer_ >= 0;
}

SpeakFromPresegmenterWorker::Outcome SpeakFromPresegmenterWorker::outcome() {
  const auto guard = lock();
  return outcome_;
}

void SpeakFromPresegmenterWorker::set_outcome(int32_t status, std::string message) {
  const auto guard = lock();
  outcome_ = {status, std::move(message)};
  signal();
}

// The job thread may still be waiting for this one to become ready.
void SpeakFromPresegmenterWorker::fail(std::string message) {
  // The outcome must be set before the state: wait_for_news() would otherwise see a state that
  // isn't working with no error, and report a normal finish.
  set_outcome(VXTTS_E_FAILURE, std::move(message));
  set_state(WorkerState::failed);
}

// An exception that left this function would end the whole process, so all are turned into a
// failed outcome.
void SpeakFromPresegmenterWorker::run() {
  try {
    // Built before the thread reports ready, so that a failure here makes start() return false.
    SentenceBuilder builder(instance_, input_.uri_base(), [this](std::unique_ptr<SentenceResult> sentence) {
      push_sentence(std::move(sentence));
    });
    if (!set_state(WorkerState::ready)) return;
    speak_pieces(builder);
    const auto guard = lock();
    // Set only after the last sentence was pushed.
    done_ = true;
    signal();
  } catch (const std::exception& e) {
    fail(e.what());
  } catch (...) {
    fail("Unhandled exception in TTS");
  }
}

bool SpeakFromPresegmenterWorker::is_working() {
  // Also holds the worker back between ready and working, so it takes no input before start() has
  // let it go.
  return wait_for_state(WorkerState::working) == WorkerState::working;
}

void SpeakFromPresegmenterWorker::speak_pieces(SentenceBuilder& builder) {
  bool asked = false, granted = false;
  while (is_working() && input_.has_pending_input()) {
    const int64_t start = wall_clock_ticks();
    const Speechtext piece = input_.next_sentence();
    add_elapsed_time(instance_.time_counters.presegmentation, start);
    // A piece without text but with attributes is still processed.
    if (piece.empty() && piece.attrs().empty()) break;

    // The job thread is asked at the first piece, and again when another voice is to speak.
    const VoiceChoice& choice = input_.choice();
    // Reading `request_` without the lock is fine here, as this thread alone writes it.
    const bool same = asked && choice.status == request_.status &&
                      choice.language == request_.found_language && choice.voice == request_.found_voice;
    if (!same) {
      // An empty selection with a good status means that the loaded voice already fits, so nothing
      // needs to be asked.
      if (choice.status >= 0 && choice.voice.empty()) {
        granted = true;
      } else {
        {
          // The job thread copies the request under this lock. It is released before
          // request_voice_change(), which takes it again.
          const auto guard = lock();
          request_ = {choice.status, input_.piece_language(), input_.piece_voice(), choice.language,
                      choice.voice};
        }
        asked = true;
        granted = request_voice_change();
      }
    }
    // A refusal lasts: later pieces with the same choice are skipped too, without asking again.
    if (!granted || !instance_.voice_data || !instance_.voice_data->normalizer) continue;

    Speechtext text = process(piece);
    text.settle_attributes(false);
    builder.update_settings();
    builder.add(text);
  }
  // After a stop or a failure, what the builder still holds is not finished.
  if (is_working()) builder.finish();
}

Speechtext SpeakFromPresegmenterWorker::process(const Speechtext& piece) {
  uint32_t quality, responsiveness;
  {
    // Read anew for each piece, so a change by the host takes effect at the next one, and the
    // mutex isn't held during the slow work.
    std::lock_guard guard(instance_.mutex);
    quality = static_cast<uint32_t>(instance_.quality_level);
    responsiveness = static_cast<uint32_t>(instance_.responsiveness_level);
  }
  // The caller has checked that there is a voice with a normalizer.
  VoiceData& voice = *instance_.voice_data;
  int64_t start = wall_clock_ticks();
  voice.normalizer->set_quality(quality);
  voice.normalizer->set_responsiveness(responsiveness);
  Speechtext text = voice.normalizer->normalize(piece);
  add_elapsed_time(instance_.time_counters.normalisation, start);

  // Optional: without a disambiguator the normalised text goes on as it is.
  if (voice.disambiguator) {
    // A new stamp, so that the time of normalisation isn't counted twice.
    start = wall_clock_ticks();
    voice.disambiguator->set_quality(quality);
    voice.disambiguator->set_responsiveness(responsiveness);
    text = voice.disambiguator->disambiguate(text);
    add_elapsed_time(instance_.time_counters.disambiguation, start);
  }
  return text;
}

}  // namespace vxtts
