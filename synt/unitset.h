#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "synt/unitselection.h"

namespace vxtts {

// A set of a voice's units that is quickly emptied.
class UnitSet {
 public:
  explicit UnitSet(int32_t unit_count) : marks_(unit_count) {}

  void assign(const std::vector<UnitCandidate>& candidates) {
    ++mark_;
    for (const UnitCandidate& candidate : candidates) insert(candidate.unit);
  }

  // False when the unit was there, or is no unit of the voice.
  bool insert(int32_t unit) {
    if (!is_unit(unit) || marks_[unit] == mark_) return false;
    marks_[unit] = mark_;
    return true;
  }

  bool contains(int32_t unit) const { return is_unit(unit) && marks_[unit] == mark_; }

 private:
  bool is_unit(int32_t unit) const { return unit >= 0 && static_cast<size_t>(unit) < marks_.size(); }

  std::vector<uint32_t> marks_;
  uint32_t mark_ = 1;
};

}  // namespace vxtts
