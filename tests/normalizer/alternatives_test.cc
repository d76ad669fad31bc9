/*
 * Checks that rearranging a regular expression's list of alternatives changes its form but not its
 * matches. Both forms run over the same texts, with and without regard to case, and must agree on
 * the result and on the text found; patterns that can't be rearranged must come back unchanged.
 */
#include "normalizer/alternatives.h"

#include <gtest/gtest.h>

#include "util/regexp.h"

namespace vxtts {
namespace {

// Arranged or not, the same alternative matches first.
TEST(Alternatives, FindTheSame) {
  // Order decides here: "kms" must give "km", as "kmh" fails and "km" stands before "k".
  const std::string list = R"(kmh|Km|km|KB|k|m\.p\.h|m|Ångström|å|\$|€|a b|a|zl|x\\|-)";
  const std::string arranged = arrange_alternatives(list);
  // If nothing had been rearranged, the comparison below would prove nothing.
  EXPECT_NE(arranged, list);
  for (int32_t caseless : {0, regexp::caseless}) {
    regexp::options options;
    options.all_options |= caseless;
    const RE plain("^(" + list + ")", options);
    const RE fast("^(" + arranged + ")", options);
    for (std::string_view text :
         {"kmh", "kms", "KMH", "Km",  "kb", "KB", "m.p.h", "m.p", "ÅNGSTRÖM", "Ång", "Å",
          "$5",  "€",   "a b", "a c", "zl", "ZL", "x\\",   "x",   "-",        "q",   ""}) {
      // Each expression consumes from its own input, so neither search moves the other's start.
      match plain_input(text), fast_input(text), expected, found;
      EXPECT_EQ(fast.find_and_consume(fast_input, found), plain.find_and_consume(plain_input, expected))
          << text;
      EXPECT_EQ(found.text(), expected.text()) << text;
    }
  }
}

TEST(Alternatives, OtherPatternsStay) {
  for (std::string_view pattern :
       {"a|b", "(a)|b|c|d|e|f|g|h|i|j", R"(\d|b|c|d|e|f|g|h|i|j)", "a||c|d|e|f|g|h|i|j", ""})
    EXPECT_EQ(arrange_alternatives(pattern), pattern);
}

}  // namespace
}  // namespace vxtts
