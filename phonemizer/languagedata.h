// Writes a language's data into its database, in the forms in which the engine reads them.
//
// The database is opened for writing. What a function does, and what is wrong with its arguments, it tells on
// the standard error stream. Nothing that exists is replaced, unless a function says so. Failures of the
// database throw std::exception.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "phonemizer/graphrules.h"
#include "phonemizer/ltstree.h"
#include "phonemizer/phoneme.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// What every language database must have; the other functions follow it. A negative format version and the
// user version 0 are left out. False when it's there already.
bool create_metadata(ttsdictdb& database, int32_t format_version, uint32_t user_version);

// ---- Words ----

// Lists a word that has no readings, in the lexicon "word <lexicon>".
void add_word(ttsdictdb& database, std::string_view lexicon, std::string_view word);

bool create_voclexicon(ttsdictdb& database, std::string_view name);
// Adds a line: a word, its vocalised form, category and tags, "//" for none. A tab at the start stands for an
// empty word, two for an empty vocalised form too.
bool add_voclexicon_line(ttsdictdb& database, std::string_view name, std::string_view line);

// ---- Alphabets and phoneme classes ----

// Creates the alphabet if it's new, and adds it to the list of alphabets. Answers how many keys it has, -1
// when there are no metadata.
int64_t register_phoneme_map(ttsdictdb& database, std::string_view alphabet);
void set_phoneme_map_key_count(ttsdictdb& database, std::string_view alphabet, uint64_t count);
// Where the alphabet writes stress marks (PhonemeMap::Flags); -1 when it doesn't say.
int32_t phoneme_map_flags(const ttsdictdb& database, std::string_view alphabet);
void set_phoneme_map_flags(ttsdictdb& database, std::string_view alphabet, int32_t flags);

// Adds a symbol for a phoneme or a sequence of phonemes. A phoneme that has a symbol keeps it, so that the
// new one is only read.
bool add_phoneme_symbol(ttsdictdb& database, std::string_view alphabet, const std::vector<int32_t>& ids,
                        std::string_view symbol);

// A map from phonemes to numbers, or with numbers that mean nothing, a class of phonemes.
bool create_phoneme_map(ttsdictdb& database, std::string_view name, const std::vector<int32_t>& ids,
                        const std::vector<int32_t>& numbers);
bool create_phoneme_seq_map(ttsdictdb& database, std::string_view name, const std::vector<PhonemeList>& keys,
                            const std::vector<PhonemeList>& values);

struct VisemeItem {
  int32_t phoneme;
  bool epsilon;  // the phoneme shows nothing
  std::string viseme;
};
bool create_viseme_mapping(ttsdictdb& database, std::string_view name, const std::vector<VisemeItem>& items);

// ---- Rules that rewrite phoneme graphs ----

// They replace what has the name already.
void store_graph_transformation(ttsdictdb& database, std::string_view name, const GraphTransformation& rules);
void store_graph_transformation_seq(ttsdictdb& database, std::string_view name,
                                    const GraphTransformationSeq& sequence);

// ---- Letter-to-sound trees, one a letter; stress trees, numbered from 1 ----

void store_lts_tree(ttsdictdb& database, std::string_view language, char16_t letter, const LTSTree& tree);
void store_lts_stress_tree(ttsdictdb& database, std::string_view language, uint32_t number,
                           const LTSStressTree& tree);

// Adds what the trees make of a word, and puts its stress.
void lts_pronounce_word(const ttsdictdb& database, std::string_view language, std::u16string_view word,
                        PhonemeList& out);
void lts_assign_stress(const ttsdictdb& database, std::string_view language, std::u16string_view word,
                       PhonemeList& phonemes);

// ---- Inspection ----

// Lists every stored key with its value on the standard output.
void dump_keys(const DBDictFile& file);

}  // namespace vxtts
