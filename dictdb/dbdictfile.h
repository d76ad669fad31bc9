#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "dictdb/vxdb.h"

namespace vxtts {

// How keys and values are stored: as they are, or scrambled with a repeating parameter.
struct DBDictProcessing {
  static constexpr uint32_t plain = 0;
  static constexpr uint32_t scrambled = 1;

  uint32_t key_mode = plain;
  uint32_t value_mode = plain;
  std::string key_parameter;
  std::string value_parameter;
};

// Scrambles the text from the offset on with the parameter; doing it twice gives the text back.
void dbdict_scramble(std::string& text, std::string_view parameter, size_t offset = 0);

// A database file. All objects on one file share one open handle, and must open it in the same mode. Look-ups
// in a file opened for reading may run on several threads at once; every other use needs one thread at a
// time. Failures throw std::runtime_error with a text that begins "dbdict: ".
class DBDictFile {
 public:
  // What `firstkey` and `nextkey` answer after the last key.
  static constexpr std::string_view end_of_keys{"\x04", 1};

  // The path is UTF-8. Opening with VXDBMode::create truncates the file, unless it is open already.
  explicit DBDictFile(const std::string& path, VXDBMode mode = VXDBMode::read,
                      VXDBPrefetch prefetch = VXDBPrefetch::none);
  ~DBDictFile();
  DBDictFile(const DBDictFile&) = delete;
  DBDictFile& operator=(const DBDictFile&) = delete;

  // Lets go of the file before this object ends. Answers an error text, "" on success.
  std::string release();

  // The dictionaries and sets of the file.
  bool has_dict(std::string_view name) const;
  // False when the dictionary exists already. The flags are those of DBDict.
  bool create_dict(std::string_view name, int dict_flags);
  // Writes the record that a DBDict is opened from.
  void store_dict_record(std::string_view name, std::string_view key_prefix, uint64_t key_count,
                         std::string_view value_index_prefix, uint64_t value_count, int dict_flags,
                         const DBDictProcessing& processing = {});

  // Operations on whole stored keys. An absent key gives "" or nullopt.
  std::string lookup_str(std::string_view key) const;
  std::optional<std::string> lookup_blob(std::string_view key) const;
  bool lookup_presence(std::string_view key) const;
  void store(std::string_view key, std::string_view value);
  void store_prefixed(std::string_view prefix, std::string_view key, std::string_view value);
  std::string firstkey() const;
  std::string nextkey(std::string_view key) const;

  // The forms in which the file keeps the keys and values of its own records.
  std::string process_meta_key(std::string_view key) const;
  std::string encode_meta_value(std::string_view value) const { return decode_meta_value(value); }
  std::string decode_meta_value(std::string_view value) const;

 private:
  std::string attach(const std::string& path, VXDBMode mode, VXDBPrefetch prefetch, bool& opened);
  void load_metadata();
  void init_metadata(const DBDictProcessing& processing);

  VXDBHandle* db_ = nullptr;
  std::string path_;  // canonical
  DBDictProcessing metadata_;
};

}  // namespace vxtts
