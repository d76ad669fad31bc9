// TODO: the search, and the entries of split words. So far no word can be split.
#include "phonemizer/compoundsplitter.h"

namespace vxtts {

void CompoundSplitter::split(int32_t, int32_t) {}

void CompoundSplitter::split_at_delimiters() {}

void CompoundSplitter::add_nonsense_candidate(std::string_view, int32_t) {}

std::list<Wordpart> CompoundSplitter::choose_best() const {
  return {};
}

LexiconEntry pronunciation_from_parts(const ttsdictdb&, const std::list<Wordpart>&, std::string_view) {
  return {};
}

}  // namespace vxtts
