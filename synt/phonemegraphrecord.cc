// The stored form of phoneme graphs. Each node is written as what differs from the one before it.
#include <cstdlib>
#include <stdexcept>

#include "dictdb/serialize.h"
#include "synt/phonemegraph.h"

namespace vxtts {
namespace {

// Apart from id_as_difference, which only tells how the id is written, each flag says that a field
// follows, in the order of the flags. The bits are part of the stored form, and read_node and
// serialize have to agree on both.
enum NodeFlags : int16_t {
  new_id = 1,
  id_as_difference = 2,
  new_syllable = 4,
  new_stress = 8,
  new_flags = 16,
  new_text = 32,
  own_edges = 64,
};
// From id 100 to 90 the step is -10, stored as 54; read_node gets back 100 - 64 + 54 = 90.
constexpr int32_t difference_base = 64;
constexpr int32_t largest_difference = 127;

// The edges of a graph with a single path, which aren't stored.
std::vector<int32_t> implied_edges(size_t node, size_t count) {
  // With 4 nodes the edges are 0 to 2, 2 to 3 and 3 to 1; with 2 nodes the start leads straight to
  // the end.
  if (node == PhonemeGraph::end_node) return {};
  if (node == PhonemeGraph::start_node) return {count == 2 ? PhonemeGraph::end_node : 2};
  return {node + 1 == count ? PhonemeGraph::end_node : static_cast<int32_t>(node + 1)};
}

PhonemeGraphNode read_node(const char*& position, const char* end, const PhonemeGraphNode& previous,
                           size_t index, uint64_t count) {
  PhonemeGraphNode node;
  node.phoneme = previous.phoneme;
  node.syllable = previous.syllable;
  const int16_t flags = deserialize<int16_t>(position, end);
  if (flags & new_id) {
    const auto id = static_cast<uint32_t>(deserialize<int32_t>(position, end));
    // Unsigned arithmetic wraps on damaged values, where signed arithmetic could overflow.
    const auto base = static_cast<uint32_t>(previous.phoneme.id) - difference_base;
    node.phoneme.id = static_cast<int32_t>(flags & id_as_difference ? base + id : id);
  }
  if (flags & new_syllable) {
    node.syllable = deserialize<int32_t>(position, end);
    // A new syllable starts unstressed, and serialize compares with 0 there. After stress 1, a
    // syllable with stress 0 thus has no stress stored, and without this reset it would take over
    // the 1.
    node.phoneme.stress = 0;
  }
  if (flags & new_stress) node.phoneme.stress = deserialize<int32_t>(position, end);
  if (flags & new_flags) node.phoneme.flags = deserialize<uint32_t>(position, end);
  if (flags & new_text) node.phoneme.text = deserialize<std::string>(position, end);
  if (flags & own_edges) {
    const auto edges = deserialize<uint64_t>(position, end);
    // A count greater than the bytes left is refused before the loop; deserialize reports it as
    // truncated data.
    if (edges > static_cast<uint64_t>(end - position)) throw std::length_error("edges");
    for (uint64_t i = 0; i < edges; ++i) node.outbound.push_back(deserialize<int32_t>(position, end));
  } else {
    node.outbound = implied_edges(index, count);
  }
  return node;
}

}  // namespace

void PhonemeGraph::serialize(std::string& out) const {
  // The qualified name is needed because the member function hides the free ones.
  vxtts::serialize(out, uint64_t{nodes.size()});
  PhonemeRecord previous;
  int32_t syllable = -1;
  for (size_t i = 0; i < nodes.size(); ++i) {
    const PhonemeGraphNode& node = nodes[i];
    const PhonemeRecord& phoneme = node.phoneme;
    // Wide enough for the difference of any two 32-bit ids.
    const int64_t step = int64_t{phoneme.id} - previous.id;
    int16_t flags = 0;
    if (step) flags |= std::llabs(step) <= largest_difference ? new_id | id_as_difference : new_id;
    // The syllables of start and end aren't stored; deserialize sets both to -1.
    if (i >= 2 && node.syllable != syllable) flags |= new_syllable;
    if (phoneme.stress != (flags & new_syllable ? 0 : previous.stress)) flags |= new_stress;
    if (phoneme.flags != previous.flags) flags |= new_flags;
    if (phoneme.text != previous.text) flags |= new_text;
    if (node.outbound != implied_edges(i, nodes.size())) flags |= own_edges;

    vxtts::serialize(out, flags);
    if (flags & new_id) {
      vxtts::serialize(out,
                       flags & id_as_difference ? static_cast<int32_t>(step) + difference_base : phoneme.id);
    }
    if (flags & new_syllable) vxtts::serialize(out, node.syllable);
    if (flags & new_stress) vxtts::serialize(out, phoneme.stress);
    if (flags & new_flags) vxtts::serialize(out, phoneme.flags);
    if (flags & new_text) vxtts::serialize(out, phoneme.text);
    if (flags & own_edges) {
      vxtts::serialize(out, uint64_t{node.outbound.size()});
      for (const int32_t edge : node.outbound) vxtts::serialize(out, edge);
    }
    previous = phoneme;
    syllable = node.syllable;
  }
}

PhonemeGraph PhonemeGraph::deserialize(const char*& position, const char* end) {
  if (!position || position == end) throw std::runtime_error("Phoneme graph has no data");
  PhonemeGraph graph;
  graph.nodes.clear();
  try {
    const auto count = vxtts::deserialize<uint64_t>(position, end);
    // Refuses a damaged count before memory is reserved for it.
    if (count > static_cast<uint64_t>(end - position)) throw std::length_error("nodes");
    graph.nodes.reserve(count);
    // Has to hold the same values that serialize starts from, or the fields left out of the first
    // node would be filled in differently.
    const PhonemeGraphNode before_first;
    for (uint64_t i = 0; i < count; ++i) {
      graph.nodes.push_back(read_node(position, end, i ? graph.nodes.back() : before_first, i, count));
    }
  } catch (const std::length_error&) {
    throw std::runtime_error("Phoneme graph truncated");
  }

  const int32_t count = static_cast<int32_t>(graph.nodes.size());
  for (int32_t i = 0; i < count; ++i) {
    // Inbound edges aren't stored. They are rebuilt here in ascending order of the nodes they come
    // from, which need not be the order they had when written.
    for (const int32_t next : graph.nodes[i].outbound) {
      if (next < 0 || next >= count) throw std::runtime_error("Edge to non-existent node in phoneme graph");
      graph.nodes[next].inbound.push_back(i);
    }
  }
  // Has to stand before the next line, which needs both nodes to exist.
  if (count < 2) throw std::runtime_error("Unable to read full phoneme graph");
  graph.nodes[start_node].syllable = graph.nodes[end_node].syllable = -1;
  return graph;
}

}  // namespace vxtts
