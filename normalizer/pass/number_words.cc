#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext tag_number_words(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
