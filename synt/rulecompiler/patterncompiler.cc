/*
 * Builds the pattern for a rule's left side: a condition for each node, and one on how nodes lie
 * together in words, syllables and between breaks. Node 0 stands before the match and another node
 * behind it, so matched nodes count from 1. One pass over the symbols appends the nodes, and the
 * other conditions refer to them by index. Marks between nodes use last() + 1 for a node that is
 * yet to be added.
 */
#include <algorithm>
#include <array>
#include <cstdio>
#include <numeric>

#include "synt/rulecompiler/rulesymbols.h"

namespace vxtts {
namespace {

// The index in this list is the level, so "weak" is 3.
constexpr std::array<std::string_view, 7> break_levels = {"none",   "no-liaison", "x-weak",  "weak",
                                                          "medium", "strong",     "x-strong"};

class PatternCompiler {
 public:
  explicit PatternCompiler(const PhonemeGraph_symlookup* lookup) : lookup_(lookup) {}

  RulePattern compile(const RuleSymbols& symbols) {
    // The nodes before and behind the match.
    nodes_.emplace_back();
    for (auto symbol = symbols.begin(); symbol != symbols.end(); ++symbol) add(symbol, symbols.end());
    // A stress mark waits for the node behind it, and here none came.
    if (!stresses_.empty()) throw RuleError("Phoneme condition without matched phoneme");
    // Closes the spans that are still open. The node behind the match is added only afterwards, or
    // last() would take it into them.
    end_break_span();
    end_syllable();
    nodes_.emplace_back();
    // Has to run before the nodes and conditions are moved out.
    print();
    GraphCondition condition =
        conditions_.size() == 1 ? conditions_[0] : GraphCondition::make_and(std::move(conditions_));
    return {std::move(nodes_), std::move(condition), std::move(word_starts_)};
  }

 private:
  // Takes the iterator by reference, because a parenthesis uses up several symbols and moves it to
  // the closing one.
  void add(RuleSymbols::const_iterator& symbol, RuleSymbols::const_iterator end) {
    switch (symbol->kind) {
      case RuleSymbol::SYM_PHONEME:
        return add_node(GraphNodeCondition::NC_ID, symbol->value, "");
      case RuleSymbol::SYM_SET:
        std::fprintf(stderr, "PH SET \"%s\"\n", symbol->text.c_str());
        if (lookup_ && lookup_->symbol_type(symbol->text) != "phonememap")
          throw RuleError("Matching phone set that does not exist: " + symbol->text);
        return add_node(GraphNodeCondition::NC_ID_IN_SET, 0, symbol->text);
      case RuleSymbol::SYM_VARIABLE:
      case RuleSymbol::SYM_WILDCARD:
        // An "and" without operands asks nothing of the node.
        return add_node(GraphNodeCondition::NC_AND, 0, "");
      case RuleSymbol::SYM_STRESS:
      case RuleSymbol::SYM_DELIMITER:
        std::fprintf(stderr, "NOT SAME SYLLABLE: %d, %d\n", last(), last() + 1);
        // Holds for the nodes on both sides of the mark. At the start of a rule these are node 0
        // and the first one matched; a boundary at the end concerns the last one matched and the
        // node behind it.
        conditions_.push_back(GraphCondition::make_same_syll({last(), last() + 1}));
        conditions_.back().negated = true;
        if (symbol->kind == RuleSymbol::SYM_STRESS) {
          stresses_.emplace_back().kind = GraphNodeCondition::NC_STRESS;
          stresses_.back().value = symbol->value;
        }
        return;
      case RuleSymbol::SYM_WORD_BREAK:
        return end_word();
      case RuleSymbol::SYM_COMMA:
      case RuleSymbol::SYM_PLUS:
        throw RuleError("Logical operator not permitted outside of condition");
      case RuleSymbol::SYM_PAREN:
        try {
          const RuleSymbolRange inner = findClosingParenthesis(symbol, end);
          // The node has been added already, so the condition is joined to what it asks for so
          // far. The rest of the rule goes on behind the closing parenthesis.
          nodes_.back() =
              GraphNodeCondition::make_and({std::move(nodes_.back()), parseNodeCondition(inner, lookup_)});
          symbol = inner.second;
        } catch (const RuleError& error) {
          throw RuleError(std::string("Node condition error: ") + error.what());
        }
        return;
      case RuleSymbol::SYM_ATTRIBUTE:
        return add_attribute(symbol->text);
      default:
        throw RuleError("Rule left-hand item couldn't be handled (unsupported type)");
    }
  }

