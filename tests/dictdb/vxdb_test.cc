/*
 * Exercises the key-value file through its public functions, from single stores up to copying
 * whole databases. The fixture gives a test one path in a temporary folder; tests either build a
 * file through the handle or write its bytes by hand and then open it. Files made by hand follow
 * the layout that the first test pins: a header of 24 bytes with the positions of the table and of
 * the free list, then blocks that each have a header of 8 bytes in front. Positions point behind
 * that block header.
 */
#include "dictdb/vxdb.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <vector>

#include "dictdb/vxdbrecords.h"
#include "dictdb/vxdbtables.h"
#include "tests/testing/testdatabase.h"

namespace vxtts {

// GoogleTest finds this by argument-dependent lookup, so it stands outside the unnamed namespace;
// failures then show the status text.
void PrintTo(VXDBStatus status, std::ostream* out) {
  *out << vxdb_status_text(status);
}

namespace {

using namespace std::string_literals;

class VXDBTest : public testing::Test {
 protected:
  std::unique_ptr<VXDBHandle> open(VXDBMode mode) {
    std::unique_ptr<VXDBHandle> db;
    // EXPECT is used since ASSERT cannot leave a function that returns a value; after a failure
    // the caller still gets whatever pointer db holds.
    EXPECT_EQ(vxdb_open(path, mode, VXDBPrefetch::none, db), VXDBStatus::ok);
    return db;
  }
  VXDBStatus status_of_opening(std::string_view content) {
    write(content);
    std::unique_ptr<VXDBHandle> db;
    return vxdb_open(path, VXDBMode::read, VXDBPrefetch::file, db);
  }
  // The temporary stream is closed at the end of the statement, so the bytes are in the file
  // before a test opens it.
  void write(std::string_view content) { std::ofstream(path, std::ios::binary) << content; }
  std::string content() {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
  }
  // Folds a failure into the result, so one comparison covers both the status and the value.
  static std::string get(const VXDBHandle& db, std::string_view key) {
    std::string value;
    const VXDBStatus status = vxdb_get(db, key, value);
    return status == VXDBStatus::ok ? value : vxdb_status_text(status);
  }
  static std::vector<std::string> keys(const VXDBHandle& db) {
    std::vector<std::string> keys;
    std::string key;
    // The key is also the cursor: vxdb_nextkey takes the last key and replaces it with the
    // following one. Any status but ok ends the walk, so an error looks like a shorter list.
    for (auto status = vxdb_firstkey(db, key); status == VXDBStatus::ok; status = vxdb_nextkey(db, key))
      keys.push_back(key);
    return keys;
  }

