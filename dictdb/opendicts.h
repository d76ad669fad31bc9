#pragma once

#include <map>
#include <shared_mutex>
#include <string>
#include <string_view>

#include "dictdb/dbdict.h"

namespace vxtts {

// The dictionaries of a database file, each opened once and kept. Any thread may use them while nobody writes
// to the file.
class OpenDicts {
 public:
  // The file must outlive this object.
  explicit OpenDicts(DBDictFile& file) : file_(file) {}

  // A null dictionary when the file lacks it.
  const DBDict& find(std::string_view name) const;
  // Throws std::runtime_error when the file lacks it.
  const DBDict& get(std::string_view name) const;

 private:
  DBDictFile& file_;
  mutable std::shared_mutex mutex_;
  mutable std::map<std::string, DBDict, std::less<>> dicts_;
};

}  // namespace vxtts
