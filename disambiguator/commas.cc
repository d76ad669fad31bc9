/*
 * Rewrites group 1 of a hit, either putting a comma behind it or running a single rule that tags
 * its commas.
 */
#include "disambiguator/commas.h"

namespace vxtts {

void add_comma(Hit& hit) {
  hit.put(1, hit.speech(1) + ",");
}

void add_speed_bump(Hit& hit) {
  static constexpr Rule rules[] = {tag("(,)", speed_bump)};
  hit.put(1, hit.in().run<rules>(hit.speech(1) + ","));
}

void delimit_list(Hit& hit) {
  static constexpr Rule rules[] = {tag("(,)", list_delimiter)};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace vxtts
