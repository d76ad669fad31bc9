// The steps by which a side of a graph rule becomes symbols with a meaning. Each throws RuleError for a rule
// that it can't take.
#pragma once

#include <cstdint>
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

#include "synt/graphrule.h"
#include "synt/rulecompiler/graphrulecompiler.h"

namespace vxtts {

class RuleError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

enum class RuleSide { left, right };

struct RuleSymbol {
  enum Kind {
    SYM_ATTRIBUTE,
    SYM_COMMA,
    SYM_PLUS,
    SYM_PAREN,
    SYM_PHONEME,
    SYM_SET,
    SYM_VARIABLE,
    SYM_RAW,  // not resolved yet, or "|"
    SYM_REGEX,
    SYM_STRESS,
    SYM_DELIMITER,
    SYM_WILDCARD,
    SYM_WORD_BREAK,
  };

  Kind kind = SYM_RAW;
  int32_t value = -1;    // the id of a phoneme or stress mark, or a variable's position in the pattern
  std::string text;      // without the signs around it
  bool literal = false;  // began with an escape
};
using RuleSymbols = std::vector<RuleSymbol>;

// The positions of the variables in a rule's pattern.
using RuleVariables = std::map<std::string, int32_t>;

// Reads the raw symbols up to the closing bracket.
RuleSymbols readSymbolSequence(GraphRuleReader& reader, RuleSide side);

// Finds out what each symbol is. The left side fills the table of variables, the right side uses it.
RuleSymbols resolveRuleSymbols(const PhonemeMap& phonemes, const RuleSymbols& raw, RuleSide side,
                               RuleVariables& variables);

using RuleSymbolRange = std::pair<RuleSymbols::const_iterator, RuleSymbols::const_iterator>;

// What an opening parenthesis encloses.
RuleSymbolRange findClosingParenthesis(RuleSymbols::const_iterator open, RuleSymbols::const_iterator end);
GraphNodeCondition parseNodeCondition(RuleSymbolRange symbols, const PhonemeGraph_symlookup* lookup);

// A rule's left side, compiled, and what the right side needs of it.
struct RulePattern {
  std::vector<GraphNodeCondition> nodes;
  GraphCondition condition;
  std::vector<int32_t> word_starts;  // the first position of each word
};

std::vector<RuleSymbols> splitWordFragments(const RuleSymbols& symbols);
RulePattern compileRulePattern(const RuleSymbols& symbols, const PhonemeGraph_symlookup* lookup);
std::vector<GraphModification> compileOutputPath(const RulePattern& pattern,
                                                 const std::vector<RuleSymbols>& left,
                                                 const std::vector<RuleSymbols>& right);

}  // namespace vxtts
