#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext unify_characters(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
