// Stages as they are kept for a loaded database: placeholders filled in, patterns compiled when they are
// first needed.
#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "normalizer/rules.h"

namespace vxtts::rules {

// Where placeholders find their text.
struct Scope {
  std::function<const DBDict&(std::string_view name)> dict;
  std::map<std::string, std::string, std::less<>> fragments;
};

struct Piece {
  enum class Kind { text, group, value, ordinal, number };

  Kind kind;
  std::string text;  // or the dictionary's name
  int group = 0;
  std::string role;
};
using Template = std::vector<Piece>;

// These throw std::logic_error for what they can't read.
std::string expand_pattern(std::string_view pattern, const Scope& scope);
// A template of `replace`.
std::string expand_text(std::string_view text, const Scope& scope);
// A template of `groups` rows and of `Hit::put`.
Template parse_template(std::string_view text, const Scope& scope);
RE compile_pattern(const std::string& expanded, std::string_view source, const regexp::options& opts = {});

struct CompiledPut {
  int group;
  Template text;
};

class CompiledRow {
 public:
  CompiledRow(const Rule& rule, const Scope& scope);

  bool is_guard() const;
  bool lets_pass(const Speechtext& text, const std::string& locale) const;
  bool accepts(const Hit& hit) const;
  const RE& pattern() const;
  // "normalizer/en/units.cc:42"
  std::string place() const;

  const Rule* rule;
  regexp::options options;
  std::string text;  // the template or the roles
  std::vector<CompiledPut> puts;
  size_t end = 0;  // of a guard: the last row that it covers

 private:
  struct Lazy {
    std::once_flag once;
    std::string source;
    std::optional<RE> compiled;
  };
  std::unique_ptr<Lazy> pattern_;
};

class CompiledStage {
 public:
  CompiledStage(const Stage& stage, Scope scope, Fragments fragments);

  Scope scope;
  std::vector<CompiledRow> rows;  // without definitions
};

// What is wrong with a stage in the language: see `LanguageRules::check_stages`.
std::vector<std::string> faults(const Stage& stage, const LanguageRules& language);

}  // namespace vxtts::rules
