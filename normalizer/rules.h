// How the rules of a language are written.
//
// A stage is a constant table of rows, and one call that runs it. Every row works on the text that the rows
// before it left; the edits of one row refer to the text as it was before that row and are applied together.
//
//   Speechtext normalizer_en::expand_number_units(Speechtext text) const {
//     static constexpr Rule rules[] = {
//         define("NUMBER", "[0-9]+|(?i:{V:numDict}|hundred|thousand)"),
//
//         // "3-yr" is read "3 year".
//         group1(R"([0-9](-yr)(?![{L}0-9/]))", " year"),
//
//         // "5km" is read "5 kilometers", unless it is to be spelled out.
//         groups(R"((?<![{L}0-9])(?:{NUMBER})([ -]?)({K:abrNCS})(?![{L}0-9]))", {1, " "},
//                {2, R"({abrNCS:\2|tavriltags_internal:X_UNIT})"})
//             .unless_spelled(2),
//
//         // "2^10" is read "2 to the 10th".
//         visit(R"([0-9](\^([0-9]+))(?![0-9]))",
//               [](Hit& hit) {
//                 if (to_int(hit[2]) > 0) hit.put(1, R"( to the {ordinal:\2})");
//               }),
//     };
//     return run<rules>(std::move(text));
//   }
//
// Patterns are raw strings, PCRE in UTF-8 mode, case-sensitive. These placeholders stand for text that is
// spliced in when the language's database is loaded:
//
//   {L} {U} {l}   the letters, capitals and small letters of all languages, for use inside brackets: [{L}0-9]
//   {K:dict}      the keys of a dictionary or set, as alternatives; put parentheses around them
//   {V:dict}      the values of a dictionary, likewise
//   {W:key}       the language's word for an English key of wordLangDict: {W:to}, {W:&}, {W:{}, {W:}}
//   {NAME}        the text that a row `define("NAME", …)` further up gives
//
// A brace after a backslash, as in \{ or \x{0600}, and a count, as in {2,5}, are no placeholders.
#pragma once

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <iterator>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "dictdb/dbdict.h"
#include "normalizer/wordtags.h"
#include "util/regexp.h"
#include "util/speechtext.h"

namespace vxtts {

class Hit;

// What replaces a group. In the text stand for
//   \2                  a group with its attributes
//   {dict:\2}           the dictionary's value for a group
//   {dict:\2|role}      likewise, tagged with the role
//   {ordinal:\2}        the group's number as the language marks an ordinal
//   {number:\2}         the number words for the group's digits
//   {W:key} {NAME}      as in patterns
//   \n \\ \{ \}         a line feed, a backslash, braces
// When the dictionary lacks the group as a key, the hit is left as it is written.
struct Put {
  int group = 0;
  const char* text = nullptr;
};

// A row of a stage. Make it with the functions below.
struct Rule {
  enum class Kind : uint8_t {
    define,
    whole,
    group1,
    groups,
    tag,
    visit,
    if_found,
    unless_found,
    if_locale,
    unless_locale,
    end_if
  };
  static constexpr int max_puts = 4;

  constexpr Rule(Kind kind, const char* pattern, const char* text, int line, const char* file)
      : kind(kind), pattern(pattern), text(text), line(line), file(file) {}

  Kind kind;
  bool is_repeated = false;
  bool is_caseless = false;
  bool keeps_breaks = false;
  bool overwrites_roles = false;
  uint8_t key_group = 0;
  uint32_t spelled_groups = 0;  // a bit for each group
  const char* pattern;
  const char* text;  // the template, the roles, or what is defined
  Put puts[max_puts] = {};
  void (*visitor)(Hit&) = nullptr;
  bool (*condition)(const Hit&) = nullptr;
  const char* key_dict = nullptr;
  int line;
  const char* file;

  // Runs the row again and again until it finds nothing more. There is a limit, so that a rule that finds its
  // own output ends too.
  constexpr Rule repeat() const { return with(&Rule::is_repeated); }
  constexpr Rule caseless() const { return with(&Rule::is_caseless); }
  // Breaks inside the replaced text stay, as marks always do.
  constexpr Rule keep_breaks() const { return with(&Rule::keeps_breaks); }
  // For `tag`: also where the text has a role already.
  constexpr Rule overwrite() const { return with(&Rule::overwrites_roles); }

  // For `groups` and `visit`: which hits count. Several of these must all hold.
  //
  // The group is neither to be spelled out nor part of a web address.
  constexpr Rule unless_spelled(int group) const {
    Rule copy = *this;
    copy.spelled_groups |= 1u << group;
    return copy;
  }
  // The dictionary or set has the group as a key. Once a row.
  constexpr Rule if_key(const char* dict, int group) const {
    if (key_dict) throw std::logic_error("a second if_key");
    Rule copy = *this;
    copy.key_dict = dict;
    copy.key_group = static_cast<uint8_t>(group);
    return copy;
  }
  // For `tag` too: an empty role then leaves its group alone.
  constexpr Rule when(bool (*holds)(const Hit&)) const {
    Rule copy = *this;
    copy.condition = holds;
    return copy;
  }

