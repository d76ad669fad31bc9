/*
 * Checks how user lexicons are loaded, saved, checked, sorted and applied to a text. The fixture
 * writes each content to a temporary file, loads it and turns the rules, or the error code, into
 * one string to compare. Rule files have a type, a pattern and a replacement divided by tabs,
 * while word lists are divided by commas and are turned into such rules on loading.
 */
#include "phonemizer/userlexicon.h"

#include <gtest/gtest.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

namespace vxtts {
namespace {

class UserLexiconFile : public testing::Test {
 protected:
  ~UserLexiconFile() override { std::filesystem::remove(path_); }

  // The rules as text, or the error code.
  std::string load(const std::string& content) {
    // The unnamed stream is closed at the end of the statement, so the file is complete before
    // it's loaded. Binary mode keeps line ends such as \r\n as given.
    std::ofstream(path_, std::ios::binary) << content;
    int error = 0;
    const auto lexicon = load_user_lexicon(path_, &error);
    if (!lexicon) return std::to_string(error);
    std::string text;
    for (const auto& rule : lexicon->rules)
      text += rule.type + "|" + rule.pattern + "|" + rule.replacement + ";";
    return text;
  }

  // The name of the running test is part of the path, so the tests of this fixture don't overwrite
  // each other's files.
  const std::string path_ =
      testing::TempDir() + testing::UnitTest::GetInstance()->current_test_info()->name() + ".lex";
};

TEST_F(UserLexiconFile, RuleFiles) {
  // Headings must stand before the first rule, blank lines and notes are skipped, and further tabs
  // belong to the replacement. A type of 99 characters or a replacement of 999 is refused with
  // -23, and a line with too few fields with -24.
  const struct {
    std::string content, rules;
  } cases[] = {
      {"", ""},
      {"##FORMAT:1##\n", ""},
      {"##FORMAT:2##\n", "-21"},
      {"##X-tool##\nX250\ta\tb\r\n\n;note\n", "X250|a|b;"},
      {"X250\ta\tb\n##X-tool##\n", "-25"},
      {"## note ##\n", "-25"},
      {"# note\nX250\tabc\n", "-24"},
      {"X" + std::string(98, '1') + "\ta\tb\n", "-23"},
      {"X1\ta\t" + std::string(999, 'b') + "\n", "-23"},
      {"## note ##\nX1\n", "-24"},
      {"X1\ta\tb\tc\nX2\tlast\tline", "X1|a|b\tc;X2|last|line;"},
  };
  for (const auto& [content, rules] : cases) EXPECT_EQ(load(content), rules) << content;
}

TEST_F(UserLexiconFile, WordLists) {
  // An entry becomes a rule x250, or X250 if it's marked [CI]. The list ends at a blank line once
  // entries have been read, so "after,blank" is not taken. A p in the third column turns the
  // second into a transcription, in which the quote is escaped, and [skip] leaves only a space.
  const struct {
    std::string content, rules;
  } cases[] = {
      {"T.B,\"t.b\",\"t\"\n", "x250|T.B|t.b;"},
      {"\"IBM\",\"<IBM>\",\"a\"\n", "x250|IBM|I B M ;"},
      {"foo,bar[CI],\"\"\nmore,rows\n\nafter,blank\n", "X250|foo|bar;x250|more|rows;"},
      {"(c),[skip]", "x250|\\(c\\)| ;"},
      {"tom,\"t'o\",p\n", "x250|tom|\\{transcription alphabet=x-qz ph='t\\'o':tom\\};"},
  };
  for (const auto& [content, rules] : cases) EXPECT_EQ(load(content), rules) << content;
}

TEST_F(UserLexiconFile, SavedLexiconsReadBack) {
  // 998 characters are the longest replacement seen to pass here, one fewer than the length
  // refused in RuleFiles. The second rule shows that an empty replacement survives too.
  const UserLexicon lexicon{{{"X250", "a" + std::string(900, 'b'), std::string(998, 'c')}, {"r1", "x", ""}}};
  ASSERT_TRUE(save_user_lexicon(lexicon, path_));
  int error = 0;
  const auto read = load_user_lexicon(path_, &error);
  ASSERT_TRUE(read);
  EXPECT_EQ(read->rules[0].replacement, lexicon.rules[0].replacement);
  EXPECT_EQ(read->rules.size(), 2u);
  EXPECT_FALSE(load_user_lexicon(path_ + ".missing", &error));
  EXPECT_EQ(user_lexicon_error_text(error), "File open error");
}

TEST(UserLexicon, RulesRewriteTheText) {
  // X ignores case and x doesn't. Spaces around pattern and replacement are dropped, as is a speak
  // element around the replacement. The rule with \9, a group its pattern doesn't have, changes
  // nothing, yet the rule after it still runs. A rule of unknown type is passed over.
  const struct {
    UserLexicon lexicon;
    const char *text, *result;
  } cases[] = {
      {{{{"x1", " abc ", " xyz "}}}, "abc", "xyz"},
      {{{{"X1", "abc", "x"}}}, "ABC abc", "x x"},
      {{{{"x1", "abc", "x"}}}, "ABC abc", "ABC x"},
      {{{{"r1", "stop", "<speak><break/></speak>"}}}, "stop it", "<break/> it"},
      {{{{"x1", "a", "\\9"}, {"x2", "b", "c"}}}, "a b", "a c"},
      {{{{"Q1", "a", "b"}}}, "a", "a"},
  };
  for (const auto& [lexicon, text, result] : cases) {
    std::string rewritten = text;
    apply_user_lexicon(rewritten, lexicon);
    EXPECT_EQ(rewritten, result) << lexicon.rules[0].pattern;
  }
}

TEST(UserLexicon, ChecksAndOrder) {
  EXPECT_EQ(check_user_lexicon_rules({{{"x1", "a", "b"}}}), "");
  EXPECT_EQ(check_user_lexicon_rules({{{"Q1", "a", "b"}}}), "Dictionary rule of unknown type 'Q'");
  EXPECT_EQ(check_user_lexicon_rules({{{"", "a", "b"}}}), "Dictionary rule of unknown type");
  // Only the beginning is compared, because the rest of the message comes from the regular
  // expression library.
  EXPECT_EQ(check_user_lexicon_rules({{{"x1", "(a", "b"}}}).rfind("Error compiling regular expression: ", 0),
            0u);
  UserLexicon lexicon{{{"x250", "1", ""}, {"x10", "2", ""}, {"X250", "3", ""}}};
  sort_user_lexicon_rules(lexicon);
  // x10 comes first by its number. x250 and X250 have the same number and keep their order,
  // whatever the case of the letter.
  EXPECT_EQ(lexicon.rules[0].pattern + lexicon.rules[1].pattern + lexicon.rules[2].pattern, "213");
}

}  // namespace
}  // namespace vxtts
