// What the language rules ask about single words.
#include <vector>

#include "normalizer/rules.h"
#include "phonemizer/lexiconlookup.h"

namespace vxtts {
namespace {

// The order is the precedence: a word listed in several dictionaries is taken from the first.
constexpr std::string_view abbreviation_dicts[] = {"abrWM", "abrNCS", "dotDict",   "abrCS",
                                                   "abrCI", "abrCSN", "titleDict", "multabrDict"};

}  // namespace

const DBDict& LanguageRules::find_abbreviation_dict(std::string_view word) const {
  // Static because a reference to it is returned; it stands for "in none of them".
  static const DBDict none;
  for (std::string_view name : abbreviation_dicts) {
    const DBDict& candidate = dict(name);
    if (candidate.contains(word)) return candidate;
  }
  return none;
}

// A PM tag in the main entry settles it. Otherwise the name list counts only for words the lexicon
// lacks, so an ordinary word that is also a name isn't taken for one.
bool LanguageRules::is_proper_name(std::string_view word) const {
  if (main_tags(word).find("/PM/") != std::string::npos) return true;
  return dict("nameset").contains(word) && !dict("word full").contains(word);
}

bool LanguageRules::is_function_word(std::string_view word) const {
  return lookup_tagged_lexicon_entry(dict("word full"), word).is_function_word();
}

// Empty for a word without an entry, so callers can search the result without a check.
std::string LanguageRules::main_tags(std::string_view word) const {
  LexiconEntry entry = lookup_tagged_lexicon_entry(dict("word full"), word, "");
  return entry.is_null() ? std::string() : std::move(entry.tags);
}

// One string for each entry, in the order of the lookup; none for an unlisted word.
std::vector<std::string> LanguageRules::word_tags(std::string_view word) const {
  std::vector<std::string> tags;
  for (LexiconEntry& entry : lookup_lexicon_entries(dict("word full"), word))
    tags.push_back(std::move(entry.tags));
  return tags;
}

// Joined without a separator, as each reading brings its own slashes: "/VB/" and "/NN/" give
// "/VB//NN/".
WordTags LanguageRules::all_word_tags(std::string_view word) const {
  std::string readings;
  for (const LexiconEntry& entry : lookup_lexicon_entries(dict("word full"), word)) readings += entry.tags;
  return WordTags(std::move(readings));
}

}  // namespace vxtts
