/*
 * Applies the rules of a transformation to a phoneme graph. All matches are found on the unchanged
 * graph; then each gets its new path, and only at the end do the edges of replaced paths go. Paths
 * and edges are held as node indices, which stay valid because new nodes are only appended in
 * between. The order of a node's edges carries meaning: principal paths go before the matched one
 * and variants behind it. Before edges are removed, those whose loss would leave a dead end are
 * spared.
 */
#include "synt/graphtransformation.h"

#include <algorithm>
#include <deque>
#include <set>
#include <utility>

#include "synt/graphrulematch.h"

namespace vxtts {
namespace {

using Nodes = std::vector<PhonemeGraphNode>;
using Edge = std::pair<int32_t, int32_t>;
using Edges = std::set<Edge>;
using Path = std::vector<int32_t>;

// A match that waits to be applied.
struct RuleApplication {
  // Indices of graph nodes, one for each position of the pattern.
  Path path;
  const GraphTransformationPart* part;
};

// Copies phoneme, syllable and data of the matched node, but not its edges. Values taken from
// other positions come from the matched nodes, not from new ones, so two modifications can swap
// their phonemes. Changes are applied in turn, and a later one overrides an earlier one.
PhonemeGraphNode make_replacement_node(const GraphModification& modification, const Path& path,
                                       const Nodes& nodes) {
  const PhonemeGraphNode& original = nodes[path[modification.node]];
  PhonemeGraphNode node;
  node.phoneme = original.phoneme;
  node.syllable = original.syllable;
  node.data = original.data;
  for (const GraphNodeChange& change : modification.changes) {
    switch (change.type) {
      case GraphNodeChange::SET_ID:
        node.phoneme.id = change.param;
        break;
      case GraphNodeChange::SET_ID_FROM:
        node.phoneme.id = nodes[path[change.param]].phoneme.id;
        break;
      case GraphNodeChange::SET_STRESS:
        node.phoneme.stress = change.param;
        break;
      case GraphNodeChange::SET_STRESS_FROM:
        node.phoneme.stress = nodes[path[change.param]].phoneme.stress;
        break;
      case GraphNodeChange::SHIFT_SYLLABLE:
        // Unsigned arithmetic wraps where a signed sum would overflow. A shift by -1 still turns 3
        // into 2.
        node.syllable =
            static_cast<int32_t>(static_cast<uint32_t>(node.syllable) + static_cast<uint32_t>(change.param));
        break;
    }
  }
  return node;
}

// Edges don't count, and the data must be the same object, not just equal in content.
bool are_equal(const PhonemeGraphNode& a, const PhonemeGraphNode& b) {
  return a.phoneme == b.phoneme && a.syllable == b.syllable && a.data == b.data;
}

// Puts an entry right before the anchor, or right behind it, and takes it from where it stood on that side.
void place_entry(std::vector<int32_t>& list, int32_t anchor, int32_t entry, bool before) {
  // The base of the reverse iterator is the place right behind the last anchor.
  auto place = before ? std::find(list.begin(), list.end(), anchor)
                      : std::find(list.rbegin(), list.rend(), anchor).base();
  const bool has_anchor = std::find(list.begin(), list.end(), anchor) != list.end();
  if (!has_anchor) place = before ? list.begin() : list.end();
  if (has_anchor && anchor == entry) return;
  // An entry that already stands ahead of this place keeps its better rank.
  if (std::find(list.begin(), place, entry) != place) return;
  const auto behind = list.insert(place, entry) + 1;
  // Removes the old copy, so that no edge is listed twice. With the list 5, 7, 9, placing 9 before
  // 7 gives 5, 9, 7, 9 and then 5, 9, 7.
  const auto old =
      std::find(std::make_reverse_iterator(list.end()), std::make_reverse_iterator(behind), entry);
  if (old != std::make_reverse_iterator(behind)) list.erase(old.base() - 1);
}

// Adds the new path between the ends of the matched one. Where both are the same at their ends, they share
// the nodes.
void apply_match(Nodes& nodes, const RuleApplication& application, const Edges& removal) {
  const bool before = application.part->op != GraphTransformationPart::OP_OPTIONAL;
  std::deque<PhonemeGraphNode> added;
  for (const GraphModification& modification : application.part->modifications)
    added.push_back(make_replacement_node(modification, application.path, nodes));

  auto first = application.path.begin(), last = application.path.end() - 1;
  // Shares a node at the end only if its edge stays and it has no other way out, or the new path
  // would also lead elsewhere. If A b c D gets the new nodes x c, the existing c is kept, and only
  // x is added between A and c.
  while (last - first > 1 && !added.empty() && !removal.count({last[-1], last[0]}) &&
         nodes[last[-1]].outbound.size() == 1 && are_equal(added.back(), nodes[last[-1]])) {
    added.pop_back();
    --last;
  }
  // The same from the front, where the shared node must have no other way in.
  while (last - first > 1 && !added.empty() && !removal.count({first[0], first[1]}) &&
         nodes[first[1]].inbound.size() == 1 && are_equal(added.front(), nodes[first[1]])) {
    added.pop_front();
    ++first;
  }

  const int32_t from = *first, to = *last;
  int32_t previous = from;
  // Without new nodes, the two ends are joined directly.
  int32_t new_target = to, new_source = from;
  if (!added.empty()) {
    new_target = static_cast<int32_t>(nodes.size());
    for (PhonemeGraphNode& node : added) {
      const auto index = static_cast<int32_t>(nodes.size());
      // The edge out of the first end is left to place_entry below, as its rank among the others
      // matters.
      if (previous != from) nodes[previous].outbound.push_back(index);
      node.inbound.push_back(previous);
      // May move all nodes in memory, which is why indices are used here and no references.
      nodes.push_back(std::move(node));
      previous = index;
    }
    nodes[previous].outbound.push_back(to);
    new_source = previous;
  }
  // The old path's neighbours serve as anchors, so the new path ranks right beside the old one at
  // both ends.
  place_entry(nodes[from].outbound, first[1], new_target, before);
  place_entry(nodes[to].inbound, last[-1], new_source, before);
}

// The edges of the replaced paths, but for paths that others go through as well.
Edges collect_replaced_edges(const Nodes& nodes, const std::vector<const Path*>& paths) {
  const auto add_edges = [](const Path& path, Edges& edges) {
    for (size_t i = 1; i < path.size(); ++i) edges.emplace(path[i - 1], path[i]);
  };
  Edges all, replaced;
  for (const Path* path : paths) add_edges(*path, all);
  for (const Path* path : paths) {
    // The inner nodes may have no edge outside the replaced paths, or else the whole path stays.
    // The edges of all replaced paths count, so matches that overlap don't keep each other alive.
    // The ends are context and aren't tested.
    const bool is_own = std::all_of(path->begin() + 1, path->end() - 1, [&](int32_t node) {
      const auto is_replaced = [&](int32_t from, int32_t to) { return all.count({from, to}) != 0; };
      return std::all_of(nodes[node].inbound.begin(), nodes[node].inbound.end(),
                         [&](int32_t from) { return is_replaced(from, node); }) &&
             std::all_of(nodes[node].outbound.begin(), nodes[node].outbound.end(),
                         [&](int32_t to) { return is_replaced(node, to); });
    });
    if (is_own) add_edges(*path, replaced);
  }
  return replaced;
}

using EdgeList = std::vector<int32_t> PhonemeGraphNode::*;

// Edges are always stored from source to target, also when the search goes backwards along
// inbound.
Edge edge_of(EdgeList list, int32_t node, int32_t other) {
  return list == &PhonemeGraphNode::outbound ? Edge{node, other} : Edge{other, node};
}

// Keeps the edges of the first node that can be reached from `start` and would lose its last way on.
bool keep_a_way(const Nodes& nodes, Edges& removal, EdgeList list, int32_t start, int32_t goal) {
  std::vector<bool> reached(nodes.size());
  std::vector<int32_t> open{start};
  reached[start] = true;
  while (!open.empty()) {
    const int32_t node = open.back();
    open.pop_back();
    for (const int32_t next : nodes[node].*list) {
      if (reached[next] || removal.count(edge_of(list, node, next))) continue;
      reached[next] = true;
      open.push_back(next);
    }
  }
  for (int32_t node = 0; node < static_cast<int32_t>(nodes.size()); ++node) {
    const std::vector<int32_t>& ways = nodes[node].*list;
    // The goal needs no way on, and a node that never had one loses nothing.
    if (!reached[node] || node == goal || ways.empty()) continue;
    if (!std::all_of(ways.begin(), ways.end(),
                     [&](int32_t next) { return removal.count(edge_of(list, node, next)) != 0; }))
      continue;
    // All of the node's edges are spared. The search then has to start again, because more nodes
    // can now be reached.
    for (const int32_t next : ways) removal.erase(edge_of(list, node, next));
    return true;
  }
  return false;
}

// Looks for dead ends forwards from the start and, when there are none, backwards from the end.
// Each round takes at least one edge out of the removal, so the loop ends.
void keep_graph_connected(const Nodes& nodes, Edges& removal) {
  while (keep_a_way(nodes, removal, &PhonemeGraphNode::outbound, PhonemeGraph::start_node,
                    PhonemeGraph::end_node) ||
         keep_a_way(nodes, removal, &PhonemeGraphNode::inbound, PhonemeGraph::end_node,
                    PhonemeGraph::start_node)) {
  }
}

}  // namespace

// Returns false, with the graph untouched, when no rule matches.
bool apply_graph_transformation(const GraphTransformation& transformation, PhonemeGraph& graph,
                                const PhonemeGraph_symlookup* lookup) {
  Nodes& nodes = graph.nodes;
  // Variants go right behind the matched path, so the first is applied last.
  std::deque<RuleApplication> applications;
  for (const GraphTransformationPart& part : transformation.parts) {
    for (Path& path : find_matches(nodes, part.pattern, part.condition, lookup)) {
      if (part.op == GraphTransformationPart::OP_OPTIONAL) {
        applications.push_front({std::move(path), &part});
      } else {
        // Here the order is kept: a second path goes between the first and the matched one, so the
        // first stays in front.
        applications.push_back({std::move(path), &part});
      }
    }
  }
  if (applications.empty()) return false;

  std::vector<const Path*> replaced;
  for (const RuleApplication& application : applications)
    if (application.part->op == GraphTransformationPart::OP_REPLACE) replaced.push_back(&application.path);
  // Has to come before the new paths are added, whose edges could make matched nodes look as if
  // others used them.
  Edges removal = collect_replaced_edges(nodes, replaced);
  // A rule without new nodes makes this edge.
  for (const RuleApplication& application : applications)
    if (application.part->modifications.empty())
      removal.erase({application.path.front(), application.path.back()});

  for (const RuleApplication& application : applications) apply_match(nodes, application, removal);
  // Only now, because the new paths may give nodes another way on.
  keep_graph_connected(nodes, removal);
  // Each edge is listed at both of its nodes and must go from both lists.
  for (const auto& [from, to] : removal) {
    std::vector<int32_t>& outbound = nodes[from].outbound;
    std::vector<int32_t>& inbound = nodes[to].inbound;
    outbound.erase(std::remove(outbound.begin(), outbound.end(), to), outbound.end());
    inbound.erase(std::remove(inbound.begin(), inbound.end(), from), inbound.end());
  }
  if (!removal.empty()) graph.merge_equal_nodes();
  return true;
}

}  // namespace vxtts
