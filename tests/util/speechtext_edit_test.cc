/*
 * Checks edits that are collected first and applied together, and roles set on parts of a speech
 * text. An edit has a place, a length, a replacement and flags, or takes its place from a match in
 * the same text. Places refer to the text before any edit, so a list can be made without regard to
 * how one edit shifts the next. Roles change the text attributes and leave the letters as they
 * are.
 */
#include "util/speechtext_edit.h"

#include <gtest/gtest.h>

#include "tests/testing/speechtext.h"

namespace vxtts {
namespace {

using test::notation;
using test::speechtext;

TEST(SpeechtextEdit, Apply) {
  constexpr uint32_t marks = edit_keeps_marks, breaks = edit_keeps_breaks;
  // An overlapping edit keeps its length but starts later: in "abcdef" the first takes "bc", so
  // the second begins at 3 instead of 2, takes "de", and "f" is left. Lengths are cut at the end
  // of the text, a place behind the end appends, and a negative place drops the edit.
  const struct {
    const char* text;
    SpeechtextEditList edits;
    const char* result;
  } cases[] = {
      {"{a}x<m>", {}, "{a}x<m>"},
      {"{a}a <m>1<n>2<o> b", {{2, 2, "twelve", marks}}, "{a}a <m><n>twelve<o> b"},
      {"{a}a <m>1<n>2<o> b", {{2, 2, "twelve", 0}}, "{a}a <m>twelve<o> b"},
      {"{a}1|x|2", {{0, 2, "12", breaks}}, "{a}|x|12"},
      // What the replacement brings is there once, where the replacement has it.
      {"{a}<m>a 1|x|2", {{2, 2, speechtext("1<m>|x|2"), marks | breaks}}, "{a}a 1<m>|x|2"},
      // Text attributes that begin in the replaced text hold behind it.
      {"{a}1{b}2 b", {{0, 2, "12", marks}}, "{a}12{b} b"},
      {"{a}1 b", {{0, 1, speechtext("{c}one"), marks}}, "{c}one{a} b"},
      // Order, and edits at one place.
      {"abcdef", {{5, 1, "F", marks}, {1, 1, "B", marks}}, "aBcdeF"},
      {"ab", {{1, 0, "x", marks}, {1, 0, "y", marks}}, "axyb"},
      // An edit inside the one before goes on behind it, and never beyond the text.
      {"abcdef", {{1, 2, "X", marks}, {2, 2, "Y", marks}}, "aXYf"},
      {"abc", {{1, 1, "X", marks}, {1, 9, "Y", marks}}, "aXY"},
      {"abc<m>", {{9, 9, "X", marks}}, "abc<m>X"},
      {"abc", {{-1, 0, "X", marks}}, "abc"},
  };
  for (const auto& c : cases) {
    const Speechtext text = speechtext(c.text);
    EXPECT_EQ(notation(apply_edits(text, c.edits)), c.result) << c.text << ": " << describe(c.edits);
    // The overload for plain strings has to give the same letters as the one with attributes.
    EXPECT_EQ(apply_edits(text.text(), c.edits), speechtext(c.result).text()) << c.text;
  }
}

TEST(SpeechtextEdit, OfAMatch) {
  const Speechtext text = speechtext("{a}5<m>0 kg");
  match input(text), number, unit, none;
  ASSERT_TRUE(RE("(\\d+) (x)?(kg)").find_and_consume(input, number, none, unit));
  // The edits stand in reverse order, and the one for the group that took no part has no effect:
  // "no" is missing from the result. The mark inside "50" moves in front of "fifty".
  const SpeechtextEditList edits = {{text, unit, Speechtext("kilos", unit)},
                                    {text, none, Speechtext("no")},
                                    {text, number, Speechtext("fifty")}};
  EXPECT_EQ(notation(apply_edits(text, edits)), "{a}<m>fifty kilos");
}

TEST(SpeechtextEdit, Description) {
  // The range names its last character, 3 + 4 - 1 = 6. Length 0 is an insertion, and length 1 is
  // written without a range.
  EXPECT_EQ(describe({{3, 0, "x", edit_keeps_marks},
                      {3, 1, speechtext("y<m>"), 0},
                      {3, 4, "", edit_keeps_marks | edit_keeps_breaks}}),
            "insert before [3]: string \"x\", replace [3]: text \"y<mark:m>\", "
            "replace [3..6]: string \"\" (with marks+breaks preserved)");
}

TEST(SpeechtextRoles, ByPattern) {
  // The roles are split at '|', one for each group, and an empty one leaves its group alone. With
  // fewer groups than roles nothing is set. Without force a role already in any part of a group
  // protects the whole group, so "a{b:t:NN} b" stays as it is.
  const struct {
    const char* pattern;
    const char* roles;
    const char* text;
    const char* result;
    bool force = false;
  } cases[] = {
      {"(\\d+)(st|nd)", "t:RO|", "{a}a 21st b", "{a}a {a:t:RO}21{a}st b"},
      {"(\\d+)(st|nd)", "t:RO|t:X", "{a}21st", "{a:t:RO}21{a:t:X}st{a}"},
      {"(b)", "t:RO", "{a:t:NN}a b", "{a:t:NN}a b"},
      {"(b)", "t:RO", "{a:t:NN}a b c", "{a:t:NN}a {a:t:RO}b{a:t:NN} c", true},
      {"(a.b)", "t:RO", "{a}a{b}<m> b c", "{a:t:RO}a{b:t:RO}<m> b{b} c"},
      {"(a.b)", "t:RO", "{a}a{b:t:NN} b c", "{a}a{b:t:NN} b c"},
      {"(x)?(b)", "t:RO|t:NN", "{a}a b c", "{a}a {a:t:NN}b{a} c"},
      {"(b)", "t:RO|t:NN", "{a}b", "{a}b"},
      {"^(b)", "t:RO", "{a}bbc", "{a:t:RO}bb{a}c"},  // each search begins a text
  };
  for (const auto& c : cases) {
    EXPECT_EQ(notation(setrole(c.pattern, speechtext(c.text), c.roles, c.force)), c.result)
        << c.pattern << " in " << c.text;
  }
  // Seven roles are refused although "q" does not occur, so the list is checked before the search.
  EXPECT_THROW(setrole("q", Speechtext("a"), "1|2|3|4|5|6|7", false), regexp::invalid_regexp_replacement);
  // The group is found here, but the text has no text attributes that could take the role.
  EXPECT_THROW(setrole("(a)", Speechtext("a"), "t:RO", false), std::logic_error);
}

TEST(SpeechtextRoles, InAnyOrder) {
  const Speechtext text = speechtext("{a}one two three");
  EXPECT_EQ(notation(tag_roles(text, {{8, 5, false, "t:C"}, {0, 3, false, "t:A"}, {-1, 0, true, "t:X"}})),
            "{a:t:A}one{a} two {a:t:C}three{a}");
  // Without force the first role at a place stays.
  EXPECT_EQ(notation(tag_roles(text, {{0, 3, false, "t:A"}, {0, 3, false, "t:B"}})),
            "{a:t:A}one{a} two three");
  // With force the later role wins where the two overlap, at 4 to 6, and "one " keeps the earlier
  // one.
  EXPECT_EQ(notation(tag_roles(text, {{0, 7, false, "t:A"}, {4, 3, true, "t:B"}})),
            "{a:t:A}one {a:t:B}two{a} three");
}

}  // namespace
}  // namespace vxtts
