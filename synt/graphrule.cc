/*
 * Writes graph conditions and modifications as readable text and builds common conditions. Each
 * to_string of a condition puts NOT before a negated one and leaves the rest to text_of, which
 * chooses by kind. AND and OR come back to to_string for their children through join, so every
 * level shows its own negation. The make functions start from a default condition and set what
 * differs. Kinds and change types outside the enums still give a text, while a break condition
 * without exactly two nodes throws.
 */
#include "synt/graphrule.h"

#include <cstdio>
#include <stdexcept>

namespace vxtts {
namespace {

// Works for both sorts of conditions, since it needs nothing but their to_string.
template <typename Things>
std::string join(const Things& things, const char* separator) {
  std::string text;
  for (const auto& thing : things) {
    if (!text.empty()) text += separator;
    text += thing.to_string();
  }
  return text;
}

// Nodes 0 and 2 with "id" give "(id(node[0]) = id(node[2]))". An empty list is TRUE, just as the
// comparison holds when there is nothing to compare.
std::string same(const char* what, const std::vector<int32_t>& nodes) {
  if (nodes.empty()) return "TRUE";
  std::string text;
  for (const int32_t node : nodes)
    text += std::string(text.empty() ? "(" : " = ") + what + "(node[" + std::to_string(node) + "])";
  return text + ")";
}

// The node condition brings its own NOT, as in "FOR_ALL_NODES[1,2]:NOT stress=1", apart from a NOT
// before the whole.
std::string with_nodes(const char* name, const GraphCondition& condition) {
  std::string nodes;
  for (const int32_t node : condition.nodes) nodes += (nodes.empty() ? "" : ",") + std::to_string(node);
  return std::string(name) + "[" + nodes + "]:" + condition.node_condition.to_string();
}

std::string text_of(const GraphNodeCondition& c) {
  switch (c.kind) {
    case GraphNodeCondition::NC_FUNC:
      return "func";
    case GraphNodeCondition::NC_ID:
      return "id=" + std::to_string(c.value);
    case GraphNodeCondition::NC_ID_IN_SET:
      return "id_in_set(\"" + c.text + "\")";
    case GraphNodeCondition::NC_LANG:
      return "lang=" + c.text;
    case GraphNodeCondition::NC_AND:
      // Without children AND is true and OR is false, as in the evaluation of the rules.
      return c.children.empty() ? "TRUE" : "( " + join(c.children, " AND ") + " )";
    case GraphNodeCondition::NC_OR:
      return c.children.empty() ? "FALSE" : "( " + join(c.children, " OR ") + " )";
    case GraphNodeCondition::NC_ORTHO_REGEX:
      return "ortho=~/" + c.text + "/";
    case GraphNodeCondition::NC_HAS_POS:
      return "has pos " + c.text;
    case GraphNodeCondition::NC_SPELLOUT:
      return "spellout";
    case GraphNodeCondition::NC_STRESS:
      return "stress=" + std::to_string(c.value);
    case GraphNodeCondition::NC_VOICEPARM:
      return "voiceparm(" + c.text + ")";
  }
  // The kind is a plain number that may lie outside the enum. Such a condition counts as false
  // before negation, so with NOT it holds.
  return "(UNKNOWN!, false)";
}

std::string text_of(const GraphCondition& c) {
  switch (c.kind) {
    case GraphCondition::GC_SAME_ID:
      return same("id", c.nodes);
    case GraphCondition::GC_SAME_SYLL:
      return same("syll", c.nodes);
    case GraphCondition::GC_SAME_WORD:
      return same("word", c.nodes);
    case GraphCondition::GC_AND:
      return c.children.empty() ? "TRUE" : "( " + join(c.children, " AND ") + " )";
    case GraphCondition::GC_OR:
      return c.children.empty() ? "FALSE" : "( " + join(c.children, " OR ") + " )";
    case GraphCondition::FOR_ALL_NODES:
      return with_nodes("FOR_ALL_NODES", c);
    case GraphCondition::FOR_SOME_NODE:
      return with_nodes("FOR_SOME_NODE", c);
    case GraphCondition::MAX_PROS_BREAK:
      // The text below reads both nodes by index. Value 2 with nodes 1 and 3 gives
      // "MAX_PROS_BREAK(2,node[1..3])".
      if (c.nodes.size() != 2)
        throw std::runtime_error("Wrong number of node parameters for max break condition");
      return "MAX_PROS_BREAK(" + std::to_string(c.value) + ",node[" + std::to_string(c.nodes[0]) + ".." +
             std::to_string(c.nodes[1]) + "])";
  }
  return "(UNKNOWN!, false)";
}

// A "#" marks a position in the pattern, as against a plain value.
std::string text_of(const GraphNodeChange& change) {
  const std::string param = std::to_string(change.param);
  switch (change.type) {
    case GraphNodeChange::SET_ID:
      return "set id to " + param;
    case GraphNodeChange::SET_ID_FROM:
      return "set id from #" + param;
    case GraphNodeChange::SET_STRESS:
      return "set stress to " + param;
    case GraphNodeChange::SET_STRESS_FROM:
      return "set stress from #" + param;
    case GraphNodeChange::SHIFT_SYLLABLE:
      // A negative number has its sign already; others get a plus, so 2 becomes "+2".
      return "shift syllable id by " + (change.param < 0 ? param : "+" + param);
  }
  return "unknown change (type " + std::to_string(change.type) + ", param " + param + ")";
}

}  // namespace

// An AND without children holds for every node, so the default condition is true and its negation
// false. The latter prints as "NOT TRUE".
GraphNodeCondition GraphNodeCondition::make_true(bool value) {
  GraphNodeCondition condition;
  condition.negated = !value;
  return condition;
}

// Relies on NC_AND being the default kind.
GraphNodeCondition GraphNodeCondition::make_and(std::vector<GraphNodeCondition> children) {
  GraphNodeCondition condition;
  condition.children = std::move(children);
  return condition;
}

std::string GraphNodeCondition::to_string() const {
  return (negated ? "NOT " : "") + text_of(*this);
}

GraphCondition GraphCondition::make_and(std::vector<GraphCondition> children) {
  GraphCondition condition;
  // Has to be set here, because the default kind is FOR_ALL_NODES.
  condition.kind = GC_AND;
  condition.children = std::move(children);
  return condition;
}

// Both ends belong to the range. With first above last there is nothing to compare, and the
// condition holds.
GraphCondition GraphCondition::make_max_pros_break(int32_t value, int32_t first, int32_t last) {
  GraphCondition condition;
  condition.kind = MAX_PROS_BREAK;
  condition.value = value;
  condition.nodes = {first, last};
  return condition;
}

GraphCondition GraphCondition::make_same_syll(std::vector<int32_t> nodes) {
  GraphCondition condition;
  condition.kind = GC_SAME_SYLL;
  condition.nodes = std::move(nodes);
  return condition;
}

GraphCondition GraphCondition::make_same_word(std::vector<int32_t> nodes) {
  // The two conditions differ in nothing but their kind.
  GraphCondition condition = make_same_syll(std::move(nodes));
  condition.kind = GC_SAME_WORD;
  return condition;
}

std::string GraphCondition::to_string() const {
  return (negated ? "NOT " : "") + text_of(*this);
}

// Gives "Mod #2(set id to 5, shift syllable id by +1)", or just "Mod #2" for an unchanged copy.
std::string GraphModification::to_string() const {
  std::string text = "Mod #" + std::to_string(node);
  for (size_t i = 0; i < changes.size(); ++i) text += (i ? ", " : "(") + text_of(changes[i]);
  return changes.empty() ? text : text + ")";
}

}  // namespace vxtts
