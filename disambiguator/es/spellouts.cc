/*
 * Marks written forms in Spanish text before it spells out odd words, and settles the spellouts in
 * a stage of its own.
 */
#include "disambiguator/romance/spellouts.h"

#include "disambiguator/es/disambiguator_es.h"

namespace vxtts {

Speechtext disambiguator_es::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  // Y counts only among the consonants that stand alone.
  return spell_out_odd_words(*this, mark_written_forms(*this, std::move(text)),
                             {{"CONSONANTS", "QWRTPSDFGHJKLZXCVBNM"},
                              {"CONSONANTS_ALONE", "QWRTYPSDFGHJKLZXCVBNM"},
                              {"VOWELS", "AOUEI"}});
}

Speechtext disambiguator_es::finalize_word_tags(Speechtext text) const {
  return settle_spellouts(*this, std::move(text));
}

}  // namespace vxtts
