/*
 * Searches a word's slash-separated tags: has tries each slash in turn, and is_at compares what
 * stands behind it.
 */
#include "normalizer/wordtags.h"

#include <algorithm>

namespace vxtts {

bool WordTags::has(std::string_view tag) const {
  for (size_t slash = readings_.find('/'); slash != std::string::npos; slash = readings_.find('/', slash + 1))
    if (is_at(slash, tag)) return true;
  return false;
}

bool WordTags::is_at(size_t slash, std::string_view tag) const {
  std::string_view rest = readings_;
  if (slash >= rest.size() || rest[slash] != '/') return false;
  rest.remove_prefix(slash + 1);
  // Takes the parentheses off "(NN|JJ)"; the loop then tries NN and JJ.
  if (!tag.empty() && tag.front() == '(') tag = tag.substr(1, tag.size() - 2);
  while (true) {
    const size_t end = std::min(tag.find('|'), tag.size());
    if (rest.compare(0, end, tag.substr(0, end)) == 0) {
      const std::string_view behind = rest.substr(end);
      // One digit from 1 to 3 may follow, so NN finds "/NN2/" but not "/NNP/".
      const bool is_numbered = !behind.empty() && behind[0] >= '1' && behind[0] <= '3';
      if (behind.substr(is_numbered, 1) == "/") return true;
    }
    if (end == tag.size()) return false;
    tag.remove_prefix(end + 1);
  }
}

}  // namespace vxtts
