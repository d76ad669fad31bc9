#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext clean_punctuation(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
