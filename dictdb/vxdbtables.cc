/*
 * Measures, merges and copies whole tables. Merging stays within one file and only rewrites links,
 * so the records keep their positions. Copying goes to another file, where positions differ: it
 * collects the source's records with a cursor, sizes a new table by their number, sorts them by
 * new bucket and then writes and links them chain by chain.
 */
#include "dictdb/vxdbtables.h"

#include <algorithm>
#include <cstdio>
#include <utility>
#include <vector>

#include "dictdb/vxdbrecords.h"

namespace vxtts {

namespace {

constexpr int progress_dots = 79;

// An eighth of the records, made odd, and at least 11: 800 records give 100 and so 101 buckets,
// 1000 give 125, and none give 11.
uint32_t buckets_for(size_t records) {
  auto buckets = static_cast<uint32_t>(static_cast<float>(records) * 0.125F);
  if (buckets % 2 == 0) ++buckets;
  return std::max(buckets, 11U);
}

// Copies a record, without its link.
VXDBStatus copy_record(const VXDBHandle& source, uint64_t position, VXDBHandle& destination,
                       std::string& buffer, uint64_t& copy) {
  VXDBRecord record;
  VXDBStatus status = vxdb_read_record(source, position, record);
  if (status != VXDBStatus::ok) return status;
  if (!vxdb_has_range(source, position, record.size())) return VXDBStatus::seek_failed;
  buffer.resize(record.size());
  status = vxdb_read_bytes(source, position, buffer.data(), buffer.size());
  if (status != VXDBStatus::ok) return status;
  // The link is a position in the source file and means nothing in the copy. As 0 it makes the
  // copy the end of its chain until another is hung behind it.
  std::fill_n(buffer.begin(), sizeof record.next, '\0');
  status = vxdb_alloc_block(destination, buffer.size(), copy);
  return status == VXDBStatus::ok ? vxdb_write_bytes(destination, copy, buffer) : status;
}

}  // namespace

// Relies on the cursor finishing one chain before it enters the next: a record without a successor
// closes the count. Chains of 2, 0 and 3 records give 3, an empty table 0.
VXDBStatus vxdb_longest_chain(const VXDBHandle& db, uint64_t table, uint64_t& length) {
  length = 0;
  uint64_t chain = 0;
  VXDBCursor cursor(db, table);
  for (; !cursor.at_end(); cursor.advance()) {
    length = std::max(length, ++chain);
    if (cursor.record().next == 0) chain = 0;
  }
  return cursor.status();
}

// Each record goes to the front of its new chain, so records A, B of one source chain that share a
// destination bucket end up as B, A. Equal keys are not looked for; a moved record stands before
// one already there and is found first. The source table remains, with its buckets empty.
VXDBStatus vxdb_move_table(VXDBHandle& db, uint64_t source, uint64_t destination) {
  uint32_t source_buckets;
  uint32_t destination_buckets;
  VXDBStatus status = vxdb_bucket_count(db, source, source_buckets);
  if (status == VXDBStatus::ok) status = vxdb_bucket_count(db, destination, destination_buckets);
  if (status != VXDBStatus::ok) return status;
  std::fprintf(stderr, "Moving contents from hashtable %u (size %u) to hashtable %u (size %u)\n",
               static_cast<uint32_t>(source), source_buckets, static_cast<uint32_t>(destination),
               destination_buckets);

  std::string key;
  for (uint32_t bucket = 0; bucket < source_buckets; ++bucket) {
    const uint64_t source_link = source + 8 * uint64_t{bucket};
    uint64_t position;
    status = vxdb_read_u64(db, source_link, position);
    // Emptied before its records are relinked, as it would otherwise lead into a chain of the
    // destination.
    if (status == VXDBStatus::ok) status = vxdb_write_u64(db, source_link, 0);
    while (status == VXDBStatus::ok && position != 0) {
      VXDBRecord record;
      status = vxdb_read_record(db, position, record);
      if (status != VXDBStatus::ok) break;
      std::fprintf(stderr, "VXDB: Key length is %u\n", record.key_length);
      status = vxdb_read_key(db, record, key);
      if (status != VXDBStatus::ok) break;

      const auto destination_bucket = static_cast<uint32_t>(vxdb_hash(key) % destination_buckets);
      const uint64_t link = destination + 8 * uint64_t{destination_bucket};
      std::fprintf(stderr, "VXDB: Move from %u:%u to %u:%u\n", static_cast<uint32_t>(source), bucket,
                   static_cast<uint32_t>(destination), destination_bucket);
      uint64_t next = 0;
      status = vxdb_read_u64(db, link, next);
      if (status == VXDBStatus::ok) status = vxdb_write_u64(db, position, next);
      std::fprintf(stderr, "New next will be %u\n", static_cast<uint32_t>(next));
      if (status == VXDBStatus::ok) status = vxdb_write_u64(db, link, position);
      // Taken from the copy in memory, since the record's link in the file now belongs to the
      // destination's chain.
      position = record.next;
    }
    if (status != VXDBStatus::ok) return status;
  }
  return VXDBStatus::ok;
}

VXDBStatus vxdb_copy(const VXDBHandle& source, VXDBHandle& destination, bool verbose) {
  if (destination.table != 0) return VXDBStatus::overwrite_not_allowed;

  std::vector<std::pair<uint32_t, uint64_t>> records;  // the hash bucket in the new table, and the position
  VXDBStatus status = VXDBStatus::ok;
  if (source.table != 0) {
    uint32_t buckets;
    status = vxdb_bucket_count(source, source.table, buckets);
    if (status != VXDBStatus::ok) return status;
    if (verbose) std::fprintf(stderr, "Source DB has a hash table with %u buckets\n", buckets);
    VXDBCursor cursor(source, source.table);
    for (; !cursor.at_end(); cursor.advance()) records.emplace_back(0, cursor.record().position);
    if (cursor.status() != VXDBStatus::ok) return cursor.status();
  } else if (verbose) {
    std::fprintf(stderr, "Source DB has no hash table.\n");
  }
  if (verbose) std::fprintf(stderr, "Found %zu records in DB\n", records.size());

  const uint32_t buckets = buckets_for(records.size());
  if (verbose) std::fprintf(stderr, "Creating dst hash table with %u buckets\n", buckets);
  uint64_t table;
  status = vxdb_create_table(destination, buckets, table);
  if (status != VXDBStatus::ok) return status;
  // From here on the destination has a table, so after a later failure another call with this
  // handle is refused.
  destination.table = table;
  status = vxdb_write_header(destination);
  if (status != VXDBStatus::ok) return status;

  std::string buffer;
  for (auto& [bucket, position] : records) {
    VXDBRecord record;
    status = vxdb_read_record(source, position, record);
    if (status == VXDBStatus::ok) status = vxdb_read_key(source, record, buffer);
    if (status != VXDBStatus::ok) return status;
    bucket = static_cast<uint32_t>(vxdb_hash(buffer) % buckets);
  }
  // A stable sort keeps the order of the source's walk within each bucket, so of two records with
  // one key the same one is still found first.
  std::stable_sort(records.begin(), records.end(),
                   [](const auto& a, const auto& b) { return a.first < b.first; });

  if (verbose) std::fprintf(stderr, "Copying database records\n");
  int dots = 0;
  auto record = records.begin();
  for (uint32_t bucket = 0; bucket < buckets && status == VXDBStatus::ok; ++bucket) {
    // Brings the dots up to the share of buckets begun. With 11 buckets the first prints 8, as 11
    // * 7 < 79 but 11 * 8 is not, and the last completes the 79.
    for (; verbose && uint64_t{buckets} * dots < uint64_t{bucket + 1} * progress_dots; ++dots)
      std::fputc('.', stderr);
    // Starts as the bucket word and then becomes the latest copy, whose first word is its link, so
    // each chain grows at its tail.
    uint64_t link = table + 8 * uint64_t{bucket};
    for (; status == VXDBStatus::ok && record != records.end() && record->first == bucket; ++record) {
      uint64_t copy;
      status = copy_record(source, record->second, destination, buffer, copy);
      if (status == VXDBStatus::ok) status = vxdb_write_u64(destination, link, copy);
      link = copy;
    }
  }
  if (verbose) std::fputc('\n', stderr);
  return status;
}

}  // namespace vxtts
