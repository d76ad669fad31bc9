#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "dictdb/dbdictfile.h"

namespace vxtts {

class Speechtext;
class match;

// One named dictionary or set of a database file. A cheap value; the file must outlive it.
//
// A string look-up answers "" for an absent key as for an empty value; `contains` tells them apart. A null
// dictionary (an optional one that the file lacks, or a default-made one) answers "" and false. Any failure
// throws std::runtime_error.
class DBDict {
 public:
  // The flags of a dictionary, as `create_dict` takes them.
  static constexpr int keys_case_insensitive = 1;
  static constexpr int values_case_insensitive = 2;
  static constexpr int has_value_index = 4;

  DBDict() = default;
  // A missing dictionary throws, unless it is optional.
  DBDict(DBDictFile* file, std::string_view name, bool optional = false);

  bool is_null() const { return !file_; }
  DBDictFile* file() const { return file_; }
  const std::string& name() const { return name_; }
  int flags() const;
  uint64_t key_count() const { return view_.key_count; }
  void set_key_count(uint64_t count);

  // The dictionary with its values as keys.
  DBDict by_value() const;

  // The alternation of the dictionary's keys, or of its values, as rules splice it into their patterns.
  std::string join() const { return join(view_); }
  std::string join_values() const { return join(value_view()); }
  void store_join(std::string_view text);

  std::string lookup_str(std::string_view key) const;
  std::string lookup_str(int32_t key) const;
  std::string operator[](std::string_view key) const { return lookup_str(key); }
  std::string operator[](const std::string& key) const { return lookup_str(key); }
  std::string operator[](const char* key) const { return lookup_str(key); }
  // The value with the attributes that the key has in its text.
  Speechtext operator[](const Speechtext& key) const;
  Speechtext operator[](const match& key) const;
  int32_t lookup_int(std::string_view key, int32_t default_value) const;
  // Tells an absent key (nullopt) from an empty value.
  std::optional<std::string> lookup_blob(std::string_view key) const;
  std::optional<std::string> lookup_blob(int32_t key) const;

  bool contains(std::string_view key) const;
  bool contains(const std::string& key) const { return contains(std::string_view(key)); }
  bool contains(const char* key) const { return contains(std::string_view(key)); }
  bool contains(int32_t key) const;
  bool contains(const match& key) const;
  // Throws for a dictionary without value index.
  bool contains_value(std::string_view value) const;

  void store(std::string_view key, std::string_view value);
  void store(int32_t key, std::string_view value);
  void store(std::string_view key, int32_t value);
  void store(int32_t key, int32_t value);

 private:
  // A key space of the dictionary: its keys, or its values as keys.
  struct View {
    std::string id{'\0'};  // begins the stored keys; the one byte 0 when there is no such space
    uint64_t key_count = 0;
    bool case_insensitive = false;
  };

  bool load_metadata();
  const View& value_view() const;
  std::string join(const View& view) const;
  std::string stored_key(const View& view, std::string_view key) const;
  // Turns a value into its stored form, and back.
  void process_value(std::string& value) const;

  DBDictFile* file_ = nullptr;
  std::string name_ = "NULLDICT";
  View view_;
  View other_view_;
  bool by_value_ = false;
  DBDictProcessing processing_;
};

}  // namespace vxtts
