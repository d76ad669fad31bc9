/*
 * Settles which Italian words are read as words and which are spelled letter by letter, using
 * shared helpers with Italian letter sets.
 */
#include "disambiguator/spellouts.h"

#include "disambiguator/it/disambiguator_it.h"
#include "disambiguator/romance/spellouts.h"

namespace vxtts {

Speechtext disambiguator_it::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "MINISTERO DEI TRASPORTI"
      visit("([{U}]{2,}) (DEI) ([{U}]{2,})", [](Hit& hit) { hit.tag(2, plain_word, true); })
          .when([](const Hit& hit) { return hit.has_role(2, forced_spellout); }),
  };
  // The table runs after the written forms are marked and before odd words are spelled out, so
  // "DEI" is a plain word by then. "Y" counts as a consonant just in the second set.
  return spell_out_odd_words(*this, run<rules>(mark_written_forms(*this, std::move(text))),
                             {{"CONSONANTS", "QWRTPSDFGHJKLZXCVBNM"},
                              {"CONSONANTS_ALONE", "QWRTYPSDFGHJKLZXCVBNM"},
                              {"VOWELS", "AOUEI"}});
}

Speechtext disambiguator_it::finalize_word_tags(Speechtext text) const {
  return settle_spellouts(*this, std::move(text));
}

}  // namespace vxtts
