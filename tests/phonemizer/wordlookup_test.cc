/*
 * Checks which source gives a word its pronunciation: the lexicon, initialisms, spelling variants,
 * other languages, single letters or a guess. The first test gives words that several sources
 * could answer, so that the phonemes show which one did. Guesses need the model files from
 * write_letter_model, which are put beside the database before the lookup. The remaining tests
 * cover tags, frequencies and a second database that overrides the first.
 */
#include "phonemizer/wordlookup.h"

#include <gtest/gtest.h>

#include "tests/phonemizer/testlanguage.h"
#include "tests/phonemizer/testmodel.h"

namespace vxtts {
namespace {

// The word list has a different ending or vowel in each place: t for the noun, t e for the verb, y
// for the initialism and t a for German. The result therefore names its source.
constexpr char lexicon[] =
    "list ['l i s t] /NN/\n"
    "list ['l i s t e] /VB/ freq:200\n"
    "telefon ['t e l e f o n]\n"
    "straße ['s t r a s e]\n"
    "coeur ['k o r]\n"
    "nato ['n a t o] part:init\n"
    "list ['l y s t] part:init\n"
    "haus ['h a u s] part:lang_de\n"
    "list ['l i s t a] part:lang_de\n"
    "garage ['g a r a z] part:lang_fr\n"
    "garage ['g a r e z] part:lang_de\n"
    "s [s] part:ending\n"
    "l ['e l] part:alpha\nt ['t e] part:alpha\ni ['i] part:alpha\ns ['e s] part:alpha\nx [e k s] "
    "part:alpha\n";
// The first heading defines three sets at once and leaves them empty, so no word is an initialism
// by list and no consonant cluster is known.
constexpr char letters[] =
    "@@ initset, grapheme_init_cons_clusters, grapheme_final_cons_clusters | set\n"
    "@@ grapheme_consonants | set\nl\nt\ns\nx\n@@ grapheme_vowels | set\na\ne\ni\no\n";

TEST(WordLookup, TheFirstSourceWithAnAnswerDecides) {
  // /SPELLOUT/ prefers an initialism's entry, then the whole word, and takes letters only if
  // neither is listed, as for xitl. /FORCESPELLOUT/ goes to the letters at once. The entry for x
  // has no stress, which is why xitl begins without the weaker stress that the l of list gets. For
  // garage, French is asked before German.
  const char* const cases[][4] = {
      // The lexicon, in which the tags choose.
      {"en_us", "list", "", "'l i s t"},
      {"en_us", "List", "/VB/", "'l i s t e"},
      // Marks in the tags.
      {"en_us", "list", "/FORCESPELLOUT/", ",e l - i - e s - 't e"},
      {"en_us", "list", "/SPELLOUT/", "'l y s t"},
      {"en_us", "telefon", "/SPELLOUT/", "'t e l e f o n"},
      {"en_us", "xitl", "/SPELLOUT/", "e k s - i - t e - 'e l"},
      {"en_us", "list", "/lang_de/", "'l i s t a"},
      {"en_us", "list", "/lang_xx/", "'l i s t"},
      // Initialisms, and spelling variants.
      {"en_us", "NATO", "", "'n a t o"},
      {"de_de", "Telephon", "", "'t e l e f o n"},
      {"de_de", "STRASSE", "", "'s t r a s e"},
      {"fr_fr", "cœur", "", "'k o r"},
      // Other languages, in their order.
      {"en_us", "haus", "", "'h a u s"},
      {"en_us", "garage", "", "'g a r a z"},
      // Letters only.
      {"sv_se", "tls", "", "t e - e l - 'e s"},
      {"de_de", "t", "", "'t e"},
  };
  for (const auto& [locale, word, tags, phonemes] : cases) {
    const TestLanguage language(locale, lexicon, {}, letters);
    const LexiconEntry entry = lookup_word_pronunciation(*language, word, tags);
    EXPECT_EQ(language.write(entry.phonemes()), phonemes) << locale << " " << word << " " << tags;
  }
}

TEST(WordLookup, UnlistedWordsAreGuessed) {
  // haus is listed for German, but /lang_native/ keeps other languages out, and for es_es the
  // guess is preferred as well.
  struct {
    const char* locale;
    const char* word;
    const char* tags;
  } const cases[] = {
      {"en_us", "mat", ""},     {"en_us", "haus", "/lang_native/"},
      {"es_es", "haus", ""},    {"fr_fr", "matin", ""},
      {"de_de", "mat", ""},     {"de_de", "matine", ""},  // longer than what is guessed before it's split
      {"it_it", "mat", "/RG/"}, {"ar_arb", "mat", ""},
  };
  for (const auto& [locale, word, tags] : cases) {
    const TestLanguage language(locale, lexicon, {}, letters);
    // The model can be written after the database was opened, but it must be there before the
    // lookup.
    write_letter_model(language.path());
    const LexiconEntry entry = lookup_word_pronunciation(*language, word, tags);
    std::string spoken;
    // Turns ids back into letters, 101 into a. A syllable boundary, 99, would appear as an
    // underscore and make the comparison fail.
    for (const PhonemeRecord& phoneme : entry.phonemes()) spoken += static_cast<char>('a' + phoneme.id - 101);
    EXPECT_EQ(spoken, word) << locale;
    EXPECT_EQ(entry.tags, "/GUESSED/");
    EXPECT_EQ(entry.frequency, 9000U);
  }
}

TEST(WordLookup, TagsComeFromRoles) {
  // Only roles that begin with tavriltags: count. Their tags are sorted, empty ones are dropped,
  // and a repeated SG appears once.
  const std::pair<const char*, const char*> cases[] = {{"", ""},
                                                       {"x:Y", ""},
                                                       {"tavriltags:SG,NN", "/NN/SG/"},
                                                       {"tavriltags:SG x:Y tavriltags:,RG,SG", "/RG/SG/"}};
  for (const auto& [roles, tags] : cases) EXPECT_EQ(tags_of_roles(roles), tags);
}

TEST(WordLookup, SpelledWordsKeepTheirTags) {
  const TestLanguage language("en_us", lexicon, {}, letters);
  const LexiconEntry entry = lookup_word_pronunciation(*language, "tls", "/PM/");
  EXPECT_EQ(entry.tags, "/PM/");
  // A word read by its letters keeps the caller's tags and has frequency 1, unlike the 9000 of a
  // guess.
  EXPECT_EQ(entry.frequency, 1U);
}

TEST(WordLookup, AVoiceMustBringTheLexicon) {
  const TestLanguage language("en_us", lexicon, {}, letters);
  const TestLanguage voice("en_us", "list ['l a s t]\n");
  ASSERT_TRUE(language->set_override_db(voice.path()));
  // The override's entry is used in place of the language's own 'l i s t.
  EXPECT_EQ(language.write(lookup_word_pronunciation(*language, "list", "").phonemes()), "'l a s t");
  const TestLanguage empty_voice("en_us");
  ASSERT_TRUE(language->set_override_db(empty_voice.path()));
  // The second override takes the place of the first. As it has no lexicon, the lookup throws and
  // doesn't fall back on the language's entries.
  EXPECT_THROW(lookup_word_pronunciation(*language, "list", ""), std::runtime_error);
}

}  // namespace
}  // namespace vxtts
