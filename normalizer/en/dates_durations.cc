/*
 * This date and duration step returns its text unchanged.
 */
#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::normalize_dates_durations(Speechtext text) const {
  return text;
}

}  // namespace vxtts
