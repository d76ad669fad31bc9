// What Danish, Norwegian and Swedish share.
#pragma once

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

class disambiguator_scandinavian : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;

  Speechtext insert_prosodic_breaks(Speechtext text) const override;
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override;
  Speechtext disambiguate_multilingual_homographs(Speechtext text) const override;
  Speechtext finalize_word_tags(Speechtext text) const override;

 protected:
  // The language's vowels, for the names that the rows define.
  virtual rules::Fragments words() const;
  // "Ole-Petter" and what the language's list has are words of their own.
  Speechtext split_words(Speechtext text) const;
  Speechtext mark_spellouts(Speechtext text) const;
  // Makes one word of expressions such as "à la carte", which may have an ending.
  Speechtext join_expressions(Speechtext text) const;
  // "herr Bakke": a capitalised word that is a noun too is a name, unless the sentence begins with it.
  Speechtext read_capitalised_names(Speechtext text) const;

  // Where words begin and end, for the stages' rows.
  static constexpr char word_start[] = "(?<![{L}0-9'/_-])";
  static constexpr char word_end[] = "(?!([{L}0-9/_-]|[:'][{L}]))";
};

}  // namespace vxtts
