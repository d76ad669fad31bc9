#pragma once

#include <cstdint>
#include <cstdio>
#include <string>
#include <vector>

#include "synt/graphsymbols.h"

namespace vxtts {

// Transformations that are applied to a graph one after the other.
struct GraphTransformationSeq {
  enum Kind : int32_t { SEQ_TRANSFORMATION, SEQ_SEQUENCE };
  struct Item {
    int32_t kind;
    std::string name;
  };

  // The stored form. Throws std::runtime_error for damaged data.
  void serialize(std::string& out) const;
  static GraphTransformationSeq deserialize(const char*& position, const char* end);

  std::vector<Item> items;
};

struct TransformationSeqReader {
  std::FILE* file;
  int* line;  // counts the line feeds read; may be null
  GraphTransformationSeq sequence;
  const PhonemeGraph_symlookup* lookup;
};

// Reads a sequence like "{ devoicing liaison }", in which "#" begins a comment. Answers what is wrong, or "".
std::string parseTransformationSeqDeclaration(TransformationSeqReader& reader);

}  // namespace vxtts
