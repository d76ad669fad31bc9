// From the host's text to the speech text that the presegmenter cuts up.
#pragma once

#include <cstdint>
#include <string>

#include "engine/instance.h"
#include "normalizer/presegmenter.h"
#include "util/speechtext.h"

namespace vxtts {

enum class TextFormat { text, ssml, autossml };

enum IntakeFlags : uint32_t {
  track_positions = 0x1,             // and no user lexicon sees the input first
  track_positions_in_lexicon = 0x2,  // one does
  positions_include_markup = 0x4,
};

// Reads the host's text, without the bytes that are no UTF-8. Returns a status; a negative one has a message.
int32_t read_input_text(TtsInstance& instance, const std::string& text, TextFormat format, uint32_t flags,
                        Speechtext& out, std::string& message);

// Applies the user lexicons of a stage.
void apply_lexicon_stage(const TtsInstance& instance, int32_t stage, Speechtext& text);

// What a job copies from the instance when it starts.
struct JobSettings {
  std::string language;
  std::string dicts_folder;
  VoiceSelection voice;
  bool track_positions = false;
  bool positions_include_markup = false;
  int32_t sample_rate = 0;
};

// Reads the markup, applies the user lexicons that see the text without it, and gives the text to the
// presegmenter. Throws std::runtime_error for markup that can't be read.
std::unique_ptr<PresegmenterInput> prepare_text(TtsInstance& instance, const Speechtext& input,
                                                TextFormat format, const JobSettings& settings);

}  // namespace vxtts
