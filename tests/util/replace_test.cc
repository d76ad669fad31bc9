/*
 * Checks replace() and replace_first_group() on plain strings and on speech text. The template is
 * read once the pattern is found: \1 inserts a group together with its attributes, and
 * \{name:...\} applies a function to what it encloses. Speech text is written and compared in the
 * notation of the test helpers, so that a row shows where marks, breaks and text attributes end
 * up. Errors in a pattern or template arrive as exceptions and leave the text alone.
 */
#include <gtest/gtest.h>

#include "tests/testing/speechtext.h"
#include "util/regexp.h"

namespace vxtts {
namespace {

using test::notation;
using test::speechtext;

TEST(Replace, Strings) {
  // After "x" is replaced in "axb", the empty occurrence behind it is replaced too, hence the two
  // dashes in "-a--b-". A reference has one digit, so "\\10" is group 1 and a 0. A plain string
  // can't hold a break, and \{break\} leaves nothing in it. With replace_first_group() the rest of
  // the occurrence stays: in "12 N, Main" only "N," goes.
  const struct {
    // The type picks the overload for std::string. Default arguments are lost through a pointer,
    // so the call below passes the options.
    bool (*replace)(std::string_view, std::string_view, std::string*, const regexp::options&);
    const char* pattern;
    const char* replacement;
    const char* text;
    const char* result;  // null when nothing is found
  } cases[] = {
      {replace, "(\\d+)%", "\\1 percent", "5% and 10%", "5 percent and 10 percent"},
      {replace, "z", "y", "abc", nullptr},
      {replace, "x*", "-", "ab", "-a-b-"},
      {replace, "x*", "-", "axb\xC3\xA9", "-a--b-\xC3\xA9-"},
      {replace, "(?<=a)b", "c", "abb", "acb"},  // sees what is before
      {replace, "^a", "b", "aaa", "baa"},
      {replace, "(?=a\\K)", "-", "aab", nullptr},
      {replace, "a", "b", "a\xFF", nullptr},
      {replace, "\\C", "-", "a\xC3\xA9", "-\xC3\xA9"},  // a character stays whole
      {replace, "(a)|b", "[\\1]", "a", "[a]"},
      {replace, "(a)?(b)", "[\\1\\2]", "b", "[b]"},
      {replace, "(a)", "\\10", "a", "a0"},
      {replace, "a", "\\u00e9\\x41\\U0001F600\\\\", "a", "\xC3\xA9\x41\xEF\x98\x80\\"},
      {replace, "(a)", "\\{uppercase:x\\{lowercase:Y\\1\\}\\}", "a", "XYA"},
      {replace, "a", "\\{break:time=500ms\\}", "xay", "xy"},
      {replace_first_group, "\\d+ (N,) Main", "North", "12 N, Main", "12 North Main"},
      {replace_first_group, "a(b)(?=a)", "c", "ababab", "acacab"},
      {replace_first_group, "(a)b", "c", "abab", "cbcb"},
      // A group that lies before the search, is found again or took no part is not replaced.
      {replace_first_group, "(x?)y", "-", "ayy", "a-y-y"},
      {replace_first_group, "(?<=(a))b", "c", "abab", "cbcb"},
      {replace_first_group, "a|(b)", "c", "aab", "aac"},
      {replace_first_group, "a|(b)", "c", "aa", nullptr},
  };
  for (const auto& c : cases) {
    std::string text = c.text;
    EXPECT_EQ(c.replace(c.pattern, c.replacement, &text, {}), c.result != nullptr) << c.pattern;
    EXPECT_EQ(text, c.result ? c.result : c.text) << c.pattern;
  }
}

TEST(Replace, SpeechText) {
  // By default the marks of replaced text are kept, its breaks are dropped and new text is not
  // raw. Each of these three options turns one of that around.
  regexp::options keeps_breaks;
  keeps_breaks.keep_breaks = true;
  regexp::options drops_marks;
  drops_marks.keep_marks = false;
  regexp::options raw;
  raw.raw = true;
  // Marks that the replacement does not bring itself go in front of it: "1<m>|b|2" becomes
  // "<m>twelve". A group brings its own, so "\\2\\1" swaps the marks with the digits, and "\\1\\1"
  // doubles them. New letters take the text attributes of their place but not the raw flag: in
  // "{a+}abc" the x stands under {a}, and {a+} is set again for the c.
  const struct {
    const char* pattern;
    const char* replacement;
    const char* text;
    const char* result;
    regexp::options opts = {};
  } cases[] = {
      {"12", "twelve", "{a}a 1<m>|b|2 b", "{a}a <m>twelve b"},
      {"12", "twelve", "{a}a 1<m>|b|2 b", "{a}a <m>|b|twelve b", keeps_breaks},
      {"12", "twelve", "{a}a 1<m>|b|2 b", "{a}a twelve b", drops_marks},
      {"(1)(2)", "\\2\\1", "{a}<m>1<n>2<o> b", "{a}<n>2<m>1<o> b"},
      {"(12)", "\\1\\1", "1<m>2", "1<m>21<m>2"},
      {"1(2)", "\\1", "{a}1{b}2 b", "{b}2 b"},
      {"x", "\\{break strength=strong\\}", "{a}axb", "{a}a|strong|b"},
      {"(abc)", "\\{uppercase:\\1\\}", "{a}a<m>bc", "{a}A<m>BC"},
      {"(abc)", "\\{marks-first:\\1\\}", "{a}a<m>b<n>c", "{a}<m><n>abc"},
      {"(abc)", "\\{marks-last:\\1\\}", "{a}a<m>b<n>c", "{a}abc<m><n>"},
      {"(abc)", "\\{marks-invisible:\\1\\}", "{a}a<m>bc", "{a}a<m!>bc"},
      {"(abc)", "\\{no-breaks:\\1\\}", "{a}a|b|b<m>c", "{a}ab<m>c"},
      {"(abc)", "\\{no-marks:\\1\\}", "{a}a|b|b<m>c", "{a}a|b|bc", drops_marks},
      {"b", "\\{raw:x\\}", "{a}abc", "{a}a{a+}x{a}c"},
      {"b", "x", "{a+}abc", "{a+}a{a}x{a+}c"},
      {"b", "x", "{a}abc", "{a}a{a+}x{a}c", raw},
      {"b", "x", "abc<m>", "axc<m>"},
  };
  for (const auto& c : cases) {
    Speechtext text = speechtext(c.text);
    // Every row has an occurrence, so true is expected throughout; a row without one would fail
    // here.
    EXPECT_TRUE(replace(c.pattern, c.replacement, &text, c.opts));
    EXPECT_EQ(notation(text), c.result) << c.pattern << " by " << c.replacement << " in " << c.text;
  }
}

TEST(Replace, Transcription) {
  Speechtext text = speechtext("{a}say test now");
  // The quotes within ph are escaped by a backslash, which is gone from the value: t 'e' s t.
  ASSERT_TRUE(replace("(test)", "\\{transcription ph='t \\'e\\' s t' vx_phattrs=x:\\1\\}", &text));
  // Stops the test before the indexes 1 and 2 are used. The entries are {a}, the transcription on
  // "test" and the attributes behind it.
  ASSERT_EQ(text.attrs().size(), 3u);
  const SpeechtextTranscription& set = text.attrs()[1].attrs->as_textattrs()->transcription;
  EXPECT_TRUE((set == SpeechtextTranscription{0x7FFF, "", "t 'e' s t", "x"})) << set.ph;
  // Number 0 means that the transcription ends with the replaced word and does not reach " now".
  EXPECT_EQ(text.attrs()[2].attrs->as_textattrs()->transcription.number, 0u);
}

TEST(Replace, ErrorsLeaveTheTextAsItWas) {
  const std::string in_call = "error in \\{...\\} subexpression: ";
  // Nesting this deep has to end in the message for it, not in an exhausted stack.
  std::string nested;
  for (int i = 0; i < 100'000; ++i) nested += "\\{raw:";
  for (int i = 0; i < 100'000; ++i) nested += "\\}";
  const struct {
    std::string replacement;
    std::string message;
  } cases[] = {
      {"a\\", "unexpected end of replacement string; backslash must be followed by some other character"},
      {"\\{raw:a\\",
       "unexpected end of replacement string; backslash must be followed by some other character"},
      {"\\}", "error in replacement string; '\\}' without preceding '\\{'"},
      {"\\{lowercase:abc", "unexpected end of replacement string: '\\{' without '\\}'"},
      {"\\2", "invalid backslash reference in replacement string"},
      {"\\u00e", "error in replacement string; wrong length of \\x, \\u or \\U sequence"},
      {"\\uzzzz",
       "unexpected character in replacement string; non-hexdigit found in \\x, \\u or \\U sequence"},
      {"\\ud800", "error encoding codepoint in replacement string"},
      {"\\q",
       "unexpected character in replacement string; backslash must be followed by digit (or backslash)"},
      {"\\{\\}", in_call + "Missing function name"},
      {"\\{:a\\}", in_call + "Missing function name"},
      {"\\{!\\}", in_call + "Unexpected character"},
      {"\\{break=\\}", in_call + "Unexpected '='"},
      {"\\{break strength =x\\}", in_call + "Unexpected character in identifier"},
      {"\\{break strength\\}", in_call + "Unexpected end of expression after identifier"},
      {"\\{break strength=a+b\\}", in_call + "Unexpected unquoted character in argument"},
      {"\\{break strength='a\\}", in_call + "Unbalanced quotes"},
      {"\\{break \xFF\\}", in_call + "Text encoding error"},
      {"\\{break time=\\\xFF\\}", in_call + "Encoding error in escape sequence"},
      {"\\{break pause=1\\}", "error in replacement string; invalid parameter given in \\{break\\}"},
      {"\\{break:strength\\}",
       "error in legacy \\{break:...\\} subexpression: Unexpected end of expression after identifier"},
      {"\\{transcription:a\\}",
       "error in replacement string; parameter ph missing or empty in \\{transcription\\}"},
      {"\\{transcription x=y:a\\}",
       "error in replacement string; invalid parameter given in \\{transcription\\}"},
      {"\\{shout:a\\}", "error in replacement string; unknown function in \\{...\\} subexpression"},
      {nested, "error in replacement string; \\{...\\} nested too deeply"},
  };
  for (const auto& c : cases) {
    std::string text = "xay";
    try {
      // The pattern has a single group, so "\\2" refers to nothing. It occurs twice in "xay", at x
      // and at a, and neither letter may have changed after the exception.
      replace("a(z)?|x", c.replacement, &text);
      // Reached only when the call above did not throw.
      ADD_FAILURE() << c.replacement;
    } catch (const regexp::invalid_regexp_replacement& error) {
      EXPECT_EQ(error.what(), c.message) << c.replacement.substr(0, 100);
    }
    EXPECT_EQ(text, "xay");
    EXPECT_FALSE(replace("q", c.replacement, &text)) << "a template is read when something is found";
  }
  std::string text = "a";
  try {
    // A pattern that does not compile throws the same type as a bad template, whereas
    // partial_match() just returns false for it.
    replace("(a", "", &text);
    ADD_FAILURE();
  } catch (const regexp::invalid_regexp_replacement& error) {
    // Position 0 means that the message begins this way; the rest is left open, as it depends on
    // the regular expression library.
    EXPECT_EQ(std::string(error.what()).find("Error compiling regular expression: missing"), 0u);
  }
}

}  // namespace
}  // namespace vxtts
