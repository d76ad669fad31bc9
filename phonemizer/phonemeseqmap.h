// Maps from sequences of phonemes to sequences of phonemes: sets of allowed clusters, and rewriting tables. A
// map is a dictionary of the language database.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "dictdb/dbdict.h"
#include "phonemizer/phoneme.h"

namespace vxtts {

DBDict open_phonemeseqmap_dict(DBDictFile& database, std::string_view name, bool optional);

// The ids of the phonemes; with stress, each stress mark before its phoneme.
std::vector<int32_t> phoneme_ids(const PhonemeList& phonemes, bool with_stress);

bool phonemeseqmap_contains(const DBDict& map, const std::vector<int32_t>& ids);
// Empty for an absent key.
PhonemeList phonemeseqmap_get(const DBDict& map, const std::vector<int32_t>& ids);
// Looks a run of phonemes up, without its syllable boundaries. When the map holds it, the result, if wanted,
// becomes what it is mapped to.
bool phonemeseqmap_lookup(const DBDict& map, PhonemeList::const_iterator first,
                          PhonemeList::const_iterator last, PhonemeList* result);

void phonemeseqmap_store(DBDict& map, const std::vector<int32_t>& key, const std::vector<int32_t>& value);
void phonemeseqmap_store(DBDict& map, const PhonemeList& key, const PhonemeList& value);

// The number of phonemes of the longest key.
void phonemeseqmap_store_longest(DBDict& map, uint64_t length);
uint64_t phonemeseqmap_longest(const DBDict& map);

}  // namespace vxtts
