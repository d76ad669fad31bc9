/*
 * Tags a homograph of homographDictAJ as JJ when the word after it has NN as its first tag, and
 * otherwise leaves it alone.
 */
#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

Speechtext disambiguator_en::resolve_aj_homographs(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit(R"((?<![/{L}0-9-])(?i)({K:homographDictAJ}) ([{L}']+)(?![\/{L}0-9']))",
            [](Hit& hit) {
              if (first_tag_is(hit, 2, "NN")) hit.tag(1, "tavriltags:JJ");
            }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
