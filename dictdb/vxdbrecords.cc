/*
 * Keeps key-value records in tables: a table's block is an array of 8-byte words, one for each
 * bucket, holding the position of the first record in its chain or 0. A record begins with the
 * position of the next one, so a bucket word and the start of a record can both serve as the link
 * to follow or rewrite. Lookup, removal and a cursor that starts at a key share one chain walk.
 * Insertion removes an old record of the key, then hangs the new one in front.
 */
#include "dictdb/vxdbrecords.h"

#include <algorithm>

namespace vxtts {

// Multiplies by 17, then mixes in a byte by exclusive or, wrapping at 64 bits: "ab" gives 97, then
// 97 * 17 = 1649 and 1649 ^ 98 = 1555. An empty key gives 0. Records hang where this value puts
// them, so a change here would lose the keys of existing files.
uint64_t vxdb_hash(std::string_view key) {
  uint64_t hash = 0;
  for (const unsigned char byte : key) hash = hash * 17 ^ byte;
  return hash;
}

// The block comes zeroed and 0 ends a chain, so the new table is empty without further writes.
VXDBStatus vxdb_create_table(VXDBHandle& db, uint32_t buckets, uint64_t& table) {
  return vxdb_alloc_block(db, uint64_t{buckets} * 8, table);
}

// The count follows from the size of the block: 88 bytes are 11 buckets. Callers may divide by it,
// as 0 is refused.
VXDBStatus vxdb_bucket_count(const VXDBHandle& db, uint64_t table, uint32_t& buckets) {
  uint32_t size;
  const VXDBStatus status = vxdb_block_used_size(db, table, size);
  if (status != VXDBStatus::ok) return status;
  buckets = size / 8;
  return buckets != 0 ? VXDBStatus::ok : VXDBStatus::wrong_format;
}

// With 11 buckets "ab" falls into 1555 % 11 = 4, and the link is table + 32.
VXDBStatus vxdb_find_bucket(const VXDBHandle& db, uint64_t table, std::string_view key, uint64_t& link) {
  uint32_t buckets;
  const VXDBStatus status = vxdb_bucket_count(db, table, buckets);
  if (status == VXDBStatus::ok) link = table + 8 * (vxdb_hash(key) % buckets);
  return status;
}

VXDBStatus vxdb_read_record(const VXDBHandle& db, uint64_t position, VXDBRecord& record) {
  VXDBStatus status = vxdb_read_u64(db, position, record.next);
  if (status == VXDBStatus::ok) status = vxdb_read_u32(db, position + 8, record.key_length);
  if (status == VXDBStatus::ok) status = vxdb_read_u32(db, position + 12, record.value_length);
  record.position = position;
  return status;
}

VXDBStatus vxdb_read_key(const VXDBHandle& db, const VXDBRecord& record, std::string& key) {
  // Checked before the resize, so that a damaged length cannot demand gigabytes of memory.
  if (!vxdb_has_range(db, record.key_position(), record.key_length)) return VXDBStatus::seek_failed;
  key.resize(record.key_length);
  return vxdb_read_bytes(db, record.key_position(), key.data(), key.size());
}

// Looks at key.size() stored bytes only, so a longer stored key with the same beginning counts as
// equal; callers compare the lengths first.
VXDBStatus vxdb_compare_key(const VXDBHandle& db, uint64_t position, std::string_view key) {
  const auto compare = [](const char* stored, std::string_view given) {
    const int order = std::memcmp(stored, given.data(), given.size());
    if (order == 0) return VXDBStatus::ok;
    return order < 0 ? VXDBStatus::stored_is_less : VXDBStatus::stored_is_greater;
  };
  if (key.empty()) return VXDBStatus::ok;
  if (!vxdb_has_range(db, position, key.size())) return VXDBStatus::seek_failed;
  if (db.image) return compare(db.image.data() + position, key);

  // Without an image a key of 600 bytes is read as 256, 256 and 88, and the first part that
  // differs decides.
  char stored[256];
  while (!key.empty()) {
    const std::string_view part = key.substr(0, sizeof stored);
    VXDBStatus status = vxdb_read_bytes(db, position, stored, part.size());
    if (status == VXDBStatus::ok) status = compare(stored, part);
    if (status != VXDBStatus::ok) return status;
    position += part.size();
    key.remove_prefix(part.size());
  }
  return VXDBStatus::ok;
}

namespace {

// Finds the key in the chain that begins at the link word; `link` becomes the word that leads to its record.
VXDBStatus find_in_chain(const VXDBHandle& db, uint64_t& link, std::string_view key, VXDBRecord& record) {
  uint64_t position;
  VXDBStatus status = vxdb_read_u64(db, link, position);
  LinkWalkGuard guard;
  while (status == VXDBStatus::ok && position != 0) {
    if (guard.goes_in_circle(position)) return VXDBStatus::wrong_format;
    status = vxdb_read_record(db, position, record);
    if (status != VXDBStatus::ok) return status;
    if (record.key_length == key.size()) {
      const VXDBStatus order = vxdb_compare_key(db, record.key_position(), key);
      if (order != VXDBStatus::stored_is_less && order != VXDBStatus::stored_is_greater) return order;
    }
    // The next link is a record's first word, so the record's position is also the address of the
    // link to its successor.
    link = position;
    position = record.next;
  }
  return status == VXDBStatus::ok ? VXDBStatus::key_not_present : status;
}

}  // namespace

VXDBStatus vxdb_find_record(const VXDBHandle& db, uint64_t table, std::string_view key, VXDBRecord& record) {
  uint64_t link;
  const VXDBStatus status = vxdb_find_bucket(db, table, key, link);
  return status == VXDBStatus::ok ? find_in_chain(db, link, key, record) : status;
}

VXDBStatus vxdb_unlink_record(VXDBHandle& db, uint64_t link, std::string_view key) {
  if (!db.writable) return VXDBStatus::not_writable;
  VXDBRecord record;
  VXDBStatus status = find_in_chain(db, link, key, record);
  // The chain must lead past the record before the block is cleared, or a failure in between would
  // leave it leading into a cleared block.
  if (status == VXDBStatus::ok) status = vxdb_write_u64(db, link, record.next);
  if (status == VXDBStatus::ok) status = vxdb_free_block(db, record.position);
  return status;
}

VXDBStatus vxdb_insert_record(VXDBHandle& db, uint64_t table, std::string_view key, std::string_view value) {
  uint64_t bucket;
  VXDBStatus status = vxdb_find_bucket(db, table, key, bucket);
  if (status != VXDBStatus::ok) return status;

  uint64_t record;
  // Allocated before the old record goes, so that the old value survives a failed allocation.
  status = vxdb_alloc_block(db, VXDBRecord::header_size + key.size() + value.size(), record);
  if (status != VXDBStatus::ok) return status;
  status = vxdb_unlink_record(db, bucket, key);
  if (status != VXDBStatus::ok && status != VXDBStatus::key_not_present) return status;

  // Read only now, as removing the old record may have changed the bucket word.
  uint64_t next;
  status = vxdb_read_u64(db, bucket, next);
  if (status != VXDBStatus::ok) return status;
  std::string bytes;
  bytes.reserve(VXDBRecord::header_size + key.size() + value.size());
  const auto append_word = [&bytes](auto word) {
    word = big_endian(word);
    bytes.append(reinterpret_cast<const char*>(&word), sizeof word);
  };
  append_word(next);
  append_word(static_cast<uint32_t>(key.size()));
  append_word(static_cast<uint32_t>(value.size()));
  bytes.append(key).append(value);
  status = vxdb_write_bytes(db, record, bytes);
  if (status == VXDBStatus::ok) status = vxdb_write_u64(db, bucket, record);
  return status;
}

// The member status_ is declared last, so buckets_ has received its default 0 before
// vxdb_bucket_count fills it in. In the other order the count would be lost.
VXDBCursor::VXDBCursor(const VXDBHandle& db, uint64_t table)
    : db_(db), table_(table), status_(vxdb_bucket_count(db, table, buckets_)) {
  if (status_ == VXDBStatus::ok) next_bucket();
}

VXDBCursor::VXDBCursor(const VXDBHandle& db, uint64_t table, std::string_view key)
    : db_(db), table_(table), status_(vxdb_bucket_count(db, table, buckets_)) {
  if (status_ != VXDBStatus::ok) return;
  // Counted from 1, it is also the index of the bucket that next_bucket reads next.
  bucket_ = static_cast<uint32_t>(vxdb_hash(key) % buckets_) + 1;
  uint64_t link = table + 8 * uint64_t{bucket_ - 1};
  status_ = find_in_chain(db, link, key, record_);
  // The walk leaves the last record it read in record_, which must be cleared for at_end() to
  // hold.
  if (status_ == VXDBStatus::key_not_present) {
    status_ = VXDBStatus::ok;
    record_ = {};
    bucket_ = buckets_;
  }
}

void VXDBCursor::advance() {
  if (at_end()) return;
  if (record_.next != 0)
    enter(record_.next);
  else
    next_bucket();
}

void VXDBCursor::enter(uint64_t position) {
  status_ =
      guard_.goes_in_circle(position) ? VXDBStatus::wrong_format : vxdb_read_record(db_, position, record_);
}

void VXDBCursor::next_bucket() {
  guard_ = {};
  while (bucket_ < buckets_) {
    uint64_t head;
    status_ = vxdb_read_u64(db_, table_ + 8 * uint64_t{bucket_++}, head);
    if (status_ != VXDBStatus::ok) return;
    if (head != 0) return enter(head);
  }
  record_ = {};
}

}  // namespace vxtts
