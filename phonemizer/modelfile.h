#pragma once

#include <optional>
#include <string>

namespace vxtts {

// What is known of a finite-state model after its file was checked.
struct ModelFileFacts {
  bool is_sorted = true;   // the arcs of each state, by what they read
  bool has_gains = false;  // arcs of negative cost
};

// Nothing for a file that can't be handed to the library, which takes every number in it as it stands: a
// wrong one leads it out of its arrays. Knows the kinds "const" and "vector".
std::optional<ModelFileFacts> check_model_file(const std::string& path);

}  // namespace vxtts
