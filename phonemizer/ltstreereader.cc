// The text form of decision trees.
#include <cerrno>
#include <cstring>
#include <optional>
#include <stdexcept>

#include "phonemizer/ltstree.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

// Being negative, it ends a walk. It also fills a conditional's links until its branches have been
// read.
constexpr int32_t stop = -1;
// Each level of nesting is a level of recursion, so this bounds the use of the call stack.
constexpr int deepest = 1000;  // the nesting that a tree may have

// Reads conditionals, whose shape both kinds of trees share.
class TreeReader {
 public:
  TreeReader(std::FILE* file, std::vector<LTSNode>& nodes) : file_(file), nodes_(nodes) {}

 protected:
  // Reads exactly this text.
  void expect(const char* text, const char* context) {
    // Characters are consumed as they are compared, the wrong one included. Where "} {" is wanted
    // and the file has "}x", the message says that "}x" was found.
    const std::string expected = std::string("Expected \"") + text + "\" " + context + ", found ";
    std::string found;
    for (const char* wanted = text; *wanted; ++wanted) {
      const int c = std::getc(file_);
      if (c == EOF) fail(expected + (found.empty() ? "<EOF>\n" : "\"" + found + "\"<EOF>\n"));
      found += static_cast<char>(c);
      if (c != *wanted) fail(expected + "\"" + found + "\"\n");
    }
  }

  [[noreturn]] static void fail(const std::string& message) {
    constexpr size_t longest = 127;
    throw std::runtime_error(message.substr(0, longest));
  }

  // "^a$}"
  uint16_t read_letter() {
    // The letter is taken before any "$" is looked for, so "^$$}" matches a dollar sign. One extra
    // character is tolerated: "^ab$}" gives a with a message, and "^abc$}" fails.
    expect("^", "at start of match");
    const char16_t letter = read_character();
    const char16_t next = read_character();
    if (next == u'$') {
      expect("}", "after match");
    } else {
      std::fprintf(stderr, "Skipped extra char '%2.2x' in match %2.2x %2.2x\n", next, letter, next);
      expect("$}", "at end of match");
    }
    return letter;
  }

  // "} {then} {else}}"
  template <typename ReadNode>
  int32_t read_branches(uint16_t match, int32_t offset, int32_t value, ReadNode read_node) {
    if (++depth_ > deepest) fail("ltstree: Tree too deep");
    // The node is added before its branches, which puts the root at index 0. For "{4 {^a$}} {A}
    // {B}}", with A and B one known phoneme each, the test is node 0, A is node 1 and B is node 2.
    const int32_t index = add({match, offset, value, stop, stop});
    expect("} {", "between conditional and 'then' case");
    const int32_t then_index = read_node();
    expect(" {", "between 'then' and 'else' cases of conditional");
    const int32_t else_index = read_node();
    expect("}", "at end of conditional");
    // The links can be set only now that the branches are read. The node is reached by index
    // because adding the branches may have moved the vector's contents.
    nodes_[index].next_if_match = then_index;
    nodes_[index].next_if_no_match = else_index;
    --depth_;
    return index;
  }

  // Answers the index of the new node, for use in links.
  int32_t add(const LTSNode& node) {
    nodes_.push_back(node);
    return static_cast<int32_t>(nodes_.size()) - 1;
  }

  std::FILE* const file_;
  std::vector<LTSNode>& nodes_;

 private:
  char16_t read_character() {
    const char16_t c = utf8_getc(file_);
    if (c == no_char)
      throw std::runtime_error(std::string("ltstree: Error reading match: ") + std::strerror(errno));
    return c;
  }

  int depth_ = 0;
};

class LetterTreeReader : TreeReader {
 public:
  LetterTreeReader(std::FILE* file, const PhonemeMap& phonemes, std::vector<LTSNode>& nodes)
      : TreeReader(file, nodes), phonemes_(phonemes) {}

  int32_t read_node() {
    const int c = std::getc(file_);
    // The brace that opens a branch has been consumed by `read_branches`, so a brace here starts a
    // nested conditional, and anything else is the first character of a leaf.
    if (c != '{') return read_leaf(c);
    const int place = std::getc(file_);
    expect(" {", "after match offset");
    const uint16_t letter = read_letter();
    // The place is a single character: "3" gives -1, the letter before, and "6" gives 2. The node
    // itself adds no phoneme.
    return read_branches(letter, place - '4', LTSTree::no_phoneme, [this] { return read_node(); });
  }

 private:
  static constexpr uint16_t always = 0xFFFF;

