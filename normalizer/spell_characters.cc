#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::spell_characters(Speechtext text) const {
  return text;
}

}  // namespace vxtts
