#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_signed_fractions(const normalizer_general&, Speechtext text) {
  return text;
}

Speechtext read_number_slashes(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
