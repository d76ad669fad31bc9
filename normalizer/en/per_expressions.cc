#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_per_expressions(Speechtext text) const {
  return text;
}

}  // namespace vxtts
