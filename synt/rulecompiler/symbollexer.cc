/*
 * Cuts the text of one side of a rule into raw symbols, character by character, up to the closing
 * bracket. read() skips the spaces between symbols and hands the first character of each to
 * read_left() or read_right(), which fill symbol_ until a character ends it. If that character is
 * not part of the symbol, it goes into a pushback with room for one, so that the next symbol can
 * start with it. A line feed, the end of the file or a symbol that stays empty throws RuleError.
 */
#include <cstdio>
#include <utility>

#include "synt/rulecompiler/rulesymbols.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

constexpr char16_t degree_sign = 0xB0;

class SymbolLexer {
 public:
  explicit SymbolLexer(std::FILE* file) : file_(file) {}

  RuleSymbols read(RuleSide side) {
    RuleSymbols symbols;
    while (true) {
      const char16_t c = next();
      if (c == no_char) throw RuleError("Unexpected end of file or encoding error in sequence");
      if (c == '\n') throw RuleError("Unexpected end of line in sequence");
      if (is_space(c)) continue;
      // The bracket is consumed and nothing is pushed back, so the file stands right behind it
      // when the lexer goes.
      if (c == ']') {
        std::fputs("End of sequence\n", stderr);
        return symbols;
      }
      symbol_ = {};
      if (side == RuleSide::left) {
        read_left(c);
        if (symbol_.text.empty()) throw RuleError("Error parsing symbol");
        print("SYMBOL");
      } else {
        read_right(c);
        if (symbol_.text.empty()) throw RuleError("Error parsing symbol\n");
        print("RH SYMBOL");
      }
      symbols.push_back(std::move(symbol_));
    }
  }

 private:
  void read_left(char16_t c) {
    bool in_attribute = false, in_regex = false;
    for (; c != no_char; c = next()) {
      if (!in_attribute && !in_regex) {
        if (c == '[' || c == ']') return push_back(c);
        // "a(b" becomes "a", "(" and "b": an operator closes the symbol before it and then forms
        // one of its own. "?" and "<" close it too, but can start a longer symbol.
        if (!symbol_.text.empty() && (is_operator(c) || c == '?' || c == '<')) return push_back(c);
      }
      // Tested before the slash, so that "\/" within a regular expression is a slash that does not
      // end it. The backslash itself is dropped there too: a pattern that needs one has to be
      // written with two.
      if (c == '\\') {
        read_escaped(in_regex ? "regular expression" : "sequence");
      } else if (c == '/' || in_regex) {
        if (c == '\n') throw RuleError("Unexpected end of line in regular expression");
        append(c);
        in_regex ^= c == '/';
      } else if (c == '<' && !in_attribute) {
        append(c);
        in_attribute = true;
      } else if (c == '>' && in_attribute) {
        append(c);
        in_attribute = false;
      } else if (c == '\n') {
        throw RuleError("Unexpected end of line in sequence");
      } else if (is_operator(c) || c == '>' || is_space(c)) {
        if (in_attribute) throw RuleError("Unfinished attribute condition");
        if (is_space(c)) return push_back(c);
        return append(c);
      } else {
        append(c);
      }
    }
    if (in_regex) throw RuleError("Unfinished regular expression");
    if (in_attribute) throw RuleError("Unfinished attribute condition");
    push_back(c);
  }

  void read_right(char16_t c) {
    for (; c != no_char; c = next()) {
      const bool is_parenthesis = c == '(' || c == ')';
      if (c == '[' || c == ']') return push_back(c);
      // Fewer characters split symbols here than on the left side: "a,b" or "a+b" stays one
      // symbol.
      if (!symbol_.text.empty() && (is_parenthesis || c == '?')) return push_back(c);
      if (c == '\n') throw RuleError("Unexpected end of line in sequence");
      if (is_parenthesis) return append(c);
      if (is_space(c)) return push_back(c);
      if (c == '\\') {
        read_escaped("sequence");
      } else {
        append(c);
      }
    }
    push_back(c);
  }

  static bool is_operator(char16_t c) {
    return c == '(' || c == ')' || c == '|' || c == ',' || c == '+' || c == degree_sign;
  }

  // Takes the character behind a backslash as it is.
  void read_escaped(const char* place) {
    const char16_t c = next();
    if (c == '\n') throw RuleError(std::string("Unexpected end of line (escaped) in ") + place);
    if (c == no_char) return;
    // Only an escape at the start counts. The resolver then looks the text up as a phoneme, so
    // "\_" is no word break.
    if (symbol_.text.empty()) symbol_.literal = true;
    append(c);
  }

  void append(char16_t c) { utf8_append(symbol_.text, c); }

  void print(const char* name) const {
    std::fprintf(stderr, "%s: \"%s\"%s\n", name, symbol_.text.c_str(), symbol_.literal ? " (LITERAL)" : "");
  }

  char16_t next() {
    if (pushback_ == 0) return utf8_getc(file_);
    return std::exchange(pushback_, 0);
  }
  void push_back(char16_t c) { pushback_ = c; }

  std::FILE* const file_;
  char16_t pushback_ = 0;  // the character that ended the last symbol
  RuleSymbol symbol_;
};

}  // namespace

RuleSymbols readSymbolSequence(GraphRuleReader& reader, RuleSide side) {
  return SymbolLexer(reader.file).read(side);
}

}  // namespace vxtts
