#pragma once

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

class disambiguator_sv : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;

  Speechtext insert_prosodic_breaks(Speechtext text) const override;
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override;
  Speechtext disambiguate_homographs(Speechtext text) const override;
  Speechtext disambiguate_multilingual_homographs(Speechtext text) const override;
  Speechtext finalize_word_tags(Speechtext text) const override;

 private:
  // Parts of the stages above, in their order.
  Speechtext stress_particles(Speechtext text) const;
  Speechtext mark_spellouts(Speechtext text) const;
  Speechtext read_names_and_nouns(Speechtext text) const;
  Speechtext read_small_words(Speechtext text) const;
  Speechtext read_phrases(Speechtext text) const;
  Speechtext read_adverbs_and_verbs(Speechtext text) const;
  Speechtext read_adjectives_and_nouns(Speechtext text) const;

 protected:
  // Where words begin and end, for the stages' rows.
  static constexpr char word_start[] = "(?<![{L}0-9'/_-])";
  static constexpr char word_end[] = "(?!([{L}0-9/_-]|[:'][{L}]))";
};

}  // namespace vxtts
