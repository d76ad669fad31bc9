#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext join_broken_lines(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
