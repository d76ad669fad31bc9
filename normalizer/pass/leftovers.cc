#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext remove_leftovers(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
