#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::normalize_keyword_phone_numbers(Speechtext text) const {
  return text;
}

}  // namespace vxtts
