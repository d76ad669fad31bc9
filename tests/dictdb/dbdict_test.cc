/*
 * Covers reading and writing dictionaries that share one database file. A DBDictFile opens the
 * file, and each DBDict finds its metadata record by name and then puts its own id in front of its
 * keys. DBDictTest reads a database built from the source text below, while WritableDBDictTest
 * creates an empty one and also checks raw records and the id counter. The remaining tests cover
 * id generation, and files opened several times or from several threads.
 */
#include "dictdb/dbdict.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <atomic>
#include <thread>
#include <vector>

#include "dictdb/dictid.h"
#include "dictdb/serialize.h"
#include "tests/testing/testdatabase.h"
#include "util/regexp.h"
#include "util/speechtext.h"

namespace vxtts {
namespace {

using testing::StartsWith;
using testing::ThrowsMessage;

// monthDict ignores case on both sides and has two keys for one value as well as an empty value;
// abrCS has no flags, so it is case-sensitive and cannot be searched by value.
constexpr std::string_view source =
    "@@ monthDict | keys-ci value-index values-ci\n"
    "Jan\tJanuary\n"
    "JAN.\tJanuary\n"
    "empty\t\n"
    "@@ abrCS\n"
    "km\tkilometers\n"
    "@@ names | set\n"
    "Ann\n";

class DBDictTest : public testing::Test {
 protected:
  TestDatabase database{source};
  // Must stay declared after database: it needs the path at construction and is destroyed first,
  // before the file's folder goes away.
  DBDictFile file{database.path()};
};

TEST_F(DBDictTest, LooksUpStrings) {
  const DBDict months(&file, "monthDict");
  const DBDict units(&file, "abrCS");
  EXPECT_EQ(months["Jan"], "January");
  EXPECT_EQ(months[std::string("jAN")], "January");
  EXPECT_EQ(units["km"], "kilometers");
  EXPECT_EQ(units["KM"], "");
  EXPECT_FALSE(units.contains("KM"));
  // An empty value and a missing key look alike through operator[]; only contains() and
  // lookup_blob() tell them apart.
  EXPECT_EQ(months["empty"], "");
  EXPECT_TRUE(months.contains("empty"));
  EXPECT_EQ(months.lookup_blob("empty"), "");
  EXPECT_EQ(months.lookup_blob("none"), std::nullopt);
  EXPECT_TRUE(DBDict(&file, "names").contains("Ann"));
}

TEST_F(DBDictTest, LooksUpValues) {
  const DBDict months(&file, "monthDict");
  EXPECT_TRUE(months.contains_value("JANUARY"));
  EXPECT_FALSE(months.contains_value("Jan"));
  const DBDict by_value = months.by_value();
  // Both "Jan" and "JAN." have this value; the first key in the source is returned.
  EXPECT_EQ(by_value["January"], "Jan");
  // Reversing twice leads back to the original direction.
  EXPECT_EQ(by_value.by_value()["Jan"], "January");
  // The two values are "January" and the empty one, against three keys.
  EXPECT_EQ(by_value.key_count(), 2U);
  EXPECT_EQ(by_value.by_value().key_count(), 3U);
  EXPECT_THAT([&] { DBDict(&file, "abrCS").contains_value("kilometers"); },
              ThrowsMessage<std::runtime_error>("Lookup by value not supported for dict/set \"abrCS\""));
}

TEST_F(DBDictTest, ValuesTakeOverTheKeysAttributes) {
  const DBDict units(&file, "abrCS");
  Speechtext text("5 ");
  // The mark sits just before "km", so the substring from offset 2 begins with it and the value
  // found must carry it on.
  text += SpeechtextMark(1, "m");
  text += "km";
  EXPECT_EQ(print(units[text.substr(2)]), "<mark:m>kilometers");

  match input(text);
  match unit;
  match other;
  // Only the first alternative takes part in the match, which leaves other unmatched for the last
  // check.
  ASSERT_TRUE(RE("(km)|(none)").find_and_consume(input, unit, other));
  EXPECT_EQ(print(units[unit]), "<mark:m>kilometers");
  // A null dictionary finds no text, but the mark of the key must not get lost.
  EXPECT_EQ(print(DBDict()[unit]), "<mark:m>");
  EXPECT_TRUE(units.contains(unit));

  testing::internal::CaptureStderr();
  EXPECT_EQ(print(units[other]), "");
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "Warning, trying dict[match] lookup with unmatched match (dict is abrCS)\n");
}

TEST_F(DBDictTest, MissingDictionaryIsNullWhenOptional) {
  EXPECT_THAT([&] { DBDict(&file, "none"); },
              ThrowsMessage<std::runtime_error>("Non-existent dict/set \"none\""));
  const DBDict optional(&file, "none", true);
  // A failed optional lookup and a default-constructed object must behave alike: plain lookups
  // find nothing or return the given default, while join() and contains_value() throw.
  for (const DBDict& null : {optional, DBDict()}) {
    EXPECT_TRUE(null.is_null());
    EXPECT_EQ(null["Jan"], "");
    EXPECT_FALSE(null.contains("Jan"));
    EXPECT_EQ(null.lookup_blob("Jan"), std::nullopt);
    EXPECT_EQ(null.lookup_int("Jan", 7), 7);
    EXPECT_THAT([&] { null.join(); },
                ThrowsMessage<std::runtime_error>("dbdict: Cannot do join() on nulldict: " + null.name()));
    EXPECT_THAT([&] { null.contains_value("January"); }, testing::Throws<std::runtime_error>());
  }
}

class WritableDBDictTest : public testing::Test {
 protected:
  TemporaryFolder folder;
  std::string path = folder.path("new.db");
  // The order of these three members matters, since each is initialised from the one before it.
  DBDictFile file{path, VXDBMode::create};

