/*
 * Keeps a language's words, alphabets, maps and rules as keys and values of named dicts in the
 * database's main file; the start of a dict's name, such as "voclexicon " or "phonememap ", tells
 * its kind. The functions that create something go by the answer of create_dict and refuse a name
 * that is taken, while those that add or store work on what is there. Metadata must exist before
 * an alphabet is registered, as the list of alphabets is kept there. An alphabet's dict is used in
 * two directions, from ids to symbols and, through its value index, from symbols to ids.
 */
#include "phonemizer/languagedata.h"

#include <algorithm>
#include <cstdio>
#include <optional>

#include "dictdb/serialize.h"
#include "phonemizer/phonemeseqmap.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

constexpr char metadata_dict[] = "ttsdictdbmeta";

void tell(const std::string& message) {
  std::fprintf(stderr, "%s\n", message.c_str());
}
bool refuse(const std::string& message) {
  tell(message);
  return false;
}

DBDict open(ttsdictdb& database, const std::string& name) {
  return DBDict(&database.main(), name);
}
// The message appears only when create_dict has made a new dict. The flags matter only then, too:
// a dict that exists is opened as it is.
DBDict open_or_create(ttsdictdb& database, const std::string& name, int flags, const std::string& message) {
  if (database.main().create_dict(name, flags)) tell(message);
  return open(database, name);
}

std::string alphabet_dict(std::string_view alphabet) {
  return "phonememap " + std::string(alphabet);
}
// The flags' key isn't counted among an alphabet's phonemes.
uint64_t reserved_keys(const DBDict& alphabet) {
  return alphabet.contains(PhonemeMap::flags_key) ? 1 : 0;
}

}  // namespace

// Gives up before anything is stored when the dict exists, so versions that are there stay as they
// are. Format version 0 counts as known and is stored.
bool create_metadata(ttsdictdb& database, int32_t format_version, uint32_t user_version) {
  if (!database.main().create_dict(metadata_dict, 0)) return refuse("Metadata dict already present!");
  tell("Metadata dict created");
  DBDict metadata = open(database, metadata_dict);
  metadata.store("phonmaps", "");
  if (format_version < 0) {
    tell("Format version not known");
  } else {
    tell("Storing format version " + std::to_string(format_version));
    metadata.store("ttsdictdbFormatVersion", format_version);
  }
  if (user_version != 0) {
    tell("Storing user version " + std::to_string(user_version));
    std::string value;
    // The format version is handed to store as a number, but this one is serialised first, so a
    // reader must deserialise the value.
    serialize(value, user_version);
    metadata.store("ttsdictdbUserVersion", value);
  }
  return true;
}

void add_word(ttsdictdb& database, std::string_view lexicon, std::string_view word) {
  const std::string name = "word " + std::string(lexicon);
  open_or_create(database, name, DBDict::keys_case_insensitive, "Created words dict \"" + name + "\"")
      .store(word, "");
}

bool create_voclexicon(ttsdictdb& database, std::string_view name) {
  return database.main().create_dict("voclexicon " + std::string(name), 0);
}

// Splits the line at white space into four fields, of which missing ones at the end stay empty.
// `empty_fields` tells where filling begins: a tab followed by "abc N //" gives an empty word, the
// vocalised form abc, the category N and no tags. All checks come before the dict is opened, so a
// refused line changes nothing.
bool add_voclexicon_line(ttsdictdb& database, std::string_view name, std::string_view line) {
  std::string fields[4];
  const char* position = line.data();
  const char* const end = position + line.size();
  const auto skip_blanks = [&] { position = utf8_skip_while(position, end, is_space); };
  size_t empty_fields = 0;
  while (empty_fields < 2 && position != end && *position == '\t') {
    ++empty_fields;
    ++position;
  }
  for (size_t i = empty_fields; i < std::size(fields); ++i) {
    skip_blanks();
    const char* const start = position;
    position = utf8_skip_while(position, end, is_space, false);
    fields[i].assign(start, position);
  }
  skip_blanks();
  if (position != end) return refuse("Unexpected content in voclexicon");
  auto& [word, vocalised, category, tags] = fields;
  if (!word.empty() && vocalised.empty()) return refuse("Missing compat field in voclexicon");
  if (tags == "//") tags.clear();
  // A lone slash is both the first and the last character, hence the check of the size: "/NN/" is
  // taken, "/" and "NN/" are refused.
  if (!tags.empty() && (tags.size() == 1 || tags.front() != '/' || tags.back() != '/'))
    return refuse("Tags syntax error in voclexicon");

  DBDict lexicon = open(database, "voclexicon " + std::string(name));
  // The new reading goes behind those that the word has, and the whole value is written back. The
  // same line added twice gives the reading twice.
  std::string value = lexicon.lookup_str(word);
  VocLexiconEntry{std::move(vocalised), std::move(category), std::move(tags)}.serialize(value);
  lexicon.store(word, value);
  return true;
}

