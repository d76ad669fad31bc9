#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en_us::normalize_addresses(Speechtext text) const {
  return normalizer_en::normalize_addresses(std::move(text));
}

}  // namespace vxtts
