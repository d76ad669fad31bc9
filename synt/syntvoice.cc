/*
 * Maps a voice's unit records, opens its recordings and reads its tables into the settings that
 * the synthesiser works from. The order inside `load` is fixed: the frame length comes from the
 * opened recordings, and the phone classes, parameters and openings all go through `lookup`, which
 * needs the tables attached first. `lookup` turns an integer list into a binary key, asks the
 * tables and keeps the answer in a cache that `trim_table_cache` empties as a whole.
 */
#include "synt/syntvoice.h"

#include <algorithm>
#include <cmath>

#include "dictdb/loader.h"
#include "dictdb/serialize.h"
#include "util/platform.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

enum TableKey : int32_t {
  f0_tolerance_key = 2001,
  link_bonus_key = 2002,
  rule_set_key = 4716,
  minor_breaks_phrase_key = 4719,
  openings_key = 4722,
};

// The phone set behind each bit of a phone's classes.
constexpr int32_t class_sets[] = {1023, 1023, 1022, 1022, 1010, 1010, 1017, 1017, 1029, 1029, 1030,
                                  1030, 1009, 1008, 1014, 1013, 1003, 1002, 1012, 1012, 1011, 1011,
                                  1015, 1015, 1005, 1004, 1016, 1016, 1001, 1001, 1006, 1006, 1019,
                                  1018, 1021, 1020, 1025, 1024, 1026, 1026, 1027, 1027, 1028, 1028};

// Compared with a rough tally of key bytes, values and a fixed 32 for each entry, so it is not an
// exact number of bytes.
constexpr size_t table_cache_limit = 1 << 20;

// x falls from almost pi/2 to almost 0, so the window rises to nearly 1. For a size of 110 it runs
// from about 0.00065 to 0.9998.
std::vector<float> make_join_window(int32_t size) {
  const double pi = std::acos(-1.0);
  std::vector<float> window(size);
  for (int32_t i = 0; i < size; ++i) {
    const float x = static_cast<float>((size - 0.5 - i) * pi / (2.0 * size));
    window[i] = static_cast<float>(std::exp(-3.0 * x * x));
  }
  return window;
}

}  // namespace

const SyntUnit SyntVoice::no_unit = {};

// The count goes first, then the values. `lookup` uses these same bytes as its key, so changing
// the layout would make it miss the stored entries.
std::string encode_integer_list(const IntegerList& list) {
  std::string code;
  serialize(code, list.size());
  for (const int32_t value : list) serialize(code, value);
  return code;
}

IntegerList decode_integer_list(std::string_view code) {
  const char* position = code.data();
  const char* end = position + code.size();
  const uint64_t count = deserialize<uint64_t>(position, end);
  IntegerList list;
  // The reservation is capped by the size of the code, so a damaged count can't ask for a huge
  // block.
  list.reserve(std::min<uint64_t>(count, code.size()));
  for (uint64_t i = 0; i < count; ++i) list.push_back(deserialize<int32_t>(position, end));
  return list;
}

SyntVoice::SyntVoice(std::string folder) : folder_(std::move(folder)) {}

SyntVoice::~SyntVoice() = default;

