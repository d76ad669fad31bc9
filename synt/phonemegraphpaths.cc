// Questions about the pronunciations that a graph holds.
#include <algorithm>
#include <cstdio>
#include <stdexcept>

#include "synt/phonemegraph.h"

namespace vxtts {
namespace {

// What holds for all alternatives, or `some`.
PhonemeGraph::Matches combine(PhonemeGraph::Matches a, PhonemeGraph::Matches b) {
  // Once the result is `some`, no further alternative can change it, which lets the caller stop
  // early.
  return a == b ? a : PhonemeGraph::Matches::some;
}

void add_edges(std::string& text, const std::vector<int32_t>& edges, int32_t named, const char* name) {
  for (const int32_t edge : edges) {
    text += " " + std::to_string(edge);
    if (edge == named) text += name;
  }
}

}  // namespace

// Compares from the node's own phoneme on, one phoneme per level of recursion, so the sequence
// bounds the depth even in a cycle. Take the sequence a b without `to_end`, and a node a that
// leads to b and to c: if b leads on, it gives `all`, c gives `none`, and together they are
// `some`.
PhonemeGraph::Matches PhonemeGraph::match_phoneme_sequence(PhonemeList::const_iterator first,
                                                           PhonemeList::const_iterator last, int32_t node,
                                                           bool to_end) const {
  const std::vector<int32_t>& next = nodes[node].outbound;
  if (first == last) {
    if (!to_end || node == end_node) return Matches::all;
    const auto ends = std::count(next.begin(), next.end(), end_node);
    if (ends == 0) return Matches::none;
    return static_cast<size_t>(ends) == next.size() ? Matches::all : Matches::some;
  }
  // A node without outbound edges matches nothing, not even the last phoneme. This also keeps
  // front() below off an empty list.
  if (nodes[node].phoneme.id != first->id || next.empty()) return Matches::none;
  Matches result = match_phoneme_sequence(first + 1, last, next.front(), to_end);
  for (size_t i = 1; i < next.size() && result != Matches::some; ++i)
    result = combine(result, match_phoneme_sequence(first + 1, last, next[i], to_end));
  return result;
}

std::vector<PhonemeList> PhonemeGraph::get_all_phoneme_paths(int32_t start) const {
  std::vector<PhonemeList> paths;
  PhonemeList path;
  add_phoneme_paths(start, path, paths);
  return paths;
}

void PhonemeGraph::add_phoneme_paths(int32_t node, PhonemeList& path, std::vector<PhonemeList>& paths) const {
  if (node == end_node) {
    paths.push_back(path);
    return;
  }
  // Without repeated nodes a path can't outgrow the graph, so this ends the recursion in a cycle.
  if (path.size() > nodes.size()) throw std::runtime_error("Cycle detected in phoneme graph");
  if (node != start_node) path.push_back(nodes[node].phoneme);
  // The order of the edges is the order of the results, so the principal pronunciation comes
  // first. A branch that stops before the end node adds none.
  for (const int32_t next : nodes[node].outbound) add_phoneme_paths(next, path, paths);
  if (node != start_node) path.pop_back();
}

// Searches backwards from the end, so only nodes that lead there are visited. The inbound lists
// must agree with the outbound ones for this. An empty sequence gives no paths.
std::vector<std::vector<int32_t>> PhonemeGraph::find_node_paths(PhonemeList::const_iterator first,
                                                                PhonemeList::const_iterator last) const {
  std::vector<std::vector<int32_t>> paths;
  std::vector<int32_t> path;  // from the end on
  if (first != last) {
    for (const int32_t previous : nodes[end_node].inbound) add_node_paths(first, last, previous, path, paths);
  }
  return paths;
}

void PhonemeGraph::add_node_paths(PhonemeList::const_iterator first, PhonemeList::const_iterator last,
                                  int32_t node, std::vector<int32_t>& path,
                                  std::vector<std::vector<int32_t>>& paths) const {
  if (node == start_node || nodes[node].phoneme.id != (last - 1)->id) return;
  path.push_back(node);
  // The decrement comes before the comparison. For a b, matching b moves last onto b and the
  // search goes on; matching a moves it onto a, which is first, and the collected b a is stored
  // reversed. What precedes the first phoneme isn't looked at.
  if (first == --last) {
    paths.emplace_back(path.rbegin(), path.rend());
  } else {
    for (const int32_t previous : nodes[node].inbound) add_node_paths(first, last, previous, path, paths);
  }
  path.pop_back();
}

void PhonemeGraph::print(const PhonemeMap& map) const {
  std::string text;
  for (size_t i = 0; i < nodes.size(); ++i) {
    text += "i: " + std::to_string(i) + (i == start_node ? "(START)" : i == end_node ? "(END)" : "") + " IB:";
    add_edges(text, nodes[i].inbound, start_node, "(START)");
    text += " OB:";
    add_edges(text, nodes[i].outbound, end_node, "(END)");
    text += "   PHID: " + map.phoneme_to_text(nodes[i].phoneme) + "\n";
  }
  std::fprintf(stderr, "%s\n", text.c_str());
}

}  // namespace vxtts
