// How a language joins the parts of a long number.
#pragma once

#include <cstddef>
#include <string_view>

namespace vxtts {

// What stands between the head and the rest of a long number, with its blanks. Unset ones are as `joined`.
struct NumberScale {
  size_t rest;                        // digits behind the head: 3 for thousands
  std::string_view alone;             // when they are all zeros: " thousand"
  std::string_view joined;            // " thousand "
  std::string_view before_tens = {};  // when they make 1 to 99
  std::string_view with_one = {};     // when they make 1; says the one too: " tusind og en"
  std::string_view head_of_one = {};  // in place of the word for a head of 1: "eine"
};
struct NumberScales {
  NumberScale thousands;
  NumberScale millions;
  NumberScale billions;
};

}  // namespace vxtts
