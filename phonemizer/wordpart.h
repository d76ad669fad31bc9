// The parts that an unlisted word is split into.
#pragma once

#include <cstddef>
#include <cstdint>
#include <list>
#include <string>
#include <string_view>
#include <vector>

#include "dictdb/dbdict.h"
#include "phonemizer/phoneme.h"
#include "phonemizer/phonememap.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

struct Wordpart_lookup_result {
  PhonemeList phonemes;
  std::string tags;  // those of the lexicon's entry, "/INIT/" or "/GUESSED/"
};

struct Wordpart {
  // `counts` says whether the part's frequency counts for the split.
  Wordpart(std::string text, std::string tags, const DBDict* lexicon, bool counts, bool initialism);

  // From the lexicon, or by spelling or guessing.
  Wordpart_lookup_result lookup_pronunciation(const ttsdictdb& database) const;

  // For traces; with a database, the pronunciation too.
  std::string to_text(bool detailed, const ttsdictdb* database = nullptr, const PhonemeMap& map = {}) const;

  std::string text;
  std::string tags;                 // a tag pattern for the look-up
  std::string frequency_word;       // whose frequency counts for the split, or ""
  bool initialism = false;          // read letter by letter
  const DBDict* lexicon = nullptr;  // where it was found; borrowed from the splitter
  std::string lexicon_name;
  // The pronunciation's end is replaced when the part was found under another spelling: nothing is added
  // unless something is dropped.
  int32_t drop_count = 0;
  PhonemeList added_phonemes;
};
bool operator==(const Wordpart& a, const Wordpart& b);

// A part of a word as it is spoken. A lexicon's entry may give several.
struct Wordpart_w_pronunciation {
  // "PM" asks for "/PM/". Unlike in look-ups, upper and lower case differ.
  bool has_tags(std::string_view pattern) const;

  std::string text;  // of the source part
  std::string frequency_word;
  PhonemeList pronunciation;
  bool stressed = false;  // as looked up, whatever happens to the pronunciation
  std::string source_lexicon_name;
  size_t source_index = 0;
  std::string pronunciation_tags;
};

std::list<Wordpart_w_pronunciation> make_pronounced_parts(const std::list<Wordpart>& parts,
                                                          const ttsdictdb& database);

// What a split costs; less is better. No parts at all cost as much as an unknown word.
uint32_t parts_frequency(const ttsdictdb& database, const std::list<Wordpart>& parts);

std::string describe_parts(const std::list<Wordpart>& parts, const ttsdictdb* database,
                           const PhonemeMap& map);
std::string summarize_parts(const std::list<Wordpart>& parts);

}  // namespace vxtts
