/*
 * Runs the tables of rules over a text. Each table registers as a numbered stage; a Book, shared
 * by all objects on one database, compiles stages and patterns on first use and keeps them.
 * LanguageRules takes the rows of a stage in order, each on the text that the row before left. For
 * rows that work match by match, a Hit collects edits and tags against the unchanged text, and
 * visit_hits applies them together once the search is over.
 */
#include "normalizer/rules.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <list>
#include <map>
#include <mutex>
#include <shared_mutex>
#include <unordered_map>

#include "normalizer/rulestage.h"
#include "util/pattern.h"
#include "util/platform.h"
#include "util/speechtext_edit.h"
#include "util/stringutil.h"

namespace vxtts {
namespace rules {
namespace {

// Stages register while the program's static objects are initialised, in no fixed order between
// source files. A static inside a function exists from the first call on, whichever file comes
// first.
std::vector<Stage>& stage_list() {
  static std::vector<Stage> list;
  return list;
}

}  // namespace

size_t add_stage(Stage stage) {
  stage_list().push_back(stage);
  return stage_list().size() - 1;
}

const std::vector<Stage>& stages() {
  return stage_list();
}

// What all objects on one database share.
class Book {
 public:
  // The slots are counted once, here, and never grow, so every table must be registered before a
  // book is opened.
  explicit Book(const std::string& path) : file_(path), stages_(stages().size()) {}

  // The map holds weak pointers: a book lives as long as some LanguageRules uses it, and is loaded
  // anew after that. The lock is held while loading, so two threads don't load the same file
  // twice. If loading throws, the entry stays empty and the next call tries again.
  static std::shared_ptr<Book> open(const std::string& path) {
    static std::mutex mutex;
    static std::map<std::string, std::weak_ptr<Book>> books;
    // Two spellings of one path get the same book; a path that can't be resolved is its own key.
    const std::string key = canonical_path(path).value_or(path);
    const std::lock_guard lock(mutex);
    std::weak_ptr<Book>& known = books[key];
    std::shared_ptr<Book> book = known.lock();
    if (!book) {
      book = std::make_shared<Book>(path);
      known = book;
    }
    return book;
  }

  const DBDict& dict(std::string_view name) {
    {
      const std::shared_lock lock(mutex_);
      const auto found = dicts_.find(name);
      if (found != dicts_.end()) return found->second;
    }
    const std::unique_lock lock(mutex_);
    // Another thread may have added the name between the two locks; try_emplace then keeps that
    // entry. References into a std::map survive later insertions, so the result can be used
    // without the lock.
    return dicts_.try_emplace(std::string(name), &file_, name, true).first->second;
  }

  const RE& pattern(std::string_view text) {
    {
      const std::shared_lock lock(mutex_);
      const auto found = patterns_.find(text);
      if (found != patterns_.end()) return found->second;
    }
    // Compiled without the lock, because expanding a placeholder may call dict, which locks the
    // same mutex. Two threads may both compile a pattern; the first one stored is kept.
    const RE compiled = compile_pattern(expand_pattern(text, scope()), text);
    const std::unique_lock lock(mutex_);
    return patterns_.try_emplace(std::string(text), compiled).first->second;
  }

  const CompiledStage& stage(size_t number, Fragments fragments) {
    if (fragments.size() == 0) {
      // The usual call, without fragments, takes no lock once the stage is compiled. The acquire
      // pairs with the release below, so the thread sees the finished stage behind the pointer.
      const CompiledStage* known = stages_[number].load(std::memory_order_acquire);
      if (known) return *known;
    }
    std::string key = std::to_string(number);
    // Stage 3 with DECIMAL given as "," has the key "3", a zero byte, "DECIMAL=,". The same
    // fragments in another order make a second entry.
    for (const auto& [name, text] : fragments) (key += '\0').append(name).append("=").append(text);
    {
      const std::shared_lock lock(mutex_);
      const auto found = compiled_.find(key);
      if (found != compiled_.end()) return *found->second;
    }
    // As in pattern, compiling looks up dictionaries and must not hold the lock.
    auto compiled = std::make_unique<CompiledStage>(stages()[number], scope(), fragments);
    const std::unique_lock lock(mutex_);
    const CompiledStage& kept = *compiled_.try_emplace(std::move(key), std::move(compiled)).first->second;
    if (fragments.size() == 0) stages_[number].store(&kept, std::memory_order_release);
    return kept;
  }

 private:
  Scope scope() {
    return {[this](std::string_view name) -> const DBDict& { return dict(name); }, {}};
  }

