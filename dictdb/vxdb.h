// The engine's key/value file: one hash table whose buckets point to chains of records. The layout is fixed,
// byte for byte, since databases are built once and read everywhere.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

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
  less = 502,
  greater = 503,
};

enum class VXDBMode { read = 0, read_write = 1, create = 2 };

// What to page in when a file is opened for reading.
enum class VXDBPrefetch { none, table, file };

struct VXDBHandle;

std::string vxdb_status_text(VXDBStatus status);

}  // namespace vxtts
