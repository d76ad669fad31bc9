// The language database of a voice: lexicons, alphabets, phoneme rules and the pronunciation model of its
// language, with what the voice itself brings.
#pragma once

#include <cstdint>
#include <list>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "dictdb/dbdict.h"
#include "dictdb/dbdictfile.h"
#include "dictdb/opendicts.h"
#include "phonemizer/lexiconentry.h"
#include "phonemizer/phoneme.h"
#include "phonemizer/phonememap.h"

namespace vxtts {

class GraphRules;
class LetterClasses;
class PronunciationModel;

// Any thread may look things up in a database that was opened for reading. Failures of the database throw
// std::runtime_error.
class ttsdictdb {
 public:
  ttsdictdb(std::string locale, const std::string& path, VXDBMode mode = VXDBMode::read);
  ~ttsdictdb();

  const std::string& locale() const { return locale_; }
  DBDictFile& main() { return main_; }
  const DBDictFile& main() const { return main_; }
  // The language's dictionaries.
  const OpenDicts& dicts() const { return dicts_; }
  // The voice's own database, or null. What it holds goes before the language's.
  DBDictFile* override_db() const { return override_.get(); }
  const OpenDicts* override_dicts() const { return override_dicts_ ? &*override_dicts_ : nullptr; }
  // Attaches a voice's database in place of the last; an empty path only detaches. False when it can't be
  // opened.
  bool set_override_db(const std::string& path, VXDBMode mode = VXDBMode::read);

  // Of the language's data, or of the voice's: -1 for an absent database.
  int32_t format_version(bool from_override = false) const;
  // What the data's makers call the version; 0 when they don't.
  int32_t user_version(bool from_override = false) const;

  // ---- The pronunciation model, in files beside the database ----

  // Loads the model unless it is loaded already; whether it is there now.
  bool load_fst() const;
  // Never changes once it is loaded.
  const std::shared_ptr<PronunciationModel>& model() const { return model_; }

  // ---- Phonemes ----

  // The alphabet, such as "ipa"; with an empty name the map that writes ids as numbers.
  PhonemeMap phoneme_map(std::string_view alphabet) const;
  bool has_phoneme_map(std::string_view alphabet) const;
  // The names of all alphabets, separated by blanks.
  std::string phoneme_map_names() const;
  // A class of phonemes, such as "nucleus", which has their ids as keys. Null when the language has none.
  const DBDict& phoneme_class(std::string_view name) const;
  // Whether there is a phoneme that carries a syllable. True when the language doesn't say which do.
  bool has_nucleus_phoneme(const PhonemeList& phonemes) const;

  // What a mapping gives for a pair of phoneme ids.
  struct Viseme {
    bool known = false;    // the language has the mapping
    bool epsilon = false;  // the phoneme shows nothing
    std::string first;     // of the second id, and
    std::string second;    // of the first; empty when there is none
  };
  Viseme map_viseme(std::pair<int32_t, int32_t> phonemes, std::string_view mapping) const;

  // ---- Rules that rewrite phoneme graphs ----

  bool has_graph_transformation(std::string_view name) const;
  bool has_graph_transformation_seq(std::string_view name) const;
  const GraphRules& graph_rules() const { return *graph_rules_; }
  // Runs a sequence. False when it, or something that it names, is missing or names itself; the rest is
  // applied all the same.
  bool apply_transformation_seq(PhonemeGraph& graph, std::string_view name) const;

  // ---- Lexicons ----

  // Made at the first call. Throws std::runtime_error when the language doesn't say which letters it has.
  const LetterClasses& letter_classes() const;

  // Creates the lexicon "word <name>" for entries to be stored, in the voice's database if there is one.
  bool create_lexicon(std::string_view name);

 private:
  const std::string locale_;
  DBDictFile main_;
  OpenDicts dicts_{main_};
  std::unique_ptr<DBDictFile> override_;
  std::optional<OpenDicts> override_dicts_;
  const bool read_only_;
  std::unique_ptr<const GraphRules> graph_rules_;
  const std::string model_path_;
  mutable std::mutex model_mutex_;
  mutable std::shared_ptr<PronunciationModel> model_;
  mutable std::once_flag letter_classes_once_;
  mutable std::unique_ptr<const LetterClasses> letter_classes_;
};

// The entries of a word in a vocalisation lexicon, in stored order.
std::list<VocLexiconEntry> lookup_voclexicon_entries(const DBDict& lexicon, std::string_view word);

}  // namespace vxtts