  // Reads the counter that holds the id given out last. It is stored under the prefix "\x01",
  // apart from the dictionaries' own keys.
  std::string last_id() {
    return file.decode_meta_value(file.lookup_str("\x01" + file.process_meta_key("MAXDICTID")));
  }
};

TEST_F(WritableDBDictTest, NumbersAreKeysAndValues) {
  file.create_dict("numbers", 0);
  DBDict numbers(&file, "numbers");
  numbers.store(200, "two hundred");
  numbers.store("count", 300);
  numbers.store(5, 40000);
  // A number used as a key is turned into bytes: 200 becomes 80 C8 and 5 the single byte 05. Both
  // forms address the same entry.
  EXPECT_EQ(numbers["\x80\xC8"], "two hundred");
  EXPECT_EQ(numbers.lookup_str(200), "two hundred");
  EXPECT_EQ(numbers.lookup_int("count", 0), 300);
  EXPECT_EQ(numbers.lookup_int("\x05", 0), 40000);
  EXPECT_TRUE(numbers.contains(5));
  EXPECT_FALSE(numbers.contains(-1));
}

TEST_F(WritableDBDictTest, DictionariesHaveKeySpacesOfTheirOwn) {
  EXPECT_EQ(last_id(), "\x07");
  EXPECT_TRUE(file.create_dict("a", 0));
  EXPECT_EQ(last_id(), "\x08");
  EXPECT_TRUE(file.create_dict("b", DBDict::has_value_index));
  // A value index takes an id of its own, so "b" uses up 09 and 0A.
  EXPECT_EQ(last_id(), "\x0A");
  // The name exists already, so nothing is created and no id is spent, although the flags differ.
  EXPECT_FALSE(file.create_dict("a", DBDict::has_value_index));
  EXPECT_EQ(last_id(), "\x0A");

  DBDict a(&file, "a");
  DBDict b(&file, "b");
  a.store("key", "in a");
  b.store("key", "in b");
  b.by_value().store("key", "in the values of b");
  EXPECT_EQ(a["key"], "in a");
  EXPECT_EQ(b["key"], "in b");
  EXPECT_EQ(b.by_value()["key"], "in the values of b");
}

// The stored forms are what other programs' databases have.
TEST_F(WritableDBDictTest, OpensRecordsWithoutProcessing) {
  file.store_dict_record("plain", "\x10", 1, std::string_view("\0", 1), 0, 0);
  // Written past DBDict: the id "\x10" directly followed by the key is what the dictionary looks
  // up.
  file.store("\x10key", "value");
  EXPECT_EQ(DBDict(&file, "plain")["key"], "value");

  // A record assembled field by field that ends after the flags; it must still open. The explicit
  // length of 1 keeps the zero byte, which a plain literal would lose.
  std::string record;
  serialize(record, "\x11");
  serialize(record, uint64_t{0});
  serialize(record, std::string_view("\0", 1));
  serialize(record, uint64_t{0});
  serialize(record, DBDict::keys_case_insensitive);
  file.store_prefixed("\x02", file.process_meta_key("short"), file.encode_meta_value(record));
  file.store("\x11key", "value");
  // Case is folded to lower before the lookup, so "KEY" finds the entry stored as "key".
  EXPECT_EQ(DBDict(&file, "short")["KEY"], "value");

  // Cutting off the last byte leaves the flags incomplete. That is an error for a required
  // dictionary and gives a null one for an optional one.
  record.pop_back();
  file.store_prefixed("\x02", file.process_meta_key("damaged"), file.encode_meta_value(record));
  EXPECT_THAT([&] { DBDict(&file, "damaged"); },
              ThrowsMessage<std::runtime_error>("Metadata error for dict/set \"damaged\""));
  EXPECT_TRUE(DBDict(&file, "damaged", true).is_null());

  file.store_dict_record("unknown", "\x12", 0, std::string_view("\0", 1), 0, 0, {7, 7, "", ""});
  // Unsupported key processing has to raise an error; a silent miss would look like an absent key.
  EXPECT_THAT([&] { DBDict(&file, "unknown")["key"]; },
              ThrowsMessage<std::runtime_error>("dbdict: Incompatible key processing"));
}

TEST(DictIdTest, NoIdBeginsAnother) {
  std::string id{"\x07"};
  std::string previous;
  // There are at most 120 ids of one byte, 08 to 7F, and 128 * 128 = 16384 of two, so 40000 steps
  // reach three bytes.
  for (int i = 0; i < 40000; ++i) {
    previous = id;
    dbdict_next_id(id);
    // Starting at 8 keeps ids apart from the prefixes "\x01" and "\x02" that the file's own
    // records use.
    ASSERT_GE(static_cast<unsigned char>(id[0]), 8);
    ASSERT_TRUE(id.size() > previous.size() || (id.size() == previous.size() && id > previous));
    for (size_t at = 0; at < id.size(); ++at)
      ASSERT_EQ(static_cast<signed char>(id[at]) < 0, at + 1 < id.size());
  }
}

TEST(DBDictFileTest, SharesOpenFiles) {
  const TestDatabase database(source);
  // Leaves the folder and enters it again, giving another path to the same file. Sharing must go
  // by the file, not by the spelling.
  const std::string other_spelling =
      database.folder() + "/../" + database.folder().substr(database.folder().rfind('/') + 1) + "/en_us.db";
  auto first = std::make_unique<DBDictFile>(database.path());
  const DBDictFile second(other_spelling);
  EXPECT_THAT([&] { DBDictFile(other_spelling, VXDBMode::read_write); },
              ThrowsMessage<std::runtime_error>("dbdict: DB already open with differing mode"));
  // Closing one user must leave the shared database open for the other.
  first.reset();
  EXPECT_TRUE(second.has_dict("names"));
}

TEST(DBDictFileTest, ThreadsOpenAndReadTheSameFile) {
  const TestDatabase database(source);
  std::vector<std::thread> threads;
  std::atomic<int> found = 0;
  for (int i = 0; i < 4; ++i)
    threads.emplace_back([&] {
      for (int round = 0; round < 50; ++round) {
        // Opened anew in each round, so that opening and closing overlap between threads. Four
        // threads of 50 rounds give the 200 hits expected below.
        DBDictFile file(database.path());
        found += DBDict(&file, "monthDict")["jan"] == "January";
      }
    });
  for (std::thread& thread : threads) thread.join();
  EXPECT_EQ(found, 200);
}

TEST(DBDictFileTest, ReportsWhyAFileDoesNotOpen) {
  const TemporaryFolder folder;
  const std::string path = folder.path("none.db");
  EXPECT_THAT([&] { DBDictFile file(path); },
              ThrowsMessage<std::runtime_error>("dbdict: Database open error (file \"" + path +
                                                "\"): File not found"));
  // The file does not exist either, so this message shows that the mode is checked before the file
  // is opened.
  EXPECT_THAT([&] { DBDictFile file(path, static_cast<VXDBMode>(3)); },
              ThrowsMessage<std::runtime_error>("dbdict: Bogus parameter when opening database"));
}

// A second creator of an open file joins the first one, and must not give its dictionaries' ids away again.
TEST_F(WritableDBDictTest, CreatingAnOpenFileKeepsItsDictionaries) {
  file.create_dict("first", 0);
  DBDict(&file, "first").store("key", "value");
  DBDictFile again(path, VXDBMode::create);
  EXPECT_TRUE(again.create_dict("second", 0));
  // If "second" had been given the id of "first", it would see this key.
  EXPECT_FALSE(DBDict(&again, "second").contains("key"));
}

TEST_F(WritableDBDictTest, WalksAllKeys) {
  std::vector<std::string> keys;
  for (std::string key = file.firstkey(); key != DBDictFile::end_of_keys; key = file.nextkey(key))
    keys.push_back(key);
  // Even a new file holds two records of its own. The order of the walk is left open.
  EXPECT_THAT(keys, testing::UnorderedElementsAre("\x01", "\x01" + file.process_meta_key("MAXDICTID")));
  // nextkey() continues from a key that exists, so an unknown one is an error and not the end of
  // the walk.
  EXPECT_THAT([&] { file.nextkey("none"); },
              ThrowsMessage<std::runtime_error>("dbdict: Nextkey operation failed: Key not present in DB"));
}

}  // namespace
}  // namespace vxtts
