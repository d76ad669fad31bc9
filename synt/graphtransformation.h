#pragma once

#include "synt/graphrule.h"
#include "synt/graphsymbols.h"
#include "synt/phonemegraph.h"

namespace vxtts {

// Applies all rules to the graph as it stands; no rule sees what another changes. Whether one fitted. Without
// a look-up, no phoneme is in any set.
bool apply_graph_transformation(const GraphTransformation& transformation, PhonemeGraph& graph,
                                const PhonemeGraph_symlookup* lookup);

}  // namespace vxtts
