/*
 * Opens a language database and answers questions about its alphabets, phoneme classes, visemes,
 * letters and lexicons from named dictionaries in it. A voice's database can be attached on top;
 * here it matters for the versions, the graph rules and the place where a new lexicon goes, while
 * the phoneme lookups read the language's dictionaries.
 */
#include "phonemizer/ttsdictdb.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

#include "dictdb/serialize.h"
#include "phonemizer/graphrules.h"
#include "phonemizer/letterclasses.h"

namespace vxtts {
namespace {

constexpr char metadata_dict[] = "ttsdictdbmeta";

// ":text" gives the text.
std::string viseme_text(const std::string& value) {
  // A lone ":" and a value without one both give an empty text.
  return value.size() > 1 && value[0] == ':' ? value.substr(1) : "";
}

}  // namespace

// The graph rules get this object while it is still being built: by the order of the members,
// main_ and dicts_ are ready by then, but model_path_ is not. For "voices/en.db" the model path is
// "voices/en.fst".
ttsdictdb::ttsdictdb(std::string locale, const std::string& path, VXDBMode mode)
    : locale_(std::move(locale)),
      main_(path, mode, VXDBPrefetch::table),
      read_only_(mode == VXDBMode::read),
      graph_rules_(std::make_unique<GraphRules>(*this, read_only_)),
      model_path_(path.substr(0, path.rfind('.')) + ".fst") {}

// Defined here because the header only declares GraphRules and LetterClasses, and their owners
// need the full types to delete them.
ttsdictdb::~ttsdictdb() = default;

bool ttsdictdb::set_override_db(const std::string& path, VXDBMode mode) {
  // The dictionaries are built on the file and must go before it. The graph rules are replaced as
  // well, so references from graph_rules() end here. If the new file can't be opened, the old one
  // is gone all the same.
  override_dicts_.reset();
  override_.reset();
  graph_rules_ = std::make_unique<GraphRules>(*this, read_only_ && mode == VXDBMode::read);
  if (path.empty()) return true;
  try {
    override_ = std::make_unique<DBDictFile>(path, mode, VXDBPrefetch::table);
    override_dicts_.emplace(*override_);
    return true;
  } catch (const std::exception&) {
    return false;
  }
}

int32_t ttsdictdb::format_version(bool from_override) const {
  if (from_override && !override_) return -1;
  return (from_override ? *override_dicts_ : dicts_)
      .get(metadata_dict)
      .lookup_int("ttsdictdbFormatVersion", -1);
}

int32_t ttsdictdb::user_version(bool from_override) const {
  if (from_override && !override_) return -1;
  const std::string value =
      (from_override ? *override_dicts_ : dicts_).get(metadata_dict).lookup_str("ttsdictdbUserVersion");
  // No stored value means 0, whereas -1 is kept for an absent database.
  if (value.empty()) return 0;
  const char* position = value.data();
  return static_cast<int32_t>(deserialize<uint32_t>(position, position + value.size()));
}

PhonemeMap ttsdictdb::phoneme_map(std::string_view alphabet) const {
  return alphabet.empty() ? PhonemeMap() : PhonemeMap(dicts_.get("phonememap " + std::string(alphabet)));
}

std::string ttsdictdb::phoneme_map_names() const {
  return dicts_.get(metadata_dict).lookup_str("phonmaps");
}

bool ttsdictdb::has_phoneme_map(std::string_view alphabet) const {
  if (alphabet.empty() || alphabet.find(' ') != std::string_view::npos) return false;
  // The added blanks make the search match whole names: "ipa" is not found in "xipa". A name with
  // a blank was refused above, as it could match two neighbours in the list.
  const std::string names = " " + phoneme_map_names() + " ";
  return names.find(" " + std::string(alphabet) + " ") != std::string::npos;
}

const DBDict& ttsdictdb::phoneme_class(std::string_view name) const {
  // Classes share their prefix with the alphabets, so a class and an alphabet can't have the same
  // name.
  return dicts_.find("phonememap " + std::string(name));
}

bool ttsdictdb::has_nucleus_phoneme(const PhonemeList& phonemes) const {
  const DBDict& nuclei = phoneme_class("nucleus");
  // The broader class stands in when the language lists no nuclei. With either class, an empty
  // pronunciation has no nucleus.
  const DBDict& carriers = nuclei.is_null() ? phoneme_class("stressable") : nuclei;
  if (carriers.is_null()) return true;
  return std::any_of(phonemes.begin(), phonemes.end(),
                     [&](const auto& p) { return carriers.contains(p.id); });
}

ttsdictdb::Viseme ttsdictdb::map_viseme(std::pair<int32_t, int32_t> phonemes,
                                        std::string_view mapping) const {
  Viseme result;
  const DBDict& dict = dicts_.find("visememapping " + std::string(mapping));
  if (dict.is_null()) return result;
  result.known = true;
  const std::string value = dict.lookup_str(phonemes.first);
  result.epsilon = value == "epsilon";
  if (result.epsilon) return result;
  // The texts are crossed: ":a" for the first id and ":b" for the second give second "a" and first
  // "b".
  result.second = viseme_text(value);
  result.first = viseme_text(dict.lookup_str(phonemes.second));
  return result;
}

const LetterClasses& ttsdictdb::letter_classes() const {
  // Threads that come at the same time wait for one to finish. If the constructor throws, the flag
  // stays unset and the next call tries again.
  std::call_once(letter_classes_once_,
                 [this] { letter_classes_ = std::make_unique<const LetterClasses>(dicts_); });
  return *letter_classes_;
}

bool ttsdictdb::create_lexicon(std::string_view name) {
  const std::string dict = "word " + std::string(name);
  // A voice can only override a lexicon that the language has.
  if (override_ && !main_.has_dict(dict)) {
    std::fprintf(stderr, "ERROR: Cannot override non-existent lexicon %s\n", std::string(name).c_str());
    return false;
  }
  DBDictFile& target = override_ ? *override_ : main_;
  if (!target.create_dict(dict, DBDict::keys_case_insensitive)) return false;
  std::fprintf(stderr, "Created %slexicon %s\n", override_ ? "lexicon override " : "",
               std::string(name).c_str());
  return true;
}

std::list<VocLexiconEntry> lookup_voclexicon_entries(const DBDict& lexicon, std::string_view word) {
  std::list<VocLexiconEntry> entries;
  const std::optional<std::string> value = lexicon.lookup_blob(word);
  if (!value) return entries;
  // The value holds the entries back to back without a count. Each call moves `position` past one
  // entry, and the list is complete when it meets the end.
  const char* position = value->data();
  const char* const end = position + value->size();
  while (position != end) entries.push_back(VocLexiconEntry::deserialize(position, end));
  return entries;
}

}  // namespace vxtts
