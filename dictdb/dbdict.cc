/*
 * Maps the entries of one named dictionary to keys of a shared database file and turns values into
 * their stored form and back. The constructor reads the dictionary's record, which gives the id
 * and count of its key space, the same for its value index, and the processing of both. Look-ups
 * and stores build the full key with stored_key, hand it to the DBDictFile and pass values through
 * process_value. Without a readable record the file pointer is null: plain look-ups then find
 * nothing, while stores and joins throw.
 */
#include "dictdb/dbdict.h"

#include <stdexcept>
#include <utility>

#include "dictdb/serialize.h"
#include "util/textencoding.h"

namespace vxtts {

namespace {

constexpr std::string_view no_id{"\0", 1};
// Must equal the constant of the same name in dbdictfile.cc, under which store_dict_record writes
// what load_metadata reads.
constexpr std::string_view dict_record_prefix{"\x02", 1};
constexpr char join_prefix = '\x03';

template <typename Number>
std::string number_key(Number number) {
  std::string key;
  serialize(key, number);
  return key;
}

}  // namespace

// load_metadata needs file_, so it is set first and cleared on failure, which makes this a null
// dictionary. The message therefore asks the parameter whether the record is absent or unreadable.
DBDict::DBDict(DBDictFile* file, std::string_view name, bool optional) : file_(file), name_(name) {
  if (load_metadata()) return;
  file_ = nullptr;
  if (optional) return;
  throw std::runtime_error(
      (file && file->has_dict(name) ? "Metadata error for dict/set \"" : "Non-existent dict/set \"") + name_ +
      "\"");
}

bool DBDict::load_metadata() {
  if (!file_) return false;
  const std::string record = file_->decode_meta_value(
      file_->lookup_str(std::string(dict_record_prefix) + file_->process_meta_key(name_)));
  if (record.empty()) return false;
  const char* position = record.data();
  const char* const end = position + record.size();
  try {
    auto key_prefix = deserialize<std::string>(position, end);
    const auto key_count = deserialize<uint64_t>(position, end);
    auto value_index_prefix = deserialize<std::string>(position, end);
    const auto value_count = deserialize<uint64_t>(position, end);
    const auto dict_flags = deserialize<int32_t>(position, end);
    DBDictProcessing processing;
    // A record may end after the flags; the default processing then holds.
    if (position != end) {
      processing.key_mode = static_cast<uint32_t>(deserialize<int32_t>(position, end));
      processing.value_mode = static_cast<uint32_t>(deserialize<int32_t>(position, end));
      processing.key_parameter = deserialize<std::string>(position, end);
      processing.value_parameter = deserialize<std::string>(position, end);
    }
    // Members change only once all fields have been read, so a record that breaks off leaves them
    // untouched.
    view_ = {std::move(key_prefix), key_count, (dict_flags & keys_case_insensitive) != 0};
    other_view_ = {std::move(value_index_prefix), value_count, (dict_flags & values_case_insensitive) != 0};
    processing_ = std::move(processing);
    return true;
  } catch (const std::exception&) {
    return false;  // a damaged record counts as none
  }
}

// The record holds the key count before the value count. A handle from by_value has its views
// swapped, so they are turned back first: a count of 12 set there is written as the value count,
// beside the key count that this handle holds.
void DBDict::set_key_count(uint64_t count) {
  view_.key_count = count;
  if (!file_) return;
  const DBDict forward = by_value_ ? by_value() : *this;
  file_->store_dict_record(name_, forward.view_.id, forward.view_.key_count, forward.other_view_.id,
                           forward.other_view_.key_count, forward.flags(), processing_);
}

int DBDict::flags() const {
  return (view_.case_insensitive ? keys_case_insensitive : 0) |
         (other_view_.case_insensitive ? values_case_insensitive : 0) |
         (other_view_.id != no_id ? has_value_index : 0);
}

const DBDict::View& DBDict::value_view() const {
  if (!file_ || other_view_.id == no_id)
    throw std::runtime_error("Lookup by value not supported for dict/set \"" + name_ + "\"");
  return other_view_;
}

// Swaps only the views: key_mode goes on applying to whatever serves as key. value_view is called
// just for its exception, and a second by_value restores the first direction.
DBDict DBDict::by_value() const {
  value_view();
  DBDict result = *this;
  std::swap(result.view_, result.other_view_);
  result.by_value_ = !by_value_;
  return result;
}

std::string DBDict::join(const View& view) const {
  if (!file_) throw std::runtime_error("dbdict: Cannot do join() on nulldict: " + name_);
  return file_->decode_meta_value(file_->lookup_str(join_prefix + file_->process_meta_key(view.id)));
}

void DBDict::store_join(std::string_view text) {
  if (!file_) throw std::runtime_error("dbdict: Handle is NULL.");
  file_->store(join_prefix + file_->process_meta_key(view_.id), file_->encode_meta_value(text));
}

// The id stays unscrambled, since scrambling depends on the length and would give one id different
// bytes for long and short keys. In a case-insensitive view "Jan" becomes the id followed by the
// scrambled "jan".
std::string DBDict::stored_key(const View& view, std::string_view key) const {
  std::string stored;
  stored.reserve(view.id.size() + key.size());
  stored = view.id;
  if (view.case_insensitive)
    stored += map_chars(key, to_lower);
  else
    stored += key;
  if (processing_.key_mode == DBDictProcessing::scrambled)
    dbdict_scramble(stored, processing_.key_parameter, view.id.size());
  else if (processing_.key_mode != DBDictProcessing::plain)
    throw std::runtime_error("dbdict: Incompatible key processing");
  return stored;
}

// One function serves both directions because dbdict_scramble is its own inverse.
void DBDict::process_value(std::string& value) const {
  if (processing_.value_mode == DBDictProcessing::scrambled)
    dbdict_scramble(value, processing_.value_parameter);
  else if (processing_.value_mode != DBDictProcessing::plain)
    throw std::runtime_error("dbdict: Incompatible value processing");
}

std::string DBDict::lookup_str(std::string_view key) const {
  if (!file_) return "";
  std::string value = file_->lookup_str(stored_key(view_, key));
  process_value(value);
  return value;
}

std::string DBDict::lookup_str(int32_t key) const {
  return lookup_str(number_key(key));
}

std::optional<std::string> DBDict::lookup_blob(std::string_view key) const {
  if (!file_) return std::nullopt;
  std::optional<std::string> value = file_->lookup_blob(stored_key(view_, key));
  if (value) process_value(*value);
  return value;
}

std::optional<std::string> DBDict::lookup_blob(int32_t key) const {
  return lookup_blob(number_key(key));
}

int32_t DBDict::lookup_int(std::string_view key, int32_t default_value) const {
  const std::string value = lookup_str(key);
  // A key stored with an empty value gets the default too.
  if (value.empty()) return default_value;
  const char* position = value.data();
  return deserialize<int32_t>(position, position + value.size());
}

bool DBDict::contains(std::string_view key) const {
  return file_ && file_->lookup_presence(stored_key(view_, key));
}

bool DBDict::contains(int32_t key) const {
  return contains(number_key(key));
}

// Unlike contains, this throws for a null dictionary, by way of value_view.
bool DBDict::contains_value(std::string_view value) const {
  const View& values = value_view();
  return file_->lookup_presence(stored_key(values, value));
}

// Writes to the current view only: entries of the value index must be stored through by_value, and
// neither the count nor the join text is updated.
void DBDict::store(std::string_view key, std::string_view value) {
  if (!file_) throw std::runtime_error("dbdict: Handle is NULL.");
  std::string stored_value(value);
  process_value(stored_value);
  file_->store(stored_key(view_, key), stored_value);
}

void DBDict::store(int32_t key, std::string_view value) {
  store(number_key(key), value);
}
void DBDict::store(std::string_view key, int32_t value) {
  store(key, number_key(value));
}
void DBDict::store(int32_t key, int32_t value) {
  store(number_key(key), number_key(value));
}

}  // namespace vxtts
