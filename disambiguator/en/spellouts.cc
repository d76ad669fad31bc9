#include "disambiguator/en/disambiguator_en.h"

namespace vxtts {

Speechtext disambiguator_en::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  return text;
}

}  // namespace vxtts
