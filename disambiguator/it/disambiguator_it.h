#pragma once

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

class disambiguator_it : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;

  Speechtext insert_prosodic_breaks(Speechtext text) const override;
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override;
  Speechtext disambiguate_homographs(Speechtext text) const override;
  Speechtext disambiguate_multilingual_homographs(Speechtext text) const override;
  Speechtext finalize_word_tags(Speechtext text) const override;

 private:
  // The words with rules of their own, and those that their class decides.
  Speechtext read_single_words(Speechtext text) const;
  Speechtext read_word_classes(Speechtext text) const;
};

}  // namespace vxtts
