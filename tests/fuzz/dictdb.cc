// Opens damaged databases, reads all that they seem to hold, and writes to them.
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>

#include "dictdb/databasebuilder.h"
#include "dictdb/dbdict.h"
#include "dictdb/vxdbtables.h"
#include "tests/testing/testdatabase.h"

using namespace vxtts;

extern "C" size_t LLVMFuzzerMutate(uint8_t* data, size_t size, size_t max_size);

namespace {

// Made on first use and shared by the sample and the damaged file.
const TemporaryFolder& folder() {
  static const TemporaryFolder folder;
  return folder;
}

// A sound database with a small table.
std::string make_sample() {
  DatabaseBuilder builder;
  // The third line of "words" begins with a tab, so its key is empty; use() looks that key up too.
  builder.add("@@ words | value-index\na\tb\nkey\tvalue\n\tempty\n@@ names | set keys-ci\nAnn\nBob\n");
  builder.write(folder().path("full.db"));
  std::unique_ptr<VXDBHandle> full;
  std::unique_ptr<VXDBHandle> small;
  // The checks run from left to right, and closing the copy comes last, so that the file is
  // complete before it is read below.
  if (vxdb_open(folder().path("full.db"), VXDBMode::read, VXDBPrefetch::none, full) != VXDBStatus::ok ||
      vxdb_open(folder().path("small.db"), VXDBMode::create, VXDBPrefetch::none, small) != VXDBStatus::ok ||
      vxdb_copy(*full, *small, false) != VXDBStatus::ok || vxdb_close(*small) != VXDBStatus::ok)
    std::abort();
  std::ifstream file(folder().path("small.db"), std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

// The results don't matter, only that reading them does no harm. Exceptions pass to the caller and
// end this mode's round.
void use(const std::string& path, VXDBMode mode) {
  DBDictFile file(path, mode, VXDBPrefetch::table);
  for (const char* name : {"words", "names"}) {
    const DBDict dict(&file, name, true);
    for (const char* key : {"", "a", "key", "Ann"}) dict.lookup_str(key);
    if (!dict.is_null()) dict.join();
    if (dict.flags() & DBDict::has_value_index) dict.contains_value("b");
  }
  // The walk follows the keys that the file itself reports, so it also reaches entries with
  // damaged names.
  for (std::string key = file.firstkey(); key != DBDictFile::end_of_keys; key = file.nextkey(key))
    file.lookup_blob(key);
  if (mode == VXDBMode::read) return;
  file.create_dict("new", DBDict::has_value_index);
  DBDict dict(&file, "new");
  // The second "a" stores a key that is already there.
  for (const char* key : {"a", "b", "a"}) dict.store(key, key);
}

}  // namespace

// Inputs that are no database at all are refused at once, so mutations begin with a sound one.
extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* data, size_t size, size_t max_size, unsigned) {
  static const std::string sample = make_sample();
  // Replaces inputs shorter than half the sample, if the sample fits the buffer. With a sample of
  // 1000 bytes, 499 would be replaced and 500 kept.
  if (size < sample.size() / 2 && sample.size() <= max_size) {
    std::copy(sample.begin(), sample.end(), data);
    size = sample.size();
  }
  return LLVMFuzzerMutate(data, size, max_size);
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const std::string path = folder().path("damaged.db");
  std::ofstream(path, std::ios::binary).write(reinterpret_cast<const char*>(data), size);
  // Reading comes first, since the second round changes the file. These two kinds of exception are
  // proper refusals; others escape and count as failures.
  for (const VXDBMode mode : {VXDBMode::read, VXDBMode::read_write}) {
    try {
      use(path, mode);
    } catch (const std::runtime_error&) {
    } catch (const std::logic_error&) {
    }
  }
  return 0;
}
