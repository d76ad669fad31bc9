// What rules ask the lexicon about the words of a hit. The tags of the text itself are `Hit::has_role`.
#pragma once

#include <string_view>

#include "normalizer/rules.h"

namespace vxtts {

// The tag is a pattern, such as "NN" or "(JJ|NN)".
inline bool first_tag_is(const Hit& hit, int group, std::string_view tag) {
  return hit.in().word_first_tag_is(hit.text(group), tag);
}
inline bool has_tag(const Hit& hit, int group, std::string_view tag) {
  return hit.in().word_has_tag(hit.text(group), tag);
}
inline bool is_name(const Hit& hit, int group) {
  return hit.in().is_proper_name(hit.text(group));
}

}  // namespace vxtts
