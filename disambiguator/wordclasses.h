// Homographs of two word classes, which the words beside them decide.
//
//   static constexpr Reading readings[] = {
//       // "en løper", "han løper"
//       {"er$", NN, {is(-1, "en|et")}},
//       {"er$", VB, {any(-1, "PN")}},
//   };
//   return read_classes(*this, std::move(text), "word homoNV", readings);
#pragma once

#include <cstddef>

#include "disambiguator/disambiguator_general.h"

namespace vxtts {
namespace wordclasses {

inline constexpr char JJ[] = "tavriltags:JJ", NN[] = "tavriltags:NN", PM[] = "tavriltags:PM",
                      VB[] = "tavriltags:VB";

// A test of a word beside the homograph: -1 is the one before it, 1 the one behind. No test of a word that
// isn't there holds, not even one that denies something.
struct Neighbour {
  enum class Test {
    none,
    is,
    ends,
    capitalised,
    first_tag,
    any_tag,
    homograph,
    exists,
    first_word
  } test = Test::none;
  int at = 0;
  const char* what = nullptr;
  bool holds = true;
};

// The whole word, in any case, and its end. Both are patterns.
constexpr Neighbour is(int at, const char* words) {
  return {Neighbour::Test::is, at, words};
}
constexpr Neighbour is_not(int at, const char* words) {
  return {Neighbour::Test::is, at, words, false};
}
constexpr Neighbour ends(int at, const char* ending) {
  return {Neighbour::Test::ends, at, ending};
}
constexpr Neighbour ends_not(int at, const char* ending) {
  return {Neighbour::Test::ends, at, ending, false};
}
constexpr Neighbour capitalised(int at) {
  return {Neighbour::Test::capitalised, at};
}
// The tag of its most frequent reading, and of any.
constexpr Neighbour first(int at, const char* tag) {
  return {Neighbour::Test::first_tag, at, tag};
}
constexpr Neighbour first_not(int at, const char* tag) {
  return {Neighbour::Test::first_tag, at, tag, false};
}
constexpr Neighbour any(int at, const char* tag) {
  return {Neighbour::Test::any_tag, at, tag};
}
constexpr Neighbour none(int at, const char* tag) {
  return {Neighbour::Test::any_tag, at, tag, false};
}
// Whether it is a homograph of the same classes, and whether it is there.
constexpr Neighbour homograph(int at) {
  return {Neighbour::Test::homograph, at};
}
constexpr Neighbour exists(int at) {
  return {Neighbour::Test::exists, at};
}
constexpr Neighbour missing(int at) {
  return {Neighbour::Test::exists, at, nullptr, false};
}
// The word isn't that with which the sentence begins.
constexpr Neighbour not_first_word() {
  return {Neighbour::Test::first_word, 0, nullptr, false};
}

}  // namespace wordclasses

struct Reading {
  const char* word;  // a pattern that is found in the homograph
  const char* role;
  wordclasses::Neighbour tests[5] = {};
};

// Gives every word of the dictionary that has no role yet that of the first reading that fits.
Speechtext read_classes(const disambiguator_general& language, Speechtext text, std::string_view dict,
                        const Reading* readings, size_t count);
template <size_t count>
Speechtext read_classes(const disambiguator_general& language, Speechtext text, std::string_view dict,
                        const Reading (&readings)[count]) {
  return read_classes(language, std::move(text), dict, readings, count);
}

}  // namespace vxtts
