/*
 * Checks that named sequences of graph rules run in order, may contain each other, and report what
 * they could not do. The test writes sets, rules and sequences into two temporary databases, one
 * for the language and one for a voice. It then opens the language and applies sequences to a
 * fresh graph of three phonemes, comparing the resulting ids as text. Last, it lays the voice over
 * the language and takes it away again.
 */
#include "phonemizer/graphrules.h"

#include <gtest/gtest.h>

#include "phonemizer/ttsdictdb.h"
#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

using Items = std::vector<GraphTransformationSeq::Item>;

constexpr int32_t transformation = GraphTransformationSeq::SEQ_TRANSFORMATION;
constexpr int32_t sequence = GraphTransformationSeq::SEQ_SEQUENCE;

// Replaces phonemes of the set by another.
GraphTransformation rule(const char* set, int32_t id) {
  // The pattern has three nodes and only the middle one has a condition. The modification names
  // index 1, so it changes that node and leaves its neighbours alone.
  GraphTransformationPart part;
  part.pattern.resize(3);
  part.pattern[1].kind = GraphNodeCondition::NC_ID_IN_SET;
  part.pattern[1].text = set;
  part.op = GraphTransformationPart::OP_REPLACE;
  part.modifications = {{1, {{GraphNodeChange::SET_ID, id}}}};
  return {{part}};
}

// Serves rules and sequences alike, since both serialise themselves into a record. The dictionary
// is created again on each call, and the records stored earlier must survive that.
template <typename Rule>
void store(DBDictFile& file, const char* dict, const char* name, const Rule& rule) {
  file.create_dict(dict, 0);
  std::string record;
  rule.serialize(record);
  DBDict(&file, dict).store(name, record);
}

TEST(GraphRules, SequencesRunWhatTheyName) {
  // Set "one" holds 121, and set "two" holds 122 and 1000. The order of the rules therefore shows:
  // "first" turns 121 into 122, and "second" then turns both 122 and 1000 into 123, so 121 150
  // 1000 becomes 123 150 123.
  const TestDatabase language("@@ phonememap one | ids set\n121\n@@ phonememap two | ids set\n122\n1000\n");
  const TestDatabase voice("@@ other\na\tb\n");
  {
    // The writing files live in a block of their own, so they are closed before the database is
    // opened for reading.
    DBDictFile file(language.path(), VXDBMode::read_write);
    store(file, "graphtransformations", "one", rule("one", 122));  // hidden by the set
    store(file, "graphtransformations", "first", rule("one", 122));
    store(file, "graphtransformations", "second", rule("two", 123));
    // Refers to a set "three" that isn't in either database, which makes the sequence "no set"
    // throw instead of reporting itself incomplete.
    store(file, "graphtransformations", "lost", rule("three", 124));
    // "endless" contains itself: the inner call has to be given up, but the rule behind it still
    // runs. "second" is here an empty sequence with the same name as a rule, and "both" must still
    // reach the rule, because an item states which kind it means.
    const std::pair<const char*, Items> sequences[] = {
        {"empty", {}},
        {"both", {{transformation, "first"}, {transformation, "second"}}},
        {"nested", {{sequence, "both"}, {sequence, "empty"}}},
        {"incomplete", {{transformation, "first"}, {transformation, "none"}, {transformation, "second"}}},
        {"unknown item", {{7, "first"}}},
        {"endless", {{sequence, "endless"}, {transformation, "first"}}},
        {"no set", {{transformation, "lost"}}},
        {"second", {}},
    };
    for (const auto& [name, items] : sequences)
      store(file, "graphtransformationseqs", name, GraphTransformationSeq{items});
    DBDictFile voice_file(voice.path(), VXDBMode::read_write);
    store(voice_file, "graphtransformations", "second", rule("two", 125));
  }

  ttsdictdb database("en_us", language.path());
  // Each run starts from a new graph, so no result depends on an earlier one. A failed item
  // doesn't end the sequence: "incomplete" still applies the rules on both sides of the unknown
  // one.
  const auto run = [&](const char* name) {
    PhonemeGraph graph(labels_to_phonemes({121, 150, 1000}));
    const bool complete = database.apply_transformation_seq(graph, name);
    return PhonemeMap().phonemes_to_text(graph.get_phonemes()) + (complete ? "" : " incomplete");
  };
  EXPECT_EQ(run("empty"), "121 150 1000");
  EXPECT_EQ(run("both"), "123 150 123");
  EXPECT_EQ(run("nested"), "123 150 123");
  EXPECT_EQ(run("incomplete"), "123 150 123 incomplete");
  EXPECT_EQ(run("unknown item"), "121 150 1000 incomplete");
  EXPECT_EQ(run("endless"), "122 150 1000 incomplete");
  EXPECT_EQ(run("none"), "121 150 1000 incomplete");
  EXPECT_THROW(run("no set"), std::runtime_error);

  const PhonemeGraph_symlookup& symbols = database.graph_rules().symbols();
  // A name that exists in several kinds is reported as just one: the phoneme set goes before the
  // rule "one", and the sequence before the rule "second".
  EXPECT_EQ(symbols.symbol_type("one"), "phonememap");
  EXPECT_EQ(symbols.symbol_type("second"), "transformationseq");
  EXPECT_EQ(symbols.symbol_type("first"), "transformation");
  EXPECT_EQ(symbols.symbol_type("none"), "");

  // The voice's rules go before the language's.
  ASSERT_TRUE(database.set_override_db(voice.path()));
  // The voice has only "second", which now writes 125. "first" still comes from the language, so
  // 121 becomes 122 and then 125.
  EXPECT_EQ(run("both"), "125 150 125");
  ASSERT_TRUE(database.set_override_db(""));
  EXPECT_EQ(run("both"), "123 150 123");
}

}  // namespace
}  // namespace vxtts
