#include "dictdb/vxdb.h"

#include <cerrno>
#include <cstdio>

#include "dictdb/vxdbrecords.h"

namespace vxtts {

namespace {

// About as many buckets as a large language has words.
constexpr uint32_t new_table_buckets = 118100;

// Whether a walk that goes on from the cursor's key gets further. In a damaged file it could go in a circle:
// its chain may lead back into itself, or the key lie where a look-up doesn't find it.
bool is_in_place(const VXDBHandle& db, VXDBCursor cursor, std::string_view key) {
  const VXDBCursor found(db, db.table, key);
  if (found.at_end() || found.bucket() != cursor.bucket() ||
      found.record().position != cursor.record().position)
    return false;
  while (!cursor.at_end() && cursor.record().next != 0) cursor.advance();
  return !cursor.at_end();
}

}  // namespace

std::string vxdb_status_text(VXDBStatus status) {
  switch (status) {
    case VXDBStatus::ok:
      return "No error";
    case VXDBStatus::out_of_memory:
      return "Out of memory";
    case VXDBStatus::not_writable:
      return "DB not writable (opened read-only)";
    case VXDBStatus::free_space_error:
      return "DB free space management error";
    case VXDBStatus::overwrite_not_allowed:
      return "Overwriting not allowed";
    case VXDBStatus::open_failed:
      return "DB file could not be opened";
    case VXDBStatus::wrong_format:
      return "Wrong DB file format";
    case VXDBStatus::seek_failed:
      return "Unable to seek in DB file";
    case VXDBStatus::read_failed:
      return "Unable to read in DB file";
    case VXDBStatus::write_failed:
      return "Unable to write in DB file";
    case VXDBStatus::not_aligned:
      return "Access to non-aligned word in file";
    case VXDBStatus::prefetch_failed:
      return "Data prefetch failed";
    case VXDBStatus::access_denied:
      return "File access not permitted";
    case VXDBStatus::file_not_found:
      return "File not found";
    case VXDBStatus::key_not_present:
      return "Key not present in DB";
    case VXDBStatus::no_more_keys:
      return "No more keys in DB";
    case VXDBStatus::stored_is_less:
      return "cmp: DB value less than given value";
    case VXDBStatus::stored_is_greater:
      return "cmp: DB value greater than given value";
  }
  return "Unknown DB status code " + std::to_string(static_cast<int>(status));
}

VXDBStatus vxdb_prefetch_image(const VXDBHandle& db) {
  return db.image && prefetch_memory(db.image.data(), db.image.size()) ? VXDBStatus::ok
                                                                       : VXDBStatus::prefetch_failed;
}

VXDBStatus vxdb_prefetch_table(const VXDBHandle& db) {
  uint32_t size;
  const VXDBStatus status = vxdb_block_used_size(db, db.table, size);
  if (status != VXDBStatus::ok) return status;
  return db.image && vxdb_has_range(db, db.table, size) && prefetch_memory(db.image.data() + db.table, size)
             ? VXDBStatus::ok
             : VXDBStatus::prefetch_failed;
}

VXDBStatus vxdb_open(const std::string& path, VXDBMode mode, VXDBPrefetch prefetch,
                     std::unique_ptr<VXDBHandle>& out) {
  auto db = std::make_unique<VXDBHandle>();
  db->writable = mode != VXDBMode::read;
  db->file = open_file(path, mode == VXDBMode::read ? "rb" : mode == VXDBMode::read_write ? "r+b" : "w+b");
  if (!db->file) {
    if (errno == ENOENT) return VXDBStatus::file_not_found;
    return errno == EACCES ? VXDBStatus::access_denied : VXDBStatus::open_failed;
  }
  const int64_t size = file_size(db->file.get());
  if (size < 0) return VXDBStatus::open_failed;
  db->end = static_cast<uint64_t>(size);
  if (!db->writable) {
    db->image = FileMapping(db->file.get());
    if (db->image) db->file.reset();
  }

  // Reading ahead is only a help: that it fails doesn't matter.
  if (prefetch == VXDBPrefetch::file) vxdb_prefetch_image(*db);
  const VXDBStatus status = mode == VXDBMode::create ? vxdb_write_header(*db) : vxdb_read_header(*db);
  if (status != VXDBStatus::ok) return status;
  if (prefetch == VXDBPrefetch::table && db->table != 0) vxdb_prefetch_table(*db);
  out = std::move(db);
  return VXDBStatus::ok;
}

VXDBStatus vxdb_close(VXDBHandle& db) {
  VXDBStatus status = db.writable ? vxdb_write_header(db) : VXDBStatus::ok;
  if (db.file && std::fclose(db.file.release()) != 0 && status == VXDBStatus::ok)
    status = db.writable ? VXDBStatus::write_failed : VXDBStatus::read_failed;
  return status;
}

VXDBStatus vxdb_store(VXDBHandle& db, std::string_view key, std::string_view value) {
  if (!db.writable) return VXDBStatus::not_writable;
  if (db.table == 0) {
    std::fprintf(stderr, "VXDB: Creating hash table size %u\n", new_table_buckets);
    uint64_t table;
    VXDBStatus status = vxdb_create_table(db, new_table_buckets, table);
    if (status != VXDBStatus::ok) return status;
    std::fprintf(stderr, "VXDB: Hash table now at %u\n", static_cast<uint32_t>(table));
    db.table = table;
    status = vxdb_write_header(db);
    if (status != VXDBStatus::ok) return status;
  }
  return vxdb_insert_record(db, db.table, key, value);
}

VXDBStatus vxdb_delete(VXDBHandle& db, std::string_view key) {
  if (!db.writable) return VXDBStatus::not_writable;
  if (db.table == 0) return VXDBStatus::key_not_present;
  uint64_t link;
  const VXDBStatus status = vxdb_find_bucket(db, db.table, key, link);
  return status == VXDBStatus::ok ? vxdb_unlink_record(db, link, key) : status;
}

VXDBStatus vxdb_contains(const VXDBHandle& db, std::string_view key) {
  VXDBRecord record;
  return db.table == 0 ? VXDBStatus::key_not_present : vxdb_find_record(db, db.table, key, record);
}

VXDBStatus vxdb_locate_value(const VXDBHandle& db, std::string_view key, uint64_t& position,
                             uint32_t& length) {
  if (db.table == 0) return VXDBStatus::key_not_present;
  VXDBRecord record;
  const VXDBStatus status = vxdb_find_record(db, db.table, key, record);
  if (status != VXDBStatus::ok) return status;
  position = record.value_position();
  length = record.value_length;
  return vxdb_has_range(db, position, length) ? VXDBStatus::ok : VXDBStatus::seek_failed;
}

VXDBStatus vxdb_get(const VXDBHandle& db, std::string_view key, std::string& value) {
  uint64_t position;
  uint32_t length;
  const VXDBStatus status = vxdb_locate_value(db, key, position, length);
  if (status != VXDBStatus::ok) return status;
  if (db.image) {
    value.assign(db.image.data() + position, length);
    return VXDBStatus::ok;
  }
  value.resize(length);
  return vxdb_read_bytes(db, position, value.data(), length);
}

VXDBStatus vxdb_firstkey(const VXDBHandle& db, std::string& key) {
  if (db.table == 0) return VXDBStatus::no_more_keys;
  const VXDBCursor cursor(db, db.table);
  if (cursor.status() != VXDBStatus::ok) return cursor.status();
  return cursor.at_end() ? VXDBStatus::no_more_keys : vxdb_read_key(db, cursor.record(), key);
}

VXDBStatus vxdb_nextkey(const VXDBHandle& db, std::string& key) {
  if (db.table == 0) return VXDBStatus::key_not_present;
  VXDBCursor cursor(db, db.table, key);
  if (cursor.status() != VXDBStatus::ok) return cursor.status();
  if (cursor.at_end()) return VXDBStatus::key_not_present;
  cursor.advance();
  if (cursor.status() != VXDBStatus::ok) return cursor.status();
  if (cursor.at_end()) return VXDBStatus::no_more_keys;

  const VXDBStatus status = vxdb_read_key(db, cursor.record(), key);
  if (status != VXDBStatus::ok) return status;
  return is_in_place(db, cursor, key) ? VXDBStatus::ok : VXDBStatus::wrong_format;
}

}  // namespace vxtts
