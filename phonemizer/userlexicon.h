// A host's own lexicon: rewriting rules that are applied to every text before the language's.
//
// A file holds a rule a line, its fields separated by tabs: a type such as "X250" (a letter and a priority),
// a pattern and a replacement (see `replace` in util/regexp.h). The letters x and r insert plain text, a and
// e text that may be markup; in upper case they match without regard to case. Or it is a list of words, with
// a row of comma-separated cells for each: word, replacement, kind.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "util/speechtext.h"

namespace vxtts {

struct UserLexiconRule {
  std::string type;
  std::string pattern;
  std::string replacement;

  char letter() const { return type.empty() ? '\0' : type[0]; }
  int priority() const;
};

struct UserLexicon {
  std::vector<UserLexiconRule> rules;
};

// Null with an error code when the file can't be read or has an error.
std::unique_ptr<UserLexicon> load_user_lexicon(const std::string& path, int* error);
std::string user_lexicon_error_text(int code);

// "" when every rule can run, else what is wrong with the first that can't. An error in a replacement only
// shows when the rule's pattern matches the empty text.
std::string check_user_lexicon_rules(const UserLexicon& lexicon);

// By priority, the smallest number first.
void sort_user_lexicon_rules(UserLexicon& lexicon);

// Applies the rules one after the other. They see a blank before and behind the text. A rule that fails
// changes nothing. The log, if given, gets a line for each rule that replaced something.
void apply_user_lexicon(Speechtext& text, const UserLexicon& lexicon, std::string* log = nullptr);
void apply_user_lexicon(std::string& text, const UserLexicon& lexicon, std::string* log = nullptr);

// ---- For tools that edit lexicons ----

// False when the file can't be written.
bool save_user_lexicon(const UserLexicon& lexicon, const std::string& path);
// Takes the place of the last rule with the same type and pattern, if there is one.
void add_user_lexicon_rule(UserLexicon& lexicon, UserLexiconRule rule);
// Moves the rules of the second behind those of the first.
void append_user_lexicon(UserLexicon& first, UserLexicon&& second);

}  // namespace vxtts
