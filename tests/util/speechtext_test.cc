/*
 * Pins down how a speech text keeps its characters and its attribute entries in step while it is
 * appended to, copied, cut, split, remapped or used as the pattern of a replacement. Inputs and
 * results go through the shared test notation, where braces hold text attributes, angle brackets
 * marks and bars breaks. Positions are byte offsets, which matters wherever characters of several
 * bytes occur.
 */
#include "util/speechtext.h"

#include <gmock/gmock.h>

#include "tests/testing/speechtext.h"
#include "util/regexp.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

using test::notation;
using test::speechtext;
using test::textattrs;

TEST(SpeechtextAttrs, EqualityLeavesOutWhereTheyComeFrom) {
  // The third argument, 5 against 9, does not count in the comparison; the fourth, the number and
  // the name do.
  const SpeechtextMark mark(1, "m", 5);
  EXPECT_TRUE(mark.equals(SpeechtextMark(1, "m", 9)));
  EXPECT_FALSE(mark.equals(SpeechtextMark(1, "m", 5, true)));
  EXPECT_FALSE(mark.equals(SpeechtextMark(2, "m", 5)));
  EXPECT_FALSE(mark.equals(SpeechtextBreak(1, "m", "")));
  EXPECT_TRUE(SpeechtextBreak(1, "weak", "", 4).equals(SpeechtextBreak(1, "weak", "")));
  EXPECT_FALSE(SpeechtextBreak(1, "weak", "").equals(SpeechtextBreak(1, "weak", "1s")));

  const SpeechtextTextAttrs text = textattrs("en_us");
  SpeechtextTextAttrs other = textattrs("EN_us");
  other.audio.speed = 2;
  other.audio.sound_level = 3;
  EXPECT_TRUE(text.equals(other));
  // Speed and sound level did not part the two, but the source range of text attributes is
  // compared.
  other.source.to = 7;
  EXPECT_FALSE(text.equals(other));
}

TEST(SpeechtextAttrs, Description) {
  SpeechtextTextAttrs attrs;
  EXPECT_EQ(attrs.describe(),
            "attrs lang: #0:0 audio(-) emphasis() prosody(-) say-as(,,) token(#0()) transcription(-) "
            "voice(age -1 gender ? name ? variant -1) voiceparams()");
  const SpeechtextTextAttrs before = attrs;
  EXPECT_EQ(attrs.describe_changes(before), "");
  attrs.language = "de_de";
  EXPECT_EQ(attrs.describe_changes(before), "attrs language(de_de)");
  attrs.transcription = {2, "ipa", "a", "x"};
  attrs.token = {"tavriltags:RO", 3, "t1"};
  attrs.source = {1, 2, 3, 4};
  attrs.raw = true;
  // Changes appear in the fixed order of the description, not in that of the assignments; the
  // source {1, 2, 3, 4} reads #1:2[3..4].
  EXPECT_EQ(
      attrs.describe_changes(before),
      "attrs language(de_de) (RAW) #1:2[3..4] token(#3\"t1\"(tavriltags:RO)) transcription([2]ipa<x>:a)");
}

TEST(Speechtext, AddsOnlyAttributesThatChangeSomething) {
  const struct {
    const char* added;
    const char* kept;
  } cases[] = {
      {"{a}x<m>{a}y", "{a}x<m>y"},
      {"{a}{b}x", "{b}x"},
      {"<m>|b|<m>x<m>", "<m>|b|x<m>"},
      {"{a}x<m>{b}y", "{a}x<m>{b}y"},
  };
  for (const auto& c : cases) EXPECT_EQ(notation(speechtext(c.added)), c.kept) << c.added;

  // In "{a}{b}x" the later attributes replace the earlier ones, which govern nothing. With an
  // audio number set, the earlier entry has to stay although no text follows it.
  SpeechtextTextAttrs audio = textattrs("a");
  audio.audio.number = 1;
  Speechtext text;
  text += audio;
  text += textattrs("b");
  EXPECT_EQ(notation(text), "{a}{b}");
}

TEST(Speechtext, CopiesAreIndependentAndMergeEqualNeighbours) {
  Speechtext text = speechtext("{a}x<m>{b}");
  // The new {a} takes the place of {b} at the end and so repeats what is already in force. The
  // object itself still shows it; a copy, an assignment and a move each come out without it.
  text += textattrs("a");
  EXPECT_EQ(notation(text), "{a}x<m>{a}");
  Speechtext copy = text;
  EXPECT_EQ(notation(copy), "{a}x<m>");
  copy = text;
  EXPECT_EQ(notation(copy), "{a}x<m>");
  copy = std::move(text);
  EXPECT_EQ(notation(copy), "{a}x<m>");

  const Speechtext before = copy;
  copy += "y|b|";
  copy += SpeechtextMark(1, "n");
  EXPECT_EQ(notation(before), "{a}x<m>");
  // Source and target are the same object here. The second {a} is missing because a is still in
  // force at the join.
  copy += copy;
  EXPECT_EQ(notation(copy), "{a}x<m>y|b|<n>x<m>y|b|<n>");
}

