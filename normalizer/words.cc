// What the language rules ask about single words.
#include <algorithm>
#include <vector>

#include "normalizer/rules.h"
#include "phonemizer/lexiconentry.h"

namespace vxtts {
namespace {

constexpr std::string_view abbreviation_dicts[] = {"abrWM", "abrNCS", "dotDict",   "abrCS",
                                                   "abrCI", "abrCSN", "titleDict", "multabrDict"};

std::vector<LexiconEntry> readings(const DBDict& lexicon, std::string_view word) {
  std::vector<LexiconEntry> entries;
  const std::string stored = lexicon.lookup_str(word);
  const char* position = stored.data();
  while (position != stored.data() + stored.size())
    entries.push_back(LexiconEntry::deserialize(position, stored.data() + stored.size()));
  return entries;
}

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
  std::vector<LexiconEntry> entries = readings(dict("word full"), word);
  const auto main = std::min_element(
      entries.begin(), entries.end(),
      [](const LexiconEntry& a, const LexiconEntry& b) { return a.frequency < b.frequency; });
  return main == entries.end() ? std::string() : std::move(main->tags);
}

std::vector<std::string> LanguageRules::word_tags(std::string_view word) const {
  std::vector<std::string> tags;
  for (LexiconEntry& entry : readings(dict("word full"), word)) tags.push_back(std::move(entry.tags));
  return tags;
}

bool LanguageRules::word_has_tag(std::string_view word, std::string_view tag) const {
  return partial_match("/" + std::string(tag) + "[123]?/", joined(word_tags(word)));
}

bool LanguageRules::word_first_tag_is(std::string_view word, std::string_view tag) const {
  return partial_match("^/" + std::string(tag) + "[123]?/", joined(word_tags(word)));
}

}  // namespace vxtts
