#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_dashes(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
