/*
 * Gives Dutch its own version of the disambiguation stages. They are const and pass the Speechtext
 * on by value, so what one stage finds reaches the next through the text itself.
 */
#pragma once

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

class disambiguator_nl : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;

  Speechtext insert_prosodic_breaks(Speechtext text) const override;
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override;
  Speechtext disambiguate_homographs(Speechtext text) const override;
  Speechtext mark_stress(Speechtext text) const override;
  Speechtext disambiguate_multilingual_homographs(Speechtext text) const override;
  Speechtext finalize_word_tags(Speechtext text) const override;

 protected:
  // Where words begin and end, for the stages' rows.
  static constexpr char word_start[] = "(?<![/{L}0-9-])";
  // A colon or apostrophe ends a word unless a letter follows: "jazz:" ends there, "foto's" goes
  // on.
  static constexpr char word_end[] = "(?!([{L}0-9/_-]|[:'][{L}]))";
};

}  // namespace vxtts
