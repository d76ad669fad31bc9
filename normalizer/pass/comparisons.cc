#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_comparisons(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
