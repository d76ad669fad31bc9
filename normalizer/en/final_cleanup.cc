#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::final_cleanup(Speechtext text) const {
  return text;
}

}  // namespace vxtts
