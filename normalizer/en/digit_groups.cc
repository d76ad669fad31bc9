#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::remove_digit_group_separators(Speechtext text) const {
  return text;
}

}  // namespace vxtts
