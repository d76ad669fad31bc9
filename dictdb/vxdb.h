// The engine's key/value file: a hash table whose buckets point to chains of records. Databases are built
// once and read everywhere, so the layout is fixed byte for byte:
//
//   header   "vxdb00\0\0", position of the hash table (u64), position of the first free block (u64)
//   block    capacity (u32), used size (u32), then the data that the block's position names
//   record   a block of: next record of the chain (u64), key length (u32), value length (u32), key, value
//
// All words are big-endian; positions are multiples of 8; 0 is "none".
//
// Look-ups in a file opened for reading may run on several threads at once; a writable handle belongs to one.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "util/platform.h"

namespace vxtts {

enum class VXDBStatus : int {
  ok = 0,
  out_of_memory = 100,
  not_writable = 101,
  free_space_error = 102,
  overwrite_not_allowed = 103,
  open_failed = 200,
  wrong_format = 201,
  seek_failed = 202,
  read_failed = 203,
  write_failed = 204,
  not_aligned = 205,
  prefetch_failed = 206,
  access_denied = 207,
  file_not_found = 208,
  key_not_present = 500,
  no_more_keys = 501,
  stored_is_less = 502,
  stored_is_greater = 503,
};

std::string vxdb_status_text(VXDBStatus status);

enum class VXDBMode { read = 0, read_write = 1, create = 2 };

// What to page in when a file is opened for reading.
enum class VXDBPrefetch { none, table, file };

// An open file. `vxdb_close` it to learn of errors; a handle that merely goes closes its file.
struct VXDBHandle {
  File file;          // null once the file is mapped
  FileMapping image;  // of a file opened for reading
  uint64_t end = 0;   // the size of the file
  bool writable = false;
  uint64_t table = 0;      // position of the hash table
  uint64_t free_head = 0;  // position of the word that begins the list of free blocks
};

// The path is UTF-8. VXDBMode::create truncates an existing file.
VXDBStatus vxdb_open(const std::string& path, VXDBMode mode, VXDBPrefetch prefetch,
                     std::unique_ptr<VXDBHandle>& out);
VXDBStatus vxdb_close(VXDBHandle& db);

VXDBStatus vxdb_prefetch_image(const VXDBHandle& db);
VXDBStatus vxdb_prefetch_table(const VXDBHandle& db);

// Replaces the value of a key that is there already.
VXDBStatus vxdb_store(VXDBHandle& db, std::string_view key, std::string_view value);
VXDBStatus vxdb_delete(VXDBHandle& db, std::string_view key);

VXDBStatus vxdb_contains(const VXDBHandle& db, std::string_view key);
VXDBStatus vxdb_get(const VXDBHandle& db, std::string_view key, std::string& value);
// Where the value lies in the file.
VXDBStatus vxdb_locate_value(const VXDBHandle& db, std::string_view key, uint64_t& position,
                             uint32_t& length);

// Walk all keys: buckets in ascending order, the newest record of a bucket first.
VXDBStatus vxdb_firstkey(const VXDBHandle& db, std::string& key);
VXDBStatus vxdb_nextkey(const VXDBHandle& db, std::string& key);

}  // namespace vxtts
