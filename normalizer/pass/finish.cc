#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext finish_text(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
