#pragma once

#include <stdlib.h>

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>

#include "dictdb/databasebuilder.h"

namespace vxtts {

// A folder that goes with this object.
class TemporaryFolder {
 public:
  TemporaryFolder() : path_((std::filesystem::temp_directory_path() / "vxtts-XXXXXX").string()) {
    if (!mkdtemp(path_.data())) throw std::runtime_error("no temporary folder");
  }
  ~TemporaryFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path_, ignored);
  }
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;

  const std::string& path() const { return path_; }
  std::string path(std::string_view name) const { return path_ + "/" + std::string(name); }

 private:
  std::string path_;
};

// A database made from an inline source (see dictdb/databasebuilder.h), which goes with this object:
//
//   TestDatabase database("@@ monthDict\nJan\tJanuary\n");
//   DBDictFile file(database.path());
class TestDatabase {
 public:
  explicit TestDatabase(std::string_view source, std::string_view locale = "en_us")
      : path_(folder_.path(std::string(locale) + ".db")) {
    DatabaseBuilder builder;
    builder.add(source);
    builder.write(path_);
  }

  // The folder holds the database as `locale`.db.
  const std::string& folder() const { return folder_.path(); }
  const std::string& path() const { return path_; }

 private:
  TemporaryFolder folder_;
  std::string path_;
};

}  // namespace vxtts
