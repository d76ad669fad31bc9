/*
 * Declares the Swedish overrides of the Scandinavian stages. The public stages take a text and
 * return it changed; the private methods are passes that two of them chain, each working on the
 * result of the one before. words supplies the vowels of Swedish.
 */
#pragma once

#include "disambiguator/scandinavian/disambiguator_scandinavian.h"

namespace vxtts {

class disambiguator_sv : public disambiguator_scandinavian {
 public:
  using disambiguator_scandinavian::disambiguator_scandinavian;

  Speechtext insert_prosodic_breaks(Speechtext text) const override;
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override;
  Speechtext disambiguate_homographs(Speechtext text) const override;

 private:
  // Parts of the stages above, in their order.
  Speechtext stress_particles(Speechtext text) const;
  Speechtext read_names_and_nouns(Speechtext text) const;
  Speechtext read_small_words(Speechtext text) const;
  Speechtext read_phrases(Speechtext text) const;
  Speechtext read_adverbs_and_verbs(Speechtext text) const;
  Speechtext read_adjectives_and_nouns(Speechtext text) const;

 protected:
  rules::Fragments words() const override;
};

}  // namespace vxtts