  // The dictionaries get a pointer to the file, so it is declared before them and destroyed after
  // them.
  DBDictFile file_;
  // Guards the three maps below. The slots of stages_ are atomic and point into compiled_, from
  // which nothing is removed.
  std::shared_mutex mutex_;
  std::map<std::string, DBDict, std::less<>> dicts_;
  std::map<std::string, RE, std::less<>> patterns_;
  std::unordered_map<std::string, std::unique_ptr<const CompiledStage>> compiled_;
  std::vector<std::atomic<const CompiledStage*>> stages_;  // those without fragments of the call
};

}  // namespace rules

// The path is built from locale_, which must therefore be declared before book_.
LanguageRules::LanguageRules(std::string_view locale, const std::string& folder)
    : locale_(locale), book_(rules::Book::open(join_path(folder, locale_ + ".db"))) {}

LanguageRules::~LanguageRules() = default;

const DBDict& LanguageRules::dict(std::string_view name) const {
  return book_->dict(name);
}

bool LanguageRules::finds(std::string_view pattern, const Speechtext& text) const {
  // The book keeps every distinct pattern text compiled for its whole life, so patterns should be
  // constants, not built from the text at hand.
  return book_->pattern(pattern).found_in(text);
}

bool LanguageRules::finds(std::string_view pattern, std::string_view text) const {
  return book_->pattern(pattern).found_in(text);
}

const RE& LanguageRules::pattern(std::string_view text) const {
  return book_->pattern(text);
}

// The function is read by run without a lock, so set it before other threads use the object.
void LanguageRules::set_trace(std::function<void(const std::string&, const Speechtext&)> trace) {
  trace_ = std::move(trace);
}

Speechtext LanguageRules::run(size_t stage, Speechtext text, rules::Fragments fragments) const {
  const rules::CompiledStage& compiled = book_->stage(stage, fragments);
  for (size_t i = 0; i < compiled.rows.size(); ++i) {
    const rules::CompiledRow& row = compiled.rows[i];
    if (row.is_guard()) {
      // The loop's own step then moves past row.end: with an end of 5, row 6 is next. Guards
      // nested in between are skipped unseen.
      if (!row.lets_pass(text, locale_)) i = row.end;
    } else if (run_row(compiled, row, text) && trace_) {
      trace_(row.place(), text);
    }
  }
  return text;
}

bool LanguageRules::run_row(const rules::CompiledStage& stage, const rules::CompiledRow& row,
                            Speechtext& text) const {
  // A rule may find its own output, or double the text each time.
  constexpr int max_runs = 100;
  // Checked before each run, so the last one may still exceed it: a text of size 100 gets no
  // further run once it is above 1400.
  const size_t max_size = 4 * text.size() + 1000;
  bool has_changed = false;
  for (int i = 0; i < max_runs && text.size() <= max_size && run_once(stage, row, text); ++i) {
    has_changed = true;
    if (!row.rule->is_repeated) break;
  }
  return has_changed;
}

bool LanguageRules::run_once(const rules::CompiledStage& stage, const rules::CompiledRow& row,
                             Speechtext& text) const {
  const RE& pattern = row.pattern();
  switch (row.rule->kind) {
    case Rule::Kind::whole:
      return replace(pattern, row.text, &text, row.options);
    case Rule::Kind::group1:
      return replace_first_group(pattern, row.text, &text, row.options);
    case Rule::Kind::tag:
      if (!pattern.found_in(text)) return false;
      // A condition has to be asked for each match, which setrole can't do. Without one, setrole
      // tags all matches at once, and true means that the pattern was found.
      if (row.rule->condition) return visit_hits(stage, row, text);
      text = setrole(pattern, text, row.text, row.rule->overwrites_roles);
      return true;
    default:
      return pattern.found_in(text) && visit_hits(stage, row, text);
  }
}

// What a Hit works on while one row searches. The text must stay as it is until the search ends,
// since captures, edits and tags all refer to positions in it. The captures are overwritten by
// each match.
struct Hit::State {
  const rules::CompiledStage& stage;
  const rules::CompiledRow& row;
  const Speechtext& text;
  match rest;
  int groups;
  std::array<match, RE::max_captures> captures;
  SpeechtextEditList edits;
  std::list<SpeechtextRoleTag> tags;
};

bool LanguageRules::visit_hits(const rules::CompiledStage& stage, const rules::CompiledRow& row,
                               Speechtext& text) const {
  const RE& pattern = row.pattern();
  Hit::State state{stage, row, text, match(text), std::min<int>(pattern.pattern().groups(), RE::max_captures),
                   {},    {},  {}};
  std::array<match*, RE::max_captures> captures;
  for (size_t i = 0; i < captures.size(); ++i) captures[i] = &state.captures[i];

  Hit hit(*this, state);
  // Each turn fills the captures and moves state.rest behind the match; a visitor may move it back
  // with search_from. A match that isn't accepted is passed over all the same.
  while (pattern.consume(state.rest, captures.data(), state.groups)) {
    if (!row.accepts(hit)) continue;
    if (row.rule->visitor) {
      row.rule->visitor(hit);
    } else if (row.rule->kind == Rule::Kind::tag) {
      hit.tag_all(row.text, row.rule->overwrites_roles);
    } else {
      hit.put_all(row.puts);
    }
  }
  // Hits that recorded nothing count as no change, which also ends a repeated row.
  if (state.edits.empty() && state.tags.empty()) return false;
  // Tags come first, because their positions are those of the original text and edits may shift
  // what follows them.
  Speechtext result = state.tags.empty() ? text : tag_roles(text, state.tags);
  if (!state.edits.empty()) result = apply_edits(result, state.edits);
  text = std::move(result);
  return true;
}

const match& Hit::operator[](int group) const {
  // Groups count from 1, and the whole match can't be asked for as group 0.
  if (group < 1 || group > state_.groups)
    throw std::logic_error(state_.row.place() + ": no group " + std::to_string(group));
  return state_.captures[group - 1];
}

bool Hit::has(int group, std::string_view pattern) const {
  const rules::Scope& scope = state_.stage.scope;
  // The book expands its patterns without fragments. A stage that has some needs the pattern
  // expanded with them, and compiled again at each call.
  if (scope.fragments.empty()) return language_.finds(pattern, text(group));
  return rules::compile_pattern(rules::expand_pattern(pattern, scope), pattern).found_in(text(group));
}

bool Hit::is_key(std::string_view dict, int group) const {
  return language_.dict(dict).contains((*this)[group]);
}

Speechtext Hit::value(std::string_view dict, int group) const {
  return language_.dict(dict)[(*this)[group]];
}

bool Hit::is_read_as(int group, std::string_view way) const {
  return has_role(group, std::string("tavriltags:").append(way)) || (*this)[group].say_as_is(way);
}

bool Hit::is_spelled(int group) const {
  const match& capture = (*this)[group];
  return capture.has_role("tavriltags:FORCESPELLOUT") || capture.has_role("tavriltags:URLTOKEN") ||
         capture.say_as_is("spellout") || capture.say_as_is("characters");
}

std::optional<Speechtext> Hit::fill(const char* text) const {
  return fill(rules::parse_template(text, state_.stage.scope));
}

std::optional<Speechtext> Hit::fill(const rules::Template& pieces) const {
  Speechtext result;
  for (const rules::Piece& piece : pieces) {
    switch (piece.kind) {
      case rules::Piece::Kind::text:
        result += piece.text;
        break;
      case rules::Piece::Kind::group:
        result += speech(piece.group);
        break;
      case rules::Piece::Kind::ordinal:
        result += language_.mark_ordinal(speech(piece.group));
        break;
      case rules::Piece::Kind::number:
        result += language_.number_words((*this)[piece.group]);
        break;
      case rules::Piece::Kind::value:
        // One missing key discards the whole result, including the pieces already filled.
        if (!is_key(piece.text, piece.group)) return std::nullopt;
        // The value carries the group's attributes, perhaps with a role, so the piece's role
        // overwrites it.
        result += piece.role.empty() ? value(piece.text, piece.group)
                                     : setrole("(.+)", value(piece.text, piece.group), piece.role, true);
        break;
    }
  }
  return result;
}

bool Hit::put(int group, const char* text) {
  std::optional<Speechtext> filled = fill(text);
  if (filled) put(group, std::move(*filled));
  return filled.has_value();
}

// Only notes the edit: the hit's groups still read as before, and the text changes after the last
// match.
void Hit::put(int group, Speechtext text) {
  SpeechtextEdit edit(state_.text, (*this)[group], std::move(text));
  if (state_.row.rule->keeps_breaks) edit.flags |= edit_keeps_breaks;
  state_.edits.push_back(std::move(edit));
}

// Fills all templates before it puts any, so a key missing for the second group leaves the first
// untouched as well.
void Hit::put_all(const std::vector<rules::CompiledPut>& puts) {
  std::array<Speechtext, Rule::max_puts> texts;
  for (size_t i = 0; i < puts.size(); ++i) {
    std::optional<Speechtext> filled = fill(puts[i].text);
    if (!filled) return;
    texts[i] = std::move(*filled);
  }
  for (size_t i = 0; i < puts.size(); ++i) put(puts[i].group, std::move(texts[i]));
}

void Hit::tag_all(std::string_view roles, bool overwrite) {
  int group = 0;
  for (const std::string& role : split_at('|', roles)) {
    ++group;
    // An empty role still counts its group: "|tavriltags:NN" tags only group 2.
    if (!role.empty()) tag(group, role, overwrite);
  }
}

void Hit::tag(int group, std::string_view role, bool overwrite) {
  const match& capture = (*this)[group];
  // An optional group may be absent from the match and then has nothing to tag.
  if (!capture.took_part()) return;
  state_.tags.push_back(
      {capture.position(), static_cast<uint32_t>(capture.length()), overwrite, std::string(role)});
}

// Lets matches overlap: with ([0-9])/([0-9]) on "1/2/3", going on from group 2 finds "2/3" after
// "1/2".
void Hit::search_from(int group) {
  state_.rest = state_.rest.starting_from((*this)[group]);
}

}  // namespace vxtts