TEST(Speechtext, Substring) {
  // The text has 13 bytes: "one " from 0, "two" from 4, the blank with {b} at 7, "three" from 8
  // and the mark at 13. A part starts with the attributes in force, so 9 with length 0 yields {b}.
  const Speechtext text = speechtext("{a}one <m>two{b} <n>three<end>");
  const struct {
    size_t position, length;
    const char* part;
  } cases[] = {
      {4, 3, "{a}<m>two"},  // without what stands at its end
      {4, std::string::npos, "{a}<m>two{b} <n>three<end>"},
      {7, 1, "{b} "},
      {7, 0, ""},  // the attributes at the position itself are not in force before it
      {9, 0, "{b}"},
      {13, 1, "{b}<end>"},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(notation(text.substr(c.position, c.length)), c.part) << c.position << "+" << c.length;
  }
  Speechtext target = speechtext("{c}x");
  // Position 13, the end, is still allowed, 14 is not. The throw must come before the target is
  // touched.
  EXPECT_THROW(target.append(text, 14, 1), std::out_of_range);
  EXPECT_EQ(notation(target), "{c}x");
}

TEST(Speechtext, ReplacementKeepsTheEventsOfARange) {
  const Speechtext text = speechtext("{a}on <m>7|b|{b}7<n> no");
  match input(text), number;
  ASSERT_TRUE(RE("(\\d+)").find_and_consume(input, number));
  EXPECT_EQ(notation(number), "{a}<m>7|b|{b}7");
  // The events of the range move in front of the new text, which takes the attributes at the start
  // of the range; the {b} inside it is dropped.
  EXPECT_EQ(notation(Speechtext("seven", number)), "{a}<m>|b|seven");
  EXPECT_EQ(notation(Speechtext("all", text)), "{a}<m>|b|<n>all");
}

TEST(Speechtext, SourceText) {
  Speechtext text;
  SpeechtextTextAttrs scope;
  text.append_source_text(scope, 10, "ab 12,\xFFx\xC3\xA9");
  EXPECT_EQ(text.text(), "ab 12,\xFFx\xC3\xA9");
  std::vector<std::pair<int, int>> places;
  for (const SpeechtextEntry& entry : text.attrs()) {
    const SpeechtextSource& source = entry.attrs->as_textattrs()->source;
    EXPECT_EQ(source.from, static_cast<int>(entry.position) + 10);
    places.emplace_back(source.from, source.to);
  }
  // Words, numbers, punctuation and the invalid byte get entries of their own, the blank gets
  // none. Offsets count bytes from 10, so x with the two bytes of é spans 17 to 20.
  EXPECT_THAT(places, ::testing::ElementsAre(std::pair(10, 12), std::pair(13, 15), std::pair(15, 16),
                                             std::pair(16, 17), std::pair(17, 20)));
  EXPECT_EQ(scope.source.to, 20);

  // Each end is shifted on its own by the last pair starting at or before it: 15 becomes 20
  // through +5, and 16 becomes 15 through -1.
  remap_source_offsets(text, {{0, 0}, {13, 5}, {16, -1}});
  places.clear();
  for (const SpeechtextEntry& entry : text.attrs()) {
    const SpeechtextSource& source = entry.attrs->as_textattrs()->source;
    places.emplace_back(source.from, source.to);
  }
  EXPECT_THAT(places, ::testing::ElementsAre(std::pair(10, 12), std::pair(18, 20), std::pair(20, 15),
                                             std::pair(15, 16), std::pair(16, 19)));
}

TEST(Speechtext, SplitsWhereTheCallerSeesAChange) {
  // The callback compares with the attributes that opened the piece. {a+} has the same language as
  // {a}, so it stays inside the first piece as an entry.
  const auto differs = [](const SpeechtextTextAttrs& opening, const SpeechtextTextAttrs& next) {
    return opening.language != next.language;
  };
  const struct {
    const char* text;
    std::vector<std::string> pieces;
  } cases[] = {
      {"", {}},
      {"abc", {"abc"}},
      {"{a}x{a+}y<m>{b}z", {"{a}x{a+}y<m>", "{b}z"}},
      {"<m>{a}x", {"{a}<m>x"}},  // no event is lost before the first text
  };
  for (const auto& c : cases) {
    std::vector<std::string> pieces;
    for (const Speechtext& piece : split_at_textattrs(speechtext(c.text), differs)) {
      pieces.push_back(notation(piece));
    }
    EXPECT_EQ(pieces, c.pieces) << c.text;
  }
}

TEST(Speechtext, MappedCharactersKeepTheirAttributes) {
  // The replacement grows from one byte to three, so the entry of <n> has to move from offset 2 to
  // 4.
  const auto to_euro = [](char16_t c) { return c == 'e' ? u'\u20AC' : c; };
  EXPECT_EQ(notation(map_chars(speechtext("1<m>e<n>2"), to_euro)), "1<m>\u20AC<n>2");
}

}  // namespace
}  // namespace vxtts
