/*
 * Turns a table of rules into rows that can be run. CompiledStage goes through the table from top
 * to bottom: definitions go into the scope as fragments, and the other rules become rows whose
 * placeholders are filled in with alphabets, dictionary words and those fragments. A fragment
 * therefore has to be defined above the row that uses it. Placeholders are filled in while the
 * stage is built, but the expression is compiled when pattern() is first called, so a broken
 * placeholder shows up at once and a broken expression later.
 */
#include "normalizer/rulestage.h"

#include <cstring>
#include <stdexcept>

#include "normalizer/alternatives.h"
#include "util/pattern.h"

namespace vxtts::rules {
namespace {

// Written without brackets, because rules put them inside a class of their own: "[{L}0-9]".
constexpr std::string_view letters = "a-zA-ZßµÀ-ÿḀ-ỿЀ-ӿĀ-ɏΑ-ώ\u0600-ۿ";
constexpr std::string_view capitals = "A-ZßÀ-ßΑ-Ϋ\u0600-ۿĄĆČĎĘĚĞĽŁŃŇŘŚŞŠŤŮŹŻŽǦĀĒĢĪĶĻŅŌŪ";
constexpr std::string_view small_letters = "a-zßµà-ÿžά-ώ\u0600-ۿąćčďęěğľłńňřśşšťůźżžǧāēģīķļņōū";

bool is_name_character(char c) {
  return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_';
}

// The placeholder at the start of the text, without its braces; nothing for any other brace, as in "{2,5}".
std::optional<std::string_view> placeholder(std::string_view text) {
  if (text.size() < 3 || text[0] != '{') return std::nullopt;
  if (text.substr(1, 2) == "W:") {
    const size_t end = text.find('}', 4);  // the key may be a brace itself
    if (end == std::string_view::npos) throw std::logic_error("{W: without an end");
    return text.substr(1, end - 1);
  }
  if (text[1] >= '0' && text[1] <= '9') return std::nullopt;
  size_t end = 1;
  while (end < text.size() && is_name_character(text[end])) ++end;
  if (end == 1 || end == text.size()) return std::nullopt;
  // Behind a colon the text runs up to the next brace, so "{ordinal:\1|x}" is read whole, though a
  // backslash and a bar are no name characters.
  if (text[end] == ':') end = text.find('}', end);
  if (end == std::string_view::npos || text[end] != '}') return std::nullopt;
  return text.substr(1, end - 1);
}

// The length of the escape at the start of the text, with its braces if it has any.
size_t escape_length(std::string_view text) {
  if (text.size() < 2) return text.size();
  // Otherwise the "{L}" of "\p{L}" would be taken for a placeholder. With no closing brace the
  // escape counts as two characters.
  if (text.size() > 2 && text[2] == '{' && std::strchr("xopPgkN", text[1])) {
    const size_t end = text.find('}');
    if (end != std::string_view::npos) return end + 1;
  }
  return 2;
}

// Comes back unquoted, as each caller needs something else: pattern_text quotes it for an
// expression, expand_text doubles its backslashes and parse_template takes it literally.
std::string word(std::string_view key, const Scope& scope) {
  return scope.dict("wordLangDict").lookup_str(key);
}

const std::string& fragment(std::string_view name, const Scope& scope) {
  const auto found = scope.fragments.find(name);
  if (found == scope.fragments.end()) throw std::logic_error("nothing defines {" + std::string(name) + "}");
  return found->second;
}

std::string pattern_text(std::string_view name, const Scope& scope) {
  if (name == "L") return std::string(letters);
  if (name == "U") return std::string(capitals);
  if (name == "l") return std::string(small_letters);
  const size_t colon = name.find(':');
  // The fragment may hold placeholders itself, so it is expanded in turn; one that names itself
  // would never end. This returns before the check at the bottom, so a fragment defined as ""
  // stays empty.
  if (colon == std::string_view::npos) return expand_pattern(fragment(name, scope), scope);
  const std::string_view kind = name.substr(0, colon);
  const std::string_view argument = name.substr(colon + 1);
  std::string text;
  if (kind == "K") {
    text = arrange_alternatives(scope.dict(argument).join());
  } else if (kind == "V") {
    text = arrange_alternatives(scope.dict(argument).join_values());
  } else if (kind == "W") {
    text = quote_meta(word(argument, scope));
  } else {
    throw std::logic_error("unknown placeholder {" + std::string(name) + "}");
  }
  // An empty alternative would match everywhere.
  return text.empty() ? "(?!)" : text;
}

int group_number(std::string_view text) {
  if (text.size() != 2 || text[0] != '\\' || text[1] < '1' || text[1] > '9')
    throw std::logic_error("not a group: " + std::string(text));
  return text[1] - '0';
}

// "ordinal:\1|x" gives the kind ordinal, group 1 and the role "x". A name other than "ordinal" and
// "number" is kept as that of a dictionary: "abrWM:\1" is a value from abrWM for group 1.
Piece looked_up(std::string_view name) {
  const size_t colon = name.find(':');
  const std::string_view what = name.substr(0, colon);
  const std::string_view argument = name.substr(colon + 1);
  const size_t bar = argument.find('|');
  Piece piece{Piece::Kind::value, std::string(what), group_number(argument.substr(0, bar)), {}};
  if (bar != std::string_view::npos) piece.role = argument.substr(bar + 1);
  if (what == "ordinal") piece.kind = Piece::Kind::ordinal;
  if (what == "number") piece.kind = Piece::Kind::number;
  return piece;
}

bool is_word(std::string_view name) {
  return name.substr(0, 2) == "W:";
}

}  // namespace

// Escapes are copied before placeholders are looked for, so "\{L}" stays as it is. What is filled
// in isn't scanned again here, which keeps a brace in a quoted word from being read as a
// placeholder.
std::string expand_pattern(std::string_view pattern, const Scope& scope) {
  std::string result;
  while (!pattern.empty()) {
    size_t taken = 1;
    if (pattern[0] == '\\') {
      taken = escape_length(pattern);
      result += pattern.substr(0, taken);
    } else if (const auto name = placeholder(pattern)) {
      taken = name->size() + 2;
      result += pattern_text(*name, scope);
    } else {
      result += pattern[0];
    }
    pattern.remove_prefix(taken);
  }
  return result;
}

// Group references such as "\1" stay in the result; only "\n" is turned into its character.
std::string expand_text(std::string_view text, const Scope& scope) {
  std::string result;
  while (!text.empty()) {
    size_t taken = 1;
    if (text[0] == '\\') {
      taken = 2;
      result += text.substr(0, 2) == "\\n" ? "\n" : text.substr(0, 2);
    } else if (const auto name = placeholder(text)) {
      taken = name->size() + 2;
      if (is_word(*name)) {
        for (char c : word(name->substr(2), scope)) result.append(c == '\\' ? "\\" : "") += c;
      } else if (name->find(':') != std::string_view::npos) {
        throw std::logic_error("only `groups` and `visit` look up {" + std::string(*name) + "}");
      } else {
        result += expand_text(fragment(*name, scope), scope);
      }
    } else {
      result += text[0];
    }
    text.remove_prefix(std::min(taken, text.size()));
  }
  return result;
}

// Unlike expand_text, this resolves the escapes, so the text needn't be searched for groups later:
// "a\1b" becomes the text "a", group 1 and the text "b".
Template parse_template(std::string_view text, const Scope& scope) {
  Template pieces;
  const auto literal = [&](std::string_view s) {
    if (pieces.empty() || pieces.back().kind != Piece::Kind::text)
      pieces.push_back({Piece::Kind::text, "", 0, ""});
    pieces.back().text += s;
  };
  while (!text.empty()) {
    size_t taken = 1;
    if (text[0] == '\\') {
      taken = 2;
      // A backslash at the very end gives '\0' here and ends in the throw below, before two
      // characters would be removed from one.
      const char c = text.size() > 1 ? text[1] : '\0';
      if (c >= '1' && c <= '9') {
        pieces.push_back({Piece::Kind::group, "", c - '0', ""});
      } else if (c == 'n') {
        literal("\n");
      } else if (c == '\\' || c == '{' || c == '}') {
        literal(text.substr(1, 1));
      } else {
        throw std::logic_error("unknown escape in the template: " + std::string(text));
      }
    } else if (const auto name = placeholder(text)) {
      taken = name->size() + 2;
      if (is_word(*name)) {
        literal(word(name->substr(2), scope));
      } else if (name->find(':') != std::string_view::npos) {
        pieces.push_back(looked_up(*name));
      } else {
        for (Piece& piece : parse_template(fragment(*name, scope), scope)) pieces.push_back(std::move(piece));
      }
    } else {
      literal(text.substr(0, 1));
    }
    text.remove_prefix(taken);
  }
  return pieces;
}

RE compile_pattern(const std::string& expanded, std::string_view source, const regexp::options& opts) {
  RE compiled(expanded, opts);
  const std::string& error = compiled.pattern().error();
  if (!error.empty())
    throw std::logic_error("Error compiling regular expression: " + error + " in " + std::string(source));
  return compiled;
}

// The row keeps a pointer to the rule, so the table has to outlive it. The lazy part is on the
// heap because a once_flag can't be moved, while rows move when their vector grows.
CompiledRow::CompiledRow(const Rule& rule, const Scope& scope)
    : rule(&rule), pattern_(std::make_unique<Lazy>()) {
  if (rule.is_caseless) options.all_options |= regexp::caseless;
  options.keep_breaks = rule.keeps_breaks;
  if (rule.kind == Rule::Kind::end_if) return;
  pattern_->source = expand_pattern(rule.pattern, scope);
  if (rule.kind == Rule::Kind::whole || rule.kind == Rule::Kind::group1) {
    text = expand_text(rule.text, scope);
  } else if (rule.kind == Rule::Kind::tag) {
    text = rule.text;
  }
  for (const Put& put : rule.puts)
    if (put.text) puts.push_back({put.group, parse_template(put.text, scope)});
}

// Several threads may ask at once; call_once lets one compile while the others wait. If compiling
// throws, the flag stays unset, and as the source is cleared last it is still there for the next
// call to try again.
const RE& CompiledRow::pattern() const {
  std::call_once(pattern_->once, [this] {
    pattern_->compiled = compile_pattern(pattern_->source, place(), options);
    pattern_->source.clear();
    pattern_->source.shrink_to_fit();
  });
  return *pattern_->compiled;
}

// Relies on the order of Rule::Kind: a kind from if_found on counts as a guard.
bool CompiledRow::is_guard() const {
  return rule->kind >= Rule::Kind::if_found;
}

// With "^da_" an unless_locale row stops "da_DK" and lets "sv_SE" pass. Rows of other kinds pass
// without their pattern being compiled.
bool CompiledRow::lets_pass(const Speechtext& text, const std::string& locale) const {
  switch (rule->kind) {
    case Rule::Kind::if_found:
      return pattern().found_in(text);
    case Rule::Kind::unless_found:
      return !pattern().found_in(text);
    case Rule::Kind::if_locale:
      return pattern().found_in(locale);
    case Rule::Kind::unless_locale:
      return !pattern().found_in(locale);
    default:
      return true;
  }
}

bool CompiledRow::accepts(const Hit& hit) const {
  if (rule->key_dict && !hit.is_key(rule->key_dict, rule->key_group)) return false;
  if (rule->condition && !rule->condition(hit)) return false;
  // Bit n stands for group n: 6 is binary 110, so groups 1 and 2 are checked, and the loop ends as
  // soon as no higher bit is left.
  for (int group = 1; rule->spelled_groups >> group; ++group)
    if ((rule->spelled_groups >> group & 1) && hit.is_spelled(group)) return false;
  return true;
}

std::string CompiledRow::place() const {
  // The file's path begins where the compiler was started.
  std::string_view file = rule->file;
  for (std::string_view folder : {"normalizer/", "disambiguator/"}) {
    const size_t start = file.rfind(folder);
    if (start != std::string_view::npos) file.remove_prefix(start);
  }
  return std::string(file) + ":" + std::to_string(rule->line);
}

CompiledStage::CompiledStage(const Stage& stage, Scope given, Fragments fragments) : scope(std::move(given)) {
  std::vector<size_t> open_guards;
  for (const Rule* rule = stage.rows; rule != stage.rows + stage.size; ++rule) {
    if (rule->kind == Rule::Kind::define) {
      scope.fragments[rule->pattern] = rule->text;
      // Text from the caller only replaces what the table defines; a name without a definition row
      // is ignored. It is put in at the definition, so rows above that don't see it.
      for (const auto& [name, text] : fragments)
        if (name == rule->pattern) scope.fragments[rule->pattern] = text;
      continue;
    }
    try {
      rows.emplace_back(*rule, scope);
    } catch (const std::logic_error& error) {
      throw std::logic_error(std::string(rule->file) + ":" + std::to_string(rule->line) + ": " +
                             error.what());
    }
    if (rule->kind == Rule::Kind::end_if) {
      if (open_guards.empty()) throw std::logic_error(rows.back().place() + ": end_if without a guard");
      // The last guard opened is closed first, and its range includes the end_if row. Indexes are
      // kept because pointers would dangle when `rows` grows.
      rows[open_guards.back()].end = rows.size() - 1;
      open_guards.pop_back();
    } else if (rows.back().is_guard()) {
      open_guards.push_back(rows.size() - 1);
    }
  }
  // A guard without end_if covers the rest of the stage.
  for (size_t guard : open_guards) rows[guard].end = rows.size() - 1;
}

}  // namespace vxtts::rules
