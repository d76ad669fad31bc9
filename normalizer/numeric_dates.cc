#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::expand_numeric_dates(Speechtext text) const {
  return text;
}

}  // namespace vxtts
