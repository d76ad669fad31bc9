#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::normalize_ordinals(Speechtext text) const {
  return text;
}

Speechtext normalizer_en::mark_ordinal(Speechtext text) const {
  return text;
}

}  // namespace vxtts
