#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::expand_urls_and_emails(Speechtext text) const {
  return text;
}

}  // namespace vxtts
