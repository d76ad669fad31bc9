/*
 * Turns the symbols between a node's parentheses into a tree of conditions. A ConditionParser
 * handles one level: it collects operands joined by a single kind of operator and gives a nested
 * parenthesis to a new parser. `expects_operand_` alternates between operand and operator and so
 * reveals misplaced symbols. Errors are thrown as RuleError, and those raised through fail() also
 * name the item read before.
 */
#include <cstdio>

#include "synt/rulecompiler/rulesymbols.h"

namespace vxtts {
namespace {

// Parentheses within parentheses. Rules have a few.
constexpr int deepest_nesting = 50;

GraphNodeCondition make_condition(GraphNodeCondition::Kind kind, int32_t value = 0, std::string text = "") {
  GraphNodeCondition condition;
  condition.kind = kind;
  condition.value = value;
  condition.text = std::move(text);
  return condition;
}

GraphNodeCondition parse_flag(GraphNodeCondition::Kind kind, const std::string& name, bool has_value,
                              const std::string& value) {
  GraphNodeCondition condition = make_condition(kind);
  if (has_value && value != "y" && value != "n")
    throw RuleError("Invalid value for attribute condition \"" + name + "\"");
  // A flag without a value counts like "y"; only "n" negates it.
  condition.negated = value == "n";
  return condition;
}

// Reads "!name:value".
GraphNodeCondition parse_attribute(std::string text) {
  // The number of leading "!". If there is nothing else, the search finds no position and the size
  // takes its place; the name is then empty and refused as unsupported.
  const size_t start = std::min(text.find_first_not_of('!'), text.size());
  text.erase(0, start);
  const size_t colon = text.find(':');
  const bool has_value = colon != text.npos;
  const std::string name = text.substr(0, colon);
  std::string value = has_value ? text.substr(colon + 1) : "";
  const auto need_value = [&](const char* written) {
    if (!has_value) throw RuleError(std::string("Condition \"") + written + "\" must have a value");
  };

  // Stays as constructed for "true".
  GraphNodeCondition condition;
  if (name == "false") {
    condition = GraphNodeCondition::make_true(false);
  } else if (name == "func") {
    condition = parse_flag(GraphNodeCondition::NC_FUNC, name, has_value, value);
  } else if (name == "lang") {
    need_value("lang:");
    condition = make_condition(GraphNodeCondition::NC_LANG, 0, value);
  } else if (name == "spell") {
    condition = parse_flag(GraphNodeCondition::NC_SPELLOUT, name, has_value, value);
  } else if (name == "pos") {
    need_value("pos:");
    // Puts a slash on both sides, so "NN", "/NN" and "NN/" all become "/NN/".
    if (value.empty() || value.front() != '/') value.insert(0, "/");
    if (value.back() != '/') value += '/';
    condition = make_condition(GraphNodeCondition::NC_HAS_POS, 0, value);
  } else if (name == "voiceparm") {
    need_value("voiceparm");
    condition = make_condition(GraphNodeCondition::NC_VOICEPARM, 0, value);
  } else if (name != "true") {
    throw RuleError("Unsupported phoneme attribute condition \"" + name + "\"");
  }
  // An even number of "!" cancels out. The marks combine with a negation that is already there:
  // "!func:n" is negated twice and asks the same as "func".
  condition.negated ^= start % 2 != 0;
  return condition;
}

// Operands that are joined by one kind of operator.
class ConditionParser {
 public:
  ConditionParser(const PhonemeGraph_symlookup* lookup, int depth) : lookup_(lookup), depth_(depth) {}

