// Compiles graph rules from their text:
//
//   {
//     # t between vowels becomes d; "?a" and "?b" stand for the nodes that ":vowels" must hold for
//     [?a(:vowels) t ?b(:vowels)] -> [?a d ?b]
//   }
//
// The left side lists the nodes of a path: phonemes, ":set", "?variable" and "?" for any node. A condition in
// parentheses narrows the node before it: "," is and, "+" is or, "/regex/" looks at the word's spelling, and
// attributes are <func>, <spell>, <lang:de>, <pos:NN>, <voiceparm:rate>, each with "!" for not. "_" is the
// border between words; a stress mark or a syllable boundary begins a syllable. <max-break:weak> allows
// breaks up to that level between the words that follow; <same-syll> and <same-syll-end> enclose nodes of one
// syllable. "->" replaces the path by the right side, "+>" makes that the principal pronunciation and "?>" a
// variant. "\" takes the next character for what it is.
#pragma once

#include <cstdio>
#include <string>
#include <vector>

#include "phonemizer/phonememap.h"
#include "synt/graphrule.h"
#include "synt/graphsymbols.h"

namespace vxtts {

struct GraphRuleReader {
  GraphTransformation transformation() const { return {rules}; }

  std::FILE* file;
  PhonemeMap phonemes;  // for the phonemes that rules name
  int* line;            // counts the line feeds read
  std::vector<GraphTransformationPart> rules;
  const PhonemeGraph_symlookup* lookup;  // null to accept the name of any phoneme set
};

// Reads a block and adds its rules to the reader's. Answers what is wrong, or "". Tells what it makes of the
// rules on the standard error stream.
std::string readGraphRuleBlock(GraphRuleReader& reader);

}  // namespace vxtts
