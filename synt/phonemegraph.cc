/*
 * Turns phoneme lists into graphs and back, joins graphs and writes them as text. Node 0 is the
 * start and node 1 the end, so phonemes begin at index 2, and an edge is kept twice: in the
 * outbound list of one node and the inbound list of the other. The list constructor folds
 * boundaries into syllable numbers, from which walk makes them again for both getters. Joining
 * goes through copy_inner_nodes, which leaves the copied edges in the other graph's numbering
 * until append or add_branch has renumbered them.
 */
#include "synt/phonemegraph.h"

#include <algorithm>
#include <stdexcept>

namespace vxtts {
namespace {

constexpr int32_t part_step = 1000;       // between the syllable numbers of two word parts
// A part boundary after syllable 2 leads to 1002. Should that number shrink to 803, the step is
// 801 and still reads as a part boundary.
constexpr int32_t least_part_step = 801;  // rules may have moved them together
constexpr char from_end[] = "Phoneme graph node may not have inbound edge from end node";
constexpr char to_start[] = "Phoneme graph node may not have outbound edge to start node";

void replace_entry(std::vector<int32_t>& list, size_t index, const std::vector<int32_t>& entries) {
  list.erase(list.begin() + index);
  list.insert(list.begin() + index, entries.begin(), entries.end());
}

}  // namespace

std::string PhonemeGraphNodeData::to_string() const {
  std::string text = "word:#" + std::to_string(word);
  if (!orth.empty()) text += " orth:\"" + orth + "\"";
  return text;
}

PhonemeGraph::PhonemeGraph() : nodes(2) {
  nodes[start_node].outbound.push_back(end_node);
  nodes[end_node].inbound.push_back(start_node);
}

// An empty list, or one of boundaries alone, leaves last at the start, which gives the same graph
// as the default constructor.
PhonemeGraph::PhonemeGraph(const PhonemeList& phonemes) : nodes(2) {
  nodes.reserve(phonemes.size() + 2);
  int32_t syllable = 0;
  int32_t stress = 0;
  bool new_syllable = true;
  int32_t last = start_node;
  for (const PhonemeRecord& phoneme : phonemes) {
    if (is_boundary(phoneme.id)) {
      syllable += phoneme.id == part_boundary ? part_step : 1;
      new_syllable = true;
      continue;
    }
    // The first phoneme sets the stress for the whole syllable, and what the later ones carry in
    // the list is dropped; walk reduces it to the first phoneme again.
    if (new_syllable) stress = phoneme.stress;
    new_syllable = false;

    const int32_t index = static_cast<int32_t>(nodes.size());
    PhonemeGraphNode& node = nodes.emplace_back();
    node.phoneme = phoneme;
    node.phoneme.stress = stress;
    node.syllable = syllable;
    node.inbound.push_back(last);
    nodes[last].outbound.push_back(index);
    last = index;
  }
  nodes[last].outbound.push_back(end_node);
  nodes[end_node].inbound.push_back(last);
}

// Calls `visit(phoneme, node)` along the principal path. A boundary goes with the node that follows it.
template <typename Visit>
void PhonemeGraph::walk(int32_t start, Visit visit) const {
  const int32_t count = static_cast<int32_t>(nodes.size());
  int32_t word = -1, syllable = -1;
  size_t steps = 0;
  // With fewer than two nodes there is no end node, so the loop is entered all the same and the
  // range check throws instead of an empty result coming back.
  for (int32_t current = start; current != end_node || count < 2;) {
    if (current < 0 || current >= count) {
      throw std::runtime_error(current == start ? "Index is outside of phoneme graph"
                                                : "Phoneme graph edge points outside of graph");
    }
    const PhonemeGraphNode& node = nodes[current];
    if (current != start_node) {
      // Nodes without data count as word 0, so a graph without data reads as a single word.
      // Between different words no boundary is made.
      const int32_t node_word = node.data ? node.data->word : 0;
      const bool same_word = node_word == word;
      if (same_word && node.syllable != syllable) {
        // The unsigned subtraction wraps where a signed one could overflow. From 2 to 1002 the
        // step is 1000, a part boundary; from 2 to 3 it is 1, a syllable boundary, as is a falling
        // number with its negative step.
        const auto step =
            static_cast<int32_t>(static_cast<uint32_t>(node.syllable) - static_cast<uint32_t>(syllable));
        visit(PhonemeRecord(step < least_part_step ? syllable_boundary : part_boundary), node);
      }
      // In a list, only the first phoneme of a syllable carries the stress.
      PhonemeRecord phoneme = node.phoneme;
      if (same_word && node.syllable == syllable) phoneme.stress = 0;
      visit(std::move(phoneme), node);
      word = node_word;
      syllable = node.syllable;
    }
    if (node.outbound.empty()) throw std::runtime_error("Phoneme graph branch lacks end state");
    current = node.outbound.front();
    // A path without repeated nodes has fewer steps than there are nodes, so this many prove a
    // cycle, which would keep the loop going for ever.
    if (++steps > nodes.size()) throw std::runtime_error("Cycle detected in phoneme graph");
  }
}

PhonemeList PhonemeGraph::get_phonemes(int32_t start) const {
  PhonemeList result;
  result.reserve(nodes.size());
  walk(start,
       [&](PhonemeRecord&& phoneme, const PhonemeGraphNode&) { result.push_back(std::move(phoneme)); });
  return result;
}

std::vector<PhonemeGraph::PhonemeWithData> PhonemeGraph::get_phonemes_with_data(int32_t start) const {
  std::vector<PhonemeWithData> result;
  result.reserve(nodes.size());
  walk(start, [&](PhonemeRecord&& phoneme, const PhonemeGraphNode& node) {
    result.push_back({std::move(phoneme), node.data});
  });
  return result;
}

// Returns by how much their indexes have grown.
int32_t PhonemeGraph::copy_inner_nodes(const PhonemeGraph& other) {
  // Index 2 of the other graph lands at the present size: with 5 nodes here the shift is 3, and
  // node 2 becomes 5. The other graph must have its start and end, as both are skipped.
  const int32_t shift = static_cast<int32_t>(nodes.size()) - 2;
  nodes.reserve(nodes.size() + other.nodes.size() - 2);
  nodes.insert(nodes.end(), other.nodes.begin() + 2, other.nodes.end());
  return shift;
}

void PhonemeGraph::append(const PhonemeGraph& other) {
  const int32_t old_count = static_cast<int32_t>(nodes.size());
  const int32_t shift = copy_inner_nodes(other);
  const std::vector<int32_t> old_last = std::move(nodes[end_node].inbound);
  nodes[end_node].inbound.clear();

  std::vector<int32_t> first;
  for (const int32_t next : other.nodes[start_node].outbound) {
    // An end edge here means that the other graph can be passed without a phoneme. It stays an end
    // edge, so the old pronunciations can still stop where they did.
    first.push_back(next == end_node ? end_node : next + shift);
  }
  for (int32_t i = 0; i < old_count; ++i) {
    std::vector<int32_t>& outbound = nodes[i].outbound;
    for (size_t k = 0; k < outbound.size();) {
      if (outbound[k] != end_node) {
        ++k;
        continue;
      }
      // The new edges take the very place of the old one, so a principal path that ended here now
      // runs into the other's principal path.
      replace_entry(outbound, k, first);
      const auto to_end = std::count(first.begin(), first.end(), end_node);
      nodes[end_node].inbound.insert(nodes[end_node].inbound.end(), to_end, i);
      // The inserted entries may hold the end node again, so they are stepped over, or they would
      // be replaced without end.
      k += first.size();
    }
  }
  for (int32_t i = old_count; i < static_cast<int32_t>(nodes.size()); ++i) {
    std::vector<int32_t>& inbound = nodes[i].inbound;
    for (size_t k = 0; k < inbound.size();) {
      if (inbound[k] == end_node) throw std::runtime_error(from_end);
      if (inbound[k] == start_node) {
        // These indexes are already in this graph's numbering and must not be shifted. If this
        // graph was empty, they are the start node itself, which is why the loop has to step over
        // them.
        replace_entry(inbound, k, old_last);
        k += old_last.size();
      } else {
        inbound[k++] += shift;
      }
    }
    for (int32_t& next : nodes[i].outbound) {
      if (next == start_node) throw std::runtime_error(to_start);
      if (next == end_node) {
        nodes[end_node].inbound.push_back(i);
      } else {
        next += shift;
      }
    }
  }
}

void PhonemeGraph::add_branch(int32_t node, const PhonemeGraph& other, bool keep_end_edge) {
  const int32_t old_count = static_cast<int32_t>(nodes.size());
  const int32_t shift = copy_inner_nodes(other);
  if (!keep_end_edge) {
    const auto remove = [](std::vector<int32_t>& list, int32_t entry) {
      list.erase(std::remove(list.begin(), list.end(), entry), list.end());
    };
    remove(nodes[node].outbound, end_node);
    remove(nodes[end_node].inbound, node);
  }
  for (int32_t i = old_count; i < static_cast<int32_t>(nodes.size()); ++i) {
    for (int32_t& previous : nodes[i].inbound) {
      if (previous == end_node) throw std::runtime_error(from_end);
      previous = previous == start_node ? node : previous + shift;
    }
    for (int32_t& next : nodes[i].outbound) {
      if (next == start_node) throw std::runtime_error(to_start);
      if (next == end_node) {
        nodes[end_node].inbound.push_back(i);
      } else {
        next += shift;
      }
    }
  }
  for (const int32_t next : other.nodes[start_node].outbound) {
    if (next == start_node) throw std::runtime_error(to_start);
    // Added behind the node's existing edges, so these keep their precedence. A direct edge from
    // start to end in the other graph isn't taken over: keep_end_edge alone decides about the
    // node's own end edge.
    if (next != end_node) nodes[node].outbound.push_back(next + shift);
  }
}

// The empty graph gives "{PhonemeGraph 0:{ start out:[1] } 1:{ end in:[0] } }".
std::string PhonemeGraph::to_string(const PhonemeMap& map, bool with_attributes, bool with_data) const {
  std::string text = "{PhonemeGraph";
  const auto add_list = [&text](const char* name, const std::vector<int32_t>& list) {
    if (list.empty()) return;
    text += name;
    for (size_t k = 0; k < list.size(); ++k) text += (k ? "," : "") + std::to_string(list[k]);
    text += "]";
  };
  for (size_t i = 0; i < nodes.size(); ++i) {
    const PhonemeGraphNode& node = nodes[i];
    text += " " + std::to_string(i) + ":{";
    if (i == start_node) {
      text += " start";
    } else if (i == end_node) {
      text += " end";
    } else {
      text += " ph:" + map.phoneme_to_text(node.phoneme, with_attributes);
      if (node.syllable >= 0) text += " syll:" + std::to_string(node.syllable);
    }
    if (with_data && node.data) text += " data:(" + node.data->to_string() + ")";
    add_list(" in:[", node.inbound);
    add_list(" out:[", node.outbound);
    text += " }";
  }
  return text + " }";
}

}  // namespace vxtts
