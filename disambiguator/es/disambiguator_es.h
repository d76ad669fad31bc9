/*
 * Declares the Spanish stages that replace those of the general disambiguator: breaks, compound
 * verbs with spellouts, words of other languages, and the final word tags.
 */
#pragma once

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

class disambiguator_es : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;

  Speechtext insert_prosodic_breaks(Speechtext text) const override;
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override;
  Speechtext disambiguate_multilingual_homographs(Speechtext text) const override;
  Speechtext finalize_word_tags(Speechtext text) const override;
};

}  // namespace vxtts
