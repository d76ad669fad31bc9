#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_unit_ranges(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
