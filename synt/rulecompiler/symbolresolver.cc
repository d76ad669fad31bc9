/*
 * Gives each raw symbol a kind, a value and a cleaned text. resolve() tries the signs of the rule
 * language first and looks up what is left as a phoneme, a stress mark or a delimiter. Along the
 * way the resolver counts the open parentheses and the position in the pattern, which moves on
 * with each node outside a condition. A variable on the left side stores its position in the
 * shared table and the right side reads it back by name, so the left side has to be resolved
 * first.
 */
#include "synt/rulecompiler/rulesymbols.h"
#include "util/pattern.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

class SymbolResolver {
 public:
  SymbolResolver(const PhonemeMap& phonemes, RuleSide side, RuleVariables& variables)
      : phonemes_(phonemes), is_left_(side == RuleSide::left), variables_(variables) {}

  // To be called once per resolver: the result is moved out, while the depth and the position keep
  // their last values.
  RuleSymbols resolve(const RuleSymbols& raw) {
    for (const RuleSymbol& symbol : raw) {
      if (symbol.literal || !resolve_special(symbol.text)) resolve_phoneme(symbol.text);
    }
    return std::move(resolved_);
  }

 private:
  // False for what can only be a phoneme.
  bool resolve_special(const std::string& text) {
    const bool is_left = is_left_;
    if (text == "_") {
      add(RuleSymbol::SYM_WORD_BREAK, "|");
    } else if (text == "?") {
      if (!is_left) throw RuleError("Unnamed wildcard match (?) not permitted in right-hand side of rule");
      add_node(RuleSymbol::SYM_WILDCARD, text);
    } else if (text[0] == '?') {
      add_node(RuleSymbol::SYM_VARIABLE, text, variable_position(text));
    } else if (text[0] == ':') {
      if (text.size() == 1) throw RuleError("Single colon not allowed in match");
      add_node(RuleSymbol::SYM_SET, text.substr(1));
    } else if (text[0] == '/') {
      if (text.size() < 2 || text.back() != '/') throw RuleError("Incomplete regular expression in match");
      std::string pattern = text.substr(1, text.size() - 2);
      // Compiles the pattern just to find its errors while the rule is being read; the symbol
      // keeps it as text.
      if (!RE(pattern).pattern().error().empty()) throw RuleError("Error in regular expression " + text);
      add(RuleSymbol::SYM_REGEX, std::move(pattern));
    } else if (text[0] == '<' && text.back() == '>') {
      add(RuleSymbol::SYM_ATTRIBUTE, text.substr(1, text.size() - 2));
    } else if (text == "|") {
      if (!is_left) throw RuleError("Disjunction \"|\" not allowed on right-hand side");
      if (position_ == 1) throw RuleError("Disjunction \"|\" not allowed without preceding match");
      // Alternatives share one position. In "a | b c", "a" has position 1 and the count goes to 2;
      // the bar takes it back to 1 for "b", and "c" gets 2. Within a condition nothing was
      // counted, so nothing is taken back.
      if (depth_ == 0) --position_;
      add(RuleSymbol::SYM_RAW, text);
    } else if (text == "(") {
      ++depth_;
      add(RuleSymbol::SYM_PAREN, text);
    } else if (text == ")") {
      if (depth_ == 0) throw RuleError("Unmatched right parenthesis");
      --depth_;
      add(RuleSymbol::SYM_PAREN, text);
    } else if (text == "," || text == "+") {
      if (depth_ == 0) throw RuleError("Logical operator \"" + text + "\" not allowed outside of condition");
      add(text == "," ? RuleSymbol::SYM_COMMA : RuleSymbol::SYM_PLUS, text);
    } else {
      return false;
    }
    return true;
  }

  // Runs before add_node() moves the position on, so a variable that opens the pattern gets 1. A
  // name can stand for one position only, hence the error for a second one on the left side.
  int32_t variable_position(const std::string& name) {
    if (is_left_) {
      if (!variables_.emplace(name, position_).second)
        throw RuleError("Ambiguous variable \"" + name + "\" in match");
      return position_;
    }
    const auto variable = variables_.find(name);
    if (variable == variables_.end()) throw RuleError("Undefined match variable \"" + name + "\"");
    return variable->second;
  }

  void resolve_phoneme(const std::string& text) {
    const int32_t id = single_id(text, text);
    // The tests rely on the order of the ids: stress marks from 0 to last_stress_mark, then
    // boundaries up to last_boundary, then phonemes. Each test needs those before it to have
    // failed.
    if (id > last_boundary) {
      add_node(RuleSymbol::SYM_PHONEME, text, id);
    } else if (id == syllable_boundary || id == part_boundary) {
      add(RuleSymbol::SYM_DELIMITER, text);
    } else if (id > last_stress_mark) {
      throw RuleError("Delimiter \"" + text + "\" not permitted in rule");
    } else if (id >= 0) {
      add(RuleSymbol::SYM_STRESS, text, id);
    } else if (id == unknown_symbol) {
      resolve_stressed_phoneme(text);
    } else {
      throw RuleError("Unexpected identifier type in rule (\"" + text + "\")");
    }
  }

  // A stress mark may be written together with its phoneme.
  void resolve_stressed_phoneme(const std::string& text) {
    const char* const end = text.data() + text.size();
    // utf8_decode moves the split one character further each time: three characters are tried as 1
    // + 2, then as 2 + 1. The first split that fits wins, and its two symbols come out as if they
    // had been written apart.
    for (const char* split = text.data(); utf8_decode(split, end) != no_char && split != end;) {
      const std::string mark(text.data(), split), phoneme(split, end);
      const int32_t id = single_id(phoneme, text);
      const std::vector<int32_t> stress = phonemes_.symbol_to_ids(mark);
      if (id > last_boundary && stress.size() == 1 && stress[0] >= 0 && stress[0] <= last_stress_mark) {
        add(RuleSymbol::SYM_STRESS, mark, stress[0]);
        add_node(RuleSymbol::SYM_PHONEME, phoneme, id);
        return;
      }
    }
    throw RuleError("Unrecognized symbol/phoneme \"" + text + "\"");
  }

  int32_t single_id(const std::string& symbol, const std::string& text) const {
    const std::vector<int32_t> ids = phonemes_.symbol_to_ids(symbol);
    // A symbol has room for one value, so a text that stands for several phonemes can't be taken.
    if (ids.size() != 1) throw RuleError("Phoneme sequence symbol (\"" + text + "\") not permitted in rule");
    return ids[0];
  }

  void add(RuleSymbol::Kind kind, std::string text, int32_t value = -1) {
    resolved_.push_back({kind, value, std::move(text)});
  }
  // For what stands for a node of the pattern, unless it is within a condition.
  void add_node(RuleSymbol::Kind kind, std::string text, int32_t value = -1) {
    add(kind, std::move(text), value);
    if (depth_ == 0) ++position_;
  }

  const PhonemeMap& phonemes_;
  const bool is_left_;
  RuleVariables& variables_;
  RuleSymbols resolved_;
  int depth_ = 0;         // of open parentheses
  int32_t position_ = 1;  // of the next node
};

}  // namespace

RuleSymbols resolveRuleSymbols(const PhonemeMap& phonemes, const RuleSymbols& raw, RuleSide side,
                               RuleVariables& variables) {
  return SymbolResolver(phonemes, side, variables).resolve(raw);
}

}  // namespace vxtts
