#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::normalize_phone_patterns(Speechtext text) const {
  return text;
}

}  // namespace vxtts
