// Pronunciations by the trees of a language database.
#include <cstdio>
#include <string>

#include "phonemizer/languagedata.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

constexpr int32_t main_stress = 3;

template <typename Tree>
void store_tree(ttsdictdb& database, const std::string& dict, uint32_t key, const Tree& tree) {
  if (database.main().create_dict(dict, 0)) std::fprintf(stderr, "Created tree dict %s\n", dict.c_str());
  std::string record;
  tree.serialize(record);
  DBDict(&database.main(), dict).store(key, record);
}

// The tree holds its own nodes, so the record need not outlive this call. Damaged records make it
// throw.
template <typename Tree>
Tree read_tree(const std::string& record) {
  const char* position = record.data();
  return Tree::deserialize(position, position + record.size());
}

}  // namespace

// `lts_pronounce_word` looks trees up by the lower-case letter, so a tree stored under a capital
// is not found there.
void store_lts_tree(ttsdictdb& database, std::string_view language, char16_t letter, const LTSTree& tree) {
  store_tree(database, "ltstree " + std::string(language), letter, tree);
}

// Numbers must run from 1 without a gap, since `lts_assign_stress` stops at the first number that
// has no tree.
void store_lts_stress_tree(ttsdictdb& database, std::string_view language, uint32_t number,
                           const LTSStressTree& tree) {
  store_tree(database, "ltsttree " + std::string(language), number, tree);
}

// Phonemes are appended to what `out` already holds. Only the key is put in lower case; the tree
// tests the letters of the word as they were passed.
void lts_pronounce_word(const ttsdictdb& database, std::string_view language, std::u16string_view word,
                        PhonemeList& out) {
  const DBDict& trees = database.dicts().get("ltstree " + std::string(language));
  for (size_t i = 0; i < word.size(); ++i) {
    // An apostrophe gets no phonemes of its own but stays in the word as a neighbour: in "don't",
    // the tree for "n" finds it at offset 1.
    if (word[i] == u'\'') continue;
    const char16_t letter = to_lower(word[i]);
    const std::string record = trees.lookup_str(static_cast<int32_t>(letter));
    if (record.empty()) {
      std::fprintf(stderr, "No automaton found for lang \"%s\", grapheme %4.4x\n",
                   std::string(language).c_str(), letter);
    } else {
      read_tree<LTSTree>(record).generate(word, i, out);
    }
  }
}

void lts_assign_stress(const ttsdictdb& database, std::string_view language, std::u16string_view word,
                       PhonemeList& phonemes) {
  const DBDict& trees = database.dicts().get("ltsttree " + std::string(language));
  // Each tree may stress one more phoneme; stress set by an earlier tree, or present before, is
  // not taken away from the others.
  for (int32_t number = 1;; ++number) {
    const std::string record = trees.lookup_str(number);
    if (record.empty()) return;
    const int32_t stressed = read_tree<LTSStressTree>(record).stressed_phoneme(word);
    if (stressed <= 0) continue;
    // The tree judges by the letters and knows nothing of the phoneme list, so its answer may not
    // fit. With 5 phonemes, 4 is the highest usable index, and 5 is reported and skipped.
    if (static_cast<size_t>(stressed) < phonemes.size()) {
      phonemes[stressed].stress = main_stress;
    } else {
      std::fprintf(
          stderr, "Automaton %s,%d says word %s has stress on phoneme %d, but only %zu phonemes exist\n",
          std::string(language).c_str(), number, utf16_to_utf8(word).c_str(), stressed, phonemes.size());
    }
  }
}

}  // namespace vxtts
