#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_abbreviated_ranges(Speechtext text) const {
  return text;
}

}  // namespace vxtts
