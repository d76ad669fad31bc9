/*
 * Splits the inside of a template call into function name, parameters and argument. The parser
 * reads one decoded character ahead and has to be asked in the order of the text, as each step
 * begins where the one before stopped: name, parameters up to a colon or the end, then the
 * argument. The argument is left unparsed, and escapes in values are mostly kept, because the
 * template expander handles both later.
 */
#include "util/replacementcall.h"

#include "util/characters.h"
#include "util/regexp.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

// The hyphen and the underscore make marks-first and vx_phattrs single identifiers.
bool is_name_char(char16_t c) {
  return is_alnum(c) || c == '-' || c == '_';
}

class CallParser {
 public:
  CallParser(std::string_view call, const char* context)
      : context_(context), next_(call.data()), end_(call.data() + call.size()) {
    advance();
  }

  std::string name() {
    while (!at_end() && is_space(c_)) advance();
    if (at_end() || c_ == ':') fail("Missing function name");
    std::string name = identifier();
    if (name.empty()) fail("Unexpected character");
    // Catches a call that begins with a parameter, such as time=5, where the name was forgotten.
    if (!at_end() && c_ == '=') fail("Unexpected '='");
    if (!at_end() && !is_space(c_) && c_ != ':') fail("Unexpected character");
    return name;
  }

  // Up to the end or the colon before the argument.
  std::map<std::string, std::string> parameters() {
    std::map<std::string, std::string> parameters;
    for (;;) {
      while (!at_end() && is_space(c_)) advance();
      if (at_end() || c_ == ':') return parameters;
      const std::string name = identifier();
      if (name.empty()) fail("Unexpected character");
      if (at_end()) fail("Unexpected end of expression after identifier");
      if (c_ != '=') fail("Unexpected character in identifier");
      advance();
      // A repeated parameter keeps its last value.
      parameters[name] = value();
    }
  }

  // What follows the colon.
  std::string_view argument() const {
    // The colon is the current character, so next_ is already behind it: raw:abc gives abc. The
    // view points into the parsed text.
    return at_end() ? std::string_view() : std::string_view(next_, end_ - next_);
  }

 private:
  [[noreturn]] void fail(const char* message) const {
    throw regexp::invalid_regexp_replacement(std::string(context_) + message);
  }

  bool at_end() const { return start_ == end_; }

  void advance(const char* encoding_error = "Text encoding error") {
    start_ = next_;
    // At the end c_ keeps its old value, so at_end has to be tested before c_ is read.
    if (at_end()) return;
    c_ = utf8_decode(next_, end_);
    if (c_ == no_char) fail(encoding_error);
  }

  void take(std::string& text) {
    text.append(start_, next_);
    advance();
  }

  std::string identifier() {
    std::string text;
    while (!at_end() && is_name_char(c_)) take(text);
    return text;
  }

  std::string value() {
    std::string text;
    const char16_t quote = !at_end() && (c_ == '"' || c_ == '\'') ? c_ : no_char;
    if (quote != no_char) advance();
    for (;;) {
      if (at_end()) {
        if (quote != no_char) fail("Unbalanced quotes");
        return text;
      }
      if (c_ == '\\') {
        const char* const backslash = start_;
        advance("Encoding error in escape sequence");
        if (at_end()) fail("Partial escape sequence");
        // Only a backslash before the enclosing quote is dropped. Others stay for the expander:
        // 'it\'s \1' becomes it's \1. Without quotes each backslash stays.
        if (c_ != quote) text.append(backslash, start_);
        take(text);
      } else if (quote != no_char) {
        if (c_ == quote) {
          advance();
          return text;
        }
        take(text);
      } else if (is_name_char(c_)) {
        take(text);
      } else if (is_space(c_) || c_ == ':') {
        return text;
      } else {
        fail("Unexpected unquoted character in argument");
      }
    }
  }

  const char* const context_;
  const char* start_ = nullptr;  // of the current character
  const char* next_;
  const char* const end_;
  char16_t c_ = no_char;
};

}  // namespace

ReplacementCall parse_replacement_call(std::string_view call) {
  CallParser parser(call, "error in \\{...\\} subexpression: ");
  ReplacementCall result;
  result.name = parser.name();
  result.parameters = parser.parameters();
  result.argument = parser.argument();
  return result;
}

std::map<std::string, std::string> parse_legacy_parameters(std::string_view parameters) {
  // No name is read, so a lone word throws for lack of an equals sign.
  return CallParser(parameters, "error in legacy \\{break:...\\} subexpression: ").parameters();
}

}  // namespace vxtts