  TemporaryFolder folder;
  // Initialized from folder, which therefore has to be declared first.
  std::string path = folder.path("test.db");
};

TEST_F(VXDBTest, KeepsTheLayoutOfFiles) {
  auto db = open(VXDBMode::create);
  EXPECT_EQ(content(), "vxdb00"s + std::string(18, '\0'));
  ASSERT_EQ(vxdb_store(*db, "abc", "value"), VXDBStatus::ok);
  ASSERT_EQ(vxdb_close(*db), VXDBStatus::ok);

  constexpr size_t table = 32;
  constexpr size_t table_size = 944800;
  // The record's block header takes the 8 bytes after the table, so the record starts at 32 +
  // 944800 + 8 = 944840, or 0x0E6AC8. Its 24 bytes are the next position, the two lengths and
  // "abcvalue".
  constexpr size_t record = table + table_size + 8;
  const std::string file = content();
  ASSERT_EQ(file.size(), record + 24);
  EXPECT_EQ(file.substr(0, 32),
            "vxdb00\0\0"
            "\0\0\0\0\0\0\0\x20"
            "\0\0\0\0\0\0\0\0"
            "\0\x0E\x6A\xA0\0\x0E\x6A\xA0"s);
  // The table is an array of 8-byte positions, and the hash of "abc", 26400, is the index of its
  // bucket.
  EXPECT_EQ(file.substr(table + 8 * 26400, 8), "\0\0\0\0\0\x0E\x6A\xC8"s);
  EXPECT_EQ(file.substr(record - 8),
            "\0\0\0\x18\0\0\0\x18"
            "\0\0\0\0\0\0\0\0"
            "\0\0\0\x03\0\0\0\x05"
            "abcvalue"s);
}

TEST_F(VXDBTest, HashesUnsignedBytes) {
  EXPECT_EQ(vxdb_hash(""), 0U);
  EXPECT_EQ(vxdb_hash("abc"), 26400U);
  // Bytes above 0x7F must hash alike whether char is signed or not, since the hash decides where a
  // key lies in the file.
  EXPECT_EQ(vxdb_hash("\xC3\xA9"), 3162U);
}

TEST_F(VXDBTest, StoresReplacesAndDeletes) {
  // Colliding keys, a long one, and one that is empty.
  const std::string long_key(1000, 'k');
  auto db = open(VXDBMode::create);
  for (const std::string& key : {""s, "a"s, "\0"s, long_key, "b"s})
    ASSERT_EQ(vxdb_store(*db, key, "old " + key.substr(0, 5)), VXDBStatus::ok);
  ASSERT_EQ(vxdb_store(*db, "a", ""), VXDBStatus::ok);
  ASSERT_EQ(vxdb_store(*db, long_key, "new"), VXDBStatus::ok);
  ASSERT_EQ(vxdb_delete(*db, "b"), VXDBStatus::ok);
  EXPECT_EQ(vxdb_delete(*db, "b"), VXDBStatus::key_not_present);
  EXPECT_EQ(get(*db, long_key), "new");
  ASSERT_EQ(vxdb_close(*db), VXDBStatus::ok);

  for (const VXDBMode mode : {VXDBMode::read, VXDBMode::read_write}) {
    const auto reopened = open(mode);
    EXPECT_EQ(get(*reopened, ""), "old ");
    EXPECT_EQ(get(*reopened, "a"), "");
    EXPECT_EQ(get(*reopened, "\0"s), "old \0"s);
    EXPECT_EQ(get(*reopened, long_key), "new");
    EXPECT_EQ(get(*reopened, "b"), "Key not present in DB");
    // Both "" and the NUL lie in bucket 0, the newer first.
    EXPECT_THAT(keys(*reopened), testing::UnorderedElementsAre("\0"s, "", "a", long_key));
    EXPECT_EQ(keys(*reopened).front(), "\0"s);
  }
}

TEST_F(VXDBTest, EmptyFilesHaveNoKeys) {
  auto db = open(VXDBMode::create);
  std::string key = "key";
  EXPECT_EQ(vxdb_firstkey(*db, key), VXDBStatus::no_more_keys);
  EXPECT_EQ(vxdb_nextkey(*db, key), VXDBStatus::key_not_present);
  EXPECT_EQ(vxdb_contains(*db, key), VXDBStatus::key_not_present);
}

TEST_F(VXDBTest, RefusesToWriteAFileOpenedForReading) {
  write("vxdb00"s + std::string(18, '\0'));
  auto db = open(VXDBMode::read);
  EXPECT_EQ(vxdb_store(*db, "key", "value"), VXDBStatus::not_writable);
  EXPECT_EQ(vxdb_delete(*db, "key"), VXDBStatus::not_writable);
}

TEST_F(VXDBTest, RefusesOtherFiles) {
  EXPECT_EQ(status_of_opening("vxdb01"s + std::string(18, '\0')), VXDBStatus::wrong_format);
  // The magic is right, but the file ends after 10 of the 24 header bytes.
  EXPECT_EQ(status_of_opening("vxdb00\0\0\0\0"s), VXDBStatus::seek_failed);
  EXPECT_EQ(status_of_opening(""), VXDBStatus::read_failed);
  std::unique_ptr<VXDBHandle> db;
  EXPECT_EQ(vxdb_open(path + ".none", VXDBMode::read, VXDBPrefetch::none, db), VXDBStatus::file_not_found);
  EXPECT_EQ(vxdb_status_text(static_cast<VXDBStatus>(104)), "Unknown DB status code 104");
}

// A file of big-endian words after the magic.
std::string file_of(std::initializer_list<uint64_t> words) {
  // The magic is padded to 8 bytes, so word i lies at position 8 + 8 * i: word 0 is the table,
  // word 1 the free list, and word 2 at 24 is the first block header.
  std::string file = "vxdb00\0\0"s;
  for (uint64_t word : words) {
    word = big_endian(word);
    file.append(reinterpret_cast<const char*>(&word), sizeof word);
  }
  return file;
}

constexpr uint64_t one_byte_key = 1ULL << 32;  // the lengths of a key of one byte and an empty value
constexpr uint64_t first_byte = 1ULL << 56;

constexpr uint64_t block_header(uint64_t capacity, uint64_t used) {
  return capacity << 32 | used;
}

TEST_F(VXDBTest, AnswersAStatusForDamagedFiles) {
  constexpr uint64_t a = 'a' * first_byte;
  // With a table of one bucket the search for "b" enters the chain at once. The first table uses 4
  // bytes, less than one bucket. ~7 is the highest aligned position, where adding 8 wraps to 0.
  // The record at 48 names itself as its successor, and its key "a" never matches, so only a check
  // can end the search. In the last case the key matches, but the value claims 4294967295 bytes.
  const struct {
    const char* what;
    std::string file;
    VXDBStatus status;
  } cases[] = {
      {"a table without buckets", file_of({32, 0, block_header(8, 4), 0}), VXDBStatus::wrong_format},
      {"a table beyond the end", file_of({1ULL << 40, 0}), VXDBStatus::seek_failed},
      {"a table at the end of all positions", file_of({~7ULL, 0}), VXDBStatus::seek_failed},
      {"a record that leads to itself",
       file_of({32, 0, block_header(8, 8), 48, block_header(24, 17), 48, one_byte_key, a}),
       VXDBStatus::wrong_format},
      {"a misaligned record",
       file_of({32, 0, block_header(8, 8), 49, block_header(24, 17), 0, one_byte_key, a}),
       VXDBStatus::not_aligned},
      {"a value that is longer than the file",
       file_of({32, 0, block_header(8, 8), 48, block_header(24, 17), 0, one_byte_key | 0xFFFFFFFF,
                'b' * first_byte}),
       VXDBStatus::seek_failed},
  };
  for (const auto& [what, file, expected] : cases) {
    SCOPED_TRACE(what);
    write(file);
    for (const VXDBMode mode : {VXDBMode::read, VXDBMode::read_write}) {
      const auto db = open(mode);
      std::string value;
      const VXDBStatus status = vxdb_get(*db, "b", value);
      if (mode == VXDBMode::read) {
        EXPECT_EQ(status, expected);
      } else {
        // Opened for writing, the file must fail too, but which status it gives is left open.
        EXPECT_NE(status, VXDBStatus::ok);
      }
    }
  }
}

TEST_F(VXDBTest, WalkOverKeysEndsInADamagedFile) {
  // Two buckets share one chain; or the chain of one leads back to its beginning.
  for (const uint64_t second_bucket : {88, 0}) {
    // The table at 32 has two buckets. The record at 56 leads to 88 and the one at 88 back to 56,
    // so following the chain alone would never end.
    write(file_of({32, 0, block_header(16, 16), 56, second_bucket, block_header(24, 17), 88, one_byte_key,
                   'b' * first_byte, block_header(24, 17), 56, one_byte_key,
                   (second_bucket ? 'a' : 'd') * first_byte}));
    const auto db = open(VXDBMode::read);
    std::string key = "b";
    // Up to three steps may succeed before the loop is noticed; the call after them has to report
    // it.
    for (int i = 0; i < 3; ++i)
      if (vxdb_nextkey(*db, key) != VXDBStatus::ok) break;
    EXPECT_EQ(vxdb_nextkey(*db, key), VXDBStatus::wrong_format);
  }
}

TEST_F(VXDBTest, TakesBlocksFromTheFreeList) {
  // Free blocks of 40 and of 16 bytes.
  write(file_of({0, 32, block_header(40, 0), 80, 0, 0, 0, 0, block_header(16, 0), 0, 0}));
  auto db = open(VXDBMode::read_write);
  uint64_t block;
  ASSERT_EQ(vxdb_alloc_block(*db, 10, block), VXDBStatus::ok);
  EXPECT_EQ(block, 80U);  // it fits exactly
  ASSERT_EQ(vxdb_alloc_block(*db, 12, block), VXDBStatus::ok);
  EXPECT_EQ(block, 32U);
  ASSERT_EQ(vxdb_alloc_block(*db, 9, block), VXDBStatus::ok);
  EXPECT_EQ(block, 56U);  // the rest of the larger one
  ASSERT_EQ(vxdb_alloc_block(*db, 9, block), VXDBStatus::ok);
  EXPECT_EQ(block, 104U);  // appended

  // Returned in any order, neighbours become one block again.
  for (const uint64_t free : {32, 80, 104, 56})
    ASSERT_EQ(vxdb_return_block(*db, db->free_head, free), VXDBStatus::ok);
  EXPECT_EQ(vxdb_return_block(*db, db->free_head, 32), VXDBStatus::free_space_error);
  // The four blocks and the headers between them span 32 to 120, so 88 bytes fit only if all were
  // joined.
  ASSERT_EQ(vxdb_alloc_block(*db, 88, block), VXDBStatus::ok);
  EXPECT_EQ(block, 32U);
}

TEST_F(VXDBTest, CopiesAllRecordsIntoATableThatFits) {
  auto source = open(VXDBMode::create);
  for (int i = 0; i < 1000; ++i)
    ASSERT_EQ(vxdb_store(*source, std::to_string(i), std::string(i % 50, 'v')), VXDBStatus::ok);

  // open reads path on each call, so the copy gets a file of its own while source stays open on
  // the first.
  path += ".copy";
  auto copy = open(VXDBMode::create);
  ASSERT_EQ(vxdb_copy(*source, *copy, false), VXDBStatus::ok);
  EXPECT_EQ(vxdb_copy(*source, *copy, false), VXDBStatus::overwrite_not_allowed);
  uint32_t buckets;
  ASSERT_EQ(vxdb_bucket_count(*copy, copy->table, buckets), VXDBStatus::ok);
  // 1000 records give 1000 / 8 = 125 buckets.
  EXPECT_EQ(buckets, 125U);
  EXPECT_EQ(keys(*copy).size(), 1000U);

  uint64_t larger_table;
  ASSERT_EQ(vxdb_create_table(*copy, 4001, larger_table), VXDBStatus::ok);
  ASSERT_EQ(vxdb_move_table(*copy, copy->table, larger_table), VXDBStatus::ok);
  // Lookups start from the handle's table, so it has to name the new one before the values are
  // read.
  copy->table = larger_table;
  for (int i = 0; i < 1000; ++i) ASSERT_EQ(get(*copy, std::to_string(i)), std::string(i % 50, 'v'));
}

}  // namespace
}  // namespace vxtts
