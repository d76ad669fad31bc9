/*
 * Checks how one entry is chosen when a word has several readings, and which database is asked
 * first. The first test matches patterns of tags against the readings of a word. The second lays a
 * voice's lexicon over that of the language and looks words up through both.
 */
#include "phonemizer/lexiconlookup.h"

#include <gtest/gtest.h>

#include "tests/phonemizer/testlanguage.h"

namespace vxtts {
namespace {

TEST(LexiconLookup, PatternsChooseAmongReadings) {
  // The frequencies rise from the first reading to the last, so a choice by frequency would differ
  // from the expected one: without a pattern the first reading wins, though its frequency is the
  // lowest.
  const TestLanguage language("en_us",
                              "play [p l e] /VB/ freq:10\n"
                              "play [p l a] /NN2/ freq:500\n"
                              "play [p l i] /VB/NNP/ freq:600\n"
                              "one [o n] /RG/ freq:7\n");
  const DBDict& lexicon = language->dicts().get("word full");
  // "/VB/NN/" picks "p l i" because both tags match there, and only one in the other readings. An
  // exclusion lowers a reading but doesn't remove it: "one" is still found under "/!RG/", as it
  // has no other reading.
  struct {
    const char* word;
    const char* pattern;
    const char* phonemes;
  } const cases[] = {
      {"play", "", "p l e"},           {"Play", "/NN/", "p l a"},  // caseless keys; "NN" is in NN2 and in NNP
      {"play", "nn", "p l a"},         {"play", "/VB/NN/", "p l i"}, {"play", "/!VB/", "p l a"},
      {"play", "/NN/!NN/", "p l e"},                              // an excluded tag weighs more
      {"play", "/(XX|NNP)/", "p l i"}, {"play", "/(/", "p l e"},  // no pattern finds nothing
      {"play", "//", "p l e"},         {"one", "/!RG/", "o n"},      {"two", "/RG/", ""},
  };
  for (const auto& [word, pattern, phonemes] : cases) {
    EXPECT_EQ(language.write(lookup_tagged_lexicon_entry(lexicon, word, pattern).phonemes()), phonemes)
        << word << pattern;
  }
  EXPECT_EQ(lookup_lexicon_entries(lexicon, "play").size(), 3U);
  EXPECT_TRUE(lookup_tagged_lexicon_entry(lexicon, "two").is_null());
}

TEST(LexiconLookup, TheVoiceGoesFirst) {
  const TestLanguage language("en_us",
                              "tomato [t o m a t o]\npotato [p o t a t o]\n###unknownword### [a] freq:700\n");
  // The voice lists "tomato" only, so "potato" has to come from the language.
  const TestLanguage voice("en_us", "tomato [t o m e t o]\n");
  ASSERT_TRUE(language->set_override_db(voice.path()));
  const auto look_up = [&](const char* word) {
    return language.write(lookup_override_entry(*language, "word full", word).phonemes());
  };
  EXPECT_EQ(look_up("tomato"), "t o m e t o");
  EXPECT_EQ(look_up("potato"), "p o t a t o");
  // Neither database has this dictionary, which is an error, unlike a word that isn't listed. The
  // frequency checked last is that of the "###unknownword###" entry.
  EXPECT_THROW(lookup_override_entry(*language, "word lang_de", "tomato"), std::runtime_error);
  EXPECT_TRUE(lookup_init_entry(*language, "tomato").is_null());
  EXPECT_EQ(unknown_word_frequency(*language), 700U);
}

}  // namespace
}  // namespace vxtts
