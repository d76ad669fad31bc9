#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_multiplication(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
