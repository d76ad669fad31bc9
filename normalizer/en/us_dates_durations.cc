/*
 * Hands US text to the shared English reader with its last flag set.
 */
#include "normalizer/en/dates.h"
#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en_us::normalize_dates_durations(Speechtext text) const {
  return read_dates_and_durations(*this, std::move(text), true);
}

}  // namespace vxtts
