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

// The same as conditions of rows: `.when(first<1, JJ>)`, `.when(both<any<1, DT>, first<3, PP>>)`.
namespace wordtests {

inline constexpr char AB[] = "AB", DEF[] = "DEF", DT[] = "DT", IND[] = "IND", JJ[] = "JJ", KN[] = "KN",
                      NN[] = "NN", PC[] = "PC", PN[] = "PN", PP[] = "PP", VB[] = "VB";
inline constexpr char AB_JJ[] = "(AB|JJ)", JJ_PC[] = "(JJ|PC)", JJ_VB[] = "(JJ|VB)",
                      PC_VB_AB_KN_PN[] = "(PC|VB|AB|KN|PN)";

template <int group, const auto& tag>
bool first(const Hit& hit) {
  return first_tag_is(hit, group, tag);
}
template <int group, const auto& tag>
bool any(const Hit& hit) {
  return has_tag(hit, group, tag);
}
template <int group>
bool name(const Hit& hit) {
  return is_name(hit, group);
}

using Test = bool (*)(const Hit&);
template <Test one, Test other>
bool both(const Hit& hit) {
  return one(hit) && other(hit);
}
template <Test one, Test other>
bool either(const Hit& hit) {
  return one(hit) || other(hit);
}
template <Test test>
bool no(const Hit& hit) {
  return !test(hit);
}

}  // namespace wordtests
}  // namespace vxtts
