/*
 * Turns a rule's right side into the path that replaces the match, one word at a time. Each new
 * node names the matched node it is derived from and the changes to make to it. A variable brings
 * its node along, while a phoneme gets one from the range that find_origins works out from its
 * neighbours. Stress marks and syllable boundaries add no node but change those that follow in the
 * same word.
 */
#include <algorithm>
#include <cstdio>

#include "synt/rulecompiler/rulesymbols.h"

namespace vxtts {
namespace {

// The nodes of the left side that one of the right side may come from, counted from the word's first.
struct Origins {
  int32_t first;
  int32_t last;
};

void print(const char* title, const std::vector<Origins>& origins) {
  std::fprintf(stderr, "%s input-output node correspondences within fragment:\n", title);
  for (size_t i = 0; i < origins.size(); ++i)
    std::fprintf(stderr, "%5d: %d..%d\n", static_cast<int>(i), origins[i].first, origins[i].last);
}

// Variables fix where their nodes come from; the others must keep the order.
std::vector<Origins> find_origins(const RuleSymbols& symbols, int32_t word_start, int32_t length) {
  std::vector<Origins> origins;
  for (const RuleSymbol& symbol : symbols) {
    // Variables hold an index into the whole pattern, while origins count from the start of the
    // word.
    const int32_t position = symbol.value - word_start;
    // Marks that make no node get a range too, which keeps the origins at the same indexes as the
    // symbols.
    origins.push_back(symbol.kind == RuleSymbol::SYM_VARIABLE ? Origins{position, position}
                                                              : Origins{0, length - 1});
  }
  print("Initial", origins);
  int32_t limit = length;
  for (auto i = origins.rbegin(); i != origins.rend(); ++i) {
    // No range may end behind the one that follows it. Take "d ?b" in a word of three nodes that
    // starts at index 1, with ?b bound to 2: d begins as 0..2 and ?b as 1..1, so d becomes 0..1.
    // The maximum keeps a range from turning empty, so variables stay where they are even if they
    // swap places.
    if (i->last > limit) i->last = std::max(limit, i->first);
    limit = std::min(limit, i->last);
  }
  limit = 0;
  for (Origins& i : origins) {
    if (i.first < limit) i.first = std::min(limit, i.last);
    limit = std::max(limit, i.first);
  }
  print("Adjusted", origins);
  return origins;
}

void compile_word(const RuleSymbols& symbols, int32_t word_start, int32_t length, bool is_last,
                  std::vector<GraphModification>& path) {
  const std::vector<Origins> origins = find_origins(symbols, word_start, length);
  std::fprintf(stderr, "This word fragment starts at global match index %d\n", word_start);
  int32_t stress = 0;
  bool has_stress = false;
  int32_t syllable_shift = 0;
  const auto split_syllable = [&] {
    // Stress marks come here as well, so a rule of a single word can have neither a stress mark
    // nor a syllable boundary on its right side.
    if (is_last) throw RuleError("Syllable splitting not permitted in last word fragment of match");
    std::fputs("Increment syllable ID for remainder of word fragment\n", stderr);
    ++syllable_shift;
  };
  const auto add_node = [&](GraphModification node) {
    // The shift adds up over the word: behind the first boundary nodes get 1, behind the second 2.
    if (syllable_shift > 0) node.changes.push_back({GraphNodeChange::SHIFT_SYLLABLE, syllable_shift});
    if (has_stress) node.changes.push_back({GraphNodeChange::SET_STRESS, stress});
    path.push_back(std::move(node));
  };
  for (size_t i = 0; i < symbols.size(); ++i) {
    const RuleSymbol& symbol = symbols[i];
    switch (symbol.kind) {
      case RuleSymbol::SYM_PHONEME: {
        // The last node of the range is taken. In the example of "d ?b" this is 1 + 1 = 2, the
        // node of ?b, with its phoneme replaced.
        const int32_t position = origins[i].last + word_start;
        std::fprintf(stderr, "Output sym from match index %d, ph literal %d\n", position, symbol.value);
        add_node({position, {{GraphNodeChange::SET_ID, symbol.value}}});
        break;
      }
      case RuleSymbol::SYM_VARIABLE:
        std::fprintf(stderr, "Output sym from match index %d (variable %s)\n", symbol.value,
                     symbol.text.c_str());
        add_node({symbol.value, {}});
        break;
      case RuleSymbol::SYM_STRESS:
        std::fprintf(stderr, "Force stress %s (%d) until next word or syll delimiter\n", symbol.text.c_str(),
                     symbol.value);
        stress = symbol.value;
        // Kept apart from the value, so that a stress of 0 is written too.
        has_stress = true;
        split_syllable();
        break;
      case RuleSymbol::SYM_DELIMITER:
        if (has_stress) std::fputs("Stress override ends at syllable delimiter\n", stderr);
        has_stress = false;
        split_syllable();
        break;
      default:
        throw RuleError("Unresolved symbol in rule RHS");
    }
  }
}

}  // namespace

// Expects as many words on the right as on the left, and a start in the pattern for each.
std::vector<GraphModification> compileOutputPath(const RulePattern& pattern,
                                                 const std::vector<RuleSymbols>& left,
                                                 const std::vector<RuleSymbols>& right) {
  std::vector<GraphModification> path;
  for (size_t word = 0; word < left.size(); ++word) {
    std::fprintf(stderr, "Matching first word fragment: %d items vs %d items\n",
                 static_cast<int>(left[word].size()), static_cast<int>(right[word].size()));
    // A new node has to be derived from a matched one, and an empty word has none. The reverse is
    // allowed: an empty right word adds nothing to the path.
    if (left[word].empty() && !right[word].empty())
      throw RuleError("Empty LHS and non-empty RHS not permitted in rule");
    const bool is_last = word + 1 == left.size();
    const int32_t start = pattern.word_starts[word];
    // The last word ends before the node behind the match. "a b _ c" has five nodes with word
    // starts 1 and 3, so its words span 1 to 3 and 3 to 4, with lengths 2 and 1.
    const int32_t end =
        is_last ? static_cast<int32_t>(pattern.nodes.size()) - 1 : pattern.word_starts[word + 1];
    std::fprintf(stderr, "LHS word fragment %d match length: %d\n", static_cast<int>(word), end - start);
    compile_word(right[word], start, end - start, is_last, path);
  }
  std::fputs("Graph path modification:\n", stderr);
  for (const GraphModification& node : path) std::fprintf(stderr, "\t%s\n", node.to_string().c_str());
  return path;
}

}  // namespace vxtts