int32_t SyntVoice::load(const std::string& base_name) {
  const std::string base = join_path(folder_, base_name);
  unit_file_ = ROFileMapLoader::instance().acquire(base + ".udb", ROFileMap::read_ahead);
  if (!unit_file_) return -103;
  units_ = reinterpret_cast<const SyntUnit*>(unit_file_->data());
  // An incomplete record at the end is dropped: 130 bytes give two units.
  unit_count_ = static_cast<int32_t>(std::min<size_t>(unit_file_->size() / sizeof(SyntUnit), INT32_MAX));

  if (!recordings_.open(base + ".opu")) return -108;
  // At 22050 Hz this is 110, the fraction being dropped.
  frame_step = sample_rate() / 200;
  join_window = make_join_window(frame_step);

  table_file_ = std::make_unique<DBDictFile>(base + ".fon", VXDBMode::read, VXDBPrefetch::file);
  tables_ = DBDict(table_file_.get(), "fon");
  load_phone_classes();
  rule_set = get_parameter(rule_set_key, rule_set);
  minor_breaks_phrase = get_parameter(minor_breaks_phrase_key, minor_breaks_phrase) != 0;
  f0_tolerance = static_cast<float>(get_parameter(f0_tolerance_key, static_cast<int32_t>(f0_tolerance)));
  link_bonus = static_cast<float>(get_parameter(link_bonus_key, static_cast<int32_t>(link_bonus)));
  load_openings();
  load_forbidden_units(base + ".forbid");
  return 0;
}

void SyntVoice::load_phone_classes() {
  // A set listed twice in `class_sets` serves both sides of a joint. The order there is binding,
  // since `is_closure` and `is_nucleus` read bits 17 and 28 by position.
  for (size_t bit = 0; bit < std::size(class_sets); ++bit) {
    for (const int32_t phone : lookup({class_sets[bit]})) {
      if (phone >= 0 && phone < classified_phones) phone_classes_[phone] |= uint64_t{1} << bit;
    }
  }
}

void SyntVoice::load_openings() {
  const int32_t count = get_parameter(openings_key, 0);
  // A damaged count must not keep the loader busy for minutes.
  const auto stored = static_cast<int32_t>(std::min<uint64_t>(count, tables_.key_count()));
  for (int32_t i = 0; i < stored; ++i) {
    const IntegerList& entry = lookup({openings_key, i});
    if (entry.size() < 3) continue;
    // An entry holds phones, a flag and as many units. Of seven values, 0 to 2 are phones, 3 is
    // the flag and 4 to 6 are units; with eight, the last is ignored.
    const auto flag = entry.begin() + (entry.size() - 1) / 2;
    openings.push_back({{entry.begin(), flag}, *flag != 0, {flag + 1, flag + 1 + (flag - entry.begin())}});
  }
}

void SyntVoice::load_forbidden_units(const std::string& path) {
  const FileMapping file(path);
  for (std::string_view text = file.bytes(); !text.empty();) {
    const std::string_view line = text.substr(0, text.find('\n'));
    const int32_t unit = to_int(line);
    if (unit >= 1) forbidden_units.insert(unit);
    // The last line may lack its newline, and removing more than is left would be undefined.
    text.remove_prefix(std::min(line.size() + 1, text.size()));
  }
}

void SyntVoice::set_quality(int32_t level) {
  search_breadth = level < 21 ? 50 : 160;
}

void SyntVoice::set_responsiveness(int32_t level) {
  chunked_output = level >= 50;
  if (chunked_output && unit_file_) unit_file_->prefetch(ROFileMap::touch);
}

const IntegerList& SyntVoice::lookup(const IntegerList& key) {
  std::string code = encode_integer_list(key);
  const auto known = table_cache_.find(code);
  if (known != table_cache_.end()) return known->second;
  IntegerList values;
  if (const auto stored = tables_.lookup_blob(code)) values = decode_integer_list(*stored);
  // Counted before the next line moves both away. A key without an entry is cached too, as an
  // empty list, so the tables are asked for it only once.
  table_cache_size_ += code.size() + values.size() + 32;  // with the overhead of an entry
  return table_cache_.emplace(std::move(code), std::move(values)).first->second;
}

void SyntVoice::trim_table_cache() {
  if (table_cache_size_ < table_cache_limit) return;
  table_cache_.clear();
  table_cache_size_ = 0;
}

int32_t SyntVoice::get_parameter(int32_t key, int32_t default_value) {
  const IntegerList& values = lookup({key});
  // A negative stored value counts as not set.
  return values.empty() || values[0] < 0 ? default_value : values[0];
}

}  // namespace vxtts
