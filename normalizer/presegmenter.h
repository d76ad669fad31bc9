// Cuts a text into the sentence-sized pieces that the language rules work on.
#pragma once

#include <cstdint>
#include <functional>
#include <list>
#include <memory>
#include <string>

#include "engine/voiceselection.h"
#include "util/speechtext.h"

namespace vxtts {

class LanguageRules;

struct VoiceChoice {
  int32_t status = -1;   // negative when the language or the voice can't be had
  std::string language;  // a locale such as "en_us"
  VoiceSelection voice;
};

// One text on its way to the language rules. The text is cut where its language or voice changes, then at the
// paragraphs and sentences of its markup, then at the ends of sentences. One thread uses it.
class PresegmenterInput {
 public:
  // Asked for each stretch of one language and voice, as the markup writes them.
  using ChooseVoice = std::function<VoiceChoice(const std::string& language, const VoiceSelection& voice)>;

  // Reads the databases of the text's languages in the folder, "<locale>.db". Without `choose_voice` every
  // language gets what the markup says.
  PresegmenterInput(std::string dicts_folder, const Speechtext& text, ChooseVoice choose_voice,
                    std::string uri_base = {});
  ~PresegmenterInput();
  PresegmenterInput(const PresegmenterInput&) = delete;
  PresegmenterInput& operator=(const PresegmenterInput&) = delete;

  bool has_pending_input() const {
    return piece_ != pieces_.end() || !parts_.empty() || sentence_ != sentences_.end();
  }

  // The next sentence; an empty text without attributes when there is none. Throws std::runtime_error when
  // the language's database can't be read.
  Speechtext next_sentence();

  // Of the sentence that `next_sentence` returned last: what speaks it, and what its markup asks for.
  const VoiceChoice& choice() const { return choice_; }
  const std::string& piece_language() const { return piece_language_; }
  const VoiceSelection& piece_voice() const { return piece_voice_; }

  const std::string& uri_base() const { return uri_base_; }

 private:
  void take_piece();
  void segment_part(const Speechtext& part);

  const std::string dicts_folder_;
  const ChooseVoice choose_voice_;
  const std::string uri_base_;
  std::list<Speechtext> pieces_;
  std::list<Speechtext>::iterator piece_;
  std::list<Speechtext> parts_;  // of the piece before
  std::list<Speechtext> sentences_;
  std::list<Speechtext>::iterator sentence_ = sentences_.end();
  std::unique_ptr<LanguageRules> language_;  // of the last sentences
  VoiceChoice choice_;
  std::string piece_language_;
  VoiceSelection piece_voice_;
};

}  // namespace vxtts
