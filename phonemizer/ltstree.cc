/*
 * Walks decision trees that are kept as flat arrays of nodes, and converts them to and from bytes.
 * `walk` does the moving, while each kind of tree passes it a visitor that uses a node's value and
 * answers what to compare next. A letter tree collects phonemes all along its path; a stress tree
 * first turns the word into a table of features and stops at the first node that holds an answer.
 * Nodes name each other by index, so their order must survive any change to storing or reading.
 */
#include "phonemizer/ltstree.h"

#include <algorithm>
#include <array>
#include <optional>
#include <stdexcept>

#include "dictdb/serialize.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

constexpr char16_t outside = u'_';  // tested in place of a letter or feature that isn't there

// Numbers of the first features of a kind.
enum Feature { first_letters = 0, last_letters = 10, first_vowels = 20, last_vowels = 25, lengths = 30 };
using Features = std::array<uint16_t, 32>;

// The second group runs backwards from the end: "cat" gives c, a, t from `from_start` and t, a, c
// from `from_end`. Slots beyond a short word stay 0, which `walk` never lets match.
void set_features(Features& features, const std::u16string& letters, size_t from_start, size_t from_end,
                  size_t count) {
  for (size_t i = 0; i < std::min(count, letters.size()); ++i) {
    features[from_start + i] = letters[i];
    features[from_end + i] = letters[letters.size() - 1 - i];
  }
}

// For "banana", slots 0 to 5 hold the letters, 10 to 15 the same reversed, 20 to 22 and 25 to 27
// the three vowels, 30 holds 6 and 31 holds 3. Only the six lower-case letters listed here count
// as vowels.
Features find_features(std::u16string_view word) {
  std::u16string vowels;
  for (const char16_t c : word) {
    if (std::u16string_view(u"aeiouy").find(c) != std::u16string_view::npos) vowels += c;
  }
  Features features{};
  set_features(features, std::u16string(word), first_letters, last_letters, 10);
  set_features(features, vowels, first_vowels, last_vowels, 5);
  features[lengths] = static_cast<uint16_t>(word.size());
  features[lengths + 1] = static_cast<uint16_t>(vowels.size());
  return features;
}

}  // namespace

bool operator==(const LTSNode& a, const LTSNode& b) {
  return a.match == b.match && a.offset == b.offset && a.value == b.value &&
         a.next_if_match == b.next_if_match && a.next_if_no_match == b.next_if_no_match;
}

template <typename Visit>
void LTSNodes::walk(Visit visit) const {
  // A path that visits no node twice takes at most `nodes.size()` steps, so the limit never cuts a
  // proper tree short.
  size_t index = 0;
  // A tree has no way back; damaged data may.
  for (size_t steps = 0; index < nodes.size() && steps < nodes.size(); ++steps) {
    const LTSNode& node = nodes[index];
    const std::optional<char16_t> tested = visit(node);
    if (!tested) return;
    const bool matches = node.match != 0 && node.match == *tested;
    // A negative index becomes a huge one in the cast, which fails the loop's range check and so
    // ends the walk.
    index = static_cast<size_t>(matches ? node.next_if_match : node.next_if_no_match);
  }
}

// `read_nodes` reads the fields in this same order; the two must change together, and stored trees
// with them.
void LTSNodes::serialize(std::string& out) const {
  vxtts::serialize(out, uint64_t{nodes.size()});
  for (const LTSNode& node : nodes) {
    vxtts::serialize(out, node.match);
    for (const int32_t number : {node.offset, node.value, node.next_if_match, node.next_if_no_match})
      vxtts::serialize(out, number);
  }
}

void LTSNodes::read_nodes(const char*& position, const char* end) {
  // Nodes are added one at a time without reserving `count`, so a damaged count runs into the end
  // of the data instead of claiming huge memory.
  for (auto count = deserialize<uint64_t>(position, end); count > 0; --count) {
    LTSNode node;
    node.match = deserialize<uint16_t>(position, end);
    for (int32_t* number : {&node.offset, &node.value, &node.next_if_match, &node.next_if_no_match})
      *number = deserialize<int32_t>(position, end);
    nodes.push_back(node);
  }
}

// The format must take exactly five integers, in the order passed here. The offset is not among
// them.
void LTSNodes::print(const char* format) const {
  int index = 0;
  for (const LTSNode& node : nodes)
    std::fprintf(stderr, format, index++, node.match, node.value, node.next_if_match, node.next_if_no_match);
}

void LTSTree::generate(std::u16string_view word, size_t position, PhonemeList& out) const {
  walk([&](const LTSNode& node) -> std::optional<char16_t> {
    // The value is used before the test, so phonemes are added in the order of the path, from
    // inner nodes as well as from the last.
    if (node.value != no_phoneme && node.value != LTSStressTree::undecided) out.emplace_back(node.value);
    // One comparison covers both ends of the word: at position 0 with offset -1 the sum wraps to
    // the largest size_t, which is not below the size, and `outside` is tested.
    const size_t tested = position + static_cast<size_t>(static_cast<ptrdiff_t>(node.offset));
    return tested < word.size() ? word[tested] : outside;
  });
}

LTSTree LTSTree::deserialize(const char*& position, const char* end) {
  LTSTree tree;
  tree.read_nodes(position, end);
  return tree;
}

void LTSTree::print() const {
  LTSNodes::print(
      "Node: %d\n\tMatch:\t\t%d\n\tGenerate:\t%3d\n\tNext if match:    %5d\n\tNext if no match: %5d\n");
}

int32_t LTSStressTree::stressed_phoneme(std::u16string_view word) const {
  const Features features = find_features(word);
  // Stays -1 if the walk leaves the tree without meeting a decided node.
  int32_t result = -1;
  walk([&](const LTSNode& node) -> std::optional<char16_t> {
    if (node.value != undecided) {
      result = std::max(node.value, -1);
      return std::nullopt;
    }
    // A negative offset turns into a large number here, so it fails the range check like one that
    // is too high.
    const auto feature = static_cast<uint32_t>(node.offset);
    return feature < features.size() ? features[feature] : outside;
  });
  return result;
}

int32_t LTSStressTree::stressed_phoneme(std::string_view word) const {
  std::u16string letters;
  const char* position = word.data();
  const char* const end = position + word.size();
  while (position != end) {
    letters += utf8_decode(position, end);
    if (letters.back() == no_char) throw std::runtime_error("ltstree: Error interpreting multibyte encoding");
  }
  return stressed_phoneme(letters);
}

LTSStressTree LTSStressTree::deserialize(const char*& position, const char* end) {
  LTSStressTree tree;
  tree.read_nodes(position, end);
  return tree;
}

void LTSStressTree::print() const {
  LTSNodes::print(
      "Node: %d\n\tMatch:\t\t%d\n\tStress:\t%d\n\tNext if match:    %5d\n\tNext if no match: %5d\n");
}

}  // namespace vxtts
