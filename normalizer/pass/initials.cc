#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_initials(const normalizer_general&, Speechtext text, bool) {
  return text;
}

}  // namespace vxtts::pass
