#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext spell_paths(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
