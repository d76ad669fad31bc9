/*
 * Checks that needless blanks, invalid bytes and superfluous attributes leave a speech text while
 * its words and events stay. Table cases are written in a compact notation, parsed into a text
 * with attribute entries, changed, and written back for comparison, so both helpers must agree on
 * the signs. adjust_whitespace() returns the changed text, whereas settle_attributes() changes its
 * object.
 */
#include <gtest/gtest.h>

#include "util/speechtext.h"

namespace vxtts {
namespace {

// Builds a speech text from a notation: "[x]" sets text attributes with the language x, "[x:a3]" inside the
// audio element 3, "[x:p3]" inside the phoneme element 3, "<m>" is a mark, "|" a break.
Speechtext parse(std::string_view notation) {
  std::string text;
  std::vector<SpeechtextEntry> entries;
  const auto add = [&](const SpeechtextAttrs& attrs) {
    // The position is the byte length of the text so far, so an entry stands before the next
    // character and positions never descend.
    entries.push_back({static_cast<uint32_t>(text.size()), SharedAttrs(attrs)});
  };
  for (size_t i = 0; i < notation.size(); ++i) {
    const char c = notation[i];
    if (c == '|') {
      add(SpeechtextBreak(1, "", ""));
    } else if (c == '<' || c == '[') {
      const size_t end = notation.find(c == '<' ? '>' : ']', i);
      const std::string name(notation.substr(i + 1, end - i - 1));
      i = end;
      if (c == '<') {
        add(SpeechtextMark(1, name));
        continue;
      }
      SpeechtextTextAttrs attrs;
      attrs.language = name.substr(0, 1);
      // "[b:p1]" gives the language b and the transcription number 1; language and number have one
      // character each.
      if (name.size() > 3) (name[2] == 'a' ? attrs.audio.number : attrs.transcription.number) = name[3] - '0';
      add(attrs);
    } else {
      text += c;
    }
  }
  Speechtext result(text);
  result.set_attrs(std::move(entries));
  return result;
}

std::string notation(const Speechtext& text) {
  std::string result;
  text.walk([&](uint32_t from, uint32_t length) { result += text.text().substr(from, length); },
            [&](uint32_t, const SpeechtextTextAttrs& attrs) {
              result += "[" + attrs.language;
              if (attrs.audio.number) result += ":a" + std::to_string(attrs.audio.number);
              if (attrs.transcription.number) result += ":p" + std::to_string(attrs.transcription.number);
              result += "]";
            },
            [&](uint32_t, const SpeechtextAttrs& attrs) {
              result += attrs.is_break() ? "|" : "<" + static_cast<const SpeechtextMark&>(attrs).name + ">";
            });
  return result;
}

TEST(SpeechtextSettle, AdjustsWhiteSpace) {
  const std::pair<const char*, const char*> cases[] = {
      {"  a  b  ", "a b "},
      {"a <m> b", "a <m>b"},
      {"a<m>  b", "a<m> b"},
      {"[x]  <m> ", "[x]<m>"},
      {"a\t\u3000<m>", "a\t<m>"},
      {"[x] \xFF"
       "a",
       "[x]a"},
      // Half a surrogate pair, and a slash in two bytes.
      {"a \xED\xA0\x80\xC0\xAF b \xF0\x9F\x98\x80", "a b \xF0\x9F\x98\x80"},
      {"", ""},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(notation(parse(text).adjust_whitespace()), expected);
  // Capturing starts after the table, whose invalid bytes would otherwise add reports of their
  // own. Two bad bytes in a row must give one message with their sum.
  testing::internal::CaptureStderr();
  parse(
      "a\xFF\xFE"
      "b")
      .adjust_whitespace();
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "Speechtext::adjust_whitespace(): 2 bytes of non-utf8 garbage dropped!\n");
}

// An element's entry may govern no text and still count: "[b:a1]" stays where element 1 is empty,
// but goes once a later entry of the same element governs z.
TEST(SpeechtextSettle, KeepsTheAttributesThatMatter) {
  const std::pair<const char*, const char*> cases[] = {
      {"[a]hello [b] [c]world", "[a]hello  [c]world"},  // b governs a blank only
      {"[a]x<m>[b]y", "[a]x[b]<m>y"},
      {"[a]x[b]| ", "[a]x[b]| "},
      {"   [a]x", "[a]   x"},
      {"[a]x||y", "[a]x|y"},
      {"[a]x<m>|<m>y", "[a]x<m>|y"},
      {"[a]x [b] [a]y", "[a]x  y"},
      {"[a]x[b]", "[a]x"},
      {"[a] ", "[a] "},
      {"[a]x[b:a1][b]y", "[a]x[b:a1][b]y"},  // an audio element without content still plays
      {"[a]x[b:a1][b]y[b:a1]z[b]w", "[a]x[b]y[b:a1]z[b]w"},
      {"[a]x[b:p1][b]y[b:p1]z[b]w", "[a]x[b]y[b:p1]z[b]w"},
      {"<m>", "<m>"},
      {"", ""},
  };
  for (const auto& [text, expected] : cases) {
    Speechtext settled = parse(text);
    settled.settle_attributes(false);
    EXPECT_EQ(notation(settled), expected) << text;
  }
  // With false, the table turns the same input into "[a]x"; true keeps attributes at the end that
  // govern nothing.
  Speechtext settled = parse("[a]x[b]");
  settled.settle_attributes(true);
  EXPECT_EQ(notation(settled), "[a]x[b]");
}

TEST(SpeechtextSettle, PrintsAttributesInPlace) {
  Speechtext text = parse("[a]a<x>b[c]d");
  // The first attributes are printed in full, hence the wording taken from describe(); later ones
  // show just the change, here the language.
  const std::string first = text.attrs()[0].attrs->describe();
  EXPECT_EQ(print(text), "(" + first + ")a<mark:x>b(attrs language(c))d");
}

}  // namespace
}  // namespace vxtts
