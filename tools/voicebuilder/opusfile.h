#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace vxtts {

// Mono samples at 48000 Hz as a voice keeps them (see VoiceAudioOggOpus). Sample 0 of the decoded file is
// sample 0 here.
std::string encode_recordings(const std::vector<int16_t>& samples);

}  // namespace vxtts