// May be called again for an alphabet that exists: its name isn't listed twice, and the present
// count is returned. The dict is created before the metadata are checked, so it's there even after
// an answer of -1.
int64_t register_phoneme_map(ttsdictdb& database, std::string_view alphabet) {
  const std::string name = alphabet_dict(alphabet);
  database.main().create_dict(name, DBDict::has_value_index);
  if (!database.main().has_dict(metadata_dict)) {
    tell("ERROR: no metadata dict");
    return -1;
  }
  if (!database.has_phoneme_map(alphabet)) {
    std::string names = database.phoneme_map_names();
    if (!names.empty()) names += ' ';
    names += alphabet;
    tell("Updated list of phoneme mappings: " + names);
    open(database, metadata_dict).store("phonmaps", names);
  }
  const DBDict dict = open(database, name);
  // Taking off the smaller of the two keeps the unsigned difference from wrapping below 0. Of 41
  // keys, one being the flags, 40 are reported.
  return static_cast<int64_t>(dict.key_count() - std::min(dict.key_count(), reserved_keys(dict)));
}

void set_phoneme_map_key_count(ttsdictdb& database, std::string_view alphabet, uint64_t count) {
  DBDict dict = open(database, alphabet_dict(alphabet));
  // Reverses the correction in register_phoneme_map: a count of 40 is set as 41 when the flags are
  // stored.
  dict.set_key_count(count + reserved_keys(dict));
}

int32_t phoneme_map_flags(const ttsdictdb& database, std::string_view alphabet) {
  return database.dicts().find(alphabet_dict(alphabet)).lookup_int(PhonemeMap::flags_key, -1);
}

void set_phoneme_map_flags(ttsdictdb& database, std::string_view alphabet, int32_t flags) {
  open(database, alphabet_dict(alphabet)).store(PhonemeMap::flags_key, flags);
}

// The outcome for a single id depends on whether the symbol and the id are known. If neither is,
// both directions are stored. If only the id is, the symbol becomes an alias that leads to it. If
// only the symbol is, the id is given that symbol. If both are, nothing is stored and the answer
// is false, even for a repeated definition. A sequence is stored only from the symbol to its ids,
// as no single id could lead back to it.
bool add_phoneme_symbol(ttsdictdb& database, std::string_view alphabet, const std::vector<int32_t>& ids,
                        std::string_view symbol_text) {
  DBDict by_id = open(database, alphabet_dict(alphabet));
  DBDict by_symbol = by_id.by_value();
  const std::string symbol(symbol_text);
  const std::string quoted = "\"" + symbol + "\"";
  const std::string in_map = " in map " + by_id.name();
  std::string encoded;
  for (const int32_t id : ids) serialize(encoded, id);

  const std::optional<std::string> existing = by_symbol.lookup_blob(symbol);
  const std::vector<int32_t> existing_ids =
      existing ? PhonemeMap(by_id).symbol_to_ids(symbol) : std::vector<int32_t>();
  // The comparison of the bytes only chooses between a warning and an error; the definition is
  // refused in both cases.
  if (existing && (ids.size() != 1 || existing_ids.size() > 1)) {
    return refuse(*existing == encoded
                      ? "WARNING: Phoneme sequence " + quoted + " already defined" + in_map
                      : "ERROR: Conflicting definition of phoneme sequence " + quoted + "," + in_map);
  }
  if (ids.size() != 1) {
    tell("NOTE: Phoneme symbol " + quoted + " maps to sequence (length " + std::to_string(ids.size()) + ")" +
         in_map);
    by_symbol.store(symbol, encoded);
    return true;
  }

  const std::string id = std::to_string(ids[0]);
  if (by_id.contains(ids[0])) {
    if (existing) {
      return refuse(*existing == encoded
                        ? "WARNING: Phoneme " + quoted + " and id " + id + " already defined" + in_map
                        : "ERROR: Conflicting definition" + in_map + ": phoneme " + quoted + " and id " + id);
    }
    tell("Storing phoneme " + quoted + " as alias of \"" + by_id.lookup_str(ids[0]) + "\" (id " + id + ")");
    by_symbol.store(symbol, encoded);
    return true;
  }
  if (existing) {
    tell("Storing alias id " + id + " for phoneme " + quoted + " (id " +
         std::to_string(existing_ids.front()) + ")");
  } else {
    by_symbol.store(symbol, encoded);
  }
  // Reached for a new symbol and for an alias id. With "a" stored for 7, adding 9 makes 9 lead to
  // "a" as well.
  by_id.store(encoded, symbol);
  return true;
}

