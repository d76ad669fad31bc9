/*
 * Declares the French stages, which replace those of the general disambiguator, and the private
 * steps that some of them are made of.
 */
#pragma once

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

class disambiguator_fr : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;

  Speechtext insert_prosodic_breaks(Speechtext text) const override;
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override;
  Speechtext disambiguate_homographs(Speechtext text) const override;
  Speechtext disambiguate_multilingual_homographs(Speechtext text) const override;
  Speechtext finalize_word_tags(Speechtext text) const override;

 private:
  // Parts of the stages above, in their order.
  Speechtext add_commas(Speechtext text) const;
  // Has to come before part_words, which reads the liaison tags.
  Speechtext mark_liaisons(Speechtext text) const;
  Speechtext part_words(Speechtext text) const;
  Speechtext read_phrases(Speechtext text) const;
  Speechtext read_word_families(Speechtext text) const;

 protected:
  // Where words begin and end, for the stages' rows.
  static constexpr char word_start[] = "(?<![{L}0-9'’/_-])";
  // A colon ends a word unless a letter comes right behind it: "vers: " fits and "vers:x" doesn't.
  static constexpr char word_end[] = "(?!([{L}0-9/'’_-]|[:'’][{L}]))";
};

}  // namespace vxtts
