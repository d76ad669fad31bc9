#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext split_glued_digits(const normalizer_general&, Speechtext text) {
  return text;
}

Speechtext space_digits(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
