/*
 * Divides a word into syllables and writes each phone's place in them to its target. The nuclei
 * are found first, then a border between each two of them, and last the stretches between borders
 * are described. The phones, stresses and boundaries must be set beforehand, as every step reads
 * them.
 */
#include "synt/wordsyllables.h"

#include <algorithm>
#include <vector>

#include "synt/syntsentence.h"
#include "synt/syntvoice.h"

namespace vxtts {
namespace {

struct Syllable {
  int32_t begin;
  int32_t nucleus;
};

// A vowel right behind a nucleus belongs to that nucleus, unless a stress or a boundary parts them.
std::vector<int32_t> find_nuclei(const SyntVoice& voice, const SyntWord& word) {
  std::vector<int32_t> nuclei;
  bool may_begin = true;
  for (int32_t i = 0; i < word.phoneCount; ++i) {
    const SyntTarget& phone = word.targets[i];
    if (!may_begin && phone.keptStress <= 0 && phone.boundaryBefore == 0) continue;
    may_begin = !voice.is_nucleus(phone.keptPhone);
    if (!may_begin) nuclei.push_back(i);
  }
  return nuclei;
}

// Where the syllable of nucleus b begins, behind the one of nucleus a.
int32_t find_border(const SyntWord& word, int32_t a, int32_t b) {
  // A marked boundary takes precedence, and the first one counts.
  for (int32_t i = a + 1; i <= b; ++i) {
    if (word.targets[i].boundaryBefore != 0) return i;
  }
  // Otherwise one phone before the nucleus becomes its onset, if there is one between: nuclei 1
  // and 4 give 3, nuclei 1 and 2 give 2.
  return std::max(b - 1, a + 1);
}

}  // namespace

void find_word_syllables(const SyntVoice& voice, SyntWord& word) {
  const int32_t count = word.phoneCount;
  const std::vector<int32_t> nuclei = find_nuclei(voice, word);
  std::vector<Syllable> syllables;
  for (const int32_t nucleus : nuclei) {
    const int32_t begin = syllables.empty() ? 0 : find_border(word, syllables.back().nucleus, nucleus);
    syllables.push_back({begin, nucleus});
  }
  const bool has_nucleus = !syllables.empty();
  // A word without a nucleus becomes a single syllable, with no stress and part 0 for its first
  // phone.
  if (!has_nucleus) syllables.push_back({0, 0});

  for (size_t s = 0; s < syllables.size(); ++s) {
    const auto [begin, nucleus] = syllables[s];
    const int32_t end = s + 1 < syllables.size() ? syllables[s + 1].begin : count;
    for (int32_t i = begin; i < end; ++i) {
      SyntTarget& phone = word.targets[i];
      phone.syllPart = i < nucleus   ? syllable_onset
                       : i > nucleus ? syllable_coda
                       : has_nucleus ? syllable_nucleus
                                     : 0;
      phone.syllIndex = static_cast<int32_t>(s);
      phone.syllLength = end - begin;
      // A syllable from 3 up to 7 with its nucleus at 4 has an onset of 1 and a coda of 2.
      phone.onsetLength = nucleus - begin;
      phone.codaLength = end - nucleus - 1;
      phone.syllStress = has_nucleus ? word.targets[nucleus].keptStress : 0;
      phone.monosyllabic = nuclei.size() <= 1;
      phone.posInSyll = position_code(i == begin, i + 1 == end);
    }
  }
}

}  // namespace vxtts
