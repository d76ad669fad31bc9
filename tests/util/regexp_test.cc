/*
 * Checks matching on plain strings and on speech text, where marks and text attributes go with the
 * letters found. A match serves as input and as output: find_and_consume() takes away the input up
 * to the end of the occurrence and sets the captures, so the tests call it repeatedly on one input
 * and look at what is left. The last tests use regexp::Pattern directly and compare translated
 * with untranslated searches, and both with the filter that rules out texts beforehand.
 */
#include "util/regexp.h"

#include <gtest/gtest.h>

#include <random>

#include "tests/testing/speechtext.h"
#include "util/pattern.h"

namespace vxtts {
namespace {

using test::notation;
using test::speechtext;

regexp::options with_options(int32_t bits) {
  regexp::options opts;
  // The whole set is replaced, so 0 also switches off UTF-8, which the default options have on.
  opts.all_options = bits;
  return opts;
}

TEST(Regexp, Tests) {
  const int utf8 = regexp::utf8, bytes = 0, caseless = regexp::utf8 | regexp::caseless;
  // Empty occurrences count: "" is found in "ab" at 0, 1 and 2, and "x*" in "\xC3\xA9xx" at the
  // start, as "xx" and at the end, but not between the two bytes of the first character. A pattern
  // that does not compile, or a text that is not UTF-8 when the option asks for it, gives false
  // and 0 and no exception.
  const struct {
    const char* pattern;
    std::string text;
    int32_t options;
    bool partial, full;
    int count;
  } cases[] = {
      {"a", "banana", utf8, true, false, 3},
      {"abc", "xABC", caseless, true, false, 1},
      {"abc", "ABC", utf8, false, false, 0},
      {"a|ab", "ab", utf8, true, true, 1},  // the whole text decides between alternatives
      {"^.$", "\xC3\xA9", utf8, true, true, 1},
      {"^.$", "\xC3\xA9", bytes, false, false, 0},
      {"^\\w$", "\xC3\xA9", utf8, false, false, 0},  // classes are those of ASCII
      {"a$", "a\n", utf8, true, false, 1},
      {"(ab", "(ab", utf8, false, false, 0},
      {")(", "", utf8, false, false, 0},
      {"a", "a\xFF", utf8, false, false, 0},
      {"a", "a\xFF", bytes, true, false, 1},
      {"", "ab", utf8, true, false, 3},
      {"x*", "\xC3\xA9xx", utf8, true, false, 3},
      {"(?=a\\K)", "aa", utf8, true, false, 2},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(std::string(c.pattern) + " in " + c.text);
    const regexp::options opts = with_options(c.options);
    EXPECT_EQ(partial_match(c.pattern, c.text, opts), c.partial);
    EXPECT_EQ(partial_match(c.pattern, Speechtext(c.text), opts), c.partial);
    EXPECT_EQ(full_match(c.pattern, c.text, opts), c.full);
    EXPECT_EQ(full_match(c.pattern, Speechtext(c.text), opts), c.full);
    EXPECT_EQ(count_matches(c.pattern, c.text, opts), c.count);
  }
}

TEST(Regexp, ConsumedTextIsGone) {
  const Speechtext text = speechtext("12a");
  match input(text);
  const RE digit("^(\\d)");
  match first, second;
  EXPECT_TRUE(digit.find_and_consume(input, first));
  // What is left counts as a text of its own, so '^' matches again in front of the "2".
  EXPECT_TRUE(digit.find_and_consume(input, second));
  EXPECT_EQ(first.str() + second.str(), "12");
  EXPECT_FALSE(digit.find_and_consume(input, first));
  // The "2" before the "a" is consumed, and a look-behind no longer sees it.
  EXPECT_FALSE(RE("(?<=2)a").find_and_consume(input));
  EXPECT_FALSE(RE("(a)").find_and_consume(input, first, second)) << "fewer groups than captures";
  // The failed calls above changed neither the input nor the captures.
  EXPECT_EQ(input.str(), "a");
  EXPECT_EQ(first.str(), "1");
}

TEST(Regexp, CapturesCarryTheirAttributes) {
  const Speechtext ends_in_mark = speechtext("{a}a b<m>");
  // A mark right behind a capture belongs to it when the text ends there. When more text follows,
  // as in goes_on, it stays in the input.
  match input(ends_in_mark), b;
  ASSERT_TRUE(RE("(b)").find_and_consume(input, b));
  EXPECT_EQ(notation(b), "{a}b<m>");
  EXPECT_TRUE(input.empty());
  EXPECT_EQ(notation(input), "{a}");

  const Speechtext goes_on = speechtext("{a}a b<m> c");
  input = match(goes_on);
  ASSERT_TRUE(RE("(b)").find_and_consume(input, b));
  EXPECT_EQ(notation(b), "{a}b");
  EXPECT_EQ(notation(input), "{a}<m> c");

  // A group in a look-ahead lies behind the next one.
  const Speechtext ahead = speechtext("{a}x<m>y{b}z");
  // The two dots skip x and y, so the first group lies at offset 2 and the second at 0. Captures
  // therefore can't be expected to come in the order of the text.
  input = match(ahead);
  match z, x;
  ASSERT_TRUE(RE("(?=..(z))(xy)").find_and_consume(input, z, x));
  EXPECT_EQ(notation(z), "{b}z");
  EXPECT_EQ(notation(x), "{a}x<m>y");

  const Speechtext roles = speechtext("{a:tavriltags:NN,RO}x y");
  input = match(roles);
  match none;
  // (q) takes no part, which gives an empty match without roles. A list given to has_role() asks
  // for all of its roles: RO is there, but "RO,VB" fails for want of VB.
  ASSERT_TRUE(RE("(q)?(y)").find_and_consume(input, none, x));
  EXPECT_TRUE(x.has_role("tavriltags:RO"));
  EXPECT_FALSE(x.has_role("tavriltags:RO,VB"));
  EXPECT_FALSE(none.took_part());
  EXPECT_TRUE(none.empty());
  EXPECT_FALSE(none.has_role("tavriltags:RO"));
}

TEST(Regexp, PartsOfAMatch) {
  const Speechtext text = speechtext("{a}one <m>two<n> three<o>");
  match input(text), two, rest;
  // The copy still covers the text that the search takes out of input.
  const match whole = input;
  ASSERT_TRUE(RE("(two)").find_and_consume(input, two));
  // The mark in front of "two" goes to the part that starts there, so up_to() ends before it.
  EXPECT_EQ(notation(whole.up_to(two)), "{a}one ");
  EXPECT_EQ(notation(whole.starting_from(two)), "{a}<m>two<n> three<o>");
  EXPECT_EQ(notation(input.starting_from(two)), "{a}<m>two<n> three<o>") << "a part that begins before";

  ::testing::internal::CaptureStderr();
  // After the search input begins behind "two", which now lies outside of it. The result has a
  // null start, and the message goes to stderr, captured here to be compared.
  EXPECT_EQ(input.up_to(two).start(), nullptr);
  EXPECT_EQ(two.starting_from(match(std::string_view("elsewhere"))).start(), nullptr);
  EXPECT_EQ(::testing::internal::GetCapturedStderr(),
            "Using up_to with match outside of this match!\n"
            "Using starting_from with match outside of this match!\n");
}

TEST(Regexp, EmptyOccurrencesAreFoundOnce) {
  const Speechtext text = speechtext("a\xC3\xA9");
  match input(text);
  const RE optional("(x?)"), other("(y?)");
  match m;
  // An empty occurrence consumes nothing, so the input has to remember for each pattern where it
  // was found, or the search would stay at 0. It moves on by characters: \xC3\xA9 fills bytes 1
  // and 2, so 3, the end, comes after 1.
  ASSERT_TRUE(optional.find_and_consume(input, m));
  EXPECT_EQ(m.position(), 0);
  ASSERT_TRUE(other.find_and_consume(input, m));
  EXPECT_EQ(m.position(), 0) << "another pattern finds its own";
  ASSERT_TRUE(optional.find_and_consume(input, m));
  EXPECT_EQ(m.position(), 1);
  ASSERT_TRUE(optional.find_and_consume(input, m));
  EXPECT_EQ(m.position(), 3);
  EXPECT_FALSE(optional.find_and_consume(input, m));
}

TEST(Regexp, PatternsThatReadBytesDontBreakOthers) {
  match plain(std::string_view("\xC3\xA9"));
  // \C takes a single byte, and the input then begins inside a character. A pattern that reads
  // UTF-8 has to find nothing there.
  ASSERT_TRUE(RE("\\C").find_and_consume(plain));
  EXPECT_FALSE(RE(".").find_and_consume(plain));

  const Speechtext text("\xC3\xA9");
  match input(text);
  ASSERT_TRUE(RE("\\xC3", with_options(0)).find_and_consume(input));
  EXPECT_FALSE(RE(".").find_and_consume(input));
}

TEST(Regexp, QuotedText) {
  // The length keeps the zero byte and what follows it: 5 + 1 + 1 + 2 = 9 bytes.
  const std::string text("a.b c\0\\\xC3\xA9", 9);
  EXPECT_EQ(quote_meta("a.b c"), "a\\.b c");
  EXPECT_EQ(quote_meta(std::string("\0", 1)), "\\0");
  EXPECT_TRUE(full_match(quote_meta(text), text));
}

TEST(Regexp, LongWordsMatch) {
  const std::string word(200'000, 'a');
  const RE re("^(?:a|b)+$");
  for (int i = 0; i < 50; ++i) re.found_in("ab");  // until it is translated
  EXPECT_TRUE(re.found_in(word));
  // Untranslated, the search may give up, but has to come back.
  RE("^(?:(a)|b|c)+$").found_in(std::string(5'000'000, 'a'));
}

// A pattern finds the same whether it is translated or not, and the filter lets every text pass in which it
// does.
TEST(Regexp, SpeedChangesNoResult) {
  // The fixed seed gives the same patterns and texts in each run, so a failure can be repeated.
  std::mt19937 random(1);
  const auto pick = [&random](const auto& list) { return list[random() % std::size(list)]; };
  const char* const atoms[] = {
      "a",      "b",       "1",         "k",      "\u00E9", ".",      "\\d",           "\\w",       "\\b",
      "^",      "$",       "[ab1]",     "[^a]",   "(a|b)",  "(1?)",   "(?=a)",         "(?!b)",     "\\s",
      "(?<=a)", "(?:ab)",  "(a)(b)",    "(?i:A)", "(?<!1)", "(a|1b)", "(ab|k|\u00E9)", "\\x61",     "[a-k]",
      "[]a]",   "\\x{E9}", "(?=ab)",    "(?i)",   "[\\d-]", "a b",    "(?>a|ab)",      "[K\u00E9]", "[0-2]1",
      "a{2",    "\\1",     "(?|a|(b))", "\\.",
  };
  const char* const quantifiers[] = {"",    "",      "",     "",   "*",  "+",  "?",
                                     "{2}", "{0,1}", "{1,}", "+?", "*?", "++", "|"};
  // The last one is the Kelvin sign, which equals k when case is ignored but takes three bytes
  // instead of one.
  const char* const characters[] = {"a", "b", "A", "1", " ", "k", ".", "{", "\u00E9", "\u00C9", "\u212A"};
  for (int round = 0; round < 5000; ++round) {
    std::string pattern;
    for (int i = random() % 5 + 1; i > 0; --i) pattern.append(pick(atoms)).append(pick(quantifiers));
    const int32_t options = random() % 2 ? regexp::utf8 : regexp::utf8 | regexp::caseless;
    // Two objects are needed, as translate() changes the one it is called on.
    const regexp::Pattern fresh(pattern, options), translated(pattern, options);
    // Pieces put together at random need not compile, for instance "\\1" without a group.
    if (!fresh.error().empty()) continue;
    translated.translate();
    for (int i = 0; i < 4; ++i) {
      std::string text;
      for (int n = random() % 12; n > 0; --n) text += pick(characters);
      const bool not_empty = random() % 2;
      int a[51], b[51];
      const int found = fresh.search(text, 0, not_empty, a, 51, {});
      ASSERT_EQ(translated.search(text, 0, not_empty, b, 51, {}), found) << pattern << " in " << text;
      // found counts pairs of offsets: with 3, a[0] to a[5] are compared, and with 0 or less
      // nothing is, as the arrays then hold no result.
      for (int n = 0; n < 2 * found; ++n) ASSERT_EQ(a[n], b[n]) << pattern << " in " << text;
      if (found > 0) {
        // Only this direction is required. The filter may let a text pass in which nothing is
        // found, but refusing one with an occurrence would lose it.
        ASSERT_TRUE(fresh.may_occur_in(regexp::TextSketch(text))) << pattern << " in " << text;
      }
    }
  }
}

TEST(Regexp, FilterRefusesMostTexts) {
  const regexp::TextSketch text("She said that nothing would ever make her go back to that house again.");
  // The first pattern could begin at the final point, so what must follow has to rule it out. The
  // last consumes just a space, which the text has, so the refusal must come from the digit in its
  // look-behind.
  const char* const patterns[] = {
      "(?<![a-z\u00DF-\u00FF0-9])([0-9,\\.]+) ?(kg|lbs?)",
      "\\b(Mr|Mrs|Dr)\\. [A-Z]",
      "(?i)(january|may) ([12]?\\d)(?![0-9])",
      "[$\u20AC\u00A3]",
      "(?<=\\d) ",
  };
  for (const char* pattern : patterns) {
    EXPECT_FALSE(regexp::Pattern(pattern, regexp::utf8).may_occur_in(text)) << pattern;
  }
}

}  // namespace
}  // namespace vxtts
