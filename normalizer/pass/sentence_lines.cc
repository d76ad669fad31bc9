#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext split_sentences(const normalizer_general&, Speechtext text, bool) {
  return text;
}

}  // namespace vxtts::pass
