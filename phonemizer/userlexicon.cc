/*
 * Runs a list of rewriting rules over a text, and checks, sorts and extends such lists. Applying
 * follows list order, each rule seeing what the ones before it left, so the list must be sorted
 * beforehand for priorities to count. Rules of unknown type are skipped there, whereas the check
 * reports them as errors.
 */
#include "phonemizer/userlexicon.h"

#include <algorithm>
#include <cstring>
#include <exception>

#include "util/regexp.h"
#include "util/speechtext_edit.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

constexpr std::string_view rule_letters = "AERXaerx";
constexpr std::string_view speak_start = "<speak>";
constexpr std::string_view speak_end = "</speak>";

bool is_known(const UserLexiconRule& rule) {
  return !rule.type.empty() && rule_letters.find(rule.letter()) != std::string_view::npos;
}

regexp::options rule_options(bool caseless, bool raw) {
  regexp::options options;
  if (caseless) options.all_options |= regexp::caseless;
  options.keep_breaks = true;
  options.raw = raw;
  return options;
}

// Whether the rule replaced something.
bool apply_rule(Speechtext& text, const UserLexiconRule& rule) {
  const char letter = rule.letter();
  const bool caseless = letter >= 'A' && letter <= 'Z';
  // strchr also finds the closing '\0', so an empty type would count as raw; apply_user_lexicon
  // keeps such rules out with is_known.
  bool raw = std::strchr("AEae", letter);
  std::string_view replacement = rule.replacement;
  // Must be longer than both marks together, 7 + 8 = 15 characters. One letter between them makes
  // 16 and is unwrapped and taken as raw, while the bare pair stays as it is.
  if (replacement.size() > speak_start.size() + speak_end.size() && starts_with(replacement, speak_start) &&
      ends_with(replacement, speak_end)) {
    replacement.remove_prefix(speak_start.size());
    replacement.remove_suffix(speak_end.size());
    raw = true;
  }
  try {
    return replace(rule.pattern, replacement, &text, rule_options(caseless, raw));
  } catch (const std::exception&) {
    return false;
  }
}

}  // namespace

int UserLexiconRule::priority() const {
  // "X250" gives 250. The empty type is caught first because substr(1) on it would throw.
  return type.empty() ? 0 : to_int(std::string_view(type).substr(1));
}

std::string check_user_lexicon_rules(const UserLexicon& lexicon) {
  for (const UserLexiconRule& rule : lexicon.rules) {
    if (!is_known(rule)) {
      const char letter = rule.letter();
      const bool printable = letter >= 33 && letter <= 126;
      return std::string("Dictionary rule of unknown type") +
             (printable ? " '" + std::string(1, letter) + "'" : "");
    }
    try {
      Speechtext empty;
      replace(rule.pattern, rule.replacement, &empty, rule_options(false, false));
    } catch (const std::exception& e) {
      return e.what();
    }
  }
  return "";
}

void sort_user_lexicon_rules(UserLexicon& lexicon) {
  // Stable, so rules of equal priority keep their order, which can change the outcome.
  std::stable_sort(lexicon.rules.begin(), lexicon.rules.end(),
                   [](const auto& a, const auto& b) { return a.priority() < b.priority(); });
}

void apply_user_lexicon(Speechtext& text, const UserLexicon& lexicon, std::string* log) {
  text = apply_edits(text, {{0, 0, " "}, {static_cast<int32_t>(text.size()), 0, " "}});
  for (const UserLexiconRule& rule : lexicon.rules) {
    if (!is_known(rule)) {
      if (log) *log += "Ignoring rule of unknown type " + rule.type;
    } else if (apply_rule(text, rule) && log) {
      *log += "Applying " + rule.type + "\t" + rule.pattern + "\t" + rule.replacement + "\n";
    }
  }
  // A rule may have used up the padding, so each blank is tested for before it is taken off.
  if (starts_with(text.text(), " ")) text = apply_edit(text, {0, 1, ""});
  if (text.size() > 1 && ends_with(text.text(), " ")) {
    text = apply_edit(text, {static_cast<int32_t>(text.size() - 1), 1, ""});
  }
}

void apply_user_lexicon(std::string& text, const UserLexicon& lexicon, std::string* log) {
  Speechtext speech(std::move(text));
  apply_user_lexicon(speech, lexicon, log);
  text = speech.text();
}

void add_user_lexicon_rule(UserLexicon& lexicon, UserLexiconRule rule) {
  auto& rules = lexicon.rules;
  // Searched from the back to find the last match, which is then replaced in place and keeps its
  // turn among the rules. The type includes the priority: "X250" and "X300" with the same pattern
  // are two rules.
  const auto same = std::find_if(rules.rbegin(), rules.rend(), [&rule](const UserLexiconRule& r) {
    return r.type == rule.type && r.pattern == rule.pattern;
  });
  if (same != rules.rend()) {
    *same = std::move(rule);
  } else {
    rules.push_back(std::move(rule));
  }
}

void append_user_lexicon(UserLexicon& first, UserLexicon&& second) {
  std::move(second.rules.begin(), second.rules.end(), std::back_inserter(first.rules));
  // Moving the elements leaves hollow rules in the vector, so they are removed.
  second.rules.clear();
}

}  // namespace vxtts
