#pragma once

#include <string>

namespace vxtts {

// Whether a finite-state model's file can be handed to the library, which takes every number in it as it
// stands: a wrong one leads it out of its arrays. Knows the kinds "const" and "vector".
bool is_sound_model_file(const std::string& path);

}  // namespace vxtts
