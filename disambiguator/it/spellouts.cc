#include "disambiguator/spellouts.h"

#include "disambiguator/it/disambiguator_it.h"

namespace vxtts {
namespace {

void split(Hit& hit) {
  static constexpr Rule rules[] = {whole("-", " "), whole("([{l}])([{U}])", R"(\1 \2)")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext disambiguator_it::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("B", "(?<![{L}0-9'’/_-])"),
      define("E", "(?!([{L}0-9/'’_-]|[:'’][{L}]))"),

      // "YouTube", "IT-DE"
      visit("{B}({K:wordsplitset})(?![{L}0-9/’:-])", split),
      whole("{B}({V:countrabrDict})-({V:countrabrDict})(?![{L}0-9/’:-])", R"(\1 \2)"),

      // "esempio punto it"
      tag("{B}(?i)([{L}0-9'’/_-]+)( +{W:dot} *) *([a-z]{2,5}){E}", url_token),
      visit("{B}(?i)({W:dot}) ({K:topspelleddomainset}){E}", spell_out_domain),

      // "RAI", but "MINISTERO DEI TRASPORTI"
      tag("{B}(({K:initset})(:[a-z]+|'s)?):?{E}", forced_spellout).overwrite(),
      visit("([{U}]{2,}) (DEI) ([{U}]{2,})", [](Hit& hit) { hit.tag(2, plain_word, true); })
          .when([](const Hit& hit) { return hit.has_role(2, forced_spellout); }),
  };
  return spell_out_odd_words(*this, run<rules>(std::move(text)),
                             {{"CONSONANTS", "QWRTPSDFGHJKLZXCVBNM"},
                              {"CONSONANTS_ALONE", "QWRTYPSDFGHJKLZXCVBNM"},
                              {"VOWELS", "AOUEI"}});
}

Speechtext disambiguator_it::finalize_word_tags(Speechtext text) const {
  return settle_spellouts(*this, std::move(text));
}

}  // namespace vxtts
