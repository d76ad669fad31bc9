#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace vxtts {

// What follows what in sequences of tokens, by the three tokens before it: Kneser-Ney smoothing with modified
// discounts, interpolated.
class NGrams {
 public:
  static constexpr size_t order = 4;

  // The ends of a sequence. Its tokens are greater.
  static constexpr uint16_t sequence_start = 1;
  static constexpr uint16_t sequence_end = 2;

  // Up to four tokens, 16 bits each, the last one lowest.
  using Key = uint64_t;
  static constexpr Key context_of(Key key) { return key >> 16; }
  static constexpr uint16_t last_token(Key key) { return static_cast<uint16_t>(key); }
  static constexpr Key last_tokens(Key key, size_t count) { return key & ((Key{1} << 16 * count) - 1); }

  explicit NGrams(const std::vector<std::vector<uint16_t>>& sequences);

  struct Entry {
    Key key;
    uint32_t count;
    double probability;  // of the last token behind the others
  };
  struct Context {
    Key key;
    double backoff;  // the factor for a token that never followed
  };
  // By the number of tokens in the context, sorted by key.
  const std::vector<Entry>& entries(size_t context_length) const { return entries_[context_length]; }
  const std::vector<Context>& contexts(size_t length) const { return contexts_[length]; }

 private:
  void count(std::vector<Key>& keys, size_t context_length);
  void smooth(size_t context_length);

  std::array<std::vector<Entry>, order> entries_;
  std::array<std::vector<Context>, order> contexts_;
};

}  // namespace vxtts
