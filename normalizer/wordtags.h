#pragma once

#include <string>
#include <string_view>
#include <utility>

namespace vxtts {

// The tags of all readings of a word, as the lexicon lists them: "/VB//NN2/SIN/".
class WordTags {
 public:
  explicit WordTags(std::string readings) : readings_(std::move(readings)) {}

  // Whether any reading, or the first one, has the tag: "NN", or "(NN|JJ)" for either. NN2 is one too.
  bool has(std::string_view tag) const;
  bool begin_with(std::string_view tag) const { return is_at(0, tag); }

 private:
  bool is_at(size_t slash, std::string_view tag) const;

  std::string readings_;
};

}  // namespace vxtts
