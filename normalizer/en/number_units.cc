#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_number_units(Speechtext text) const {
  return text;
}

}  // namespace vxtts
