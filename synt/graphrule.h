// Rules that rewrite phoneme graphs, as databases hold them. Numbers in `nodes` and the like are positions in
// a rule's pattern.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace vxtts {

// A test of one node.
struct GraphNodeCondition {
  enum Kind : int32_t {
    NC_FUNC,         // of a function word
    NC_ID,           // the phoneme is `value`
    NC_ID_IN_SET,    // the phoneme belongs to the set `text`
    NC_LANG,         // of the language `text`, or "native"
    NC_AND,          // all children hold
    NC_OR,           // some child holds
    NC_ORTHO_REGEX,  // the word's spelling has a match of `text`
    NC_HAS_POS,      // the word has the tag `text`, "/NN/"
    NC_SPELLOUT,     // of a spelled-out word
    NC_STRESS,       // the stress is `value`
    NC_VOICEPARM,    // the word has the voice parameter `text`, "name" or "name=value"
  };

  static GraphNodeCondition make_true(bool value = true);
  static GraphNodeCondition make_and(std::vector<GraphNodeCondition> children);

  std::string to_string() const;

  int32_t kind = NC_AND;
  int32_t value = 0;
  std::string text;
  bool negated = false;
  std::vector<GraphNodeCondition> children;
};

// A test of the nodes that a pattern has matched.
struct GraphCondition {
  enum Kind : int32_t {
    GC_SAME_ID,
    GC_SAME_SYLL,
    GC_SAME_WORD,
    GC_AND,
    GC_OR,
    FOR_ALL_NODES,   // `node_condition` holds for all `nodes`
    FOR_SOME_NODE,   // or for some
    MAX_PROS_BREAK,  // no break between the words from the first to the second of `nodes` is above `value`
  };

  static GraphCondition make_and(std::vector<GraphCondition> children);
  static GraphCondition make_max_pros_break(int32_t value, int32_t first, int32_t last);
  static GraphCondition make_same_syll(std::vector<int32_t> nodes);
  static GraphCondition make_same_word(std::vector<int32_t> nodes);

  // Throws std::runtime_error for a condition on breaks that doesn't have two nodes.
  std::string to_string() const;

  int32_t kind = FOR_ALL_NODES;
  int32_t value = 0;
  std::vector<int32_t> nodes;
  bool negated = false;
  GraphNodeCondition node_condition;
  std::vector<GraphCondition> children;
};

struct GraphNodeChange {
  enum Type : int32_t { SET_ID, SET_ID_FROM, SET_STRESS, SET_STRESS_FROM, SHIFT_SYLLABLE };

  int32_t type;
  int32_t param;  // what is set, or the position of the node that has it
};

// A new node: a copy of a matched one, with changes.
struct GraphModification {
  std::string to_string() const;

  int32_t node = 0;
  std::vector<GraphNodeChange> changes;
};

// Nodes that follow each other and fit the pattern get a path of new nodes beside them, or in their place.
struct GraphTransformationPart {
  enum Operator : int32_t {
    OP_ADD,       // the new path becomes the principal one
    OP_OPTIONAL,  // the new path is a variant
    OP_REPLACE,   // the new path replaces the old
  };

  std::vector<GraphNodeCondition> pattern;  // the first and last nodes are context, and stay
  GraphCondition condition;
  int32_t op = OP_ADD;
  std::vector<GraphModification> modifications;
};

// Rules that are applied at the same time.
struct GraphTransformation {
  // The stored form. Throws std::runtime_error for damaged data.
  void serialize(std::string& out) const;
  static GraphTransformation deserialize(const char*& position, const char* end);

  std::vector<GraphTransformationPart> parts;
};

}  // namespace vxtts
