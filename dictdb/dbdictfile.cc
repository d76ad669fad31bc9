/*
 * Opens database files, shares one handle among all DBDictFile objects of the same path, and keeps
 * the records that describe the file and its dictionaries. The constructor attaches to the handle,
 * then writes the file's metadata if it has just opened the database in create mode, or else reads
 * it. That metadata says how names and records are processed, so it must be in place before
 * dictionaries are looked up or created. create_dict gives out the ids that begin a dictionary's
 * stored keys, and the look-ups, stores and key walk work on keys exactly as they are stored.
 */
#include "dictdb/dbdictfile.h"

#include <cstdio>
#include <cstring>
#include <map>
#include <memory>
#include <mutex>
#include <stdexcept>

#include "dictdb/dbdict.h"
#include "dictdb/dictid.h"
#include "dictdb/serialize.h"
#include "util/platform.h"

namespace vxtts {

namespace {

// The first byte of a stored key says what it is; dictionary ids begin with a byte above these.
constexpr std::string_view file_prefix{"\x01", 1};
constexpr std::string_view dict_record_prefix{"\x02", 1};
// A new file records this as the last id given out, so the first dictionary gets what
// dbdict_next_id makes of it.
constexpr std::string_view last_id_before_first{"\x07", 1};
constexpr std::string_view last_id_key = "MAXDICTID";

// Every file carries its own parameters; these are for new ones.
const DBDictProcessing new_file_processing{DBDictProcessing::scrambled, DBDictProcessing::scrambled,
                                           "k7Qw2ZpX", "v4Rt9MbL"};
const DBDictProcessing new_dict_processing{DBDictProcessing::scrambled, DBDictProcessing::scrambled,
                                           "h3Ny8CdF", "s6Jg1TuE"};

struct OpenDatabase {
  unsigned references = 0;
  VXDBMode mode = VXDBMode::read;
  std::unique_ptr<VXDBHandle> handle;
};

// The mutex guards the map and the reference counts in it; an entry exists as long as some
// DBDictFile refers to it.
struct OpenDatabases {
  std::mutex mutex;
  std::map<std::string, OpenDatabase> by_path;
};

// Never destroyed: a host may still release engines while the process ends.
OpenDatabases& open_databases() {
  static auto& databases = *new OpenDatabases;
  return databases;
}

[[noreturn]] void fail(const char* what, VXDBStatus status) {
  throw std::runtime_error(what + vxdb_status_text(status));
}

std::string processed(std::string_view text, uint32_t mode, std::string_view parameter, const char* error) {
  std::string result(text);
  if (mode == DBDictProcessing::scrambled)
    dbdict_scramble(result, parameter);
  else if (mode != DBDictProcessing::plain)
    throw std::runtime_error(error);
  return result;
}

}  // namespace

// XORs the text from offset on with the repeated parameter, so a second call with the same
// arguments restores it. The starting place in the parameter comes from the length: 11 bytes with
// offset 1 and a parameter of 8 start at 10 % 8 = 2. The offset must not exceed the length of the
// text.
void dbdict_scramble(std::string& text, std::string_view parameter, size_t offset) {
  if (parameter.empty()) return;
  size_t at = (text.size() - offset) % parameter.size();
  size_t i = offset;
  if (text.size() - i > 4 * sizeof(uint64_t)) {
    // Eight bytes at a time, from a copy of the parameter that goes on far enough behind its end.
    std::string repeated(parameter);
    while (repeated.size() < parameter.size() + sizeof(uint64_t)) repeated += parameter;
    // Both at and step stay below the parameter's length, so one subtraction is enough to wrap.
    // With 3 bytes the step is 2: from 2, at goes to 4 and wraps to 1, just where byte 8 of the
    // run belongs.
    const size_t step = sizeof(uint64_t) % parameter.size();
    for (; text.size() - i >= sizeof(uint64_t); i += sizeof(uint64_t)) {
      uint64_t bytes;
      uint64_t mask;
      std::memcpy(&bytes, &text[i], sizeof bytes);
      std::memcpy(&mask, &repeated[at], sizeof mask);
      bytes ^= mask;
      std::memcpy(&text[i], &bytes, sizeof bytes);
      at += step;
      if (at >= parameter.size()) at -= parameter.size();
    }
  }
  // Handles short texts whole and the up to 7 bytes that the loop above leaves.
  for (; i < text.size(); ++i) {
    text[i] = static_cast<char>(text[i] ^ parameter[at]);
    if (++at == parameter.size()) at = 0;
  }
}

DBDictFile::DBDictFile(const std::string& path, VXDBMode mode, VXDBPrefetch prefetch) {
  bool opened = false;
  const std::string error = attach(path, mode, prefetch, opened);
  if (!error.empty()) throw std::runtime_error("dbdict: " + error);
  try {
    // A second object in create mode shares a database that is already set up. Initialising it
    // again would reset the last id, and new dictionaries would get ids already in use.
    if (mode == VXDBMode::create && opened)
      init_metadata(new_file_processing);
    else
      load_metadata();
  } catch (...) {
    // The destructor does not run when a constructor throws, so the reference is given back here.
    release();
    throw;
  }
}

DBDictFile::~DBDictFile() {
  const std::string error = release();
  if (!error.empty()) std::fprintf(stderr, "dbdict: DB error in destructor: %s\n", error.c_str());
}

std::string DBDictFile::attach(const std::string& path, VXDBMode mode, VXDBPrefetch prefetch, bool& opened) {
  if (mode != VXDBMode::read && mode != VXDBMode::read_write && mode != VXDBMode::create)
    return "Bogus parameter when opening database";

  const std::optional<std::string> canonical = canonical_path(path);
  if (!canonical) return "Could not generate DB handle id";
  path_ = *canonical;
  OpenDatabases& databases = open_databases();
  // Held across the opening too, so that two threads cannot both miss the path and open it twice.
  const std::lock_guard lock(databases.mutex);
  const auto found = databases.by_path.find(path_);
  if (found != databases.by_path.end()) {
    // db_ is still null here, so release will not drop a reference that was never taken.
    if (found->second.mode != mode) return "DB already open with differing mode";
    ++found->second.references;
    db_ = found->second.handle.get();
    return "";
  }
  OpenDatabase database{1, mode, nullptr};
  const VXDBStatus status = vxdb_open(path, mode, prefetch, database.handle);
  if (status != VXDBStatus::ok)
    return "Database open error (file \"" + path + "\"): " + vxdb_status_text(status);
  // The pointer stays valid when the entry moves into the map, as the unique_ptr hands over the
  // same object.
  db_ = database.handle.get();
  databases.by_path.emplace(path_, std::move(database));
  opened = true;
  return "";
}

std::string DBDictFile::release() {
  if (!db_) return "";
  db_ = nullptr;
  OpenDatabases& databases = open_databases();
  const std::lock_guard lock(databases.mutex);
  const auto found = databases.by_path.find(path_);
  if (--found->second.references > 0) return "";
  // The status is kept before the entry goes, because erasing it destroys the handle. The entry
  // goes even if closing fails.
  const VXDBStatus status = vxdb_close(*found->second.handle);
  databases.by_path.erase(found);
  return status == VXDBStatus::ok ? "" : "Database error: " + vxdb_status_text(status);
}

void DBDictFile::load_metadata() {
  // This record lies under the bare prefix and is never scrambled, since it tells how to read the
  // others.
  const std::string stored = lookup_str(file_prefix);
  const char* position = stored.data();
  const char* const end = position + stored.size();
  try {
    DBDictProcessing processing;
    processing.key_mode = deserialize<uint32_t>(position, end);
    processing.value_mode = deserialize<uint32_t>(position, end);
    processing.key_parameter = deserialize<std::string>(position, end);
    processing.value_parameter = deserialize<std::string>(position, end);
    metadata_ = std::move(processing);
  } catch (const std::length_error&) {
    metadata_ = {};  // a file without the record keeps its own records as they are
  }
}

void DBDictFile::init_metadata(const DBDictProcessing& processing) {
  std::string record;
  serialize(record, processing.key_mode);
  serialize(record, processing.value_mode);
  serialize(record, processing.key_parameter);
  serialize(record, processing.value_parameter);
  store(file_prefix, record);
  // Must come before the next line: process_meta_key and encode_meta_value work by metadata_, and
  // create_dict will look for the last id in that form.
  metadata_ = processing;
  store_prefixed(file_prefix, process_meta_key(last_id_key), encode_meta_value(last_id_before_first));
}

std::string DBDictFile::process_meta_key(std::string_view key) const {
  return processed(key, metadata_.key_mode, metadata_.key_parameter,
                   "dbdict: Incompatible metadata key processing");
}

// An empty value stays empty, so callers can still recognise an absent record after decoding.
std::string DBDictFile::decode_meta_value(std::string_view value) const {
  return processed(value, metadata_.value_mode, metadata_.value_parameter,
                   "dbdict: Incompatible metadata value processing");
}

bool DBDictFile::has_dict(std::string_view name) const {
  return lookup_presence(std::string(dict_record_prefix) + process_meta_key(name));
}

bool DBDictFile::create_dict(std::string_view name, int dict_flags) {
  if (has_dict(name)) return false;
  const std::string stored_last_id_key = process_meta_key(last_id_key);
  std::string last_id = decode_meta_value(lookup_str(std::string(file_prefix) + stored_last_id_key));
  if (last_id.empty()) {
    std::fputs("dbdict: Metadata missing from database\n", stderr);
    return false;
  }
  dbdict_next_id(last_id);
  const std::string key_prefix = last_id;
  // The single byte 0 means no value index; DBDict tests for it as no_id.
  std::string value_index_prefix{'\0'};
  if (dict_flags & DBDict::has_value_index) {
    dbdict_next_id(last_id);
    value_index_prefix = last_id;
  }
  // The last id is saved before the record, so a failure between the two stores leaves an id
  // unused rather than given out twice.
  store_prefixed(file_prefix, stored_last_id_key, encode_meta_value(last_id));
  store_dict_record(name, key_prefix, 0, value_index_prefix, 0, dict_flags, new_dict_processing);
  return true;
}

// The order and widths of the fields must match DBDict::load_metadata. DBDict::set_key_count
// writes the whole record again through here.
void DBDictFile::store_dict_record(std::string_view name, std::string_view key_prefix, uint64_t key_count,
                                   std::string_view value_index_prefix, uint64_t value_count, int dict_flags,
                                   const DBDictProcessing& processing) {
  std::string record;
  serialize(record, key_prefix);
  serialize(record, key_count);
  serialize(record, value_index_prefix);
  serialize(record, value_count);
  serialize(record, dict_flags);
  serialize(record, static_cast<int32_t>(processing.key_mode));
  serialize(record, static_cast<int32_t>(processing.value_mode));
  serialize(record, processing.key_parameter);
  serialize(record, processing.value_parameter);
  store_prefixed(dict_record_prefix, process_meta_key(name), encode_meta_value(record));
}

std::string DBDictFile::lookup_str(std::string_view key) const {
  std::string value;
  if (!db_) return value;
  const VXDBStatus status = vxdb_get(*db_, key, value);
  if (status != VXDBStatus::ok && status != VXDBStatus::key_not_present)
    fail("dbdict: Lookup (str) failed: ", status);
  return value;
}

std::optional<std::string> DBDictFile::lookup_blob(std::string_view key) const {
  if (!db_) return std::nullopt;
  std::string value;
  const VXDBStatus status = vxdb_get(*db_, key, value);
  if (status == VXDBStatus::ok) return value;
  if (status != VXDBStatus::key_not_present) fail("dbdict: Lookup (blob) failed: ", status);
  return std::nullopt;
}

bool DBDictFile::lookup_presence(std::string_view key) const {
  if (!db_) return false;
  const VXDBStatus status = vxdb_contains(*db_, key);
  if (status != VXDBStatus::ok && status != VXDBStatus::key_not_present)
    fail("dbdict: Lookup (presence) failed: ", status);
  return status == VXDBStatus::ok;
}

void DBDictFile::store(std::string_view key, std::string_view value) {
  if (!db_) throw std::runtime_error("dbdict: Handle is NULL.");
  const VXDBStatus status = vxdb_store(*db_, key, value);
  if (status != VXDBStatus::ok) fail("dbdict: Store failed: ", status);
}

// Key and value must come already processed; the prefix is stored as it is.
void DBDictFile::store_prefixed(std::string_view prefix, std::string_view key, std::string_view value) {
  std::string stored_key(prefix);
  store(stored_key.append(key), value);
}

// Starts a walk that goes on with nextkey until end_of_keys comes back. The keys come in stored
// form, with prefix or id and still scrambled.
std::string DBDictFile::firstkey() const {
  if (!db_) throw std::runtime_error("dbdict: Handle is NULL.");
  std::string key;
  const VXDBStatus status = vxdb_firstkey(*db_, key);
  if (status == VXDBStatus::no_more_keys) return std::string(end_of_keys);
  if (status != VXDBStatus::ok) fail("dbdict: Firstkey operation failed: ", status);
  return key;
}

std::string DBDictFile::nextkey(std::string_view key) const {
  if (!db_) throw std::runtime_error("dbdict: Handle is NULL.");
  // vxdb_nextkey replaces the key in place, so it works on a copy.
  std::string next(key);
  const VXDBStatus status = vxdb_nextkey(*db_, next);
  if (status == VXDBStatus::no_more_keys) return std::string(end_of_keys);
  if (status != VXDBStatus::ok) fail("dbdict: Nextkey operation failed: ", status);
  return next;
}

}  // namespace vxtts
