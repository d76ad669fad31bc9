/*
 * Feeds tab-separated source text to DatabaseBuilder and reads the resulting database back through
 * DBDictFile and DBDict. A line beginning with "@@" names one or more dictionaries and, after a
 * bar, the flags that decide how the following lines are parsed and stored. Later tests go through
 * the richer forms: lexicon readings, pronunciations spelled in an alphabet from the same source,
 * and phoneme tables. The last one checks that errors carry the source name and line.
 */
#include "dictdb/databasebuilder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "dictdb/dbdict.h"
#include "phonemizer/lexiconentry.h"
#include "phonemizer/phonemeseqmap.h"
#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

TEST(DatabaseBuilderTest, JoinsKeysAndValuesAsAlternatives) {
  const TestDatabase database(
      "@@ units, other | value-index\n"
      "m\tmeters\n"
      "km\tkilometers\n"
      "m.\tmeters\n"
      "US$\tdollars (US)\n"
      "nothing\t\n"
      "@@ none | set\n");
  DBDictFile file(database.path());
  for (const char* name : {"units", "other"}) {
    const DBDict units(&file, name);
    // Longer alternatives come first, so that a regular expression tries "m." before "m". The
    // length is that of the unescaped key, or "m\." would precede "km". Special characters are
    // escaped.
    EXPECT_EQ(units.join(), "nothing|US\\$|km|m\\.|m");
    // The repeated "meters" appears once and the empty value not at all.
    EXPECT_EQ(units.join_values(), "dollars \\(US\\)|kilometers|meters");
  }
  // An empty dictionary yields a pattern that can never match; an empty pattern would match
  // everywhere.
  EXPECT_EQ(DBDict(&file, "none").join(), "(?!)");
}

TEST(DatabaseBuilderTest, LaterEntriesReplaceEarlierOnes) {
  const TemporaryFolder folder;
  DatabaseBuilder builder;
  // "# American" is skipped, yet "#" followed by a tab is an ordinary entry. Blank lines are
  // skipped too.
  builder.add("# American\n@@ words | value-index\n#\thash\nft\tfeet\n\nsq ft\tsquare feet\n");
  // The section is continued without repeating its flag. The value index must survive this, since
  // contains_value() throws on a dictionary that has none.
  builder.add("@@ words\nft\tfoot\n");
  builder.write(folder.path("words.db"));

  DBDictFile file(folder.path("words.db"));
  const DBDict words(&file, "words");
  EXPECT_EQ(words["ft"], "foot");
  EXPECT_EQ(words["#"], "hash");
  // Replacing "feet" must also remove it from the value index.
  EXPECT_FALSE(words.contains_value("feet"));
  EXPECT_EQ(words.key_count(), 3U);
}

// A value holds its records back to back without a count. deserialize() moves position past one
// record, and the loop ends when it stands exactly at the end of the value.
template <typename Entry>
std::vector<Entry> entries(const std::string& value) {
  std::vector<Entry> entries;
  const char* position = value.data();
  while (position != value.data() + value.size())
    entries.push_back(Entry::deserialize(position, value.data() + value.size()));
  return entries;
}

TEST(DatabaseBuilderTest, WritesTheReadingsOfWords) {
  const TemporaryFolder folder;
  DatabaseBuilder builder;
  builder.add(
      "@@ word full | lexicon\n"
      "Polish\t/JJ/\n"
      "of\t/PP/\tfunction\n"
      "polish\t/VB/NN/\n"
      "lead\t/NN/\n"
      "@@ voclexicon stems | voclexicon\n"
      "mn\tmin\tFW\t/PREP/\n"
      "mn\tman\tFW\t/PRON/\n");
  // Within one add() repeated keys collect readings, but a later add() replaces those it finds, so
  // "lead" keeps only /VB/.
  builder.add("@@ word full\nlead\t/VB/\n");
  builder.write(folder.path("words.db"));

  DBDictFile file(folder.path("words.db"));
  const DBDict words(&file, "word full");
  // "Polish" and "polish" share one key regardless of case. Their readings keep the order of the
  // source, and the frequency rises along that order.
  const auto polish = entries<LexiconEntry>(words["POLISH"]);
  ASSERT_EQ(polish.size(), 2U);
  EXPECT_EQ(polish[0].tags, "/JJ/");
  EXPECT_EQ(polish[1].tags, "/VB/NN/");
  EXPECT_LT(polish[0].frequency, polish[1].frequency);
  EXPECT_FALSE(polish[0].is_null() || polish[0].is_function_word());
  EXPECT_TRUE(entries<LexiconEntry>(words["of"]).at(0).is_function_word());
  ASSERT_EQ(entries<LexiconEntry>(words["lead"]).size(), 1U);
  EXPECT_EQ(entries<LexiconEntry>(words["lead"])[0].tags, "/VB/");

  const auto stems = entries<VocLexiconEntry>(DBDict(&file, "voclexicon stems")["mn"]);
  ASSERT_EQ(stems.size(), 2U);
  EXPECT_EQ(stems[1].vocalised, "man");
  EXPECT_EQ(stems[1].category, "FW");
  EXPECT_EQ(stems[1].tags, "/PRON/");
}

