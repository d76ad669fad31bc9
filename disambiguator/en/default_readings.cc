/*
 * Gives homographs their default tags, and FULL to words before punctuation or the end. The rule
 * finds the word in one of four dictionaries and the lookup fetches its tags.
 */
#include "disambiguator/en/disambiguator_en.h"

namespace vxtts {

std::string disambiguator_en::lookup_homograph_dicts(std::string_view word) const {
  // The order decides for a word in several dictionaries: one in both NV and STRESS gets its NV
  // tags.
  for (std::string_view name :
       {"homographDictNV", "homographDictNJ", "homographDictVV", "homographDictAJ", "homographDictSTRESS"}) {
    const DBDict& readings = dict(name);
    if (readings.contains(word)) return readings.lookup_str(word);
  }
  return {};
}

Speechtext disambiguator_en::finalize_word_tags(Speechtext text) const {
  static constexpr Rule rules[] = {
      // Words at the end of a phrase are spoken in full, homographs too.
      tag(R"((?<![/{L}0-9-])([{L}]+)(?= \(|:|;|\.|,|!|\?|$))", "tavriltags:FULL"),

      visit(
          R"((?<![/{L}0-9-])(?i)({K:homographDictNV}|{K:homographDictNJ}|{K:homographDictVV}|{K:homographDictAJ})(?![/{L}0-9'-]))",
          [](Hit& hit) {
            // A virtual call, so a derived class can change the defaults and keep this rule.
            const std::string tags = hit.in<disambiguator_en>().lookup_homograph_dicts(hit.text(1));
            hit.tag(1, "tavriltags:" + tags);
          }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
