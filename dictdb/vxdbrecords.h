// Hash tables and the chains of records that hang from their buckets.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "dictdb/vxdbblocks.h"

namespace vxtts {

struct VXDBRecord {
  static constexpr uint64_t header_size = 16;

  uint64_t position = 0;
  uint64_t next = 0;
  uint32_t key_length = 0;
  uint32_t value_length = 0;

  uint64_t key_position() const { return position + header_size; }
  uint64_t value_position() const { return key_position() + key_length; }
  uint64_t size() const { return header_size + key_length + value_length; }
};

uint64_t vxdb_hash(std::string_view key);

VXDBStatus vxdb_create_table(VXDBHandle& db, uint32_t buckets, uint64_t& table);
// Refuses a table without buckets, as only a damaged file has one.
VXDBStatus vxdb_bucket_count(const VXDBHandle& db, uint64_t table, uint32_t& buckets);
// The bucket word that leads to the key's chain.
VXDBStatus vxdb_find_bucket(const VXDBHandle& db, uint64_t table, std::string_view key, uint64_t& link);

VXDBStatus vxdb_read_record(const VXDBHandle& db, uint64_t position, VXDBRecord& record);
VXDBStatus vxdb_read_key(const VXDBHandle& db, const VXDBRecord& record, std::string& key);
// Answers ok, stored_is_less or stored_is_greater, or why the stored bytes could not be read.
VXDBStatus vxdb_compare_key(const VXDBHandle& db, uint64_t position, std::string_view key);

VXDBStatus vxdb_find_record(const VXDBHandle& db, uint64_t table, std::string_view key, VXDBRecord& record);
VXDBStatus vxdb_insert_record(VXDBHandle& db, uint64_t table, std::string_view key, std::string_view value);
// Takes the key's record out of the chain that begins at the link word, and clears it.
VXDBStatus vxdb_unlink_record(VXDBHandle& db, uint64_t link, std::string_view key);

// Walks all records of a table: buckets in ascending order, the newest record of a bucket first.
class VXDBCursor {
 public:
  // At the first record.
  VXDBCursor(const VXDBHandle& db, uint64_t table);
  // At the key's record, or at the end when there is none.
  VXDBCursor(const VXDBHandle& db, uint64_t table, std::string_view key);

  VXDBStatus status() const { return status_; }
  // Also true after a failure.
  bool at_end() const { return status_ != VXDBStatus::ok || record_.position == 0; }
  const VXDBRecord& record() const { return record_; }
  // The number of the record's bucket, counted from 1.
  uint32_t bucket() const { return bucket_; }
  void advance();

 private:
  void enter(uint64_t position);
  void next_bucket();

  const VXDBHandle& db_;
  uint64_t table_;
  uint32_t buckets_ = 0;
  uint32_t bucket_ = 0;
  VXDBRecord record_;
  LinkWalkGuard guard_;
  VXDBStatus status_;
};

}  // namespace vxtts
