#pragma once

#include "normalizer/normalizer_general.h"

namespace vxtts {

class normalizer_da : public normalizer_general {
 public:
  using normalizer_general::normalizer_general;
};

}  // namespace vxtts
