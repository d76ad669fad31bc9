#pragma once

#include <cstdint>
#include <vector>

#include "synt/graphrule.h"
#include "synt/graphsymbols.h"
#include "synt/phonemegraph.h"

namespace vxtts {

// Without a look-up, no phoneme is in any set.
bool node_condition_holds(const GraphNodeCondition& condition, const PhonemeGraphNode& node,
                          const PhonemeGraph_symlookup* lookup);

// The path has the graph node for each position of the pattern.
bool graph_condition_holds(const GraphCondition& condition, const std::vector<PhonemeGraphNode>& nodes,
                           const std::vector<int32_t>& path, const PhonemeGraph_symlookup* lookup);

// All paths that a rule fits, also where they overlap.
std::vector<std::vector<int32_t>> find_matches(const std::vector<PhonemeGraphNode>& nodes,
                                               const std::vector<GraphNodeCondition>& pattern,
                                               const GraphCondition& condition,
                                               const PhonemeGraph_symlookup* lookup);

}  // namespace vxtts
