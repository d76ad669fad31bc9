/*
 * Derives the German disambiguator from the general one and inherits its constructors.
 */
#pragma once

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

class disambiguator_de : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;
};

}  // namespace vxtts
