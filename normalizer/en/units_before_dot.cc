#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_units_before_dot(Speechtext text) const {
  return text;
}

}  // namespace vxtts
