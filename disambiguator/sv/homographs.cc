/*
 * Chains the passes of two stages. Nested calls run from the inside out, so join_expressions comes
 * first and read_adjectives_and_nouns last.
 */
#include "disambiguator/sv/disambiguator_sv.h"

namespace vxtts {

rules::Fragments disambiguator_sv::words() const {
  // Two characters already make a run of vowels here, against four in the base class.
  static const rules::Fragments vowels = {{"VOWEL", "[AOUÅEIYÄÖ]"}, {"ONLY_VOWELS", "[AOUÅEIÄÖ0-9]{2,}"}};
  return vowels;
}

Speechtext disambiguator_sv::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  return mark_spellouts(stress_particles(std::move(text)));
}

// Of two rules that fit a word, the first decides.
Speechtext disambiguator_sv::disambiguate_homographs(Speechtext text) const {
  text = read_names_and_nouns(join_expressions(std::move(text)));
  text = read_phrases(read_small_words(std::move(text)));
  return read_adjectives_and_nouns(read_adverbs_and_verbs(std::move(text)));
}

}  // namespace vxtts
