#include "disambiguator/en/disambiguator_en.h"

namespace vxtts {

Speechtext disambiguator_en::resolve_nv_homographs(Speechtext text) const {
  return text;
}

}  // namespace vxtts
