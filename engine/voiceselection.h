// A reference to a voice: what a host, or a scope of markup, asks for, and what was chosen.
#pragma once

#include <cstdint>
#include <string>

namespace vxtts {

struct VoiceSelection {
  int32_t age = -1;
  std::string gender;  // "male", "female", "neutral" or empty
  std::string name;
  int32_t variant = -1;

  bool empty() const { return *this == VoiceSelection{}; }
  bool operator==(const VoiceSelection& o) const {
    return age == o.age && gender == o.gender && name == o.name && variant == o.variant;
  }
  bool operator!=(const VoiceSelection& o) const { return !(*this == o); }
};

}  // namespace vxtts
