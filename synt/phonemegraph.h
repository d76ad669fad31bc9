// The pronunciation of a word or of a sentence, with its variants.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "phonemizer/phoneme.h"
#include "phonemizer/phonememap.h"

namespace vxtts {

// What the transformation rules of a language know about the word that a phoneme belongs to.
class PhonemeGraphNodeData {
 public:
  virtual ~PhonemeGraphNodeData() = default;
  virtual std::string to_string() const;

  std::string orth;
  std::string tags;        // "/NN/SG/"
  std::string voiceparms;  // "name=value;name"
  int32_t word = -1;       // its number in the sentence
};

enum class ProsodyFlag : int32_t { unknown = 71, unstressed = 72, stressed = 73 };

class PhonemeGraphNodeData_synt : public PhonemeGraphNodeData {
 public:
  bool funcwrd = false;
  bool spellout = false;
  ProsodyFlag prosodyFlag = ProsodyFlag::unknown;
  int32_t wordDelimited = 0;  // the break level behind the word
  bool isQuestion = false;
};

struct PhonemeGraphNode {
  PhonemeRecord phoneme;
  int32_t syllable = -1;                       // the same for all nodes of a syllable
  const PhonemeGraphNodeData* data = nullptr;  // borrowed, and shared by copies
  std::vector<int32_t> inbound;
  std::vector<int32_t> outbound;  // the first leads along the principal pronunciation
};

// A lattice of phonemes between a start and an end node; each path through it is a pronunciation. Any failure
// throws std::runtime_error.
class PhonemeGraph {
 public:
  static constexpr int32_t start_node = 0;
  static constexpr int32_t end_node = 1;

  // Start and end without anything between.
  PhonemeGraph();
  // Boundaries make no nodes: they number the syllables.
  explicit PhonemeGraph(const PhonemeList& phonemes);

  struct PhonemeWithData {
    PhonemeRecord phoneme;
    const PhonemeGraphNodeData* data;
  };
  // The principal pronunciation, with the boundaries between syllables and parts of words.
  PhonemeList get_phonemes(int32_t start = start_node) const;
  std::vector<PhonemeWithData> get_phonemes_with_data(int32_t start = start_node) const;
  bool has_phonemes() const { return nodes[start_node].outbound != std::vector<int32_t>{end_node}; }

  // Every pronunciation of this graph goes on with every one of the other.
  void append(const PhonemeGraph& other);
  // Adds the other's pronunciations as alternatives from the node to the end.
  void add_branch(int32_t node, const PhonemeGraph& other, bool keep_end_edge);
  // Lets alternatives share their ends.
  void merge_equal_nodes();

  // How many of the paths that begin at the node read as these phonemes, by their ids. With `to_end` the end
  // must follow.
  enum class Matches { none, some, all };
  Matches match_phoneme_sequence(PhonemeList::const_iterator first, PhonemeList::const_iterator last,
                                 int32_t node, bool to_end) const;
  // Every pronunciation, as its nodes' phonemes.
  std::vector<PhonemeList> get_all_phoneme_paths(int32_t start = start_node) const;
  // The nodes of every path that reads as these phonemes and leads to the end.
  std::vector<std::vector<int32_t>> find_node_paths(PhonemeList::const_iterator first,
                                                    PhonemeList::const_iterator last) const;

  std::string to_string(const PhonemeMap& map = {}, bool with_attributes = false,
                        bool with_data = false) const;
  // The edges, as a table on the standard error stream.
  void print(const PhonemeMap& map = {}) const;

  // The form in which lexicons keep graphs: without node data. Damaged data throw std::exception.
  void serialize(std::string& out) const;
  static PhonemeGraph deserialize(const char*& position, const char* end);

  std::vector<PhonemeGraphNode> nodes;

 private:
  template <typename Visit>
  void walk(int32_t start, Visit visit) const;
  int32_t copy_inner_nodes(const PhonemeGraph& other);
  void add_phoneme_paths(int32_t node, PhonemeList& path, std::vector<PhonemeList>& paths) const;
  void add_node_paths(PhonemeList::const_iterator first, PhonemeList::const_iterator last, int32_t node,
                      std::vector<int32_t>& path, std::vector<std::vector<int32_t>>& paths) const;
};

// The version of the stored form.
inline constexpr int32_t phoneme_graph_format_version = 0xA391;

}  // namespace vxtts
