/*
 * Settles Danish words that have several readings in one overridden stage, which sends the text
 * through five const parts, each working on what the one before returned.
 */
#pragma once

#include "disambiguator/scandinavian/disambiguator_scandinavian.h"

namespace vxtts {

class disambiguator_da : public disambiguator_scandinavian {
 public:
  using disambiguator_scandinavian::disambiguator_scandinavian;

  Speechtext disambiguate_homographs(Speechtext text) const override;

 private:
  // Parts of the stage above, in their order.
  Speechtext read_names_and_pronouns(Speechtext text) const;
  Speechtext read_small_words(Speechtext text) const;
  Speechtext read_by_topic(Speechtext text) const;
  Speechtext read_word_forms(Speechtext text) const;
  Speechtext read_word_classes(Speechtext text) const;
};

}  // namespace vxtts