 private:
  constexpr Rule with(bool Rule::*option) const {
    Rule copy = *this;
    copy.*option = true;
    return copy;
  }
};

// The last two parameters of these functions are the place of the row, for messages. Leave them out.

// `whole` replaces the whole match, `group1` only group 1: the rest is context, and may be context of the
// next match too. An empty group 1 inserts. The text is a template of `replace` (util/regexp.h), in which
// {W:key}, {NAME} and \n work too.
constexpr Rule whole(const char* pattern, const char* text, int line = __builtin_LINE(),
                     const char* file = __builtin_FILE()) {
  return {Rule::Kind::whole, pattern, text, line, file};
}
constexpr Rule group1(const char* pattern, const char* text, int line = __builtin_LINE(),
                      const char* file = __builtin_FILE()) {
  return {Rule::Kind::group1, pattern, text, line, file};
}

// Replaces up to four groups. This row, `tag` and `visit` take one match after the other, and search the rest
// behind a match as a text of its own: a look-behind doesn't see into the match before.
constexpr Rule groups(const char* pattern, Put first, Put second = {}, Put third = {}, Put fourth = {},
                      int line = __builtin_LINE(), const char* file = __builtin_FILE()) {
  Rule rule(Rule::Kind::groups, pattern, nullptr, line, file);
  rule.puts[0] = first;
  rule.puts[1] = second;
  rule.puts[2] = third;
  rule.puts[3] = fourth;
  return rule;
}

// Gives each group its role: "tavriltags:RO|tavriltags:NN" for groups 1 and 2. A group that has a role keeps
// it, unless the row says `.overwrite()`.
constexpr Rule tag(const char* pattern, const char* roles, int line = __builtin_LINE(),
                   const char* file = __builtin_FILE()) {
  return {Rule::Kind::tag, pattern, roles, line, file};
}

// Calls the function for every match. It can't capture anything: what it needs, it asks the hit for.
constexpr Rule visit(const char* pattern, void (*visitor)(Hit&), int line = __builtin_LINE(),
                     const char* file = __builtin_FILE()) {
  Rule rule(Rule::Kind::visit, pattern, nullptr, line, file);
  rule.visitor = visitor;
  return rule;
}

// Names a piece of pattern, or of template, for the rows that follow. It may hold placeholders. A call can
// give another text for the name: `run<rules>(text, {{"DECIMAL", ","}})`.
constexpr Rule define(const char* name, const char* text, int line = __builtin_LINE(),
                      const char* file = __builtin_FILE()) {
  return {Rule::Kind::define, name, text, line, file};
}

// Guards: the rows from here to `end_if()`, or to the end of the table, run only when the pattern is found in
// the text as it is now, or in the locale's code, such as "^de_". They can be nested.
constexpr Rule if_found(const char* pattern, int line = __builtin_LINE(),
                        const char* file = __builtin_FILE()) {
  return {Rule::Kind::if_found, pattern, nullptr, line, file};
}
constexpr Rule unless_found(const char* pattern, int line = __builtin_LINE(),
                            const char* file = __builtin_FILE()) {
  return {Rule::Kind::unless_found, pattern, nullptr, line, file};
}
constexpr Rule if_locale(const char* pattern, int line = __builtin_LINE(),
                         const char* file = __builtin_FILE()) {
  return {Rule::Kind::if_locale, pattern, nullptr, line, file};
}
constexpr Rule unless_locale(const char* pattern, int line = __builtin_LINE(),
                             const char* file = __builtin_FILE()) {
  return {Rule::Kind::unless_locale, pattern, nullptr, line, file};
}
constexpr Rule end_if(int line = __builtin_LINE(), const char* file = __builtin_FILE()) {
  return {Rule::Kind::end_if, "", nullptr, line, file};
}

namespace rules {

// Texts that a call gives for names that its stage defines. Patterns are kept compiled for each text, so
// there must be few.
using Fragments = std::initializer_list<std::pair<std::string_view, std::string_view>>;

// The stages of the program, each a table that some call runs.
struct Stage {
  const Rule* rows;
  size_t size;
};
size_t add_stage(Stage stage);
const std::vector<Stage>& stages();
template <const auto& table>
inline const size_t stage_number = add_stage({std::data(table), std::size(table)});

class Book;
class CompiledRow;
class CompiledStage;
struct CompiledPut;
struct Piece;
using Template = std::vector<Piece>;

}  // namespace rules

class LanguageRules;

// One match of a `visit` row.
class Hit {
 public:
  // Asking for a group that the pattern lacks throws std::logic_error.
  const match& operator[](int group) const;
  std::string_view text(int group) const { return (*this)[group].text(); }
  // The group with its attributes.
  Speechtext speech(int group) const { return Speechtext((*this)[group]); }

  // Whether the pattern, with placeholders, is found in the group's text.
  bool has(int group, std::string_view pattern) const;
  // Whether the dictionary or set has the group as a key, and its value with the group's attributes, empty
  // for an absent key.
  bool is_key(std::string_view dict, int group) const;
  Speechtext value(std::string_view dict, int group) const;
  bool has_role(int group, std::string_view role) const { return (*this)[group].has_role(role); }
  // Whether a role ("tavriltags:date") or the markup ("date") says to read the group so.
  bool is_read_as(int group, std::string_view way) const;
  // Whether the group is to be spelled out, or part of a web address.
  bool is_spelled(int group) const;

