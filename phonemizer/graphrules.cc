/*
 * Finds graph rules and phoneme sets by name in the database's dictionaries, and runs sequences of
 * rules on a phoneme graph. ttsdictdb::apply_transformation_seq starts a SequenceRun, which gets
 * each rule from GraphRules and applies the transformations with the symbol lookup that GraphRules
 * owns. For rules, a record in the override dictionaries wins over the language's own. Phoneme
 * sets are always cached and rules only when keep_ is set, with a shared lock for reading the
 * cache and an exclusive one for adding to it.
 */
#include "phonemizer/graphrules.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <vector>

#include "phonemizer/ttsdictdb.h"
#include "synt/graphtransformation.h"

namespace vxtts {
namespace {

constexpr char transformations_dict[] = "graphtransformations";
constexpr char sequences_dict[] = "graphtransformationseqs";

std::string set_dict(std::string_view name) {
  return "phonememap " + std::string(name);
}

// The voice's rules go before the language's.
bool holds(const ttsdictdb& database, const char* dict, std::string_view name) {
  const OpenDicts* const override_dicts = database.override_dicts();
  return (override_dicts && override_dicts->find(dict).contains(name)) ||
         database.dicts().find(dict).contains(name);
}

// Runs a sequence and those that it names, each of which may be running only once.
class SequenceRun {
 public:
  SequenceRun(const GraphRules& rules, PhonemeGraph& graph) : rules_(rules), graph_(graph) {}

  bool apply(const std::string& name) {
    // Stops endless recursion: if one sequence names a second that names the first again, the
    // inner call gives false and the rest goes on. A sequence that has finished may run again.
    if (std::find(running_.begin(), running_.end(), name) != running_.end()) return false;
    const auto sequence = rules_.sequence(name);
    if (!sequence) return false;
    running_.push_back(name);
    bool complete = true;
    // The &= calls apply even after a failure, so later items still run. A false result therefore
    // doesn't mean that the graph is unchanged.
    for (const GraphTransformationSeq::Item& item : sequence->items) complete &= apply(item);
    running_.pop_back();
    return complete;
  }

 private:
  bool apply(const GraphTransformationSeq::Item& item) {
    if (item.kind == GraphTransformationSeq::SEQ_SEQUENCE) return apply(item.name);
    if (item.kind != GraphTransformationSeq::SEQ_TRANSFORMATION) return false;
    // This pointer keeps the rule alive while it is applied; without keep_ there is no other
    // owner.
    const auto transformation = rules_.transformation(item.name);
    if (!transformation) return false;
    apply_graph_transformation(*transformation, graph_, &rules_.symbols());
    return true;
  }

  const GraphRules& rules_;
  PhonemeGraph& graph_;
  std::vector<std::string> running_;
};

}  // namespace

std::string_view PhonemeGraph_symlookup_ttsdictdb::symbol_type(std::string_view name) const {
  // The order decides for a name with several meanings: a phoneme set hides a sequence, and a
  // sequence hides a transformation.
  if (!lacks_phoneme_set(name)) return "phonememap";
  if (database_.has_graph_transformation_seq(name)) return "transformationseq";
  return database_.has_graph_transformation(name) ? "transformation" : "";
}

bool PhonemeGraph_symlookup_ttsdictdb::lacks_phoneme_set(std::string_view name) const {
  return database_.dicts().find(set_dict(name)).is_null();
}

bool PhonemeGraph_symlookup_ttsdictdb::in_phoneme_set(int32_t id, std::string_view name) const {
  const PhonemeSet& set = phoneme_set(name);
  // A negative id becomes a huge index, so it goes to the dictionary and never reads outside the
  // bitset. Id 511 is the last that the bitset answers.
  const auto index = static_cast<uint32_t>(id);
  return index < set.common.size() ? set.common[index] : set.dict->contains(id);
}

const PhonemeGraph_symlookup_ttsdictdb::PhonemeSet& PhonemeGraph_symlookup_ttsdictdb::phoneme_set(
    std::string_view name) const {
  {
    const std::shared_lock lock(mutex_);
    // The reference stays valid after the lock is released, since map entries don't move and none
    // is erased.
    if (const auto known = sets_.find(name); known != sets_.end()) return known->second;
  }
  PhonemeSet set{&database_.dicts().get(set_dict(name)), {}};
  for (size_t id = 0; id < set.common.size(); ++id)
    set.common[id] = set.dict->contains(static_cast<int32_t>(id));
  // The set was filled without a lock, so two threads may have done the same work. emplace keeps
  // the entry that came first, and both get that one.
  const std::unique_lock lock(mutex_);
  return sets_.emplace(name, set).first->second;
}

template <typename Rule>
std::shared_ptr<const Rule> GraphRules::find(Rules<Rule>& rules, std::string_view name, const char* dict,
                                             const char* warning) const {
  if (keep_) {
    const std::shared_lock lock(mutex_);
    // May be null: a name that wasn't found is remembered too, and isn't looked up again.
    if (const auto known = rules.find(name); known != rules.end()) return known->second;
  }
  std::shared_ptr<const Rule> rule;
  const DBDict& own = database_.dicts().find(dict);
  if (own.is_null()) {
    std::fprintf(stderr, warning, dict);
  } else {
    std::string record;
    if (const OpenDicts* voice = database_.override_dicts()) record = voice->find(dict).lookup_str(name);
    // An empty record counts as not found, so an empty one from the voice falls back to the
    // language's.
    if (record.empty()) record = own.lookup_str(name);
    const char* position = record.data();
    if (!record.empty())
      rule = std::make_shared<const Rule>(Rule::deserialize(position, position + record.size()));
  }
  if (!keep_) return rule;
  const std::unique_lock lock(mutex_);
  return rules.emplace(name, std::move(rule)).first->second;
}

std::shared_ptr<const GraphTransformation> GraphRules::transformation(std::string_view name) const {
  return find(transformations_, name, transformations_dict,
              "WARNING: Graph transformations dict \"%s\" missing\n");
}

std::shared_ptr<const GraphTransformationSeq> GraphRules::sequence(std::string_view name) const {
  return find(sequences_, name, sequences_dict, "WARNING: Graph transformation seqs dict \"%s\" missing\n");
}

bool ttsdictdb::has_graph_transformation(std::string_view name) const {
  return holds(*this, transformations_dict, name);
}

bool ttsdictdb::has_graph_transformation_seq(std::string_view name) const {
  return holds(*this, sequences_dict, name);
}

bool ttsdictdb::apply_transformation_seq(PhonemeGraph& graph, std::string_view name) const {
  // Each call has its own list of running sequences, so calls don't block one another's names.
  return SequenceRun(*graph_rules_, graph).apply(std::string(name));
}

}  // namespace vxtts
