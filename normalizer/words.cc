// What the language rules ask about single words.
#include <vector>

#include "normalizer/rules.h"
#include "phonemizer/lexiconlookup.h"

namespace vxtts {
namespace {

constexpr std::string_view abbreviation_dicts[] = {"abrWM", "abrNCS", "dotDict",   "abrCS",
                                                   "abrCI", "abrCSN", "titleDict", "multabrDict"};

std::string joined(const std::vector<std::string>& tags) {
  std::string text;
  for (const std::string& reading : tags) text += reading;
  return text;
}

}  // namespace

const DBDict& LanguageRules::find_abbreviation_dict(std::string_view word) const {
  static const DBDict none;
  for (std::string_view name : abbreviation_dicts) {
    const DBDict& candidate = dict(name);
    if (candidate.contains(word)) return candidate;
  }
  return none;
}

bool LanguageRules::is_proper_name(std::string_view word) const {
  if (main_tags(word).find("/PM/") != std::string::npos) return true;
  return dict("nameset").contains(word) && !dict("word full").contains(word);
}

std::string LanguageRules::main_tags(std::string_view word) const {
  LexiconEntry entry = lookup_tagged_lexicon_entry(dict("word full"), word, "");
  return entry.is_null() ? std::string() : std::move(entry.tags);
}

std::vector<std::string> LanguageRules::word_tags(std::string_view word) const {
  std::vector<std::string> tags;
  for (LexiconEntry& entry : lookup_lexicon_entries(dict("word full"), word))
    tags.push_back(std::move(entry.tags));
  return tags;
}

bool LanguageRules::word_has_tag(std::string_view word, std::string_view tag) const {
  return partial_match("/" + std::string(tag) + "[123]?/", joined(word_tags(word)));
}

bool LanguageRules::word_first_tag_is(std::string_view word, std::string_view tag) const {
  return partial_match("^/" + std::string(tag) + "[123]?/", joined(word_tags(word)));
}

}  // namespace vxtts
