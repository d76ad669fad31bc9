#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace vxtts {

// Builds a dictionary database from plain text:
//
//   # a comment begins with a number sign and a blank
//   @@ monthDict | keys-ci value-index values-ci
//   Jan<tab>January
//   Feb<tab>February
//
// The flags after "|" may be left out: keys-ci and values-ci (upper and lower case are one), value-index (the
// values can be looked up too), set (keys without values), lexicon (a line a reading of a word, the most
// frequent first: word, tags, and "function" for a function word), voclexicon (word, compatibility, vocalised
// form, tags). A section may come again, in the same text or a later one: an entry whose key is there already
// replaces it; in a lexicon, the readings of the later text replace those of the earlier.
class DatabaseBuilder {
 public:
  // Throws std::runtime_error, with `origin` and the line number, for a line that it can't read.
  void add(std::string_view source, std::string_view origin = "source");

  // Writes all that was added to a new database file.
  void write(const std::string& path) const;
};

}  // namespace vxtts
