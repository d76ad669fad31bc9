#include "tools/voicebuilder/voicebuilder.h"

#include <stdexcept>
#include <string_view>

#include "dictdb/dbdict.h"
#include "tools/voicebuilder/opusfile.h"
#include "util/platform.h"

namespace vxtts {
namespace {

void write_file(const std::string& path, std::string_view data) {
  const File file = open_file(path, "wb");
  if (!file || std::fwrite(data.data(), 1, data.size(), file.get()) != data.size() ||
      std::fflush(file.get()) != 0)
    throw std::runtime_error("can't write " + path);
}

void close_database(DBDictFile& file) {
  const std::string error = file.release();
  if (!error.empty()) throw std::runtime_error(error);
}

// Sets of phones that tell every phone from all others, both as a left and as a right neighbour: each phone
// is in one row and in one column.
constexpr int32_t row_sets[] = {1010, 1011, 1012, 1015, 1016, 1017};
constexpr int32_t column_sets[] = {1022, 1023, 1026, 1027, 1028, 1029, 1030};
constexpr int32_t vowels = 1001, consonants = 1006;

VoiceTables make_tables(const Recordings& recordings, const std::vector<GeneratedPhone>& phones) {
  VoiceTables tables;
  tables[{2001}] = {10};  // tolerance of the pitch
  tables[{2002}] = {20};  // bonus of linked units
  tables[{4716}] = {0};   // no rules of any language
  tables[{4718}] = {static_cast<int32_t>(recordings.units.size())};
  tables[{4719}] = {0};  // minor breaks end no phrase

  constexpr size_t columns = std::size(column_sets);
  for (size_t i = 0; i < phones.size(); ++i) {
    const int32_t id = phones[i].id;
    tables[{phones[i].kind == PhoneKind::vowel ? vowels : consonants}].push_back(id);
    tables[{row_sets[i / columns % std::size(row_sets)]}].push_back(id);
    tables[{column_sets[i % columns]}].push_back(id);
  }
  for (const auto& [phone, units] : units_by_phone(recordings.units)) {
    // One leaf is the whole decision tree, whatever the stress.
    for (int32_t stress = 0; stress <= 3; ++stress) tables[{4711, phone, stress, 2, 0}] = units;
    tables[{4713, phone}] = units;  // in spelled-out words
  }
  return tables;
}

}  // namespace

void write_voice(const std::string& folder, const std::string& name, const Recordings& recordings,
                 const VoiceTables& tables) {
  const std::string base = join_path(folder, name);
  write_file(base + ".opu", encode_recordings(recordings.samples));
  write_file(base + ".udb", {reinterpret_cast<const char*>(recordings.units.data()),
                             recordings.units.size() * sizeof(SyntUnit)});

  DBDictFile file(base + ".fon", VXDBMode::create);
  file.create_dict("fon", 0);
  DBDict dict(&file, "fon");
  for (const auto& [key, values] : tables) dict.store(encode_integer_list(key), encode_integer_list(values));
  dict.set_key_count(tables.size());
  close_database(file);
}

void write_voice_database(const std::string& folder, const std::string& name) {
  DBDictFile file(join_path(folder, name + ".db"), VXDBMode::create);
  file.create_dict("ttsdictdbmeta", 0);
  DBDict metadata(&file, "ttsdictdbmeta");
  metadata.store("ttsdictdbFormatVersion", 1);
  metadata.store("ttsdictdbUserVersion", 1);
  metadata.set_key_count(2);
  // Words that the voice pronounces in its own way: none.
  file.create_dict("word full", DBDict::keys_case_insensitive);
  close_database(file);
}

void build_voice(const std::string& folder, const std::string& name,
                 const std::vector<GeneratedPhone>& phones) {
  const Recordings recordings = generate_recordings(phones);
  write_voice(folder, name, recordings, make_tables(recordings, phones));
  write_voice_database(folder, name);
}

}  // namespace vxtts
