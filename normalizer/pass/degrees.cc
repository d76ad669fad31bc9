#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext mark_degrees(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