  int32_t read_leaf(int c) {
    constexpr size_t longest = 999;
    std::string text;
    for (; c != '}'; c = std::getc(file_)) {
      if (c == EOF) fail("ltstree: Encountered <EOF> in leaf");
      if (text.size() == longest) fail("ltstree: Leaf too long");
      // An underscore separates symbols just as a space does, so "a_b}" is read as two.
      text += c == '_' ? ' ' : static_cast<char>(c);
    }
    const auto first = static_cast<int32_t>(nodes_.size());
    for (const std::string& symbol : split_at(' ', text)) {
      if (symbol.empty() || symbol == "eps") continue;
      const std::vector<int32_t> ids = phonemes_.symbol_to_ids(symbol);
      // Symbols that the alphabet does not know, or that stand for several phonemes, are left out
      // without a message.
      if (ids.size() != 1 || ids[0] == unknown_symbol) continue;
      const int32_t index = add({always, -1, ids[0], stop, stop});
      // A leaf with several phonemes is a chain of nodes. Nothing else is added in between, so the
      // previous one is at `index - 1`; both its links lead here, which makes the outcome of its
      // test irrelevant.
      if (index != first) nodes_[index - 1].next_if_match = nodes_[index - 1].next_if_no_match = index;
    }
    // Without a node of its own, an empty leaf would answer the index of whatever node is added
    // next, and the walk would go on into another branch.
    if (static_cast<size_t>(first) == nodes_.size()) add({always, -1, LTSTree::no_phoneme, stop, stop});
    return first;
  }

  const PhonemeMap& phonemes_;
};

// Reads trees whose leaves are numbers. "{30 {^5$}} {1} {2}}" answers phoneme 1 for a word of five
// letters and 2 for any other.
class StressTreeReader : TreeReader {
 public:
  using TreeReader::TreeReader;

  int32_t read_node() {
    std::string digits;
    // Opening braces are skipped, because the root and nested conditionals bring one of their own,
    // while a branch that is a leaf has had its brace consumed already.
    int c = std::getc(file_);
    while (c == '{') c = std::getc(file_);
    for (; (c == '-' && digits.empty()) || is_ascii_digit(static_cast<char>(c)); c = std::getc(file_)) {
      add_digit(digits, c);
    }
    // Whether the number is an answer or a feature shows only in the character after it: "}" ends
    // a leaf, a space leads on to a match.
    const int32_t number = to_int(digits);
    if (c == '}') {
      if (digits.empty()) fail("ltstree: Empty expression");
      return add({0, 0, number, stop, stop});
    }
    if (c == EOF) fail("ltstree: Expected integer or space or '{', found <EOF>\n");
    if (c != ' ')
      fail(std::string("ltstree: Expected integer or space or '{', found '") + static_cast<char>(c) + "'");
    expect("{", "after field number for conditional");
    // Features up to this one hold letters; those above hold counts and are matched with a number.
    constexpr int32_t last_letter_feature = 29;
    const uint16_t match = number > last_letter_feature ? read_number() : read_letter();
    return read_branches(match, number, LTSStressTree::undecided, [this] { return read_node(); });
  }

 private:
  // Bounds the text that `to_int` is given; a minus sign counts towards the limit.
  static void add_digit(std::string& digits, int c) {
    constexpr size_t longest = 19;
    if (digits.size() == longest) fail("ltstree: Number too long");
    digits += static_cast<char>(c);
  }

  // "^12$}"
  uint16_t read_number() {
    expect("^", "at start of numeric match");
    std::string digits;
    // A "$" ends the match only after a digit. In "^$5$}" the first one is reported and skipped,
    // and the result is 5.
    for (int c = std::getc(file_); c != '$' || digits.empty(); c = std::getc(file_)) {
      if (c == EOF) fail("ltstree: Encountered <EOF> in numeric match");
      if (is_ascii_digit(static_cast<char>(c))) {
        add_digit(digits, c);
      } else {
        std::fprintf(stderr, "Encountered unexpected character '%c' in integer match\n", c);
      }
    }
    expect("}", "after numeric match");
    return static_cast<uint16_t>(to_int(digits));
  }
};

}  // namespace

LTSTree LTSTree::read(std::FILE* file, const PhonemeMap& phonemes) {
  LTSTree tree;
  // The returned index can be ignored, as the root is the first node added. Reading stops right
  // after the tree's closing brace, so the file is left at whatever follows.
  LetterTreeReader(file, phonemes, tree.nodes).read_node();
  return tree;
}

LTSStressTree LTSStressTree::read(std::FILE* file) {
  LTSStressTree tree;
  StressTreeReader(file, tree.nodes).read_node();
  return tree;
}

}  // namespace vxtts
