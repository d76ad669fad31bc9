#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext prepare_amounts(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
