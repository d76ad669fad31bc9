/*
 * Checks the conversions between phoneme lists and their flat forms, which are labels, decimal
 * ids, texts and flag bytes, and the walk over the boundaries in a list. Most results are compared
 * through ids(), which writes a list with a default PhonemeMap.
 */
#include "phonemizer/phoneme.h"

#include <gtest/gtest.h>

#include "phonemizer/phonememap.h"

namespace vxtts {
namespace {

std::string ids(const PhonemeList& phonemes) {
  return PhonemeMap().phonemes_to_text(phonemes);
}

TEST(Phonemes, LabelsGiveStressToTheNextPhoneme) {
  // The 7 at the end has no phoneme to go to and vanishes. Of two marks in a row the later one
  // counts, so 3 1 120 gives 1 120.
  EXPECT_EQ(ids(labels_to_phonemes({3, 120, 99, 121, 7})), "3 120 99 121");
  EXPECT_EQ(ids(labels_to_phonemes({3, 1, 120})), "1 120");
}

TEST(Phonemes, WordPartsAreNeverEmpty) {
  // 100 divides word parts. Here it stands at both ends and twice in the middle, and still only
  // two parts result.
  const auto parts = split_at_word_boundaries(labels_to_phonemes({100, 120, 100, 100, 121, 100}));
  ASSERT_EQ(parts.size(), 2u);
  EXPECT_EQ(ids(parts[0]) + "/" + ids(parts[1]), "120/121");
}

TEST(Phonemes, FlatFormKeepsFlagsAndTexts) {
  PhonemeList phonemes = labels_to_phonemes({120, 121, 122, 123});
  phonemes[1].flags = phoneme_foreign;
  phonemes[1].text = "de";
  // Empty texts at the end are left out: four phonemes give ",de" and not ",de,,".
  EXPECT_EQ(phoneme_texts(phonemes), ",de");
  PhonemeList copy = labels_to_phonemes({120, 121, 122, 123});
  set_phoneme_texts(copy, phoneme_texts(phonemes));
  set_phoneme_flag_bytes(copy, phoneme_flag_bytes(phonemes));
  EXPECT_EQ(copy, phonemes);
}

TEST(Phonemes, BoundariesAreVisitedOneByOne) {
  const PhonemeList phonemes = labels_to_phonemes({120, 99, 121});
  auto start = phonemes.begin(), position = phonemes.begin();
  next_boundary(start, position, phonemes);
  EXPECT_EQ(position - phonemes.begin(), 1);
  EXPECT_EQ(start - phonemes.begin(), 0);
  // Now start is just behind the 99 and position at the end of the list, so the two enclose the
  // last stretch.
  next_boundary(start, position, phonemes);
  EXPECT_EQ(position, phonemes.end());
  EXPECT_EQ(start - phonemes.begin(), 2);
}

TEST(PhonemeMap, DecimalMapReadsWhatItWrites) {
  const PhonemeMap map;
  struct {
    const char* text;
    int32_t id;
  } const symbols[] = {{"120", 120}, {"-7", -7}, {"12a", -100}, {"", -100}, {"2147483647", -100}};
  // A text that isn't a whole number becomes -100, and so does the largest 32-bit integer.
  for (const auto& [text, id] : symbols) EXPECT_EQ(map.symbol_to_ids(text), std::vector<int32_t>{id}) << text;
  EXPECT_EQ(ids(map.text_to_phonemes("3 120 99 121")), "3 120 99 121");
  EXPECT_EQ(ids(map.text_to_phonemes("120 7")), "120");
  EXPECT_EQ(ids(map.text_to_phonemes("x")), "-100");
}

}  // namespace
}  // namespace vxtts
