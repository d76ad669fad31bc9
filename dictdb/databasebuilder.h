#pragma once

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "dictdb/dbdict.h"

namespace vxtts {

class PhonemeMap;

// Builds a dictionary database from plain text:
//
//   # A comment begins with a number sign and a blank.
//   @@ monthDict | keys-ci value-index values-ci
//   Jan<tab>January
//   Feb<tab>February
//
//   @@ abrNCS, dotDict
//   km<tab>kilometers
//
// A section's entries go into every dictionary that it names. The flags after "|" hold for these dictionaries
// wherever they come again:
//   keys-ci, values-ci   upper and lower case are one
//   value-index          values can be looked up too
//   set                  keys without values
//   lexicon              a line a reading of a word, the most frequent first: word, tags, "function" for a
//                        function word, and the pronunciation, in symbols of the alphabet "ipa" if there is
//                        one, else in phoneme ids
//   pronunciations       for lexicon lines without one: word, a tag that the reading must have or nothing,
//                        the pronunciation, and how rare the word is, a number below 9000. Not written
//                        itself.
//   voclexicon           a line a vocalised form of a word: word, vocalised form, category, tags
//   ids                  keys are phoneme ids: numbers, such as 12
//   alphabet             a phoneme alphabet, named "phonememap " and its name: one id or several, and the
//                        symbols for them, separated by blanks; the first is written, all are read
//   phoneme-sequences    a map, named "phonemeseqmap " and its name, from phoneme ids to phoneme ids
//   phoneme-rules        rules that rewrite pronunciations (see synt/rulecompiler/graphrulecompiler.h),
//   without
//                        the outer braces
//   rule-sequences       the names of such rules in the order in which they run, separated by blanks
// The database also says of itself which alphabets it has, as a language's database must.
//
// An entry replaces an earlier one of the same key; the readings of a word in one text replace those of
// earlier texts.
class DatabaseBuilder {
 public:
  // Throws std::runtime_error, with the origin and the number of the line, for a line that it can't read.
  void add(std::string_view source, std::string_view origin = "source");

  // Writes all that was added as a database file. A file that is there already is replaced once the new one
  // is complete.
  void write(const std::string& path) const;

 private:
  enum class Kind {
    dictionary,
    set,
    lexicon,
    pronunciations,
    voclexicon,
    alphabet,
    phoneme_sequences,
    phoneme_rules,
    rule_sequences
  };

  struct Entry {
    std::string key;
    std::string value;  // of a lexicon: the lines' further fields, each line ended by a line feed
    int text = 0;       // the number of the text that it comes from
  };

  struct Dictionary {
    Kind kind = Kind::dictionary;
    int flags = 0;
    bool has_ids = false;
    std::vector<Entry> entries;
    std::unordered_map<std::string, size_t> places;  // of the keys in the entries

    // Whose entries have several lines.
    bool is_lexicon() const {
      return kind == Kind::lexicon || kind == Kind::pronunciations || kind == Kind::voclexicon;
    }
    void add(const std::string& key, std::string_view value, int text);
  };

  static void set_flags(Dictionary& dictionary, std::string_view flags);
  static void write_keys(DBDict& dict, const Dictionary& dictionary);
  void write_lexicon(DBDict& dict, const Dictionary& dictionary, const PhonemeMap& alphabet) const;
  std::string_view pronunciations(const std::string& word) const;
  static void write_phoneme_sequences(DBDict& dict, const Dictionary& dictionary);
  static void write_phoneme_rules(DBDict& dict, const Dictionary& dictionary, const PhonemeMap& alphabet);
  static void write_rule_sequences(DBDict& dict, const Dictionary& dictionary);
  static void write_values(DBDict by_value, const Dictionary& dictionary);
  static void write_alphabet(DBDict& by_id, const Dictionary& dictionary);

  std::map<std::string, Dictionary, std::less<>> dictionaries_;
  int texts_ = 0;
};

}  // namespace vxtts
