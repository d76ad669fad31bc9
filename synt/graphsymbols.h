#pragma once

#include <cstdint>
#include <string_view>

namespace vxtts {

// What the names in graph rules stand for.
class PhonemeGraph_symlookup {
 public:
  virtual ~PhonemeGraph_symlookup() = default;

  // "phonememap" for a set of phonemes, "transformationseq", "transformation", or "".
  virtual std::string_view symbol_type(std::string_view name) const = 0;
  // Throws std::runtime_error when there is no such set.
  virtual bool in_phoneme_set(int32_t id, std::string_view name) const = 0;
};

}  // namespace vxtts
