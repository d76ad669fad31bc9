/*
 * Finds the paths in a phoneme graph that fit a rule, and evaluates the conditions of rules.
 * find_matches starts a Search at every node, which follows outbound edges and tests one entry of
 * the pattern at each step. When a path is as long as the pattern, Match tests the condition on
 * the path as a whole. Conditions nest, and negation is applied at each level around a plain
 * evaluation by kind. The graph is only read, and results are lists of node indices.
 */
#include "synt/graphrulematch.h"

#include <algorithm>
#include <stdexcept>

#include "util/regexp.h"

namespace vxtts {
namespace {

// Gives null both for a node without data and for data of another type. The callers then take the
// tested property as absent.
const PhonemeGraphNodeData_synt* sentence_data(const PhonemeGraphNode& node) {
  return dynamic_cast<const PhonemeGraphNodeData_synt*>(node.data);
}

// Whether "pitch=2;rate=80" has "rate" or "rate=80".
bool has_voiceparm(std::string_view voiceparms, std::string_view wanted) {
  while (true) {
    // The last item has no semicolon behind it and takes all that is left.
    const size_t length = std::min(voiceparms.find(';'), voiceparms.size());
    const std::string_view item = voiceparms.substr(0, length);
    // The item must end or have "=" right behind the wanted text. So "rate" fits "rate=80" but not
    // "rates=80", and "rate=8" doesn't fit "rate=80".
    if (item.substr(0, wanted.size()) == wanted &&
        (item.size() == wanted.size() || item[wanted.size()] == '='))
      return true;
    if (length == voiceparms.size()) return false;
    voiceparms.remove_prefix(length + 1);
  }
}

// Evaluates without the condition's own negation, which node_condition_holds adds. What a node
// lacks counts as false here, so a negated test such as NOT func holds for a node without data.
bool holds(const GraphNodeCondition& condition, const PhonemeGraphNode& node,
           const PhonemeGraph_symlookup* lookup) {
  // Goes through the public function so that the negation of each child counts.
  const auto child_holds = [&](const auto& child) { return node_condition_holds(child, node, lookup); };
  const std::string& text = condition.text;
  switch (condition.kind) {
    case GraphNodeCondition::NC_FUNC: {
      const auto* data = sentence_data(node);
      return data && data->funcwrd;
    }
    case GraphNodeCondition::NC_ID:
      return node.phoneme.id == condition.value;
    case GraphNodeCondition::NC_ID_IN_SET:
      return lookup && lookup->in_phoneme_set(node.phoneme.id, text);
    case GraphNodeCondition::NC_LANG:
      // An empty language on the phoneme means the native one.
      return node.phoneme.text == text || (node.phoneme.text.empty() && text == "native");
    case GraphNodeCondition::NC_AND:
      return std::all_of(condition.children.begin(), condition.children.end(), child_holds);
    case GraphNodeCondition::NC_OR:
      return std::any_of(condition.children.begin(), condition.children.end(), child_holds);
    case GraphNodeCondition::NC_ORTHO_REGEX:
      return node.data && partial_match(text, node.data->orth);
    case GraphNodeCondition::NC_HAS_POS:
      // A plain search for a substring. The slashes in "/NN/" keep it from fitting "/NNS/".
      return node.data && node.data->tags.find(text) != std::string::npos;
    case GraphNodeCondition::NC_SPELLOUT: {
      const auto* data = sentence_data(node);
      return data && data->spellout;
    }
    case GraphNodeCondition::NC_STRESS:
      return node.phoneme.stress == condition.value;
    case GraphNodeCondition::NC_VOICEPARM:
      return node.data && has_voiceparm(node.data->voiceparms, text);
  }
  // An unknown kind is false, and so holds when negated.
  return false;
}

// The nodes that a rule's pattern has matched.
class Match {
 public:
  // Keeps references, so the nodes and the path must outlive the object.
  Match(const std::vector<PhonemeGraphNode>& nodes, const std::vector<int32_t>& path,
        const PhonemeGraph_symlookup* lookup)
      : nodes_(nodes), path_(path), lookup_(lookup) {}

  bool fulfils(const GraphCondition& condition) const { return holds(condition) != condition.negated; }

