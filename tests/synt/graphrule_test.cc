/*
 * Checks the rules that rewrite pronunciation graphs: their text forms, conditions on single nodes
 * and on whole paths, the rewriting itself, and the binary records in which rules are stored.
 * Small helpers build conditions and rules, graph() makes a graph from labels, and
 * pronunciations() lists its paths, so that a rewritten graph can be compared with one string.
 * Conditions and modifications name nodes by their position in the path or pattern, not by their
 * index in the graph. The record tests run through serialize and read_back, and error_of turns an
 * exception into its message.
 */
#include "synt/graphrule.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "synt/graphrulematch.h"
#include "synt/graphtransformation.h"

namespace vxtts {
namespace {

GraphNodeCondition node_condition(int32_t kind, int32_t value = 0, const char* text = "") {
  GraphNodeCondition condition;
  condition.kind = kind;
  condition.value = value;
  condition.text = text;
  return condition;
}
GraphNodeCondition id_is(int32_t id) {
  return node_condition(GraphNodeCondition::NC_ID, id);
}
template <typename Condition>
Condition negate(Condition condition) {
  // Flips the flag and doesn't just set it, so negating twice gives the first condition back. It
  // serves node and graph conditions alike.
  condition.negated = !condition.negated;
  return condition;
}
GraphCondition graph_condition(int32_t kind, std::vector<int32_t> nodes,
                               const GraphNodeCondition& node_condition = {}) {
  GraphCondition condition;
  condition.kind = kind;
  condition.nodes = std::move(nodes);
  condition.node_condition = node_condition;
  return condition;
}

// A condition left at its defaults holds for every node; its text form is TRUE. In patterns it
// stands for the neighbours that don't matter.
const GraphNodeCondition any;

PhonemeGraph graph(const std::vector<int32_t>& labels) {
  return PhonemeGraph(labels_to_phonemes(labels));
}

// All pronunciations, the principal one first.
void add_pronunciations(const PhonemeGraph& graph, int32_t node, const std::string& before,
                        std::string& out) {
  if (node == PhonemeGraph::end_node) {
    // Each id was added with a space before it, and the first space is cut off here. The min is
    // for a path without phonemes, since substr(1) on an empty string would throw.
    out += (out.empty() ? "" : " | ") + before.substr(std::min<size_t>(before.size(), 1));
    return;
  }
  // Goes down every way out in its stored order, which puts the principal pronunciation first. The
  // recursion ends only at the end node, so the graph must have no cycles.
  for (const int32_t next : graph.nodes[node].outbound)
    add_pronunciations(
        graph, next,
        next == PhonemeGraph::end_node ? before : before + " " + std::to_string(graph.nodes[next].phoneme.id),
        out);
}
std::string pronunciations(const PhonemeGraph& graph) {
  std::string out;
  add_pronunciations(graph, PhonemeGraph::start_node, "", out);
  return out;
}

TEST(GraphRule, TextForms) {
  GraphNodeCondition both = GraphNodeCondition::make_and({id_is(120), node_condition(8)});
  GraphModification modification{1, {{GraphNodeChange::SET_ID, 130}, {GraphNodeChange::SHIFT_SYLLABLE, 1}}};
  // An OR without children is FALSE, just as the default condition is TRUE. A kind without a name,
  // such as 11, is still written as text and doesn't fail.
  const std::pair<std::string, const char*> cases[] = {
      {negate(node_condition(GraphNodeCondition::NC_STRESS, 2)).to_string(), "NOT stress=2"},
      {both.to_string(), "( id=120 AND spellout )"},
      {any.to_string(), "TRUE"},
      {GraphCondition::make_same_word({1, 2}).to_string(), "(word(node[1]) = word(node[2]))"},
      {graph_condition(GraphCondition::FOR_SOME_NODE, {1, 2}, node_condition(GraphNodeCondition::NC_OR))
           .to_string(),
       "FOR_SOME_NODE[1,2]:FALSE"},
      {negate(GraphCondition::make_max_pros_break(3, 1, 4)).to_string(), "NOT MAX_PROS_BREAK(3,node[1..4])"},
      {modification.to_string(), "Mod #1(set id to 130, shift syllable id by +1)"},
      {node_condition(11).to_string(), "(UNKNOWN!, false)"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

// The data of a word as the conditions see it: its number, the strength of the pause behind it,
// and fixed spelling, tags and voice parameters. Nodes only point to it, so a Word must outlive
// the graph's use of it.
class Word : public PhonemeGraphNodeData_synt {
 public:
  Word(int32_t number, int32_t pause) {
    word = number;
    wordDelimited = pause;
    orth = "Straße";
    tags = "/VB/NN/";
    voiceparms = "pitch=2;rate=80";
  }
};

TEST(GraphRule, NodeConditions) {
  Word word(0, 0);
  word.funcwrd = true;
  // Every condition is tried on both nodes. The bare one has no data, so conditions on the word
  // must fail on it without reading through the pointer.
  PhonemeGraphNode with_data, bare;
  with_data.data = &word;
  with_data.phoneme = PhonemeRecord(120, 3);
  with_data.phoneme.text = "de";
  // The pattern "a.e$" fits Straße only if the dot takes ß as one character and not as two bytes.
  // A pattern that doesn't compile, "(", simply doesn't hold. Tags and voice parameters must match
  // as whole names, so /NNP/, "rat" and "ate" fail. An unknown kind doesn't hold, and its negation
  // therefore does.
  const struct {
    GraphNodeCondition condition;
    bool with_data, bare;
  } cases[] = {
      {node_condition(GraphNodeCondition::NC_FUNC), true, false},
      {negate(node_condition(GraphNodeCondition::NC_FUNC)), false, true},
      {node_condition(GraphNodeCondition::NC_SPELLOUT), false, false},
      {id_is(120), true, false},
      {node_condition(GraphNodeCondition::NC_ID_IN_SET, 0, "vowels"), false, false},
      {node_condition(GraphNodeCondition::NC_STRESS, 3), true, false},
      {node_condition(GraphNodeCondition::NC_LANG, 0, "de"), true, false},
      {node_condition(GraphNodeCondition::NC_LANG, 0, "native"), false, true},
      {node_condition(GraphNodeCondition::NC_LANG, 0, ""), false, true},
      {node_condition(GraphNodeCondition::NC_ORTHO_REGEX, 0, "a.e$"), true, false},
      {node_condition(GraphNodeCondition::NC_ORTHO_REGEX, 0, "("), false, false},
      {node_condition(GraphNodeCondition::NC_HAS_POS, 0, "/NN/"), true, false},
      {node_condition(GraphNodeCondition::NC_HAS_POS, 0, "/NNP/"), false, false},
      {node_condition(GraphNodeCondition::NC_VOICEPARM, 0, "rate"), true, false},
      {node_condition(GraphNodeCondition::NC_VOICEPARM, 0, "rate=80"), true, false},
      {node_condition(GraphNodeCondition::NC_VOICEPARM, 0, "rat"), false, false},
      {node_condition(GraphNodeCondition::NC_VOICEPARM, 0, "ate"), false, false},
      {any, true, true},
      {node_condition(GraphNodeCondition::NC_OR), false, false},
      {negate(node_condition(77)), true, true},
  };
  for (const auto& c : cases) {
    // No dictionaries are passed, which is why the condition on the set of vowels is false even
    // for the node with data.
    EXPECT_EQ(node_condition_holds(c.condition, with_data, nullptr), c.with_data) << c.condition.to_string();
    EXPECT_EQ(node_condition_holds(c.condition, bare, nullptr), c.bare) << c.condition.to_string();
  }
}

TEST(GraphRule, GraphConditions) {
  // start, "ab" with a weak pause behind it, "c" with a strong one, end
  const Word first(0, 1), second(1, 3);
  // The 99 gets no node of its own: four labels make three nodes with the indexes 2, 3 and 4. It
  // still divides the syllables, so positions 1 and 2 are in different ones.
  PhonemeGraph sentence = graph({120, 99, 121, 120});
  sentence.nodes[2].data = sentence.nodes[3].data = &first;
  sentence.nodes[4].data = &second;
  // Start is node 0 and end is node 1, so the path isn't in the order of the indexes. Position 3
  // in a condition means node 4.
  const std::vector<int32_t> path = {0, 2, 3, 4, 1};
  const auto max_break = GraphCondition::make_max_pros_break;
  // The start has no word, so {0} isn't the same word even as itself, while an empty list is.
  // Pauses count only between two words of the range: from 1 to 3 the weak pause is stronger than
  // 0, but the strong one behind the last word isn't counted. A range that runs backwards holds
  // nothing and passes.
  const struct {
    GraphCondition condition;
    bool holds;
  } cases[] = {
      {graph_condition(GraphCondition::GC_SAME_ID, {1, 3}), true},
      {graph_condition(GraphCondition::GC_SAME_ID, {1, 2}), false},
      {GraphCondition::make_same_word({1, 2}), true},
      {GraphCondition::make_same_word({2, 3}), false},
      {GraphCondition::make_same_word({0}), false},
      {negate(GraphCondition::make_same_word({0, 1})), true},
      {GraphCondition::make_same_word({}), true},
      {GraphCondition::make_same_syll({1, 2}), false},
      {max_break(1, 0, 4), true},
      {max_break(0, 1, 3), false},
      {max_break(0, 3, 4), true},
      {max_break(0, 3, 1), true},
      {graph_condition(GraphCondition::FOR_ALL_NODES, {1, 3}, id_is(120)), true},
      {graph_condition(GraphCondition::FOR_SOME_NODE, {1, 2}, id_is(121)), true},
      {graph_condition(GraphCondition::FOR_SOME_NODE, {}), false},
      {GraphCondition::make_and({GraphCondition(), GraphCondition::make_same_word({2, 3})}), false},
  };
  for (const auto& c : cases)
    EXPECT_EQ(graph_condition_holds(c.condition, sentence.nodes, path, nullptr), c.holds)
        << c.condition.to_string();
  // A range needs two positions; with one, the condition throws and doesn't count as false.
  EXPECT_THROW(graph_condition_holds(graph_condition(GraphCondition::MAX_PROS_BREAK, {1}), sentence.nodes,
                                     path, nullptr),
               std::runtime_error);
}

// The rule's own condition on the path keeps its default, so only the pattern decides whether it
// fits.
GraphTransformationPart rule(std::vector<GraphNodeCondition> pattern, int32_t op,
                             std::vector<GraphModification> modifications) {
  GraphTransformationPart part;
  part.pattern = std::move(pattern);
  part.op = op;
  part.modifications = std::move(modifications);
  return part;
}

constexpr int32_t add = GraphTransformationPart::OP_ADD;
constexpr int32_t variant = GraphTransformationPart::OP_OPTIONAL;
constexpr int32_t replace = GraphTransformationPart::OP_REPLACE;
constexpr int32_t set_id = GraphNodeChange::SET_ID;

TEST(GraphRule, Transformations) {
  const GraphModification becomes_130{1, {{set_id, 130}}}, becomes_131{1, {{set_id, 131}}};
  // The first and last positions of a pattern are its surroundings, which may be the start and end
  // of the graph and are kept. Only what lies between is rewritten, here position 1.
  const std::vector<GraphNodeCondition> finds_120 = {any, id_is(120), any};
  // The modifications list the new nodes in order, each a copy of a pattern position with changes.
  // No modifications delete the match, the same position twice inserts a node, and 2 before 1
  // swaps two. OP_ADD puts the new path before the old one, OP_OPTIONAL behind it. A pattern of
  // one position has nothing between its ends and never fits.
  const struct {
    const char* name;
    std::vector<int32_t> labels;
    std::vector<GraphTransformationPart> rules;
    const char* result;
    bool fits;
  } cases[] = {
      {"no rules", {120}, {}, "120", false},
      {"no match", {121}, {rule(finds_120, replace, {becomes_130})}, "121", false},
      {"one position", {120}, {rule({any}, replace, {})}, "120", false},
      {"added", {120}, {rule(finds_120, add, {becomes_130})}, "130 | 120", true},
      {"variants keep their order",
       {120},
       {rule(finds_120, variant, {becomes_130}), rule(finds_120, variant, {becomes_131})},
       "120 | 130 | 131",
       true},
      {"replaced", {120, 121, 120}, {rule(finds_120, replace, {becomes_130})}, "130 121 130", true},
      {"deleted", {120, 121}, {rule(finds_120, replace, {})}, "121", true},
      {"inserted", {120}, {rule(finds_120, replace, {{1, {}}, becomes_130})}, "120 130", true},
      {"swapped",
       {120, 121},
       {rule({any, id_is(120), id_is(121), any}, replace, {{2, {}}, {1, {}}})},
       "121 120",
       true},
      {"unchanged", {120}, {rule(finds_120, add, {{1, {}}})}, "120", true},
      {"id of another",
       {120, 121},
       {rule({any, id_is(120), id_is(121), any}, replace,
             {{1, {{GraphNodeChange::SET_ID_FROM, 2}}}, {2, {}}})},
       "121 121",
       true},
      {"no rule sees another's change",
       {120, 121},
       {rule(finds_120, replace, {becomes_130}), rule({any, id_is(130), any}, replace, {becomes_131})},
       "130 121",
       true},
  };
  for (const auto& c : cases) {
    PhonemeGraph rewritten = graph(c.labels);
    // The result says whether a rule fitted, not whether the graph changed: the case "unchanged"
    // adds a path equal to the old one, which leaves a single pronunciation, and still gives true.
    EXPECT_EQ(apply_graph_transformation({c.rules}, rewritten, nullptr), c.fits) << c.name;
    EXPECT_EQ(pronunciations(rewritten), c.result) << c.name;
  }
}

TEST(GraphRule, VariantsAreRewrittenEachForItself) {
  PhonemeGraph word = graph({120, 121});
  word.add_branch(PhonemeGraph::start_node, graph({122, 121}), true);
  // Makes the two pronunciations share one node for 121, which both cases below depend on. The
  // check after it makes sure that the pronunciations themselves are still the same.
  word.merge_equal_nodes();
  ASSERT_EQ(pronunciations(word), "120 121 | 122 121");
  // The shared node is also on the way of the other pronunciation, so that the old path stays.
  PhonemeGraph rewritten = word;
  apply_graph_transformation({{rule({any, id_is(120), id_is(121), any}, replace, {{1, {{set_id, 130}}}})}},
                             rewritten, nullptr);
  EXPECT_EQ(pronunciations(rewritten), "130 | 120 121 | 122 121");
  rewritten = word;
  // Here the pattern fits both ways through the shared node. Each is rewritten, and no old path is
  // left.
  apply_graph_transformation({{rule({any, id_is(121), any}, replace, {})}}, rewritten, nullptr);
  EXPECT_EQ(pronunciations(rewritten), "120 | 122");
}

GraphTransformation read_back(const std::string& record) {
  const char* position = record.data();
  // deserialize moves the position forward as it reads and gets the end of the record as its
  // limit.
  return GraphTransformation::deserialize(position, position + record.size());
}

std::string error_of(const std::string& record) {
  // An empty result means that the record was read without an error.
  try {
    read_back(record);
  } catch (const std::exception& error) {
    return error.what();
  }
  return "";
}

TEST(GraphRule, RecordsHaveTheirFixedForm) {
  GraphTransformation transformation{{rule({id_is(150)}, replace, {})}};
  std::string record;
  transformation.serialize(record);
  // The lengths are given because the bytes of the condition include zeros, at which a plain C
  // string would end.
  const std::string part = std::string("\xc4\xf2\x91\x0b\xc1\x01\xc4\x58\xc1\x5c\x94\x02\x01", 13);
  const std::string condition = std::string("\xc4\x69\x37\xad\x47\x01\x00\x80\x96\x00\x00", 11);
  // Only the beginning is compared. These bytes must stay as they are, or records already stored
  // could no longer be read.
  EXPECT_EQ(record.substr(0, part.size() + condition.size()), part + condition);
}

TEST(GraphRule, DamagedRecordsAreErrors) {
  // Has a negated condition, nested conditions and a change, so that the damage below reaches each
  // kind of record. It's stored twice to have a second part follow the first.
  GraphTransformationPart part =
      rule({any, negate(id_is(120)), any}, replace, {{1, {{GraphNodeChange::SET_STRESS_FROM, 2}}}});
  part.condition = GraphCondition::make_and({GraphCondition::make_same_word({1, 2})});
  std::string record;
  GraphTransformation{{part, part}}.serialize(record);
  std::string again;
  read_back(record).serialize(again);
  // Writing what was read must give the same bytes, which shows that no field is lost on the way.
  EXPECT_EQ(again, record);

  // Cuts the record at every length, from nothing to one byte short. The first 16 characters of
  // the message are the same whichever record the cut falls in.
  for (size_t size = 0; size < record.size(); ++size)
    EXPECT_EQ(error_of(record.substr(0, size)).substr(0, 16), "Truncated graph ") << size;
  PhonemeGraph word = graph({121, 120, 122});
  for (size_t i = 0; i < record.size(); ++i) {
    // Puts every value into every byte, one at a time. Some of these records are still valid and
    // some throw, and both are accepted. The test is that reading and applying them neither
    // crashes nor hangs nor throws anything that isn't a std::exception.
    for (int byte = 0; byte < 256; ++byte) {
      std::string damaged = record;
      damaged[i] = static_cast<char>(byte);
      try {
        // A fresh copy for each try, as a damaged rule that can still be read may change the
        // graph.
        PhonemeGraph rewritten = word;
        apply_graph_transformation(read_back(damaged), rewritten, nullptr);
      } catch (const std::exception&) {
      }
    }
  }

  EXPECT_EQ(error_of(std::string("\x05", 1)), "Invalid graph transformation record");
  // Starts from a valid rule, applies one change and gives the error on reading. Writing doesn't
  // check the rule, so the fault is found only by the reader.
  const auto error_with = [](auto change) {
    GraphTransformationPart wrong = rule({any, any}, replace, {{1, {}}});
    change(wrong);
    std::string record;
    GraphTransformation{{wrong}}.serialize(record);
    return error_of(record);
  };
  // The unchanged rule is read without an error, so the errors below come from the changes alone.
  EXPECT_EQ(error_with([](auto&) {}), "");
  // The pattern has the positions 0 and 1, so 2 is the first number outside it.
  EXPECT_EQ(error_with([](auto& part) { part.modifications[0].node = 2; }),
            "Invalid graph modification record");
  EXPECT_EQ(error_with([](auto& part) { part.condition.nodes = {-1}; }), "Invalid graph condition record");
  EXPECT_EQ(error_with([](auto& part) {
              // Each round wraps the condition in another one, up to 1000 levels. The reader must
              // refuse such depth, since conditions that contain each other are otherwise limited
              // only by the stack.
              for (int i = 0; i < 1000; ++i) {
                GraphNodeCondition outer;
                outer.children.push_back(std::move(part.pattern[0]));
                part.pattern[0] = std::move(outer);
              }
            }),
            "Invalid graph node condition record");
}

}  // namespace
}  // namespace vxtts
