#pragma once

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace vxtts {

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
//   lexicon              a line a reading of a word, the most frequent first: word, tags, and "function" for
//   a
//                        function word
//   voclexicon           a line a vocalised form of a word: word, vocalised form, category, tags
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
  enum class Kind { dictionary, set, lexicon, voclexicon };

  struct Entry {
    std::string key;
    std::string value;  // of a lexicon: the lines' further fields, each line ended by a line feed
    int text = 0;       // the number of the text that it comes from
  };

  struct Dictionary {
    Kind kind = Kind::dictionary;
    int flags = 0;
    std::vector<Entry> entries;
    std::unordered_map<std::string, size_t> places;  // of the keys in the entries

    void add(std::string_view key, std::string_view value, int text);
  };

  static void set_flags(Dictionary& dictionary, std::string_view flags);
  static std::string stored_value(Kind kind, std::string_view value);

  std::map<std::string, Dictionary, std::less<>> dictionaries_;
  int texts_ = 0;
};

}  // namespace vxtts
