/*
 * Recognises French domains with a spoken dot, spells out odd words, and settles the spellouts in
 * a later method.
 */
#include "disambiguator/spellouts.h"

#include "disambiguator/fr/disambiguator_fr.h"
#include "disambiguator/romance/spellouts.h"

namespace vxtts {

Speechtext disambiguator_fr::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("E", word_end),

      // "exemple point fr"
      tag("(?<![{L}0-9'’/_-])(?i)([{L}0-9'’/_-]+)( +{W:dot} *) *([a-z]{2,5}){E}", url_token),
      visit("(?<![{L}0-9'’/_-])(?i)({W:dot}) ({K:topspelleddomainset}){E}", spell_out_domain),
  };
  // Both consonant sets are the same here, and Y is in none of the three.
  constexpr char consonants[] = "QWRTPSDFGHJKLZXCVBNMÇ";
  return spell_out_odd_words(
      *this, run<rules>(std::move(text)),
      {{"CONSONANTS", consonants}, {"CONSONANTS_ALONE", consonants}, {"VOWELS", "AÂÀÊÉÈËÎÏÔÛÙOUEIÆŒ"}});
}

Speechtext disambiguator_fr::finalize_word_tags(Speechtext text) const {
  // These rows run after the spellouts are settled and overwrite, so a word of "initset" is
  // spelled out whatever was decided before.
  static constexpr Rule rules[] = {
      define("E", word_end),
      tag("(?<![{L}0-9'’/_-])(({K:initset})(:[a-z]+|'s)?):?{E}", forced_spellout).overwrite(),
  };
  return run<rules>(settle_spellouts(*this, std::move(text)));
}

}  // namespace vxtts
