/*
 * Fixes the edge cases of the helpers for plain strings: comparing ends, reading numbers,
 * replacing, splitting, trimming, counting characters and looking up roles. Number reading and
 * case mapping are also tried on speech texts and regular expression matches, which must behave
 * like strings. Most tests are tables of inputs chosen at the borders, such as empty text,
 * overflow and partial names.
 */
#include "util/stringutil.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <clocale>
#include <limits>

#include "util/regexp.h"
#include "util/speechtext.h"

namespace vxtts {
namespace {

using testing::ElementsAre;

// The has_ functions demand at least one character besides the affix, so "km" does not have the
// suffix "km" but does end with it.
TEST(StringUtil, OnlyTheStrictTestsRefuseTheWholeText) {
  EXPECT_TRUE(has_suffix("5km", "km"));
  EXPECT_FALSE(has_suffix("km", "km"));
  EXPECT_FALSE(has_prefix("km", "km"));
  EXPECT_TRUE(has_prefix("km/h", "km"));
  EXPECT_TRUE(ends_with("km", "km"));
  EXPECT_TRUE(starts_with("km", "km"));
  EXPECT_FALSE(ends_with("m", "km"));
}

TEST(StringUtil, NumbersOfTexts) {
  constexpr double largest = std::numeric_limits<double>::max();
  // A comma serves as decimal point, and reading stops at the second one: "1,234,5" is 1.234.
  // Words such as "inf" and hexadecimal digits are not read, and overflow is held at the largest
  // finite value.
  const std::pair<const char*, double> numbers[] = {
      {"3,5", 3.5},       {"1,234,5", 1.234},   {" \t-2.5e2x", -250}, {"+.5%", 0.5}, {"", 0},
      {"x1", 0},          {"inf", 0},           {"-nan", 0},          {"+-3", 0},    {".", 0},
      {"1e999", largest}, {"-1e999", -largest}, {"1e-999", 0},        {"0x10", 0},
  };
  // A host's locale must not change them.
  const char* locale = std::setlocale(LC_NUMERIC, "de_DE.UTF-8");
  for (const auto& [text, value] : numbers) EXPECT_EQ(to_float(text), value) << text;
  // The locale is global to the process and would reach later tests. A null result means the host
  // lacks it, so nothing was changed.
  if (locale) std::setlocale(LC_NUMERIC, "C");

  const std::pair<const char*, int32_t> integers[] = {
      {"12abc", 12},
      {" -7", -7},
      {"+3.9", 3},
      {"", 0},
      {"- 1", 0},
      {"99999999999999999999999", std::numeric_limits<int32_t>::max()},
      {"-2147483648", std::numeric_limits<int32_t>::min()},
      {"-99999999999999999999999", std::numeric_limits<int32_t>::min()},
  };
  // Digits after a point are cut off, so "+3.9" is 3, and values out of range stop at the limits
  // of the type.
  for (const auto& [text, value] : integers) EXPECT_EQ(to_int(std::string_view(text)), value) << text;
}

TEST(StringUtil, MatchesAndSpeechText) {
  Speechtext text("ÄB 3,5x");
  // Ä takes two bytes, so offset 2 is right before the B.
  text.add_attrs(2, SpeechtextMark(1, "m"));
  const Speechtext lower = lowercase(text);
  EXPECT_EQ(print(lower), "ä<mark:m>b 3,5x");
  EXPECT_EQ(print(uppercase(lower)), "Ä<mark:m>B 3,5X");

  match rest(text), number;
  ASSERT_TRUE(RE("([0-9,]+)").find_and_consume(rest, number));
  EXPECT_EQ(to_int(number), 3);
  EXPECT_EQ(to_float(number), 3.5);
}

TEST(StringUtil, ReplacesOnlyWhatWasThere) {
  const auto replaced = [](std::string text, const char* from, const char* to, int count) {
    replace_all(text, from, to, count);
    return text;
  };
  // Zero means no limit. The inserted "ba" contains the "a" searched for, so the search must go on
  // behind it or it would never end. A negative count and an empty pattern change nothing.
  EXPECT_EQ(replaced("aa", "a", "ba", 0), "baba");
  EXPECT_EQ(replaced("aa", "a", "ba", 3), "baba");
  EXPECT_EQ(replaced("aa", "a", "ba", 1), "baa");
  EXPECT_EQ(replaced("aa", "a", "ba", -1), "aa");
  EXPECT_EQ(replaced("aa", "", "b", 0), "aa");
}

// An empty text still gives one empty piece at a separator, but none at white space. A form feed
// does not split words, though trim() below removes it.
TEST(StringUtil, Splits) {
  EXPECT_THAT(split_at(',', "a,,b,"), ElementsAre("a", "", "b", ""));
  EXPECT_THAT(split_at(',', ""), ElementsAre(""));
  EXPECT_THAT(split_to_set(',', "b,a,b"), ElementsAre("a", "b"));
  EXPECT_THAT(split_whitespace(" a\t\nb\fc\r"), ElementsAre("a", "b\fc"));
  EXPECT_THAT(split_whitespace(" "), ElementsAre());
}

TEST(StringUtil, TrimsAsciiWhiteSpaceOnly) {
  std::string text = " \f\u00A0a b\u00A0\v\n";
  EXPECT_EQ(trim(text), "\u00A0a b\u00A0");
  text = " \t ";
  EXPECT_EQ(trim(text), "");
}

TEST(StringUtil, CountsCharactersUpToAnInvalidOne) {
  EXPECT_EQ(utf8_length("é世😀"), 3u);
  // Counting ends at the invalid byte: a and é are 2, and xyz is not reached.
  EXPECT_EQ(utf8_length("aé\xFFxyz"), 2u);
}

// The key must be the whole name before the colon; words without a value are skipped and the first
// match wins.
TEST(StringUtil, ValuesOfRoleLists) {
  EXPECT_EQ(get_list_value("a:1 ab:2", "ab"), "2");
  EXPECT_EQ(get_list_value("a:1 ab:2", "a"), "1");
  EXPECT_EQ(get_list_value("a:1 ab:2", "b"), "");
  EXPECT_EQ(get_list_value("a:1 ab:2", ""), "");
  EXPECT_EQ(get_list_value("a b a:1 a:2", "a"), "1");
}

// Each name after the colon must be found whole, in any order and spread over several entries with
// the same prefix. "NUM" does not match "NUMBER", and a prefix without names matches nothing.
TEST(StringUtil, RolesOfRoleLists) {
  struct Case {
    const char *list, *role;
    bool expected;
  };
  const Case cases[] = {
      {"tavriltags:NUM,FORCESPELLOUT x:Y", "tavriltags:FORCESPELLOUT", true},
      {"tavriltags:NUM,FORCESPELLOUT x:Y", "tavriltags:FORCESPELLOUT,ABC", false},
      {"tavriltags:NUM x:Y tavriltags:ABC", "tavriltags:ABC,NUM", true},
      {"tavriltags:NUM,FORCESPELLOUT x:Y", "tavriltags:", false},
      {"tavriltags:NUMBER", "tavriltags:NUM", false},
      {"tavriltags:", "tavriltags:", false},
      {"", "tavriltags:NUM", false},
      {"x:Y Z", "Z", true},
  };
  for (const Case& c : cases)
    EXPECT_EQ(role_list_has(c.list, c.role), c.expected) << c.list << " / " << c.role;
}

}  // namespace
}  // namespace vxtts
