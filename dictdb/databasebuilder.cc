#include "dictdb/databasebuilder.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>
#include <unordered_set>

#include "dictdb/dbdict.h"

namespace vxtts {

namespace {

// A pattern that matches nothing, for a dictionary without keys: an empty alternative would match everywhere.
constexpr std::string_view matches_nothing = "(?!)";

// Cuts the text up to the separator off `rest`.
std::string_view take(std::string_view& rest, char separator) {
  const size_t length = std::min(rest.find(separator), rest.size());
  const std::string_view part = rest.substr(0, length);
  rest.remove_prefix(std::min(length + 1, rest.size()));
  return part;
}

std::string_view trim(std::string_view text) {
  const size_t start = text.find_first_not_of(' ');
  if (start == std::string_view::npos) return {};
  return text.substr(start, text.find_last_not_of(' ') - start + 1);
}

// The texts as alternatives of a regular expression, without groups. A longer one comes first, as the first
// that matches is taken.
std::string alternation(std::vector<std::string_view> texts) {
  std::stable_sort(texts.begin(), texts.end(),
                   [](std::string_view a, std::string_view b) { return a.size() > b.size(); });
  std::unordered_set<std::string_view> seen{""};
  std::string pattern;
  for (const std::string_view text : texts) {
    if (!seen.insert(text).second) continue;
    if (!pattern.empty()) pattern += '|';
    for (const char c : text) {
      if (std::string_view("\\^$.|?*+()[]{}").find(c) != std::string_view::npos) pattern += '\\';
      pattern += c;
    }
  }
  return pattern.empty() ? std::string(matches_nothing) : pattern;
}

}  // namespace

void DatabaseBuilder::Dictionary::add(std::string_view key, std::string_view value, int text) {
  const auto [place, is_new] = places.try_emplace(std::string(key), entries.size());
  if (is_new) entries.push_back({std::string(key), "", text});
  Entry& entry = entries[place->second];
  if (kind == Kind::lexicon || kind == Kind::voclexicon) {
    if (entry.text != text) entry.value.clear();
    entry.value.append(value) += '\n';
  } else {
    entry.value = value;
  }
  entry.text = text;
}

void DatabaseBuilder::set_flags(Dictionary& dictionary, std::string_view flags) {
  while (!flags.empty()) {
    const std::string_view flag = take(flags, ' ');
    if (flag == "keys-ci") {
      dictionary.flags |= DBDict::keys_case_insensitive;
    } else if (flag == "values-ci") {
      dictionary.flags |= DBDict::values_case_insensitive;
    } else if (flag == "value-index") {
      dictionary.flags |= DBDict::has_value_index;
    } else if (flag == "set") {
      dictionary.kind = Kind::set;
    } else if (flag == "lexicon") {
      dictionary.kind = Kind::lexicon;
      dictionary.flags |= DBDict::keys_case_insensitive;
    } else if (flag == "voclexicon") {
      dictionary.kind = Kind::voclexicon;
    } else if (!flag.empty()) {
      throw std::runtime_error("unknown flag \"" + std::string(flag) + "\"");
    }
  }
}

void DatabaseBuilder::add(std::string_view source, std::string_view origin) {
  ++texts_;
  std::vector<Dictionary*> section;
  for (int number = 1; !source.empty(); ++number) {
    std::string_view line = take(source, '\n');
    if (line.empty() || line == "#" || line.substr(0, 2) == "# ") continue;
    try {
      if (line.substr(0, 3) == "@@ ") {
        line.remove_prefix(3);
        std::string_view names = take(line, '|');
        section.clear();
        while (!names.empty()) {
          section.push_back(&dictionaries_[std::string(trim(take(names, ',')))]);
          set_flags(*section.back(), line);
        }
        continue;
      }
      if (section.empty()) throw std::runtime_error("entry before the first section");
      const bool has_tab = line.find('\t') != std::string_view::npos;
      const std::string_view key = take(line, '\t');
      for (Dictionary* dictionary : section) {
        if (!has_tab && dictionary->kind != Kind::set) throw std::runtime_error("no tab after the key");
        dictionary->add(key, line, texts_);
      }
    } catch (const std::runtime_error& error) {
      throw std::runtime_error(std::string(origin) + ":" + std::to_string(number) + ": " + error.what());
    }
  }
}

std::string DatabaseBuilder::stored_value(Kind kind, std::string_view value) {
  // TODO: the readings of a word; so far a lexicon only knows its words.
  return kind == Kind::dictionary ? std::string(value) : std::string();
}

void DatabaseBuilder::write(const std::string& path) const {
  const std::string unfinished = path + ".new";
  DBDictFile file(unfinished, VXDBMode::create);
  for (const auto& [name, dictionary] : dictionaries_) {
    file.create_dict(name, dictionary.flags);
    DBDict stored(&file, name);
    std::vector<std::string_view> keys;
    uint64_t key_count = 0;
    for (const Entry& entry : dictionary.entries) {
      keys.push_back(entry.key);
      if (!stored.contains(entry.key)) ++key_count;
      stored.store(entry.key, stored_value(dictionary.kind, entry.value));
    }
    stored.set_key_count(key_count);
    if (dictionary.kind == Kind::dictionary || dictionary.kind == Kind::set)
      stored.store_join(alternation(std::move(keys)));

    if (!(dictionary.flags & DBDict::has_value_index)) continue;
    DBDict by_value = stored.by_value();
    std::vector<std::string_view> values;
    uint64_t value_count = 0;
    for (const Entry& entry : dictionary.entries) {
      values.push_back(entry.value);
      if (by_value.contains(entry.value)) continue;
      ++value_count;
      by_value.store(entry.value, entry.key);
    }
    by_value.set_key_count(value_count);
    by_value.store_join(alternation(std::move(values)));
  }
  const std::string error = file.release();
  if (!error.empty()) throw std::runtime_error(error);
  std::filesystem::rename(unfinished, path);
}

}  // namespace vxtts
