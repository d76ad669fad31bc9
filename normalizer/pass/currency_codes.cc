#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext place_currency_codes(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