  // One call per parser, since the operands and the operator stay in the members.
  GraphNodeCondition parse(RuleSymbolRange symbols) {
    const auto [first, end] = symbols;
    for (auto symbol = first; symbol != end; ++symbol) {
      switch (symbol->kind) {
        case RuleSymbol::SYM_STRESS: {
          expect_operand("stress literal");
          add(make_condition(GraphNodeCondition::NC_STRESS, symbol->value));
          // A phoneme right behind a stress mark needs no operator between them. Both are taken
          // here, and the loop goes on behind the phoneme.
          const auto next = symbol + 1;
          if (next != end && next->kind == RuleSymbol::SYM_PHONEME) {
            add(make_condition(GraphNodeCondition::NC_ID, next->value));
            // Of the operands of an "or", the two are one.
            if (operator_ != RuleSymbol::SYM_COMMA) {
              // Replaces the two operands just added by their "and". For b + stressed a, the list
              // [b, stress, a] becomes [b, and(stress, a)]; left flat, the "or" would accept the
              // stress alone. A pair at the start is joined as well, because the operator is not
              // known yet.
              std::vector<GraphNodeCondition> both(operands_.end() - 2, operands_.end());
              operands_.resize(operands_.size() - 2);
              add(GraphNodeCondition::make_and(std::move(both)));
            }
            symbol = next;
          }
          break;
        }
        case RuleSymbol::SYM_REGEX:
          expect_operand("regular expression");
          std::fprintf(stderr, "Cond ORTHO_REGEX /%s/\n", symbol->text.c_str());
          add(make_condition(GraphNodeCondition::NC_ORTHO_REGEX, 0, symbol->text));
          break;
        case RuleSymbol::SYM_SET:
          expect_operand("phoneme set reference");
          std::fprintf(stderr, "Cond PH SET \"%s\"\n", symbol->text.c_str());
          if (lookup_ && lookup_->symbol_type(symbol->text) != "phonememap")
            throw RuleError("Condition refers to set that does not exist: " + symbol->text);
          add(make_condition(GraphNodeCondition::NC_ID_IN_SET, 0, symbol->text));
          break;
        case RuleSymbol::SYM_PHONEME:
          expect_operand("phoneme literal");
          add(make_condition(GraphNodeCondition::NC_ID, symbol->value));
          break;
        case RuleSymbol::SYM_PAREN:
          // The closing parentheses of nested conditions are stepped over below, so one that turns
          // up here has no partner on this level.
          if (symbol->text == ")") fail("Unmatched right parenthesis");
          if (!expects_operand_) fail("Misplaced opening parenthesis in condition");
          try {
            // Bounds the recursion. The outermost parser has depth 0, so 50 parentheses within one
            // another pass and the next one is refused.
            if (depth_ == deepest_nesting) throw RuleError("too many parentheses");
            const RuleSymbolRange inner = findClosingParenthesis(symbol, end);
            add(ConditionParser(lookup_, depth_ + 1).parse(inner));
            // Now at the closing parenthesis, which the loop steps over.
            symbol = inner.second;
          } catch (const RuleError& error) {
            // Each level puts this in front again, so the message shows how deep the error lies.
            throw RuleError(std::string("Node subcondition error: ") + error.what());
          }
          after("subexpression");
          break;
        case RuleSymbol::SYM_COMMA:
        case RuleSymbol::SYM_PLUS:
          if (operands_.empty()) fail("Unexpected logical operator at start of condition");
          if (expects_operand_) fail("Misplaced logical operator in condition");
          // There is no precedence between the operators: "a, b + c" is refused, while "a, (b +
          // c)" works because the inner parser has an operator of its own.
          if (operator_ != RuleSymbol::SYM_RAW && operator_ != symbol->kind)
            fail("Conflicting logical operators in condition, add parenthesis");
          operator_ = symbol->kind;
          expects_operand_ = true;
          after("logical operator");
          break;
        case RuleSymbol::SYM_ATTRIBUTE:
          if (!expects_operand_) fail("Misplaced attribute condition in condition");
          try {
            add(parse_attribute(symbol->text));
          } catch (const RuleError& error) {
            fail(error.what());
          }
          after("attribute condition");
          break;
        default:
          fail("Unexpected symbol in condition");
      }
    }
    if (operands_.empty()) throw RuleError("Empty condition");
    // The last symbol was an operator, as in "a,".
    if (expects_operand_) fail("Unexpected end of condition");
    // A single operand needs no group around it. This also covers a stressed phoneme, which was
    // joined into one above.
    if (operands_.size() == 1) return std::move(operands_.front());
    GraphNodeCondition condition = GraphNodeCondition::make_and(std::move(operands_));
    if (operator_ == RuleSymbol::SYM_PLUS) condition.kind = GraphNodeCondition::NC_OR;
    return condition;
  }

 private:
  void expect_operand(const char* name) {
    if (!expects_operand_) fail(std::string("Misplaced ") + name + " in condition");
    after(name);
  }
  void after(const char* name) { context_ = std::string(" (after ") + name + ")"; }
  [[noreturn]] void fail(const std::string& message) const { throw RuleError(message + context_); }
  void add(GraphNodeCondition operand) {
    operands_.push_back(std::move(operand));
    expects_operand_ = false;
  }

  const PhonemeGraph_symlookup* const lookup_;
  const int depth_;
  std::vector<GraphNodeCondition> operands_;
  RuleSymbol::Kind operator_ = RuleSymbol::SYM_RAW;  // none yet
  bool expects_operand_ = true;
  std::string context_;  // what came last, for messages
};

}  // namespace

// Counts the nesting from `open`, which has to be an opening parenthesis, until it is back at 0.
// The range leaves out both ends: for "( a ( b ) )" it is "a ( b )". For "()" it is empty, which
// parse() refuses.
RuleSymbolRange findClosingParenthesis(RuleSymbols::const_iterator open, RuleSymbols::const_iterator end) {
  int depth = 0;
  for (auto symbol = open; symbol != end; ++symbol) {
    if (symbol->kind != RuleSymbol::SYM_PAREN) continue;
    depth += symbol->text == "(" ? 1 : -1;
    if (depth == 0) return {open + 1, symbol};
  }
  throw RuleError("Mismatched parenthesis");
}

GraphNodeCondition parseNodeCondition(RuleSymbolRange symbols, const PhonemeGraph_symlookup* lookup) {
  return ConditionParser(lookup, 0).parse(symbols);
}

}  // namespace vxtts
