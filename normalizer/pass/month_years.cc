#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext complete_month_years(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
