#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en_us::normalize_dates_durations(Speechtext text) const {
  return normalizer_en::normalize_dates_durations(std::move(text));
}

}  // namespace vxtts
