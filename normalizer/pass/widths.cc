#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext unify_widths(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
