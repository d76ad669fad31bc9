#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext settle_inner_dots(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
