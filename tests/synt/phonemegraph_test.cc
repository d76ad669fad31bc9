/*
 * Builds small phoneme graphs from label lists and checks how they are joined, branched, merged,
 * searched and stored. Most results are compared as text of phoneme numbers, so an expected string
 * reads like the list that went in. The lexicon entry tests at the end add tags and numbers to
 * such graphs and read several entries from one buffer.
 */
#include "synt/phonemegraph.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "phonemizer/lexiconentry.h"

namespace vxtts {
namespace {

// A default-made map writes phonemes as their numbers, so no language data is needed.
std::string text(const PhonemeList& phonemes) {
  return PhonemeMap().phonemes_to_text(phonemes);
}
PhonemeGraph graph(const std::vector<int32_t>& labels) {
  return PhonemeGraph(labels_to_phonemes(labels));
}

// The position is local, so a caller does not learn how much of the record was used.
PhonemeGraph read_back(const std::string& record) {
  const char* position = record.data();
  return PhonemeGraph::deserialize(position, position + record.size());
}

TEST(PhonemeGraph, ListsComeBackWithTheirBoundaries) {
  const std::vector<int32_t> lists[] = {{}, {120}, {2, 120, 121, 99, 122}, {3, 120, 100, 1, 121, 99, 122}};
  for (const auto& list : lists) EXPECT_EQ(text(graph(list).get_phonemes()), text(labels_to_phonemes(list)));
  // Boundaries without any phoneme beside them leave nothing behind.
  EXPECT_EQ(text(graph({99, 100}).get_phonemes()), "");
}

TEST(PhonemeGraph, AppendedGraphsAreSpokenOneAfterTheOther) {
  PhonemeGraph sentence;
  sentence.append(graph({3, 120, 99, 121}));
  sentence.append(PhonemeGraph());
  sentence.append(graph({122}));
  // Without word data, syllables are counted on from word to word.
  EXPECT_EQ(text(sentence.get_phonemes()), "3 120 99 121 99 122");
}

TEST(PhonemeGraph, EqualTailsAreShared) {
  PhonemeGraph variants = graph({120, 122});
  variants.add_branch(0, graph({121, 122}), true);
  // Two end nodes, two phonemes and two more on the branch make 6. Merging joins both 122 nodes,
  // which leaves 5.
  EXPECT_EQ(variants.nodes.size(), 6u);
  variants.merge_equal_nodes();
  EXPECT_EQ(variants.nodes.size(), 5u);
  variants.add_branch(0, graph({120, 122}), true);
  variants.merge_equal_nodes();
  // The third variant repeats the first, so both of its nodes vanish in the merge, and the start
  // keeps two ways out, to 120 and 121.
  EXPECT_EQ(variants.nodes.size(), 5u);
  EXPECT_EQ(variants.nodes[0].outbound.size(), 2u);
  EXPECT_EQ(text(variants.get_phonemes()), "120 122");
}

// The 120 of each variant stays a node of its own because what follows differs; only 122 is
// shared. So {120, 122} does not match from node 2, whose 120 leads to 121, yet one path is found
// through the other 120. From node 0 the list {0, 120, 121} fits one of two branches, hence
// `some`. {120, 121} counts no path since it stops before the end.
TEST(PhonemeGraph, TellsItsPaths) {
  PhonemeGraph variants = graph({120, 121, 122});
  variants.add_branch(0, graph({120, 122}), true);
  variants.merge_equal_nodes();
  std::string paths;
  for (const PhonemeList& path : variants.get_all_phoneme_paths()) paths += text(path) + ";";
  EXPECT_EQ(paths, "120 121 122;120 122;");

  using Matches = PhonemeGraph::Matches;
  const struct {
    std::vector<int32_t> phonemes;
    int32_t node;
    bool to_end;
    Matches matches;
    size_t paths;
  } cases[] = {
      {{120, 121}, 2, false, Matches::all, 0},  {{120, 121, 122}, 2, true, Matches::all, 1},
      {{120, 122}, 2, false, Matches::none, 1}, {{0, 120, 121}, 0, false, Matches::some, 0},
      {{122}, 4, true, Matches::all, 1},
  };
  for (const auto& [phonemes, node, to_end, matches, count] : cases) {
    // The list is built id by id, so that 0 stays an element like the others. The init capture is
    // there because C++17 does not let a lambda capture a structured binding by name.
    const PhonemeList list = [ids = phonemes] {
      PhonemeList list;
      for (const int32_t id : ids) list.emplace_back(id);
      return list;
    }();
    EXPECT_EQ(variants.match_phoneme_sequence(list.begin(), list.end(), node, to_end), matches) << text(list);
    EXPECT_EQ(variants.find_node_paths(list.begin(), list.end()).size(), count) << text(list);
  }
}

TEST(PhonemeGraph, RecordHasItsFixedForm) {
  std::string record;
  PhonemeGraph().serialize(record);
  // The length is given because the record contains zero bytes, at which a plain C string would
  // end.
  EXPECT_EQ(record, std::string("\x02\0\0", 3));
  record.clear();
  graph({120}).serialize(record);
  EXPECT_EQ(record, std::string("\x03\0\0\x07\x80\xb8\0", 7));
}

TEST(PhonemeGraph, RecordsReadBackAndDamageIsAnError) {
  PhonemeList phonemes = labels_to_phonemes({3, 201, 99, 3, 120, 121, 100, 440});
  phonemes[2].flags = phoneme_foreign;
  phonemes[2].text = "de";
  PhonemeGraph original(phonemes);
  original.add_branch(0, graph({121}), true);
  std::string record;
  original.serialize(record);
  EXPECT_EQ(read_back(record).to_string({}, true), original.to_string({}, true));

  // Each shorter piece of the record, from the empty one on, has to throw.
  for (size_t size = 0; size < record.size(); ++size) {
    EXPECT_THROW(read_back(record.substr(0, size)), std::runtime_error) << size;
  }
  // Any damage gives another graph or an error.
  for (size_t i = 0; i < record.size(); ++i) {
    for (int byte = 0; byte < 256; ++byte) {
      std::string damaged = record;
      damaged[i] = static_cast<char>(byte);
      try {
        // A changed byte may still give a readable graph, so its phonemes are fetched too: walking
        // it must also end in a result or an exception.
        read_back(damaged).get_phonemes();
      } catch (const std::exception&) {
      }
    }
  }
}

// Case and order of the tags do not matter, and an empty pattern fits. A tag has to match in full,
// so /N/ does not find NN, and each tag asked for must be present, so NN/JJ fails.
TEST(LexiconEntry, TagsMatchWhole) {
  const LexiconEntry entry(PhonemeGraph(), "/VB/NN/", 5, 0);
  struct {
    const char* pattern;
    bool matches;
  } const cases[] = {{"", true}, {"nn", true}, {"/NN/VB/", true}, {"/N/", false}, {"NN/JJ", false}};
  for (const auto& [pattern, matches] : cases) EXPECT_EQ(entry.has_tags(pattern), matches) << pattern;
}

TEST(LexiconEntry, RecordsFollowEachOther) {
  std::string value;
  LexiconEntry(graph({3, 120}), "/NN/", 120, 1).serialize(value);
  LexiconEntry(graph({121}), "/VB/", 200, 0).serialize(value);
  // Reading moves this on, so the second call starts where the first record ended. Reaching `end`
  // exactly shows that nothing was left over or read twice.
  const char* position = value.data();
  const char* const end = position + value.size();
  EXPECT_EQ(LexiconEntry::deserialize(position, end).to_text(), "     120 [3 120] /NN/");
  EXPECT_EQ(LexiconEntry::deserialize(position, end).to_text(), "     200 [121] /VB/");
  EXPECT_EQ(position, end);
  EXPECT_TRUE(LexiconEntry().is_null());
}

}  // namespace
}  // namespace vxtts
