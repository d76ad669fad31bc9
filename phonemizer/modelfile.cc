/*
 * Walks once through the bytes of a finite-state model file and tests the numbers in them against
 * each other and against the size of the file. check_model_file maps the file and hands the bytes
 * to a ModelFile, whose position moves forward over the header, the symbol tables that the flags
 * announce, and then the states and arcs in one of two layouts. Reads of either sort end in take,
 * which compares with the bytes that are left. The first test that fails ends the walk without a
 * result; facts about the arcs are gathered on the way.
 */
#include "phonemizer/modelfile.h"

#include <cmath>
#include <cstdint>
#include <cstring>
#include <string_view>

#include "util/platform.h"

namespace vxtts {
namespace {

constexpr int32_t file_magic = 2125659606;
constexpr int32_t symbols_magic = 2125658996;

enum Flags : int32_t { has_input_symbols = 1, has_output_symbols = 2, is_aligned = 4 };
constexpr size_t alignment = 16;
constexpr int32_t always_aligned_version = 1;

struct Header {
  std::string_view kind;
  int32_t version, flags;
  int64_t start, states, arcs;
};

struct ConstState {
  float final_weight;
  uint32_t first_arc, arcs, input_epsilons, output_epsilons;
};

struct Arc {
  int32_t input, output;
  float weight;
  int32_t target;
};

// Infinity stands for "never".
bool is_weight(float weight) {
  // NaN compares as false and so is refused together with minus infinity, while plus infinity
  // passes.
  return weight > -INFINITY;
}

class ModelFile {
 public:
  explicit ModelFile(std::string_view bytes) : bytes_(bytes) {}

  bool is_sound() {
    if (!read_header()) return false;
    if (header_.flags & has_input_symbols && !skip_symbols()) return false;
    if (header_.flags & has_output_symbols && !skip_symbols()) return false;
    // A start below the number of states also rules out a model without states. The upper limit
    // fits the arcs, whose targets are 32 bits wide.
    if (header_.start < 0 || header_.start >= header_.states || header_.states > INT32_MAX) return false;
    return header_.kind == "const" ? has_sound_arrays() : header_.kind == "vector" && has_sound_states();
  }
  const ModelFileFacts& facts() const { return facts_; }

 private:
  bool read_header() {
    int32_t magic;
    std::string_view arc_kind;
    uint64_t properties;
    return read(magic) && magic == file_magic && read(header_.kind) && read(arc_kind) &&
           read(header_.version) && read(header_.flags) && read(properties) && read(header_.start) &&
           read(header_.states) && read(header_.arcs);
  }

  bool skip_symbols() {
    int32_t magic;
    std::string_view symbol;
    int64_t next_key, key, count;
    if (!read(magic) || magic != symbols_magic || !read(symbol) || !read(next_key) || !read(count))
      return false;
    // A count that is too large needs no test of its own: the loop ends at the first read that
    // runs out of bytes.
    while (count-- > 0)
      if (!read(symbol) || !read(key)) return false;
    return true;
  }

  // All states, then all arcs, those of each state behind those of the state before it.
  bool has_sound_arrays() {
    std::string_view states, arcs;
    if (!align() || !take(header_.states, sizeof(ConstState), states) || !align() ||
        !take(header_.arcs, sizeof(Arc), arcs))
      return false;
    ModelFile state_reader(states), arc_reader(arcs);
    // The arc reader needs the number of states from the header to test the targets of the arcs.
    arc_reader.header_ = header_;
    uint64_t first_arc = 0;
    // The running sum ties the two arrays together: states with 2, 0 and 3 arcs must name 0, 2 and
    // 2 as their first arc, and the header must then count 5 arcs.
    for (ConstState state; state_reader.read(state); first_arc += state.arcs) {
      ConstState counted{};
      if (state.first_arc != first_arc || !is_weight(state.final_weight) ||
          !arc_reader.has_sound_arcs(state.arcs, counted) || state.input_epsilons != counted.input_epsilons ||
          state.output_epsilons != counted.output_epsilons)
        return false;
    }
    facts_ = arc_reader.facts_;
    return first_arc == static_cast<uint64_t>(header_.arcs);
  }

  // One state after the other, each with its arcs.
  bool has_sound_states() {
    for (int64_t i = 0; i < header_.states; ++i) {
      float final_weight;
      int64_t arcs;
      ConstState counted{};
      if (!read(final_weight) || !is_weight(final_weight) || !read(arcs) || !has_sound_arcs(arcs, counted))
        return false;
    }
    return true;
  }

  bool has_sound_arcs(int64_t count, ConstState& counted) {
    std::string_view arcs;
    if (!take(count, sizeof(Arc), arcs)) return false;
    int32_t last_input = 0;
    for (size_t i = 0; i < arcs.size(); i += sizeof(Arc)) {
      Arc arc;
      std::memcpy(&arc, arcs.data() + i, sizeof arc);
      if (arc.input < 0 || arc.output < 0 || !is_weight(arc.weight) || arc.target < 0 ||
          arc.target >= header_.states)
        return false;
      // Once cleared, it stays cleared for the whole file. The comparison starts at 0 for each
      // state, so inputs 0, 3, 3 are sorted and 3, 1 are not.
      facts_.is_sorted &= arc.input >= last_input;
      facts_.has_gains |= arc.weight < 0;
      last_input = arc.input;
      counted.input_epsilons += arc.input == 0;
      counted.output_epsilons += arc.output == 0;
    }
    return true;
  }

  template <typename Value>
  bool read(Value& value) {
    std::string_view found;
    if (!take(1, sizeof value, found)) return false;
    std::memcpy(&value, found.data(), sizeof value);
    return true;
  }
  bool read(std::string_view& text) {
    int32_t size;
    return read(size) && take(size, 1, text);
  }
  bool take(int64_t count, size_t size, std::string_view& found) {
    // Dividing the bytes left, instead of multiplying the count, keeps a huge count from
    // overflowing. With 40 bytes left and arcs of 16 bytes, a count of 2 passes and 3 fails.
    if (count < 0 || static_cast<uint64_t>(count) > (bytes_.size() - position_) / size) return false;
    found = bytes_.substr(position_, count * size);
    position_ += found.size();
    return true;
  }
  bool align() {
    // Rounds up to a multiple of 16, counted from the start of the file: 20 becomes 32, and 32
    // stays.
    if (header_.flags & is_aligned || header_.version == always_aligned_version)
      position_ = (position_ + alignment - 1) / alignment * alignment;
    // Rounding may lead behind the last byte. That must fail here, as take subtracts the position
    // from the size without a sign.
    return position_ <= bytes_.size();
  }

  const std::string_view bytes_;
  size_t position_ = 0;
  Header header_{};
  ModelFileFacts facts_;
};

}  // namespace

std::optional<ModelFileFacts> check_model_file(const std::string& path) {
  const FileMapping mapping(path);
  if (!mapping) return std::nullopt;
  // Holds a view of the mapped bytes, so the mapping has to outlive it. The facts are copied out
  // before both go.
  ModelFile file(mapping.bytes());
  if (!file.is_sound()) return std::nullopt;
  return file.facts();
}

}  // namespace vxtts