 private:
  bool holds(const GraphCondition& condition) const {
    const std::vector<int32_t>& positions = condition.nodes;
    const auto child_holds = [&](const GraphCondition& child) { return fulfils(child); };
    const auto node_fits = [&](int32_t position) {
      return node_condition_holds(condition.node_condition, node(position), lookup_);
    };
    switch (condition.kind) {
      case GraphCondition::GC_SAME_ID:
        return std::all_of(positions.begin(), positions.end(), [&](int32_t position) {
          // Reading the first position is possible because this runs only when the list has one.
          // An empty list holds.
          return node(position).phoneme.id == node(positions[0]).phoneme.id;
        });
      case GraphCondition::GC_SAME_SYLL:
        // Equal syllable numbers aren't enough; the nodes must also be of the same word.
        return are_of_one_word(positions) &&
               std::all_of(positions.begin(), positions.end(), [&](int32_t position) {
                 return node(position).syllable == node(positions[0]).syllable;
               });
      case GraphCondition::GC_SAME_WORD:
        return are_of_one_word(positions);
      case GraphCondition::GC_AND:
        return std::all_of(condition.children.begin(), condition.children.end(), child_holds);
      case GraphCondition::GC_OR:
        return std::any_of(condition.children.begin(), condition.children.end(), child_holds);
      case GraphCondition::FOR_ALL_NODES:
        return std::all_of(positions.begin(), positions.end(), node_fits);
      case GraphCondition::FOR_SOME_NODE:
        return std::any_of(positions.begin(), positions.end(), node_fits);
      case GraphCondition::MAX_PROS_BREAK:
        return has_no_break_above(condition);
    }
    return false;
  }

  // Goes from a position in the pattern through the path to a graph node. Nothing is checked here,
  // so positions must be below the length of the path.
  const PhonemeGraphNode& node(int32_t position) const { return nodes_[path_[position]]; }

  // The start and the end of the graph belong to no word.
  bool are_of_one_word(const std::vector<int32_t>& positions) const {
    const auto word = [&](int32_t position) {
      const PhonemeGraphNodeData* data = node(position).data;
      // Nodes without data share the number -1 and so count as one word among themselves.
      return data ? data->word : -1;
    };
    return std::all_of(positions.begin(), positions.end(), [&](int32_t position) {
      return path_[position] != PhonemeGraph::start_node && path_[position] != PhonemeGraph::end_node &&
             word(position) == word(positions[0]);
    });
  }

  bool has_no_break_above(const GraphCondition& condition) const {
    if (condition.nodes.size() != 2)
      throw std::runtime_error("Wrong number of node parameters for max break condition");
    const PhonemeGraphNodeData_synt* last = nullptr;
    // Compares each node that has sentence data with the one before it, passing over nodes
    // without. At a change of word, the break is the one stored with the earlier node: with words
    // 4, 4, 5 and a break of 3 on the second node, a limit of 2 fails and a limit of 3 holds.
    for (int32_t position = condition.nodes[0]; position <= condition.nodes[1]; ++position) {
      const PhonemeGraphNodeData_synt* data = sentence_data(node(position));
      if (!data) continue;
      if (last && data->word != last->word && last->wordDelimited > condition.value) return false;
      last = data;
    }
    return true;
  }

  const std::vector<PhonemeGraphNode>& nodes_;
  const std::vector<int32_t>& path_;
  const PhonemeGraph_symlookup* const lookup_;
};

struct Search {
  const std::vector<PhonemeGraphNode>& nodes;
  const std::vector<GraphNodeCondition>& pattern;
  const GraphCondition& condition;
  const PhonemeGraph_symlookup* lookup;
  std::vector<int32_t> path;  // the nodes that fit the pattern so far
  std::vector<std::vector<int32_t>> matches;

  // Extends the path by this node if it fits the next entry of the pattern, then tries every way
  // on from there. The path must be shorter than the pattern on entry. Recursion goes no deeper
  // than the pattern is long.
  void try_node(int32_t node) {
    if (!node_condition_holds(pattern[path.size()], nodes[node], lookup)) return;
    path.push_back(node);
    if (path.size() < pattern.size()) {
      for (const int32_t next : nodes[node].outbound) try_node(next);
    } else if (graph_condition_holds(condition, nodes, path, lookup)) {
      matches.push_back(path);
    }
    // Leaves the path as it was on entry, so that the caller can try its next branch.
    path.pop_back();
  }
};

}  // namespace

bool node_condition_holds(const GraphNodeCondition& condition, const PhonemeGraphNode& node,
                          const PhonemeGraph_symlookup* lookup) {
  return holds(condition, node, lookup) != condition.negated;
}

bool graph_condition_holds(const GraphCondition& condition, const std::vector<PhonemeGraphNode>& nodes,
                           const std::vector<int32_t>& path, const PhonemeGraph_symlookup* lookup) {
  return Match(nodes, path, lookup).fulfils(condition);
}

std::vector<std::vector<int32_t>> find_matches(const std::vector<PhonemeGraphNode>& nodes,
                                               const std::vector<GraphNodeCondition>& pattern,
                                               const GraphCondition& condition,
                                               const PhonemeGraph_symlookup* lookup) {
  // With an empty pattern try_node would read an entry that doesn't exist; the test of the size
  // comes before any call.
  Search search{nodes, pattern, condition, lookup, {}, {}};
  // A rule needs the nodes before and behind what it changes.
  if (pattern.size() < 2) return {};
  // Matches come out in the order of their first nodes, and within that in the order of outbound
  // edges. The first entry of a path thus ranks before its variants.
  for (size_t node = 0; node < nodes.size(); ++node) search.try_node(static_cast<int32_t>(node));
  // A member isn't moved on return by itself; without the move all paths would be copied.
  return std::move(search.matches);
}

}  // namespace vxtts