TEST(DatabaseBuilderTest, WritesPronunciations) {
  // Maps ids to symbols; the lexicon entries below are spelled with these symbols and stored as
  // ids.
  constexpr char alphabet[] = "@@ phonememap ipa | alphabet\n3\t\u02c8\n99\t.\n200\tp\n201\ta\n";
  const TestDatabase database(std::string(alphabet) +
                              "@@ word full | lexicon\npapa\t/NN/\t\tp \u02c8a . p a\n"
                              "@@ phonemeseqmap onsets | phoneme-sequences\n200\t\n200 201\t3 201\n");
  DBDictFile file(database.path());
  const PhonemeMap ids;
  EXPECT_EQ(ids.phonemes_to_text(entries<LexiconEntry>(DBDict(&file, "word full")["papa"]).at(0).phonemes()),
            "3 200 201 99 200 201");
  const DBDict onsets(&file, "phonemeseqmap onsets");
  // A sequence with an empty value is still contained in the map.
  EXPECT_TRUE(phonemeseqmap_contains(onsets, {200}));
  EXPECT_EQ(ids.phonemes_to_text(phonemeseqmap_get(onsets, {200, 201})), "3 201");
  // The length counts phonemes, not bytes: the longest key is 200 201.
  EXPECT_EQ(phonemeseqmap_longest(onsets), 2U);

  EXPECT_THAT([&] { TestDatabase(std::string(alphabet) + "@@ word full | lexicon\nbaba\t/NN/\t\tb a\n"); },
              testing::ThrowsMessage<std::runtime_error>("\"baba\": unknown phoneme in \"b a\""));
}

TEST(DatabaseBuilderTest, WritesAlphabetsAndPhonemeClasses) {
  const TestDatabase database(
      "@@ phonememap ipa | alphabet\n"
      "200\tg \u0261\n"
      "60 61\tt\u0283\n"
      "@@ phonememap x-sampa | alphabet\n"
      "200\tg\n"
      "@@ phonememap nucleus | ids set\n"
      "60\n");
  DBDictFile file(database.path());
  const DBDict by_id(&file, "phonememap ipa");
  const DBDict by_symbol = by_id.by_value();
  // Of several spellings the first is the one given for an id, while each of them leads back to
  // the id, as the next lines show.
  EXPECT_EQ(by_id.lookup_str(200), "g");
  EXPECT_EQ(by_symbol["g"], "\x80\xC8");
  EXPECT_EQ(by_symbol["\u0261"], "\x80\xC8");
  EXPECT_EQ(by_symbol["t\u0283"], "\x3C\x3D");
  // The pair 60 61 can be found by its symbol only, so 200 is the single key on this side.
  EXPECT_EQ(by_id.key_count(), 1U);
  EXPECT_TRUE(DBDict(&file, "phonememap nucleus").contains(60));
  const DBDict metadata(&file, "ttsdictdbmeta");
  // Lists the alphabets only; the nucleus set is named like one but lacks the alphabet flag.
  EXPECT_EQ(metadata["phonmaps"], "ipa x-sampa");
  EXPECT_EQ(metadata.lookup_int("ttsdictdbFormatVersion", 0), 1);
}

TEST(DatabaseBuilderTest, NamesTheLineThatItCannotRead) {
  // Lines count from 1 and include blank ones, as the last row shows.
  const std::pair<const char*, const char*> cases[] = {
      {"key\tvalue\n", "de.txt:1: entry before the first section"},
      {"@@ a\nkey\tvalue\nkey\n", "de.txt:3: no tab after the key"},
      {"@@ a | ids\n12 x\ty\n", "de.txt:2: \"x\" is no number"},
      {"@@ a | lexicon\nthe\t/DT/\tfunc\n", "de.txt:2: \"func\" where only \"function\" may stand"},
      {"\n@@ a | sorted\n", "de.txt:2: unknown flag \"sorted\""},
  };
  // The lambda copies source by an init-capture, because a structured binding cannot be captured
  // directly before C++20.
  for (const auto& [source, message] : cases)
    EXPECT_THAT([source = source] { DatabaseBuilder().add(source, "de.txt"); },
                testing::ThrowsMessage<std::runtime_error>(message));
}

}  // namespace
}  // namespace vxtts
