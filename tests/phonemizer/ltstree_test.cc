/*
 * Checks the decision trees that turn letters into phonemes and choose the stressed phoneme of a
 * word. Trees are parsed from short texts through a temporary file, then walked for sample words.
 * Further tests pass a tree through its binary form, walk nodes with broken links, and compare the
 * messages for malformed texts.
 */
#include "phonemizer/ltstree.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <memory>
#include <stdexcept>

namespace vxtts {
namespace {

using File = std::unique_ptr<std::FILE, int (*)(std::FILE*)>;

// The file is rewound because reading starts where writing stopped. It closes itself when the
// returned pointer goes, which in the callers below is after the tree has been read.
File open(const std::string& text) {
  File file(std::tmpfile(), std::fclose);
  std::fputs(text.c_str(), file.get());
  std::rewind(file.get());
  return file;
}
LTSTree letter_tree(const std::string& text) {
  return LTSTree::read(open(text).get(), PhonemeMap());
}
LTSStressTree stress_tree(const std::string& text) {
  return LTSStressTree::read(open(text).get());
}

std::string generate(const LTSTree& tree, std::u16string_view word, size_t position) {
  PhonemeList phonemes;
  tree.generate(word, position, phonemes);
  return PhonemeMap().phonemes_to_text(phonemes);
}

TEST(LetterTree, ReadsItsLetterInItsContext) {
  // A node holds a test, then the branch for a match and the one for the rest. Offset 5 looks at
  // the next letter: c before h gives 110 111, before e 112, at the end of the word ("_") nothing,
  // and otherwise 113. The "x" beside 112 is no phoneme id and adds nothing.
  const LTSTree tree = letter_tree("{5 {^h$}} {110_111} {{5 {^e$}} {112 x} {{5 {^_$}} {eps} {113}}}}");
  EXPECT_EQ(generate(tree, u"chance", 0), "110 111");
  EXPECT_EQ(generate(tree, u"chance", 4), "112");
  EXPECT_EQ(generate(tree, u"sac", 2), "");
  EXPECT_EQ(generate(tree, u"cat", 0), "113");
  EXPECT_EQ(generate(letter_tree("120}"), u"", 7), "120");

  std::string record;
  tree.serialize(record);
  const char* position = record.data();
  EXPECT_EQ(LTSTree::deserialize(position, record.data() + record.size()).nodes, tree.nodes);
  // Each record that is cut short must be refused. The position is set anew in each round because
  // deserialize() takes it by name and may move it.
  for (size_t size = 0; size < record.size(); ++size) {
    position = record.data();
    EXPECT_THROW(LTSTree::deserialize(position, record.data() + size), std::exception);
  }
}

TEST(LetterTree, DamagedNodesEndTheWalk) {
  LTSTree tree;
  // The first node leads back to itself, and the second has links outside the list. The walk must
  // still end: the loop gives 120 twice in this tree of two nodes. Once the first node leads to
  // the second, each value comes out once and the link 7 ends the walk.
  tree.nodes = {{u'a', 0, 120, 0, 0}, {u'a', 0, 121, 7, -5}};
  EXPECT_EQ(generate(tree, u"a", 0), "120 120");
  tree.nodes[0].next_if_match = 1;
  EXPECT_EQ(generate(tree, u"a", 0), "120 121");
}

TEST(StressTree, TestsLettersVowelsAndLengths) {
  // Words of five letters: 4; else words that end in "n": 2; whose first vowel is "a": 1; others: none.
  const LTSStressTree tree = stress_tree("{30 {^5$}} {4} {10 {^n$}} {2} {20 {^a$}} {1} {-1}}}}");
  // The tests run in the order of the tree: "salon" ends in n, but its five letters are tested
  // first and give 4. In "bé" the first vowel isn't a plain a, so it gives -1, as does the empty
  // word.
  const std::pair<const char*, int> cases[] = {{"hotel", 4}, {"salon", 4}, {"een", 2},
                                               {"bar", 1},   {"bé", -1},   {"", -1}};
  for (const auto& [word, stressed] : cases)
    EXPECT_EQ(tree.stressed_phoneme(std::string_view(word)), stressed) << word;
  EXPECT_THROW(tree.stressed_phoneme("b\xFF"), std::runtime_error);
}

TEST(TreeReader, SaysWhatItExpected) {
  // Each text breaks off or goes wrong at a different point of the grammar, and the message must
  // name that point. In the second one both branches are complete and just the closing brace is
  // lacking.
  const std::pair<const char*, const char*> letter_trees[] = {
      {"{5 (^h$}}", "Expected \" {\" after match offset, found \" (\"\n"},
      {"{5 {^h$}} {110} {120}", "Expected \"}\" at end of conditional, found <EOF>\n"},
      {"{5 {^h$} ", "Expected \"} {\" between conditional and 'then' case, found \" \"\n"},
      {"110", "ltstree: Encountered <EOF> in leaf"},
  };
  for (const auto& [text, message] : letter_trees)
    EXPECT_THAT([text = text] { letter_tree(text); }, testing::ThrowsMessage<std::runtime_error>(message));
  const std::pair<const char*, const char*> stress_trees[] = {
      {"}", "ltstree: Empty expression"},
      {"3x", "ltstree: Expected integer or space or '{', found 'x'"},
      {"3", "ltstree: Expected integer or space or '{', found <EOF>\n"},
      {"31 {^12", "ltstree: Encountered <EOF> in numeric match"},
  };
  for (const auto& [text, message] : stress_trees)
    EXPECT_THAT([text = text] { stress_tree(text); }, testing::ThrowsMessage<std::runtime_error>(message));

  // Opens 100000 branches inside each other. A parser that calls itself for each branch could use
  // up the stack here, so the depth has to end in an exception.
  std::string deep;
  for (int i = 0; i < 100000; ++i) deep += "{5 {^h$}} {";
  EXPECT_THROW(letter_tree(deep), std::runtime_error);
}

}  // namespace
}  // namespace vxtts