  void add_node(GraphNodeCondition::Kind kind, int32_t value, std::string text) {
    GraphNodeCondition node;
    node.kind = kind;
    node.value = value;
    node.text = std::move(text);
    // Joins the waiting stress with the node's own condition, so a stressed a becomes and(stress,
    // a). Clearing the list keeps the stress from reaching later nodes.
    if (!stresses_.empty()) {
      stresses_.push_back(std::move(node));
      node = GraphNodeCondition::make_and(std::move(stresses_));
      stresses_.clear();
    }
    nodes_.push_back(std::move(node));
  }

  void end_word() {
    if (!stresses_.empty()) throw RuleError("Attempting to apply phoneme condition across word limit");
    // A word of one node needs no condition to hold it together. "a b _ c" asks for 1 and 2 in the
    // same word and for 2 and 3 in different ones, and the next word starts at 3.
    if (word_starts_.back() < last()) {
      std::fprintf(stderr, "SAME WORD: %d-%d\n", word_starts_.back(), last());
      conditions_.push_back(GraphCondition::make_same_word(positions_from(word_starts_.back())));
    }
    std::fprintf(stderr, "NOT SAME WORD: %d, %d\n", last(), last() + 1);
    conditions_.push_back(GraphCondition::make_same_word({last(), last() + 1}));
    conditions_.back().negated = true;
    word_starts_.push_back(last() + 1);
  }

  void add_attribute(const std::string& text) {
    const size_t colon = text.find(':');
    const std::string name = text.substr(0, colon);
    if (name == "max-break") {
      // Without a colon the whole text is looked up, which is no level's name and so ends in the
      // error below.
      const std::string value = colon == text.npos ? text : text.substr(colon + 1);
      const auto level = std::find(break_levels.begin(), break_levels.end(), value);
      if (level == break_levels.end()) throw RuleError("Unknown name in max-break attribute condition");
      end_break_span();
      // The new span starts at the node where the old one ended, so the gap behind that node has
      // the new level. "a _ b <max-break:weak> _ c" gives level 0 from 1 to 2 and level 3 from 2
      // to 3.
      break_start_ = last();
      break_level_ = static_cast<int32_t>(level - break_levels.begin());
    } else if (name == "same-syll") {
      syllable_start_ = last() + 1;
    } else if (name == "same-syll-end") {
      if (syllable_start_ < 0) throw RuleError("same-syll-end without preceding same-syll-start");
      end_syllable();
    } else {
      throw RuleError("This attribute condition not allowed outside of condition parenthesis");
    }
  }

  void end_break_span() {
    // A span of one node has no gap that a break could fall into.
    if (last() > break_start_)
      conditions_.push_back(GraphCondition::make_max_pros_break(break_level_, break_start_, last()));
  }

  void end_syllable() {
    // Fewer than two nodes are in one syllable anyway. The start is reset in either case, so a
    // second end without a new start is an error.
    if (syllable_start_ >= 0 && last() > syllable_start_)
      conditions_.push_back(GraphCondition::make_same_syll(positions_from(syllable_start_)));
    syllable_start_ = -1;
  }

  int32_t last() const { return static_cast<int32_t>(nodes_.size()) - 1; }
  std::vector<int32_t> positions_from(int32_t first) const {
    std::vector<int32_t> positions(last() - first + 1);
    std::iota(positions.begin(), positions.end(), first);
    return positions;
  }

  void print() const {
    std::fputs("Node conditions:\n", stderr);
    for (const GraphNodeCondition& node : nodes_) std::fprintf(stderr, "   %s\n", node.to_string().c_str());
    std::fprintf(stderr, "Implicit word conditions:%s\n", conditions_.empty() ? " none" : "");
    for (const GraphCondition& condition : conditions_)
      std::fprintf(stderr, "   %s\n", condition.to_string().c_str());
  }

  const PhonemeGraph_symlookup* const lookup_;
  std::vector<GraphNodeCondition> nodes_;
  std::vector<GraphCondition> conditions_;
  // The index of each word's first node. The first word starts behind node 0.
  std::vector<int32_t> word_starts_{1};
  std::vector<GraphNodeCondition> stresses_;  // of the next node
  int32_t syllable_start_ = -1;
  // Until a max-break comes, level 0 ("none") applies from the first matched node on.
  int32_t break_start_ = 1;
  int32_t break_level_ = 0;
};

}  // namespace

RulePattern compileRulePattern(const RuleSymbols& symbols, const PhonemeGraph_symlookup* lookup) {
  return PatternCompiler(lookup).compile(symbols);
}

}  // namespace vxtts