// The dict's name has the same prefix as an alphabet's, but it isn't entered in the metadata's
// list. Pairs are stored before the lengths are compared, so a map that fails this check exists
// all the same, and a second try finds its name taken.
bool create_phoneme_map(ttsdictdb& database, std::string_view name, const std::vector<int32_t>& ids,
                        const std::vector<int32_t>& numbers) {
  const std::string map = "Phoneme map " + std::string(name);
  if (!database.main().create_dict(alphabet_dict(name), DBDict::has_value_index))
    return refuse(map + " already present in database");
  DBDict dict = open(database, alphabet_dict(name));
  for (size_t i = 0; i < std::min(ids.size(), numbers.size()); ++i) dict.store(ids[i], numbers[i]);
  return ids.size() <= numbers.size() || refuse(map + ": Number of keys and values do not agree");
}

bool create_phoneme_seq_map(ttsdictdb& database, std::string_view name, const std::vector<PhonemeList>& keys,
                            const std::vector<PhonemeList>& values) {
  const std::string map = "phonemeseqmap " + std::string(name);
  if (!database.main().create_dict(map, 0)) return refuse(map + " already present in database");
  tell("Creating " + map);
  DBDict dict = open(database, map);
  // Without a pair to store, the largest 64-bit number is recorded as the longest key. Otherwise
  // the loop raises the value from 0: keys of 2, 3 and 1 phonemes give 3.
  uint64_t longest = keys.empty() || values.empty() ? ~uint64_t{0} : 0;
  for (size_t i = 0; i < std::min(keys.size(), values.size()); ++i) {
    if (phonemeseqmap_contains(dict, phoneme_ids(keys[i], false))) tell("WARNING: Duplicate key in " + map);
    phonemeseqmap_store(dict, keys[i], values[i]);
    longest = std::max<uint64_t>(longest, keys[i].size());
  }
  phonemeseqmap_store_longest(dict, longest);
  return keys.size() == values.size() || refuse("Number of phoneseqmap keys and values do not match");
}

bool create_viseme_mapping(ttsdictdb& database, std::string_view name, const std::vector<VisemeItem>& items) {
  const std::string mapping = "visememapping " + std::string(name);
  if (!database.main().create_dict(mapping, 0)) return refuse(mapping + " already present in database");
  tell("Creating " + mapping);
  DBDict dict = open(database, mapping);
  // The colon keeps names apart from the marker: a viseme that is itself called epsilon is stored
  // as ":epsilon".
  for (const VisemeItem& item : items) dict.store(item.phoneme, item.epsilon ? "epsilon" : ":" + item.viseme);
  return true;
}

namespace {

// Works for a type that has serialize(std::string&). All records of a kind share one dict, with
// their names as keys, and the dict is created with the first of them.
template <typename Record>
void store_record(ttsdictdb& database, const std::string& dict, const std::string& kind,
                  std::string_view name, const Record& record) {
  std::string stored;
  record.serialize(stored);
  open_or_create(database, dict, 0, "Created " + kind + " dict \"" + dict + "\"").store(name, stored);
}

}  // namespace

void store_graph_transformation(ttsdictdb& database, std::string_view name,
                                const GraphTransformation& rules) {
  store_record(database, "graphtransformations", "graph transformations", name, rules);
}

void store_graph_transformation_seq(ttsdictdb& database, std::string_view name,
                                    const GraphTransformationSeq& sequence) {
  store_record(database, "graphtransformationseqs", "graph transformation seqs", name, sequence);
}

void dump_keys(const DBDictFile& file) {
  constexpr size_t width = 38;
  size_t count = 0;
  for (std::string key = file.firstkey(); key != DBDictFile::end_of_keys; key = file.nextkey(key)) {
    std::string shown;
    for (const char c : key) {
      constexpr char digits[] = "0123456789ABCDEF";
      // A plain char may be negative from 0x80 on, and its shifted value would then index outside
      // the digits. Byte 0xC3 is shown as \xC3.
      const auto byte = static_cast<unsigned char>(c);
      if (byte >= 0x20 && byte < 0x7F) {
        shown += c;
      } else {
        shown += {'\\', 'x', digits[byte >> 4], digits[byte & 15]};
      }
    }
    // 35 characters and three dots fill the 38 of the column. The cut follows the escaping because
    // an escaped byte takes four characters.
    if (shown.size() > width) shown = shown.substr(0, width - 3) + "...";
    std::printf("%-38s  ", shown.c_str());
    const std::string value = file.lookup_str(key);
    if (value.size() < width) std::printf("\"%s\" ", value.c_str());
    std::printf(value.size() < width ? "(%zu bytes)\n" : "%zu bytes\n", value.size());
    ++count;
  }
  std::printf("Found %zu keys\n", count);
}

}  // namespace vxtts
