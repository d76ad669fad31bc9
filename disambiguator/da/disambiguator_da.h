#pragma once

#include "disambiguator/scandinavian/disambiguator_scandinavian.h"

namespace vxtts {

class disambiguator_da : public disambiguator_scandinavian {
 public:
  using disambiguator_scandinavian::disambiguator_scandinavian;
};

}  // namespace vxtts
