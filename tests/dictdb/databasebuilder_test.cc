#include "dictdb/databasebuilder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "dictdb/dbdict.h"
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
    EXPECT_EQ(units.join(), "nothing|US\\$|km|m\\.|m");
    EXPECT_EQ(units.join_values(), "dollars \\(US\\)|kilometers|meters");
  }
  EXPECT_EQ(DBDict(&file, "none").join(), "(?!)");
}

TEST(DatabaseBuilderTest, LaterEntriesReplaceEarlierOnes) {
  const TemporaryFolder folder;
  DatabaseBuilder builder;
  builder.add("# American\n@@ words | value-index\n#\thash\nft\tfeet\n\nsq ft\tsquare feet\n");
  builder.add("@@ words\nft\tfoot\n");
  builder.write(folder.path("words.db"));

  DBDictFile file(folder.path("words.db"));
  const DBDict words(&file, "words");
  EXPECT_EQ(words["ft"], "foot");
  EXPECT_EQ(words["#"], "hash");
  EXPECT_FALSE(words.contains_value("feet"));
  EXPECT_EQ(words.key_count(), 3U);
}

TEST(DatabaseBuilderTest, NamesTheLineThatItCannotRead) {
  const std::pair<const char*, const char*> cases[] = {
      {"key\tvalue\n", "de.txt:1: entry before the first section"},
      {"@@ a\nkey\tvalue\nkey\n", "de.txt:3: no tab after the key"},
      {"\n@@ a | sorted\n", "de.txt:2: unknown flag \"sorted\""},
  };
  for (const auto& [source, message] : cases)
    EXPECT_THAT([source = source] { DatabaseBuilder().add(source, "de.txt"); },
                testing::ThrowsMessage<std::runtime_error>(message));
}

}  // namespace
}  // namespace vxtts
