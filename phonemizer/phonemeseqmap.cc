/*
 * Stores and looks up phoneme sequences in a dictionary whose keys and values are both id lists in
 * one encoding. A lookup turns phonemes into ids, encodes them as a key, and decodes the value it
 * finds back into phonemes. Keys carry no stress while values do, so a match ignores stress and
 * the replacement brings its own. The length of the longest key lies in the same dictionary under
 * a reserved text key, and is stored by a separate call.
 */
#include "phonemizer/phonemeseqmap.h"

#include "dictdb/serialize.h"

namespace vxtts {
namespace {

constexpr std::string_view longest_entry_key = "__Longest entry";

// The count goes first because phonemeseqmap_get reads it to know how many ids follow. A change of
// the format has to be made there too, and maps already stored would no longer match.
std::string encode(const std::vector<int32_t>& ids) {
  std::string text;
  serialize(text, uint64_t{ids.size()});
  for (const int32_t id : ids) serialize(text, id);
  return text;
}

}  // namespace

DBDict open_phonemeseqmap_dict(DBDictFile& database, std::string_view name, bool optional) {
  return DBDict(&database, "phonemeseqmap " + std::string(name), optional);
}

std::vector<int32_t> phoneme_ids(const PhonemeList& phonemes, bool with_stress) {
  std::vector<int32_t> ids;
  ids.reserve(phonemes.size());
  for (const PhonemeRecord& phoneme : phonemes) {
    // A phoneme with id 40 and stress 3 gives 3, 40; with stress 0 it gives just 40.
    if (with_stress && phoneme.stress > 0) ids.push_back(phoneme.stress);
    ids.push_back(phoneme.id);
  }
  return ids;
}

bool phonemeseqmap_contains(const DBDict& map, const std::vector<int32_t>& ids) {
  return !map.is_null() && map.contains(encode(ids));
}

PhonemeList phonemeseqmap_get(const DBDict& map, const std::vector<int32_t>& ids) {
  const std::string value = map.lookup_str(encode(ids));
  // An absent key gives the same empty list as a key mapped to nothing, which is why
  // phonemeseqmap_lookup asks phonemeseqmap_contains first.
  if (value.empty()) return {};
  const char* position = value.data();
  const char* const end = position + value.size();
  std::vector<int32_t> labels;
  for (auto count = deserialize<uint64_t>(position, end); count > 0; --count) {
    labels.push_back(deserialize<int32_t>(position, end));
  }
  return labels_to_phonemes(labels);
}

bool phonemeseqmap_lookup(const DBDict& map, PhonemeList::const_iterator first,
                          PhonemeList::const_iterator last, PhonemeList* result) {
  if (map.is_null()) return false;
  std::vector<int32_t> ids;
  for (; first != last; ++first) {
    // Boundaries are dropped from the searched run but not from keys when they are stored, so a
    // key stored with one is not found this way.
    if (first->id != syllable_boundary) ids.push_back(first->id);
  }
  if (!phonemeseqmap_contains(map, ids)) return false;
  if (result) *result = phonemeseqmap_get(map, ids);
  return true;
}

void phonemeseqmap_store(DBDict& map, const std::vector<int32_t>& key, const std::vector<int32_t>& value) {
  map.store(encode(key), encode(value));
}

void phonemeseqmap_store(DBDict& map, const PhonemeList& key, const PhonemeList& value) {
  phonemeseqmap_store(map, phoneme_ids(key, false), phoneme_ids(value, true));
}

void phonemeseqmap_store_longest(DBDict& map, uint64_t length) {
  std::string value;
  serialize(value, length);
  map.store(longest_entry_key, value);
}

uint64_t phonemeseqmap_longest(const DBDict& map) {
  const std::string value = map.lookup_str(longest_entry_key);
  const char* position = value.data();
  return deserialize<uint64_t>(position, position + value.size());
}

}  // namespace vxtts
