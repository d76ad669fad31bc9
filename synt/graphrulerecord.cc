// The stored form of graph rules.
#include <stdexcept>
#include <type_traits>

#include "dictdb/serialize.h"
#include "synt/graphrule.h"

namespace vxtts {
namespace {

// A record of each kind begins with its number.
enum Tag : uint32_t {
  // The writers and the Reader share these numbers. Data written with one value can't be read
  // after the value is changed.
  node_condition_tag = 0x6937ad47,
  condition_tag = 0x345a502a,
  modification_tag = 0x472cd948,
  part_tag = 0x58c15c94,
  transformation_tag = 0xf2910bc1,
};

// Conditions within conditions. Rules have a few.
constexpr int deepest_nesting = 100;

// Writes the count and then the elements, which is what Reader::list expects.
template <typename Things, typename Write>
void write_list(std::string& out, const Things& things, Write write) {
  // 64 bits whatever the width of size_t, since the reader takes a uint64_t.
  serialize(out, uint64_t{things.size()});
  for (const auto& thing : things) write(out, thing);
}

// A function with a fixed type to hand to write_list, as serialize takes several types.
void write_number(std::string& out, int32_t number) {
  serialize(out, number);
}

// The order of the fields is the stored format, and Reader::node_condition reads them in the same
// order. A change in one needs the same change in the other.
void write_node_condition(std::string& out, const GraphNodeCondition& condition) {
  serialize(out, uint32_t{node_condition_tag});
  serialize(out, condition.kind);
  serialize(out, condition.negated);
  serialize(out, condition.value);
  serialize(out, condition.text);
  write_list(out, condition.children, write_node_condition);
}

// Every field is written whatever the kind, even those that the kind doesn't use, so the reader
// needs no cases.
void write_condition(std::string& out, const GraphCondition& condition) {
  serialize(out, uint32_t{condition_tag});
  serialize(out, condition.kind);
  serialize(out, condition.negated);
  serialize(out, condition.value);
  write_list(out, condition.nodes, write_number);
  write_node_condition(out, condition.node_condition);
  write_list(out, condition.children, write_condition);
}

void write_modification(std::string& out, const GraphModification& modification) {
  serialize(out, uint32_t{modification_tag});
  serialize(out, modification.node);
  // Changes are bare pairs of numbers without a tag of their own.
  write_list(out, modification.changes, [](std::string& out, const GraphNodeChange& change) {
    serialize(out, change.type);
    serialize(out, change.param);
  });
}

void write_part(std::string& out, const GraphTransformationPart& part) {
  serialize(out, uint32_t{part_tag});
  serialize(out, part.op);
  // The pattern has to come before the condition and the modifications, because the reader checks
  // their positions against its length.
  write_list(out, part.pattern, write_node_condition);
  write_condition(out, part.condition);
  write_list(out, part.modifications, write_modification);
}

// Reads records through the caller's own pointer, so the caller finds it behind the transformation
// afterwards. After an exception it may stand in the middle of a record.
class Reader {
 public:
  Reader(const char*& position, const char* end) : position_(position), end_(end) {}

  GraphTransformation transformation() {
    return record(transformation_tag, "graph transformation", [&] {
      GraphTransformation transformation;
      transformation.parts = list<GraphTransformationPart>([&] { return part(); });
      return transformation;
    });
  }

 private:
  GraphTransformationPart part() {
    return record(part_tag, "graph transformation part", [&] {
      GraphTransformationPart part;
      part.op = number();
      part.pattern = list<GraphNodeCondition>([&] { return node_condition(0); });
      // Set anew for each part, before anything that refers to the pattern is read. A pattern of 4
      // nodes allows positions 0 to 3.
      positions_ = part.pattern.size();
      part.condition = condition(0);
      part.modifications = list<GraphModification>([&] { return modification(); });
      return part;
    });
  }

  GraphNodeCondition node_condition(int depth) {
    return record(node_condition_tag, "graph node condition", [&] {
      // Keeps damaged data from exhausting the stack. The outermost condition has depth 0, so
      // depth 100 still passes and 101 is refused.
      if (depth > deepest_nesting) invalid("graph node condition");
      GraphNodeCondition condition;
      condition.kind = number();
      condition.negated = deserialize<bool>(position_, end_);
      condition.value = number();
      condition.text = deserialize<std::string>(position_, end_);
      condition.children = list<GraphNodeCondition>([&] { return node_condition(depth + 1); });
      return condition;
    });
  }

  GraphCondition condition(int depth) {
    return record(condition_tag, "graph condition", [&] {
      if (depth > deepest_nesting) invalid("graph condition");
      GraphCondition condition;
      condition.kind = number();
      condition.negated = deserialize<bool>(position_, end_);
      condition.value = number();
      condition.nodes = list<int32_t>([&] { return pattern_position("graph condition"); });
      // The nesting of node conditions is counted from 0 again, apart from that of the condition
      // around them.
      condition.node_condition = node_condition(0);
      // The local variable hides the method of the same name, hence this.
      condition.children = list<GraphCondition>([&] { return this->condition(depth + 1); });
      return condition;
    });
  }

  GraphModification modification() {
    constexpr char name[] = "graph modification";
    return record(modification_tag, name, [&] {
      GraphModification modification;
      modification.node = pattern_position(name);
      modification.changes = list<GraphNodeChange>([&] {
        const int32_t type = number();
        // The parameter of these two types names a node of the pattern and must lie within it. For
        // the others it is a plain number, which may be negative, as for a shift of syllables.
        const bool is_position =
            type == GraphNodeChange::SET_ID_FROM || type == GraphNodeChange::SET_STRESS_FROM;
        return GraphNodeChange{type, is_position ? pattern_position(name) : number()};
      });
      return modification;
    });
  }

  int32_t number() { return deserialize<int32_t>(position_, end_); }

  int32_t pattern_position(const char* record_name) {
    const int32_t position = number();
    // The test for negative numbers comes first, since the cast would turn them into huge ones.
    if (position < 0 || static_cast<size_t>(position) >= positions_) invalid(record_name);
    return position;
  }

  template <typename Thing, typename Read>
  std::vector<Thing> list(Read read) {
    std::vector<Thing> things;
    // No space is reserved for the count, which may be damaged. The list grows only as elements
    // are really read, and a count that is too high fails at the end of the data.
    for (auto count = deserialize<uint64_t>(position_, end_); count > 0; --count) things.push_back(read());
    return things;
  }

  // Checks the tag, then reads the fields, and reports data that ends too early under the record's
  // name. A std::runtime_error from an inner record isn't a length_error and passes through
  // unchanged, so the message names the innermost record that failed.
  template <typename Read>
  std::invoke_result_t<Read> record(Tag tag, const char* name, Read read) {
    try {
      if (deserialize<uint32_t>(position_, end_) != tag) invalid(name);
      return read();
    } catch (const std::length_error&) {
      throw std::runtime_error("Truncated " + std::string(name) + " record");
    }
  }

  [[noreturn]] static void invalid(const char* name) {
    throw std::runtime_error("Invalid " + std::string(name) + " record");
  }

  const char*& position_;
  const char* const end_;
  size_t positions_ = 0;  // in the pattern of the part being read
};

}  // namespace

void GraphTransformation::serialize(std::string& out) const {
  // Needs the namespace, because the member function hides the free one.
  vxtts::serialize(out, uint32_t{transformation_tag});
  write_list(out, parts, write_part);
}

GraphTransformation GraphTransformation::deserialize(const char*& position, const char* end) {
  return Reader(position, end).transformation();
}

}  // namespace vxtts
