#include "disambiguator/en/disambiguator_en.h"

namespace vxtts {

Speechtext disambiguator_en::mark_stress(Speechtext text) const {
  static constexpr Rule rules[] = {
      // The stress of a first half moves forward: "nineteen oh five", "nineteen twenty".
      tag(R"((?<![/{L}0-9-])(?i)(nineteen|eighteen|seventeen|sighteen|fifteen|fourteen|thirteen) oh(?![/{L}0-9'-]))",
          "tavriltags:RG,STRESS2")
          .overwrite(),
      tag(R"((?<![/{L}0-9-])(?i)(nineteen|eighteen|seventeen|sighteen|fifteen|fourteen|thirteen) (?:twenty|thirty|forty|fifty|sixty|seventy|eighty|ninety|[{L}0-9]+teen(?![/{L}0-9'-])))",
          "tavriltags:RG,STRESS2")
          .overwrite(),

      // "the nearby town", but "the shop nearby"
      tag(R"((?<![/{L}0-9-])(?i)(bimodal|nearby)(?:(:|;|\.|,|!|\?|$|\z|\n)))", "tavriltags:STRESS2"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
