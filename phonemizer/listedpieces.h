#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>
#include <vector>

#include "dictdb/dbdict.h"

namespace vxtts {

// Which pieces of one word a lexicon lists. It is asked once for each.
class ListedPieces {
 public:
  // In characters. Longer pieces count as unlisted, or the search in an endless word would take as long.
  static constexpr int32_t longest = 64;

  // The lexicon must outlive this object.
  ListedPieces(const DBDict& lexicon, int32_t char_count) : lexicon_(lexicon), starts_(char_count) {}

  const DBDict& lexicon() const { return lexicon_; }

  // The text is that of the piece, which is given by its first character and its length.
  bool contains(int32_t start, int32_t length, std::string_view text) {
    if (length < 1 || length > longest) return false;
    Lengths& lengths = starts_[start];
    const uint64_t bit = uint64_t{1} << (length - 1);
    if (!(lengths.asked & bit)) {
      lengths.asked |= bit;
      if (lexicon_.contains(text)) lengths.listed |= bit;
    }
    return lengths.listed & bit;
  }

 private:
  // A bit for each length.
  struct Lengths {
    uint64_t asked = 0;
    uint64_t listed = 0;
  };

  const DBDict& lexicon_;
  std::vector<Lengths> starts_;
};

}  // namespace vxtts
