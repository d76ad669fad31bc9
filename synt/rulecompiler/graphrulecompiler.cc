/*
 * Reads a block of rules character by character and compiles each rule as soon as its right side
 * is complete. The left side is resolved first because it binds the variables that the right side
 * uses. It then becomes a pattern of nodes, and the right side a path that refers to these nodes
 * by index. A RuleError from any of these steps ends the block and comes out of readGraphRuleBlock
 * as text.
 */
#include "synt/rulecompiler/graphrulecompiler.h"

#include "synt/rulecompiler/rulesymbols.h"
#include "synt/rulecompiler/ruletext.h"

namespace vxtts {
namespace {

int32_t operator_code(char16_t c) {
  return c == '+'   ? GraphTransformationPart::OP_ADD
         : c == '?' ? GraphTransformationPart::OP_OPTIONAL
                    : GraphTransformationPart::OP_REPLACE;
}

GraphTransformationPart compileGraphRule(const GraphRuleReader& reader, int32_t op,
                                         const RuleSymbols& raw_left, const RuleSymbols& raw_right) {
  RuleVariables variables;
  const RuleSymbols left = resolveRuleSymbols(reader.phonemes, raw_left, RuleSide::left, variables);
  std::fputs(variables.empty() ? "No bound variables\n" : "Bound variables:\n", stderr);
  for (const auto& [name, position] : variables)
    std::fprintf(stderr, "\t%-20s  %d\n", name.c_str(), position);
  const RuleSymbols right = resolveRuleSymbols(reader.phonemes, raw_right, RuleSide::right, variables);

  const std::vector<RuleSymbols> left_words = splitWordFragments(left);
  const std::vector<RuleSymbols> right_words = splitWordFragments(right);
  std::fprintf(stderr, "Word fragments: LHS: %d, RHS: %d\n", static_cast<int>(left_words.size()),
               static_cast<int>(right_words.size()));
  // compileOutputPath pairs the fragments by index, so both sides need the same number. "[a _ b]
  // -> [c]" has two against one and is refused.
  if (left_words.size() != right_words.size()) throw RuleError("Word delimiters do not match up in rule");

  RulePattern pattern = compileRulePattern(left, reader.lookup);
  // Has to come before the nodes are moved out of the pattern, because their number tells where
  // the last word ends.
  std::vector<GraphModification> path = compileOutputPath(pattern, left_words, right_words);
  return {std::move(pattern.nodes), std::move(pattern.condition), op, std::move(path)};
}

void read_block(GraphRuleReader& reader) {
  // What was read last, which decides the characters that may follow. Comments and white space are
  // accepted in each state.
  enum { before_block, between_rules, behind_left_side, behind_operator } state = before_block;
  RuleSymbols left;
  int32_t op = 0;
  while (true) {
    const char16_t c = read_rule_char(reader.file, reader.line);
    if (c == '#') {
      skip_rule_comment(reader.file, reader.line);
    } else if (state == before_block && c == '{') {
      state = between_rules;
    } else if (state == between_rules && c == '}') {
      return;
    } else if (state == between_rules && c == '[') {
      left = readSymbolSequence(reader, RuleSide::left);
      state = behind_left_side;
    } else if (state == behind_left_side && (c == '+' || c == '-' || c == '?')) {
      // The ">" must follow at once: "- >" is an error.
      if (utf8_getc(reader.file) != '>') throw RuleError("Error reading operator");
      std::fprintf(stderr, "Operator %c>\n", static_cast<char>(c));
      op = operator_code(c);
      state = behind_operator;
    } else if (state == behind_operator && c == '[') {
      const RuleSymbols right = readSymbolSequence(reader, RuleSide::right);
      std::fputs("END OF RULE?\n", stderr);
      reader.rules.push_back(compileGraphRule(reader, op, left, right));
      state = between_rules;
    } else if (c == no_char) {
      throw RuleError("Unexpected EOF");
    } else if (!is_space(c)) {
      if (c > ' ' && c <= '~') throw RuleError(std::string("Unexpected character ") + static_cast<char>(c));
      throw RuleError("Unexpected wide character");
    }
  }
}

}  // namespace

std::vector<RuleSymbols> splitWordFragments(const RuleSymbols& symbols) {
  // There is one fragment from the start, so no symbols give one empty fragment, and "_ a" gives
  // two of which the first is empty.
  std::vector<RuleSymbols> words(1);
  for (const RuleSymbol& symbol : symbols) {
    if (symbol.kind == RuleSymbol::SYM_WORD_BREAK) {
      words.emplace_back();
    } else {
      words.back().push_back(symbol);
    }
  }
  return words;
}

std::string readGraphRuleBlock(GraphRuleReader& reader) {
  try {
    read_block(reader);
    return "";
  } catch (const RuleError& error) {
    // Rules that were compiled before the error stay in reader.rules.
    return error.what();
  }
}

}  // namespace vxtts
