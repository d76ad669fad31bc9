/*
 * Checks how text that may or may not be SSML is made a document in place, with stray signs
 * escaped and a speak element put around it where needed, and how offsets in the result lead back
 * to the text given.
 */
#include "util/autossml.h"

#include <gtest/gtest.h>

namespace vxtts {
namespace {

std::string prepared(std::string text) {
  prepare_autossml(text);
  return text;
}

TEST(AutoSsml, EscapesWhatCannotBeMarkup) {
  // An '&' stays where a name and a ';' follow, so "R&D;" passes and "&x " does not. A '<' stays
  // before a letter, a '/' or a '!'.
  const std::pair<const char*, const char*> cases[] = {
      {"", ""},
      {"AT&T", "AT&amp;T"},
      {"a &", "a &amp;"},
      {"&amp; &#xE9; R&D; &x &lt;", "&amp; &#xE9; R&D; &amp;x &lt;"},
      {"&&& &amp;&", "&amp;&amp;&amp; &amp;&amp;"},
      {"1 < 2 <3 a<b </b> <!-- <", "1 &lt; 2 &lt;3 a<b </b> <!-- <"},
      {"&a<1;<1", "&a<1;&lt;1"},
  };
  for (const auto& [text, expected] : cases) {
    EXPECT_EQ(prepared(text), "<speak>" + std::string(expected) + "</speak>");
  }
}

TEST(AutoSsml, WrapsWhatIsNoDocument) {
  for (const char* document :
       {"<speak>a</speak>", " \n<speak\txml:lang=\"en\">", "<?xml version=\"1.0\"?>", "<?xml?>"}) {
    std::string text = document;
    std::vector<OffsetShift> map;
    prepare_autossml(text, &map);
    EXPECT_EQ(text, document);
    EXPECT_TRUE(map.empty());
  }
  for (const char* text : {"<!-- a --><speak>", "<Speak>", "<speaker>", "<speak", "a<speak>"}) {
    EXPECT_EQ(prepared(text), "<speak>" + std::string(text) + "</speak>");
  }
  EXPECT_EQ(prepared("<speak>a & b</speak>"), "<speak>a &amp; b</speak>");
}

TEST(AutoSsml, MapsOffsetsBack) {
  std::string text = "Tom & Jerry";
  std::vector<OffsetShift> map;
  prepare_autossml(text, &map);
  EXPECT_EQ(text, "<speak>Tom &amp; Jerry</speak>");
  std::vector<std::pair<int, int>> pairs;
  for (const OffsetShift& shift : map) pairs.emplace_back(shift.from, shift.delta);
  // Offset 16 lies behind "&amp;", and 16 - 11 = 5 is the space behind the '&' in the text given.
  // The end leads to the end: 30 - 19 = 11.
  EXPECT_EQ(pairs, (std::vector<std::pair<int, int>>{{7, -7}, {16, -11}, {30, -19}}));
}

}  // namespace
}  // namespace vxtts
