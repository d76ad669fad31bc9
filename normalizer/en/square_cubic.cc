#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_square_cubic(Speechtext text) const {
  return text;
}

}  // namespace vxtts
