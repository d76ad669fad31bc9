/*
 * Makes one lexicon entry from the parts of a split word. The parts are looked up, their tags
 * combined and the compound stress set, and then the phonemes are joined, plainly or by the rules
 * for joints, as the language demands. Stress has to come before joining, since it works on
 * separate parts and the join leaves a single list.
 */
#include <iterator>

#include "phonemizer/compoundsplitter.h"
#include "phonemizer/compoundstress.h"
#include "phonemizer/partjoints.h"
#include "phonemizer/tagrules.h"
#include "util/regexp.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

using Parts = std::vector<Wordpart_w_pronunciation>;

// Adds a slash only where one is lacking: "/NN/" and "GUESSED" give "/NN/GUESSED/", and empty tags
// give "/GUESSED/".
void append_tag(std::string& tags, std::string_view tag) {
  if (!has_suffix(tags, "/")) tags += '/';
  tags += tag;
  tags += '/';
}

std::string combine_tags(const Parts& parts, std::string_view split_tags) {
  std::string tags;
  if (split_tags.find("NAIVESPLIT") != std::string_view::npos) {
    tags = "/NAIVESPLIT/";
  } else {
    tags = parts.front().pronunciation_tags;
    for (size_t i = 1; i < parts.size(); ++i) {
      // Neighbours with the same source_index come from one part, whose tags must not be combined
      // twice.
      if (parts[i].source_index != parts[i - 1].source_index)
        tags = combine_part_tags(tags, parts[i].pronunciation_tags, parts[i - 1].source_lexicon_name);
    }
    append_tag(tags, "GUESSEDCOMPOUND");
  }
  // However many parts are guessed, the tag is added once.
  for (const Wordpart_w_pronunciation& part : parts)
    if (part.has_tags("/GUESSED/") && tags.find("/GUESSED/") == std::string::npos)
      append_tag(tags, "GUESSED");
  static const RE marks("/(END|FUNC)/");
  // A slash is put back so that the neighbours stay delimited: "/NN/END/SIN/" becomes "/NN/SIN/".
  replace(marks, "/", &tags);
  return tags;
}

PhonemeList join_plainly(const Parts& parts) {
  PhonemeList phonemes;
  for (const Wordpart_w_pronunciation& part : parts) {
    // A boundary goes only between sounds: none before the first phoneme, and none for a part that
    // is silent.
    if (part.stressed && !phonemes.empty() && !part.pronunciation.empty())
      phonemes.emplace_back(part_boundary);
    phonemes.insert(phonemes.end(), part.pronunciation.begin(), part.pronunciation.end());
  }
  return phonemes;
}

}  // namespace

LexiconEntry pronunciation_from_parts(const ttsdictdb& database, const std::list<Wordpart>& parts,
                                      std::string_view split_tags) {
  std::list<Wordpart_w_pronunciation> list = make_pronounced_parts(parts, database);
  if (list.empty()) return {};
  const uint32_t frequency = parts_frequency(database, parts);
  // A single part isn't a compound: it keeps its own tags and stress.
  if (list.size() == 1) return {list.front().pronunciation, list.front().pronunciation_tags, frequency, 0};

  // The elements are moved out, so the list must not be read after this.
  Parts pieces(std::make_move_iterator(list.begin()), std::make_move_iterator(list.end()));
  std::string tags = combine_tags(pieces, split_tags);
  const std::string_view language = std::string_view(database.locale()).substr(0, 3);
  set_compound_stress(language, split_tags, pieces);
  return {joins_parts_plainly(language) ? join_plainly(pieces)
                                        : join_part_pronunciations(database, std::move(pieces)),
          std::move(tags), frequency, 0};
}

}  // namespace vxtts
