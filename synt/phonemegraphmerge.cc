// Lets alternative pronunciations share their common ends.
#include <algorithm>
#include <unordered_map>

#include "synt/phonemegraph.h"

namespace vxtts {
namespace {

// Two nodes are one when they are the same phoneme of the same word and go on in the same way. Merging them
// makes their predecessors go on in the same way, so the merging runs from the end to the start.
class NodeMerger {
 public:
  explicit NodeMerger(std::vector<PhonemeGraphNode>& nodes)
      : nodes_(nodes), same_id_(nodes.size()), merged_into_(nodes.size(), none), dirty_(nodes.size(), true) {
    std::unordered_map<int32_t, size_t> group_of_id;
    for (size_t i = 0; i < nodes.size(); ++i) {
      const size_t group = group_of_id.emplace(nodes[i].phoneme.id, groups_.size()).first->second;
      if (group == groups_.size()) groups_.emplace_back();
      groups_[group].push_back(static_cast<int32_t>(i));
      same_id_[i] = group;
    }
  }

  void run() {
    do {
      find_equal_nodes();
    } while (relink() || std::find(dirty_.begin(), dirty_.end(), true) != dirty_.end());
    compact();
  }

 private:
  static constexpr int32_t none = -1;

  bool are_equal(const PhonemeGraphNode& a, const PhonemeGraphNode& b) const {
    return a.outbound == b.outbound && a.data == b.data && a.phoneme == b.phoneme;
  }

  void find_equal_nodes() {
    for (size_t i = 0; i < nodes_.size(); ++i) {
      if (!dirty_[i]) continue;
      dirty_[i] = false;
      merged_into_[i] = none;
      for (const int32_t j : groups_[same_id_[i]]) {
        if (j >= static_cast<int32_t>(i)) break;
        if (!are_equal(nodes_[i], nodes_[j])) continue;
        merged_into_[i] = j;
        break;
      }
    }
  }

  // Leads the edges of merged nodes to the nodes that stand for them; whether an edge has changed.
  bool relink() {
    bool changed = false;
    std::vector<int32_t> target = merged_into_;
    for (size_t i = 0; i < nodes_.size(); ++i) {
      PhonemeGraphNode& node = nodes_[i];
      if (merged_into_[i] != none && !node.inbound.empty() && !node.outbound.empty()) {
        node.inbound.clear();
        node.outbound.clear();
        dirty_[i] = true;
        continue;
      }
      if (redirect(node.inbound, target)) changed = true;
      bool outbound_changed = false;
      for (int32_t& next : node.outbound) {
        if (target[next] == none) continue;
        next = target[next];
        std::vector<int32_t>& inbound = nodes_[next].inbound;
        if (std::find(inbound.begin(), inbound.end(), i) == inbound.end()) {
          inbound.push_back(static_cast<int32_t>(i));
        }
        outbound_changed = true;
      }
      if (outbound_changed) {
        drop_repeated(node.outbound);
        dirty_[i] = changed = true;
      }
    }
    return changed;
  }

  static bool redirect(std::vector<int32_t>& edges, const std::vector<int32_t>& target) {
    bool changed = false;
    for (int32_t& edge : edges) {
      if (target[edge] == none) continue;
      edge = target[edge];
      changed = true;
    }
    if (changed) {
      edges.erase(
          std::remove_if(edges.begin(), edges.end(), [&](int32_t edge) { return target[edge] != none; }),
          edges.end());
      drop_repeated(edges);
    }
    return changed;
  }

  static void drop_repeated(std::vector<int32_t>& edges) {
    auto end = edges.begin();
    for (const int32_t edge : edges) {
      if (std::find(edges.begin(), end, edge) == end) *end++ = edge;
    }
    edges.erase(end, edges.end());
  }

  void compact() {
    std::vector<int32_t> new_index(nodes_.size(), none);
    int32_t count = 0;
    for (size_t i = 0; i < nodes_.size(); ++i) {
      if (nodes_[i].inbound.empty() && nodes_[i].outbound.empty()) continue;
      new_index[i] = count;
      if (static_cast<int32_t>(i) != count) nodes_[count] = std::move(nodes_[i]);
      ++count;
    }
    nodes_.resize(count);
    const auto renumber = [&new_index](std::vector<int32_t>& edges) {
      for (int32_t& edge : edges) edge = new_index[edge];
      edges.erase(std::remove(edges.begin(), edges.end(), none), edges.end());
    };
    for (PhonemeGraphNode& node : nodes_) {
      renumber(node.inbound);
      renumber(node.outbound);
    }
  }

  std::vector<PhonemeGraphNode>& nodes_;
  std::vector<size_t> same_id_;               // the group of each node
  std::vector<std::vector<int32_t>> groups_;  // of nodes with the same phoneme, ascending
  std::vector<int32_t> merged_into_;
  std::vector<bool> dirty_;  // whose equal node is to be found again
};

}  // namespace

void PhonemeGraph::merge_equal_nodes() {
  NodeMerger(nodes).run();
}

}  // namespace vxtts