  // The object whose stage runs, as in `hit.in<normalizer_sv>().say_fraction(hit.speech(1))`.
  template <typename Language = LanguageRules>
  const Language& in() const {
    return static_cast<const Language&>(language_);
  }

  // Replaces the group: by a template as `Put` describes it (false, and nothing is done, when a dictionary
  // lacks a key), or by a text as it stands. An empty group inserts.
  bool put(int group, const char* text);
  void put(int group, Speechtext text);
  // What such a template gives; nothing when a dictionary lacks a key.
  std::optional<Speechtext> fill(const char* text) const;
  // Tags the group. A group that has a role keeps it, unless `overwrite` says otherwise.
  void tag(int group, std::string_view role, bool overwrite = false);

  // The search goes on at the group instead of behind the match. The group must not begin the match, or the
  // match is found again.
  void search_from(int group);

 private:
  friend class LanguageRules;
  struct State;
  Hit(const LanguageRules& language, State& state) : language_(language), state_(state) {}

  std::optional<Speechtext> fill(const rules::Template& pieces) const;
  void put_all(const std::vector<rules::CompiledPut>& puts);
  void tag_all(std::string_view roles, bool overwrite);

  const LanguageRules& language_;
  State& state_;
};

// A language as its rules see it: the database of a locale, and the stages compiled for it. The base of
// normalisers and disambiguators.
//
// All objects of one database share dictionaries and compiled patterns. Any thread may use them.
class LanguageRules {
 public:
  // Opens the locale's database in the folder. Throws std::runtime_error, with a text that begins "dbdict: ",
  // when there is none.
  LanguageRules(std::string_view locale, const std::string& folder);
  virtual ~LanguageRules();

  const std::string& locale() const { return locale_; }

  // Runs the rows of a constant table, as the example at the top shows.
  template <const auto& table>
  Speechtext run(Speechtext text, rules::Fragments fragments = {}) const {
    return run(rules::stage_number<table>, std::move(text), fragments);
  }

  // Whether the pattern, with placeholders, is found in the text.
  bool finds(std::string_view pattern, const Speechtext& text) const;
  bool finds(std::string_view pattern, std::string_view text) const;
  // The pattern, compiled, for loops of one's own.
  const RE& pattern(std::string_view text) const;

  // A dictionary or set of the database; a null dictionary when it lacks the name.
  const DBDict& dict(std::string_view name) const;
  // The language's word for an English key of wordLangDict, "" for an absent key.
  std::string word(std::string_view key) const { return dict("wordLangDict").lookup_str(key); }

  // The first of the abbreviation dictionaries that has the word as a key, or a null dictionary.
  const DBDict& find_abbreviation_dict(std::string_view word) const;
  // Whether the most frequent reading of the word is a proper name, or a word that the lexicon lacks is one.
  bool is_proper_name(std::string_view word) const;
  // Whether that reading is marked as a function word's, such as "of".
  bool is_function_word(std::string_view word) const;
  // The tags of each reading of the word in the lexicon "word full", such as "/NN/SIN/".
  std::vector<std::string> word_tags(std::string_view word) const;
  // Those of the most frequent reading, "" for a word that the lexicon lacks.
  std::string main_tags(std::string_view word) const;
  WordTags all_word_tags(std::string_view word) const;
  // See `WordTags::has` and `WordTags::begin_with`.
  bool word_has_tag(std::string_view word, std::string_view tag) const {
    return all_word_tags(word).has(tag);
  }
  bool word_first_tag_is(std::string_view word, std::string_view tag) const {
    return all_word_tags(word).begin_with(tag);
  }

  // What {ordinal:…} and {number:…} give; normalisers know better.
  virtual Speechtext mark_ordinal(Speechtext number) const { return number; }
  virtual Speechtext number_words(const match& digits) const { return digits; }

  // What is wrong with the rows that run for the language: patterns that don't compile, groups that they
  // lack. A rule with such a fault would find nothing, silently.
  std::vector<std::string> check_stages() const;

  // Is told of every row that changes the text: its place, such as "normalizer/en/units.cc:42", and the text
  // after it.
  void set_trace(std::function<void(const std::string& place, const Speechtext& text)> trace);

 private:
  friend class Hit;

  Speechtext run(size_t stage, Speechtext text, rules::Fragments fragments) const;
  // Whether the row has changed the text.
  bool run_row(const rules::CompiledStage& stage, const rules::CompiledRow& row, Speechtext& text) const;
  bool run_once(const rules::CompiledStage& stage, const rules::CompiledRow& row, Speechtext& text) const;
  bool visit_hits(const rules::CompiledStage& stage, const rules::CompiledRow& row, Speechtext& text) const;

  std::string locale_;
  std::shared_ptr<rules::Book> book_;
  std::function<void(const std::string&, const Speechtext&)> trace_;
};

}  // namespace vxtts
