/*
 * Checks how phoneme lists are divided into syllables, and how words are hyphenated, recognised as
 * initialisms and spelled out. The tests on phonemes read their input with a TestLanguage and
 * compare what it writes, where "." is a syllable boundary and "-" a boundary of word parts. The
 * onsets given to the language decide how consonants between two vowels are divided.
 */
#include "phonemizer/syllables.h"

#include <gtest/gtest.h>

#include "phonemizer/spelling.h"
#include "tests/phonemizer/testlanguage.h"

namespace vxtts {
namespace {

TEST(Syllables, BeginWithTheLongestLegalOnset) {
  const TestLanguage language("en_us", "", {"s t r", "t r", "r", "t", "k"});
  // In "a k t r a" the group k t r is no onset but t r is, so k stays behind. A stress mark moves
  // to the first phoneme of its syllable, as in "k 'a", and a piece without a vowel joins a
  // neighbour, even across an old boundary.
  struct {
    const char* phonemes;
    const char* syllables;
  } const cases[] = {
      {"a t a", "a . t a"},
      {"a s t r a", "a . s t r a"},
      {"a k t r a", "a k . t r a"},
      {"a l n a", "a l n . a"},  // no legal onset
      {"a i", "a . i"},
      {"t r a k t", "t r a k t"},
      {"a j a", "a j . a"},
      {"k 'a t ,a", "'k a . ,t a"},
      {"- a t a", "a . t a"},
      {"a - t - a", "a - t a"},  // parts without a vowel are none
      {"a t a . k", "a . t a k"},
      {"", ""},
  };
  for (const auto& [phonemes, syllables] : cases) {
    PhonemeList list = language.read(phonemes);
    syllabify(*language, list, true);
    EXPECT_EQ(language.write(list), syllables) << phonemes;
  }
  // With false, a list that already has a syllable boundary is left as it is, although 'a t a has
  // two vowels and t is an onset.
  PhonemeList divided = language.read("a t . 'a t a");
  syllabify(*language, divided, false);
  EXPECT_EQ(language.write(divided), "a t . 'a t a");
}

TEST(Syllables, SemivowelsBesideEachOtherEndTheSearch) {
  // Two nuclei that are both semivowels.
  const TestLanguage language("en_us", "", {"t"}, "@@ phonememap nonsylvow | ids set\n109\n121\n");
  PhonemeList list = language.read("a i y i a");
  syllabify(*language, list, true);
  // Every vowel becomes a syllable of its own, as no consonant stands between them.
  EXPECT_EQ(language.write(list), "a . i . y . i . a");
}

TEST(Syllables, AppendingDividesTheConsonantsBetween) {
  const TestLanguage language("en_us", "", {"s", "s t"});
  // The consonants at the seam are divided anew: "h u s" and "t a" give "h u . s t a" because s t
  // is an onset. A boundary already at the seam moves along. None is set if the second list has no
  // vowel or the first list is empty.
  const char* const cases[][3] = {
      {"h u s", "a", "h u . s a"},
      {"h u s", "t a", "h u . s t a"},
      {"h u s .", "a", "h u . s a"},
      {"h u s", "t k", "h u s t k"},
      {"", "t a", "t a"},
      {"h u", "'a", "h u . 'a"},
      {"s", "a", ". s a"},
  };
  for (const auto& [first, second, joined] : cases) {
    PhonemeList list = language.read(first);
    append_with_syllable_boundary(*language, list, language.read(second));
    EXPECT_EQ(language.write(list), joined) << first << "+" << second;
  }
}

TEST(Spelling, CapitalsInsideWordsAreHyphenated) {
  EXPECT_EQ(hyphenate_lower_upper("iPod"), "i-Pod");
  // A hyphen goes only between a small letter and a capital directly behind it, so the digit in
  // a1B prevents one. In the next case the text ends at the invalid byte.
  EXPECT_EQ(hyphenate_lower_upper("aÄb IBM Ab a1B"), "a-Äb IBM Ab a1B");
  EXPECT_EQ(hyphenate_lower_upper("ab\xFF"), "ab");
}

TEST(Spelling, InitialismsAreSeenByTheirLetters) {
  const TestLanguage language("en_us", "", {},
                              "@@ grapheme_consonants | set\nb\nc\nd\nf\ng\nh\nk\nl\nm\nn\nr\ns\nt\nx\n"
                              "@@ grapheme_vowels | set\na\ne\ni\no\nu\ny\n"
                              "@@ grapheme_init_cons_clusters | set\nst\nbl\n@@ initset | set\nNato\n");
  // The set is matched with its capitals, so Nato is in it and nato isn't. Clusters are matched
  // without them: Blue begins with bl and is a word, while xtone begins with xt, which is no
  // cluster. A word without a vowel, such as tsk, is an initialism.
  const std::pair<const char*, bool> cases[] = {
      {"x-ray", false}, {"Nato", true}, {"nato", false}, {"stone", false}, {"xtone", true}, {"a", true},
      {"IBM", true},    {"Ab", false},  {"A4", true},    {"tsk", true},    {"bcdfg", true}, {"Blue", false},
  };
  for (const auto& [word, expected] : cases)
    EXPECT_EQ(looks_like_initialism(*language, word), expected) << word;
}

std::string letters() {
  std::string lexicon;
  // The line for a is "a ['a e] part:alpha": each letter is its own sound followed by e. The
  // letter s is listed only as an ending, and CD as a whole initialism.
  for (const char c : std::string_view("abcd")) lexicon += std::string(1, c) + " ['" + c + " e] part:alpha\n";
  return lexicon + "s [s] part:ending\nCD ['s i] part:init\n";
}

TEST(Spelling, EachLanguageStressesItsLetters) {
  // English stresses the last letter most and the first one less, Finnish only the first.
  // Norwegian and Swedish treat two letters differently from three or more, and French joins the
  // letters with syllable boundaries. A final s behind an apostrophe, colon or hyphen is read as
  // the ending.
  const char* const cases[][3] = {
      {"en_us", "abc", ",a e - b e - 'c e"},
      {"en_us", "b", "'b e"},
      {"de_de", "ab?", ",a e - 'b e"},  // nobody names the question mark
      {"fr_fr", "bcb", "b e . c e . 'b e"},
      {"nb_no", "ab", "'a e - ,b e"},
      {"nb_no", "abcd", ",a e - b e - c e - 'd e"},
      {"fi_fi", "abc", "'a e - b e - c e"},
      {"sv_se", "ab", "\"a e - ,b e"},
      {"sv_se", "abc", "a e - b e - 'c e"},
      {"en_us", "CD's", "'s i s"},
      {"en_us", "ab:s", ",a e - 'b e s"},
      {"en_us", "a:b", ",a e - 'b e"},
      {"pl_pl", "ab-s", ",a e - 'b e s"},
      {"en_us", "?", ""},
  };
  for (const auto& [locale, word, phonemes] : cases) {
    const TestLanguage language(locale, letters(), {"b", "c"});
    EXPECT_EQ(language.write(spell_out_word(*language, word)), phonemes) << locale << " " << word;
  }
  const TestLanguage english("en_us", letters());
  // The tag passes over the entry for CD, so its letters are read one by one, but the s is still
  // the ending.
  EXPECT_EQ(english.write(spell_out_word(*english, "CD's", "/FORCESPELLOUT/")), ",c e - 'd e s");
}

}  // namespace
}  // namespace vxtts
