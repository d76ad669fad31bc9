// Tells most texts in which a pattern can't occur, far faster than a search does.
//
// Thousands of rules look at every sentence, and nearly all of them ask for some word or sign that it does
// not have. A text is sketched once, by the pairs of bytes that it holds; a pattern keeps what every
// occurrence of it must contain.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace vxtts::regexp {

// The bytes and pairs of neighbouring bytes of a text, as bits. Letters of ASCII count alike in either case,
// and so do all digits.
class TextSketch {
 public:
  explicit TextSketch(std::string_view text);

  bool has(uint16_t bit) const { return words_[bit / 64] >> (bit % 64) & 1; }

  static uint16_t byte_bit(char c);
  static uint16_t pair_bit(char first, char second);

 private:
  void set(uint16_t bit) { words_[bit / 64] |= uint64_t{1} << (bit % 64); }

  std::array<uint64_t, 20> words_{};
};

class PatternFilter {
 public:
  // Lets everything pass.
  PatternFilter() = default;
  // For a pattern in UTF-8 that compiles.
  PatternFilter(std::string_view pattern, bool caseless);

  // Whether the text may hold an occurrence.
  bool passes(const TextSketch& text) const {
    if (pieces_.empty()) return true;
    for (const Piece& piece : pieces_) {
      if (text.has(piece[0]) && text.has(piece[1]) && text.has(piece[2]) && text.has(piece[3])) return true;
    }
    return false;
  }

  size_t bytes() const { return pieces_.capacity() * sizeof(Piece); }

 private:
  // The bits of a literal text.
  using Piece = std::array<uint16_t, 4>;

  std::vector<Piece> pieces_;  // every occurrence contains one of them
};

}  // namespace vxtts::regexp
