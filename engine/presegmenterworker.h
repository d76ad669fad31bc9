// The thread that prepares a text sentence by sentence, ahead of the job thread that speaks it.
#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <string>
#include <thread>

#include "engine/sentence.h"
#include "engine/voiceselection.h"
#include "engine/worker.h"
#include "normalizer/presegmenter.h"
#include "util/speechtext.h"

struct TtsInstance;

namespace vxtts {

class SentenceBuilder;

class SpeakFromPresegmenterWorker : public VXTTSWorker {
 public:
  // Both outlive the worker.
  SpeakFromPresegmenterWorker(TtsInstance& instance, PresegmenterInput& input);
  // Stops the thread, joins it and drops the sentences that nobody took.
  ~SpeakFromPresegmenterWorker() override;

  // ---- For the job thread ----

  // False when the thread can't be started.
  bool start();
  void stop() { set_state(WorkerState::stopped); }

  // What there is to do, in the order of the list. A finished sentence goes before a voice change: it is
  // spoken by the voice that prepared it.
  enum class News { failed, sentence, voice_change, finished };
  News wait_for_news();

  // The oldest sentence; makes room for another.
  std::unique_ptr<SentenceResult> pop_sentence();

  // What a piece of the text asks for, and what was found for it.
  struct VoiceRequest {
    int32_t status = 0;  // of the search
    std::string language;
    VoiceSelection voice;
    std::string found_language;
    VoiceSelection found_voice;
  };
  // The thread waits from the request until it is answered with a status.
  VoiceRequest voice_request();
  void answer_voice_request(int32_t status);

  struct Outcome {
    int32_t status = 0;
    std::string message;
  };
  Outcome outcome();
  void set_outcome(int32_t status, std::string message);

 private:
  void run();
  void fail(std::string message);
  void speak_pieces(SentenceBuilder& builder);
  Speechtext process(const Speechtext& piece);
  bool is_working();
  void push_sentence(std::unique_ptr<SentenceResult> sentence);
  bool request_voice_change();

  TtsInstance& instance_;
  PresegmenterInput& input_;
  std::thread thread_;

  // Guarded by the worker's lock.
  std::deque<std::unique_ptr<SentenceResult>> sentences_;
  Outcome outcome_;
  VoiceRequest request_;
  int32_t request_answer_ = 0;
  bool voice_requested_ = false;
  bool done_ = false;
};

}  // namespace vxtts
